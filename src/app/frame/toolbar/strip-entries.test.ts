/*
 * Runs stripRows on one usual set of conditions, in which everything is known and every page is
 * open, and lets each test change a part of it. Results are compared by name: the text function
 * returns its key, so the client's own entries mostly appear as translation keys and the
 * operator's as captions. The tests cover what is shown, where a row is cut off, how the casino is
 * named and what is marked on an address. AppConfig is shared by them all and is therefore reset
 * before each one.
 */
import { AppConfig, emptyConfiguration, IcParams } from '../../core/config/app-config';
import { StripConditions, stripRows } from './strip-entries';
import { ToolbarItem } from './toolbar-item';

const icParams: IcParams = {
  provider3: 'NOVARA',
  casinoLiveUrl: 'https://games.example/live',
  vuvorBuyBonusUrlDesk: 'https://games.example/bonus',
  promoLink: '/promotions.html',
  'menuLinks.vipClub': '/vip.html',
  enableTicketArena: 'true',
};
/**
 * The order counts: the second entry is taken by its position as the key of gameRoutes below, and
 * a test expects Game to be the last one before the first lobby.
 */
const items: ToolbarItem[] = [
  { type: 'SPORT', params: { SPORT_ID: 'T' }, caption: 'Tennis', iconId: 3 },
  { type: 'GAME', params: { GAME_ID: '7', PROVIDER: 'NOVARA' }, caption: 'Game' },
  { type: 'LOBBY', params: { LOBBY_CODE: 'TABLES' }, caption: 'Tables' },
  { type: 'LOBBY', params: { LOBBY_CODE: 'CLOSED' }, caption: 'Closed' },
  { type: 'TOURNAMENT', caption: 'Tournament' },
  { type: 'POKER', params: null, caption: 'Poker' },
  { type: 'PROMO_URL', params: { PROMO_URL: '/coming-soon' }, caption: 'Soon' },
  { type: 'PROMO_URL', params: { PROMO_URL: 'javascript:alert(1)' }, caption: 'Script' },
  { type: 'PROMO_URL', params: {}, caption: 'No address' },
];

/**
 * The map of game routes holds the same object as the list, because the lookup goes by identity;
 * an equal copy would find no route.
 */
const usual: StripConditions = {
  icParams,
  items,
  lobbies: { TABLES: { code: 'TABLES', name: 'Tables', implementationName: 'live' } },
  virtualMenu: [{ id: 'v/1', name: 'Virtual', virtualTab: [{ id: '2', name: 'Game' }] }],
  gameRoutes: new Map(items.slice(1, 2).map((game) => [game, '/casino-game/NOVARA/70'])),
  text: (key) => key,
  isOpen: () => true,
};
const names = (change: Partial<StripConditions> = {}) => {
  const { main, secondary } = stripRows({ ...usual, ...change });
  return [main, secondary].map((row) => row.map(({ name }) => name));
};

beforeEach(() => {
  Object.assign(AppConfig, emptyConfiguration());
});

it('shows what leads somewhere, and the extra events last of all', () => {
  const [main, secondary] = names();
  expect(main).toEqual(expect.arrayContaining(['Virtual', 'promo.heading_title', 'ticket.arena.header']));
  expect(secondary).toEqual(expect.arrayContaining(['Tennis', 'Game', 'Tables', 'Poker', 'Soon']));
  for (const name of ['Closed', 'Tournament', 'Script', 'No address']) expect(secondary).not.toContain(name);
  expect(secondary?.at(-1)).toBe('kero.menu_item');
  // With no parameters there are no outside pages, and with only one page open even the known
  // virtual menu adds nothing.
  expect(names({ icParams: {}, items: [], isOpen: (route) => route === '/home' })).toEqual([
    ['f_menu.offer'],
    [],
  ]);
});

it('holds back what stands behind an entry that is not known yet', () => {
  // Null stands for a page of which it is not known whether it is open. The last name in each row
  // then shows where the row was cut: index 0 is the main row, 1 the second.
  const notKnown = (page: string) => (route: string) => (route === page ? null : true);
  const last = (change: Partial<StripConditions>) => names(change).map((row) => row.at(-1));
  expect(last({ isOpen: notKnown('/external-frame/vuvor-slot') })[0]).toBe('global.live');
  expect(last({ isOpen: notKnown('/kero-sports') })[1]).toBe('title.vip_club');
  expect(last({ items: null })[1]).toBe('Esports');
  // Poker needs no lobbies, yet it is held back too, as it stands behind the first lobby entry.
  expect(last({ lobbies: null })[1]).toBe('Game');
  expect(last({ virtualMenu: null })[0]).toBe('header.main_menu_live_casino');
  // What has no page here is nothing to wait for.
  const isOpen = (route: string) => route === '/home';
  // The page of virtual games is closed here, so its missing menu yields no entry instead of null,
  // and the row runs on to the outside page.
  expect(last({ isOpen, virtualMenu: null })[0]).toBe('promo.heading_title');
});

// The third and fourth names of the main row are the two casino entries, which holds as long as
// all pages before them are open.
it.each([
  [{ instanceCode: 'daded' }, {}, 'lob.slot, global.live_slot'],
  [{ instanceCode: 'daded' }, { iosReview: 'true' }, 'lob.slot, offer.top global.games'],
])('names the casino as the edition may: %o %o', (properties, more, expected) => {
  AppConfig.properties = properties;
  expect(
    names({ icParams: { ...icParams, ...more } })[0]
      ?.slice(2, 4)
      .join(', '),
  ).toBe(expected);
});

// Some entries need the whole address to be equal, so a query unmarks the results, while others
// only need their part in it. A game's route must end or go on with a slash or a question mark:
// NOVARA/70/true counts, NOVARA/700 does not.
it.each([
  ['/home', 'f_menu.offer'],
  ['/live-offer', 'global.live'],
  ['/live-match/812', ''],
  ['/tiket-arena?ticketId=5', 'ticket.arena.header'],
  ['/kero-sports/812', 'kero.menu_item'],
  ['/results', 'router.home.results'],
  ['/results?day=1', ''],
  ['/poker', 'Poker'],
  ['/virtual-stack-menu/deeper/Games', 'Virtual'],
  ['/casino-lobby/live/TABLES', 'header.main_menu_casino'],
  ['/casino-game/NOVARA/70/true/false', 'Game'],
  ['/casino-game/NOVARA/700', ''],
  ['/leagues/T', ''],
])('marks on %s: %s', (url, expected) => {
  const { main, secondary } = stripRows(usual);
  const marked = [...main, ...secondary].filter(({ isMarked }) => isMarked?.(url));
  // An empty string means that nothing is marked, and a second marked entry would show up behind a
  // comma.
  expect(marked.map(({ name }) => name).join()).toBe(expected);
});
