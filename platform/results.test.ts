/*
 * Checks a whole world, with no parts replaced, for the two days before its own today: their
 * results must be varied, and bets must be settled by the same scores that the rows show.
 */
import { afterAll, expect, it } from 'vitest';
import type { WireResultRow } from '../src/app/results/result-row';
import { midnight } from './tickets/days';
import { World } from './world';

const HOUR = 3_600_000;
const world = new World();
afterAll(() => {
  world.stop();
});

it('has two whole days before today, with the results by which bets are settled', () => {
  // In the first hours of a day, matches of the one before still run.
  world.clock.jump(Math.max(0, midnight(world.clock.now()) + 6 * HOUR - world.clock.now()));
  // Read after the jump, so that both days are counted from the moved clock.
  const now = world.clock.now();
  for (const day of [-1, -2]) {
    const from = midnight(now, day);
    const { resultsMap = {} } = world.results.between(from, midnight(from, 1), 'en');
    const rows = Object.values(resultsMap).flat();
    const hours = rows.map(({ kickOffTime = 0 }) => new Date(kickOffTime).getHours());
    // Matches have to start in every hour of the day.
    expect(new Set(hours).size).toBe(24);
    // Comparing with an empty list makes a failure name the statuses that are missing.
    expect([1, 2, 3, 7].filter((status) => !rows.some((row) => row.status === status))).toEqual([]);
    expect(rows.some(({ matchInfo }) => matchInfo)).toBe(true);
    expect(rows.some(({ matchResult }) => matchResult?.hs?.PL_POINTS !== undefined)).toBe(true);

    for (const { matchCode, status } of rows.filter((row) => row.status !== 1))
      expect(world.offer.settle(matchCode, 101), String(status)).toBe('void');
    for (const row of resultsMap.S ?? []) {
      const [home, away] = fullTime(row);
      // 2:1 makes 101 win, 2:2 makes 102 and 0:1 makes 103.
      const winner = home > away ? 101 : home === away ? 102 : 103;
      expect(world.offer.settle(row.matchCode, winner)).toBe('won');
    }
  }
});

const fullTime = ({ matchResult }: WireResultRow): [number, number] => [
  Number(matchResult?.hs?.FULLTIME),
  Number(matchResult?.as?.FULLTIME),
];
