/** A prize contest: round by round it ranks the tickets that players have paid in. */
export interface Contest {
  code: string;
  /** Address of its picture. */
  imageExternalUrl?: string | null;
  /** Address of its rules. */
  templateExternalUrl?: string | null;
  /** How many rows are shown at most; without a number, all. */
  maxWinningCount?: number | null;
  maxRankCount?: number | null;
}

/** By the code of the contest. */
export type ContestRankListMap = Partial<Record<string, ContestRankList>>;

export interface ContestRankList {
  /** The round that is running; past winners come without one. */
  contestRound?: ContestRound | null;
  rankListItems?: RankListItem[] | null;
}

export interface ContestRound {
  contestRound: number;
  /** Milliseconds since 1970 or ISO 8601, like all times here. */
  roundStartTime: number | string;
  roundEndTime: number | string;
}

/** A ticket with its place. */
export interface RankListItem {
  rank: number;
  contestRound: number;
  firstname?: string | null;
  lastname?: string | null;
  /** Where it was paid in. */
  ticketAddress?: string | null;
  /** What it is ranked by; 0 may be missing. */
  rankValue1?: number | null;
  payinTime: number | string;
  ticketCode: string;
  ticketUuid?: string | null;
  cnt?: number | null;
}
