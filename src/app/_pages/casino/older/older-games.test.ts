/*
 * Checks how games are picked and sorted for a tab, and which tabs are offered, against one small
 * catalogue shared by the tests.
 */
import type { CasinoGame } from '../../../casino/casino-game';
import { GameTab, getGamesByGameType, getGameTypes, isTabGameVisible } from './older-games';

/**
 * The defaults make a slot game that is offered on phones; a case names only what differs.
 */
const game = (gameId: string, orderNumber: number, value = 'slot', mobile = 'Y'): CasinoGame => ({
  gid: 1,
  provider: 'KALAMBA',
  gameId,
  orderNumber,
  mobile,
  type: { value },
});

/**
 * Games stand out of order here, so the expected results also prove the sorting. The list of
 * favourites is left out, to cover a missing list.
 */
const catalogue = {
  casinoGames: [
    game('third', 3),
    game('unplaced', 0),
    game('first', 1, 'card'),
    game('wide', 2, 'slot', 'N'),
    game('virtual', 4, 'vg'),
  ],
  gameTypes: [
    { value: 'vgs', desc: 'Virtual', order: 0 },
    { value: 'slot', desc: 'Slots', order: 2 },
    { value: 'card', desc: 'Cards', order: 1 },
  ],
  newGames: [game('wide', 2, 'slot', 'N'), game('third', 3)],
};

// 'wide' isn't offered on phones, yet shows under 'slot', as type tabs don't filter by that.
// 'unplaced' has order 0 and comes last.
it.each<[tab: GameTab, games: string]>([
  [null, 'first, third, unplaced'],
  ['slot', 'wide, third, unplaced'],
  ['vg', ''],
  ['newGames', 'third'],
  ['favoriteGames', ''],
  ['myFavoriteGames', 'unplaced'],
])('shows the games of the tab %s in their order', (tab, games) => {
  // Three games are marked, but one isn't on phones and one is virtual, so only 'unplaced' is
  // left.
  const isMine = ({ gameId }: CasinoGame) => ['wide', 'unplaced', 'virtual'].includes(gameId);
  expect(
    getGamesByGameType(catalogue, tab, isMine)
      .map(({ gameId }) => gameId)
      .join(', '),
  ).toBe(games);
});

it('has tabs for what it can show', () => {
  expect(getGameTypes(catalogue).map(({ value }) => value)).toEqual(['card', 'slot']);
  expect(isTabGameVisible([game('virtual', 1, 'vg')])).toBe(false);
  expect(isTabGameVisible(catalogue.newGames)).toBe(true);
});
