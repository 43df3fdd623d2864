/*
 * Checks the search up the path, which ends at the texts of the home page.
 */
import { translateTag } from './seo-text';

it.each([
  ['prematch/top-offer', 'Prematch'],
  ['prematch', 'Prematch'],
  ['results', 'Home'],
  ['', 'Home'],
])('titles "%s" as "%s"', (path, expected) => {
  expect(translateTag({ 'prematch.title': 'Prematch', 'home.title': 'Home' }, path, '.title')).toBe(expected);
});
