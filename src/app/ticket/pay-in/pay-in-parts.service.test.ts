/*
 * Runs `areReady` on a fake clock with loads that hang, fail and succeed, and reads the notice
 * after each.
 */
import { TestBed } from '@angular/core/testing';
import { PayInParts } from './pay-in-parts.service';

it('says what a bet waits for, and sends none for which it came too late', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const parts = TestBed.inject(PayInParts);
  const isReady = parts.areReady(() => new Promise(() => undefined));
  const notices = [];
  // The clock stands at 4 and then 6 seconds, around the 5 after which the notice appears. Another
  // 24 make 30, when the wait is given up.
  for (const time of [4000, 2000]) {
    await vi.advanceTimersByTimeAsync(time);
    notices.push(parts.notice());
  }
  await vi.advanceTimersByTimeAsync(24_000);
  expect([...notices, parts.notice()]).toEqual([null, 'ticket.payin_loading', 'ticket.payin_not_sent']);
  expect(await isReady).toBe(false);

  expect(await parts.areReady(() => Promise.reject(new Error('Offline')))).toBe(false);
  expect(parts.notice()).toBe('ticket.payin_not_sent');
  expect(await parts.areReady(() => Promise.resolve())).toBe(true);
  expect(parts.notice()).toBeNull();
});
