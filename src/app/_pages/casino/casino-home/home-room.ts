import type { CasinoHomeRoom, LobbyCasinoGame } from '../../../casino/lobby/lobby-records';
import { FAVORITES, gamesByName, gamesOfRoom } from '../../../casino/lobby/lobby-rules';

/** The fraction leaves a part of the next game in view. */
const PHONE = 3.2;
const DESKTOP = 6.2;

/** A room that never has more games than fit has no part of a next one. */
export const slidesPerView = (isDesktop: boolean, mostGames: number | null | undefined): number =>
  isDesktop ? Math.min(mostGames || DESKTOP, DESKTOP) : PHONE;

/** What the start page shows of a room, of the games that its lobby offers. */
export function gamesOfHomeRoom(
  { casinoRoomCode, maxNumberOfGames }: CasinoHomeRoom,
  offered: readonly LobbyCasinoGame[],
  isFavorite: (gameId: string, provider: string) => boolean,
): LobbyCasinoGame[] {
  const games =
    casinoRoomCode === FAVORITES
      ? gamesByName(offered, ({ gameId, provider }) => isFavorite(gameId, provider))
      : gamesOfRoom(offered, casinoRoomCode);
  return games.slice(0, maxNumberOfGames ?? undefined);
}
