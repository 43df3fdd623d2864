/*
 * Pins down that parts compare as numbers, so 11 beats 9, and that a part which is no number
 * decides nothing.
 */
import { compareVersion } from './compare-version';

it.each([
  ['20.23.11', '20.23.9', 1],
  ['20.23.9', '20.23.11', -1],
  ['20.23.11', '20.23.11', 0],
  ['20.23', '20.23.0', -1],
  ['20.x.11', '20.23.11', 0],
])('%s against %s gives %i', (a, b, expected) => {
  expect(compareVersion(a, b)).toBe(expected);
});
