import { LimitPeriod } from './user-limits';

/** Text keys. */
export const PERIOD_LABELS: Record<LimitPeriod, string> = {
  daily: 'profile_limits.daily',
  weekly: 'profile_limits.weekly',
  month: 'profile_limits.monthly',
};
