/*
 * Tests withdrawals from outside: it starts a whole platform and sends real HTTP requests as a
 * player and as the desk in the shop. The tests share that platform, but each registers players of
 * its own, so balances and open withdrawals don't mix. Besides the replies, they check how money
 * moves between balance and reserve.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { WithdrawalReply } from '../../src/app/payments/withdrawals/withdrawal-records';
import type { NewPlayer } from '../people/accounts';
import { Platform, startPlatform } from '../server';

let platform: Platform;

beforeAll(async () => {
  // Port 0 lets the system pick a free one; the requests take the address from platform.origin.
  platform = await startPlatform({ port: 0 });
});
afterAll(async () => {
  await platform.stop();
});

/** A player, and how that one asks the platform. */
function newPlayer(details: NewPlayer = {}) {
  const { accounts } = platform.world;
  // The details come last, so a test can replace the balance of 100.
  const player = accounts.register({ balance: 100, ...details });
  const { token } = accounts.signIn(player);
  const ask = async <Reply>(path: string, fields?: Record<string, string>): Promise<Reply> => {
    // Without fields this is undefined, and spreading it adds nothing, so the request stays a GET.
    const sent = fields && { method: 'POST', body: new URLSearchParams(fields) };
    const reply = await fetch(`${platform.origin}/zorb${path}`, {
      headers: { 'x-auth-token': token },
      ...sent,
    });
    return (await reply.json()) as Reply;
  };
  // Asks for a payout to a bank account unless the fields say otherwise. The requestUuid is what
  // marks two requests as the same.
  const withdraw = (fields: Record<string, string>, requestUuid = '') =>
    ask<WithdrawalReply>(`/profile/withdrawalRequest.html?requestUuid=${requestUuid}`, {
      wdType: 'BACC',
      bankAcc: 'KS27',
      ...fields,
    });
  // A function, so that each call reads the balance and the reserve as they are then.
  return { player, ask, withdraw, held: () => [player.balance, player.reserved] };
}

const atCounter = async (fields: Record<string, string>): Promise<string> => {
  const body = new URLSearchParams(fields);
  const reply = await fetch(`${platform.origin}/api/betting-shop/payouts`, { method: 'POST', body });
  return reply.text();
};

it('sets the money aside once, and pays it out for the code only', async () => {
  const { player, withdraw, held } = newPlayer();
  const request = { wdType: 'AGENT', locationCode: 'PH-1', amount: '60.5' };
  const reply = await withdraw(request, 'a');
  // The repeat under the same uuid gets the first reply, and the money is set aside once: 100 -
  // 60.5 = 39.5.
  expect([await withdraw(request, 'a'), held()]).toEqual([reply, [39.5, 60.5]]);
  // The balance of 39.5 would cover 1, so it is the open withdrawal that stands in the way.
  expect(await withdraw({ amount: '1' })).toMatchObject({ status: 'ERROR' });

  const uuid = platform.world.withdrawals.of(player)?.uuid ?? '';
  expect(await atCounter({ uuid, code: '1' })).toContain('This is not the code.');
  const code = String(reply.code);
  expect(await atCounter({ uuid, code })).toContain('The money is paid out.');
  expect(await atCounter({ uuid, code })).toContain('no longer open');
  // Paying out empties the reserve and leaves the balance alone, which had dropped when the player
  // asked.
  expect(held()).toEqual([39.5, 0]);
});

it('gives the money back, and only what is there', async () => {
  const { player, ask, withdraw, held } = newPlayer();
  // One cent too much. The refusal must leave nothing open, or the request for exactly 100 would
  // fail as a second one.
  expect(await withdraw({ amount: '100.01' })).toMatchObject({ status: 'ERROR' });
  await withdraw({ amount: '100' });
  expect(held()).toEqual([0, 100]);
  expect(await ask('/profile/withdrawalCancel.json')).toMatchObject({ zorbResponseStatus: 'OK' });
  expect([await ask('/profile/getActiveWithdrawalRequest.json'), held()]).toEqual([null, [100, 0]]);
  // The reply has told it already.
  expect(platform.world.notifications.of(player)).toEqual([]);
  expect(await ask('/profile/withdrawalCancel.json')).toMatchObject({ zorbResponseStatus: 'ERROR' });
});

it('refuses a wrong secret answer, and whoever has shown no documents', async () => {
  const form = { secretQuestion: 'Pet?', secretAnswer: 'Biscuit' };
  const { withdraw } = newPlayer({ form });
  expect(await withdraw({ amount: '10', answer: 'Rex' })).toMatchObject({ status: 'ERROR' });
  // This succeeds only because the wrong answer before it has opened no withdrawal.
  expect(await withdraw({ amount: '10', answer: 'Biscuit' })).toMatchObject({ status: 'OK' });
  expect(await newPlayer({ isVerified: false }).withdraw({ amount: '10' })).toMatchObject({ code: 10567 });
});
