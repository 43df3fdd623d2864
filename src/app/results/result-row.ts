import type { LiveResult } from '../live/store/live-records';
import type { WireResult } from '../live/store/wire-records';

/** What has happened to a match. Other numbers mean nothing here. */
export const ResultStatus = {
  /** Runs when the live offer knows how it stands. */
  OPEN: 0,
  FINAL: 1,
  POSTPONED: 2,
  ABANDONED: 3,
  /** Runs, whether the live offer has it or not. */
  LIVE: 6,
  INTERRUPTED: 7,
} as const;

/** A match of the results as the platform sends it. */
export interface WireResultRow {
  id: number;
  matchCode: number;
  sport: string;
  /** Puts the sports in order. */
  sportToken?: string;
  leagueName?: string;
  home?: string;
  away?: string;
  /** Milliseconds since 1970. */
  kickOffTime?: number;
  /** Missing is open. */
  status?: number | null;
  /** "ES" is kept current by pushes of scores, "OFFICIAL" is an official result. */
  resultsType?: string;
  matchResult?: WireResult;
  matchInfo?: string | null;
}

export interface ResultsReply {
  /** By sport code. */
  resultsMap?: Record<string, WireResultRow[]>;
}

/** The client marks as "LIVE" what it has seen run. */
export interface ResultRow extends Omit<WireResultRow, 'matchResult' | 'status'> {
  status: number;
  matchResult?: LiveResult;
}

/** By sport code, in the order of the platform. */
export type ResultsMap = Readonly<Record<string, readonly ResultRow[]>>;
