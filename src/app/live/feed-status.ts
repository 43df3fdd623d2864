/** The status of one odds feed. */
export interface FeedStatus {
  /** As in the `feed` of a match. */
  code: string;
  /** "D" while the feed is down. */
  status: string;
  /** Betting was disabled by hand. */
  manualBetDisabled?: boolean;
  /** Whether betting ends when the feed has been down for the delay. */
  disableBetOnDown?: boolean;
  /** Milliseconds since 1970. */
  lastStatusChangeAt: number;
  /** Milliseconds. */
  disableBetDelay: number;
}

/** The time from which nobody may bet on the feed; never is Infinity. An unknown feed is fine. */
export function disabledFrom(status: FeedStatus | undefined): number {
  if (status?.manualBetDisabled) return 0;
  if (!status?.disableBetOnDown || status.status !== 'D') return Infinity;
  return status.lastStatusChangeAt + status.disableBetDelay + 1;
}
