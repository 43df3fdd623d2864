/*
 * Checks when a repeated order keeps its `requestUuid` and what the player is told. Scripted
 * replies stand in for the platform, while the uuids sent and the words shown are recorded in
 * shared arrays that are emptied before each test. Each scenario sends its orders one after
 * another, moving the clock where time matters, and then compares both records.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { settled, startClient } from '../../testing/core';
import { Overlays } from '../core/overlays/overlays.service';
import { AuthStateService } from '../core/session/auth-state.service';
import { UserService } from '../core/session/user.service';
import { orderOnce } from './order-once';

/** What comes back to each order in turn: an answer, or how it has failed. */
let replies: (string | HttpErrorResponse)[];
/**
 * One entry for each run, in order, also for runs that fail.
 */
let uuids: string[];
/**
 * One entry for each alert: its message, then the texts of its extra buttons.
 */
let told: string[];

const order = (canRecur: boolean) =>
  orderOnce<[details: string]>({
    // The details alone make the identity, so two orders with 'a' are the same order.
    identity: (details) => details,
    canRecur,
    run: async (send, requestUuid) => {
      // Recorded before sending, so an order whose answer is lost is counted too.
      uuids.push(requestUuid);
      const reply = replies.shift() ?? '';
      return { message: await send(typeof reply === 'string' ? of(reply) : throwError(() => reply)) };
    },
  });

/**
 * A service, because `orderOnce` calls `inject` and remembers open attempts in its closure. As
 * fields, both orders keep that memory from one call to the next.
 */
@Injectable({ providedIn: 'root' })
class Orders {
  readonly voucher = order(false);
  readonly payout = order(true);
}

const failure = (status: number, message?: string) =>
  new HttpErrorResponse({ status, error: message ? { message } : null });
/**
 * Status 0 is how Angular reports a request that got no response.
 */
const lost = failure(0);
const signedOut = failure(401, 'No session');
/**
 * The message and the offered retry button, joined as `tellOutcome` below records them.
 */
const unknown = 'payment.unanswered, global.try_again';

// The service loads it ahead, which must have ended before the test does.
beforeAll(() => import('@ionic/angular/alert-controller'), 60_000);

beforeEach(() => {
  [uuids, told] = [[], []];
  // The last button is the one that closes and is always added, so `slice` leaves it out.
  const tellOutcome = (message: string, _: string, buttons: { text: string }[]) =>
    Promise.resolve(told.push([message, ...buttons.slice(0, -1).map(({ text }) => text)].join(', ')));
  startClient({}, [{ provide: Overlays, useValue: { tellOutcome } }]);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  // Only the date is faked: timers and promises run on as usual, so awaiting an order still works.
  vi.useFakeTimers({ toFake: ['Date'] });
});
afterEach(() => vi.useRealTimers());

/** Which of the uuids so far each order went out with. */
const names = () => uuids.map((uuid) => uuids.indexOf(uuid));

/**
 * `minutesLater` is the time that passes before this step, not since the start.
 */
type Step = [details: string, reply: string | HttpErrorResponse, told: string, minutesLater?: number];

// The numbers say with which order each uuid first went out: [0, 0, 0, 3] means that three orders
// shared the first uuid and the fourth got a new one. In the row about five minutes the steps fall
// at 0, 4.9 and 9.9 minutes. The second renews the time of sending, so the third comes exactly 5
// minutes after it and counts as new, since the limit itself is included.
it.each<[string, 'voucher' | 'payout', number[], Step[]]>([
  [
    'is new once it is answered',
    'payout',
    [0, 1],
    [
      ['a', 'paid', 'paid'],
      ['a', 'paid', 'paid'],
    ],
  ],
  [
    'is new once it is refused, with words or without',
    'voucher',
    [0, 1, 2],
    [
      ['a', failure(400, 'Used'), 'Used'],
      ['a', failure(499), 'form.refused'],
      ['a', 'paid', 'paid'],
    ],
  ],
  [
    'is the same until its answer has come, whatever a gateway says',
    'voucher',
    [0, 0, 0, 3],
    [
      ['a', lost, unknown],
      ['a', failure(504, 'Endpoint request timed out'), unknown],
      ['a', failure(400, 'Used'), 'Used'],
      ['a', 'paid', 'paid'],
    ],
  ],
  [
    'is the same when another one was sent in between',
    'payout',
    [0, 1, 0, 1],
    [
      ['a', lost, unknown],
      ['b', lost, unknown],
      ['a', 'paid', 'paid'],
      ['b', 'paid', 'paid'],
    ],
  ],
  [
    'has surely taken nothing without a session',
    'payout',
    [0, 1],
    [
      ['a', signedOut, 'form.signed_out'],
      ['a', 'paid', 'paid'],
    ],
  ],
  [
    'may have taken something without a session, when an answer was lost before that',
    'payout',
    [0, 0, 0],
    [
      ['a', lost, unknown],
      ['a', signedOut, 'payment.unanswered'],
      ['a', 'paid', 'paid'],
    ],
  ],
  [
    'is meant anew five minutes after it was last sent',
    'payout',
    [0, 0, 2],
    [
      ['a', lost, unknown],
      ['a', lost, unknown, 4.9],
      ['a', 'paid', 'paid', 5],
    ],
  ],
  [
    'is never meant anew when it is good once',
    'voucher',
    [0, 0],
    [
      ['a', lost, unknown],
      ['a', 'paid', 'paid', 600],
    ],
  ],
])('an order %s', async (_, kind, sent, steps) => {
  const orders = TestBed.inject(Orders);
  // Queued before the first order, as each run takes the next reply from the front.
  replies = steps.map(([, reply]) => reply);
  for (const [details, , , minutes = 0] of steps) {
    vi.setSystemTime(Date.now() + minutes * 60_000);
    await orders[kind](details);
  }
  expect([names(), told]).toEqual([sent, steps.map(([, , words]) => words)]);
});

it('knows an order again when its player is known late or signs in anew, and not when it is another one', async () => {
  // Saves the token first and then the record, and waits until both have taken effect.
  const signIn = async (uuid: string): Promise<void> => {
    await TestBed.inject(AuthStateService).saveToken(uuid, null, uuid, null);
    TestBed.inject(UserService).saveIUserInfo({ uuid } as never);
    await settled();
  };
  const { payout } = TestBed.inject(Orders);
  replies = [lost, lost, lost, lost];
  // Sent before any player is known. The first player to appear, here 'ann', must not clear the
  // open attempt.
  await payout('a');
  await signIn('ann');
  await payout('a');
  // Signing out alone forgets nothing either, so 'ann' finds her order again afterwards.
  await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  await settled();
  await signIn('ann');
  await payout('a');
  await signIn('bob');
  await payout('a');
  // Only the change from 'ann' to 'bob' clears the attempts, so the fourth order alone gets a new
  // uuid.
  expect(names()).toEqual([0, 0, 0, 3]);
});
