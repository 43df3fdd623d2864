import type { WireStatistics } from './wire-records';

/** One running or announced match. The store changes it in place. */
export interface LiveMatchHeader {
  id?: number;
  round?: number;
  matchCode: number;
  home?: string;
  away?: string;
  leagueName?: string;
  leagueSortValue?: number;
  sport?: string;
  sportName?: string;
  sportSortValue?: number;
  kickOffTime?: number;
  /** "STOPPED" still runs, with betting locked. */
  liveStatus?: string;
  /** Codes joined by "#". */
  streamSource?: string;
  showInLive?: boolean;
  lastChangeTime?: number;
  brMatchId?: number;
  imgStreamId?: string | number;
  /** Whether the client can show a match tracker. */
  hasLmt: boolean;
  externalId?: string;
  matchInfo?: string;
  bettingAllowed?: boolean;
  /** Code of the odds feed. */
  feed?: string;
  leagueId?: number;
  /** Order, name, id and flag id of the league's group, joined by "#". */
  leagueGroupToken?: string;
  bonusDisabled?: boolean;
  feedConstructId?: string | number;
  statsPerformId?: string | number;
  sisCompetitionId?: string | number;
}

/** Score and clock of one match. The store changes it in place. */
export interface LiveResult {
  matchLiveId?: number;
  matchCode: number;
  resultType?: unknown;
  phase?: string;
  phaseStartedTime?: number;
  currentPhaseMinute?: number;
  currentMinute?: number;
  /** Seconds. */
  remainingPeriodTime?: number;
  homeStat?: WireStatistics;
  awayStat?: WireStatistics;
  powerPlay?: unknown;
  /** "HOME" or "AWAY". */
  servingPlayer?: string;
  lastChangeTime?: number;
  esSource?: unknown;
  /** "HOME" or "AWAY". */
  firstGoal?: string;
  lastGoal?: unknown;
}

export interface LiveOdd {
  betId: number;
  tipType: string;
  value: number;
  /** What the slip stores. */
  betPickCode: number;
  disabled: boolean;
  /** "U" is open. */
  liveBetStatus?: string;
}

/** The odds of one match: by tip type, then by special value in the order of arrival. */
export type LiveBetMap = ReadonlyMap<string, ReadonlyMap<string, Readonly<LiveOdd>>>;

/** The key of a line without a special value. */
export const DEFAULT_SPEC_VALUE = 'NULL';

export interface LiveSport {
  name: string;
  /** Sport code. */
  value: string;
  order?: number;
}

export enum LiveChangeAction {
  ADDED,
  /** Also sent when a match started or stopped running, so that lists are built again. */
  REMOVED,
  CHANGED,
}

export interface LiveChangeEvent {
  action: LiveChangeAction;
  matchCode: number;
}

export enum LiveFilterKind {
  ALL,
  /** With a match tracker. */
  LMT,
  /** With a stream. */
  STREAM,
  BET_BUILDER,
}
