/*
 * Checks grouping, separators, rounding and sign of amounts as text; each case changes only what
 * it names in a common format.
 */
import { AmountFormat, amountText } from './amount-text';

const format = (change: Partial<AmountFormat> = {}): AmountFormat => ({
  decimals: 2,
  groupSeparator: ',',
  decimalSeparator: '.',
  groupSize: 3,
  ...change,
});

// 1.005 is lifted just above the half before it is rounded, and "-0.00" loses its sign.
it.each<[number, Partial<AmountFormat>, string]>([
  [1000000.456, {}, '1,000,000.46'],
  [1000000.456, { groupSeparator: '.', decimalSeparator: ',' }, '1.000.000,46'],
  [1234.5, { decimals: 0 }, '1,235'],
  [-1234.5, {}, '-1,234.50'],
  [999, {}, '999.00'],
  [0, {}, '0.00'],
  [-0.001, {}, '0.00'],
  [1.005, {}, '1.01'],
  [10.075, {}, '10.08'],
  [1234567, { groupSeparator: '' }, '1234567.00'],
])('%d with %j reads %s', (amount, change, expected) => {
  expect(amountText(amount, format(change))).toBe(expected);
});
