import { ALL_TIMES } from '../client/time-filter';
import { CategoryFilter, TimeFilter } from '../es-match';

export interface TimeChoice {
  /** Text key, or the text itself. */
  label: string;
  filter: TimeFilter;
}

/** The next hours, today, tomorrow and all. A day that the platform doesn't name is taken from the clock. */
export function timeChoices({ inNextHoursList, forDayList }: CategoryFilter, now: Date): TimeChoice[] {
  const [today = dayText(now, 0), tomorrow = dayText(now, 1)] = forDayList ?? [];
  return [
    ...(inNextHoursList ?? []).map((hours): TimeChoice => ({
      label: `${hours} h`,
      filter: { type: 'hour', child: hours },
    })),
    { label: 'global.today', filter: { type: 'date', child: today } },
    { label: 'global.tomorrow', filter: { type: 'date', child: tomorrow } },
    { label: 'global.all', filter: ALL_TIMES },
  ];
}

/** "dd.MM." */
function dayText(now: Date, daysLater: number): string {
  const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysLater);
  return [day.getDate(), day.getMonth() + 1].map((part) => `${String(part).padStart(2, '0')}.`).join('');
}
