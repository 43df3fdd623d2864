/*
 * Checks that `isValidLocation` ignores case and word order, but needs every word of one keyword.
 */
import { isValidLocation } from './google-maps';

it.each([
  ['VEXLOR Quay Street', true],
  ['Lorenz Vexations', true],
  ['Vex Betting', false],
  ['Harbour Kiosk', false],
  [undefined, false],
])('tells whether %s is one of our own shops: %s', (name, isOurs) => {
  expect(isValidLocation(['Vexlor', 'Vex lor'], { name })).toBe(isOurs);
});
