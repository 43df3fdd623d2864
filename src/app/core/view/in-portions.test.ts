/*
 * Runs withPortion with portions of 2, one letter per row id.
 */
import { withPortion } from './in-portions';

// From "bdf" to "abcdefgh", a and c are the two new rows; e would be the third, so the result ends
// at "abcd".
it.each([
  ['the first rows', '', 'abcdef', 'ab'],
  ['more of them', 'ab', 'abcdef', 'abcd'],
  ['all that is left', 'abcd', 'abcde', 'abcde'],
  ['a filtered list at once', 'abcdef', 'bdf', 'bdf'],
  ['a list whose filter is gone', 'bdf', 'abcdefgh', 'abcd'],
  ['another list', 'abcd', 'wxyz', 'wx'],
])('draws %s', (_, drawn, list, next) => {
  const rows = (ids: string) => ids.split('').map((id) => ({ id }));
  expect(withPortion(rows(drawn), rows(list), 2)).toEqual(rows(next));
});
