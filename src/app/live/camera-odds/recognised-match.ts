import type { LiveMatchHeader } from '../store/live-records';
import type { SnapOddsResult } from './snap-odds-sdk';

/** The first of the matches that the sports data provider knows by the recognised id. */
export function recognisedMatch(
  { sportEvent }: SnapOddsResult,
  matches: readonly LiveMatchHeader[],
): LiveMatchHeader | undefined {
  const id = sportEvent?.sportDataProviderMatchId?.split(':').at(-1);
  return id ? matches.find(({ externalId }) => externalId?.split('_').at(-1) === id) : undefined;
}
