import { formatDate } from '@angular/common';

/** Results are kept of today and the days before it. */
const DAYS = 3;

/** Days are named by their local date, with a dot at the end: "23.12.2026." */
export const dayText = (date: Date): string => formatDate(date, 'dd.MM.yyyy.', 'en-US');

/** Today first. */
export const resultDays = (today: Date): Date[] =>
  Array.from({ length: DAYS }, (_, before) => {
    const day = new Date(today);
    day.setDate(today.getDate() - before);
    return day;
  });
