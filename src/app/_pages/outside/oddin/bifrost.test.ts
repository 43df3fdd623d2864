/*
 * Checks that a place comes back unchanged from the address made of it, and that other addresses
 * give no place.
 */
import { addressOf, placeIn } from './bifrost';

const LIVE = 'eyJyb3V0ZSI6Ii90aW1lbGluZSIsInR5cGUiOiJsaXZlIn0=';

// Three parts are the empty one before the first slash, "oddin" and the place. A bare slash inside
// "a/b+c==" would make a fourth.
it.each([LIVE, 'a/b+c==', 'abcd'])('finds the place %s again in its own address', (place) => {
  expect(addressOf(place).split('/')).toHaveLength(3);
  expect(placeIn(`${addressOf(place)}?lang=sr`)).toBe(place);
});

it.each([
  [`/oddin/${LIVE}`, LIVE],
  ['/oddin', null],
  ['/oddin/', null],
  ['/home/abcd', null],
  // More than a place would say something else to the partner.
  ['/oddin/abcd%26token=other', null],
  ['/oddin/%E0%A4%A', null],
])('reads the place of %s', (address, place) => {
  expect(placeIn(address)).toBe(place);
});
