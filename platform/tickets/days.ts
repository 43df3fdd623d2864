/** When the day began that lies this many days from today. Days aren't all of the same length. */
export function midnight(now: number, days = 0): number {
  const day = new Date(now);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() + days).getTime();
}

/** 202609 is September 2026. */
export const daysOfMonth = (month: number): [from: number, until: number] => {
  const startOf = (index: number): number => new Date(Math.floor(month / 100), index).getTime();
  return [startOf((month % 100) - 1), startOf(month % 100)];
};
