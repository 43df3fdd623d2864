/*
 * Checks the functions that pick, order and filter the games of a lobby, and the shortening of the
 * start page's configuration. Entries come from `game`, where the id equals the name unless a test
 * overrides it, and `names` reduces results to names, so that expectations are plain lists in
 * order. Nothing is rendered or requested: plain records go in and the returned records are
 * compared.
 */
import type { CasinoGame } from '../casino-game';
import { shortened } from './home-configuration';
import type { LobbyCasinoGame } from './lobby-records';
import { belongsIn, canBeShown, gamesByName, gamesNamed, gamesOfRoom, withLimits } from './lobby-rules';

/**
 * Sort values by room code; null is a room that holds the game without giving it a place.
 */
type Places = Record<string, string | number | null>;

/**
 * The details are spread last and so win over the defaults. Without a `type` a game is neither
 * live nor virtual.
 */
const game = (gameName: string, rooms: Places = {}, details: Partial<CasinoGame> = {}): LobbyCasinoGame => ({
  casinoGame: { gameId: gameName, gid: 1, provider: 'PRAG', gameName, ...details },
  casinoRooms: Object.entries(rooms).map(([code, iLobbyCasinoGameSortValue]) => ({
    code,
    iLobbyCasinoGameSortValue,
  })),
});
const names = (games: LobbyCasinoGame[]): (string | null | undefined)[] =>
  games.map(({ casinoGame }) => casinoGame.gameName);

describe('Games of a lobby', () => {
  // In room A, "alpha" and "Beta" share place 2 and go by name regardless of case. "ten" follows
  // because 10 and 2 are compared as numbers; as text, "10" would come first. The null of "last"
  // is read as "ZZZZZZZZ", which sorts behind the digits.
  it('stand in the places of their room, and by name beside it', () => {
    const games = [
      game('last', { A: null }),
      game('Beta', { A: 2, B: 1 }),
      game('alpha', { A: 2, B: 3 }),
      game('ten', { A: 10, B: 2 }),
      game('elsewhere', { B: 0 }),
    ];
    // An entry with no `casinoRooms` at all belongs to no room, yet is still found by its name.
    games.push({ casinoGame: game('nowhere').casinoGame });
    // Sorting works in place, so this copy proves that the functions sort arrays of their own and
    // leave the caller's list alone.
    const before = structuredClone(games);
    expect(names(gamesOfRoom(games, 'A'))).toEqual(['alpha', 'Beta', 'ten', 'last']);
    expect(names(gamesOfRoom(games, 'B'))).toEqual(['elsewhere', 'Beta', 'ten', 'alpha']);
    expect(names(gamesNamed(games, 'E'))).toEqual(['Beta', 'elsewhere', 'nowhere', 'ten']);
    expect(names(gamesByName(games, ({ gameId }) => gameId !== 'ten'))).toEqual([
      'alpha',
      'Beta',
      'elsewhere',
      'last',
      'nowhere',
    ]);
    expect(games).toEqual(before);
  });

  // Only "FAZI" depends on the picture and only "TANGENTE" on the account. An undefined account
  // passes, since just the empty text rules the games out.
  it.each([
    ['FAZI', '7', false, false],
    ['FAZI', '7', true, true],
    ['TANGENTE', '', true, false],
    ['TANGENTE', undefined, false, true],
    ['PRAG', '', false, true],
  ])('of %s with the account "%s" and a picture (%s) can be shown: %s', (provider, operator, picture, is) => {
    const shown = { hasPicture: () => picture, tangenteOperator: operator };
    expect(canBeShown(game('x', {}, { provider }).casinoGame, shown)).toBe(is);
  });

  // A live lobby takes even "vg", because `belongsIn` answers for it before it looks at the type.
  it.each([
    ['sg', [true, true, true]],
    ['lg', [false, true, true]],
    ['vg', [false, true, false]],
  ])('of the type "%s" belong in a classic, live and unified lobby: %s', (value, expected) => {
    const { casinoGame } = game('x', {}, { type: { value } });
    expect(['classic', 'live', 'unified'].map((kind) => belongsIn(kind, casinoGame))).toEqual(expected);
  });

  // Both limits of table 1 gather under "VG_1" in the order they came. "VG_2" has none and goes,
  // and the limit of table 9 matches no game. "SP_3" stays without limits, as it lacks the prefix
  // of a table.
  it('have the limits of their tables, and closed tables go', () => {
    const table = (gameId: string) =>
      game(gameId, {}, { gameId, provider: 'VIVO_GAMES', type: { value: 'lg' } });
    const limit = (tableId: string, limitID: string) => ({ gameName: 'Roulette', tableId, limitID });
    const games = [table('VG_1'), table('VG_2'), table('SP_3'), game('slot')];
    const open = withLimits(games, [limit('1', 'low'), limit('9', 'low'), limit('1', 'high')]);
    expect(names(open)).toEqual(['VG_1', 'SP_3', 'slot']);
    expect(open[0]?.casinoGame.limits?.map(({ limitID }) => limitID)).toEqual(['low', 'high']);
    expect(games[0]?.casinoGame.limits).toBeUndefined();
  });
});

// The first room may show 2 games but keeps 3: "perhaps" is from "FAZI" and may turn out not to be
// shown, so it doesn't use up a place. Without a maximum all games of room A stay. The room of
// favourites keeps the whole lobby in its sent order, despite its maximum of 1, and the room
// without a lobby is dropped.
it('keeps of the start page’s rooms only what can be shown there', () => {
  const lobbyCasinoGames = [
    game('second', { A: 2 }),
    game('perhaps', { A: 1 }, { provider: 'FAZI' }),
    game('first', { A: 0 }),
    game('third', { A: 3 }),
    game('elsewhere', { B: 0 }),
  ];
  const withGap = [...lobbyCasinoGames, { casinoGame: null, casinoRooms: [{ code: 'A' }] }];
  const iLobby = { code: 'L', implementationName: 'classic', lobbyCasinoGames: withGap };
  const room = (maxNumberOfGames?: number, casinoRoomCode = 'A') => ({
    iLobby,
    casinoRoomCode,
    maxNumberOfGames,
  });
  const rooms = [room(2), { casinoRoomCode: 'A' }, room(), room(1, 'myFavoriteGames')];
  const short = shortened({ homeTabLabel: 'Home', casinoHomeRooms: rooms });
  expect(short?.homeTabLabel).toBe('Home');
  expect(short?.casinoHomeRooms?.map(({ iLobby }) => names(iLobby.lobbyCasinoGames ?? []))).toEqual([
    ['first', 'perhaps', 'second'],
    ['first', 'perhaps', 'second', 'third'],
    names(lobbyCasinoGames),
  ]);
  expect([shortened(null), shortened({})]).toEqual([null, {}]);
});
