import { conditionOf } from './es-matches';
import type { Fixture } from './fixtures';
import type { Team } from './leagues';

/** How many players of each side have bets of their own. */
const PLAYERS = 3;

/** The code and the id of a part are those of its match, followed by two digits. */
const DIGITS = 100;

/** The code of the match, from that of a part; so with ids. */
export const withoutPart = (number: number): number => Math.floor(number / DIGITS);

const known = new WeakMap<Fixture, Fixture[]>();

/** Whether parts of the match can be bet on as if they were matches: its corners, and its best players. */
export const isSuper = (match: Fixture): boolean =>
  // Few outside the best leagues, but some every day.
  match.sport === 'S' && match.matchCode % (match.league.top ? 3 : 40) === 0 && conditionOf(match) === null;

/** Of a super match; none of any other. They start with it, and end as it does. */
export function partsOf(match: Fixture): Fixture[] {
  let parts = known.get(match);
  if (!parts) {
    parts = isSuper(match) ? createParts(match) : [];
    known.set(match, parts);
  }
  return parts;
}

function createParts(match: Fixture): Fixture[] {
  const { home, away } = match;
  const playersOf = (team: Team): Partial<Fixture>[] =>
    team.players.slice(0, PLAYERS).map((name) => ({
      sport: 'SP',
      home: { ...team, name },
      away: team,
      player: name,
    }));
  return [{ sport: 'SC' }, ...playersOf(home), ...playersOf(away)].map((part, place) => ({
    ...match,
    ...part,
    id: match.id * DIGITS + place + 1,
    matchCode: match.matchCode * DIGITS + place + 1,
    partOf: match,
    // A match can be moved.
    get kickOff() {
      return match.kickOff;
    },
  }));
}
