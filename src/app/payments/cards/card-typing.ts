import { Typing } from '../../core/forms/typing';

type Text = Typing<string>;

const text = (clean: Text['clean']): Text => ({ clean, read: (typed) => typed, write: (value) => value });

/** In groups of four, as on the card. */
export const CARD_NUMBER = text((typed) =>
  typed
    .replace(/[^0-9A-Z]/g, '')
    .replace(/.{4}/g, '$& ')
    .trim(),
);

export const CARD_HOLDER = text((typed) => typed.replace(/[^\p{L} '’.-]/gu, ''));

export const SECURITY_CODE = text((typed) => typed.replace(/\D/g, '').slice(0, 4));

/** A number of two digits. What would make it too large isn't taken. */
const upTo = (most: number): Typing<number | null> => ({
  clean: (typed) => {
    const digits = typed.replace(/\D/g, '').slice(0, 2);
    return Number(digits) > most ? digits.slice(0, -1) : digits;
  },
  read: (digits) => Number(digits) || null,
  write: (value) => (value === null ? '' : String(value).padStart(2, '0')),
});

export const MONTH = upTo(12);
export const YEAR = upTo(99);

/** Cards that only a firm's own page takes, by how a number begins. */
export const isVisaOrMastercard = (cardNumber: string): boolean =>
  cardNumber.length >= 8 && /^(4|5[1-5])/.test(cardNumber);
