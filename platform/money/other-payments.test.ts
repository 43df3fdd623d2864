/*
 * Tries transfers, vouchers and phone deposits over HTTP, against one platform started for all the
 * tests. They share two players and a clock, and run in order: each expects the balances that the
 * one before has left, so none can be moved or run alone.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Player, Session } from '../people/accounts';
import { Platform, startPlatform } from '../server';

let platform: Platform;
/**
 * Both are undefined until `beforeAll` has run, which is why they are read with `?.` later.
 */
let [sender, receiver]: { player: Player; session: Session }[] = [];

beforeAll(async () => {
  // Port 0 lets the system pick a free one; `platform.origin` then tells the address.
  platform = await startPlatform({ port: 0 });
  const { accounts } = platform.world;
  // The sender starts with 50, the receiver with nothing.
  [sender, receiver] = [50, 0].map((balance) => {
    const player = accounts.register({ balance });
    return { player, session: accounts.signIn(player) };
  });
});

afterAll(async () => {
  await platform.stop();
});

/**
 * Posts go out as forms, except to `/mpay`, which gets JSON like the other methods. For a form,
 * `fetch` sets the content type itself. A GET has no fields, and `JSON.stringify(undefined)` is
 * undefined, so it has no body.
 */
async function ask(by: typeof sender, method: string, path: string, fields?: object): Promise<unknown> {
  const isForm = method === 'POST' && !path.startsWith('/mpay');
  const body = isForm ? new URLSearchParams(fields as Record<string, string>) : JSON.stringify(fields);
  const headers = {
    'x-auth-token': by?.session.token ?? '',
    ...(!isForm && fields && { 'content-type': 'application/json' }),
  };
  return (await fetch(`${platform.origin}/zorb${path}`, { method, headers, body })).json();
}

const captcha = () => platform.world.captchas.answer();
const held = () => [sender?.player.balance, receiver?.player.balance];

it('moves money between players once, for whoever brings the code in time', async () => {
  const offer = async (amount: number) => {
    const reply = await ask(sender, 'GET', `/profile/transfer/${amount}.json`);
    return (reply as { zorbResponse: { zorbResponseStatus: string; message: string } }).zorbResponse;
  };
  const take = (tan: string, answer = captcha()) =>
    ask(receiver, 'POST', '/profile/transfer/confirm.html', { tan, captcha: answer });

  // One cent more than the sender has.
  expect(await offer(50.01)).toMatchObject({ zorbResponseStatus: 'ERROR' });
  const { message: code } = await offer(12.5);
  const answer = captcha();
  // Used up beforehand, so the first try fails on the captcha. The code must survive that, as the
  // next try takes the money with it.
  platform.world.captchas.use(answer);
  expect(await take(code, answer)).toEqual({ zorbResponse: { zorbResponseStatus: 'CAPTCHA_ERROR' } });
  expect(await take(code)).toMatchObject({ transferRequest: { amount: 12.5, currency: { ccy: 'EUR' } } });
  expect(await take(code)).toMatchObject({ zorbResponse: { zorbResponseStatus: 'ERROR' } });

  const { message: late } = await offer(10);
  // One millisecond past three minutes.
  platform.world.clock.jump(180_001);
  expect(await take(late)).toMatchObject({ zorbResponse: { zorbResponseStatus: 'ERROR' } });
  // 50 - 12.5 is 37.5: neither the repeated code nor the late offer of 10 has changed anything.
  expect(held()).toEqual([37.5, 12.5]);
});

it('pays a voucher once, and answers a repeated request as before', async () => {
  const activate = (uuid: string, code: string, pin = '0427') =>
    ask(receiver, 'POST', `/profile/activateVoucher.json?requestUuid=${uuid}`, { code, pin });
  const paid = await activate('a', '001234');
  expect(paid).toMatchObject({ zorbResponseStatus: 'OK' });
  expect(await activate('a', '001234')).toEqual(paid);
  // Each has its own uuid, so none is answered from the first reply: a code already paid, another
  // code, and a pin without its leading zero.
  for (const [uuid, code, pin] of [
    ['b', '001234'],
    ['c', '1230'],
    ['d', '9999', '427'],
  ] as const)
    expect(await activate(uuid, code, pin)).toMatchObject({ zorbResponseStatus: 'ERROR' });
  // The voucher brought 20 once: 12.5 + 20.
  expect(held()).toEqual([37.5, 32.5]);
});

it('pays in from a phone by the code that it was sent, within five minutes', async () => {
  const create = () =>
    ask(receiver, 'POST', '/mpay/deposit/create.json', { phoneNumber: '0641230042', amount: '10' });
  const confirm = async (otp: string) => {
    // The list is newest first, so this is the deposit created last.
    const [request] = (await ask(receiver, 'GET', '/mpay/deposit/all.json')) as { uuid: string }[];
    const depositUuid = request?.uuid;
    return ask(receiver, 'POST', '/mpay/deposit/confirm.json', { depositUuid, otp });
  };
  expect(await create()).toMatchObject({ resp: 0 });
  // The last two digits aren't enough; all four are compared, zeros included.
  expect(await confirm('42')).toMatchObject({ resp: 1 });
  expect(await confirm('0042')).toMatchObject({ resp: 0 });
  // A new order, because the first is paid and would be refused whatever the time.
  await create();
  platform.world.clock.jump(300_001);
  expect(await confirm('0042')).toMatchObject({ resp: 1 });
  // 32.5 + 10, from the one deposit confirmed in time.
  expect(held()).toEqual([37.5, 42.5]);
});
