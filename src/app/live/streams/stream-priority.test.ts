/*
 * Checks filtering and choice together: the match's sources, the operator's list, then the winner.
 */
import { getEnabledStreamSources, getStreamByPriority } from './stream-priority';

// Priorities compare as numbers, so 9 beats 10. "first" parses to NaN, which no number is less
// than, so FC stays.
it.each([
  ['IMG#BRS', 'BRS;2$Y#IMG;2$Y', 'IMG'],
  ['FC#SIS#BRS', 'FC;3$Y#SIS;1$Y#BRS;2$Y', 'SIS'],
  ['FC#SIS', 'FC;10$Y#SIS;9$Y', 'SIS'],
  ['FC#SIS', 'FC;2$Y#SIS;1$N', 'FC'],
  ['FC#SIS', 'FC;first$Y#SIS;1$Y', 'FC'],
  ['BRSV2', 'BRS;1$Y', undefined],
  ['FC', undefined, undefined],
  [undefined, 'FC;1$Y', undefined],
])('of %s, with the priorities %s, takes %s', (streamSource, streamPriority, chosen) => {
  const sources = getEnabledStreamSources({ matchCode: 1, hasLmt: false, streamSource }, streamPriority);
  expect(getStreamByPriority(sources)).toBe(chosen);
});
