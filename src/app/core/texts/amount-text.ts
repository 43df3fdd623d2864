export interface AmountFormat {
  decimals: number;
  groupSeparator: string;
  decimalSeparator: string;
  groupSize: number;
}

/** 1234.5 as "1,234.50"; only the whole part is grouped. */
export function amountText(amount: number, format: AmountFormat): string {
  const { decimals, groupSeparator, decimalSeparator, groupSize } = format;
  const [whole = '', fraction] = roundedText(amount, Math.max(0, Math.trunc(decimals))).split('.');
  const groups = new RegExp(`\\d(?=(\\d{${String(groupSize)}})+$)`, 'g');
  // A function, because a separator like "$&" would mean something in a replacement text.
  const grouped = whole.replace(groups, (digit) => digit + groupSeparator);
  return fraction === undefined ? grouped : grouped + (decimalSeparator || '.') + fraction;
}

/** Counts up by the smallest step first, so that 1.005, which is stored a little lower, gives "1.01". */
function roundedText(amount: number, decimals: number): string {
  const text = (amount * (1 + Number.EPSILON)).toFixed(decimals);
  return Number(text) === 0 ? text.replace('-', '') : text;
}
