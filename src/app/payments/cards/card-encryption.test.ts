/*
 * Decrypts with Node's own AES what `encryptCard` has produced, which checks the result
 * independently of the library that made it. The other tests cover how typed text is cleaned, read
 * and written, and which numbers count as Visa or Mastercard.
 */
import { createDecipheriv, randomBytes } from 'node:crypto';
import { encryptCard } from './card-encryption';
import { CARD_HOLDER, CARD_NUMBER, isVisaOrMastercard, MONTH, SECURITY_CODE, YEAR } from './card-typing';

/**
 * The outer spaces and the groups must disappear, while the letters beyond ASCII and the leading
 * zero of the code must survive.
 */
const card = {
  number: '9891 0000 0000 0001',
  holder: ' Đorđe Šarić ',
  securityCode: '012',
  month: 7,
  year: 27,
};

it.each([16, 24, 32])('lets only the platform read a card, with a key of %i bytes', (size) => {
  const key = randomBytes(size);
  const cipher = createDecipheriv(`aes-${size * 8}-ecb`, key, null);
  const encrypted = encryptCard(card, key.toString('base64'));
  // Compared as text, so the order of the fields is fixed too; year 27 has become 2027.
  expect(cipher.update(encrypted, 'base64', 'utf8') + cipher.final('utf8')).toBe(
    '{"cardName":"Đorđe Šarić","cardNumber":"9891000000000001","cvv2":"012","expYear":2027,"expMonth":7}',
  );
});

// "AAAA" is valid base64 but gives three bytes, too few for an AES key.
it.each(['', 'AAAA', 'no key!', undefined as unknown as string])(
  'encrypts nothing with the key "%s"',
  (key) => {
    expect(() => encryptCard(card, key)).toThrow();
  },
);

// 13 is above 12, so its last digit is dropped and "1" stays. "00" reads as null, since zero is no
// month.
it('takes a card as it is typed', () => {
  expect(CARD_NUMBER.clean('9891-0000 00000001x')).toBe('9891 0000 0000 0001');
  expect(CARD_HOLDER.clean('Čedo 2 Žić')).toBe('Čedo  Žić');
  expect([MONTH.clean('13'), MONTH.clean('12'), YEAR.clean('275'), SECURITY_CODE.clean('12 345')]).toEqual([
    '1',
    '12',
    '27',
    '1234',
  ]);
  expect([MONTH.read('00'), MONTH.read('07'), MONTH.write(7)]).toEqual([null, 7, '07']);
});

it.each([
  ['4111 1111', true],
  ['5500 0000', true],
  ['5600 0000', false],
  ['9891 0000', false],
  ['4111', false],
])('sees by %s whether only a firm takes the card: %s', (number, isTheirs) => {
  expect(isVisaOrMastercard(number)).toBe(isTheirs);
});
