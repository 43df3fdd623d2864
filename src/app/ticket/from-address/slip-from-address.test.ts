/*
 * Checks how bets in an address are read and how they get onto the slip. The first table covers
 * the parsing alone. The rest starts a client at an address, answers the request for its matches
 * by hand and looks at the slip, the toasts and the menus. Session storage lasts through a test,
 * so a second start() within one acts as another page load in the same session.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { convertToParamMap, provideRouter, Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslateService } from '@ngx-translate/core';
import { settled, startClient } from '../../../testing/core';
import { betCatalogue, betPickGroup, esMatch, loadMarkets, position } from '../../../testing/offer';
import { parameters } from '../../../testing/ticket';
import { PhoneMenus } from '../../core/overlays/phone-menus';
import { Overlays } from '../../core/overlays/overlays.service';
import { ViewTypeService } from '../../core/view/view-type.service';
import { getMatchesAsArray } from '../slip/ticket';
import { TicketEvents } from '../ticket-events';
import { TicketService } from '../ticket.service';
import { readAddressSlip } from './address-slip';
import { TicketUtilsService } from './ticket-utils.service';

// Names count only as whole numbers other than 0. A bad bet gives null but keeps the match:
// '1-1,85' has no readable odd, and '1-1' has one that isn't above 1. '0812' becomes the id 812,
// but no parameter is called '812', so its bet is null.
it.each([
  [{ lang: 'en', '': '1-2', 0: '1-2', Infinity: '1-2', 1.5: '1-2' }, []],
  [{ 812: '1-1.85' }, [[812, { tipType: 1, odd: 1.85 }]]],
  [{ 812: '1-1.85-x', token: 'a' }, [[812, { tipType: 1, odd: 1.85 }]]],
  [
    { 1: '1', 2: '1-', 3: '1-0', 4: '0-2', 5: 'a-2', 6: '1-1,85', 7: '1-1' },
    [1, 2, 3, 4, 5, 6, 7].map((id) => [id, null]),
  ],
  [{ '0812': '1-1.85' }, [[812, null]]],
])('reads %j', (params, bets) => {
  expect([...readAddressSlip(convertToParamMap(params))]).toEqual(bets);
});

describe('TicketUtilsService', () => {
  const toasts: unknown[] = [];
  let retry: (() => void) | undefined;
  const menus: string[] = [];
  let http: HttpTestingController;

  const pick = { caption: '1', label: '', betCode: '7', betPickCode: '1', tipTypeCode: 1, tipTypeName: '' };
  // There are picks for the tip types 1 and 3 but none for 2, and the loaded markets don't offer
  // 3. Only bets on tip type 1 can reach the slip.
  const catalogue = betCatalogue([betPickGroup(10, [1, 2])], { betPickMap: { '1_S': pick, '3_S': pick } });
  const loadCatalogue = () => loadMarkets(http, catalogue, [position(10, 1)]);
  const go = async (address: string) => {
    await TestBed.inject(Router).navigateByUrl(address);
    await settled();
  };
  const tickets = () => TestBed.inject(TicketService);
  const onSlip = () => getMatchesAsArray(tickets().getTicket()).map(({ code }) => code);
  const kickOffTime = Date.now() + 3_600_000;
  const match = (id: number) => esMatch({ id, matchCode: id, kickOffTime });
  // match() also takes the requests off the backend's list, so each one is seen once.
  const requests = () => http.match(({ url }) => url.endsWith('/favorite/matches/mob'));
  /** Answers the one request that is due. */
  const answer = async (...ids: number[]) => {
    // More than one request fails the test. None at all passes here and gives undefined, which is
    // why tests that expect none look at requests() themselves.
    const [request, ...others] = requests();
    expect(others).toEqual([]);
    request?.flush({ esMatches: ids.map(match) });
    await settled();
    return request?.request.body as unknown;
  };

  async function start(address: string): Promise<void> {
    // Some tests start more than once, so what an earlier start recorded must go.
    toasts.length = menus.length = 0;
    const toast = ({ message }: { message: string }) => {
      toasts.push(message);
      // The toast stays open until the test calls retry(), which closes it with the role of the
      // button for trying again.
      const dismissed = new Promise((resolve) => {
        retry = () => {
          resolve({ role: 'again' });
        };
      });
      return Promise.resolve({ onDidDismiss: () => dismissed });
    };
    const menu = (action: string) => (name: string) => Promise.resolve(menus.push(`${action} ${name}`));
    http = startClient({ parameterValueMap: parameters({ BET_MAX_BROJ_UTAKMICA: 9 }) }, [
      provideRouter([{ path: '**', children: [] }]),
      { provide: Overlays, useValue: { toast } },
      { provide: MenuController, useValue: { open: menu('open'), close: menu('close') } },
    ]);
    TestBed.inject(TranslateService).use('en');
    TestBed.inject(PhoneMenus).arrived();
    // The address is in place before init() runs, as it is after a page load, and the catalogue
    // arrives last.
    await go(address);
    TestBed.inject(TicketUtilsService).init();
    await loadCatalogue();
    await settled();
  }

  beforeEach(() => {
    sessionStorage.clear();
  });

  it('puts on a new slip what is still offered, and tells how much is not', async () => {
    await start('/?1=1-1.5&2=2-1.5&3=3-1.5&4=1-1.5&5=x');
    // Match 9 is on the slip before the answer comes. It has to be gone afterwards, as the address
    // fills a new slip and adds nothing to the old one.
    tickets().addPrematchTipToTicket(1, 2, null, match(9), null);
    // No pick for tip type 2, no market for 3, and the match 4 is gone.
    expect(await answer(1, 2, 3, 5)).toEqual([1, 2, 3, 4, 5]);
    // Match 5 is asked for although its bet can't be read, but it doesn't get onto the slip
    // either.
    expect(onSlip()).toEqual([1]);
    expect(toasts).toEqual(['ticket.link_not_offered']);
    expect(menus).toEqual(['open ticketMenu', 'close sideMenu']);
  });

  it('opens no menu on the desktop, where the slip is in view', async () => {
    // Has to be wide before the view type is worked out, and that before the answer, since filling
    // the slip is what opens the menu.
    vi.stubGlobal('innerWidth', 1720);
    await start('/?1=1-1.5');
    TestBed.inject(ViewTypeService).init();
    await answer(1);
    expect([onSlip(), menus]).toEqual([[1], []]);
    vi.unstubAllGlobals();
  });

  it('tells how much of a long link the slip does not take', async () => {
    const ids = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];
    // Twelve matches are asked for. The twelfth isn't in the answer, which leaves eleven; the slip
    // takes nine, so two are too many. Both facts share one toast.
    await start(`/?${ids.map((id) => `${id}=1-1.5`).join('&')}&12=2-1.5`);
    // The toast holds only the text keys here, so the numbers can be checked only in the call for
    // the text.
    const text = vi.spyOn(TestBed.inject(TranslateService), 'instant');
    await answer(...ids);
    expect([onSlip().length, toasts]).toEqual([9, ['ticket.link_not_offered. ticket.link_too_long']]);
    expect(text).toHaveBeenCalledWith('ticket.link_too_long', { count: 2, total: 12 });
  });

  it('keeps what the player has changed until the address or the language is another', async () => {
    await start('/?1=1-1.5');
    await answer(1);
    tickets().addPrematchTipToTicket(1, 2, null, match(9), null);

    await loadCatalogue();
    await go('/top-offer');
    // `page` is no number and the bet is the same, so this address asks for nothing new, even
    // after a visit to another page.
    await go('/?1=1-1.5&page=2');
    expect(requests()).toEqual([]);
    expect(onSlip()).toEqual([1, 9]);

    // Another language fills the slip anew once its catalogue is there, and match 9, which the
    // player had added, is lost.
    TestBed.inject(TranslateService).use('sr');
    await loadCatalogue();
    await answer(1);
    expect(onSlip()).toEqual([1]);
    await go('/?2=1-1.5');
    await answer(2);
    expect(onSlip()).toEqual([2]);
  });

  it('leaves the slip alone when the page is loaded again, and fills it when the link is followed again', async () => {
    // The type of the navigation entry tells a reload from a followed link. The address and the
    // session stay the same in all three rounds, so the type alone makes the difference: one
    // request, none, one.
    const visit = vi.spyOn(performance, 'getEntriesByType');
    const filled: number[] = [];
    for (const type of ['navigate', 'reload', 'navigate'] as const) {
      visit.mockReturnValue([{ type } as PerformanceNavigationTiming]);
      await start('/?1=1-1.5');
      const due = requests();
      for (const request of due) request.flush({ esMatches: [match(1)] });
      filled.push(due.length);
    }
    expect(filled).toEqual([1, 0, 1]);
    visit.mockRestore();
  });

  // Both events must end the address's claim on the slip, since either way the player is done with
  // it.
  it.each<[string, (events: TicketEvents) => void]>([
    [
      'paid in',
      ({ ticketPayedIn }) => {
        ticketPayedIn.next(tickets().getTicket());
      },
    ],
    [
      'written as an express ticket',
      ({ expressTicketWritten }) => {
        expressTicketWritten.next();
      },
    ],
  ])('never brings a slip again that was %s, not even after a reload', async (_, end) => {
    await start('/?1=1-1.5');
    await answer(1);
    end(TestBed.inject(TicketEvents));
    // A change of language would fill the slip again if the address still counted.
    TestBed.inject(TranslateService).use('sr');
    await loadCatalogue();
    expect(requests()).toEqual([]);

    // The new client knows of the finished slip only through what the session has kept.
    await start('/?1=1-1.5');
    expect(requests()).toEqual([]);
  });

  // The second case is a successful reply with a null body, which has to be treated like a failed
  // request.
  it.each([
    ['fails', { status: 503, statusText: 'Down' }],
    ['is empty', {}],
  ])('leaves the slip as it is when the answer %s, until the player tries again', async (_, reply) => {
    await start('/?1=1-1.5');
    // Shows that the old slip is given up only when a usable answer is there: 9 stays after the
    // failure and gives way to 1 after the retry.
    tickets().addPrematchTipToTicket(1, 2, null, match(9), null);
    requests()[0]?.flush(null, reply);
    await settled();
    expect([toasts, onSlip()]).toEqual([['ticket.link_failed'], [9]]);
    retry?.();
    await settled();
    await answer(1);
    expect(onSlip()).toEqual([1]);
  });
});
