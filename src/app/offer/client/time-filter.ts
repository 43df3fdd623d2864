/*
 * Turns the annex and a chosen time into the values of a request. `generateFilterParams` adds a
 * date, a number of hours or nothing to the annex, and completes a date by `withNearestYear`, as
 * the filter holds its day without a year.
 */
import { ParameterHelper } from '../../core/config/parameter-helper';
import { ParameterContent } from '../../core/config/parameters';
import { TimeFilter } from '../es-match';

/** The parameter `BOOK_ANNEX_CODE`; null travels as the text "null". */
export type Annex = ParameterContent;

export const currentAnnex = (): Annex => ParameterHelper.getParameterValue('BOOK_ANNEX_CODE');

export const ALL_TIMES: TimeFilter = { type: 'all', child: null };

/**
 * Compares by content, so a copy of a choice counts as the same. Two nulls are equal, but null
 * differs from `ALL_TIMES`.
 */
export const isSameTime = (one: TimeFilter | null, other: TimeFilter | null): boolean =>
  one?.type === other?.type && one?.child === other?.child;

export function generateFilterParams(
  annex: Annex,
  filter: TimeFilter | null,
  today = new Date(),
): Record<string, string | number> {
  const params = { annex: String(annex) };
  switch (filter?.type) {
    case 'date':
      return { ...params, date: withNearestYear(filter.child, today) };
    case 'hour':
      return { ...params, hours: filter.child };
    default:
      return params;
  }
}

/** "02.01." on 30 December is a day of the next year. */
export function withNearestYear(day: string, today: Date): string {
  // "02.01." splits into 2, 1 and a last empty piece, which is ignored.
  const [date, month = 1] = day.split('.').map(Number);
  const distance = (year: number) => Math.abs(new Date(year, month - 1, date).getTime() - today.getTime());
  const thisYear = today.getFullYear();
  // The sort is stable and this year stands first, so it wins a tie.
  const [nearest = thisYear] = [thisYear, thisYear + 1, thisYear - 1].sort(
    (one, other) => distance(one) - distance(other),
  );
  return `${day}${nearest}`;
}
