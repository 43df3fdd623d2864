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

const usual: StripConditions = {
  icParams,
  extraEvents: true,
  areEventsExpected: false,
  items,
  lobbies: { TABLES: { code: 'TABLES', name: 'Tables', implementationName: 'live' } },
  virtualMenu: [{ id: 'v/1', name: 'Virtual', virtualTab: [{ id: '2', name: 'Game' }] }],
  hasCasinoRooms: true,
  gameRoutes: new Map(items.slice(1, 2).map((game) => [game, '/casino-game/NOVARA/70'])),
  text: (key) => key,
  hasPage: () => true,
  isEnabled: () => true,
};
const names = (change: Partial<StripConditions> = {}) => {
  const { main, secondary } = stripRows({ ...usual, ...change });
  return [main, secondary].map((row) => row.map(({ name }) => name).join(', '));
};

beforeEach(() => {
  Object.assign(AppConfig, emptyConfiguration());
});

it('shows each entry once its page, its provider and its address are there', () => {
  const [offer, games] = [
    'f_menu.offer, global.live',
    'header.main_menu_casino, header.main_menu_live_casino',
  ];
  const outside = 'promo.heading_title, ticket.arena.header';
  const casino = 'header.main_menu_casino';
  const own = 'kero.menu_item, Tennis, Game, Tables, Poker, Soon';
  const fixed = 'router.home.results, title.vip_club';
  expect(names()).toEqual([
    `${offer}, ${games}, Virtual, ${casino}, vuvor.buyBonus, ${outside}`,
    `Esports, ${own}, ${fixed}`,
  ]);
  expect(names({ isEnabled: () => false, hasCasinoRooms: false, virtualMenu: [] })).toEqual([
    `${offer}, ${outside}`,
    `${own}, ${fixed}`,
  ]);
  expect(
    names({ icParams: {}, extraEvents: false, items: [], hasPage: (route) => route === '/home' }),
  ).toEqual(['f_menu.offer', '']);
});

it('keeps entries waiting for those before them that are not known yet', () => {
  expect(names({ isEnabled: () => null, items: null })).toEqual(['f_menu.offer, global.live', '']);
  expect(names({ items: null })).toEqual([names()[0], 'Esports, kero.menu_item']);
  expect(names({ virtualMenu: null })[0]).toMatch(/live_casino$/);
  expect(names({ lobbies: null })[1]).toBe('Esports, kero.menu_item, Tennis, Game');
  // What has no page here is nothing to wait for.
  const hasPage = (route: string) => route === '/home';
  expect(names({ isEnabled: () => null, hasPage, items: [] })).toEqual([
    'f_menu.offer, promo.heading_title',
    'title.vip_club',
  ]);
});

it.each([
  [{ instanceCode: 'daded' }, {}, 'lob.slot, global.live_slot'],
  [{ instanceCode: 'daded' }, { iosReview: 'true' }, 'lob.slot, offer.top global.games'],
])('names the casino as the edition may: %o %o', (properties, more, expected) => {
  AppConfig.properties = properties;
  expect(names({ icParams: { ...icParams, ...more } })[0]).toContain(`global.live, ${expected}, `);
});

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
  expect(marked.map(({ name }) => name).join()).toBe(expected);
});
