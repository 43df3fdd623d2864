/*
 * Tests the withdrawal service against a fake HTTP backend, with overlays, balance, notifications
 * and socket replaced by small stubs. Before each test a player is signed in and the service is
 * created, so it is already asking for the active request when the test begins. The tests then
 * answer requests, found by the end of their path, and compare what the service holds with the
 * messages gathered in `told`. `news` and `account` play the changes that come from elsewhere.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { BalanceService } from '../../account/balance.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserNotification } from '../../core/session/user-notification';
import { UserService } from '../../core/session/user.service';
import { WebsocketService } from '../../core/socket/websocket.service';
import { NotificationService } from '../../notifications/notification.service';
import { WithdrawalService } from './withdrawal.service';

let http: HttpTestingController;
let service: WithdrawalService;
let told: string[];
let news: Subject<Partial<UserNotification>>;
const account = signal<{ balance: number; reserved: number } | null>(null);

const ACTIVE = '/getActiveWithdrawalRequest.json';
/**
 * `match` takes what it finds out of the controller's list, so a request is handed out once.
 * Cancelled ones are skipped because answering them would throw.
 */
const ask = (end: string) => http.match(({ url }) => url.endsWith(end)).filter(({ cancelled }) => !cancelled);
/**
 * Settles first so that pending effects and promises can send the request, and again so that the
 * service has taken in the reply. Among several waiting, the oldest gets the answer.
 */
const answer = async (end: string, reply: object | null): Promise<void> => {
  await settled();
  const [request] = ask(end);
  if (!request) throw new Error(`Nobody has asked for ${end}`);
  request.flush(reply);
  await settled();
};
/**
 * The amount is a string on purpose: `isOpen` has to convert it before comparing.
 */
const partners = (additionalInfo: string | null) => ({
  uuid: 'r',
  amount: '60',
  depositAccount: 'ACKRILA',
  additionalInfo,
});

beforeAll(() => import('@ionic/angular/alert-controller'), 60_000);

beforeEach(async () => {
  told = [];
  news = new Subject();
  account.set({ balance: 100, reserved: 0 });
  // Resolves at once, so sending can end without anybody closing a message.
  const tellOutcome = (_: string, message: string) => Promise.resolve(told.push(message));
  http = startClient({}, [
    { provide: Overlays, useValue: { tellOutcome } },
    { provide: BalanceService, useValue: { account, refresh: () => undefined } },
    { provide: NotificationService, useValue: { getProcessedNotificationSubject: () => news } },
    { provide: WebsocketService, useValue: { getReloadSubject: () => new Subject() } },
  ]);
  await TestBed.inject(AuthStateService).saveToken('t', null, null, null);
  // The cast lets a record with nothing but a uuid pass for a whole one.
  TestBed.inject(UserService).saveIUserInfo({ uuid: 'u' } as never);
  service = TestBed.inject(WithdrawalService);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  await settled();
});

it('forgets what it held after an outcome, even when nobody can say what is open now', async () => {
  await answer(ACTIVE, null);
  expect([service.load.status(), service.request()]).toEqual(['resolved', null]);
  const order = { amount: 60, wdType: 'BACC', locationCode: '', bankAcc: 'KS27', answer: '' } as const;
  const end = service.send(service.requestMoney(order, () => undefined));
  // Sent while the first is still under way; of the two, one message is expected in the end.
  void service.send(service.requestMoney(order, () => undefined));
  await answer('/withdrawalRequest.html', { status: 'OK', msg: 'Sent' });
  await end;
  await settled();
  // The outcome has changed the parameters of the resource, so it asks anew. When this fails, the
  // older value must not come back.
  ask(ACTIVE)[0]?.error(new ProgressEvent('error'));
  await settled();
  expect([told, service.load.status(), service.request()]).toEqual([['Sent'], 'error', null]);
});

it('offers another try when nobody says who the player is', async () => {
  const find = vi.spyOn(TestBed.inject(UserService), 'findIUserInfo').mockResolvedValue(null);
  await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
  service.enter();
  await settled();
  expect([service.load.status(), service.load.error()]).toEqual(['error', expect.any(Error)]);
  // A promise that never resolves holds the second try under way, so the test can see that the
  // earlier error is gone.
  find.mockReturnValue(new Promise(() => undefined));
  service.load.reload();
  expect([service.load.status(), service.load.error()]).toEqual(['loading', undefined]);
});

it('follows what changes elsewhere, and keeps what it holds when asking fails', async () => {
  await answer(ACTIVE, { uuid: 'r', amount: 60 });
  news.next({ notificationType: 'WITHDRAWAL' });
  await settled();
  // Unlike after an outcome, the parameters are the same here, so a failure leaves the request "r"
  // in place.
  ask(ACTIVE)[0]?.error(new ProgressEvent('error'));
  await settled();
  expect(service.request()?.uuid).toBe('r');
  // The service skips the first reserved amount it sees, so it takes this step from 0 to 60 to
  // make it ask again.
  account.set({ balance: 100, reserved: 60 });
  // Without an amount, `Number(undefined)` is NaN, which isn't above 0, so this reply counts as no
  // request.
  await answer(ACTIVE, { uuid: 'r' });
  expect(service.request()).toBeNull();
});

// Just the first case has both the partner's account and a place with an id. A place without an
// id, broken JSON, no JSON and another account all have to fall back to the platform's own path.
it.each([
  [partners('{"location":{"id":7}}'), '/ackrila/external/cancel/request.json'],
  [partners('{"location":{"name":"Kiosk"}}'), '/profile/withdrawalCancel.json'],
  [partners('{"location'), '/profile/withdrawalCancel.json'],
  [partners(null), '/profile/withdrawalCancel.json'],
  [{ uuid: 'r', amount: 60, depositAccount: 'MPAY' }, '/profile/withdrawalCancel.json'],
])('cancels %o where it was made', async (request, path) => {
  await answer(ACTIVE, request);
  const end = service.cancel();
  await answer(path, { zorbResponseStatus: 'ERROR', message: 'Too late' });
  await end;
  expect(told).toEqual(['Too late']);
});

// The details stay the same throughout, so whether the request number is kept depends on the
// cancelling alone.
it('sends the same anew to a phone once the player has cancelled what came of a lost answer', async () => {
  const uuids: string[] = [];
  const send = (fails: boolean) =>
    service.send(
      async (sendOrder, requestUuid) => {
        uuids.push(requestUuid);
        await sendOrder(fails ? throwError(() => new Error('Lost')) : of('Sent'));
        return {};
      },
      { amount: '20', phoneNumber: '0641' },
    );
  await answer(ACTIVE, { uuid: 'r', amount: 20 });
  await send(true);
  await send(true);
  // Each lost answer made the service forget and ask again. Cancelling needs a request in view, or
  // it would send nothing.
  await answer(ACTIVE, { uuid: 'r', amount: 20 });
  const end = service.cancel();
  await answer('/profile/withdrawalCancel.json', { zorbResponseStatus: 'OK' });
  await end;
  await send(false);
  // Replaces each number by the position where it first occurs. The two lost tries share one,
  // giving 0 and 0; cancelling changes the identity of the order, so the third has a new one,
  // first seen at 2.
  expect(uuids.map((uuid) => uuids.indexOf(uuid))).toEqual([0, 0, 2]);
});

it('says that nothing was sent when the session has ended, also before the account was saved', async () => {
  const order = { amount: 60, wdType: 'BACC', locationCode: '', bankAcc: 'KS27', answer: '' } as const;
  const request = service.requestMoney(order, () => undefined);
  const saving = service.afterSaving({ bankAccount: 'KS27', password: 'p' }, request);
  for (const [sent, path] of [
    [request, '/withdrawalRequest.html'],
    [saving, '/iUserForm.json'],
  ] as const) {
    const end = service.send(sent);
    await settled();
    // The service also reads the player's form under this path for its own data, so the newest
    // request is the one that belongs to the saving.
    ask(path).at(-1)?.flush(null, { status: 401, statusText: 'Not signed in' });
    await end;
  }
  // A refusal while saving is thrown on, so it ends in the same message as a refused order and not
  // in the one for an unconfirmed saving.
  expect(told).toEqual(['form.signed_out', 'form.signed_out']);
});

it('saves the account in the record as it is now, which may be newer than the page', async () => {
  await answer('/iUserForm.json', { secretQuestion: 'Old' });
  const save = service.afterSaving({ bankAccount: 'KS27', password: 'p' }, () => Promise.resolve({}));
  void service.send(save);
  // The second reading, made by the saving itself. The body must carry "New" from here and not the
  // "Old" that the service already holds.
  await answer('/iUserForm.json', { secretQuestion: 'New' });
  const [saved] = ask('/saveIUserForm.html');
  expect(saved?.request.body).toEqual({ secretQuestion: 'New', bankAccount: 'KS27', password: 'p' });
});
