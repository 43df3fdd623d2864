/*
 * Checks which matches and tip types a set of banner pictures leads to. A picture needs both a
 * match id and a sport to count, and of two pictures with the same match the later one wins.
 */
import { ImageRecord } from '../../../core/images/image-set';
import { getMatchesWithTipTypes } from './home-banner-matches';

it.each<[Partial<ImageRecord>[], object]>([
  [[{}, { externalLink: '/top-offer' }], {}],
  [[{ matchId: 7, sport: 'S', tipTypeToken: '1#2#2#' }], { 7: { tipTypes: [1, 2], sport: 'S' } }],
  [[{ matchId: 7, sport: 'S' }], { 7: { tipTypes: [], sport: 'S' } }],
  [[{ matchId: 7, tipTypeToken: '1' }], {}],
  [
    [
      { matchId: 7, sport: 'S', tipTypeToken: '1' },
      { matchId: 7, sport: 'B', tipTypeToken: '3' },
    ],
    { 7: { tipTypes: [3], sport: 'B' } },
  ],
])('of pictures with %o, it asks for %o', (records, expected) => {
  // The record is spread last, so a case can replace the defaults.
  const images = records.map((record) => ({ iImage: { id: 1, fileType: '.png', ...record } }));
  expect(getMatchesWithTipTypes(images)).toEqual(expected);
});
