import { computed, inject, Signal } from '@angular/core';
import { PlatformTime } from '../../core/platform-time';

const dayOf = (time: Date, later = 0): Date =>
  new Date(time.getFullYear(), time.getMonth(), time.getDate() + later);

/** The day that it is, also on a page that stays open past midnight. */
export function today(): Signal<Date> {
  const time = inject(PlatformTime);
  return computed(
    () => {
      const day = dayOf(time.date());
      time.hasPassed(dayOf(day, 1).getTime()); // Wakes this at midnight.
      return day;
    },
    { equal: (one, other) => one.getTime() === other.getTime() },
  );
}
