import type { CasinoGame } from '../casino-game';

export interface LobbySummary {
  code: string;
  name: string;
  /** Which view shows the lobby: "classic", "live", "unified", "virtual" or one that the client doesn't know. */
  implementationName: string;
  order?: number | null;
}

/** By lobby code. */
export type LobbiesInfo = Record<string, LobbySummary>;

export interface CasinoRoom {
  code: string;
  label: string;
}

export interface LobbyCasinoGame {
  casinoGame: CasinoGame;
  /** The rooms that hold the game, and its place in each. */
  casinoRooms?: { code: string; iLobbyCasinoGameSortValue?: string | number | null }[] | null;
}

export interface CasinoLobby {
  code: string;
  implementationName: string;
  casinoRooms?: CasinoRoom[] | null;
  lobbyCasinoGames?: LobbyCasinoGame[] | null;
}

/** As the platform sends it: a game that is gone can leave its entry behind. */
export interface SentLobby extends Omit<CasinoLobby, 'lobbyCasinoGames'> {
  lobbyCasinoGames?: (Omit<LobbyCasinoGame, 'casinoGame'> & { casinoGame?: CasinoGame | null })[] | null;
}

/** A room of a lobby, as the casino's start page shows it. */
export interface CasinoHomeRoom {
  /** The whole lobby. */
  iLobby: CasinoLobby;
  casinoRoomCode: string;
  lobbyCode?: string | null;
  label?: string | null;
  maxNumberOfGames?: number | null;
  showJackpot?: boolean | null;
  showFaziJackpot?: boolean | null;
}

export interface CasinoHomeConfiguration {
  casinoHomeRooms?: CasinoHomeRoom[] | null;
  homeTabLabel?: string | null;
  winnersLabel?: string | null;
  gameOfTheWeekLabel?: string | null;
  gameOfTheWeekInfo?: string | null;
  gameOfTheWeekInfoLink?: string | null;
}

/** The player's favourites: provider codes by game id. */
export type FavoriteCasinoGames = Record<string, string>;

/** Addresses of pictures, by game id, "#" and provider code. */
export type CasinoImageMap = Record<string, string>;
