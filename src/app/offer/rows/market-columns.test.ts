/*
 * Checks how marketColumns spreads groups over columns, with each column reduced to its width in
 * cells followed by the ids of its groups.
 */
import { betPickGroup, position } from '../../../testing/offer';
import { placeGroup } from '../catalogue/bet-pages';
import { marketColumns } from './market-columns';

const placed = (id: number, column: number, picksPerRow = 3) =>
  placeGroup(betPickGroup(id, [id]), position(id, column, { picksPerRow }));
const shown = (...given: Parameters<typeof marketColumns>) =>
  marketColumns(...given).map(({ cells, groups }) => [cells, ...groups.map(({ id }) => id)]);

it('puts the first markets of a page into their columns, one of which can stand empty', () => {
  const page = [placed(1, 1), placed(2, 1), placed(3, 2, 2), placed(4, 3)];
  // The count cuts off group 4. Column 3 has nothing in it, so it borrows the width of the third
  // group, 2.
  expect(shown(page, page, 3)).toEqual([[3, 1, 2], [2, 3], [2]]);
  expect(shown(page, page, 1)).toEqual([[3, 1]]);
});

it('keeps the widths of the heading while a phase has markets of its own', () => {
  const usual = [placed(1, 1, 2), placed(2, 2)];
  // Group 7 is three odds wide, yet its column keeps the 2 of the heading.
  expect(shown([placed(7, 1)], usual, 3)).toEqual([[2, 7], [3]]);
  expect(shown([], usual, 3)).toEqual([[2], [3]]);
});
