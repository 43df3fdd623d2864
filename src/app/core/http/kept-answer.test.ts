/*
 * Drives KeptAnswer through requests whose outcome the test controls, and compares the promise of
 * each ask with the value, status and error that a screen would see. The first test follows one
 * object through failure, replacement and refresh, so each step builds on the state left before
 * it. The second uses fake time to record when a failed request is sent again.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { defer, of, Subject, throwError } from 'rxjs';
import { KeptAnswer } from './kept-answer';

it('keeps the last answer through a failure and a request that gives way, and has failed only without any', async () => {
  const kept = new KeptAnswer<string>();
  const seen: string[] = [];
  kept.answer.subscribe((answer) => seen.push(answer));
  // A Subject answers only when told to, so a request can be left under way while another is
  // begun.
  const ask = () => {
    const reply = new Subject<string>();
    return { reply, isNew: kept.ask(reply) };
  };
  const state = () => [kept.value(), kept.load.status(), kept.load.error()?.message];

  const broken = ask();
  expect(state()).toEqual([null, 'loading', undefined]);
  broken.reply.error(new Error('down'));
  expect([await broken.isNew, ...state()]).toEqual([false, null, 'error', 'No answer']);
  kept.load.reload();
  expect(kept.load.status()).toBe('error'); // The very same request fails at once.

  // The second ask unsubscribes the first, whose teardown resolves its promise with false;
  // otherwise whoever awaited it would hang.
  const [left, chosen] = [ask(), ask()];
  expect(left.reply.observed).toBe(false);
  chosen.reply.next('first');
  expect([await left.isNew, await chosen.isNew, ...state()]).toEqual([
    false,
    true,
    'first',
    'resolved',
    undefined,
  ]);

  // Once resolved, a failure changes neither status nor value, and subscribers are not told
  // 'first' a second time.
  const refresh = ask();
  refresh.reply.error(new Error('down'));
  expect([await refresh.isNew, ...state(), seen]).toEqual([false, 'first', 'resolved', undefined, ['first']]);
});

// Seconds since the start at which the request is sent. The gaps are 5, 10, 20, 30 and 30; a 404
// is asked only once.
it.each([
  [503, [0, 5, 15, 35, 65, 95]],
  [0, [0, 5, 15, 35, 65, 95]],
  [429, [0, 5, 15, 35, 65, 95]],
  [404, [0]],
])('asks again after a failure that may pass, until there is an answer (%i)', async (status, expected) => {
  vi.useFakeTimers();
  const kept = new KeptAnswer<string>({ asksAgain: true });
  const start = Date.now();
  const asked: number[] = [];
  // defer runs its function at each subscription, so every repetition adds its time; the sixth one
  // succeeds.
  const isNew = kept.ask(
    defer(() => {
      asked.push((Date.now() - start) / 1000);
      return asked.length < 6 ? throwError(() => new HttpErrorResponse({ status })) : of('here');
    }),
  );
  // Nobody waits for what comes later.
  expect([await isNew, kept.load.status()]).toEqual([false, 'error']);
  // Far beyond the last expected 95 seconds, so that a request sent after the answer would show up
  // in the list.
  await vi.advanceTimersByTimeAsync(300_000);
  expect(asked).toEqual(expected);
  expect([kept.value(), kept.load.status()]).toEqual(status === 404 ? [null, 'error'] : ['here', 'resolved']);
});
