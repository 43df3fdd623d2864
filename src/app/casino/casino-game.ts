/** A game as the platform sends it, in lobbies, with pictures and by itself. What the client doesn't read travels along. */
export interface CasinoGame {
  /** The provider's own id, which launch addresses carry. */
  gameId: string;
  /** The platform's id, by which the game page finds the game. */
  gid: number;
  provider: string;
  gameName?: string | null;
  /** The studio behind a game of "VIVO_GAMES". */
  gameProducer?: string | null;
  externalGameID?: string | null;
  /** The older game list sends 1 for true. */
  demoAvailable?: boolean | number | null;
  usedInJackpot?: boolean | null;
  newGame?: boolean | null;
  /** A mark of the operator's, not of the player's. */
  favorite?: boolean | null;
  /** "vg" and "vgs" are virtual games, "lg" live tables, all else is played alone. */
  type?: { value?: string | null } | null;
  /** "N" means not on phones. */
  mobile?: string | null;
  orderNumber?: number | null;
  /** The client fills these in for live tables of "VIVO_GAMES". */
  limits?: TableLimit[];
  selectedLimitId?: string | null;
}

/** What can be staked at a live table. */
export interface TableLimit {
  limitID: string;
  limitName?: string | null;
  limitMin?: number | null;
  limitMax?: number | null;
  dealerName?: string | null;
}

/** One limit of a table that is open now; a table with several comes as often. */
export interface VivoLiveTable extends TableLimit {
  gameName: string;
  tableId: string;
}

/** A game that can be shown: its provider's address, and where it was chosen. */
export interface OpenGameDisplay {
  /** None when the installation knows no address for the game. */
  url: string | null;
  provider: string;
  casinoRoomCode: string | null;
  lobbyCode: string | null;
  lobbyImplementation: string | null;
  usedInJackpot: boolean;
}

/** Where a game was chosen, so that the way back leads there. */
export interface GameOrigin {
  casinoRoomCode?: string | null;
  lobbyCode?: string | null;
  lobbyImplementation?: string | null;
}

/** Travels in the history state to the page of a game. */
export interface CasinoGameRouteState extends GameOrigin {
  casinoGame?: CasinoGame;
  usedInJackpot?: boolean | null;
  /** A ticket of "NS7" to bet on again. */
  ns7externalCode?: string;
}
