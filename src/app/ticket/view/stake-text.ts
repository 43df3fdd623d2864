/** What a player types as a stake, with the decimals that money has. A comma counts as a point. */
export function stakeText(typed: string): string {
  const [whole = '', ...decimals] = typed
    .replace(/,/g, '.')
    .replace(/[^\d.]/g, '')
    .split('.');
  return decimals.length > 0 ? `${whole || '0'}.${decimals.join('').slice(0, 2)}` : whole;
}
