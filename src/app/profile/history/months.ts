import { languageTag } from '../../core/texts/language-tag';

/** The year and two digits of the month: 202609 is September 2026. */
const monthOf = (date: Date): number => date.getFullYear() * 100 + date.getMonth() + 1;

/** The month of a day and those before it, newest first. */
export const latestMonths = (today: Date, count: number): number[] =>
  Array.from({ length: count }, (_, back) => monthOf(new Date(today.getFullYear(), today.getMonth() - back)));

/** "September 2026". */
export function monthName(month: number, language: string): string {
  const date = new Date(Math.floor(month / 100), (month % 100) - 1);
  // Asked for alone: beside a year, some languages bend the month or add a full stop.
  const tag = languageTag(language);
  const name = new Intl.DateTimeFormat(tag, { month: 'long' });
  const text = `${name.format(date)} ${String(date.getFullYear())}`;
  return text.replace(/(?<=^|\s)\p{L}/gu, (letter) => letter.toLocaleUpperCase(tag));
}
