/** For good; the operator's list has only periods. */
export const PERMANENTLY = 'permanently';

/** The periods that the operator offers, such as "1_m#30_d". */
export const getSelfExcludeOptionsFromToken = (token: string | null | undefined): string[] =>
  (token ?? '').split('#').filter(Boolean);

/** Of "3_m" the amount or the unit; null when it isn't written like that. */
export function getSelfExcludeOptionPart(option: string, part: 'value' | 'type'): string | null {
  const [value, type, ...more] = option.split('_');
  if (value === undefined || type === undefined || more.length > 0) return null;
  return part === 'value' ? value : type;
}

/** A text key; empty for a unit that the client doesn't know. */
export function formatDateTypeStr(option: string): string {
  const amount = parseInt(getSelfExcludeOptionPart(option, 'value') ?? '', 10);
  const isOne = amount === 1 || Number.isNaN(amount);
  switch (getSelfExcludeOptionPart(option, 'type')) {
    case 'm':
      return isOne ? 'date.month' : 'date.months';
    case 'd':
      return isOne ? 'date.day' : 'date.days';
    default:
      return '';
  }
}
