import type { Random } from '../random';
import { midnight } from '../tickets/days';
import { Calendar, calendarOf } from './calendar';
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
  /** Why it doesn't get to its end. Nobody wins or loses a bet on it. */
  calledOff?: CalledOff;
}

export type CalledOff = 'postponed' | 'abandoned' | 'interrupted';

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
 * So many hours before the platform's start the leagues begin their first round: by the start they have played one
 * of football, and the best ones play when somebody looks at the platform.
 */
const FIRST_ROUND = 43;

/** Full days before that of the start whose matches are known. */
const DAYS_BEFORE = 2;

/** What happens to the first match of the day in these sports. */
const CALLED_OFF: Partial<Record<string, CalledOff>> = { V: 'postponed', H: 'abandoned', E: 'interrupted' };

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
  private readonly calendars: Partial<Record<string, Calendar>> = {};
  /** By sport: when the day ends whose matches are being announced. */
  private readonly nextDay: Partial<Record<string, number>> = {};
  private readonly start: number;
  private hour = 0;
  private announced = 0;
  private announcedBefore = 0;

  constructor(random: (use: string) => Random, now: number) {
    this.start = Math.floor(now / QUARTER) * QUARTER;
    this.leagues = createLeagues(random);
    const first = Math.floor((midnight(now, -DAYS_BEFORE) - this.start) / HOUR);
    for (const [sport, perHour, ahead] of PLAN) {
      this.calendars[sport] = calendarOf(this.leagues.filter((league) => league.sport === sport));
      for (let hour = first; hour < ahead; hour++) this.announce(sport, perHour, hour);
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
    const until = (end: number): number => Math.floor(end * perHour);
    const due = until(hour + 1) - until(hour);
    for (let place = 0; place < due; place++) {
      const pairing = this.calendars[sport]?.(until(hour) - until(-FIRST_ROUND) + place);
      if (!pairing) return;
      // Numbers count from the first round, in both directions.
      const number = hour < -FIRST_ROUND ? -this.announcedBefore++ : ++this.announced;
      const quarter = Math.floor((place * 4) / due);
      const kickOff = this.start + hour * HOUR + quarter * QUARTER;
      const calledOff = this.isFirstOfDay(sport, kickOff) ? CALLED_OFF[sport] : undefined;
      const fixture: Fixture = {
        id: 7_100_000 + number * 3,
        matchCode: 1000 + number,
        sport,
        ...pairing,
        kickOff,
        round: roundAt(kickOff),
        ...(calledOff ? { calledOff } : {}),
      };
      this.byId.set(fixture.id, fixture);
      this.byCode.set(fixture.matchCode, fixture);
    }
  }

  private isFirstOfDay(sport: string, kickOff: number): boolean {
    if (kickOff < (this.nextDay[sport] ?? 0)) return false;
    this.nextDay[sport] = midnight(kickOff, 1);
    return true;
  }
}
