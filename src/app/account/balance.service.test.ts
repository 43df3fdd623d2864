/*
 * Pins down how BalanceService joins two sources: answers to its own requests and records pushed
 * by the platform. Each test calls `refresh` and the update methods in a certain order and answers
 * the requests by hand, since that order decides which amounts are shown. Answers may change the
 * signals only, while a push also goes into its stream.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it } from 'vitest';
import { startClient } from '../../testing/core';
import { AuthStateService } from '../core/session/auth-state.service';
import { BalanceRecord, BalanceService } from './balance.service';

const ACCOUNT = '/profile/iUserAccount.json';
const FREE_BETS = '/profile/iUserFreeBetAccount.json';

let http: HttpTestingController;
let balances: BalanceService;
/**
 * expectOne throws unless exactly one open request matches, so every answer also checks that the
 * request was made once.
 */
const answer = (path: string, reply: object) => {
  http.expectOne(({ url }) => url.endsWith(path)).flush(reply);
};
/**
 * The balance is text, as a push may bring it. The `lscn` can stay the same, because the service
 * doesn't compare it.
 */
const pushed = (accountType: string, balance: string): BalanceRecord => ({ accountType, lscn: '7', balance });

beforeEach(() => {
  http = startClient();
  // Without a token `refresh` returns before it asks for anything.
  void TestBed.inject(AuthStateService).saveToken('t', null, null, null);
  balances = TestBed.inject(BalanceService);
});

it('shows the latest of answers and pushes, and keeps answers out of the pushed streams', () => {
  balances.refresh();
  answer(ACCOUNT, { balance: 100, reserved: 5 });
  answer(FREE_BETS, { balance: 10 });
  expect(balances.account()).toEqual({ balance: 100, reserved: 5 });
  // Still null: the answer of 100 reached the signal but not the stream.
  expect(balances.getInternetBalanceSubject().value).toBeNull();

  balances.updateInternetBalance({ ...pushed('INTERNET', '80.50'), reserved: '2' });
  balances.updateFreebetBalance(pushed('FB', '4'));
  expect(balances.account()).toEqual({ balance: 80.5, reserved: 2 });

  // This refresh starts after the push, so its answer is the newer one and replaces 80.5.
  balances.refresh();
  answer(ACCOUNT, { balance: 90, reserved: 0 });
  expect(balances.account()).toEqual({ balance: 90, reserved: 0 });
});

// BalanceService passes an answered balance on unchanged, so the 0 for a missing one is already
// filled in by UserService. For a push it fills in the 0 itself.
it('takes a balance that is not sent for 0', () => {
  balances.refresh();
  answer(ACCOUNT, { ccy: 'EUR' });
  answer(FREE_BETS, {});
  const shown = () => [balances.account(), balances.freeBetAccount()];
  expect(shown()).toEqual([{ balance: 0, reserved: 0 }, { balance: 0 }]);
  balances.updateInternetBalance(pushed('INTERNET', '80'));
  balances.updateInternetBalance({ accountType: 'INTERNET', lscn: 8 });
  expect(shown()).toEqual([{ balance: 0, reserved: 0 }, { balance: 0 }]);
});

// `refresh` remembers the record in the stream, here null. The push puts another in its place, so
// the answer of 100 is dropped and 80 stays.
it('does not let an answer replace a push that arrived while it was on its way', () => {
  balances.refresh();
  balances.updateInternetBalance(pushed('INTERNET', '80'));
  answer(ACCOUNT, { balance: 100, reserved: 0 });
  expect(balances.account()?.balance).toBe(80);
});

// The first refresh matters: until free bets have been asked for once, a push of them sets off no
// request.
it('moves the amounts of the free bets together, by the answer that follows a push', () => {
  const blocked = (totalBlockedAmount: number) => ({ freebetTotalBonusInfo: { totalBlockedAmount } });
  balances.refresh();
  answer(FREE_BETS, { balance: 30, ...blocked(20) });
  balances.updateFreebetBalance(pushed('FB', '15'));
  // The pushed 15 is not shown, as it would stand beside a blocked amount of 20 that belongs to
  // the 30.
  expect(balances.freeBetAccount()).toEqual({ balance: 30, ...blocked(20) });
  // Taking the request out here leaves just the second one for `answer` below; cancelled requests
  // would otherwise still be matched.
  const older = http.expectOne(({ url }) => url.endsWith(FREE_BETS));
  balances.updateFreebetBalance(pushed('FB', '12'));
  expect(older.cancelled).toBe(true);
  answer(FREE_BETS, { balance: 12, ...blocked(5) });
  expect(balances.freeBetAccount()).toEqual({ balance: 12, ...blocked(5) });
});

it('forgets everything, and what is still on its way, when the user changes', () => {
  balances.updateInternetBalance(pushed('INTERNET', '80'));
  // Lets pending effects run while the user is still signed in, to show that the balance outlasts
  // that.
  TestBed.tick();
  expect(balances.account()?.balance).toBe(80);

  balances.refresh();
  void TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  TestBed.tick();
  expect(balances.account()).toBeNull();
  expect(balances.getInternetBalanceSubject().value).toBeNull();
  // Cancelled requests stay listed in the testing controller, which is how both of them can be
  // checked here.
  expect(http.match(() => true).every(({ cancelled }) => cancelled)).toBe(true);
});
