/*
 * Checks when the odds and sums of a slip follow what comes in, and when they must stand still.
 * Before each test the device is emptied, the client started and one live tip with an odd of 2 put
 * on the slip. The tests then send live messages, feed messages, a time or new parameters, and
 * read the slip through `odds()`, which runs the pending effects first.
 */
import { TestBed } from '@angular/core/testing';
import { settled } from '../../testing/core';
import { esMatch } from '../../testing/offer';
import { add, service, start } from '../../testing/pay-in';
import { parameters } from '../../testing/ticket';
import { AppConfig } from '../core/config/app-config';
import { PlatformTime } from '../core/platform-time';
import { OdFeedService } from '../live/odds/od-feed.service';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import { getMatchesAsArray } from './slip/ticket';
import { Slips } from './slips.service';

const HOUR = 3_600_000;

/** A running live match, and one of its odds. */
const header = { mc: 9, lct: 1, h: 'H', a: 'A', s: 'S', liv: true, ba: true, ls: 'RUNNING', fd: 'F' };
/**
 * The id is also the key of the odd, and the pick code is 10 more: bet 1 has pick 11, bet 2 has
 * pick 12.
 */
const bet = (ov: number, id = 1) => ({ mc: 9, id, st: 'U', om: { [id]: { ov, bpc: 10 + id } } });
let live: LiveMessageProcessorService;

const init = (ov: number) => {
  live.handleInitMessage({ liveHeaders: [header], liveBets: [bet(ov), bet(7, 2)] } as never, false);
};
const tapLive = (tipType: number) => {
  service.addLiveTipToTicket(tipType, 'NULL', { matchCode: 9, sport: 'S', hasLmt: false }, null);
};
const odds = () => {
  // An effect in `Slips` writes the odds, so without this tick the slip would still show the old
  // ones. `maxWin` is read after this call for the same reason.
  TestBed.tick();
  return getMatchesAsArray(service.getTicket()).map(({ tipTypes }) => tipTypes[0]?.odd);
};

beforeEach(async () => {
  localStorage.clear();
  await start();
  live = TestBed.inject(LiveMessageProcessorService);
  init(2);
  tapLive(1);
});

it('follows live odds, also those that came while nobody listened', async () => {
  expect([odds(), service.hasLiveBetPickCodeForMatch(9, 11, null)]).toEqual([[2], true]);
  live.handleBetsMessage([bet(2.5)]);
  expect(odds()).toEqual([2.5]);
  init(3);
  expect(odds()).toEqual([3]);

  // A promise runs its function at once, so `end` is the real one as soon as `whilePaying` has
  // been called. Until `end` runs, the pay-in goes on.
  let end: () => void = () => undefined;
  const paying = TestBed.inject(Slips).whilePaying(() => new Promise((resolve) => (end = resolve)));
  live.handleBetsMessage([bet(4)]);
  tapLive(2);
  service.newTicket();
  service.payInChange('9');
  // Nothing got through: not the odd of 4, the other tip, the new slip or the stake of 9. Only the
  // odd is caught up with afterwards; the edits are lost.
  expect([odds(), service.getTicket().payin, service.saveTicketInProgress]).toEqual([[3], 5, true]);
  end();
  await paying;
  expect(odds()).toEqual([4]);
  tapLive(2);
  expect(odds()).toEqual([7]);
});

it('promises nothing while a tip cannot be bet on', async () => {
  add(1);
  const feed = (change: object) => {
    const body = JSON.stringify({ body: JSON.stringify({ code: 'F', status: 'U', ...change }) });
    TestBed.inject(OdFeedService).handleOdFeedMessage({ headers: { ZIP: 'F' }, body });
  };
  const now = () => [...odds(), service.getTicket().maxWin];
  // Odds of 2 and 2 with a stake of 5 give 2 × 2 × 5 = 20. A live odd of 0 makes the product 0.
  const [open, locked] = [
    [2, 2, 20],
    [0, 2, 0],
  ];
  expect(now()).toEqual(open);
  for (const [lock, unlock] of [
    [{ ...header, ls: 'STOPPED' }, header],
    [{ ...header, ls: 'FINISHED' }, header],
  ] as const) {
    live.handleHeadersMessage([lock]);
    expect(now()).toEqual(locked);
    live.handleHeadersMessage([unlock]);
    expect(now()).toEqual(open);
  }
  live.handleBetsMessage([{ ...bet(2), d: true }]);
  expect(now()).toEqual(locked);
  // Opens the bet again, so that the feed alone locks the tip next.
  live.handleBetsMessage([bet(2)]);
  feed({ manualBetDisabled: true });
  expect(now()).toEqual(locked);
  feed({});
  expect(now()).toEqual(open);
  // The other match has now started: its tip stays on the slip, but with an odd of 0.
  TestBed.inject(PlatformTime).learn(Date.now() + 2 * HOUR);
  await settled();
  expect(now()).toEqual([2, 0, 0]);
});

it('works out a stored slip by the rules of today, without what has started', async () => {
  service.newTicket();
  add(1);
  const tomorrow = esMatch({ matchCode: 2, kickOffTime: Date.now() + 24 * HOUR });
  service.addPrematchTipToTicket(1, 3, null, tomorrow, null);
  service.payInChange('5');
  await settled();
  vi.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 2 * HOUR);
  await start();
  expect([odds(), service.getTicket().maxWin]).toEqual([[3], 15]);
  // The win of 3 × 5 = 15 is now cut to 10, without any edit of the slip.
  AppConfig.parameterValueMap = parameters({ BET_MAKSIMALNA_ISPLATA: 10 });
  expect([odds(), service.getTicket().maxWin]).toEqual([[3], 10]);
});

it('follows the rules of today also with a slip that was empty at the start', async () => {
  service.newTicket();
  await settled();
  await start();
  // Here the stake is 1, so the win is 2 × 1 = 2 until the limit of 1.5 comes.
  add(1);
  expect([odds(), service.getTicket().maxWin]).toEqual([[2], 2]);
  AppConfig.parameterValueMap = parameters({ BET_MAKSIMALNA_ISPLATA: 1.5 });
  expect([odds(), service.getTicket().maxWin]).toEqual([[2], 1.5]);
});
