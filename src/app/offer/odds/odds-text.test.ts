/*
 * Pins where oddsText changes its decimals: 9.999 keeps two and reads 10.00, 99.96 keeps one.
 */
import { oddsText } from './odds-text';

it.each([
  [1.5, '1.50'],
  [9.999, '10.00'],
  [10.249, '10.3'],
  [10.35, '10.4'],
  [99.96, '100.0'],
  [100.5, '101'],
  [150, '150'],
  ['2.1', '2.10'],
  [1.005, '-'],
  [1, '-'],
  [0, '-'],
  [null, '-'],
  ['none', '-'],
])('%s reads %s', (odd, expected) => {
  expect(oddsText(odd)).toBe(expected);
});
