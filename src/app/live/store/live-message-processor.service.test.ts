/*
 * Feeds the live store with whole offers, parts of offers and single records, then reads its
 * getters and events. Time is faked and starts at NOW, because records are compared by their time
 * and old ones are dropped as time passes. Header events are gathered from before the first
 * message; the whole offer that opens a test leaves none in the list, so what it holds comes from
 * later steps.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { LiveFilterService } from '../filters/live-filter.service';
import { LiveMessageProcessorService } from './live-message-processor.service';
import { LiveChangeAction, LiveFilterKind } from './live-records';
import type { WireBet, WireHeader } from './wire-records';

const { ADDED, CHANGED, REMOVED } = LiveChangeAction;
const MINUTE = 60_000;
const NOW = Date.UTC(2030, 0, 1);

/**
 * A match that counts as running and kicked off ten minutes ago. Tests name only what differs.
 */
const header = (mc: number, change: Partial<WireHeader> = {}): WireHeader => ({
  mc,
  h: 'Home',
  a: 'Away',
  s: 'S',
  sn: 'Football',
  ls: 'RUNNING',
  liv: true,
  ba: true,
  kot: NOW - 10 * MINUTE,
  lct: NOW,
  ...change,
});
const bet = (change: Partial<WireBet> = {}): WireBet => ({
  id: 1,
  mc: 5,
  st: 'U',
  lct: NOW,
  om: { 1: { ov: 1.85, bpc: 77 } },
  ...change,
});

describe('LiveMessageProcessorService', () => {
  let store: LiveMessageProcessorService;
  let events: [LiveChangeAction, number][];

  beforeEach(() => {
    // Comes before the client and the store are made, so that the timers they start are the faked
    // ones.
    vi.useFakeTimers({ now: NOW });
    startClient();
    store = TestBed.inject(LiveMessageProcessorService);
    events = [];
    store.getHeaderChangedObservable().subscribe(({ action, matchCode }) => events.push([action, matchCode]));
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const init = (headers: WireHeader[], bets: WireBet[] = [], isPart = false): void => {
    const liveHeaders = Object.fromEntries(headers.map((each) => [String(each.mc), each]));
    // Keyed by position, because several bets may belong to one match. Headers are keyed by their
    // match code, so a code given twice would keep the last.
    const liveBets = Object.fromEntries(bets.map((each, index) => [String(index), each]));
    // The null result goes along with each offer, so these tests also show that the store copes
    // with one.
    store.handleInitMessage({ liveHeaders, liveBets, liveResults: { 5: null } }, isPart);
  };
  // Odds lie under their bet type and then their line; a bet without a line is found under the
  // text NULL.
  const odd = (tipType = '1', line = 'NULL') => store.getLiveBetMap(5)?.get(tipType)?.get(line);
  const runningCodes = () => store.getLiveHeadersRunning().map(({ matchCode }) => matchCode);

  it('skips and logs a record that it cannot read, takes the rest, and is ready', () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    const broken = { id: 2, mc: 5 } as WireBet;
    init([header(5), { h: 'No code' } as WireHeader, header(6)], [broken, bet()]);
    expect(runningCodes()).toEqual([5, 6]);
    expect(odd()?.value).toBe(1.85);
    // Records that can't be read don't hold back readiness.
    expect(store.isLiveOfferReady()).toBe(true);

    store.handleBetsMessage([broken, bet({ om: { 1: { ov: 2, bpc: 77 } } })]);
    expect(odd()?.value).toBe(2);
    store.handleInitMessage({ liveSports: [null, { sport: 'S' }] }, true);
    expect(store.getSportsRunning().map(({ value }) => value)).toEqual(['S']);
    expect(log).toHaveBeenCalledTimes(3);
  });

  it('replaces everything by a whole offer, in which a match keeps its place until its part has come', () => {
    const others = [bet({ id: 2, sv: '2.5' })];
    init([header(5), header(6)], [bet(), ...others]);
    // Match 5 is not in this offer: it stays in the list, but as STOPPED, until a part brings it
    // back or the wait is over.
    init([header(6)]);
    const states = () => store.getLiveHeadersRunning().map(({ liveStatus }) => liveStatus);
    expect([runningCodes(), states()]).toEqual([
      [5, 6],
      ['STOPPED', 'RUNNING'],
    ]);
    vi.advanceTimersByTime(4000);
    init([header(5)], others, true);
    // Now 9 seconds after the whole offer. Match 5 came back after 4, so the end of the wait no
    // longer removes it.
    vi.advanceTimersByTime(5000);
    expect([runningCodes(), states()]).toEqual([
      [5, 6],
      ['RUNNING', 'RUNNING'],
    ]);
    // Only the odds sent again are there: bet 1 from before the whole offer is gone, bet 2 came
    // with the part.
    expect([odd(), odd('1', '2.5')?.betId]).toEqual([undefined, 2]);

    init([header(6)]);
    // This time no part follows, and after 5 seconds the match goes together with its odds.
    vi.advanceTimersByTime(5000);
    expect([runningCodes(), store.getLiveBetMap(5)]).toEqual([[6], undefined]);
  });

  it('adds a part to the offer', () => {
    init([header(6)]);
    // Held from before the part, to show that the store changes this very object.
    const held = store.getLiveHeader(6);
    init([header(6, { h: 'New' }), header(7), header(8, { h: '' })], [], true);
    expect(held?.home).toBe('New');
    expect(runningCodes()).toEqual([6, 7]);
    // Match 8 has an empty home name: it isn't listed, and is reported as REMOVED though it was
    // never in the list.
    expect(events).toEqual([
      [CHANGED, 6],
      [ADDED, 7],
      [REMOVED, 8],
    ]);
  });

  it('applies a record as new as the stored one and ignores an older one', () => {
    init([header(5)], [bet()]);
    // One number serves as home name, minute and odds value, so a single call shows whether
    // header, result and bet were taken.
    const next = (lct: number, ov: number) => {
      store.handleHeadersMessage([header(5, { lct, h: `${ov}` })]);
      store.handleResultsMessage([{ mc: 5, lct, cm: ov }]);
      store.handleBetsMessage([bet({ lct, om: { 1: { ov, bpc: 77 } } })]);
      return [store.getLiveHeader(5)?.home, store.getLiveResults(5)?.currentMinute, odd()?.value];
    };
    // An equal time is applied; one millisecond older is ignored and raises no event.
    expect(next(NOW, 2)).toEqual(['2', 2, 2]);
    expect(next(NOW - 1, 3)).toEqual(['2', 2, 2]);
    expect(events).toEqual([[CHANGED, 5]]);
  });

  it('changes a header in place and says when lists must be built again', () => {
    init([header(5, { inf: 'Note' })]);
    const held = store.getLiveHeader(5);
    store.handleHeadersMessage([header(5)]);
    // A note that the new record leaves out is cleared, not kept.
    expect(held?.matchInfo).toBeUndefined();
    store.handleHeadersMessage([header(5, { ls: 'STOPPED' })]);
    expect(runningCodes()).toEqual([5]);
    store.handleHeadersMessage([{ mc: 5, ls: 'FINISHED', lct: NOW }]);
    // The short record has no names and no live flag: the name stays, while the flag turns false.
    expect(held).toMatchObject({ home: 'Home', liveStatus: 'FINISHED', showInLive: false });
    expect(runningCodes()).toEqual([]);
    // The second event is REMOVED although the stopped match is still listed, so this action asks
    // for lists to be built again and doesn't prove that the match is gone.
    expect(events.map(([action]) => action)).toEqual([CHANGED, REMOVED, REMOVED]);
  });

  it('tells who follows one match about that match only, at once and after each whole offer', () => {
    init([header(5), header(6)]);
    let read = 0;
    const following = store.getBetChangedObservable(5).subscribe(() => read++);
    // Following answers at once. That is why followed in live-match.ts treats the first event as
    // no news.
    expect(read).toBe(1);
    store.handleBetsMessage([bet(), bet({ mc: 6 })]);
    expect(read).toBe(2);
    init([header(6)]);
    // The whole offer doesn't contain match 5, yet its follower is told, since its odds may have
    // changed.
    expect(read).toBe(3);
    following.unsubscribe();
    store.handleBetsMessage([bet()]);
    expect(read).toBe(3);
  });

  it('drops what ended: lines each minute, matches after ten minutes, quiet ones after an hour', () => {
    const soon = NOW + 500 * MINUTE;
    init(
      [header(5), header(6, { ls: 'FINISHED' }), header(7, { kot: soon }), header(8)],
      [bet({ sv: '2.5' }), bet({ id: 2 })],
    );
    store.handleBetsMessage([bet({ sv: '2.5', st: 'K' }), bet({ id: 3, mc: 9 })]);
    vi.advanceTimersByTime(MINUTE);
    expect([odd('1', '2.5'), odd()?.betId]).toEqual([undefined, 2]);

    // Ten minutes have passed in all and match 6 is still there; it goes with the next minute.
    vi.advanceTimersByTime(9 * MINUTE);
    expect(events).toEqual([]);
    vi.advanceTimersByTime(MINUTE);
    expect(events).toEqual([[REMOVED, 6]]);

    // Sent after 11 minutes, so at the end, after 61, match 8 has been quiet for only 50 and
    // stays. Match 5 has been quiet for over an hour and goes, while 7 stays because its kick-off
    // is still ahead.
    store.handleResultsMessage([{ mc: 8, lct: Date.now() }]);
    vi.advanceTimersByTime(50 * MINUTE);
    expect(runningCodes()).toEqual([8, 7]);
    expect(store.getLiveBetMap(9)).toBeUndefined();
  });

  it('orders matches by sport, league, kick-off and code, and follows which sports run', () => {
    let changes = 0;
    store.getSportArrayChangedObservable().subscribe(() => changes++);
    init([
      header(1, { s: 'X', ssv: 0 }),
      header(2, { s: 'T', ssv: 2, r: 9 }),
      header(4, { ssv: 3, lsv: 1 }),
      header(3, { ssv: 3, lsv: 1 }),
      header(5, { ssv: 3, lsv: 1, kot: NOW - 20 * MINUTE }),
      header(6, { ssv: 3 }),
    ]);
    // Sport order 2 comes before 3, and 0 counts as unordered, so match 1 is last. Within order 3,
    // match 5 kicked off earlier, 3 and 4 differ only by code, and 6 has no league order.
    expect(runningCodes()).toEqual([2, 5, 3, 4, 6, 1]);
    expect(store.getCurrentRound()).toBe(9);
    expect(store.getSportsRunning().map(({ value }) => value)).toEqual(['T', 'S', 'X']);

    // T loses its only running match and B gets its first, with order 1 and so in front.
    store.handleHeadersMessage([header(2, { s: 'T', ba: false }), header(7, { s: 'B', ssv: 1 })]);
    expect(store.getSportsRunning().map(({ value }) => value)).toEqual(['B', 'S', 'X']);
    expect(changes).toBe(2);

    TestBed.inject(LiveFilterService).updateFilter(LiveFilterKind.STREAM);
    store.handleHeadersMessage([header(3, { ss: 'IMG' })]);
    // With the stream filter on, only match 3 counts; sports without such a match have no entry,
    // not a 0.
    expect([...store.getMatchesCountMap()]).toEqual([['S', 1]]);
  });
});
