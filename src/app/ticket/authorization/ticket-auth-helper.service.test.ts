import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { settled, startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { parameters } from '../../../testing/ticket';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { NotificationType } from '../../core/session/user-notification';
import { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { NotificationService } from '../../notifications/notification.service';
import { TicketHelperService } from '../alerts/ticket-helper.service';
import { PaidInSlips } from '../pay-in/paid-in-slips.service';
import { emptyTicket } from '../slip/edits';
import { TicketAuthHelperService } from './ticket-auth-helper.service';

const PATIENCE = 100;

let http: HttpTestingController;
let service: TicketAuthHelperService;
let notifications: NotificationService;
const told: string[] = [];
let covers: number;
/** What the dialog about a changed ticket closes with. */
let decision: unknown;

afterEach(() => vi.useRealTimers());

beforeEach(async () => {
  moveClock();
  told.length = covers = 0;
  const overlays = {
    loading: () => Promise.resolve({ dismiss: () => covers--, cover: covers++ }),
    modal: (_: unknown, { componentProps }: { componentProps: Record<string, string> }) => {
      const { kind, message } = componentProps;
      if (kind) told.push(`${kind}: ${message ?? ''}`);
      return Promise.resolve({ onDidDismiss: () => Promise.resolve({ data: decision }) });
    },
    toast: () => Promise.resolve({ onDidDismiss: () => Promise.resolve() }),
  };
  http = startClient({ parameterValueMap: parameters({ BET_AUTHORIZATION_TIMEOUT: PATIENCE / 1000 }) }, [
    { provide: Overlays, useValue: overlays },
    { provide: MenuController, useValue: {} },
  ]);
  TestBed.inject(UserService).saveIUserInfo({ uuid: 'ann' } as UserInfo);
  void TestBed.inject(AuthStateService).saveToken('token', null, null, null);
  notifications = TestBed.inject(NotificationService);
  notifications.initNotifications();
  service = TestBed.inject(TicketAuthHelperService);
  TestBed.tick();
  await settled();
});

const frameOf = (value: unknown) => ({ headers: { ZIP: 'F' }, body: JSON.stringify(value) });
const notification = (notificationType: NotificationType, ticketUuid: string) => ({
  uuid: `${notificationType} ${ticketUuid}`,
  userUuid: 'ann',
  notificationType,
  title: '',
  body: '',
  createdTime: 1,
  data: { ticketUuid },
});
const tell = (kind: NotificationType, ticketUuid = 't1') => {
  notifications.sendNotificationMessage(frameOf(notification(kind, ticketUuid)));
};
const pass = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

it.each<[NotificationType, unknown, string]>([
  ['BET', null, 'success: ticket.successfully_saved'],
  ['PAYIN_DENIED', null, 'error: user-notification-bet-positive'],
  ['TICKET_ACCEPTED_WITH_CHANGES', { zorbResponseStatus: 'OK', message: 'Placed' }, 'success: Placed'],
  ['TICKET_ACCEPTED_WITH_CHANGES', { zorbResponseStatus: 'ERROR', message: 'Too late' }, 'error: Too late'],
  ['TICKET_ACCEPTED_WITH_CHANGES', undefined, 'warning: nx_ticket.authorization.timeout'],
])('hears %s before the reply to the pay-in', async (kind, data, text) => {
  decision = data;
  const outcomes: boolean[] = [];
  const slips = TestBed.inject(PaidInSlips);
  slips.outcomes.subscribe(({ placed }) => outcomes.push(placed));
  slips.report('t1', 'ann', emptyTicket(5));
  service.listenForOutcome('t1');
  tell('BET', 'other');
  tell(kind);
  await pass(PATIENCE + 20); // The reply may take longer than the patience for the decision.
  await service.handleAuthorizationRequired('t1', false);
  expect([told, covers, outcomes]).toEqual([[text], 0, [text.startsWith('success')]]);
});

it('waits as long as the line is alive, and then leaves later news to the toasts', async () => {
  const alerts = TestBed.inject(TicketHelperService);
  alerts.setTicketUuidInProcessing('t1');
  const wait = service.handleAuthorizationRequired('t1', false);
  for (let time = 0; time < 3; time++) {
    await pass(PATIENCE * 0.6);
    tell('TICKET_ON_AUTH', 'other');
  }
  expect(told).toEqual([]);
  await wait;
  expect([told, covers]).toEqual([['warning: nx_ticket.authorization.timeout'], 0]);
  expect(alerts.getTicketUuidInProcessing()).toBeNull();
});

const tellHistory = () => {
  notifications.sendNotificationHistoryMessage(frameOf([notification('BET', 't1')]));
};
const tellMissing = () => {
  http
    .expectOne(({ url }) => url.endsWith('getTicketByUuid/t1.json'))
    .flush({ ITicket: { creationDate: null } });
};
const toast = () => {
  tell('BET');
};

it.each<[string, () => void, string[]]>([
  ['placed', tellHistory, ['success: ticket.earlier_placed']],
  ['refused', tellMissing, ['error: ticket.earlier_refused']],
  ['placed, unless a toast does', toast, []],
])('tells once the line is back that a bet was %s', async (_, hear, texts) => {
  const end = vi.fn();
  void service.tellOnceKnown('t1', false, { matches: ['Home – Away'], stake: 5 }).then(end);
  await pass(PATIENCE + 20);
  TestBed.inject(LiveMessageProcessorService).handleInitMessage({}, false);
  await settled();
  hear();
  await vi.waitUntil(() => end.mock.calls.length > 0);
  expect([told.map((text) => text.split('<')[0]), covers]).toEqual([texts, 0]);
});

it('finds in the history what was told while the line was broken', async () => {
  const wait = service.handleAuthorizationRequired('t1', false);
  notifications.sendNotificationHistoryMessage(frameOf([notification('BET', 't1')]));
  await wait;
  expect(told).toEqual(['success: ticket.successfully_saved']);
});

it.each([
  ['at once when the page was opened later', false],
  ['in the end when the line was broken', true],
])('finds a change that nobody told, %s', async (_, hasListened) => {
  decision = { zorbResponseStatus: 'OK', message: 'Placed' };
  if (hasListened) service.listenForOutcome('t1');
  const wait = service.handleAuthorizationRequired('t1', false);
  if (hasListened) await pass(PATIENCE + 20);
  const changed = { authorizationChangeValidDueDate: Date.now() + 60_000 };
  http
    .expectOne(({ url }) => url.endsWith('getTicketAuthByUuid/t1.json'))
    .flush({ ITicketList: [{}, changed] });
  await wait;
  expect(told).toEqual(['success: Placed']);
});

it('tells nobody else what became of a ticket', async () => {
  const end = vi.fn();
  void service.handleAuthorizationRequired('t1', false).then(end);
  await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  TestBed.tick();
  await pass(PATIENCE + 20);
  expect([told, covers, end.mock.calls]).toEqual([[], 0, []]);
});
