import type { ZorbResponse } from '../../core/http/zorb-response';

/** The platform leaves out what is 0. */

/** The answer to a move of money, done or refused. */
export interface PokerMoveReply {
  ZorbResponse: ZorbResponse;
}

export interface PokerBalance {
  /** "OK" with a balance; "PNR" while the player has never been in the poker client. */
  status?: string;
  balance?: number;
}

export interface PokerBalanceReply {
  quillonBalance?: PokerBalance | null;
}

/** What goes on in the poker client. */
export interface PokerDetails {
  playerCount?: number;
  ringTableCount?: number;
  tournamentTableCount?: number;
  tournaments?: PokerTournament[] | null;
}

/** Money is in hundredths, times are in milliseconds since 1970. */
export interface PokerTournament {
  name: string;
  starttournament: number;
  startregistration?: number;
  buyin?: number;
  entryfee?: number;
  minrake?: number;
  minhandsplayed?: number;
  guaranteedamount?: number;
  startingchips?: number;
  rebuycount?: number;
  addoncount?: number;
  gametype?: number;
  /** 1 announced, 2 open for registration. */
  status?: number;
  /** Players at a table. */
  tablesize?: number;
}
