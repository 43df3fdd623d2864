/*
 * Checks how configured texts become widget addresses, and how Rocketman's height follows from its
 * address.
 */
import { aleaWidget, rocketmanAddress, rocketmanHeight } from './widget-addresses';

// Each letter after "jackpots=" adds 54 pixels to 64: "abc" gives 226, "a" gives 118, none gives
// 64. Here "din" becomes RSD.
it.each([
  ['/rocketman?ccy=$ccy$&jackpots=abc', 'din', '/rocketman?ccy=RSD&jackpots=abc&lang=sr', 226],
  ['/rocketman?jackpots=a&ccy=$ccy$', 'USD', '/rocketman?jackpots=a&ccy=USD&lang=sr', 118],
  ['/rocketman?jackpots=', 'din', '/rocketman?jackpots=&lang=sr', 64],
  ['/rocketman?x=1', 'din', '/rocketman?x=1&lang=sr', 64],
])('Rocketman at %s in %s: %s, %i pixels high', (configured, currency, address, height) => {
  expect(rocketmanAddress(configured, currency, 'sr')).toBe(address);
  expect(rocketmanHeight(address)).toBe(height);
});

// In these addresses "din" stays as it is. Outer spaces go, an empty link becomes null, and a
// third part is dropped.
it.each([
  [' /jackpots?c=$ccy$&i=$instnce$ ', '/jackpots?c=din&i=vexlor', null],
  ['/jackpots;', '/jackpots', null],
  ['/jackpots;/all-jackpots;more', '/jackpots', '/all-jackpots'],
  [';/all-jackpots', '', '/all-jackpots'],
])('a widget "%s" shows "%s" and leads to %s', (configured, widgetUrl, hrefUrl) => {
  expect(aleaWidget(configured, 'din', 'vexlor')).toEqual({ widgetUrl, hrefUrl });
});
