/*
 * Pins down the rules of the casino's home page that need no component: how many tiles fit, which
 * games a room shows and in what order, which lobbies get a tab, and when a picture has expired.
 * They are plain functions, so the records here hold little more than the fields they read.
 */
import type { LobbyCasinoGame } from '../../../casino/lobby/lobby-records';
import { gamesOfHomeRoom, slidesPerView } from './home-room';
import { lobbyTabs } from './lobby-tabs';
import { isImageExpired } from './top-games';

it.each([
  [false, 4, 3.2],
  [true, 4, 4],
  [true, 10, 6.2],
  [true, null, 6.2],
])('on a desktop: %s, with at most %s games, it shows %s at once', (isDesktop, most, expected) => {
  expect(slidesPerView(isDesktop, most)).toBe(expected);
});

it('shows the first games of a room, or the favourites of its lobby', () => {
  const game = (gameName: string, place: string): LobbyCasinoGame => ({
    casinoGame: { gameId: gameName, gid: 1, provider: 'PRAG', gameName },
    casinoRooms: [{ code: 'TOP', iLobbyCasinoGameSortValue: place }],
  });
  // Offered in neither the order of their places nor of their names, so that the result shows the
  // sorting: places 1, 2, 3 give B, A, C.
  const offered = [game('C', '3'), game('B', '1'), game('A', '2')];
  const shown = (casinoRoomCode: string, maxNumberOfGames?: number) => {
    const iLobby = { code: 'SLOTS', implementationName: 'classic' };
    const room = { iLobby, casinoRoomCode, maxNumberOfGames };
    // Every game but B counts as a favourite.
    return gamesOfHomeRoom(room, offered, (gameId) => gameId !== 'B').map((one) => one.casinoGame.gameName);
  };
  expect(shown('TOP')).toEqual(['B', 'A', 'C']);
  expect(shown('TOP', 2)).toEqual(['B', 'A']);
  // No game names this room, so it stays empty and doesn't fall back to the whole lobby.
  expect(shown('OTHER')).toEqual([]);
  expect(shown('myFavoriteGames')).toEqual(['A', 'C']);
});

it('has a tab for every lobby but those of virtual games, in their order', () => {
  const lobby = (code: string, order: number | null, implementationName = 'classic') => ({
    [code]: { code, name: code, implementationName, order },
  });
  // V has the lowest order and would come first if virtual lobbies were not left out. C has no
  // order and comes last.
  const lobbies = { ...lobby('C', null), ...lobby('B', 2), ...lobby('V', 0, 'virtual'), ...lobby('A', 1) };
  expect(lobbyTabs(lobbies).map(({ code }) => code)).toEqual(['A', 'B', 'C']);
});

it.each([
  [{}, false],
  [{ expireDate: null }, true],
  [{ expireDate: 999 }, true],
  [{ expireDate: 1000 }, false],
])('of a picture with %o, it is %s that its time is over', (more, expected) => {
  // The clock is given as 1000: a picture is still valid at that very moment, and over from 999
  // down. A missing date means no end, but null counts as over.
  expect(isImageExpired({ id: 1, fileType: '.png', ...more }, 1000)).toBe(expected);
});
