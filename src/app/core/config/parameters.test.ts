/*
 * Checks the pure functions behind the parameters: reading flags, ranking a pushed change against
 * the stored one, and parsing the text tables. They need no injector.
 */
import { applyChange, bonusPercent, ParameterMaps, payoutPerRiskLevel, withFlags } from './parameters';

/**
 * One parameter under key 7, with its type and value linked by the name X.
 */
const maps = (type: string, value: string | number | boolean, level = 'GROUP'): ParameterMaps => ({
  parameterTypeMap: { 7: { name: 'X', type } },
  parameterValueMap: { X: { value, level } },
});

describe('flags of loaded parameters', () => {
  // Only "D", "Y", 1 and true count as on. The text "true" does not.
  it.each([
    ['D', true],
    ['Y', true],
    [1, true],
    [true, true],
    ['true', false],
    ['N', false],
    [0, false],
  ])('%j reads %j', (value, expected) => {
    expect(withFlags(maps('B', value)).parameterValueMap.X?.value).toBe(expected);
  });

  it('leaves other types and absent values alone', () => {
    expect(withFlags(maps('I', 1)).parameterValueMap.X?.value).toBe(1);
    expect(withFlags({ ...maps('B', 1), parameterValueMap: {} }).parameterValueMap).toEqual({});
  });
});

describe('a pushed parameter change', () => {
  // With GROUP (1) stored, a push at ROOT (0) applies only if it replaces a value at GROUP. A
  // level missing from ParameterLevel, on either side, blocks the change.
  it.each([
    // stored at, pushed at, replaces a value at, applied
    ['GROUP', 'GROUP', 'ROOT', true],
    ['GROUP', 'IUSER', 'GROUP', true],
    ['GROUP', 'ROOT', 'ROOT', false],
    ['GROUP', 'ROOT', 'GROUP', true],
    ['GROUP', 'PLANET', 'GROUP', false],
    ['PLANET', 'IUSER', 'PLANET', false],
  ])('stored at %s, pushed at %s over %s: %j', (storedLevel, level, previousLevel, applied) => {
    const before = maps('T', 'old', storedLevel);
    const after = applyChange(before, { key: 7, value: 'new', level, previousLevel });
    expect(after.X).toEqual(applied ? { value: 'new', level } : { value: 'old', level: storedLevel });
  });

  it.each([
    ['B', 'D', true],
    ['B', 'true', false],
    ['F', '12.5', 12.5],
    ['I', '3', 3],
  ])('reads type %s text %s as %j', (type, value, expected) => {
    const change = { key: 7, value, level: 'IUSER', previousLevel: 'GROUP' };
    expect(applyChange(maps(type, 'old'), change).X?.value).toBe(expected);
  });

  it('ignores an unknown key', () => {
    const before = maps('T', 'old');
    const change = { key: 8, value: 'new', level: 'IUSER', previousLevel: 'ROOT' };
    // The very same map comes back, not a copy, so toBe is meant here.
    expect(applyChange(before, change)).toBe(before.parameterValueMap);
  });
});

it('reads the bonus of a number of matches', () => {
  // The leading 3 is the largest count; pairs follow. For 2 matches the index is 2 * 2 - 1 = 3 in
  // 1,0,2,5,3,10, which gives 5. Counts of 0 and 4 are out of range.
  const table = '3#1#0#2#5#3#10';
  expect([0, 1, 2, 3, 4].map((matches) => bonusPercent(table, matches))).toEqual([null, 0, 5, 10, null]);
});

it('skips malformed entries of the payout table', () => {
  // The middle entry splits into three numbers instead of two and is dropped.
  expect([...payoutPerRiskLevel('1;100000#2;5;9#3;2500')]).toEqual([
    [1, 100000],
    [3, 2500],
  ]);
});
