/**
 * The live records as the platform pushes them. Keys are short because thousands travel a second; a missing
 * key means that the field is empty. Times are milliseconds since 1970.
 */

export interface WireHeader {
  /** Live match id. */
  id?: number;
  /** Match code, the key of the match everywhere. */
  mc: number;
  /** Offer round. */
  r?: number;
  /** Home and away team. A header without a home team is an empty one, which takes its match out of play. */
  h?: string;
  a?: string;
  /** League: name, order, id, short name, information, and group ("order#name#id#flag id"). */
  lg?: string;
  lsv?: number;
  lid?: number;
  lsh?: string;
  lgi?: unknown;
  gr?: string;
  /** Sport: code, name and order. */
  s?: string;
  sn?: string;
  ssv?: number;
  /** Kick-off time. */
  kot?: number;
  /** "RUNNING", "STOPPED" (betting locked), "FINISHED", or another state. */
  ls?: string;
  /** Whether the match belongs in the live offer. */
  liv?: boolean;
  /** Whether betting is open. */
  ba?: boolean;
  /** Last change time. */
  lct?: number;
  /** Code of the odds feed. */
  fd?: string;
  /** Information text of the match. */
  inf?: string;
  /** Whether the slip leaves the match out of its bonus. */
  bd?: boolean;
  /** Id at an outside provider. */
  eid?: string;
  /** Stream sources, joined by "#". */
  ss?: string;
  /** Ids at the providers of trackers and streams. */
  bri?: number;
  sti?: string | number;
  fci?: string | number;
  spi?: string | number;
  sis?: string | number;
  /** Sent by the platform, without a use in the client. */
  lmt?: boolean;
  tv?: unknown;
  ann?: unknown;
  ltms?: unknown;
  mte?: unknown;
  tvd?: unknown;
}

/** Statistics of one side by name, such as "CURRENT_SCORE", or by phase. */
export type WireStatistics = Partial<Record<string, number | string>>;

export interface WireResult {
  /** Live match id. */
  mi?: number;
  /** Match code. */
  mc: number;
  /** Phase, such as "FIRST_HALF", and when it started. */
  p?: string;
  pst?: number;
  /** Minute within the phase, and of the match. */
  cpm?: number;
  cm?: number;
  /** Seconds left in the period. */
  rpt?: number;
  /** Statistics of the home and the away side. */
  hs?: WireStatistics;
  as?: WireStatistics;
  /** "HOME" or "AWAY". */
  spl?: string;
  /** First goal ("HOME" or "AWAY") and last goal. */
  fg?: string;
  lg?: unknown;
  /** Last change time. */
  lct?: number;
  rt?: unknown;
  pp?: unknown;
  es?: unknown;
}

/** One market line: a bet type with one special value and the odds of its tip types. */
export interface WireBet {
  id: number;
  bc?: number | string;
  /** Live match id. */
  mId?: number;
  /** Match code. */
  mc: number;
  /** Special value: a line, or "key=value" pairs. Missing or empty means none. */
  sv?: string;
  /** "U" is open; "K" and "S" end the line. */
  st?: string;
  /** Whether betting on the line is suspended. */
  d?: boolean;
  /** Last change time. */
  lct?: number;
  /** By tip type code. */
  om: Record<string, WireOdd>;
}

export interface WireOdd {
  /** The odd. */
  ov: number;
  /** The bet pick that the slip stores. */
  bpc: number;
}

/** Body of "LIVE_INIT" and "LIVE_INIT_PART". The member names of the records are not read. */
export interface LiveInitMessage {
  liveSports?: ({ sport: string; sportSortValue?: number } | null)[];
  liveHeaders?: Record<string, WireHeader>;
  liveBets?: Record<string, WireBet>;
  liveResults?: Record<string, WireResult | null>;
}
