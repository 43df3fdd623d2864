/*
 * Checks that a recognised id finds a match by the last part of both ids, and finds none without
 * an id.
 */
import type { LiveMatchHeader } from '../store/live-records';
import { recognisedMatch } from './recognised-match';

/**
 * Match 2 ends in an empty part, which the empty id of 'sr:match:' must not find.
 */
const matches = [
  { matchCode: 1 },
  { matchCode: 2, externalId: 'BA_' },
  { matchCode: 3, externalId: 'BA_17' },
  { matchCode: 4, externalId: 'SIS_HR_7' },
  { matchCode: 5, externalId: 'VX_7' },
] as LiveMatchHeader[];

it.each([
  ['sr:match:17', 3],
  ['7', 4],
  ['sr:match:1', undefined],
  ['sr:match:', undefined],
  [undefined, undefined],
])('finds the match that the partner calls %s', (sportDataProviderMatchId, matchCode) => {
  expect(recognisedMatch({ sportEvent: { sportDataProviderMatchId } }, matches)?.matchCode).toBe(matchCode);
  expect(recognisedMatch({}, matches)).toBeUndefined();
});
