import { Typing } from '../core/forms/typing';

interface Born {
  /** A day, as "1990-05-15". */
  dateOfBirth: string;
  gender: 'M' | 'F';
}

/**
 * What the first 12 digits of a 13-digit personal number tell: the day, the month, the year without its first digit,
 * two digits of no matter here, and three for the sex. Null as long as they name no day; whether the number is right,
 * the platform says.
 */
export function readPersonalNumber(number: string): Born | null {
  const [, day, month, year = '', sex] = /^(\d\d)(\d\d)(\d{3})\d\d(\d{3})\d$/.exec(number) ?? [];
  if (!(Number(day) >= 1 && Number(day) <= 31 && Number(month) >= 1 && Number(month) <= 12)) return null;
  const millennium = year >= '900' ? 1000 : 2000;
  // 31 February is 3 March.
  const birth = new Date(Date.UTC(millennium + Number(year), Number(month) - 1, Number(day)));
  return { dateOfBirth: birth.toISOString().slice(0, 10), gender: Number(sex) > 499 ? 'F' : 'M' };
}

const typedWithout = (sign: RegExp): Typing<string> => ({
  clean: (typed) => typed.replace(sign, ''),
  read: (text) => text,
  write: (value) => value,
});

export const DIGITS = typedWithout(/\D/g);
export const LETTERS_AND_DIGITS = typedWithout(/[^a-z\d]/gi);
