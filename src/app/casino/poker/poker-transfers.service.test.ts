/*
 * Checks that money moves once, and just when the paying account is known to hold enough. Each
 * case starts a move, answers the two balance requests by hand, then looks at the request that
 * follows and at the messages collected in `told`. `afterEach` verifies that no unexpected request
 * is left, which is how the cases that must send nothing prove it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { Overlays } from '../../core/overlays/overlays.service';
import type { PokerBalance } from './poker-records';
import { PokerTransfers } from './poker-transfers.service';

let http: HttpTestingController;
let told: string[];
let transfers: PokerTransfers;

// The service loads it ahead, which must have ended before the test does.
beforeAll(() => import('@ionic/angular/alert-controller'), 60_000);

beforeEach(() => {
  told = [];
  const overlays = { tellOutcome: (_: string, message: string) => Promise.resolve(told.push(message)) };
  http = startClient({}, [{ provide: Overlays, useValue: overlays }]);
  transfers = TestBed.inject(PokerTransfers);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
});
afterEach(() => {
  vi.useRealTimers();
  http.verify();
});

/**
 * Compares the address without its parameters, so a move is found by its path although amount and
 * id follow.
 */
const path = (end: string) => http.expectOne(({ url }) => url.endsWith(end));

/**
 * Both balance requests must be waiting already. The pause at the end lets the service go on from
 * the balances to the move before the caller looks for it.
 */
async function answerBalances(
  balance: number | undefined,
  quillonBalance: PokerBalance | null,
): Promise<void> {
  path('/iUserAccount.json').flush({ balance, ccy: 'EUR', userUuid: 'u' });
  path('/pokerBalance.json').flush({ quillonBalance });
  await settled();
}

const reply = (zorbResponseStatus: string, message?: string) => ({
  ZorbResponse: { zorbResponseStatus, message },
});

// The first two rows move exactly what the account holds, 12.5 and 40, so the limit itself is
// allowed. A message from the platform wins over the texts of the app, and an answer without
// `ZorbResponse` counts as unconfirmed, not as refused.
it.each([
  ['online', 12.5, '/moveToPoker.json?amount=12.5', reply('OK', 'Moved'), 'Moved'],
  ['poker', 40, '/moveFromPoker.json?amount=40', reply('ERROR', 'Not today'), 'Not today'],
  ['poker', 0.01, '/moveFromPoker.json?amount=0.01', reply('OK'), 'poker.moved'],
  ['poker', 1, '/moveFromPoker.json?amount=1', reply('ERROR'), 'poker.not_moved'],
  ['online', 1, '/moveToPoker.json?amount=1', {}, 'global.error poker.move_unconfirmed'],
] as const)('moves money out of the %s account once: %s', async (from, amount, address, answer, message) => {
  const end = transfers.move(from, amount);
  // Repeated once before the balances are known and once after, while the move is under way. Both
  // repeats must come to nothing, as `expectOne` accepts a single POST.
  void transfers.move(from, amount);
  await answerBalances(12.5, { status: 'OK', balance: 40 });
  void transfers.move(from, amount);
  const move = http.expectOne(
    ({ method, urlWithParams }) => method === 'POST' && urlWithParams.includes(`${address}&`),
  );
  move.flush(answer);
  await end;
  expect([told, transfers.move.isRunning()]).toEqual([[message], false]);
});

// One hundredth too much is refused on either side. A wallet without a balance, with a status
// other than "OK" or missing altogether counts as 0, even where it names 40.
it.each<['online' | 'poker', number, PokerBalance | null]>([
  ['online', 12.51, { status: 'OK', balance: 40 }],
  ['poker', 40.01, { status: 'OK', balance: 40 }],
  ['poker', 1, { status: 'OK' }],
  ['poker', 1, { status: 'PNR', balance: 40 }],
  ['poker', 1, null],
])('sends nothing from the %s account for %s when it holds less', async (from, amount, wallet) => {
  const end = transfers.move(from, amount);
  await answerBalances(12.5, wallet);
  await end;
  expect(told).toEqual(['poker_error.insufficient_funds']);
});

// Comparing undefined with a number gives false both ways. The service refuses unless `held >=
// amount` is true, so a missing balance is refused; a test for `held < amount` would let it pass.
it('takes an online account that comes without a balance for an empty one', async () => {
  const end = transfers.move('online', 1);
  await answerBalances(undefined, { status: 'OK', balance: 40 });
  await end;
  expect(told).toEqual(['poker_error.insufficient_funds']);
});

// None of the three is greater than 0, NaN included, and the service returns before it asks for
// balances.
it.each([0, -5, NaN])('takes %s for no amount, so that money never moves the other way', async (amount) => {
  await transfers.move('online', amount);
  expect(told).toEqual(['profile_transfer.enter_amount']);
});

// The online account would cover the 5, but one failed answer fails the pair, and no move is sent.
it('moves nothing while a balance is not known', async () => {
  const end = transfers.move('online', 5);
  path('/iUserAccount.json').flush({ balance: 10 });
  path('/pokerBalance.json').error(new ProgressEvent('error'));
  await end;
  expect(told).toEqual(['poker.balance_unknown']);
});

// The first 10 may have arrived although no answer came. The second attempt sees 0 online and is
// refused; with the balance of 10 kept from before, it would send the money twice.
it('asks for both balances again after a move that was never answered', async () => {
  moveClock();
  const first = transfers.move('online', 10);
  await answerBalances(10, { status: 'OK', balance: 0 });
  // Takes the request and leaves it unanswered. `verify` doesn't complain about it, since it has
  // been matched.
  path('/moveToPoker.json');
  await first;
  expect(told).toEqual(['global.error poker.move_unconfirmed']);

  const second = transfers.move('online', 10);
  await answerBalances(0, { status: 'OK', balance: 10 });
  await second;
  expect(told.at(-1)).toBe('poker_error.insufficient_funds');
});
