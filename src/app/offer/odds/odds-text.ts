export const EMPTY_ODD = '-';

/** An odd as every screen shows it: 9.99, 10.4, 150; "-" for one that pays nothing. */
export function oddsText(value: number | string | null | undefined): string {
  const odd = Number(value ?? 0);
  const hundredths = Math.round(odd * 100);
  if (!(odd > 1) || hundredths <= 100) return EMPTY_ODD;
  if (odd < 10) return (hundredths / 100).toFixed(2);
  // Rounds whole hundredths: 10.35 itself is stored a little lower, and would read 10.3.
  if (odd < 100) return (Math.round(hundredths / 10) / 10).toFixed(1);
  return String(Math.round(hundredths / 100));
}
