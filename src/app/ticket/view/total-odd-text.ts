import { amountText } from '../../core/texts/amount-text';

const HIGHEST = 1_000_000;

/** An odd of a whole slip, "1,234.50"; one above a million is only told to be higher. "-" while there is none. */
export function totalOddText(odd: number, decimalsOfHighest = 2): string {
  if (odd === 0) return '-';
  const isHigher = odd > HIGHEST;
  const decimals = isHigher ? decimalsOfHighest : 2;
  const text = amountText(isHigher ? HIGHEST : odd, {
    decimals,
    groupSeparator: ',',
    decimalSeparator: '.',
    groupSize: 3,
  });
  return isHigher ? `>${text}` : text;
}
