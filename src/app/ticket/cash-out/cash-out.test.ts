/*
 * Runs cash-outs through the helper service, with overlays, notifications and ticket alerts
 * replaced by recorders. A test starts a cash-out, takes hold of its one HTTP request, and then
 * decides in which order the reply and the pushed notifications arrive. What the player would have
 * seen ends up in `questions`, `offers` and `alerts.told`, while `waiting` and `reloads` count
 * open loading indicators and requested reloads. All of this state is shared by the tests and set
 * anew before each of them. The last test leaves the service aside and checks the countdown
 * component by a faked clock.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { Subject } from 'rxjs';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { parameters } from '../../../testing/ticket';
import { PlatformTime } from '../../core/platform-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { NotificationData, NotificationType, UserNotification } from '../../core/session/user-notification';
import { NotificationService } from '../../notifications/notification.service';
import { UserPlayedTicketsService } from '../../played-tickets/user-played-tickets.service';
import { TicketHelperService } from '../alerts/ticket-helper.service';
import { PrepayoutHelperService } from './prepayout-helper.service';
import { TabletPrepaymentCountdownComponent } from './tablet-prepayment-countdown.component';

let http: HttpTestingController;
let service: PrepayoutHelperService;
/**
 * Pushes a processed notification to whoever listens at that moment.
 */
let news: Subject<UserNotification>;
let unread: Subject<number>;
/**
 * The history of notifications. It is consulted when `unread` emits, which is how a missed push is
 * found.
 */
let stored: UserNotification[];
let questions: string[];
let answer: 'confirm' | 'cancel';
let offers: unknown[];
/**
 * The data with which the offer's modal closes. Undefined means that it closed without a decision.
 */
let offerReply: unknown;
let waiting: number;
let reloads: number;
let isToasted: boolean;

const alerts = {
  told: [] as string[],
  inProcessing: null as string | null,
  ticketAlert(header: string, message: string, kind: string) {
    this.told.push(`${header}: ${message} (${kind})`);
    // A dismissed alert leaves 'gives way' in the same list, so the tests can check whether it
    // went before or after another message.
    return Promise.resolve({ dismiss: () => this.told.push('gives way') });
  },
  setTicketUuidInProcessing(uuid: string | null) {
    this.inProcessing = uuid;
  },
};

// A cash-out loads them first, which may take longer than any test waits.
beforeAll(
  () => Promise.all([import('@ionic/angular/alert-controller'), import('./ticket-prepayment.component')]),
  60_000,
);

beforeEach(() => {
  moveClock();
  // New subjects for each test keep listeners that an earlier test left open from hearing this
  // one's news.
  [news, unread, stored] = [new Subject(), new Subject(), []];
  [questions, offers, offerReply, answer] = [[], [], undefined, 'confirm'];
  [waiting, reloads, isToasted] = [0, 0, true];
  [alerts.told, alerts.inProcessing] = [[], null];
  const overlays = {
    alert: ({ message }: { message: string }) => {
      questions.push(message);
      return Promise.resolve({
        onDidDismiss: () => Promise.resolve({ role: answer }),
        dismiss: () => undefined,
      });
    },
    // Goes up when an indicator is shown and down when it is dismissed, so 0 at the end proves
    // that none was left over the page.
    loading: () => {
      waiting++;
      return Promise.resolve({ dismiss: () => Promise.resolve(waiting--) });
    },
    // The loader in the first argument is never called, so a test sees the properties of an offer
    // but no rendered component.
    modal: (_: unknown, { componentProps }: { componentProps: unknown }) => {
      offers.push(componentProps);
      return Promise.resolve({ onDidDismiss: () => Promise.resolve({ data: offerReply }) });
    },
  };
  const notifications = {
    getProcessedNotificationSubject: () => news,
    getUnreadNotifications: () => unread,
    getAllNotifications: () => Promise.resolve(stored),
    hasToasted: () => Promise.resolve(isToasted),
  };
  http = startClient({ parameterValueMap: parameters({ BET_AUTHORIZATION_TIMEOUT: 30 }) }, [
    { provide: Overlays, useValue: overlays },
    { provide: NotificationService, useValue: notifications },
    { provide: TicketHelperService, useValue: alerts },
  ]);
  service = TestBed.inject(PrepayoutHelperService);
  TestBed.inject(UserPlayedTicketsService)
    .getReloadPlayedTicketsObservable()
    .subscribe(() => reloads++);
});

const about = (notificationType: NotificationType, data: NotificationData): UserNotification => ({
  uuid: 'n',
  userUuid: 'u',
  notificationType,
  title: '',
  body: 'Paid.',
  createdTime: 0,
  data,
});

/** Starts a cash-out of 9 and waits for its request. */
async function start(value: number | null = 9): Promise<{ end: Promise<void>; request: TestRequest }> {
  // `end` must not be awaited before the request has been answered, because the cash-out waits for
  // that reply. It is handed out inside an object since an async function would otherwise wait for
  // it itself.
  const end = service.submitPrePayoutAlert('t', value, 'token');
  await settled();
  return { end, request: http.expectOne(({ url }) => url.endsWith('/submitPrePayoutRequest.json')) };
}

const fieldsOf = ({ request }: TestRequest): string => String(request.body);

const ACCEPTED = { zorbResponseStatus: 'OK', message: 'Wait', data: 'authorization' };

it('asks first, and then starts one cash-out at a time', async () => {
  answer = 'cancel';
  await service.submitPrePayoutAlert('t', 9, 'token');
  expect(alerts.inProcessing).toBeNull();
  // Fails if a request is open, so this shows that a declined question sends nothing.
  http.verify();

  answer = 'confirm';
  const { end, request } = await start(null);
  await service.submitPrePayoutAlert('t', 9, 'token');
  // Two questions for three calls: the first comes from the cancelled cash-out, the second from
  // the running one, and the call made meanwhile asks nothing. Without a value the question names
  // no amount.
  expect(questions).toEqual(['ticket.prepayout.take: 9.00 ', 'ticket.prepayout.take']);
  // A missing value is sent as an empty field, not as the word null. The request's uuid is new
  // each time, so only its form is checked.
  expect(fieldsOf(request)).toMatch(/^tuuid=t&requestUuid=[\da-f-]{36}&cashoutValue=&token=token$/);
  expect([alerts.inProcessing, service.isRunning(), waiting]).toEqual(['t', true, 1]);
  // The data 'payout' means that the money is already paid, so the cash-out ends here without any
  // notification.
  request.flush({ zorbResponseStatus: 'OK', message: 'Paid', data: 'payout' });
  await end;
  expect([service.isRunning(), waiting, reloads]).toEqual([false, 0, 1]);
  expect(alerts.told).toEqual(['Cashout: Paid (success)']);
});

it('leaves nothing of a cash-out to the next player', async () => {
  const authState = TestBed.inject(AuthStateService);
  void authState.saveToken('ann', null, 'ann', null);
  const { end, request } = await start();
  request.flush(ACCEPTED);
  await settled();
  // The request is accepted but no answer has come, so the indicator is still up when the player
  // changes.
  expect(waiting).toBe(1);

  void authState.saveToken('bob', null, 'bob', null);
  await end;
  // The change of player ends the wait by itself: the indicator goes, and the outcome is told to
  // nobody.
  expect([service.isRunning(), waiting, alerts.told]).toEqual([false, 0, []]);
});

it.each([
  ['refused', { zorbResponseStatus: 'ERROR', message: 'No' }, 'Cashout: No (error)'],
  ['refused without a word', { zorbResponseStatus: 'ERROR' }, 'Cashout: prepayout.not_paid (error)'],
  ['lost', null, 'global.ticket: nx_ticket.cashout.timeout (warning)'],
  ['of a session that has ended', 401, 'Cashout: form.signed_out (error)'],
])('tells and reloads when the request is %s', async (_, reply, told) => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { end, request } = await start();
  // A number in the table is an HTTP status, an object is a reply of the platform, and null is a
  // broken connection.
  if (typeof reply === 'number') request.flush({}, { status: reply, statusText: 'Refused' });
  else if (reply) request.flush(reply);
  else request.error(new ProgressEvent('error'));
  await end;
  expect([alerts.told, waiting, reloads]).toEqual([[told], 0, 1]);
});

// The last three rows end in the same warning for different reasons: the expiry is an answer that
// ends the wait, while news of another ticket or of an unrelated type is not heard at all.
it.each<[NotificationType, NotificationData, told: string, reloads: number]>([
  ['PAYOUT', { ticketUuid: 't' }, 'Paid. (success)', 1],
  ['PREPAYMENT_APPROVED', { ticketUuid: 't' }, 'prepayout.payout_please_wait (success)', 0],
  ['PREPAYMENT_CONFIRM_EXPIRED', { ticketUuid: 't' }, 'nx_ticket.cashout.timeout (warning)', 0],
  ['PAYOUT', { ticketUuid: 'other' }, 'nx_ticket.cashout.timeout (warning)', 0],
  ['DIRECT', { ticketUuid: 't' }, 'nx_ticket.cashout.timeout (warning)', 0],
])('ends with %s about %o, even when that is faster than the reply', async (kind, data, told, expected) => {
  const { end, request } = await start();
  // Comes before the reply on purpose. It would be lost if the service began to listen only after
  // the request was accepted.
  news.next(about(kind, data));
  request.flush(ACCEPTED);
  await end;
  expect([alerts.told, waiting, reloads]).toEqual([[`global.ticket: ${told}`], 0, expected]);
});

it('has an approved ticket fetched again once the money has followed', async () => {
  const { end, request } = await start();
  news.next(about('PREPAYMENT_APPROVED', { ticketUuid: 't' }));
  request.flush(ACCEPTED);
  await end;
  news.next(about('PAYOUT', { ticketUuid: 'other' }));
  // The approval itself reloads nothing, and neither does a payout of another ticket.
  expect(reloads).toBe(0);
  news.next(about('PAYOUT', { ticketUuid: 't' }));
  await settled();
  // No subscription is left once the payout has been heard.
  expect([reloads, news.observed]).toEqual([1, false]);
});

it.each([true, false])('tells of a payout that follows a warning, by a toast: %s', async (byToast) => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  isToasted = byToast;
  const { end, request } = await start();
  request.error(new ProgressEvent('error'));
  await end;
  expect(alerts.inProcessing).toBeNull();
  news.next(about('PAYOUT', { ticketUuid: 't' }));
  await settled();
  const paid = 'global.ticket: Paid. (success)';
  // The first entry is the warning itself. If a toast has already told of the payout, the warning
  // only goes away; otherwise the good news is shown first and the warning goes after it.
  expect(alerts.told.slice(1)).toEqual(byToast ? ['gives way'] : [paid, 'gives way']);
  // One reload comes from the failed request and one from the payout.
  expect(reloads).toBe(2);
});

it('tells once of a payout when a second cash-out of the ticket has brought it', async () => {
  isToasted = false;
  const first = await start();
  first.request.flush(ACCEPTED);
  // Ends with a warning, and its listener goes on waiting for the money.
  await first.end;
  const second = await start();
  second.request.flush(ACCEPTED);
  news.next(about('PAYOUT', { ticketUuid: 't' }));
  await second.end;
  await settled();
  // Had the first cash-out kept listening, it would have told of the same payout again and
  // dismissed its warning.
  expect(alerts.told.slice(1)).toEqual(['global.ticket: Paid. (success)']);
});

it('finds the payout in the history when the push was missed', async () => {
  const { end, request } = await start();
  request.flush(ACCEPTED);
  // The other ticket's payout comes first, so taking simply the first payout of the history would
  // not be enough.
  stored = [about('PAYOUT', { ticketUuid: 'other' }), about('PAYOUT', { ticketUuid: 't' })];
  unread.next(1);
  await end;
  expect(alerts.told).toEqual(['global.ticket: Paid. (success)']);
});

it.each([
  [{ zorbResponseStatus: 'ERROR', message: 'Over' }, 'Over (error)'],
  [{ zorbResponseStatus: 'OK' }, 'prepayout.paid (success)'],
  [undefined, 'nx_ticket.authorization.timeout (warning)'],
])('lets the player decide about another amount: %o', async (reply, told) => {
  offerReply = reply;
  const { end, request } = await start();
  // The service makes this uuid itself, so it has to be read from the request before a
  // notification can refer to it.
  const requestUuid = new URLSearchParams(fieldsOf(request)).get('requestUuid') ?? '';
  request.flush(ACCEPTED);
  // There is no `ticketUuid` here: the offer is matched by `prepaymentUuid` alone, and the ticket
  // is filled in from the request. Amount and deadline come as text and reach the modal as
  // numbers.
  const data = { prepaymentUuid: requestUuid, proposedPayout: '7.5', requestDeadline: '99' };
  await settled();
  news.next(about('PREPAYMENT_CONFIRM_REQUIRED', data));
  await end;
  expect(offers).toEqual([
    { ticketUuid: 't', prepaymentUuid: requestUuid, proposedPayout: 7.5, requestDeadline: 99 },
  ]);
  expect([alerts.told, reloads]).toEqual([[`global.ticket: ${told}`], 1]);
});

it('counts an offer down, and ends one whose end cannot be read at once', async () => {
  // `setTimeout` is not in the list and stays real, so waiting for the fixture does not depend on
  // the moved clock.
  vi.useFakeTimers({ toFake: ['Date', 'performance', 'setInterval', 'clearInterval'] });
  TestBed.inject(PlatformTime).learn(Date.now());
  const timeouts: number[] = [];
  const show = async (date: number) => {
    const fixture = TestBed.createComponent(TabletPrepaymentCountdownComponent);
    fixture.componentRef.setInput('date', date);
    const started = Date.now();
    fixture.componentInstance.cashoutTimeout.subscribe(() => timeouts.push(Date.now() - started));
    await fixture.whenStable();
    return fixture;
  };
  // Destroyed before the next one is shown, and `splice` empties the list, so the last check sees
  // only the second countdown.
  (await show(NaN)).destroy();
  expect(timeouts.splice(0)).toEqual([0]);
  await show(Date.now() + 12_300);
  vi.advanceTimersByTime(13_500);
  // The countdown ends on a full second: 12.3 seconds are over at the 13th tick, not before the
  // deadline. The extra half second would reveal neither a 14th tick nor a need for one, but a
  // second report by then would show.
  expect(timeouts).toEqual([13_000]);
});
