/*
 * Checks that the memory of shown pictures survives reading and writing, and that an entry drops
 * out once its days are over.
 */
import { convertMapToToken, convertTokenToMap, dayOf, reduceOldGiftsFromMap } from './promo-memory';

it.each([null, '', 'damaged', '#WELCOME;2026-03-01#SPINS;2026-03-02'])('keeps %j as it reads it', (text) => {
  expect(convertMapToToken(convertTokenToMap(text))).toBe(text?.startsWith('#') ? text : '');
});

// Thirty days before 30 March is 28 February, so 1 March is later and stays. Before 31 March it is
// 1 March itself, which is not later.
it.each([
  [undefined, '2026-03-30', true],
  ['30', '2026-03-31', false],
  ['', '2026-03-31', false],
  ['soon', '2026-03-31', false],
  ['0', '2026-03-01', false],
  ['1', '2026-03-01', true],
])('with %j days, a picture of the first of March is remembered on %s: %s', (days, today, expected) => {
  // From noon, a clock change of an hour can't move the result to another day.
  const noon = new Date(`${today}T12:00:00`).getTime();
  expect(dayOf(noon)).toBe(today);
  const kept = reduceOldGiftsFromMap(convertTokenToMap('#A;2026-03-01'), days, noon);
  expect(kept.has('A')).toBe(expected);
});
