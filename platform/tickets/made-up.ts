import type { Fixture } from '../offer/fixtures';
import { linesOf } from '../offer/lines';
import { marketsOf } from '../offer/markets';
import { Prospects } from '../offer/prospects';
import { standingBefore } from '../offer/standing';
import type { Player } from '../people/accounts';
import { pick, Random } from '../random';
import type { World } from '../world';
import type { BetMatch, NewTicket } from './ticket';

const MINUTE = 60_000;

/** Nobody waits longer than this for the first ball, so that most tickets end on their day. */
const SOON = 150 * MINUTE;

/** What is played. Odds of the other sports take longer to work out than a start may. */
const SPORTS = new Set(['S', 'B', 'H', 'E', 'AF', 'BB']);

const STAKES = [2, 5, 5, 10, 10, 20, 50];

/** The matches that made-up tickets hold. */
export const playedFixtures = ({ offer }: World): Fixture[] =>
  [...offer.started(), ...offer.ahead()].filter(({ sport }) => SPORTS.has(sport));

/** What a player may have played at a time. Null when no match was near: the platform remembers only two days. */
export function madeUpTicket(
  player: Player,
  fixtures: Fixture[],
  at: number,
  random: Random,
): NewTicket | null {
  const soon = fixtures.filter(({ kickOff }) => kickOff > at && kickOff <= at + SOON);
  const matches = new Map<Fixture, BetMatch>();
  const wanted = 1 + Math.floor(4 * random());
  while (matches.size < Math.min(wanted, soon.length)) {
    const fixture = pick(soon, random);
    const bet = betOn(fixture, random);
    if (bet) matches.set(fixture, bet);
    else soon.splice(soon.indexOf(fixture), 1);
  }
  if (matches.size === 0) return null;
  return {
    uuid: uuidFrom(random),
    player,
    purse: 'balance',
    giftUuid: null,
    language: 'en',
    betBuilder: false,
    slip: {
      stake: pick(STAKES, random),
      systems: [{ hits: [matches.size], matches: [...matches.values()] }],
    },
  };
}

/** Mostly on the favourite, at the odds before the match. */
function betOn(fixture: Fixture, random: Random): BetMatch | null {
  const prospects = new Prospects(fixture, standingBefore(fixture));
  const [line] = linesOf(fixture, prospects, 'prematch', marketsOf(fixture.sport).slice(0, 1));
  const odds = [...(line?.odds ?? [])].sort(([, one], [, other]) => one - other);
  const choice = odds[random() < 0.8 ? 0 : odds.length - 1];
  if (!line || !choice) return null;
  const [tipType, odd] = choice;
  return { fixture, bets: [{ tipType, value: line.value, odd, live: false }] };
}

const uuidFrom = (random: Random): string =>
  'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () => Math.floor(16 * random()).toString(16));
