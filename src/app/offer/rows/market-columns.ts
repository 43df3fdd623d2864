import { PlacedGroup } from '../catalogue/bet-pages';
import { getColumnCount } from './odds-line.service';

export interface MarketColumn {
  /** How many odds wide it is. */
  cells: number;
  /** One under the other; a column can stand empty. */
  groups: PlacedGroup[];
}

/**
 * The markets of a desktop row side by side: the first ones of the page, each in its own column. A phase can have
 * markets of its own; their columns are as wide as those of the usual ones, which stand in the heading.
 */
export function marketColumns(groups: PlacedGroup[], usual: PlacedGroup[], count: number): MarketColumn[] {
  const shown = groups.slice(0, count);
  const widths = usual.length >= shown.length ? usual.slice(0, count) : shown;
  return widths.map((group, place) => ({
    cells: getColumnCount(group),
    groups: shown.filter(({ columnPosition }) => columnPosition === place + 1),
  }));
}
