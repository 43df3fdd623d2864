/*
 * Checks which line is picked for a market and how a single odd is looked up. `betMap` sends its
 * rows through `LiveOdds`, so the helper reads a map the store code has built, not one made by
 * hand. The helper keeps no state, which is why the cases can share one.
 */
import { LiveHelperService } from './live-helper.service';
import { LiveOdds } from '../store/live-odds';

const helper = new LiveHelperService();

/** Lines of a market, each with the odds of the tip types 1, 2, ...; a negative odd belongs to a suspended bet. */
function betMap(lines: Record<string, number[]>) {
  const odds = new LiveOdds();
  Object.entries(lines).forEach(([sv, values], line) => {
    values.forEach((value, pick) => {
      // The value -1.9 in second place becomes tip type 2 with odd 1.9, code 71 and `d` set. Each
      // pick is a bet with its own id, so one can be suspended without its line.
      const om = { [pick + 1]: { ov: Math.abs(value), bpc: 70 + pick } };
      odds.apply({ id: line * 10 + pick, mc: 5, sv, st: 'U', d: value < 0, om });
    });
  });
  return odds.betMapOf(5);
}

it.each([
  ['MIN', 'numbers as numbers', { '10.5': [1.5, 2], '2.5': [1.2, 4] }, '2.5'],
  ['MIN', 'a line with one open odd', { '-1.5': [-1.5, -2], '-0.5': [-1.2, 4] }, '-0.5'],
  ['MIN', 'specifiers as texts', { 'total=2.5': [1.5, 2], 'total=10.5': [1.5, 2] }, 'total=10.5'],
  ['MIN', 'only the line without a value', { '': [1.5, 2] }, null],
  ['AVG', 'the closest odds', { '3.5': [1.5, 2.6], '2.5': [1.9, 1.9] }, '2.5'],
  ['AVG', 'any two neighbours', { '3.5': [1.5, 2.6, 9], '2.5': [1.5, 5, 5.1] }, '2.5'],
  ['AVG', 'the first of equals, by arrival', { '+3': [1.9, 2], '+2': [2, 1.9] }, '+3'],
  ['AVG', 'never a suspended first odd', { '2.5': [-1.9, 1.9], '3.5': [1.5, 2.6] }, '3.5'],
  ['AVG', 'only the line without a value', { '': [1.9, 1.9] }, null],
] as const)('%s chooses a line: %s', (specialBetValueAlgType, _rule, lines, line) => {
  // Type 3 matters only for the neighbours case: 3.5 differs by 1.1 and 6.4, 2.5 by 3.5 and 0.1,
  // so 2.5 wins.
  const group = { tipTypes: [1, 2, 3] };
  expect(helper.getSpecValueForGroup(betMap(lines as never), group, { specialBetValueAlgType })).toBe(line);
});

it('finds the odd of a line; no value, an empty one and "NULL" are the same line', () => {
  const odds = betMap({ '': [1.5, -2, 0] });
  expect([undefined, '', 'NULL'].map((line) => helper.getTipTypeDataValue(1, line, odds))).toEqual([
    1.5, 1.5, 1.5,
  ]);
  // Type 2 is suspended, 3 has the value 0 and 4 was not sent.
  expect([2, 3, 4].map((tipType) => helper.getTipTypeDataValue(tipType, null, odds))).toEqual([
    null,
    null,
    null,
  ]);
  // Suspension hides the value but not the code.
  expect(helper.getBetPickCode(2, null, odds)).toBe(71);
});
