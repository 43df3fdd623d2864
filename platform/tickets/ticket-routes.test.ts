import { randomUUID } from 'node:crypto';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { ITicket } from '../../src/app/played-tickets/played-ticket';
import { steer } from '../control';
import { footballAhead } from '../offer/football-ahead';
import { Platform, startPlatform } from '../server';

let platform: Platform;

beforeAll(async () => {
  platform = await startPlatform({ port: 0, control: true });
});

afterAll(async () => {
  await platform.stop();
});

/** Sends a form, or reads when there is none. */
async function ask(token: string, path: string, form?: Record<string, string>): Promise<unknown> {
  const reply = await fetch(`${platform.origin}/zorb${path}`, {
    headers: { 'x-auth-token': token },
    ...(form ? { method: 'POST', body: new URLSearchParams(form) } : {}),
  });
  return reply.json();
}

it('finds a ticket again whose answer was lost, and cashes it out', async () => {
  const { world } = platform;
  const player = world.accounts.register({ balance: 100 });
  const { token } = world.accounts.signIn(player);
  const code = footballAhead(world)[0]?.matchCode ?? 0;
  const uuid = randomUUID();
  const tips = [{ code: 101, odd: world.offer.odd(code, 101), live: false }];
  const tjson = JSON.stringify({
    payin: 10,
    systems: [{ hits: [1], matches: [{ code, tipTypes: tips }] }],
    uuid,
  });
  const form = { tjson, c: 'false', freeBet: 'false', expressTicketEnable: 'false' };

  await steer(platform.origin, 'interfere', { path: '/zorb/saveTicketForUser', status: 0, done: true });
  await expect(ask(token, '/saveTicketForUser.json', form)).rejects.toThrow();
  await steer(platform.origin, 'behave');
  const { ITicket: ticket } = (await ask(token, `/profile/getTicketByUuid/${uuid}.json`)) as {
    ITicket: ITicket;
  };
  expect(ticket).toMatchObject({ payIn: 10, proposedCashout: 9.5, pTicketStatusSort: 0 });
  expect(await ask(token, '/profile/getTicketByUuid/other.json')).toEqual({
    ITicket: { creationDate: null },
  });
  expect(await ask(token, '/saveTicketForUser.json', form)).toMatchObject({ ticket: { uuid } });

  const request = {
    tuuid: uuid,
    requestUuid: randomUUID(),
    cashoutValue: '9.5',
    token: ticket.prepaymentToken,
  };
  expect(await ask(token, '/ticket/submitPrePayoutRequest.json', request)).toMatchObject({
    zorbResponseStatus: 'OK',
    data: 'payout',
  });
  expect(player.balance).toBe(99.5);
  expect(await ask(token, '/profile/ticketsShort.html', { today: 'today', page: '1' })).toMatchObject({
    tickets: [{ uuid, prepayment: true }],
    hasNext: false,
  });
});
