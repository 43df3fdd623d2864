/*
 * Checks by table how `readOrderDetails` takes text apart, down to input that yields nothing.
 */
import { readOrderDetails } from './order-details';

// A second question mark ends the pairs and a second equals sign ends the value, so `1=2` gives
// `1`.
it.each([
  ['Order?approval_code=AB12,response_code=00', 'AB12', '00'],
  ['?approval_code=AB12?response_code=00', 'AB12', undefined],
  ['?approval_code=1=2', '1', undefined],
  ['? approval_code=AB12', undefined, undefined],
  ['{"approval_code":777,"response_code":"05"}', 777, '05'],
  ['null', undefined, undefined],
  ['neither', undefined, undefined],
  [null, undefined, undefined],
])('reads %s', (text, approval, response) => {
  const { approval_code, response_code } = readOrderDetails(text);
  expect([approval_code, response_code]).toEqual([approval, response]);
});
