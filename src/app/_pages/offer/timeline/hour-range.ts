/** Whole hours; the last one counts to its last minute. */
export interface HourRange {
  lower: number;
  upper: number;
}

export const LAST_HOUR = 23;

export const isSameRange = (one: HourRange, other: HourRange): boolean =>
  one.lower === other.lower && one.upper === other.upper;

/** Whether a match kicks off in these hours of the day. */
export function isInHours(day: Date, { lower, upper }: HourRange): (kickOffTime: number) => boolean {
  const at = (hour: number, minute: number) =>
    new Date(day.getFullYear(), day.getMonth(), day.getDate(), hour, minute).getTime();
  const [from, to] = [at(lower, 0), at(upper, 59)];
  return (time) => time >= from && time <= to;
}

/** Today and the days after it. */
export const nextDays = (now: Date, count: number): Date[] =>
  Array.from(
    { length: count },
    (_, later) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + later),
  );
