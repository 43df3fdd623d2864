/*
 * Checks the order of the time choices and the days that the clock fills in.
 */
import { timeChoices } from './time-choices';

describe('timeChoices', () => {
  const days = (forDayList: string[], now: Date) =>
    timeChoices({ inNextHoursList: [3], forDayList }, now).map(({ filter }) => filter.child);

  it('offers hours, two days and all, and fills in a day that is missing', () => {
    const newYearsEve = new Date(2026, 11, 31, 23, 30);
    expect(days(['30.12.', '31.12.'], newYearsEve)).toEqual([3, '30.12.', '31.12.', null]);
    // Only tomorrow is missing here; the day after 31 December rolls over into January.
    expect(days(['31.12.'], newYearsEve)).toEqual([3, '31.12.', '01.01.', null]);
  });
});
