import type { EsMatch } from '../../src/app/offer/es-match';
import { sports } from '../sports';
import type { World } from '../world';
import type { Language } from '../language';
import { Course, cutShort, Pair, playMatch } from './course';
import { EsMatches } from './es-matches';
import { Fixture, Fixtures, matchOf } from './fixtures';
import { courseTo } from './given-course';
import { hasWon } from './lines';
import { Prospects } from './prospects';
import { standingAt } from './standing';
import { isSuper, partsOf, withoutPart } from './super-matches';

export interface MatchResult {
  /** Score by period or set; overtime comes last. */
  periods: Pair[];
  /** What counts as the result: all that was scored, or the sets. */
  score: Pair;
  corners: Pair;
  endedAt: number;
}

const HOUR = 3_600_000;

/** All matches that can be bet on, from their announcement to their result. */
export class Offer {
  readonly records = new EsMatches();
  /** Set by tests: how many matches the top offer has. */
  topMatches: number | null = null;
  private readonly fixtures: Fixtures;
  private readonly courses = new WeakMap<Fixture, Course>();

  constructor(private readonly world: World) {
    this.fixtures = new Fixtures((use) => world.random(use), world.clock.now());
  }

  get leagues(): Fixtures['leagues'] {
    return this.fixtures.leagues;
  }

  /** The match with this id or code, or the part of one, before its kick-off, live or ended. */
  fixture(key: { id: number } | { matchCode: number }): Fixture | null {
    this.fixtures.plan(this.world.clock.now());
    const { byId, byCode } = this.fixtures;
    const [matches, number] = 'id' in key ? [byId, key.id] : [byCode, key.matchCode];
    const match = matches.get(withoutPart(number));
    const part = match && partsOf(match).find(({ id, matchCode }) => [id, matchCode].includes(number));
    return matches.get(number) ?? part ?? null;
  }

  /** The prematch match with this id; null once it has started. */
  match(id: number, language: Language = 'en'): EsMatch | null {
    const fixture = this.fixture({ id });
    return fixture && this.isAhead(fixture) ? this.records.record(fixture, language, 'all') : null;
  }

  isAhead({ kickOff }: Fixture): boolean {
    return kickOff > this.world.clock.now();
  }

  /** Every prematch match by kick-off. */
  ahead(): Fixture[] {
    return this.known()
      .filter((fixture) => this.isAhead(fixture))
      .sort((a, b) => a.kickOff - b.kickOff);
  }

  /** Every match that has started, ended ones of the last days among them. */
  started(): Fixture[] {
    return this.known().filter((fixture) => !this.isAhead(fixture));
  }

  /** The matches that everybody looks for, sport by sport. */
  top(): Fixture[] {
    const ahead = this.ahead();
    const count = this.topMatches;
    if (count !== null) {
      const important = ahead.filter(({ league }) => league.top);
      return [...new Set([...important, ...ahead])].slice(0, count);
    }
    return sports.flatMap(({ code }) =>
      ahead.filter(({ sport, league }) => sport === code && league.top).slice(0, code === 'S' ? 30 : 5),
    );
  }

  /** Top matches with parts that have bets of their own. */
  super(): Fixture[] {
    return this.top().filter(isSuper);
  }

  /** What else can be bet on in a match; nothing once it has started. */
  parts(matchCode: number): Fixture[] {
    const match = this.fixture({ matchCode });
    return match && this.isAhead(match) ? partsOf(match) : [];
  }

  lastMinute(): Fixture[] {
    const until = this.world.clock.now() + 2 * HOUR;
    return this.ahead().filter(({ kickOff }) => kickOff < until);
  }

  bonus(): Fixture[] {
    const until = this.world.clock.now() + 48 * HOUR;
    return this.ahead().filter(({ kickOff, matchCode }) => kickOff < until && matchCode % 9 === 0);
  }

  /** All that is going to happen in a match. */
  course(fixture: Fixture): Course {
    if (fixture.partOf) return this.course(fixture.partOf);
    let course = this.courses.get(fixture);
    if (!course) {
      course = cutShort(playMatch(fixture, this.world.random(`course/${fixture.matchCode}`)), fixture);
      this.courses.set(fixture, course);
    }
    return course;
  }

  /** Lets a match be over now, with this score. */
  end(matchCode: number, score: Pair): void {
    const found = this.fixture({ matchCode });
    if (!found) return;
    const fixture = matchOf(found);
    const course = courseTo(fixture.sport, score);
    this.courses.set(fixture, course);
    delete fixture.calledOff;
    fixture.kickOff = this.world.clock.now() - course.length;
  }

  hasEnded(fixture: Fixture): boolean {
    const { length } = this.course(fixture);
    return fixture.kickOff + length <= this.world.clock.now();
  }

  /** What this bet pays now, prematch or live; null when it isn't taken. */
  odd(matchCode: number, tipType: number, value = 'NULL'): number | null {
    const fixture = this.fixture({ matchCode });
    if (!fixture) return null;
    return this.isAhead(fixture)
      ? this.records.odd(fixture, tipType, value)
      : this.world.live.odd(matchCode, tipType, value);
  }

  /** Null until the match has ended, and for one that was called off. */
  result(matchCode: number): MatchResult | null {
    const fixture = this.fixture({ matchCode });
    if (!fixture || !this.hasEnded(fixture) || matchOf(fixture).calledOff) return null;
    const { length } = this.course(fixture);
    const { scores, sets, incidents } = standingAt(fixture, this.course(fixture), length);
    const all = scores.reduce<Pair>(([home, away], part) => [home + part[0], away + part[1]], [0, 0]);
    return {
      periods: scores,
      score: sets ?? all,
      corners: incidents.corner,
      endedAt: fixture.kickOff + length,
    };
  }

  /** How a bet has ended; null until the match has. A void bet counts with the odd 1. */
  settle(matchCode: number, tipType: number, value = 'NULL'): 'won' | 'lost' | 'void' | null {
    const fixture = this.fixture({ matchCode });
    if (!fixture || !this.hasEnded(fixture)) return null;
    if (matchOf(fixture).calledOff) return 'void';
    const course = this.course(fixture);
    const prospects = new Prospects(fixture, standingAt(fixture, course, course.length));
    const won = hasWon(prospects, fixture.sport, tipType, value);
    return won === null ? 'void' : won ? 'won' : 'lost';
  }

  private known(): Fixture[] {
    this.fixtures.plan(this.world.clock.now());
    return [...this.fixtures.byId.values()];
  }
}
