import { PlacedGroup } from '../catalogue/bet-pages';
import { getColumnCount } from './odds-line.service';

export interface MarketColumn {
  /** How many odds wide it is. */
  cells: number;
  /** One under the other; a column can stand empty. */
  groups: PlacedGroup[];
}

/**
 * The markets of a live row on the desktop: the first ones of the page, each in its own column. A phase can have
 * markets of its own; their columns are as wide as those of the usual ones, which stand in the heading.
 */
export function marketColumns(groups: PlacedGroup[], usual: PlacedGroup[], count: number): MarketColumn[] {
  const shown = groups.slice(0, count);
  const headed = usual.length >= shown.length ? usual.slice(0, count) : shown;
  return headed.map((group, place) => {
    const below = inColumn(headed, place + 1);
    return {
      cells: Math.max(...(below.length > 0 ? below : [group]).map(getColumnCount)),
      groups: inColumn(shown, place + 1),
    };
  });
}

const inColumn = (groups: PlacedGroup[], column: number): PlacedGroup[] =>
  groups.filter(({ columnPosition }) => columnPosition === column);
