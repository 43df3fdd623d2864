/*
 * Pins down the edges of reading a 13-digit personal number, and what the two typing filters keep
 * of pasted text.
 */
import { DIGITS, LETTERS_AND_DIGITS, readPersonalNumber } from './personal-number';

it.each([
  ['1505990714991', '1990-05-15', 'M'],
  ['1505990715001', '1990-05-15', 'F'],
  ['0112900710008', '1900-12-01', 'M'],
  ['0112005710008', '2005-12-01', 'M'],
  ['3112899710008', '2899-12-31', 'M'],
  ['3102990710008', '1990-03-03', 'M'],
  ['3102992710008', '1992-03-02', 'M'],
])('reads %s as born on %s, %s', (number, dateOfBirth, gender) => {
  // The sex turns from M to F between 499 and 500, and the century between "899" (2899) and "900"
  // (1900). 31 February rolls over to 3 March in 1990, but to 2 March in the leap year 1992.
  expect(readPersonalNumber(number)).toEqual({ dateOfBirth, gender });
});

it.each(['0005990715001', '3205990715001', '1500990715001', '1513990715001', '150599071500', '', 'AB12'])(
  'reads nothing from "%s"',
  (number) => {
    // In order: day 0, day 32, month 0, month 13, one digit short, empty, and letters.
    expect(readPersonalNumber(number)).toBeNull();
  },
);

it('leaves out what is pasted along with a number', () => {
  const pasted = ' 1505990-715001 a';
  expect([DIGITS.clean(pasted), LETTERS_AND_DIGITS.clean(pasted)]).toEqual([
    '1505990715001',
    '1505990715001a',
  ]);
});
