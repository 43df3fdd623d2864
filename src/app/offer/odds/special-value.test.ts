/*
 * Checks how one special value is picked from a market's bet map, and how special values are
 * sorted. Each row of the table runs both rules on the same odds, MIN for the lowest open number
 * and AVG for the closest pair, so the rows show where the two part ways.
 */
import { BetMapEntry, MatchBetMap } from '../es-match';
import { compareSpecialValues, getPMSpecValue } from './special-value';

/**
 * A closed entry still carries the odd 2, so it is turned down for its state and not for a missing
 * odd.
 */
const odds = (values: Record<string, number | 'closed'>): Record<string, BetMapEntry> =>
  Object.fromEntries(
    Object.entries(values).map(([key, ov]) => [key, ov === 'closed' ? { s: 'L', ov: 2 } : { s: 'U', ov }]),
  );

/**
 * The gaps between the two sides are 2.8, 0.15 and 1.6, so AVG takes total=2.5 while MIN takes
 * total=1.5.
 */
const totals: MatchBetMap = {
  1: odds({ 'total=1.5': 1.2, 'total=2.5': 1.8, 'total=3.5': 2.9 }),
  2: odds({ 'total=1.5': 4, 'total=2.5': 1.95, 'total=3.5': 1.3 }),
};

it.each<
  [what: string, betMap: MatchBetMap | null, tipTypes: number[], min: string | null, avg: string | null]
>([
  ['totals', totals, [1, 2], 'total=1.5', 'total=2.5'],
  [
    'lowest closed on both sides',
    {
      1: odds({ 'total=1.5': 'closed', 'total=2.5': 1.8 }),
      2: odds({ 'total=1.5': 'closed', 'total=2.5': 2 }),
    },
    [1, 2],
    'total=2.5',
    'total=2.5',
  ],
  [
    'open on the second side only',
    { 1: odds({ 'x=1': 'closed' }), 2: odds({ 'x=1': 2 }) },
    [1, 2],
    'x=1',
    null,
  ],
  ['a single key on one side, closed', { 1: odds({ 'x=1': 'closed' }) }, [1, 2], null, 'x=1'],
  ['several keys on one side', { 1: odds({ 'x=2': 2, 'x=1': 2 }) }, [1, 2], 'x=1', null],
  ['one tip type', totals, [1], 'total=1.5', 'total=1.5'],
  ['none counts as 0', { 1: odds({ NULL: 2, 'total=0.5': 2 }) }, [1], 'NULL', 'NULL'],
  ['equal numbers', { 1: odds({ 'total=2.5': 2, 'total=2.50': 2 }) }, [1], 'total=2.5', 'total=2.5'],
  ['a difference of 1000', { 1: odds({ 'x=1': 1001.5 }), 2: odds({ 'x=1': 1.5 }) }, [1, 2], 'x=1', null],
  [
    'an odd that is null',
    { 1: { 'x=1': null, 'x=2': { s: 'U', ov: 2 } }, 2: odds({ 'x=1': 2 }) },
    [1, 2],
    'x=1',
    null,
  ],
  ['no odds', null, [1, 2], null, null],
  ['no tip types', totals, [], null, null],
])('%s', (_, betMap, tipTypes, min, avg) => {
  // Under AVG a lone tip type is compared with itself: the gap is 0 at every key, and the first
  // key stays.
  const chosen = (['MIN', 'AVG'] as const).map((algType) => getPMSpecValue(betMap, { tipTypes, algType }));
  expect(chosen).toEqual([min, avg]);
});

it('puts special values in the order of their numbers, and names in that of the alphabet', () => {
  const values = [
    'hcp=10.5',
    'hcp=-0.5',
    'hcp=7.5',
    'hcp=7.25',
    'hcp=-11.5',
    'part=2,total=9.5',
    'part=1,total=10',
  ];
  // As plain text hcp=10.5 would come before hcp=7.5. Parts that aren't numbers give NaN and fall
  // back to their text, as with player=A.
  expect([...values, 'player=B', 'player=A'].sort(compareSpecialValues)).toEqual([
    'hcp=-11.5',
    'hcp=-0.5',
    'hcp=7.25',
    'hcp=7.5',
    'hcp=10.5',
    'part=1,total=10',
    'part=2,total=9.5',
    'player=A',
    'player=B',
  ]);
});
