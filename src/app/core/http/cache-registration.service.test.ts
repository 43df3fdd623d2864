/*
 * Checks the cache through the client's own HTTP chain: one address is registered and asked for
 * again and again, and the answers gather in one list. The clock, a failure and a new session
 * change in turn, so the order of steps matters.
 */
import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { AuthService } from '../session/auth.service';
import { CacheRegistrationService } from './cache-registration.service';

const address = '/zorb/tables.json?game=7';

it('answers a registered address by its last reply, for its time and its session', () => {
  // Only Date is faked, as the lifetime is measured with Date.now(); real timers keep running.
  vi.useFakeTimers({ toFake: ['Date'] });
  const http = startClient();
  const answers: unknown[] = [];
  const ask = () => {
    TestBed.inject(CacheRegistrationService).addToCache(address, 15_000);
    TestBed.inject(HttpClient)
      .get(address)
      .subscribe({ next: (answer) => answers.push(answer), error: () => answers.push('failed') });
  };
  // Fails unless exactly one request is waiting, which proves that two asks before it shared one.
  const asked = () => http.expectOne(({ url }) => url === address);

  ask();
  ask();
  asked().flush('first');
  ask();
  expect(answers).toEqual(['first', 'first', 'first']);

  // A reply held from time t has until = t + 15000, and it is dropped when until <= now, so it is
  // already gone at exactly 15000.
  vi.setSystemTime(Date.now() + 15_000);
  ask();
  // The failure removes its own key, so the next ask sends a request although the clock has not
  // moved.
  asked().flush('', { status: 500, statusText: 'Broken' });
  ask();
  asked().flush('second');

  // 'second' is still within its time here; only the changed session, which is part of the key,
  // forces a new request.
  TestBed.inject(AuthService).authenticateInternal('token', null, null, null);
  ask();
  asked().flush('for the player');
  expect(answers.slice(3)).toEqual(['failed', 'second', 'for the player']);
});
