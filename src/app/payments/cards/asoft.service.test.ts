/*
 * Drives both ways of paying through a fake HTTP backend and compares what the player is told,
 * which steps are recorded and whether the capture callback runs. `start` must come first in each
 * test, since it renews the shared `http`, `told` and `steps`. Each payment then waits for its
 * request to appear, answers it and awaits the end before anything is compared.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { ToldStep, UserSteps } from '../../core/analytics/user-steps';
import { Overlays } from '../../core/overlays/overlays.service';
import { AsoftService } from './asoft.service';

/**
 * Sixteen characters make a key of 16 bytes, a length that AES accepts.
 */
const KEY = btoa('0123456789abcdef');
const card = { number: '9891 0000 0000 0001', holder: 'Ana', securityCode: '123', month: 7, year: 29 };
const deposit = { amount: 12.5, promoCode: '' };

let http: HttpTestingController;
let told: string[];
let steps: ToldStep['kind'][];

// They are loaded when they are needed, which must have ended before the test does.
beforeAll(
  () => Promise.all([import('@ionic/angular/alert-controller'), import('./card-encryption')]),
  60_000,
);

/**
 * Without an argument the client has no key, which is the case of the last test.
 */
function start(asoftMotoPrivateKey?: string): AsoftService {
  told = [];
  steps = [];
  const overlays = { tellOutcome: (message: string) => Promise.resolve(told.push(message)) };
  http = startClient({ properties: { asoftMotoPrivateKey } }, [{ provide: Overlays, useValue: overlays }]);
  TestBed.inject(UserSteps).told.subscribe(({ kind }) => steps.push(kind));
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  return TestBed.inject(AsoftService);
}

const unclear = 'global.error payment.maybe_charged';
/**
 * A refusal with `data` is judged by its codes, one without by its message.
 */
const refused = (data?: object, message?: string) => ({ zorbResponseStatus: 'ERROR', data, message });

// Code 51 is sent as a number here, though the record also allows text. An OK answer that is still
// PENDING, like an empty answer, ends as unclear: the player is told of a possible charge and no
// failed deposit is recorded.
it.each([
  [
    { zorbResponseStatus: 'OK', data: { action: '1', result: 'CAPTURED' } },
    'moto.request.successfull.transaction',
  ],
  [refused({ result: 'NOT CAPTURED', responsecode: 51 }), 'moto.request.transaction.not.authorizes'],
  [refused({ errorCode: 'PY20090' }), 'moto.request.transaction.canceled'],
  [refused({ result: 'NOT CAPTURED', responsecode: '05' }), 'deposit.payment.error_message1'],
  [refused(undefined, 'Not today'), 'Not today'],
  [refused(), 'deposit.payment.error_message1'],
  [{ zorbResponseStatus: 'OK', data: { action: 1, result: 'PENDING' } }, unclear],
  [null, unclear],
])('tells of a card that got the answer %o, and takes no second tap', async (answer, message) => {
  const payments = start(KEY);
  const onCaptured = vi.fn();
  const end = payments.payWithCard(deposit, card, onCaptured);
  void payments.payWithCard(deposit, card, onCaptured);
  // Encryption loads its module first, so the request is not there right after the tap.
  // `expectOne` then also proves that the second tap sent nothing.
  await settled();
  const order = http.expectOne(({ url }) => url.endsWith('/asoft/createMotoPayment.json'));
  expect(order.request.params.get('requestUuid')).toMatch(/^[\da-f-]{36}$/);
  expect(JSON.stringify(order.request.body)).toMatch(
    /^{"amount":12.5,"promoCode":"","encryptedMessage":"[^"]+"}$/,
  );
  order.flush(answer);
  await end;
  expect(told).toEqual([message]);
  expect(steps).toEqual(answer?.zorbResponseStatus === 'ERROR' ? ['deposit failed'] : []);
  expect(onCaptured).toHaveBeenCalledTimes(message.includes('successfull') ? 1 : 0);
});

it('sends nothing of a card without a key, and leads to no page but a web page', async () => {
  const payments = start();
  await payments.payWithCard(deposit, card, () => undefined);
  const end = payments.pay({ amount: 500, promoCode: 'a/b?' }, () => true);
  await settled();
  // The slash and question mark of the promo code have to arrive encoded, or they would change the
  // path.
  const order = http.expectOne(({ url }) => url.endsWith('/asoft/initUrl/500/mobile-web/a%2Fb%3F.json'));
  const data = { browserRedirectionURL: 'javascript:alert(1)', paymentid: '1' };
  order.flush({ ZorbResponse: { zorbResponseStatus: 'OK', data } });
  await end;
  // One entry comes from the card without a key, the other from the refused address. The first
  // sent no request at all.
  expect([told, steps]).toEqual([
    ['global.error', 'global.error'],
    ['deposit failed', 'deposit failed'],
  ]);
});
