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
  lastStatusChangeAt?: number | null;
  /** Milliseconds. */
  disableBetDelay?: number | null;
}

/**
 * The time from which nobody may bet on the feed: never is Infinity, and always -Infinity. An unknown feed is fine.
 * One that is down since nobody knows when has been down long enough.
 */
export function disabledFrom(status: FeedStatus | undefined): number {
  if (status?.manualBetDisabled) return -Infinity;
  if (!status?.disableBetOnDown || status.status !== 'D') return Infinity;
  const since = Number(status.lastStatusChangeAt);
  return since ? since + (Number(status.disableBetDelay) || 0) + 1 : -Infinity;
}
