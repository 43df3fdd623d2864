import type { CasinoGame, VivoLiveTable } from '../casino-game';
import type { CasinoLobby, LobbyCasinoGame, SentLobby } from './lobby-records';

export const isLiveGame = ({ type }: CasinoGame): boolean => type?.value === 'lg';

const isVirtualGame = ({ type }: CasinoGame): boolean => type?.value === 'vg' || type?.value === 'vgs';

/** Stands for the player's favourites where a room is named. */
export const FAVORITES = 'myFavoriteGames';

/** What tells a game from all others: ids are the providers' own. */
export const gameKey = ({ gameId, provider }: Pick<CasinoGame, 'gameId' | 'provider'>): string =>
  `${gameId}#${provider}`;

/** Without the entries that have no game. */
export const withoutGaps = (lobby: SentLobby): CasinoLobby => ({
  ...lobby,
  lobbyCasinoGames: lobby.lobbyCasinoGames?.filter((entry): entry is LobbyCasinoGame => !!entry.casinoGame),
});

const placed = (value: string | number | null | undefined): string | number => value ?? 'ZZZZZZZZ';

function compare(one: string | number, other: string | number): number {
  if (typeof one === 'number' && typeof other === 'number') return one - other;
  // A number is compared with the text of a missing value, too.
  const [first, second] = [String(one), String(other)];
  return first < second ? -1 : Number(first > second);
}

const byName = (one: LobbyCasinoGame, other: LobbyCasinoGame): number =>
  compare(nameOf(one).toUpperCase(), nameOf(other).toUpperCase());

const nameOf = ({ casinoGame }: LobbyCasinoGame): string => casinoGame.gameName ?? '';

/** The games of a room in their places, those without one last, and by name where places are the same. */
export function gamesOfRoom(games: readonly LobbyCasinoGame[], code: string): LobbyCasinoGame[] {
  return games
    .flatMap((game) => {
      const room = game.casinoRooms?.filter((room) => room.code === code).at(-1);
      return room ? [{ game, place: placed(room.iLobbyCasinoGameSortValue) }] : [];
    })
    .sort((one, other) => compare(one.place, other.place) || byName(one.game, other.game))
    .map(({ game }) => game);
}

/** Those that a player has chosen stand by name, whatever room they are from. */
export const gamesByName = (
  games: readonly LobbyCasinoGame[],
  isWanted: (game: CasinoGame) => boolean,
): LobbyCasinoGame[] => games.filter(({ casinoGame }) => isWanted(casinoGame)).sort(byName);

/** Wherever it stands in the name. */
export function gamesNamed(games: readonly LobbyCasinoGame[], text: string): LobbyCasinoGame[] {
  const wanted = text.toLowerCase();
  return gamesByName(games, ({ gameName }) => gameName?.toLowerCase().includes(wanted) ?? false);
}

export interface Operator {
  hasPicture: (game: CasinoGame) => boolean;
  /** An empty text means that the operator has no account with "TANGENTE". */
  tangenteOperator: string | undefined;
}

/** Whether players can be offered a game at all. */
export function canBeShown(game: CasinoGame, { hasPicture, tangenteOperator }: Operator): boolean {
  if (isLiveGame(game)) return true;
  if (game.provider === 'FAZI') return hasPicture(game);
  return game.provider !== 'TANGENTE' || tangenteOperator !== '';
}

/** Whatever the operator has: neither its pictures nor its accounts nor open tables decide about the game. */
export const isShownAnyway = (game: CasinoGame): boolean =>
  isLiveGame(game)
    ? !isVivoTable(game)
    : !isVirtualGame(game) && !['FAZI', 'TANGENTE'].includes(game.provider);

/** Virtual games have lobbies of their own, and a "classic" one holds no live tables. */
export function belongsIn(implementation: string, game: CasinoGame): boolean {
  if (implementation === 'live') return true;
  return !isVirtualGame(game) && !(implementation === 'classic' && isLiveGame(game));
}

const TABLE = 'VG_';

/** A table of "VIVO_GAMES", which is open only while it is listed with limits. */
export const isVivoTable = (game: CasinoGame): boolean =>
  game.provider === 'VIVO_GAMES' && game.gameId.startsWith(TABLE);

export const hasVivoTables = (games: readonly { casinoGame: CasinoGame }[]): boolean =>
  games.some(({ casinoGame }) => casinoGame.provider === 'VIVO_GAMES' && isLiveGame(casinoGame));

/** The games with the limits of those tables that are open. The others aren't offered. */
export function withLimits<Entry extends { casinoGame: CasinoGame }>(
  games: readonly Entry[],
  tables: readonly VivoLiveTable[],
): Entry[] {
  const open = new Map<string, VivoLiveTable[]>();
  for (const table of tables)
    open.set(TABLE + table.tableId, [...(open.get(TABLE + table.tableId) ?? []), table]);
  return games.flatMap((game) => {
    if (!isVivoTable(game.casinoGame)) return [game];
    const limits = open.get(game.casinoGame.gameId);
    return limits ? [{ ...game, casinoGame: { ...game.casinoGame, limits } }] : [];
  });
}
