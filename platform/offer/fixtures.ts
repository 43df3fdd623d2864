import type { Random } from '../random';
import { createLeagues, League, Team } from './leagues';

/** A match that is going to be played, is played or has been played. */
export interface Fixture {
  id: number;
  matchCode: number;
  sport: string;
  league: League;
  home: Team;
  away: Team;
  /** Milliseconds since 1970. */
  kickOff: number;
  /** The betting round, which all sports share. */
  round: number;
  /** The match in which this is played, when it is only a part of one with bets of its own. */
  partOf?: Fixture;
  /** Whom this part is about. */
  player?: string;
}

/** What is really played. */
export const matchOf = (fixture: Fixture): Fixture => fixture.partOf ?? fixture;

const HOUR = 3_600_000;
const QUARTER = HOUR / 4;

/** How many matches start every hour, and how many hours ahead they are announced. */
const PLAN: [sport: string, perHour: number, ahead: number][] = [
  ['S', 5.2, 168],
  ['T', 1.7, 96],
  ['B', 1.3, 96],
  ['V', 1, 72],
  ['HB', 0.9, 72],
  ['H', 1, 96],
  ['TT', 7, 24],
  ['E', 1, 48],
  ['AF', 0.4, 72],
  ['BB', 0.4, 48],
  ['G', 0.03, 168],
];

/**
 * Hours of matches that had started before the platform did: so many that the leagues have played a round
 * of football, and the best ones play when somebody starts the platform to look at it.
 */
const PAST = 43;

/** How many leagues play at the same time. */
const TOGETHER = 4;

/** How long matches are remembered after their kick-off, for results and tickets. */
const REMEMBERED = 14 * 24 * HOUR;

/** A betting round is a week; it changes at midnight before Monday. */
const WEEK = 7 * 24 * HOUR;
const MONDAY = 4 * 24 * HOUR;

const roundAt = (time: number): number => Math.floor((time - MONDAY) / WEEK) + 1;

export const endOfRound = (now: number): number => roundAt(now) * WEEK + MONDAY;

/** Plans the matches of all leagues, hour by hour, for as long as the platform runs. */
export class Fixtures {
  readonly leagues: League[];
  readonly byCode = new Map<number, Fixture>();
  readonly byId = new Map<number, Fixture>();
  private readonly pairings: Partial<Record<string, Generator<Pairing, never>>> = {};
  private readonly start: number;
  private hour = 0;
  private announced = 0;

  constructor(random: (use: string) => Random, now: number) {
    this.start = Math.floor(now / QUARTER) * QUARTER;
    this.leagues = createLeagues(random);
    for (const [sport, perHour, ahead] of PLAN) {
      this.pairings[sport] = pairings(this.leagues.filter((league) => league.sport === sport));
      for (let hour = -PAST; hour < ahead; hour++) this.announce(sport, perHour, hour);
    }
  }

  /** Announces what is due by now, and forgets what is long over. */
  plan(now: number): void {
    if (now < this.start + (this.hour + 1) * HOUR) return;
    for (; this.start + (this.hour + 1) * HOUR <= now; this.hour++)
      for (const [sport, perHour, ahead] of PLAN) this.announce(sport, perHour, this.hour + ahead);
    for (const { id, matchCode, kickOff } of this.byId.values()) {
      if (kickOff > now - REMEMBERED) continue;
      this.byId.delete(id);
      this.byCode.delete(matchCode);
    }
  }

  private announce(sport: string, perHour: number, hour: number): void {
    const due = Math.floor((hour + 1) * perHour) - Math.floor(hour * perHour);
    for (let place = 0; place < due; place++) {
      const pairing = this.pairings[sport]?.next().value;
      if (!pairing) return;
      const number = ++this.announced;
      const quarter = Math.floor((place * 4) / due);
      const kickOff = this.start + hour * HOUR + quarter * QUARTER;
      const fixture = {
        id: 7_100_000 + number * 3,
        matchCode: 1000 + number,
        sport,
        ...pairing,
        kickOff,
        round: roundAt(kickOff),
      };
      this.byId.set(fixture.id, fixture);
      this.byCode.set(fixture.matchCode, fixture);
    }
  }
}

type Pairing = Pick<Fixture, 'league' | 'home' | 'away'>;

/** A few leagues at a time play a whole round; over the rounds everybody meets everybody. */
function* pairings(leagues: League[]): Generator<Pairing, never> {
  for (let round = 0; ; round++) {
    for (let first = 0; first < leagues.length; first += TOGETHER) {
      const playing = leagues.slice(first, first + TOGETHER).map((league) => roundOf(league, round));
      const matches = playing.flatMap((pairs) => pairs.map((pairing, place) => ({ pairing, place })));
      for (const { pairing } of matches.sort((a, b) => a.place - b.place)) yield pairing;
    }
  }
}

function roundOf(league: League, round: number): Pairing[] {
  const [first, ...others] = league.teams as [Team, ...Team[]];
  const turn = round % others.length;
  const circle = [first, ...others.slice(turn), ...others.slice(0, turn)];
  return circle.slice(0, circle.length / 2).map((team, place) => {
    const other = circle.at(-1 - place) ?? first;
    const [home, away] = (round + place) % 2 === 0 ? [team, other] : [other, team];
    return { league, home, away };
  });
}
