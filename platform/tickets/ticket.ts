import type { Player } from '../people/accounts';
import type { Language } from '../language';
import { isBonusDisabled, riskLevelOf } from '../offer/es-matches';
import type { Fixture } from '../offer/fixtures';
import type { World } from '../world';
import type { Play } from './money';

export interface Bet {
  tipType: number;
  /** "NULL" for none. */
  value: string;
  odd: number;
  live: boolean;
  /** What has to win as well: the other selections of a bet builder. */
  also?: Pick<Bet, 'tipType' | 'value'>[];
}

export interface BetMatch {
  fixture: Fixture;
  bets: Bet[];
  /** Taken out by the trader. */
  removed?: boolean;
}

export interface BetSystem {
  hits: number[];
  matches: BetMatch[];
}

/** What is played, and for how much. */
export interface Slip {
  stake: number;
  systems: BetSystem[];
}

/** Where the stake comes from; an express ticket is paid at the counter. */
export type Purse = 'balance' | 'freeBets' | 'gift' | 'counter';

export interface Ticket {
  uuid: string;
  code: string;
  /** Four digits, printed beside the code: whoever has both may look the ticket up. */
  pin: string;
  /** Null for an express ticket. */
  player: Player | null;
  purse: Purse;
  language: Language;
  createdAt: number;
  betBuilder: boolean;
  /** Proves that a cash-out was asked for from this ticket. */
  token: string;
  giftUuid: string | null;
  slip: Slip;
  /** What was paid in, where the trader has changed it. */
  paidIn?: Slip;
  /** With the trader, changed by the trader, or decided. */
  state: 'waiting' | 'changed' | 'refused' | 'open' | 'settled' | 'cashed out';
  /** What the trader would take instead. */
  change?: { slip: Slip; until: number };
  /** What has been paid: before tax, and the tax. */
  payout?: { win: number; bonus: number; tax: number };
}

/** What a ticket is made of; the rest is the platform's. */
export type NewTicket = Pick<
  Ticket,
  'uuid' | 'player' | 'purse' | 'giftUuid' | 'language' | 'betBuilder' | 'slip'
>;

/** Whether it plays, or has played: until then it is between its player and the trader. */
export const isPlaced = ({ state }: Ticket): boolean =>
  state === 'open' || state === 'settled' || state === 'cashed out';

/** The matches that count. */
export const matchesOf = ({ systems }: Slip): BetMatch[] =>
  systems.flatMap(({ matches }) => matches.filter(({ removed }) => !removed));

export const isLive = (slip: Slip): boolean =>
  matchesOf(slip).some(({ bets }) => bets.some(({ live }) => live));

export type Outcome = 'won' | 'lost' | 'void';

/** Null while it is open. */
export function outcomeOf({ offer }: World, fixture: Fixture, bet: Bet): Outcome | null {
  // A match that nobody remembers the result of gives the stake back.
  const unknown = offer.hasEnded(fixture) ? 'void' : null;
  const outcomes = [bet, ...(bet.also ?? [])].map(
    ({ tipType, value }) => offer.settle(fixture.matchCode, tipType, value) ?? unknown,
  );
  if (outcomes.includes('lost')) return 'lost';
  if (outcomes.includes(null)) return null;
  return outcomes.includes('won') ? 'won' : 'void';
}

/** A slip as its money is worked out; `oddOf` may put other odds in the place of those that were taken. */
export function playOf(
  slip: Slip,
  oddOf: (fixture: Fixture, bet: Bet) => number = (_, { odd }) => odd,
): Play {
  return {
    stake: slip.stake,
    systems: slip.systems.map(({ hits, matches }) => ({
      hits,
      matches: matches
        .filter(({ removed }) => !removed)
        .map(({ fixture, bets }) => ({
          tips: bets.map((bet) => ({ odd: oddOf(fixture, bet), live: bet.live })),
          bonusDisabled: isBonusDisabled(fixture),
          // Live matches come without the risk of their league.
          ...(bets.some(({ live }) => live) ? {} : { riskLevel: riskLevelOf(fixture) }),
        })),
    })),
  };
}

/** What the tickets pay as things stand: lost bets count nothing, void ones give the stake back. */
export const settledOdd =
  (world: World) =>
  (fixture: Fixture, bet: Bet): number => {
    const outcome = outcomeOf(world, fixture, bet);
    return outcome === 'lost' ? 0 : outcome === 'void' ? 1 : bet.odd;
  };
