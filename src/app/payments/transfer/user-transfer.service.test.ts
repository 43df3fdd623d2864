/*
 * Checks how long a code is shown, how an amount is told, and that a code and its alert go when
 * the session ends. Overlays are spied on where a message matters, and requests are answered by
 * hand.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserTransferService } from './user-transfer.service';

// The service loads it ahead, which must have ended before the test does.
beforeAll(() => import('@ionic/angular/alert-controller'), 60_000);

it('shows a code for its full time, and to nobody else', async () => {
  // The clocks are faked along with the timers, so that advancing moves the time which the code is
  // measured against.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date', 'performance'] });
  startClient();
  const transfers = TestBed.inject(UserTransferService);
  transfers.setCode('001234', 10);
  vi.advanceTimersByTime(100_000);
  // The second code starts its own 180 seconds at 100,000, and so lasts until 280,000; by the time
  // of the first it would end at 180,000.
  transfers.setCode('005678', 10);
  vi.advanceTimersByTime(179_999);
  expect(transfers.getCode()).toBe('005678');
  // From 279,999 to 280,001, just past the end.
  vi.advanceTimersByTime(2);
  expect(transfers.getCode()).toBeNull();

  const session = TestBed.inject(AuthStateService);
  await session.saveToken('a', 'b', 'c', 'd');
  transfers.setCode('009012', 10);
  await session.saveToken(null, null, null, null);
  expect(transfers.getCode()).toBeNull();
});

it('tells an amount in the currency that it was sent in', async () => {
  // Another currency than that of the reply, so a message in the client's own would fail the test.
  const http = startClient({ ccyForDisplay: 'EUR' });
  const tell = vi.spyOn(TestBed.inject(Overlays), 'tellOutcome').mockResolvedValue({} as HTMLIonAlertElement);
  // Awaited only after the flush: the order can't end before its request is answered.
  const activated = TestBed.inject(UserTransferService).activate('001234', 'a person', () => undefined);
  http
    .expectOne(({ url }) => url.endsWith('/profile/transfer/confirm.html'))
    .flush({
      zorbResponse: { zorbResponseStatus: 'OK' },
      transferRequest: { amount: 500, currency: { ccy: 'din' } },
    });
  await activated;
  // "din" has become RSD, and the text key stands for its text.
  expect(tell.mock.lastCall?.[0]).toBe('profile_transfer._success 500.00 RSD');
});

it('takes the alert that says a code away with its player', async () => {
  const http = startClient();
  const alert = { dismiss: vi.fn() };
  vi.spyOn(TestBed.inject(Overlays), 'tellOutcome').mockResolvedValue(
    alert as unknown as HTMLIonAlertElement,
  );
  const session = TestBed.inject(AuthStateService);
  await session.saveToken('a', 'b', 'c', 'd');
  const sent = TestBed.inject(UserTransferService).send(10, () => undefined);
  http
    .expectOne(({ url }) => url.endsWith('/profile/transfer/10.json'))
    .flush({ zorbResponse: { zorbResponseStatus: 'OK', message: '001234' } });
  await sent;
  // The end of the order leaves the code on the screen; only the end of the session takes it away.
  expect(alert.dismiss).not.toHaveBeenCalled();
  await session.saveToken(null, null, null, null);
  expect(alert.dismiss).toHaveBeenCalled();
});
