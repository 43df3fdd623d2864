/*
 * Follows one super match from offer to settlement: its parts are read, three tips are bet on two
 * of them, the match is ended and the payouts are checked. The steps share one world and build on
 * each other, so their order matters.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, expect, it } from 'vitest';
import type { PayInReply } from '../tickets/pay-in-reply';
import { World } from '../world';
import { betCatalogue } from './catalogue';

const world = new World();
afterAll(() => {
  world.stop();
});

it('takes bets on the parts of a super match until it starts, and settles them with it', () => {
  const [match] = world.offer.super();
  if (!match) throw new Error('No super match');
  const parts = world.offer.parts(match.matchCode);
  const labels = betCatalogue('en').customBetLineTranslationMap;
  expect(new Set(parts.map(({ sport }) => labels?.[sport]))).toEqual(
    new Set(['Corner specials', 'Player specials']),
  );
  expect(world.offer.ahead().filter(({ partOf }) => partOf)).toEqual([]);

  const player = world.accounts.register({ balance: 100 });
  const bet = (part: number, tipType: number): PayInReply => {
    // The list of parts was read before the match ended, so the last bet still posts the old code.
    // Where the offer has no odd for it, 2 is sent, which keeps the post complete.
    const code = parts[part]?.matchCode ?? 0;
    const tip = { code: tipType, odd: world.offer.odd(code, tipType) ?? 2, specialValue: null, live: false };
    const systems = [{ hits: [1], matches: [{ code, tipTypes: [tip] }] }];
    return world.tickets.payIns.take({
      player,
      posted: JSON.stringify({ payin: 5, systems, uuid: randomUUID() }),
    });
  };
  const replies = [bet(0, 2302), bet(1, 3402), bet(1, 3401)];
  const placed = replies.map(({ ticket }) => world.tickets.find(ticket?.uuid ?? ''));
  expect(placed.map((ticket) => ticket?.state)).toEqual(['open', 'open', 'open']);

  // A match that a test ends has as many corners on both sides, and nobody's goals.
  world.offer.end(match.matchCode, [1, 0]);
  // The tickets in the list were looked up while open; the payouts read from them below depend on
  // this refresh after the end.
  world.tickets.refresh();
  expect(placed.map((ticket) => (ticket?.payout?.win ?? 0) > 0)).toEqual([true, true, false]);
  expect(world.offer.parts(match.matchCode)).toEqual([]);
  expect(bet(0, 2302).payInResponse).toBe('REFUSED');
});
