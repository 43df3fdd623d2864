/**
 * A ticket that has been paid in, as the platform tells of it. Amounts are in the player's currency. False flags,
 * empty amounts and a status of 0 may be missing.
 */
export interface ITicket {
  uuid: string;
  code: string;
  /** The betting round in which it was played. */
  round: number;
  bookCode: string;
  ticketType: TicketType;
  /** 0 open, 1 won, anything else lost or called off. */
  status?: number | null;
  ticketStatus?: number | null;
  /** 0 open; 1 and 5 lost; 2, 3 and 4 won, where 4 still has to be collected. */
  pTicketStatusSort?: number | null;
  /** "PB" is a cash-back win; absent on most tickets. */
  winExtraType?: string | null;
  freeBet?: boolean | null;
  betBuilder?: boolean | null;
  /** Milliseconds since 1970; null when there is no such ticket. */
  creationDate: number | null;
  payIn?: number | null;
  numOfCombinations?: number | null;
  maxTotalOdd?: number | null;
  minTotalOdd?: number | null;
  hitOdd?: number | null;
  /** What was granted once the ticket was settled. */
  bonus?: number | null;
  minTotalBonus?: number | null;
  maxTotalBonus?: number | null;
  payinBonus?: number | null;
  /** 1 when the bonus is paid as a free bet and not into the win. */
  bonusToFreebet?: number | boolean | null;
  /** Before tax. */
  win?: number | null;
  winTax?: number | null;
  possibleWin?: number | null;
  minTotalWin?: number | null;
  maxTotalWin?: number | null;
  maxTotalWinTax?: number | null;
  payoutTax?: number | null;
  contestCode?: string | null;
  /** What a cash-out would pay now. */
  proposedCashout?: number | null;
  prepaymentAllowed?: boolean | null;
  /** Whether it has been cashed out. */
  prepayment?: boolean | null;
  /** Goes back with a cash-out request, unchanged. Nobody but the player gets it. */
  prepaymentToken?: string;
  /** On a ticket that the trader has changed: until when the player can accept it. */
  authorizationChangeValidDueDate?: number | null;
  ticketStatusSystem: TicketStatusSystem[];
}

/** "JBET" holds live bets, "VBET" virtual games. */
export type TicketType = 'ZORB' | 'JBET' | 'VBET' | 'KBET';

/** What the platform answers for a ticket that it doesn't know or has refused. */
export type MissingTicket = Partial<ITicket> & { creationDate: null };

/** An answer may also be empty. */
export const isTicket = (answer: ITicket | MissingTicket | null | undefined): answer is ITicket =>
  answer?.creationDate != null;

export interface TicketStatusSystem {
  /** Such as "2/3". */
  caption: string;
  ticketStatusMatch: TicketStatusMatch[];
}

export interface TicketStatusMatch {
  code: number;
  /** 0 not decided; 1 and 7 show the score, 2 the result, 3 to 5 what happened instead. */
  status?: number | null;
  home: string;
  away: string;
  leagueName: string;
  sport: string;
  kickOffTime: number | null;
  ticketPrintType: number;
  /** Taken out by the trader. */
  deleted?: boolean | null;
  /** The final result. */
  results?: string | null;
  matchResults: MatchResults;
  leagueRiskLevel?: number;
  leagueId: number;
  bonusDisabled?: boolean | null;
  ticketStatusTipType: TicketStatusTipType[];
}

export interface MatchResults {
  /** "LIVE" while the match runs. */
  status: string;
  phase?: string;
  currentScore?: SideScores;
  halfTime?: SideScores;
  rResult?: { scoreList: { scoreType: string; ih: string | number }[] };
}

export interface SideScores {
  h: number;
  a: number;
}

export interface TicketStatusTipType {
  /** Tip type, or the pick code of a live bet. */
  code: number;
  tipTypeCode: number;
  live?: boolean | null;
  /** The pick. Of a live bet it names the market, unless live bets use the prematch names. */
  caption: string;
  /** The market, or the pick of a live bet; "%s" stands for the special value. */
  groupName?: string | null;
  odd: number;
  special?: string | null;
  specialDisplay?: string | null;
  specialBetValueType?: string[] | null;
  liveBetCode?: number;
  liveTypeCode?: number;
  betPickGroupId?: number;
  /** 1 won, 0 open, 2 cancelled, -1 lost. */
  status?: number | null;
  /** Joined by ",". */
  scoreTypes?: string | null;
}

/** One row of the history. */
export type PlayedTicketSummary = Pick<
  ITicket,
  | 'uuid'
  | 'code'
  | 'creationDate'
  | 'payIn'
  | 'win'
  | 'possibleWin'
  | 'ticketStatus'
  | 'pTicketStatusSort'
  | 'freeBet'
  | 'betBuilder'
  | 'ticketType'
  | 'prepayment'
>;

export interface PlayedTicketsReply {
  tickets: PlayedTicketSummary[];
  hasNext: boolean;
  hasPrevious: boolean;
  /** Where the neighbouring pages start. */
  startIdPrevious?: string | number | null;
  startIdNext?: string | number | null;
}
