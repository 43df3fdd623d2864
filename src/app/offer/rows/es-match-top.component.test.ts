/*
 * Renders the row and checks the odds it draws as its inputs, the bet definitions, the slip and
 * the clock change. The tests start with show, which sets the width threshold and puts in a match,
 * and go on to marketsArrive, which delivers the catalogue and the bet page; until then the row
 * has no odds. After a change they await whenStable, because signal changes are drawn a little
 * later and not at once. The odds helper then reads the buttons as pairs of odd and caption.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { betCatalogue, betPickGroup, esMatch, loadMarkets, position } from '../../../testing/offer';
import { ticketMatch, ticketTip } from '../../../testing/ticket';
import { MatchListCategory } from '../../core/analytics/match-list';
import { PlatformTime } from '../../core/platform-time';
import { ViewTypeService } from '../../core/view/view-type.service';
import { SlipSummary } from '../../ticket/slip-summary';
import { Ticket } from '../../ticket/slip/ticket';
import type { TicketService } from '../../ticket/ticket.service';
import { EsMatchTopComponent } from './es-match-top.component';
import { MarketsInRow } from './markets-in-row';

/**
 * The $h in the label is filled with the home side, which is how a button's title comes to read
 * "Home: 1".
 */
const betPick = (caption: string) => ({
  caption,
  label: `$h: ${caption}`,
  betCode: 'b',
  betPickCode: 'p',
  tipTypeCode: 1,
  tipTypeName: caption,
});
/**
 * Only tip type 1 takes the given odd; 2 and 3 stay at 3 and 4, so two matches made here differ in
 * a single place.
 */
const match = (odd: number) =>
  esMatch({
    betMap: {
      1: { NULL: { s: 'U', ov: odd } },
      2: { NULL: { s: 'U', ov: 3 } },
      3: { NULL: { s: 'U', ov: 4 } },
    },
  });

describe('EsMatchTopComponent', () => {
  let http: HttpTestingController;
  let fixture: ComponentFixture<EsMatchTopComponent>;
  let element: HTMLElement;

  // A threshold of 10,000 gives the phone's layout and 1 the desktop's. Both esMatch and category
  // are required inputs and must be set before the first rendering.
  async function show(responsiveThreshold: number): Promise<void> {
    http = startClient({ properties: { responsiveThreshold } });
    TestBed.inject(ViewTypeService).init();
    fixture = TestBed.createComponent(EsMatchTopComponent);
    element = fixture.nativeElement as HTMLElement;
    fixture.componentRef.setInput('esMatch', match(2));
    fixture.componentRef.setInput('category', MatchListCategory.TOP);
    await fixture.whenStable();
  }

  /** Markets 10 and 20 stand in columns 1 and 2. */
  const marketsArrive = async (...captions: string[]): Promise<void> => {
    // A caption's place gives its tip type: the first goes to 1_S, the third to 3_S.
    const betPickMap = Object.fromEntries(captions.map((caption, at) => [`${at + 1}_S`, betPick(caption)]));
    const groups = [betPickGroup(10, [1, 2]), betPickGroup(20, [3])];
    await loadMarkets(http, betCatalogue(groups, { betPickMap }), [position(10, 1), position(20, 2)]);
    await fixture.whenStable();
  };
  const odds = () =>
    [...element.querySelectorAll('wz-odd button')].map(({ children }) =>
      [...children].map(({ textContent }) => textContent),
    );

  it('fills with odds when the bet definitions arrive late, and renames them when they arrive anew', async () => {
    await show(10_000);
    expect(odds()).toEqual([]);
    await marketsArrive('1', '2', 'Yes');
    expect(odds()).toEqual([
      ['2.00', '1'],
      ['3.00', '2'],
    ]);
    expect(element.querySelector('wz-odd button')?.getAttribute('title')).toBe('Home: 1');

    // Column 2 holds market 20, whose only tip type is 3, so the 4.00 is left alone and takes the
    // new caption.
    fixture.componentRef.setInput('column', 2);
    await marketsArrive('1', '2', 'Da');
    expect(odds()).toEqual([['4.00', 'Da']]);
  });

  it('shows the first markets side by side on the desktop, as many as the list has room for', async () => {
    await show(1);
    await marketsArrive('1', '2', 'Yes');
    // Two tips of market 10 and one of market 20; with room for one market only the first two
    // remain.
    expect(odds()).toHaveLength(3);
    TestBed.inject(MarketsInRow).limit(() => 1);
    await fixture.whenStable();
    expect(odds()).toHaveLength(2);
  });

  it('adds the tips on the slip whose markets it does not show', async () => {
    await show(10_000);
    await marketsArrive('1', '2', 'Yes');
    // Tip 1 belongs to market 10, which is shown, so it is only marked there. Tip 3 belongs to the
    // other column and is added with the slip's 3.5, not the match's 4.
    const tipTypes = [ticketTip(1, 2), ticketTip(3, 3.5)];
    const slip: Ticket = {
      systems: [{ id: 'fix', hits: [1], matches: [{ ...ticketMatch(101, []), tipTypes }] }],
      taxValue: 0,
    };
    TestBed.inject(SlipSummary).follow(signal(slip));
    await fixture.whenStable();
    expect(odds()).toEqual([
      ['2.00', '1'],
      ['3.00', '2'],
      ['3.50', 'Yes'],
    ]);
    expect(element.querySelectorAll('[aria-pressed=true] .tip')).toHaveLength(2);
  });

  it('locks its odds at the kick-off; a tip can still be taken off the slip', async () => {
    await show(10_000);
    await marketsArrive('1', '2', 'Yes');
    const slip: Ticket = {
      systems: [{ id: 'fix', hits: [1], matches: [ticketMatch(101, [2])] }],
      taxValue: 0,
    };
    const summary = TestBed.inject(SlipSummary);
    const removeTip = vi.fn();
    summary.follow(signal(slip), { removeTip } as unknown as TicketService);
    // Moves the platform's time to the kick-off, which closes both odds although the bet map still
    // has them open.
    TestBed.inject(PlatformTime).learn(match(2).kickOffTime);
    await settled();
    await fixture.whenStable();
    expect(odds()).toEqual([
      ['-', '1'],
      ['-', '2'],
    ]);
    // Both buttons are clicked, but only the one whose tip is on the slip leads to a removal.
    for (const button of element.querySelectorAll<HTMLElement>('wz-odd button')) button.click();
    expect(removeTip.mock.calls).toEqual([[101, 1]]);
  });

  it('redraws nothing but the odd that has changed', async () => {
    await show(10_000);
    await marketsArrive('1', '2', 'Yes');
    const changed: (string | null)[] = [];
    // Each record adds the text of the node it touched, so a redraw anywhere else in the row would
    // lengthen the list, even with unchanged text.
    const observer = new MutationObserver((records) => {
      changed.push(...records.map(({ target }) => target.textContent));
    });
    // Watching starts after the markets are drawn, so the list holds only what the new odd causes.
    observer.observe(element, { subtree: true, childList: true, characterData: true, attributes: true });
    fixture.componentRef.setInput('esMatch', match(2.2));
    await fixture.whenStable();
    expect(changed).toEqual(['2.20']);
  });
});
