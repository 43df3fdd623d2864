/*
 * Renders played tickets from test data and checks what the player sees: buttons, captions, marks
 * and scores. Every test calls startClient before it creates a component or injects a service.
 * Tests of a single ticket go through `show`, which builds a new component for each set of inputs,
 * while the services of TestBed last for the whole test, so the slip carries over from one
 * component to the next. The tests of the notification and of the list create their components
 * themselves and answer the HTTP requests by hand.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { expect, it } from 'vitest';
import { startClient } from '../../testing/core';
import { playedMatch, playedTicket, playedTip } from '../../testing/played-ticket';
import { parameters } from '../../testing/ticket';
import { UtilsService } from '../core/device/utils.service';
import { PlatformTime } from '../core/platform-time';
import { Overlays } from '../core/overlays/overlays.service';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import { FcmService } from '../notifications/fcm.service';
import { getMatchesAsArray } from '../ticket/slip/ticket';
import { TicketService } from '../ticket/ticket.service';
import { PlayedTicketComponent } from './played-ticket.component';
import { PlayedTicketsAccordionListComponent } from './played-tickets-accordion-list.component';
import { TicketNotificationComponent } from './ticket-notification.component';
import { UserPlayedTicketsService } from './user-played-tickets.service';

const CONFIGURATION = {
  icParams: { showPrePayout: 'true' },
  parameterValueMap: parameters({ B_USE_AUTOMATIC_PREPAYMENT: true }),
};

/**
 * Uses setInput because it updates the signal inputs and marks the OnPush component for checking,
 * then waits until the view has settled.
 */
async function show(inputs: object): Promise<ComponentFixture<PlayedTicketComponent>> {
  const fixture = TestBed.createComponent(PlayedTicketComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return fixture;
}

const element = ({ nativeElement }: ComponentFixture<unknown>) => nativeElement as HTMLElement;

it('offers to copy and to cash out only where the ticket is the user’s to decide about', async () => {
  startClient(CONFIGURATION);
  const ticket = playedTicket();
  const buttons = async (inputs: object) =>
    [...element(await show({ ticket, ...inputs })).querySelectorAll('ion-button')].map(({ textContent }) =>
      textContent.trim(),
    );
  expect(await buttons({})).toEqual(['ticket_status.copy', 'ticket.prepayout.take']);
  expect(await buttons({ ticketScanned: true })).toEqual(['ticket_status.copy']);
  // `isFree` is false without actions and as soon as `ticketAuth` is set. The same ticket is
  // passed as both here, so its mere presence takes the buttons away, not a difference between the
  // two.
  for (const inputs of [{ isContest: true }, { hasActions: false }, { ticketAuth: ticket }])
    expect(await buttons(inputs)).toEqual([]);

  const isMarked = async (inputs: object) =>
    element(await show({ ticket: playedTicket({ prepayment: true }), ...inputs })).querySelector(
      '.cashout-info',
    ) !== null;
  // A contest ticket loses its buttons but keeps the mark of a cash-out; a scanned one doesn't
  // show it.
  expect([await isMarked({ isContest: true }), await isMarked({ ticketScanned: true })]).toEqual([
    true,
    false,
  ]);
});

it('copies what can still be played, and leaves the slip alone once every match has started', async () => {
  const told: string[] = [];
  const toast = ({ message }: { message: string }) => told.push(message);
  // `closeModals` chains a `catch` on `dismissModal`, so the stub has to return a promise.
  startClient(CONFIGURATION, [
    { provide: Overlays, useValue: { toast, dismissModal: () => Promise.resolve() } },
    { provide: MenuController, useValue: { close: () => Promise.resolve(true) } },
  ]);
  const slip = () => getMatchesAsArray(TestBed.inject(TicketService).getTicket()).map(({ code }) => code);
  const copy = async (code: number, waits: number) => {
    const fixture = await show({ ticket: playedTicket({}, [playedMatch({ code })]) });
    // The clock moves after the copy button has been drawn and before the click, so it is the
    // second check, in `copyTicketFromITicket`, that refuses the ticket. 2 * 3_600_000 ms is two
    // hours ahead, when the match has started.
    TestBed.inject(PlatformTime).learn(Date.now() + waits);
    element(fixture).querySelector<HTMLElement>('.toolbar ion-button')?.click();
    return slip();
  };
  // Both calls share one slip and run in this order: match 5 is put on it, then match 6 is refused
  // and 5 stays.
  expect([await copy(5, 0), await copy(6, 2 * 3_600_000)]).toEqual([[5], [5]]);
  expect(told).toEqual(['ticket_status.copied', 'ticket_status.all_started']);
});

it('calls one of several systems in which every match has to win as the slip calls it', async () => {
  startClient(CONFIGURATION);
  const captions = async (...systems: string[]) => {
    const ticketStatusSystem = systems.map((caption, code) => ({
      caption,
      ticketStatusMatch: [playedMatch({ code })],
    }));
    const fixture = await show({ ticket: playedTicket({ ticketStatusSystem }) });
    return [...element(fixture).querySelectorAll('.played-ticket-system-caption')].map(({ textContent }) =>
      textContent.trim(),
    );
  };
  const fix = 'PROFILE.INFO.TICKET.MATCH.FIX';
  // `isFix` repeats the first number through a back reference: 12/12 fits, 2/3 doesn't, and "2,
  // 12/12" fails because the pattern has to cover the whole caption.
  expect(await captions('2/3', '1/1', '12/12', '2, 12/12')).toEqual(['2/3', fix, fix, '2, 12/12']);
  // A lone system keeps its caption, since `isFix` asks for more than one.
  expect(await captions('1/1')).toEqual(['1/1']);
});

it('offers to share only what has a public address and is the user’s own', async () => {
  startClient({
    icParams: {
      ticketStatusShareLink: 'https://tickets.example/',
      'socialSharing.facebookHost': 'https://facebook.example',
    },
  });
  // Has to be set before a component is created, because `isPhoneApp` reads it just once, while
  // the component is built.
  const isBrowser = vi.spyOn(TestBed.inject(UtilsService), 'isPlatformBrowser').mockReturnValue(false);
  const buttons = async (inputs: object) => {
    const fixture = await show({ ticket: playedTicket(), ...inputs });
    const texts = [...element(fixture).querySelectorAll('.toolbar ion-button')].map((button) =>
      button.textContent.trim(),
    );
    const networks = element(fixture).querySelectorAll('wz-ticket-networks ion-button').length;
    return [texts.includes('global.share'), networks];
  };
  expect(await buttons({})).toEqual([true, 1]);
  // An express ticket has an address of its own, which is not configured here.
  for (const inputs of [{ isContest: true }, { hasActions: false }, { isExpress: true }])
    expect(await buttons(inputs)).toEqual([false, 0]);
  // Takes effect because `buttons` builds a new component on each call. In a browser the share
  // button goes, while the one configured network stays.
  isBrowser.mockReturnValue(true);
  expect(await buttons({})).toEqual([false, 1]);
});

it('shows the ticket as the trader has changed it, with every change marked', async () => {
  startClient(CONFIGURATION);
  const changed = playedTicket({ payIn: 5 }, [
    playedMatch({ ticketStatusTipType: [playedTip({ odd: 1.5 })] }),
    playedMatch({ code: 2, deleted: true }),
  ]);
  const fixture = await show({
    ticket: playedTicket({}, [playedMatch(), playedMatch({ code: 2 })]),
    ticketAuth: changed,
  });
  const marked = [...element(fixture).querySelectorAll('.auth-ticket-value-changed')];
  const words = (part: Element) => part.textContent.split(/\s+/).filter(Boolean);
  // Each pair is the old value followed by the trader's: the odds go from 2 to 1.5, the stake from
  // 10 to 5.
  expect(marked.map(words)).toEqual([
    ['2.00', '1.50'],
    ['10.00', '5.00'],
  ]);
  expect(element(fixture).querySelectorAll('del')).toHaveLength(2);
  expect(element(fixture).querySelectorAll('.played-ticket-match--true')).toHaveLength(1);
  expect(element(fixture).querySelectorAll('.ticket-autorization-card li')).toHaveLength(4);
});

it('takes live scores for the matches of the running round only', async () => {
  startClient(CONFIGURATION);
  const fixture = await show({ ticket: playedTicket({ round: 7 }, [playedMatch({ code: 5 })]) });
  const score = () => element(fixture).querySelector('.sides strong')?.textContent;
  // `mc` and `r` repeat the code of the match, 5, and the round of the ticket, 7, which ties the
  // live data to it.
  const header = { mc: 5, r: 7, h: 'Lindrova', s: 'S', ls: 'RUNNING', liv: true, ba: true, kot: Date.now() };
  const result = {
    mc: 5,
    p: 'FIRST_HALF',
    hs: { CURRENT_SCORE: 1 },
    as: { CURRENT_SCORE: 0 },
    lct: Date.now(),
  };
  const store = TestBed.inject(LiveMessageProcessorService);
  store.handleInitMessage({ liveHeaders: [header], liveResults: [result] } as never, false);
  await fixture.whenStable();
  expect(score()).toBe('1:0');
  // The extra millisecond makes this `lct` later than the first one even when both are built
  // within the same millisecond.
  store.handleResultsMessage([{ ...result, hs: { CURRENT_SCORE: 2 }, lct: Date.now() + 1 }] as never);
  await fixture.whenStable();
  expect(score()).toBe('2:0');

  // The match code is still 5, so this shows that the code alone doesn't bring a score: the round
  // has to fit too. The element stays, with empty text.
  fixture.componentRef.setInput('ticket', playedTicket({ round: 6 }, [playedMatch({ code: 5 })]));
  await fixture.whenStable();
  expect(score()).toBe('');
});

it('opens from a notification only what is a ticket, and fetches it again when it has changed', async () => {
  const opened: { ticket: unknown }[] = [];
  const modal = (_: unknown, { componentProps }: { componentProps: { ticket: unknown } }) =>
    Promise.resolve(opened.push(componentProps));
  const toast = vi.fn();
  const http = startClient(CONFIGURATION, [{ provide: Overlays, useValue: { modal, toast } }]);
  const reply = (ITicket: unknown) => {
    http.expectOne(({ url }) => url.endsWith('/profile/getTicketByUuid/t-1.json')).flush({ ITicket });
  };
  const ticket = playedTicket();
  // The answer without a creation date brings the one toast and no dialog; the ticket after it
  // opens.
  for (const found of [{ creationDate: null }, ticket]) {
    const opening = TestBed.inject(FcmService).openTicketNotificationModal('t-1');
    // Comes before `opening` is awaited, which can't finish without its reply.
    reply(found);
    await opening;
  }
  expect(opened).toEqual([{ ticket, isContest: false, ticketStatus: null }]);
  expect(toast).toHaveBeenCalledOnce();

  const fixture = TestBed.createComponent(TicketNotificationComponent);
  fixture.componentRef.setInput('ticket', ticket);
  await fixture.whenStable();
  const isCashedOut = () => element(fixture).querySelector('.cashout-info') !== null;
  // The order matters: the first reply brings the cash-out mark, and the empty second one has to
  // leave the ticket as it was. With null first there would be no mark to keep.
  for (const changed of [{ ...ticket, prepayment: true }, null]) {
    TestBed.inject(UserPlayedTicketsService).reloadPlayedTickets();
    reply(changed);
    await fixture.whenStable();
    expect(isCashedOut()).toBe(true);
  }
});

it('opens one ticket of a list, the one that was tapped last, and fetches it again with every new list', async () => {
  const http = startClient(CONFIGURATION);
  // Test DOMs such as jsdom don't implement this method, so a call to it would throw.
  Element.prototype.scrollIntoView = () => undefined;
  const fixture = TestBed.createComponent(PlayedTicketsAccordionListComponent);
  const tickets = [playedTicket({ uuid: 'a', code: 'A' }), playedTicket({ uuid: 'b', code: 'B' })];
  const setList = async () => {
    // A signal input ignores a value identical to the last one, so only a copied array counts as a
    // new list.
    fixture.componentRef.setInput('tickets', [...tickets]);
    await fixture.whenStable();
  };
  await setList();
  // A static list, taken once: the later taps and checks need the same buttons to survive
  // `setList`.
  const rows = element(fixture).querySelectorAll('button');
  const request = (uuid: string) => http.expectOne(({ url }) => url.endsWith(`/${uuid}.json`));
  const open = () => [...rows].map((row) => row.getAttribute('aria-expanded'));

  rows[0]?.click();
  // Left unanswered, so that the tap on the second row finds a request under way and has to cancel
  // it.
  const overtaken = request('a');
  rows[1]?.click();
  request('b').flush({ ITicket: tickets[1] });
  await fixture.whenStable();
  expect([overtaken.cancelled, open()]).toEqual([true, ['false', 'true']]);

  await setList();
  // The new list loads the open ticket b again; the tap on its own row closes it and cancels that
  // request.
  const again = request('b');
  rows[1]?.click();
  await fixture.whenStable();
  expect([again.cancelled, open()]).toEqual([true, ['false', 'false']]);
});
