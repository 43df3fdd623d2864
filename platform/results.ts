/*
 * Turns the course of fixtures into results, for a page that asks by day and for listeners who
 * wait for news. A request goes through between, which collects what was played and builds rows.
 * Once a second, refresh compares the fixtures it follows with what it told last, publishes
 * changed scores, and then announces those that have ended. Both ways compute the standing afresh
 * from the clock; only the map of running fixtures is kept between calls.
 */
import type { WireResult, WireStatistics } from '../src/app/live/store/wire-records';
import type { ResultsReply, WireResultRow } from '../src/app/results/result-row';
import { Language, languageOf, wordsIn } from './language';
import { LONGEST, NEVER_LIVE } from './live/live';
import { resultOf } from './live/records';
import { noteOn, sportTokenOf } from './offer/es-matches';
import { CalledOff, Fixture, matchOf } from './offer/fixtures';
import { Standing, standingAt } from './offer/standing';
import { partsOf } from './offer/super-matches';
import { REST_API, Routes } from './routing';
import { allSports } from './sports';
import { midnight } from './tickets/days';
import type { World } from './world';

const LANGUAGES: Language[] = ['en', 'sr'];

const FINAL = 1;
/**
 * Sent in place of FINAL when a match was called off; a fixture that has not ended gets 0.
 */
const STATUS: Record<CalledOff, number> = { postponed: 2, abandoned: 3, interrupted: 7 };

/** What the platform doesn't have. */
const UNKNOWN = -1;

/** How matches have ended and, until then, how they stand. */
export class Results {
  /** What runs, with the score that was told last. */
  private readonly running = new Map<Fixture, string>();

  constructor(private readonly world: World) {
    world.clock.every(1000, () => {
      this.refresh();
    });
  }

  /** What has started between two moments, or still ran then: by sport, the latest first. */
  between(from: number, until: number, language: Language): ResultsReply {
    const { offer } = this.world;
    // Looks back by the longest possible course, or a match that began before `from` and still ran
    // then would be missed. One that starts at 23:00 and lasts two hours ends at 01:00, after
    // midnight, and so belongs to both days.
    const played = this.started(from - LONGEST)
      .filter((fixture) => fixture.kickOff < until)
      .filter((fixture) => fixture.kickOff >= from || fixture.kickOff + offer.course(fixture).length > from)
      .sort((one, other) => other.kickOff - one.kickOff || one.league.id - other.league.id);
    // Sports without a match get no key at all, so readers must allow for a missing one.
    const resultsMap: Record<string, WireResultRow[]> = {};
    for (const { code } of allSports) {
      const rows = played.filter(({ sport }) => sport === code);
      if (rows.length > 0) resultsMap[code] = rows.map((fixture) => this.rowOf(fixture, language));
    }
    return { resultsMap };
  }

  /** Tells its end, though nobody has seen it run. */
  follow(fixture: Fixture): void {
    // An entry made here is announced by the next refresh even if the fixture is over by then;
    // refresh itself only takes up fixtures that have not ended.
    this.running.set(fixture, '');
  }

  /** Tells who listens what has ended since the last time, and what has changed in matches that never go live. */
  refresh(): void {
    const { broker, clock, offer } = this.world;
    for (const fixture of this.started(clock.now() - LONGEST)) {
      // Without the test for the end, a fixture announced and removed below would be taken up
      // again, and announced again, each second.
      if (!this.running.has(fixture) && !offer.hasEnded(fixture)) this.running.set(fixture, '');
    }
    const ended: Fixture[] = [];
    const changed: WireResult[] = [];
    // Deleting the current entry or setting it anew while walking a Map does not disturb the walk.
    for (const [fixture, told] of this.running) {
      if (offer.hasEnded(fixture)) {
        this.running.delete(fixture);
        ended.push(fixture);
      } else if (fixture.partOf || NEVER_LIVE.has(fixture.sport)) {
        // Parts of matches and sports that never go live get their scores from here. Other
        // fixtures stay in the map only so that their end is noticed.
        const result = resultRecord(fixture, this.standing(fixture));
        // Only the two sides are compared, so a change of `p` or `pst` alone publishes nothing.
        // The text never equals the initial '', so a new entry is told at once.
        const score = JSON.stringify([result.hs, result.as]);
        if (score === told) continue;
        this.running.set(fixture, score);
        changed.push({ ...result, lct: clock.now() });
      }
    }
    // Has to come before the return below, since scores mostly change when nothing ends.
    if (changed.length > 0) broker.publish('ZORB_ES_RESULTS', '?', 'ES_RESULT', changed);
    if (ended.length === 0) return;
    // Pushes go out once per fixture, the rows once per language, because their notes are
    // translated.
    for (const fixture of ended) this.world.pushes.result(fixture, this.scoreOf(fixture));
    for (const language of LANGUAGES) {
      const rows = ended.map((fixture) => this.rowOf(fixture, language));
      broker.publish('ZORB_OFFICIAL_RESULTS', `?.${language}`, 'OFFICIAL_RESULT', rows);
    }
  }

  private started(since: number): Fixture[] {
    // Only the match is compared with `since`; its parts follow it into the list whatever their
    // own fields say.
    const matches = this.world.offer.started().filter(({ kickOff }) => kickOff > since);
    return matches.flatMap((match) => [match, ...partsOf(match)]);
  }

  private scoreOf(fixture: Fixture): string {
    const { hs, as } = resultRecord(fixture, this.standing(fixture));
    // Gives a text such as '2:1', or the reason, such as 'postponed', when the match was called
    // off.
    return fixture.calledOff ?? `${String(hs?.CURRENT_SCORE ?? 0)}:${String(as?.CURRENT_SCORE ?? 0)}`;
  }

  private standing(fixture: Fixture): Standing {
    const { clock, offer } = this.world;
    // The milliseconds since kick-off choose the point of the course, so the same call gives a
    // later standing as the clock moves.
    return standingAt(fixture, offer.course(fixture), clock.now() - fixture.kickOff);
  }

  private rowOf(fixture: Fixture, language: Language): WireResultRow {
    const { id, matchCode, sport, league, home, away, kickOff, calledOff } = fixture;
    const hasEnded = this.world.offer.hasEnded(fixture);
    // Looked up by the code of the whole match, so its parts show the same note.
    const note = noteOn(matchOf(fixture).matchCode);
    return {
      id,
      matchCode,
      sport,
      sportToken: sportTokenOf(sport),
      leagueName: league.name,
      home: home.name,
      away: away.name,
      kickOffTime: kickOff,
      status: hasEnded ? (calledOff ? STATUS[calledOff] : FINAL) : 0,
      resultsType: hasEnded ? 'OFFICIAL' : 'ES',
      matchResult: resultRecord(fixture, this.standing(fixture)),
      ...(note ? { matchInfo: wordsIn(language, note) } : {}),
    };
  }
}

/** Parts of a match count something of their own: corners, or the goals of one player. */
function resultRecord(fixture: Fixture, standing: Standing): WireResult {
  const { partOf, player, id, matchCode } = fixture;
  if (!partOf) return resultOf(fixture, standing);
  // Both fields come from the whole match, while id, code and the two sides belong to the part.
  const { p, pst } = resultOf(partOf, standing);
  // A player's goals stand on the home side whichever team he plays for, and the away side stays
  // empty.
  const [hs, as] = player ? [{ PL_POINTS: goalsOf(player, standing) }, {}] : cornersOf(standing);
  return { mi: id, mc: matchCode, p, pst, hs, as };
}

const goalsOf = (player: string, { goals }: Standing): number =>
  goals.filter((goal) => goal.player === player).length;

/**
 * One entry for each side, in the order of the incidents. FULLTIME appears only once the match is
 * over; until then only the current count is there.
 */
const cornersOf = ({ incidents, over }: Standing): WireStatistics[] =>
  incidents.corner.map((corners) => ({
    CURRENT_SCORE: corners,
    FIRST_HALF: UNKNOWN,
    ...(over ? { FULLTIME: corners } : {}),
  }));

export const routes: Routes = {
  [`GET ${REST_API}/results/:language/day/:day`]: ({ world, params }): ResultsReply => {
    // '5.3.2024' is 5 March 2024: from its local midnight, with the month lowered by one for Date,
    // until the next midnight.
    const [day = 0, month = 0, year = 0] = (params.day ?? '').split('.').map(Number);
    const from = new Date(year, month - 1, day).getTime();
    return world.results.between(from, midnight(from, 1), languageOf(params.language));
  },
};
