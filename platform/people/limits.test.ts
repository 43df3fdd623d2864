/*
 * Checks how limits work together and when a change takes hold, by jumping the world's clock
 * instead of waiting. The first test asks again and again about the same stake of 30 while game
 * bookings and time move the room left.
 */
import { expect, it } from 'vitest';
import { World } from '../world';

const HOUR = 3_600_000;

it('holds a player to the narrowest limit, by what was played since', () => {
  const world = new World();
  world.stop();
  const player = world.accounts.register({ balance: 1000 });
  const { limits, accounts } = world;
  const game = { game: { provider: 'ANY' } };
  const against = () => limits.againstStake(player, 30, 'en');

  limits.change(player, 'b', 'd', 100);
  limits.change(player, 'l', 'w', 60);
  expect(against()).toBeNull();
  // 50 of the 60 that may be lost are gone, which leaves 10.
  accounts.book(player, 'balance', -50, game);
  expect(against()).toContain('lose 10.00 EUR');
  accounts.book(player, 'balance', 40, game);
  expect(against()).toBeNull();
  // Stakes come to 80 of 100 and net losses to 40 of 60. Both leave 20, and the betting limit is
  // asked first.
  accounts.book(player, 'balance', -30, game);
  expect(against()).toContain('stake 20.00 EUR');
  // The bookings leave the day's window but not the week's.
  world.clock.jump(25 * HOUR);
  expect(against()).toContain('lose 20.00 EUR');
  world.clock.jump(7 * 24 * HOUR);
  expect([against(), limits.againstDeposit(player, 5000, 'en')]).toEqual([null, null]);
});

it('lowers a limit at once, and raises it a day later', () => {
  const world = new World();
  world.stop();
  const player = world.accounts.register({});
  const { limits, clock } = world;
  const day = () => limits.of(player).deposite?.DAY;

  expect([limits.change(player, 'd', 'd', 100), limits.change(player, 'd', 'd', 80)]).toEqual(['now', 'now']);
  expect(limits.change(player, 'd', 'd', 150)).toBe('later');
  expect(day()).toEqual({ value: 80, changedValue: 150, startingFrom: clock.now() + 24 * HOUR });
  clock.jump(24 * HOUR);
  expect(day()).toEqual({ value: 150 });
});
