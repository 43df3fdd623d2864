import type { CasinoGameRouteState } from '../../../casino/casino-game';
import { pageOfLobby } from '../../../casino/lobby/page-of-lobby';
import type { FirstPage } from '../../../core/navigation/way-back';

/** The room in which a game was chosen. Games on banners and home pages have none. */
export function lobbyOf(state: CasinoGameRouteState): FirstPage | undefined {
  const { casinoRoomCode: roomCode, lobbyCode, lobbyImplementation: view } = state;
  if (!roomCode || !lobbyCode || !view) return undefined;
  return { path: pageOfLobby(view, lobbyCode), state: { roomCode } };
}
