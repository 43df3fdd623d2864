/*
 * Runs the operation that `submitOnce` makes against requests that answer, fail, hang or end the
 * session. The tests share module variables that the callbacks in `submit` read only when they
 * run, so a test sets the scene by assigning to `wants`, `request` or `understand`, even between
 * two orders of one operation. What comes of it is read from `told`, the outcomes in their order,
 * and `sent`. Before each test all of these go back to an order that is agreed to and answered
 * with "paid".
 */
import { defer, firstValueFrom, NEVER, Observable, of, Subject, throwError } from 'rxjs';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { AuthStateService } from '../session/auth-state.service';
import { submitOnce } from './submit-once';

let sent: number;
let told: string[];
let wants: () => Promise<boolean>;
let request: Observable<string>;
let understand: (reply: string) => string;

// The operation loads it ahead, which must have ended before the test does.
beforeAll(() => import('@ionic/angular/alert-controller'), 60_000);

const submit = () =>
  TestBed.runInInjectionContext(() =>
    submitOnce({
      run: async (send, amount: number) => {
        if (!(await wants())) return null;
        const reply = send(request);
        // Counts only what `send` accepted: once the player has left, it throws on the line above
        // and the count stays.
        sent++;
        return understand(`${await reply} ${amount}`);
      },
      failed: () => 'unknown',
      tell: (outcome: string) => told.push(outcome),
    }),
  );

beforeEach(() => {
  moveClock();
  startClient();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  [sent, told, request] = [0, [], of('paid')];
  wants = () => Promise.resolve(true);
  understand = (reply) => reply;
});
afterEach(() => vi.useRealTimers());

it.each<[string, () => void, string[]]>([
  ['is answered', () => undefined, ['paid 5']],
  ['fails', () => (request = throwError(() => new Error('Refused'))), ['unknown']],
  ['is never answered', () => (request = NEVER), ['unknown']],
  [
    'has a reply that cannot be understood',
    () => {
      understand = () => {
        throw new Error('No message');
      };
    },
    ['unknown'],
  ],
  ['is not wanted after all', () => (wants = () => Promise.resolve(false)), []],
])('tells one outcome and is free again when a request %s', async (_, prepare, outcomes) => {
  prepare();
  const deposit = submit();
  const end = deposit(5);
  // True before anything is awaited, since the operation marks itself as running in the same turn
  // as the tap.
  expect(deposit.isRunning()).toBe(true);
  // The tap with 6 comes while 5 is under way and returns at once, so no row expects "paid 6".
  await Promise.all([deposit(6), settled()]);
  await end;
  expect([told, deposit.isRunning()]).toEqual([outcomes, false]);
  expect(sent).toBeLessThan(2);
});

it('leaves it to the caller that nothing could be sent', async () => {
  // Fails before `send` was called, so the error goes on to the caller instead of becoming the
  // outcome of `failed`.
  wants = () => Promise.reject(new Error('The question could not be loaded'));
  const deposit = submit();
  await expect(deposit(5)).rejects.toThrow('The question');
  expect([told, deposit.isRunning()]).toEqual([[], false]);
});

it('belongs to one session: the next player hears nothing of it, and is not held up by it', async () => {
  const authState = TestBed.inject(AuthStateService);
  const signIn = (player: string) => void authState.saveToken(player, null, player, null);
  signIn('ann');
  const deposit = submit();
  const reply = new Subject<string>();
  request = reply;
  const answered = deposit(5);
  await settled();

  signIn('bob');
  expect(deposit.isRunning()).toBe(false);
  request = of('paid');
  await deposit(7);
  // Nobody listens any more: ann's wait ended with her session, so "paid 5" is never told.
  reply.next('paid');
  await answered;
  expect([told, sent]).toEqual([['paid 7'], 2]);

  const agreed = new Subject<boolean>();
  // Now the session ends while the question is still open. The agreement then comes too late:
  // `send` refuses, and `sent` stays at 2.
  wants = () => firstValueFrom(agreed);
  const asked = deposit(9);
  signIn('cid');
  agreed.next(true);
  await asked;
  expect([told, sent, deposit.isRunning()]).toEqual([['paid 7'], 2, false]);
});

it.each<[string, Observable<string>, string]>([
  ['taken', of('changed'), 'changed 1'],
  ['refused', throwError(() => new Error('Signed out')), 'unknown'],
])('still tells the answer that ends the session itself, when it is %s', async (_, answer, outcome) => {
  const authState = TestBed.inject(AuthStateService);
  void authState.saveToken('ann', null, 'ann', null);
  // Deferred, so that the session ends on subscription and the answer follows in the same turn.
  // The operation then sees that the answer itself ended the session, and still tells it.
  request = defer(() => {
    void authState.saveToken(null, null, null, null);
    return answer;
  });
  await submit()(1);
  expect(told).toEqual([outcome]);
});
