/*
 * Runs the validator on a bare control for amounts at, inside and outside their limits.
 */
import { FormControl } from '@angular/forms';
import { AmountLimits, amountWithin } from './amount-within';

// A zero amount is `required` even with a least of 5, and limits of null or 0 let 9999 pass.
it.each<[number | null, AmountLimits, object | null]>([
  [null, {}, { required: true }],
  [0, { least: 5 }, { required: true }],
  [-1, {}, { required: true }],
  [4.99, { least: 5 }, { min: { min: 5 } }],
  [5, { least: 5, most: 5 }, null],
  [5.01, { least: 5, most: 5 }, { max: { max: 5 } }],
  [9999, { least: null, most: 0 }, null],
])('judges %s within %o', (amount, limits, errors) => {
  expect(amountWithin(() => limits)(new FormControl(amount))).toEqual(errors);
});
