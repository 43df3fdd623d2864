/*
 * Follows a Monri deposit from the order sent to the platform up to the form handed over for
 * posting. The platform is a fake HTTP backend, and messages to the player are collected in
 * `told`. One test covers an accepted order in three languages, the other the cases where no form
 * may be handed over.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { settled, startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { MONRI_FIELDS, MonriFormData } from './card-records';
import { MonriPaymentService } from './monri-payment.service';

/**
 * The promo code holds characters with a meaning in a query: & and # have to be sent as %26 and
 * %23, or the code would be cut short.
 */
const deposit = { amount: 12.5, useSavedCard: true, promoCode: 'a&b=#' };

let http: HttpTestingController;
let told: string[];

// The service loads it ahead, which must have ended before the test does.
beforeAll(() => import('@ionic/angular/alert-controller'), 60_000);

/**
 * Each call empties `told` and replaces `http`, so a test that starts twice sees only the messages
 * since the second start.
 */
function start(monriFormUrl: string): MonriPaymentService {
  told = [];
  const overlays = { tellOutcome: (message: string) => Promise.resolve(told.push(message)) };
  const icParams = { monriFormUrl, monriTokenizeCards: 'visa' };
  http = startClient({ icParams }, [{ provide: Overlays, useValue: overlays }]);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  return TestBed.inject(MonriPaymentService);
}

/**
 * Fails unless exactly one such request is open, and so also catches an order sent twice.
 */
const nextOrder = () => http.expectOne(({ url }) => url.endsWith('/bank/payin.json'));

it.each([
  ['sr_ME', 'me'],
  ['ba', 'bs'],
  ['en', 'en'],
])('hands over every field in its order, and calls the language %s "%s"', async (language, name) => {
  const payments = start('https://monri.example/form');
  TestBed.inject(TranslateService).use(language);
  const forms: MonriFormData[] = [];
  const end = payments.pay(deposit, (form) => forms.push(form));
  // The order goes out only after pending work has run, so looking for it at once would find
  // nothing.
  await settled();
  const order = nextOrder();
  expect(order.request.urlWithParams).toMatch(
    /\?amount=12.5&useSavedCard=true&promoCode=a%26b=%23&requestUuid=/,
  );
  expect(order.request.headers.get('tokenizeParams')).toBe('visa');
  // The reply has four fields, out of order and with language "de". The form must still hold every
  // name of MONRI_FIELDS in sequence, with the language taken from the client.
  order.flush({ order_number: '7', digest: 'signed', amount: '1250', language: 'de' });
  await end;
  expect(Object.keys(forms[0] ?? {})).toEqual([...MONRI_FIELDS]);
  expect(forms).toMatchObject([{ order_number: '7', digest: 'signed', amount: '1250', language: name }]);
  expect(told).toEqual([]);
});

it('orders nothing without an address to post to, and tells why an order was refused', async () => {
  const handOver = vi.fn();
  await start('').pay(deposit, handOver);
  // Throws if any request is still open, which proves that nothing was ordered.
  http.verify();
  expect(told).toEqual(['global.error']);

  const payments = start('https://monri.example/form');
  // Only the 500 that brings an `order_info` has its text shown. An empty body, or the same field
  // in a 404, leads to the general error.
  for (const [status, body] of [
    [500, { order_info: 'Your limit is 100' }],
    [500, null],
    [404, { order_info: 'No text for players' }],
  ] as const) {
    const end = payments.pay(deposit, handOver);
    await settled();
    nextOrder().flush(body, { status, statusText: 'Refused' });
    await end;
  }
  expect(told).toEqual(['Your limit is 100', 'global.error', 'global.error']);
  // Covers both starts, as they share the one mock.
  expect(handOver).not.toHaveBeenCalled();
});
