/*
 * Makes up a history of casino games, deposits and tickets that adds up to the balance a player
 * opened with. Both public methods call recall before they read, so whichever is asked first
 * triggers the work. It first builds the older evenings, then the tickets, and puts them in place
 * of the opening movement, led by a deposit that makes the sum come out right.
 */
import { casinoGames } from '../games/casino-games';
import type { Movement, MovementKind } from '../money/movements';
import { pick, Random } from '../random';
import { midnight } from '../tickets/days';
import { madeUpTicket, playedFixtures } from '../tickets/made-up';
import { matchesOf, Ticket } from '../tickets/ticket';
import type { World } from '../world';
import type { Player } from './accounts';

const DAYS = 90;
const TICKETS = 60;
const DEPOSITS = [20, 30, 50, 50, 100];

/**
 * Rounds to two decimals, so that sums of fractions don't carry binary remainders: 0.1 + 0.2
 * becomes 0.3.
 */
const cents = (amount: number): number => Math.round(amount * 100) / 100;

/**
 * What the first demo player has done before the platform started. It is worked out when somebody first asks, ends at
 * what she holds, and so pays and tells her nothing.
 */
export class Past {
  private isRecalled = false;

  constructor(private readonly world: World) {}

  /** Oldest first. */
  ticketsOf(player: Player): Ticket[] {
    this.recall(player);
    return this.world.tickets.of(player).toSorted((one, other) => one.createdAt - other.createdAt);
  }

  /** Oldest first. */
  movementsOf(player: Player): readonly Movement[] {
    this.recall(player);
    return this.world.movements.of(player);
  }

  private recall(player: Player): void {
    if (this.isRecalled || player !== this.world.accounts.players[0]) return;
    // Set before the opening is looked up, so a player without one isn't tried again.
    this.isRecalled = true;
    const { movements } = this.world;
    const opening = movements.openingOf(player, 'balance');
    if (!opening) return;
    // One generator serves both steps in turn, so an extra draw in the first shifts what the
    // second gets.
    const random = this.world.random('past');
    const yesterday = midnight(opening.at, -1);
    const history = [
      ...this.olderMovements(yesterday, random),
      ...this.playTickets(player, yesterday, opening.at, random),
    ];
    const sum = history.reduce((total, { amount }) => total + amount, 0);
    // With an opening of 1000 and a history that sums to -250, the first deposit is 1250, and the
    // total is 1000 again.
    const first = movement(midnight(opening.at, -DAYS), cents(opening.amount - sum), { payment: 'CARD' });
    movements.replaceOpening(player, 'balance', [first, ...history]);
  }

  /** Deposits and games, before the days whose matches the platform remembers. */
  private olderMovements(until: number, random: Random): Movement[] {
    const games = casinoGames(0).filter(({ provider }) => provider === 'KALAMBA' || provider === 'PRAG');
    // Day 0 lies 88 days before the given midnight and day 87 one day before it, so every evening
    // follows the first deposit.
    return Array.from({ length: DAYS - 2 }, (_, day): Movement[] => {
      const evening = midnight(until, day - DAYS + 2) + (18 + 4 * random()) * 3_600_000;
      const { provider, gameId: application, gameName: applicationName } = pick(games, random);
      const game = { provider, application, applicationName };
      const stake = pick([1, 2, 2, 5], random);
      const moves: [amount: number, kind: MovementKind][] = [[-stake, { game }]];
      if (random() < 0.3) moves.push([cents(stake * (1 + 4 * random())), { game }]);
      // True on days 4, 13, 22 and so on. The deposit goes in front, and each further move comes a
      // minute later.
      if (day % 9 === 4) moves.unshift([pick(DEPOSITS, random), { payment: 'CARD' }]);
      return moves.map(([amount, kind], place) => movement(evening + place * 60_000, amount, kind));
    }).flat();
  }

  /** The tickets of two days, with what they have cost and paid. */
  private playTickets(player: Player, from: number, until: number, random: Random): Movement[] {
    const { offer, tickets } = this.world;
    const fixtures = playedFixtures(this.world);
    const step = (until - from) / TICKETS;
    return Array.from({ length: TICKETS }, (_, turn): Movement[] => {
      const at = Math.floor(from + turn * step);
      const made = madeUpTicket(player, fixtures, at, random);
      if (!made) return [];
      // Turns 5, 18, 31, 44 and 57 are cashed out, for 0.6 to 1.6 times the stake.
      const cashOut = turn % 13 === 5 ? cents(made.slip.stake * (0.6 + random())) : undefined;
      const { uuid, slip, payout } = tickets.recall(made, at, cashOut);
      const kind = { ticket: uuid };
      const stake = movement(at, -slip.stake, kind);
      if (!payout?.win) return [stake];
      const ends = matchesOf(slip).map(({ fixture }) => fixture.kickOff + offer.course(fixture).length);
      // A normal win is paid when the last match ends, a cash-out half a step after the bet,
      // before the next ticket.
      const paidAt = cashOut === undefined ? Math.max(...ends) : at + step / 2;
      return [stake, movement(paidAt, payout.win, kind)];
    }).flat();
  }
}

const movement = (at: number, amount: number, kind: MovementKind): Movement => ({
  at,
  account: 'balance',
  amount,
  kind,
});
