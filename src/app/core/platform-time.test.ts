/*
 * Runs `PlatformTime` on fake timers to show that it follows only times it has learned, and that
 * signals asking `hasPassed` are woken on time.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PlatformTime } from './platform-time';

const KICK_OFF = Date.UTC(2030, 0, 1, 20);
const MINUTE = 60_000;

beforeEach(() => {
  vi.useFakeTimers({ now: KICK_OFF + 90 * MINUTE }); // The device is wrong.
});
afterEach(() => {
  vi.useRealTimers();
});

it('follows the latest time that the platform has told, and no clock of the device', async () => {
  const time = TestBed.inject(PlatformTime);
  const hasStarted = computed(() => time.hasPassed(KICK_OFF));
  expect(hasStarted()).toBe(false);

  time.learn(KICK_OFF - 30 * MINUTE);
  // Would put the page's opening an hour earlier than already known, so it is ignored; NaN fails
  // the same comparison.
  time.learn(KICK_OFF - 90 * MINUTE); // Was long on its way.
  time.learn(NaN);
  vi.setSystemTime(0);
  expect(time.now()).toBe(KICK_OFF - 30 * MINUTE);
  await vi.advanceTimersByTimeAsync(29 * MINUTE);
  expect(hasStarted()).toBe(false);
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(hasStarted()).toBe(true);
});

it('wakes who waits for the first of several moments, also when the page has slept', () => {
  const time = TestBed.inject(PlatformTime);
  time.learn(KICK_OFF - 60 * MINUTE);
  // Of the three moments only the earliest, 30 minutes before, gets the timer.
  const started = computed(() => [30, 0, 20].map((early) => time.hasPassed(KICK_OFF - early * MINUTE)));
  expect(started()).toEqual([false, false, false]);
  time.learn(KICK_OFF - 25 * MINUTE);
  // That moment is 5 minutes past, so its timer is due at once; asking again then sets one for 20
  // before.
  vi.advanceTimersByTime(0);
  expect(started()).toEqual([true, false, false]);
  vi.advanceTimersByTime(5 * MINUTE);
  expect(started()).toEqual([true, false, true]);
});
