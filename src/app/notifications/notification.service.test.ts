/*
 * Drives the notification service with encoded frames and checks what comes out: toasts, stored
 * history, unread counts, balances and deposits. The services are real except for the overlays,
 * whose toasts are recorded in `toasts` and stay open until a test closes them, and HTTP, which
 * the tests answer by hand. The setup saves a user before the service starts, because the history
 * is looked up by that user's uuid. Much of the work goes on after a frame has been taken, so the
 * tests wait for results instead of reading them at once.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../testing/core';
import { BalanceService } from '../account/balance.service';
import { Overlays } from '../core/overlays/overlays.service';
import { AuthStateService } from '../core/session/auth-state.service';
import { UserInfo } from '../core/session/user-info';
import { UserNotification } from '../core/session/user-notification';
import { UserService } from '../core/session/user.service';
import { TicketHelperService } from '../ticket/alerts/ticket-helper.service';
import { DepositMessage, NotificationService } from './notification.service';

const USER = 'u-1';

let http: HttpTestingController;
let service: NotificationService;
let toasts: { message: unknown; color: unknown; close: () => void }[];
let unread: number[];

const news = (uuid: string, fields: Partial<UserNotification> = {}): UserNotification => ({
  uuid,
  userUuid: USER,
  notificationType: 'BET',
  title: 'Ticket',
  body: `Body ${uuid}`,
  createdTime: 1000,
  ...fields,
});
const frame = (value: unknown) => ({ headers: { ZIP: 'F' }, body: JSON.stringify(value) });
const history = async () => (await service.getAllNotifications())?.map(({ uuid }) => uuid);

beforeEach(async () => {
  toasts = [];
  const toast = ({ message, color }: Record<string, unknown>) => {
    // The promise's executor runs synchronously, so `close` is already the resolver when the toast
    // is recorded. `dismiss` shares it: a toast taken away at the end of a session frees the queue
    // just as one that the user closes.
    let close = (): void => undefined;
    const closed = new Promise<void>((resolve) => {
      close = resolve;
    });
    toasts.push({ message, color, close });
    return Promise.resolve({ onDidDismiss: () => closed, dismiss: close });
  };
  http = startClient({}, [{ provide: Overlays, useValue: { toast } }]);
  TestBed.inject(UserService).saveIUserInfo({ uuid: USER } as UserInfo);
  service = TestBed.inject(NotificationService);
  service.initNotifications();
  unread = [];
  service.getUnreadNotifications().subscribe((count) => unread.push(count));
  await settled();
});

it('says no later than after some seconds whether a toast has told the news', async () => {
  vi.useFakeTimers();
  const heard: UserNotification[] = [];
  service.getProcessedNotificationSubject().subscribe((one) => heard.push(one));
  for (const uuid of ['a', 'b']) service.sendNotificationMessage(frame(news(uuid)));
  await vi.advanceTimersByTimeAsync(100);
  const answers: boolean[] = [];
  // The service finds a toast by the identity of the notification object, so the question must be
  // asked with the very objects that were heard, not with equal copies.
  for (const one of heard) void service.hasToasted(one).then((answer) => answers.push(answer));
  // 'a' is in view and answers true. 'b' waits behind it, and its patience of 5000 runs from the
  // question: still open after 4000, false by 6000.
  await vi.advanceTimersByTimeAsync(4000);
  expect(answers).toEqual([true]);
  await vi.advanceTimersByTimeAsync(2000);
  expect(answers).toEqual([true, false]);
});

it('shows one toast at a time, and survives what it cannot read', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  await TestBed.inject(AuthStateService).saveToken('one', null, null, null);
  service.sendNotificationMessage(frame(news('a')));
  // Each of these parses but isn't a notification: null and the two primitives are no objects, and
  // `{}` lacks `notificationType`.
  for (const bad of [null, 7, {}, 'text']) service.sendNotificationMessage(frame(bad));
  service.sendNotificationMessage({ headers: {}, body: 'neither packed nor plain' });
  service.sendNotificationMessage(frame(news('b', { notificationType: 'TICKET_ON_AUTH', data: null })));
  service.sendNotificationMessage(frame(news('c', { notificationType: 'PAYIN_DENIED' })));
  service.sendNotificationMessage(frame(news('d', { notificationType: 'TRANSFER_RECEIVED' })));
  // The slip tells of this one by itself.
  TestBed.inject(TicketHelperService).setTicketUuidInProcessing('t');
  service.sendNotificationMessage(frame(news('e', { data: { ticketUuid: 't' } })));

  await vi.waitFor(() => {
    expect(toasts).toHaveLength(1);
  });
  for (const count of [2, 3]) {
    // The next toast waits for `onDidDismiss` of the one before, so the count grows by one for
    // each toast closed. The third, 'c', is left open for the sign-out below.
    toasts.at(-1)?.close();
    await vi.waitFor(() => {
      expect(toasts).toHaveLength(count);
    });
  }
  expect(toasts.map(({ message, color }) => [message, color])).toEqual([
    ['Body a', 'success'],
    ['Body b', 'warning'],
    ['Body c', 'danger'],
  ]);
  // Toasting and storing are decided apart: 'b' and 'c' are shown but not of a stored kind, 'd' is
  // stored without a toast, and 'e' is stored although its toast was held back.
  expect(await history()).toEqual(['e', 'd', 'a']);

  // Neither the one in view nor what still waits is for whoever comes after a sign-out.
  service.sendNotificationMessage(frame(news('f')));
  // The end of the session dismisses 'c', which lets 'f' have its turn. It was queued under the
  // token 'one', finds 'next' and gives way without a toast, so the fourth is 'g'.
  await TestBed.inject(AuthStateService).saveToken('next', null, null, null);
  service.sendNotificationMessage(frame(news('g')));
  await vi.waitFor(() => {
    expect(toasts.at(-1)?.message).toBe('Body g');
  });
  expect(toasts).toHaveLength(4);
});

it('keeps the newest twenty, whatever arrives at the same time, and counts what was not seen', async () => {
  const remembered = Array.from({ length: 30 }, (_, index) => news(`r${index}`, { createdTime: index }));
  // With its time of 5000 it would head the list, but JSON drops the undefined body, and an entry
  // without a text is not stored.
  const incomplete = { ...news('incomplete', { createdTime: 5000 }), body: undefined };
  service.sendNotificationHistoryMessage(frame([incomplete, ...remembered]));
  service.sendNotificationMessage(frame(news('live')));
  service.sendNotificationMessage(frame(news('live')));
  void service.getNotificationHistory();
  // The request goes out only after the user has been read asynchronously, so it is looked for
  // until it is there.
  await vi.waitFor(() => {
    http
      .expectOne(({ url }) => url.endsWith('/user/notifications'))
      .flush([news('missed', { createdTime: 2000 }), news('gift', { notificationType: 'IUSER_GIFT' })]);
  });
  await vi.waitFor(async () => {
    expect((await history())?.slice(0, 3)).toEqual(['missed', 'live', 'r29']);
  });
  // Twenty remain: 'missed', 'live' once in spite of its two frames, and r29 down to r12. The gift
  // isn't of a stored kind.
  expect(await history()).toHaveLength(20);
  expect(unread.at(-1)).toBe(20);

  await service.clearNumberOfUnreadNotifications();
  // r12 to r29 are still held and keep their read mark. r0 to r11 are added as unread, but sort to
  // the end and fall to the limit.
  service.sendNotificationHistoryMessage(frame(remembered));
  await vi.waitFor(() => {
    expect(unread.at(-1)).toBe(0);
  });
  await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  expect(await service.getAllNotifications()).toBeNull();
});

it('takes a pushed balance only when it is newer', () => {
  const balances = TestBed.inject(BalanceService);
  const held = () => balances.getInternetBalanceSubject().value?.balance;
  const push = (lscn: unknown, balance: number, accountType = 'INTERNET') => {
    const data = { accountType, lscn: lscn as string, balance };
    service.sendNotificationMessage(frame(news('x', { notificationType: 'IUSER_ACCOUNT_BALANCE', data })));
    return held();
  };
  expect(push(undefined, 30)).toBe(30);
  // Numbers are compared, not strings, or '10' would lose to '9'. The first push replaces a
  // balance that came without a number; after '10', an older, an equal and an unreadable number
  // change nothing, and the last belongs to another account.
  expect([
    push('9', 50),
    push('10', 40),
    push('9', 50),
    push('10', 60),
    push('?', 70),
    push(99, 1, 'FB'),
  ]).toEqual([50, 40, 40, 40, 40, 40]);
});

it('reports a deposit once the record that tells whether it is the first is kept', async () => {
  await TestBed.inject(AuthStateService).saveToken('one', null, null, null);
  const deposits: DepositMessage[] = [];
  service.getDepositMessageAsObservable().subscribe((deposit) => deposits.push(deposit));
  for (const data of [
    { accountType: 'INTERNET', amount: '20', depositAccount: 'CARD', depositUuid: 'd' },
    { accountType: 'FB', amount: 5, transactionSubType: 'VOUCHER' },
    { accountType: 'FB', amount: 5 },
    undefined,
  ]) {
    service.sendNotificationMessage(frame(news('x', { notificationType: 'DEPOSIT', data })));
  }
  const voucher = { amount: 5, paymentChannel: 'VOUCHER' };
  // The voucher needs no record and is told synchronously. The card deposit waits for the user's
  // record, and the other two report nothing.
  expect(deposits).toEqual([voucher]);

  const record = () => http.expectOne(({ url }) => url.endsWith('iUserInfo.json'));
  record().flush({ uuid: USER, firstDepositDate: 7 });
  await settled();
  expect(await TestBed.inject(UserService).getIUserInfo()).toMatchObject({ firstDepositDate: 7 });
  const card = { amount: 20, paymentChannel: 'CARD', internetDeposit: { userUuid: USER, depositUuid: 'd' } };
  expect(deposits).toEqual([voucher, card]);

  const data = { accountType: 'INTERNET', amount: 1 };
  service.sendNotificationMessage(frame(news('y', { notificationType: 'DEPOSIT', data })));
  // Without the record the deposit isn't reported at all, so the count stays at two.
  record().error(new ProgressEvent('error'));
  await settled();
  expect(deposits).toHaveLength(2);
});
