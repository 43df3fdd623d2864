/*
 * Runs card payments over HTTP against a platform started for these tests, from the order through
 * the firm's page to the player's balance. The tests share one player and build on each other: the
 * balance goes from 10 to 30, 45 and 50, so their order matters and none passes alone.
 */
import { createCipheriv } from 'node:crypto';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { MonriFormData, PaymentOrderReply } from '../../src/app/payments/cards/card-records';
import type { Player, Session } from '../people/accounts';
import { Platform, startPlatform } from '../server';
import { cardProperties } from './cards';

let platform: Platform;
let session: Session;
let player: Player;

beforeAll(async () => {
  // Port 0 lets the system choose a free one, so the tests don't collide with a running platform.
  platform = await startPlatform({ port: 0 });
  player = platform.world.accounts.register({ balance: 10 });
  session = platform.world.accounts.signIn(player);
});

afterAll(async () => {
  await platform.stop();
});

async function ask<Reply>(path: string, init: RequestInit = {}): Promise<Reply> {
  const headers = { 'x-auth-token': session.token, 'content-type': 'application/json' };
  const reply = await fetch(`${platform.origin}/zorb${path}`, { headers, ...init });
  return (await reply.json()) as Reply;
}

/**
 * Redirects are not followed, so that a test can read the location header itself.
 */
const toFirm = (path: string, fields: Record<string, string>) =>
  fetch(`${platform.origin}/api/card-firm/${path}`, {
    method: 'POST',
    body: new URLSearchParams(fields),
    redirect: 'manual',
  });

it('takes an order at Monri once, whoever asks and pays twice', async () => {
  const order = () =>
    ask<MonriFormData>('/bank/payin.json?amount=20&requestUuid=a', { method: 'POST', body: '{}' });
  const fields = await order();
  // The same requestUuid has to give the same order, not a second one.
  expect(await order()).toEqual(fields);
  const sent = Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, value ?? '']));
  // One altered field is enough for the firm to name it and offer no choice.
  expect(await (await toFirm('monri', { ...sent, amount: '1' })).text()).toContain('The field amount');
  expect(await (await toFirm('monri', sent)).text()).toContain('20.00');
  const uuid = fields.order_number ?? '';
  // Just the first decision may count: 10 plus 20 is 30, with neither a second payment nor a
  // refusal after it.
  for (const decision of ['pay', 'pay', 'refuse']) await toFirm(`monri/${uuid}`, { decision });
  expect(player.balance).toBe(30);
  expect(await ask('/bank/requests/all.json')).toMatchObject([{ uuid, status: 0 }]);
});

it('sends the player back from the hosted page, with what is known of the payment', async () => {
  const { payment } = await ask<PaymentOrderReply>('/initPayment/15/true.json');
  const uuid = payment?.oid ?? '';
  const { headers } = await toFirm(`hosted/${uuid}`, { decision: 'late' });
  expect(headers.get('location')).toBe(payment?.okUrl);
  const status = () => ask(`/checkTransaction.json?reqUuid=${uuid}`);
  expect(await status()).toMatchObject({ depositRequest: { status: 1 } });
  // A late payment is still at status 1 until the platform's clock has moved on a minute and the
  // orders are refreshed.
  platform.world.clock.jump(60_000);
  platform.world.orders.refresh();
  expect(await status()).toMatchObject({ depositRequest: { status: 0 } });
  expect(player.balance).toBe(45);
});

it('reads the data of a card that only it can read', async () => {
  const key = Buffer.from(String(cardProperties.asoftMotoPrivateKey), 'base64');
  const pay = (cardNumber: string) => {
    // AES-256 takes a key of 32 bytes, and ECB uses no initialization vector, hence the null.
    const cipher = createCipheriv('aes-256-ecb', key, null);
    const card = { cardName: 'A B', cardNumber, cvv2: '123', expYear: 2099, expMonth: 7 };
    const encryptedMessage = cipher.update(JSON.stringify(card), 'utf8', 'base64') + cipher.final('base64');
    const body = JSON.stringify({ amount: 5, promoCode: '', encryptedMessage });
    return ask('/asoft/createMotoPayment.json', { method: 'POST', body });
  };
  expect(await pay('9891000000000001')).toMatchObject({ data: { action: 1, result: 'CAPTURED' } });
  // The second card is turned down, so 45 grows by one payment of 5.
  expect(await pay('9891000000000002')).toMatchObject({ zorbResponseStatus: 'ERROR' });
  expect(player.balance).toBe(50);
});
