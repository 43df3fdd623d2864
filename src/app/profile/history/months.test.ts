/*
 * Pins down how months are counted back across a new year, and that a month's name starts with a
 * capital in each language listed.
 */
import { latestMonths, monthName } from './months';

it('counts months back from the current one, over the end of a year', () => {
  expect(latestMonths(new Date(2026, 1, 28), 4)).toEqual([202602, 202601, 202512, 202511]);
  // A month back from 31 December must be November, although November has no 31st.
  expect(latestMonths(new Date(2026, 11, 31), 2)).toEqual([202612, 202611]);
});

it.each([
  ['en', 'September 2026'],
  ['sr', 'Septembar 2026'],
  ['sr_ME', 'Septembar 2026'],
  ['ba', 'Septembar 2026'],
])('names a month in %s', (language, name) => {
  expect(monthName(202609, language)).toBe(name);
});
