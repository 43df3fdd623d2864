/** When the day began that lies this many days from today. Days aren't all of the same length. */
export function midnight(now: number, days = 0): number {
  const day = new Date(now);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() + days).getTime();
}
