import { ValidatorFn } from '@angular/forms';
import { Typing } from '../../../core/forms/typing';

const PREFIX = 3;
const LEAST_LENGTH = 10;

/** Wants a number that begins like the example, and has 7 digits or more after that. */
export function phoneNumberLike(example: string): ValidatorFn {
  const prefix = example.slice(0, PREFIX);
  return ({ value }) => {
    const number = value as string;
    const isRight =
      number.startsWith(prefix) &&
      /^\d{7,}$/.test(number.slice(prefix.length)) &&
      number.length >= LEAST_LENGTH;
    if (isRight || !number) return null;
    return example ? { phoneNumber: { example } } : { phoneNumberLength: true };
  };
}

/** People write numbers in groups. */
export const PHONE_TYPING: Typing<string> = {
  clean: (typed) => typed.replace(/[\s()/.-]/g, ''),
  read: (text) => text,
  write: (value) => value,
};
