import type { CasinoGameRouteState } from '../../../casino/casino-game';
import type { FirstPage } from '../../../core/navigation/way-back';

/** The room in which a game was chosen. Games on banners and home pages have none. */
export function lobbyOf(state: CasinoGameRouteState): FirstPage | undefined {
  const { casinoRoomCode: roomCode, lobbyCode, lobbyImplementation: view } = state;
  if (!roomCode || !lobbyCode || !view) return undefined;
  const lobbies = view === 'virtual' ? '/lobby' : '/casino-lobby';
  return { path: [lobbies, ...[view, lobbyCode].map(encodeURIComponent)].join('/'), state: { roomCode } };
}
