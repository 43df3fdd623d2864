/*
 * Follows typed text through `clean`, `read` and `write`, first with the default separators and
 * then with point and comma exchanged.
 */
import { parameters } from '../../../../testing/ticket';
import { AppConfig, emptyConfiguration } from '../../config/app-config';
import { AMOUNT } from './amount-typing';

it.each([
  ['1,5', '1.5', 1.5],
  ['12.349', '12.34', 12.34],
  ['.5', '0.5', 0.5],
  ['12.', '12.', 12],
  ['-1 000 EUR', '1000', 1000],
  ['1.2.3', '1.23', 1.23],
  ['1,234.50 EUR', '1234.50', 1234.5],
  ['1,234,567', '1234567', 1234567],
  ['9'.repeat(24), '9'.repeat(12), 999_999_999_999],
  ['', '', null],
])('takes %o as the amount %o, also with other separators', (typed, text, amount) => {
  // `AppConfig` is shared by the rows, and each row ends with exchanged separators, so it is reset
  // first.
  Object.assign(AppConfig, emptyConfiguration());
  expect([AMOUNT.clean(typed), AMOUNT.read(text)]).toEqual([text, amount]);

  // One pass over both signs: two replacements in a row would turn the first ones back.
  const swapped = (from: string) => from.replace(/[.,]/g, (sign) => (sign === '.' ? ',' : '.'));
  AppConfig.parameterValueMap = parameters({
    B_CURRENCY_DECIMAL_SEPARATOR: ',',
    B_CURRENCY_GROUP_SEPARATOR: '.',
  });
  // `AMOUNT` asks for the separators at each call, so the new parameters count at once.
  expect([AMOUNT.clean(swapped(typed)), AMOUNT.read(swapped(text))]).toEqual([swapped(text), amount]);
  // Two decimals and no groups: 1234.5 is written as "1234,50".
  expect(AMOUNT.write(amount)).toBe(amount === null ? '' : amount.toFixed(2).replace('.', ','));
});
