/*
 * Sends seven orders in a row through `repeatableOrder` and compares the uuids and messages that
 * come of them. `Vouchers` notes the uuid of each order and takes its reply from the front of
 * `replies`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { startClient } from '../../testing/core';
import { Overlays } from '../core/overlays/overlays.service';
import { repeatableOrder } from './repeatable-order';

/** What comes back to each order in turn: an answer, or how it has failed. */
let replies: (string | HttpErrorResponse)[];
let uuids: string[];
let told: string[];

/**
 * An injectable, because its fields are set up in an injection context.
 */
@Injectable({ providedIn: 'root' })
class Vouchers {
  readonly pay = repeatableOrder({
    identity: (code) => code,
    run: async (send, requestUuid, code: string) => {
      uuids.push(requestUuid);
      const reply = replies.shift() ?? '';
      return {
        message: await send(typeof reply === 'string' ? of(`${code} ${reply}`) : throwError(() => reply)),
      };
    },
  });
}

// The service loads it ahead, which must have ended before the test does.
beforeAll(() => import('@ionic/angular/alert-controller'), 60_000);

it('keeps the uuid of an order until it is answered, or becomes another one', async () => {
  [uuids, told] = [[], []];
  const overlays = { tellOutcome: (message: string) => Promise.resolve(told.push(message)) };
  startClient({}, [{ provide: Overlays, useValue: overlays }]);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { pay } = TestBed.inject(Vouchers);

  // No message in its body, so it counts as unanswered; `refused` has one, and so counts as an
  // answer.
  const lost = new HttpErrorResponse({ status: 0 });
  const refused = new HttpErrorResponse({ status: 400, error: { message: 'Used' } });
  replies = [lost, lost, 'paid', 'paid again', lost, refused, 'paid'];
  // One after the other, so that each order meets the reply at its own place.
  for (const code of ['a', 'a', 'a', 'a', 'b', 'b', 'b']) await pay(code);

  // Each uuid becomes the index of its first use. The first three orders share 0, as two were lost
  // before "paid"; the fourth is new. The lost and the refused "b" share 4, and after the refusal
  // the last one starts afresh at 6.
  const names = uuids.map((uuid) => uuids.indexOf(uuid));
  expect(names).toEqual([0, 0, 0, 3, 4, 4, 6]);
  const unknown = 'payment.unanswered';
  expect(told).toEqual([unknown, unknown, 'a paid', 'a paid again', unknown, 'Used', 'b paid']);
});
