/*
 * Renders one live match row on the real store, slip and feed services and checks what the user
 * sees and can tap. The setup fills the store with one match and two total lines, loads the market
 * and creates the row, which the tests then bring into view through a stubbed
 * `IntersectionObserver`. From there they send bets, headers or feed frames and read the cells
 * back as plain text. The order matters: the row takes its header from the store, so the store
 * comes first.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { betCatalogue, betPickGroup, loadMarkets, position } from '../../../testing/offer';
import { ticketMatch, ticketTip } from '../../../testing/ticket';
import { MatchListCategory } from '../../core/analytics/match-list';
import { ViewTypeService } from '../../core/view/view-type.service';
import { SlipSummary } from '../../ticket/slip-summary';
import { Ticket } from '../../ticket/slip/ticket';
import { TicketService } from '../../ticket/ticket.service';
import { OdFeedService } from '../odds/od-feed.service';
import { LiveMessageProcessorService } from '../store/live-message-processor.service';
import type { WireBet, WireHeader } from '../store/wire-records';
import { LiveMatchComponent } from './live-match.component';

/**
 * `mc` is the key under which the store is asked for the match; `id` differs on purpose of telling
 * them apart, and `fd` is the feed that the lock test disables.
 */
const header: WireHeader = {
  mc: 5,
  id: 50,
  h: 'Home',
  a: 'Away',
  s: 'S',
  ls: 'RUNNING',
  liv: true,
  ba: true,
  fd: 'F',
};
/**
 * The id follows from the line, 25 for 2.5, so sending a line again replaces its bet instead of
 * adding another.
 */
const bet = (line: string, under: number, over: number, change: Partial<WireBet> = {}): WireBet => ({
  id: Number(line) * 10,
  mc: 5,
  sv: `total=${line}`,
  st: 'U',
  om: { 1: { ov: under, bpc: 71 }, 2: { ov: over, bpc: 72 } },
  ...change,
});
const pick = (caption: string) => ({
  caption,
  label: `${caption} {total}`,
  betCode: 'b',
  betPickCode: 'p',
  tipTypeCode: 1,
  tipTypeName: caption,
});

describe('LiveMatchComponent', () => {
  let http: HttpTestingController;
  let store: LiveMessageProcessorService;
  let fixture: ComponentFixture<LiveMatchComponent>;
  let element: HTMLElement;
  /** What the browser says of the row; nothing before its first call. */
  let scroll: (isIntersecting: boolean) => Promise<void>;

  beforeEach(async () => {
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        private readonly targets: Element[] = [];
        constructor(report: (entries: object[]) => void) {
          // Reports all observed elements at once and waits for the row to render. Each new
          // observer overwrites `scroll`, so it drives the one constructed last.
          scroll = (isIntersecting) => {
            report(this.targets.map((target) => ({ target, isIntersecting })));
            return fixture.whenStable();
          };
        }
        observe = (target: Element) => this.targets.push(target);
        unobserve = (target: Element) => this.targets.splice(this.targets.indexOf(target), 1);
      },
    );
    http = startClient({ properties: { responsiveThreshold: 10_000 } });
    TestBed.inject(ViewTypeService).init();
    store = TestBed.inject(LiveMessageProcessorService);
    // Under and Over are 0.1 apart on 2.5 and 1.5 apart on 3.5, which makes 2.5 the balanced line.
    store.handleInitMessage(
      { liveHeaders: { 5: header }, liveBets: { 1: bet('2.5', 1.9, 1.8), 2: bet('3.5', 1.4, 2.9) } },
      false,
    );
    const totals = { ...betPickGroup(10, [1, 2]), handicapParam: 'total', displaySpecifiers: '{total}' };
    const catalogue = betCatalogue([totals], { betPickMap: { '1_S': pick('Under'), '2_S': pick('Over') } });
    await loadMarkets(http, catalogue, [position(10, 1, { specialValuePosition: 'L' })], 'MOBILE_LIVE_TOP');

    fixture = TestBed.createComponent(LiveMatchComponent);
    element = fixture.nativeElement as HTMLElement;
    // Read once. Later header messages reach the row through the store by match code, not through
    // this input. Both required inputs must be set before the first rendering, which would throw
    // without them.
    fixture.componentRef.setInput('liveMatch', store.getLiveHeader(5));
    fixture.componentRef.setInput('category', MatchListCategory.LIVE_OFFER);
    await fixture.whenStable();
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  // The first cell is the line. An odd gives its text followed by its mark, so "2.00Underup" is
  // 2.00, the caption "Under" and the class `up`.
  const cells = () =>
    [...element.querySelectorAll('.odds > *')].map(
      ({ textContent, classList }) =>
        textContent.trim() + ['up', 'down'].filter((mark) => classList.contains(mark)).join(),
    );
  const receive = (...bets: WireBet[]) => {
    store.handleBetsMessage(bets);
    return fixture.whenStable();
  };

  it('shows the balanced line, and for three seconds where its odds went', async () => {
    await scroll(true);
    expect(cells()).toEqual(['2.5', '1.90Under', '1.80Over']);
    // The clock has to be faked before the odds move: `advanceTimersByTime` reaches only timers
    // that were made by the fake `setTimeout`.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    await receive(bet('2.5', 2, 1.7));
    expect(cells()).toEqual(['2.5', '2.00Underup', '1.70Overdown']);
    vi.advanceTimersByTime(3000);
    await fixture.whenStable();
    expect(cells()).toEqual(['2.5', '2.00Under', '1.70Over']);
    // No line qualifies now: Under on 2.5 has the value 0, and 3.5 is suspended. Over on 2.5 still
    // has 1.7, but without a chosen line it shows no odd either.
    await receive(bet('2.5', 0, 1.7), bet('3.5', 1.5, 2.6, { d: true }));
    expect(cells()).toEqual(['', '-Under', '-Over']);
  });

  it('follows its odds only while it is in view, and then takes what it missed for no news', async () => {
    await scroll(true);
    await scroll(false);
    // The same bet that brings "up" and "down" in the test above; here it arrives out of view, so
    // the old odds stand and no mark follows on return.
    await receive(bet('2.5', 2, 1.7));
    expect(cells()).toEqual(['2.5', '1.90Under', '1.80Over']);
    await scroll(true);
    expect(cells()).toEqual(['2.5', '2.00Under', '1.70Over']);
  });

  it('is locked while the match is stopped or its feed disabled, and opens again', async () => {
    await scroll(true);
    const taps = vi.fn();
    const slip = TestBed.inject(SlipSummary);
    // The ticket has no systems, so a tap adds a tip and does not remove one.
    slip.follow(signal({ systems: [], taxValue: 0 }), {
      addLiveTipToTicket: taps,
    } as unknown as TicketService);
    // Waits first, so that the tap meets the row as the last message left it. The count is the
    // total so far: a tap on a locked odd leaves it unchanged.
    const tap = async () => {
      await fixture.whenStable();
      const [odd] = element.querySelectorAll<HTMLElement>('wz-live-odd button');
      odd?.click();
      return [odd?.textContent.trim(), taps.mock.calls.length];
    };
    const feed = (manualBetDisabled: boolean) => {
      const body = JSON.stringify({ code: 'F', status: 'U', manualBetDisabled });
      // The body is wrapped twice because `handleOdFeedMessage` decodes the frame and then the
      // message inside it.
      const frame = { headers: { COMMAND: 'FEED_STATUS_CHANGE', ZIP: 'F' }, body: JSON.stringify({ body }) };
      TestBed.inject(OdFeedService).handleOdFeedMessage(frame);
    };
    expect(await tap()).toEqual(['1.90Under', 1]);
    store.handleHeadersMessage([{ ...header, ls: 'STOPPED' }]);
    expect(await tap()).toEqual(['-Under', 1]);
    // The feed goes down before the match runs again, so the lock passes from one cause to the
    // other and the next "-Under" is owed to the feed alone.
    feed(true);
    store.handleHeadersMessage([header]);
    expect(await tap()).toEqual(['-Under', 1]);
    feed(false);
    expect(await tap()).toEqual(['1.90Under', 2]);
    expect(taps.mock.lastCall?.slice(0, 2)).toEqual([1, 'total=2.5']);
  });

  it('lets a tip be taken off the slip whose odd can no longer be played', async () => {
    await scroll(true);
    const removeTip = vi.fn();
    // Match, pick code and line must all agree with the Over odd, or it would not count as being
    // on the slip.
    const tip = ticketTip(2, 1.8, { isLive: true, liveBetPickCode: 72, handicapParam: 'total=2.5' });
    const matches = [{ ...ticketMatch(5, []), tipTypes: [tip] }];
    const ticket = signal<Ticket>({ systems: [{ id: 'fix', hits: [1], matches }], taxValue: 0 });
    TestBed.inject(SlipSummary).follow(ticket, { removeTip } as unknown as TicketService);
    // A separate bet, id 26, suspends Over alone; Under keeps the 1.90 of bet 25.
    await receive(bet('2.5', 1.9, 1.8, { id: 26, d: true, om: { 2: { ov: 1.8, bpc: 72 } } }));
    expect(cells()).toEqual(['2.5', '1.90Under', '-Over']);
    // If no odd were active, nothing would be clicked and the expectation below would fail.
    element.querySelector<HTMLElement>('.active-odd')?.click();
    expect(removeTip.mock.calls).toEqual([[5, 72]]);
  });
});
