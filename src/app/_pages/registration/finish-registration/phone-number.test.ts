/*
 * Checks the phone number rule on text that PHONE_TYPING has cleaned.
 */
import { FormControl } from '@angular/forms';
import { phoneNumberLike, PHONE_TYPING } from './phone-number';

// "+38123456" fails because only five digits follow the prefix "+38". Without an example the total
// length decides: ten digits pass, nine do not.
it.each([
  ['+381641234567', '+381 64/123-4567', true],
  ['+381641234567', '+3811234567', true],
  ['+381641234567', '+38123456', false],
  ['+381641234567', '0641234567', false],
  ['+381641234567', '+38164123456a', false],
  ['', '0641234567', true],
  ['', '064123456', false],
])('like %s, takes %s: %j', (example, typed, expected) => {
  const control = new FormControl(PHONE_TYPING.clean(typed));
  expect(phoneNumberLike(example)(control) === null).toBe(expected);
});
