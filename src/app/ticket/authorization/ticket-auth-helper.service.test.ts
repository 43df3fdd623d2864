/*
 * Plays the platform's side of a ticket that isn't decided at once and checks which outcome the
 * player is told. Real notification and decision services run over a mocked HTTP backend, while
 * the overlays are replaced by fakes that count covers, close dialogs with prepared answers and
 * hold toasts open. Tests feed in notifications, a returning line or replies to look-ups, in
 * different orders around the start of the wait. The state shared through the variables below is
 * set up anew before each test, except for answers, which a test fills itself when a dialog is
 * due.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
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
import { Outcome, TicketAuthHelperService } from './ticket-auth-helper.service';

/**
 * Milliseconds, whereas the parameter is given in seconds: 100 / 1000 sets 0.1.
 */
const PATIENCE = 100;

let http: HttpTestingController;
let service: TicketAuthHelperService;
let notifications: NotificationService;
/**
 * How many loading covers are on the screen. It has to be back at 0 when a wait is over.
 */
let covers: number;
/** What the dialogs about a changed ticket close with, one by one. */
let answers: unknown[];
/**
 * Runs as a dialog opens, so that a test can let something happen before the player's answer.
 */
let beforeAnswer: () => void;
/**
 * Ends the toast shown last. Until it is called, that toast counts as still being read.
 */
let closeToast: () => void;

beforeEach(async () => {
  moveClock();
  covers = 0;
  beforeAnswer = () => undefined;
  const overlays = {
    // The count rises while this object is being built, thus as soon as the cover is asked for,
    // and falls with dismiss.
    loading: () => Promise.resolve({ dismiss: () => covers--, cover: covers++ }),
    modal: () => {
      beforeAnswer();
      // Each dialog takes the next answer. With none left the data is undefined, which the service
      // reads as 'time is up'.
      return Promise.resolve({ onDidDismiss: () => Promise.resolve({ data: answers.shift() }) });
    },
    toast: () => Promise.resolve({ onDidDismiss: () => new Promise<void>((end) => (closeToast = end)) }),
  };
  http = startClient({ parameterValueMap: parameters({ BET_AUTHORIZATION_TIMEOUT: PATIENCE / 1000 }) }, [
    { provide: Overlays, useValue: overlays },
  ]);
  // The user's uuid matches the userUuid of the notifications made below.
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

/**
 * Stands for the first message after a connection, upon which the tests expect open tickets to be
 * looked up.
 */
const lineIsBack = () => {
  TestBed.inject(LiveMessageProcessorService).handleInitMessage({}, false);
};
const find = (path: string) => http.expectOne(({ url }) => url.endsWith(path));
/**
 * The record of a ticket that the trader has changed, with a minute left for the player to answer.
 */
const tellChange = () => {
  find('getTicketAuthByUuid/t1.json').flush({
    ITicketList: [{}, { authorizationChangeValidDueDate: Date.now() + 60_000 }],
  });
};
/**
 * A record without a creation date, which the tests expect to be taken as a refusal.
 */
const tellMissing = () => {
  find('getTicketByUuid/t1.json').flush({ ITicket: { creationDate: null } });
};
const tellHistory = () => {
  notifications.sendNotificationHistoryMessage(frameOf([notification('BET', 't1')]));
};

it.each<[NotificationType, unknown, Outcome]>([
  ['BET', null, { word: 'placed' }],
  ['PAYIN_DENIED', null, { word: 'refused' }],
  [
    'TICKET_ACCEPTED_WITH_CHANGES',
    { zorbResponseStatus: 'OK', message: 'Placed' },
    { word: 'placed', message: 'Placed' },
  ],
  ['TICKET_ACCEPTED_WITH_CHANGES', { zorbResponseStatus: 'ERROR' }, { word: 'refused', message: undefined }],
  ['TICKET_ACCEPTED_WITH_CHANGES', 'time is up', { word: 'no answer' }],
])('hears %s before the reply to the pay-in', async (kind, answer, outcome) => {
  answers = [answer];
  service.listenForOutcome('t1');
  // News of another ticket must not decide this one.
  tell('BET', 'other');
  tell(kind);
  await pass(PATIENCE + 20); // The reply may take longer than the patience for the decision.
  expect(await service.handleAuthorizationRequired('t1')).toEqual(outcome);
  expect(covers).toBe(0);
});

it('waits as long as the line is alive', async () => {
  const end = vi.fn();
  const wait = service.handleAuthorizationRequired('t1').then(end);
  // Three rounds of 60 ms make 180 ms, well over the patience of 100. Yet the wait goes on, since
  // a message arrives in each round, even if about another ticket.
  for (let time = 0; time < 3; time++) {
    await pass(PATIENCE * 0.6);
    tell('TICKET_ON_AUTH', 'other');
  }
  expect([end.mock.calls, covers]).toEqual([[], 1]);
  // Now the line stays silent, so the patience runs out and the cover goes.
  await wait;
  expect([end.mock.calls, covers]).toEqual([[[{ word: 'no answer' }]], 0]);
});

it.each<[string, () => void, Outcome]>([
  ['a refusal', tellMissing, { word: 'refused' }],
  ['a change', tellChange, { word: 'placed', message: 'Placed' }],
  ['a bet that is placed', tellHistory, { word: 'placed' }],
])('looks %s up as soon as the line is back', async (_, answer, outcome) => {
  answers = [{ zorbResponseStatus: 'OK', message: 'Placed' }];
  service.listenForOutcome('t1');
  lineIsBack(); // Even before the reply.
  const wait = service.handleAuthorizationRequired('t1');
  const started = Date.now();
  await settled();
  answer();
  expect(await wait).toEqual(outcome);
  // Being faster than the patience shows that the look-up gave the outcome, not the end of the
  // wait.
  expect(Date.now() - started).toBeLessThan(PATIENCE);
});

it('waits on after a lost reply to the player’s answer, and asks again when that has not arrived', async () => {
  // One for each of the two dialogs: the first opens on the notification, the second after the
  // record still shows the change.
  answers = ['reply is lost', 'reply is lost'];
  service.listenForOutcome('t1');
  tell('TICKET_ACCEPTED_WITH_CHANGES');
  const wait = service.handleAuthorizationRequired('t1');
  // The lost reply has started a new wait. Once its patience is over, the record is asked for, and
  // tellChange answers that request.
  await pass(PATIENCE + 20);
  tellChange();
  await settled();
  tell('BET');
  expect(await wait).toEqual({ word: 'placed' });
  // No answer left over proves that the dialog was opened twice, and no cover has stayed behind.
  expect([answers, covers]).toEqual([[], 0]);
});

it('believes that a bet is placed although a repeated request was refused', async () => {
  service.listenForOutcome('t1');
  tell('TICKET_ACCEPTED_WITH_CHANGES');
  answers = [{ zorbResponseStatus: 'ERROR', message: 'This ticket is not waiting for you any more' }];
  // The bet is heard of as placed while the dialog opens, so openTicketAuthModal finds that word
  // when it comes to weigh the ERROR reply.
  beforeAnswer = () => {
    tell('BET');
  };
  expect(await service.handleAuthorizationRequired('t1')).toEqual({ word: 'placed' });
});

it.each<[string, () => void, Outcome]>([
  ['the history', tellHistory, { word: 'placed' }],
  ['the record', tellMissing, { word: 'refused' }],
])('finds in %s what a break has swallowed, however late', async (_, answer, outcome) => {
  const late = service.lateOutcome('t1', true);
  // Longer than the patience, which must not end a late wait as it ends the one under the cover.
  await pass(PATIENCE + 20);
  lineIsBack();
  await settled();
  answer();
  expect(await late).toEqual(outcome);
});

it('counts an outcome as told once its toast has shown', async () => {
  const end = vi.fn();
  tell('BET', 'other');
  void service.lateOutcome('t1', true).then(end);
  tell('BET');
  await pass(PATIENCE);
  // The decision is known, but the toast is still open, so the late outcome is held back.
  expect(end).not.toHaveBeenCalled();
  closeToast();
  await vi.waitUntil(() => end.mock.calls.length > 0);
  expect(end).toHaveBeenCalledWith({ word: 'placed', isToasted: true });
});

it('tells nobody else what became of a ticket', async () => {
  const end = vi.fn();
  void service.handleAuthorizationRequired('t1').then(end);
  await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  TestBed.tick();
  await pass(PATIENCE + 20);
  // The cover is taken away, but the promise never settles: openTicketAuthModal and outcomeOf both
  // return one without an end for a player who left.
  expect([covers, end.mock.calls]).toEqual([0, []]);
});
