/*
 * Checks the rules for the virtual games menu against one small map of games: which entries are
 * offered, how a group is found, which address an entry leads to and which game an address means.
 * The helpers below build the nodes, so each test states only the ids and the nesting that matter
 * to it.
 */
import type { CasinoGame } from '../casino-game';
import { virtualGameAt } from './virtual-game';
import {
  findVirtualTab,
  isEnableVirtualTab,
  pageFromSideMenu,
  pageOfVirtualTab,
  shownAt,
  virtualGamesByKey,
  VirtualMenuNode,
} from './virtual-menu';

const record = (provider: string, gameId: string, gid = 1): CasinoGame => ({ provider, gameId, gid });
/**
 * The key NS7#hens comes twice, so the map keeps the record with gid 2, which the last test
 * expects.
 */
const games = virtualGamesByKey([
  record('DEZAV', 'Rocketman'),
  record('NS7', 'hens', 1),
  record('NS7', 'hens', 2),
  record('BET_RADAR', 'vfwc'),
  record('NS7', 'vti'),
]);

const game = (gameId: string, provider: string | null = 'NS7'): VirtualMenuNode => ({
  id: gameId,
  name: gameId,
  gameId,
  provider,
  virtualTab: [],
});
const group = (id: string, ...virtualTab: VirtualMenuNode[]): VirtualMenuNode => ({
  id,
  name: `${id} 24/7 %`,
  virtualTab,
});

// A game without a provider rules out just the list it stands in directly. Beside hens it makes
// group a false, although hens is on offer; one level deeper it makes only b false, and hens still
// carries a.
it.each([
  ['a game on offer', game('hens'), true],
  ['a game that has gone', game('ducks'), false],
  ['a game whose provider is written otherwise', game('Rocketman', 'dezav'), false],
  ['a game without a provider', game('hens', null), false],
  ['a group in a group with a game', group('a', group('b', group('c', game('hens'))), game('ducks')), true],
  ['a group without games', group('a', group('b')), false],
  ['a group with a game before one without a provider', group('a', game('hens'), game('x', null)), false],
  ['a group with such a group', group('a', game('hens'), group('b', game('x', null))), true],
])('offers %s: %s', (_what, node, isOffered) => {
  expect(isEnableVirtualTab(node, games)).toBe(isOffered);
});

it('finds a group wherever it stands, also after a game', () => {
  // The games before it have an empty list, so the search comes back from them with null and goes
  // on to the next sibling.
  const wanted = group('wanted', game('hens'));
  const tree = [group('first', game('ducks'), group('inner', game('ducks'), wanted)), group('last')];
  expect(findVirtualTab(tree, 'wanted')).toBe(wanted);
  expect(findVirtualTab(tree, 'other')).toBeNull();
});

it('leads to games and groups, whatever signs are in their names', () => {
  const hens = game('hens');
  // Round brackets are expected as %28 and %29, which encodeURIComponent alone would leave as they
  // are.
  expect(pageOfVirtualTab({ ...group('x', hens), name: '(24/7) Draws' })).toBe(
    '/virtual-stack-menu/x/%2824%2F7%29%20Draws',
  );
  // The provider goes into the path in lower case, while the game id keeps its own.
  expect(pageOfVirtualTab(game('a/b %'))).toBe('/virtual-game/ns7/a%2Fb%20%25');
  expect(pageOfVirtualTab(group('x', hens))).toBe('/virtual-stack-menu/x/x%2024%2F7%20%25');
  expect(pageFromSideMenu(group('x', hens))).toBe(pageOfVirtualTab(group('x', hens)));
  expect(pageFromSideMenu(group('virtualGames', hens))).toMatch('/virtual-grid-menu/virtualGames/');
});

it('knows the group of an address in any language, and on either page', () => {
  // The encoded slash keeps the id a single path segment, so both pages give a%2Fb, whatever name
  // follows.
  const page = pageOfVirtualTab(group('a/b', game('hens')));
  expect(shownAt('/virtual-grid-menu/a%2Fb/Virtualne%20igre?x=1')).toBe(shownAt(page));
  expect(shownAt(pageOfVirtualTab(group('a', game('hens'))))).not.toBe(shownAt(page));
  const played = pageOfVirtualTab(game('hens'));
  expect([shownAt(`${played}?x=1`), shownAt(pageOfVirtualTab(game('ducks')))]).toEqual([
    played,
    '/virtual-game/ns7/ducks',
  ]);
});

it.each([
  ['dezav', 'Rocketman', { provider: 'DEZAV' }],
  ['DEZAV', 'Rocketman', { provider: 'DEZAV' }],
  ['ns7', 'hens', { gid: 2 }],
  ['ns7', 'ducks', null],
  ['bet_radar', 'vfwc', { demoAvailable: true }],
  // The id of a sport, but not of the provider of sports.
  ['ns7', 'vti', null],
])('finds the game at %s/%s', (provider, gameId, found) => {
  const game = virtualGameAt(games, provider, gameId);
  // Only the named fields are compared; demoAvailable is in none of the records above, so the
  // lookup has to supply it.
  if (found) expect(game).toMatchObject(found);
  else expect(game).toBeNull();
});
