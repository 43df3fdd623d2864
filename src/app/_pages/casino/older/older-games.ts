import type { CasinoGame } from '../../../casino/casino-game';
import { FAVORITES } from '../../../casino/lobby/lobby-rules';
import type { CasinoGameCatalogue, CasinoGameType } from '../../../casino/older-records';

/** Null is all games; else one of the lists of their own, or a type of games. */
export type GameTab = string | null;

/** Virtual games have pages of their own. */
const isVirtual = (type: string | null | undefined): boolean => type === 'vg' || type === 'vgs';

const isOnPhones = ({ mobile }: CasinoGame): boolean => mobile !== 'N';

/** Absent and 0 are no place: such games come last, as they are. */
const casinoGameSorter = (one: CasinoGame, other: CasinoGame): number =>
  (one.orderNumber || Infinity) === (other.orderNumber || Infinity)
    ? 0
    : (one.orderNumber || Infinity) - (other.orderNumber || Infinity);

export const getGameTypes = ({ gameTypes }: CasinoGameCatalogue): CasinoGameType[] =>
  (gameTypes ?? []).filter(({ value }) => !isVirtual(value)).sort((one, other) => one.order - other.order);

export const isTabGameVisible = (games: CasinoGame[] | null | undefined): boolean =>
  games?.some(({ type }) => !isVirtual(type?.value)) ?? false;

/** The games of a tab in their order. What is offered on phones only there shows under its type all the same. */
export function getGamesByGameType(
  { casinoGames, newGames, favoriteGames }: CasinoGameCatalogue,
  tab: GameTab,
  isMine: (game: CasinoGame) => boolean,
): CasinoGame[] {
  const all = casinoGames ?? [];
  const lists: Partial<Record<string, CasinoGame[]>> = {
    [FAVORITES]: all.filter((game) => isOnPhones(game) && isMine(game)),
    newGames: (newGames ?? []).filter(isOnPhones),
    favoriteGames: (favoriteGames ?? []).filter(isOnPhones),
  };
  const games =
    tab === null ? all.filter(isOnPhones) : (lists[tab] ?? all.filter(({ type }) => type?.value === tab));
  return games.filter(({ type }) => !isVirtual(type?.value)).sort(casinoGameSorter);
}
