/** What a player types as a stake, with the decimals that money has. A comma counts as a point. */
export function stakeText(typed: string, separator = '.'): string {
  const [whole = '', ...decimals] = typed
    .replace(/,/g, '.')
    .replace(/[^\d.]/g, '')
    .split('.');
  return decimals.length > 0 ? `${whole || '0'}${separator}${decimals.join('').slice(0, 2)}` : whole;
}

export const stakeOf = (text: string): number | undefined => (text ? Number(stakeText(text)) : undefined);
