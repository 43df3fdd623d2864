import type { LiveMatchHeader, LiveSport } from './live-records';

export const isRunning = ({ showInLive, liveStatus, bettingAllowed }: LiveMatchHeader): boolean =>
  showInLive === true && bettingAllowed === true && (liveStatus === 'RUNNING' || liveStatus === 'STOPPED');

/** By order of the sport, then of the league, then by kick-off. */
export const inDisplayOrder = (a: LiveMatchHeader, b: LiveMatchHeader): number =>
  byOrder(a.sportSortValue, b.sportSortValue) ||
  byOrder(a.leagueSortValue, b.leagueSortValue) ||
  (a.kickOffTime ?? 0) - (b.kickOffTime ?? 0) ||
  a.matchCode - b.matchCode;

export const sortedSports = (sports: Iterable<LiveSport>): LiveSport[] =>
  [...sports].sort((a, b) => byOrder(a.order, b.order));

/** One entry for each sport of the matches, with the name and order that its last match gives. */
export function sportsOf(headers: Iterable<LiveMatchHeader>): LiveSport[] {
  const sports = new Map<string, LiveSport>();
  for (const { sport, sportName, sportSortValue } of headers) {
    if (sport) sports.set(sport, { name: sportName ?? sport, value: sport, order: sportSortValue });
  }
  return sortedSports(sports.values());
}

/** Missing and 0 both mean unordered, which comes last. */
const byOrder = (a: number | undefined, b: number | undefined): number =>
  (a || Infinity) - (b || Infinity) || 0;
