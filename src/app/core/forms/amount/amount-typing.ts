import { amountText } from '../../texts/amount-text';
import { CurrencyFormatPipe } from '../../texts/currency-format.pipe';
import { decimalSeparator, groupSeparator } from '../../texts/number-format.pipe';
import { Typing } from '../typing';

const DECIMALS = 2;
/** Nobody has more. A number of 22 digits would be written as "1e+21", and read again as 1. */
const WHOLE_DIGITS = 12;
const money = new CurrencyFormatPipe();

/** The one way to type money: with this installation's separator, and without groups, which would be in the way. */
export const AMOUNT: Typing<number | null> = {
  clean: (typed) => typedAmount(typed, decimalSeparator(), groupSeparator()),
  read: (text) => (text ? Number(text.replace(decimalSeparator(), '.')) : null),
  write: (amount) =>
    amount === null
      ? ''
      : amountText(amount, {
          decimals: DECIMALS,
          groupSeparator: '',
          decimalSeparator: decimalSeparator(),
          groupSize: 3,
        }),
  name: (amount) => money.transform(amount),
};

/** What stays of a typed amount, with the decimals that money has. A comma counts as a point. */
export function typedAmount(typed: string, decimal: string, group: string): string {
  const [digits = '', ...decimals] = withoutGroups(typed, decimal, group)
    .replaceAll(decimal, '.')
    .replaceAll(',', '.')
    .replace(/[^\d.]/g, '')
    .split('.');
  const whole = digits.slice(0, WHOLE_DIGITS);
  return decimals.length > 0 ? `${whole || '0'}${decimal}${decimals.join('').slice(0, DECIMALS)}` : whole;
}

/** A pasted "1,234.50" is not 1.23. */
function withoutGroups(typed: string, decimal: string, group: string): string {
  const [first = '', ...groups] = typed.split(group);
  const isGrouped =
    group !== decimal && /\d$/.test(first) && groups.every((digits) => /^\d{3}(?!\d)/.test(digits));
  return isGrouped ? first + groups.join('') : typed;
}
