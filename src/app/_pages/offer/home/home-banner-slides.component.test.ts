/*
 * Drives the banner slides through their HTTP request and reads the odds off the rendered buttons.
 * Each test starts with the market definitions loaded and one picture set, but with the match
 * request still unanswered. The table covers how a line is found, shown and handed to the ticket;
 * the last test covers failed and repeated requests.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../../../testing/core';
import { betCatalogue, betPickGroup, esMatch, loadMarkets, position } from '../../../../testing/offer';
import { EsMatch } from '../../../offer/es-match';
import { SlipSummary } from '../../../ticket/slip-summary';
import { HomeBannerSlidesComponent } from './home-banner-slides.component';

/**
 * The template "{total}" is filled from a line such as "total=2.5", which gives the 2.5 in
 * brackets on the button.
 */
const pick = (caption: string) => ({
  caption,
  label: caption,
  betCode: 'b',
  betPickCode: 'p',
  tipTypeCode: 1,
  tipTypeName: caption,
  displaySpecifiers: '{total}',
});
const open = (odds: Record<string, number>) =>
  Object.fromEntries(Object.entries(odds).map(([line, ov]) => [line, { s: 'U', ov }]));

describe('HomeBannerSlidesComponent', () => {
  let http: HttpTestingController;
  let fixture: ComponentFixture<HomeBannerSlidesComponent>;

  beforeEach(async () => {
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = (): void => undefined;
        disconnect = (): void => undefined;
      },
    );
    http = startClient();
    fixture = TestBed.createComponent(HomeBannerSlidesComponent);
    // The tip types are out of order on purpose, as the buttons must come out sorted. No market
    // here has tip type 9, so it must drop out without a trace.
    const iImage = { id: 1, fileType: '.png', matchId: 1, sport: 'S', tipTypeToken: '9#2#1' };
    fixture.componentRef.setInput('homeImages', [{ iImage }]);
    const groups = [betPickGroup(10, [3]), { ...betPickGroup(20, [1, 2]), handicapParam: 'line' }];
    const betPickMap = { '1_S': pick('Under'), '2_S': pick('Over') };
    const positions = [position(10, 1), position(20, 2), position(30, 3)];
    // The component sends no request before the bet definitions are ready. The markets are loaded
    // under the same key that the component asks for.
    await loadMarkets(http, betCatalogue(groups, { betPickMap }), positions, 'MOBILE_PREMATCH_SPECIAL');
    await fixture.whenStable();
  });
  afterEach(() => {
    vi.unstubAllGlobals();
  });

  // Fails unless exactly one such request is waiting, so it also guards against requests sent
  // twice.
  const request = () => http.expectOne(({ url }) => url.endsWith('/matchMapForTipTypes'));
  const shows = async (match: Partial<EsMatch>) => {
    request().flush({ 1: esMatch(match) });
    await fixture.whenStable();
  };
  const odds = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('wz-odd button')].map(({ children }) =>
      [...children].map(({ textContent }) => textContent).join(' '),
    );

  // In turn: two lines in a betMap, of which 2.5 must be offered for both tip types; a flat match
  // whose line comes from the parameter that the market's handicapParam names; a tip type without
  // odds and a match without a line; no odds at all.
  it.each<[Partial<EsMatch>, string[], string | null]>([
    [
      {
        betMap: {
          1: open({ 'total=1.5': 3, 'total=2.5': 1.8 }),
          2: open({ 'total=1.5': 1.3, 'total=2.5': 1.9 }),
        },
      },
      ['1.80 Under (2.5)', '1.90 Over (2.5)'],
      'total=2.5',
    ],
    [{ odds: { 1: 1.7, 2: 2.1 }, params: { line: 3.5 } }, ['1.70 Under (3.5)', '2.10 Over (3.5)'], '3.5'],
    [{ odds: { 2: 2.1 } }, ['2.10 Over'], null],
    [{ odds: null }, [], null],
  ])('of %o it offers %o, and bets on the line %s', async (match, expected, line) => {
    await shows(match);
    expect(odds()).toEqual(expected);
    if (expected.length === 0) return;
    const added = vi.fn();
    // Runs the callback at once on an object that has just the spied method, so the click can be
    // checked without a real ticket.
    vi.spyOn(TestBed.inject(SlipSummary), 'change').mockImplementation((change) => {
      change({ addPrematchTipToTicket: added } as never);
    });
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('wz-odd button')?.click();
    // The third argument is the line: the full "total=2.5" for a betMap, though the button shows
    // only 2.5.
    expect(added.mock.lastCall?.[2]).toBe(line);
  });

  it('keeps the matches when they cannot be asked for anew', async () => {
    await shows({ odds: { 1: 1.7 } });
    fixture.componentRef.setInput('timesAsked', 1);
    await fixture.whenStable();
    // The old odds must outlive the error, and the next request must still go out: an error that
    // reached the outer stream would end it.
    request().flush('', { status: 500, statusText: 'Broken' });
    await fixture.whenStable();
    expect(odds()).toEqual(['1.70 Under']);
    fixture.componentRef.setInput('timesAsked', 2);
    await fixture.whenStable();
    await shows({ odds: { 1: 1.6 } });
    expect(odds()).toEqual(['1.60 Under']);
  });
});
