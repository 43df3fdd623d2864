/*
 * Plays through the life of a ticket over HTTP, against a platform started once for the whole run,
 * and checks that the world's own tickets are reproducible. The first two tests share that
 * platform and what they leave in it, so they register their own players and bet on matches at
 * different places in the list. They also reach into its world directly, to read odds, plan the
 * answer to a pay-in or look at a balance.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { ITicket } from '../../src/app/played-tickets/played-ticket';
import type { ContestRankListMap } from '../../src/app/_pages/tickets/contest/contest';
import { steer } from '../control';
import { footballAhead } from '../offer/football-ahead';
import { Platform, startPlatform } from '../server';
import { World } from '../world';

let platform: Platform;

beforeAll(async () => {
  // Port 0 lets the system pick a free port, so the tests read the address from `platform.origin`.
  platform = await startPlatform({ port: 0, control: true });
});

afterAll(async () => {
  await platform.stop();
});

/** Sends a form, or reads when there is none. A visitor has no token. */
async function ask(token: string, path: string, form?: Record<string, string>): Promise<unknown> {
  const reply = await fetch(`${platform.origin}/zorb${path}`, {
    headers: token ? { 'x-auth-token': token } : {},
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
  // The odd comes from the offer itself, as a differing one would be refused while `c` is false.
  const tips = [{ code: 101, odd: world.offer.odd(code, 101), live: false }];
  const tjson = JSON.stringify({
    payin: 10,
    systems: [{ hits: [1], matches: [{ code, tipTypes: tips }] }],
    uuid,
  });
  const form = { tjson, c: 'false', freeBet: 'false', expressTicketEnable: 'false' };

  // `done` has the pay-in carried out although its answer never arrives; the ticket found below
  // proves it.
  await steer(platform.origin, 'interfere', { path: '/zorb/saveTicketForUser', status: 0, done: true });
  await expect(ask(token, '/saveTicketForUser.json', form)).rejects.toThrow();
  // Needed before the same path is posted to again further down.
  await steer(platform.origin, 'behave');
  const { ITicket: ticket } = (await ask(token, `/profile/getTicketByUuid/${uuid}.json`)) as {
    ITicket: ITicket;
  };
  expect(ticket).toMatchObject({ payIn: 10, proposedCashout: 9.5, pTicketStatusSort: 0 });
  expect(await ask(token, '/profile/getTicketByUuid/other.json')).toEqual({
    ITicket: { creationDate: null },
  });
  // Posting the same uuid again gives back the ticket that exists.
  expect(await ask(token, '/saveTicketForUser.json', form)).toMatchObject({ ticket: { uuid } });

  const request = {
    tuuid: uuid,
    requestUuid: randomUUID(),
    cashoutValue: '9.5',
    token: ticket.prepaymentToken ?? '',
  };
  expect(await ask(token, '/ticket/submitPrePayoutRequest.json', request)).toMatchObject({
    zorbResponseStatus: 'OK',
    data: 'payout',
  });
  // 100 - 10 + 9.5: the stake was taken once, although the slip was posted twice.
  expect(player.balance).toBe(99.5);
  expect(await ask(token, '/profile/ticketsShort.html', { today: 'today', page: '1' })).toMatchObject({
    tickets: [{ uuid, prepayment: true }],
    hasNext: false,
  });
});

it('shows a ticket to everybody once it plays, and ranks it once it has won', async () => {
  const { world } = platform;
  const player = world.accounts.register({ balance: 1000, firstname: 'Rada', location: 'port halden' });
  const { matchCode = 0 } = footballAhead(world)[5] ?? {};
  // Leaves the ticket waiting for the trader, so that it isn't placed yet and outsiders must not
  // see it.
  world.tickets.payIns.plans.push({ answer: 'trader' });
  const bet = { code: 101, odd: world.offer.odd(matchCode, 101), live: false };
  const systems = [{ hits: [1], matches: [{ code: matchCode, tipTypes: [bet] }] }];
  const uuid = randomUUID();
  world.tickets.payIns.take({ player, posted: JSON.stringify({ payin: 1000, systems, uuid }) });
  const ticket = world.tickets.find(uuid);
  const byUuid = `/profile/getTicketByUuid/${uuid}.json`;
  const byPin = `/ticketsStatus/${ticket?.pin}/${ticket?.code}.json`;

  // Its player may have lost the session: "no such ticket" would be a lie.
  expect(await ask('', byUuid)).toEqual({ message: 'Not signed in' });
  expect(await ask('', byPin)).toMatchObject({ status: 'ERROR' });
  // From here on the ticket is open, and the same two paths have to show it.
  world.tickets.trader.decide({ verdict: 'accept' });
  const stranger = world.accounts.signIn(world.accounts.register({})).token;
  for (const token of ['', stranger]) {
    const { ITicket: shown } = (await ask(token, byUuid)) as { ITicket: ITicket };
    expect(shown).toMatchObject({ uuid, proposedCashout: null, prepaymentAllowed: false });
    // The token goes with a cash-out request, so the public record leaves it out.
    expect(shown).not.toHaveProperty('prepaymentToken');
  }
  expect(await ask('', byPin)).toMatchObject({ status: 'OK', ticket: { uuid } });
  expect(await ask('', '/profile/getTicketByUuid/other.json')).toEqual({ ITicket: { creationDate: null } });

  const leader = async () => {
    const ranks = (await ask('', '/getCurrentRankListMap/1.json')) as ContestRankListMap;
    return ranks.WIN?.rankListItems;
  };
  expect(await leader()).not.toMatchObject([{ ticketUuid: uuid }]);
  await steer(platform.origin, 'endMatch', { matchCode, home: 1, away: 0 });
  // `toMatchObject` compares the length of arrays too, so the list must hold this ticket alone.
  expect(await leader()).toMatchObject([
    { rank: 1, ticketUuid: uuid, firstname: 'Rada', ticketAddress: 'port halden' },
  ]);
});

it('has the same tickets of its own after every start', () => {
  const told = [new World(), new World()].map((world) => {
    world.stop();
    return world.tickets.all.map(({ uuid, code, pin, state }) => [uuid, code, pin, state].join());
  });
  // Two empty lists would be equal as well, so the count keeps the comparison below from passing
  // on nothing.
  expect(told[0]?.length).toBeGreaterThan(50);
  expect(told[0]).toEqual(told[1]);
});
