/*
 * Checks the rule that an account holds the sum of its movements, for two players who each place a
 * bet and move money at poker, one of them with many earlier tickets and one with none.
 */
import { randomUUID } from 'node:crypto';
import { afterEach, expect, it } from 'vitest';
import type { Player } from '../people/accounts';
import { footballAhead } from '../offer/football-ahead';
import { World } from '../world';

let world: World;
// Runs after a failed test too, so that no world's clock goes on.
afterEach(() => {
  world.stop();
});

/**
 * Rounded to cents, since adding fractions leaves tiny errors that `toEqual` would not forgive.
 */
const sumOf = (player: Player, account: 'balance' | 'freeBets'): number => {
  const amounts = world.past.movementsOf(player).filter((movement) => movement.account === account);
  return Math.round(amounts.reduce((sum, { amount }) => sum + amount, 0) * 100) / 100;
};

it('can tell of every account how it came to hold what it holds', () => {
  world = new World();
  const { accounts, poker, tickets } = world;
  const [mira, tomas] = accounts.players as [Player, Player];
  const [match] = footballAhead(world);
  if (!match) throw new Error('No match is ahead');
  const tipTypes = [
    { code: 101, odd: world.offer.odd(match.matchCode, 101), specialValue: null, live: false },
  ];
  const systems = [{ hits: [1], matches: [{ code: match.matchCode, tipTypes }] }];
  accounts.deposit(tomas, 50);
  for (const player of [mira, tomas]) {
    // A fresh uuid for each player makes these two separate bets.
    const posted = JSON.stringify({ payin: 20, systems, uuid: randomUUID() });
    expect(tickets.payIns.take({ player, posted }).payInResponse).toBe('ACCEPTED');
    poker.open(player);
    poker.move(player, 10, true, 'en');
    // Compared after all the movements, so one that changed an account without being recorded
    // would show here.
    expect([sumOf(player, 'balance'), sumOf(player, 'freeBets')]).toEqual([player.balance, player.freeBets]);
  }

  expect([mira.balance, world.notifications.of(mira).length]).toEqual([970, 0]);
  expect(world.past.ticketsOf(mira).length).toBeGreaterThan(40);
  expect(world.past.ticketsOf(tomas)).toHaveLength(1);
});
