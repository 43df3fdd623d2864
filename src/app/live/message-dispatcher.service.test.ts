/*
 * Feeds frames to the dispatcher and to the odds feed service, and checks what comes out: the
 * headers in the store, the text for a lost connection and the lock on betting. Cases that depend
 * on time run on fake timers, so each limit can be tried one millisecond before it and exactly on
 * it.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { strToU8, zlibSync } from 'fflate';
import { startClient } from '../../testing/core';
import { FeedStatus } from './odds/feed-status';
import { LiveMessageProcessorService } from './store/live-message-processor.service';
import { MessageDispatcherService } from './message-dispatcher.service';
import { OdFeedService } from './odds/od-feed.service';

const plain = (value: unknown) => JSON.stringify(value);
/**
 * The JSON becomes UTF-8 bytes, then zlib data, then base64. `btoa` takes only characters up to
 * 255, so each byte is turned into one character first.
 */
const compressed = (value: unknown) => btoa(String.fromCharCode(...zlibSync(strToU8(plain(value)))));

describe('frames of the web socket', () => {
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('reaches the store whether or not the header tells how the body is written', () => {
    vi.spyOn(console, 'error').mockReturnValue();
    startClient();
    const dispatcher = TestBed.inject(MessageDispatcherService);
    const store = TestBed.inject(LiveMessageProcessorService);
    // Without the third argument the header has no ZIP at all, which differs from an empty one.
    // Every call writes to match 5 under a new name, so the name returned tells whether this very
    // frame arrived.
    const send = (home: string, write: (value: unknown) => string, ZIP?: string) => {
      const headers = { COMMAND: 'LIVE_HEADERS', ...(ZIP !== undefined && { ZIP }) };
      dispatcher.sendLiveMessage({ headers, body: write([{ mc: 5, h: home }]) });
      return store.getLiveHeader(5)?.home;
    };
    // Letters outside Latin-1 show that the bytes are read back as UTF-8.
    expect(send('Čačak', compressed)).toBe('Čačak');
    expect(send('2', compressed, '')).toBe('2');
    expect(send('3', compressed, 'T')).toBe('3');
    expect(send('4', plain, 'F')).toBe('4');
    expect(send('5', plain)).toBe('5');
    // The header says plain but the body is compressed, so only the second reading of `decode`
    // succeeds.
    expect(send('6', compressed, 'F')).toBe('6');
    // Neither reading gives a message, so nothing is dispatched and the name of the frame before
    // stays.
    expect(send('7', () => 'neither')).toBe('6');
  });

  it('keeps the offer when what should take its place is none', () => {
    startClient();
    const dispatcher = TestBed.inject(MessageDispatcherService);
    const store = TestBed.inject(LiveMessageProcessorService);
    const init = (value: unknown) => {
      dispatcher.sendLiveMessage({ headers: { COMMAND: 'LIVE_INIT' }, body: compressed(value) });
      return [store.getLiveHeader(5)?.home, store.isLiveOfferReady()];
    };
    // All four values are truthy and so get past the check for an empty message. The dispatcher
    // drops them because they are no objects, or an array.
    for (const nothing of [7, 'text', [], true]) expect(init(nothing)).toEqual([undefined, false]);
    expect(init({ liveHeaders: { a: { mc: 5, h: 'Home' } } })).toEqual(['Home', true]);
    for (const nothing of [7, 'text', [], true]) expect(init(nothing)).toEqual(['Home', true]);
  });

  it('speaks of a lost connection after five seconds, and of one that has never been after thirty', () => {
    // The dispatcher starts its first wait when it is constructed, so the fake timers have to be
    // there before it.
    vi.useFakeTimers();
    startClient();
    const dispatcher = TestBed.inject(MessageDispatcherService);
    const told: (string | null)[] = [];
    dispatcher.getWebsocketErrorSubject().subscribe((text) => told.push(text));
    const pass = (isConnected: boolean, milliseconds: number) => {
      dispatcher.setConnected(isConnected);
      vi.advanceTimersByTime(milliseconds);
      return told.at(-1);
    };
    // The connection starts out as false, so this false changes nothing and the 30 seconds count
    // from construction. 29,999 ms are still silent, and one more brings the text.
    expect(pass(false, 29_999)).toBe(null);
    expect(pass(false, 1)).toBe('global.connection_lost');
    expect(pass(true, 60_000)).toBe(null);
    // After the first change the wait is 5,000 ms. A connection at 4,999 drops the pending timer,
    // so even a minute later nothing is told.
    expect(pass(false, 4999)).toBe(null);
    expect(pass(true, 60_000)).toBe(null);
    // Attempts that fail don't begin the wait anew.
    expect(pass(false, 3000)).toBe(null);
    // 3,000 and 2,000 ms add up to the 5,000, because the repeated false doesn't restart the
    // timer.
    expect(pass(false, 2000)).toBe('global.connection_lost');
    expect(pass(false, 60_000)).toBe('global.connection_lost');
    expect(pass(true, 0)).toBe(null);
  });

  it('disables betting on a feed that is down as soon as its delay has passed', () => {
    vi.useFakeTimers({ now: 1_000_000 });
    const http = startClient();
    const feeds = TestBed.inject(OdFeedService);
    // A computed keeps its value until a signal it has read changes, so moving the clock is not
    // enough: the service has to announce that the moment has come.
    const isDisabled = computed(() => feeds.odFeedDisabledForCode('F1'));
    const status: FeedStatus = {
      code: 'F1',
      status: 'D',
      disableBetOnDown: true,
      lastStatusChangeAt: Date.now(),
      disableBetDelay: 5000,
    };
    // Each change is laid over the original status, not over the push before it. The status is
    // JSON text inside a JSON body, so it is written twice.
    const push = (change: Partial<FeedStatus>) => {
      const body = compressed({ body: plain({ ...status, ...change }) });
      feeds.handleOdFeedMessage({ headers: {}, body });
      return isDisabled();
    };
    const request = () => http.expectOne(({ url }) => url.endsWith('/offer/en/feed'));
    expect(isDisabled()).toBe(false);
    feeds.reload('en');
    request().flush({ F1: status });
    expect(isDisabled()).toBe(false);
    vi.advanceTimersByTime(5000);
    expect(isDisabled()).toBe(false);
    // The feed went down at 1,000,000 with a delay of 5,000, and `disabledFrom` adds 1. So
    // 1,005,000 is still open and 1,005,001 is locked.
    vi.advanceTimersByTime(1);
    expect(isDisabled()).toBe(true);

    expect(push({ status: 'U' })).toBe(false);
    expect(push({ disableBetOnDown: false })).toBe(false);
    // A lock by hand counts even while the feed is up.
    expect(push({ status: 'U', manualBetDisabled: true })).toBe(true);
    // The end of this delay lies far beyond the longest wait that `setTimeout` can hold,
    // 2,147,483,647 ms, and must not be taken for passed.
    expect(push({ disableBetDelay: 1e12 })).toBe(false);
    // A feed that is down since an unknown time is locked at once, without its delay.
    expect(push({ lastStatusChangeAt: undefined })).toBe(true);

    // The answer on its way may be older than what is pushed meanwhile.
    feeds.reload('en');
    const overtaken = request();
    push({ status: 'U', manualBetDisabled: true });
    expect(overtaken.cancelled).toBe(true);
    // The push cancels the request on its way and has to start another, or `expectOne` would fail
    // here.
    request().flush({ F1: { ...status, status: 'U', manualBetDisabled: true } });
    expect(isDisabled()).toBe(true);
  });
});
