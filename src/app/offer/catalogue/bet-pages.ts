import { BetPageKey, BetPages, BetPickGroup, BetPickGroupPosition } from './bet-catalogue';

/**
 * A market as one bet page shows it. The same market stands elsewhere, and follows another rule, on another
 * page; so what the page says is joined to a record of its own, and the catalogue's stays as it came.
 */
export interface PlacedGroup
  extends
    BetPickGroup,
    Pick<BetPickGroupPosition, 'columnPosition' | 'rowPosition' | 'picksPerRow' | 'grouping'> {
  specialValuePosition: BetPickGroupPosition['specialValuePosition'];
  /** How a row chooses among several special values. */
  algType: 'MIN' | 'AVG';
}

/** A market of the prematch row, with the user's own place and mark. */
export interface ArrangedGroup extends PlacedGroup {
  favorite: boolean;
  orderNumber: number;
}

/** Null when the page does not know the sport; a phase that the sport does not list is "DEFAULT". */
export function positionsOf(
  pages: BetPages['betPages'] | null,
  page: BetPageKey,
  sport: string,
  phase: string | null,
): BetPickGroupPosition[] | null {
  const phases = pages?.[page]?.[sport];
  const list = phases?.[phase ?? 'DEFAULT'] ?? phases?.DEFAULT;
  return list?.[0]?.betPickGroupPositions ?? null;
}

export const placeGroup = (group: BetPickGroup, position: BetPickGroupPosition): PlacedGroup => ({
  ...group,
  columnPosition: position.columnPosition,
  rowPosition: position.rowPosition,
  picksPerRow: position.picksPerRow,
  grouping: position.grouping,
  specialValuePosition: position.specialValuePosition,
  algType: position.specialBetValueAlgType ?? 'AVG',
});

export const byOrderNumber = (groups: ArrangedGroup[]): ArrangedGroup[] =>
  [...groups].sort((one, other) => one.orderNumber - other.orderNumber);
