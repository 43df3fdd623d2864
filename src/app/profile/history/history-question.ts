/** What stands in a long list of the player's own: a page of it, under a filter. */
export interface HistoryQuestion<Tab extends string = string, Period extends string = string> {
  tab: Tab;
  /** Says nothing while a month is chosen. */
  period: Period;
  /** 202609 is September 2026. */
  month: number | null;
  /** Counted from 1. */
  page: number;
  /** Set until something is chosen. */
  isStart?: boolean;
  /** How the page was turned to; missing on the first one of a filter. */
  turn?: PageTurn;
}

export interface PageTurn {
  isForward: boolean;
  /** Where the page starts, as the answer before has said. */
  startId: PageEnds['startIdNext'];
}

/** What an answer says of the pages beside it. Platforms that only count their pages know no ids. */
export interface PageEnds {
  hasNext?: boolean | null;
  hasPrevious?: boolean | null;
  startIdNext?: string | number | null;
  startIdPrevious?: string | number | null;
}

/** The page beside an answered one. */
export function turned<Question extends HistoryQuestion>(
  answered: Question,
  ends: PageEnds,
  isForward: boolean,
): Question {
  const startId = isForward ? ends.startIdNext : ends.startIdPrevious;
  return {
    ...answered,
    isStart: false,
    page: answered.page + (isForward ? 1 : -1),
    turn: { isForward, startId },
  };
}
