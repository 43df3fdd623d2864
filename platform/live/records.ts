/*
 * Turns a fixture and its standing at one moment into the header and the result that clients
 * receive. Both are built from their arguments and fixed tables, without keeping state, so a
 * caller can compare a fresh record with the one before. Headers are made in English and
 * translated separately for a reader of another language.
 */
import type { WireHeader, WireResult } from '../../src/app/live/store/wire-records';
import { Language, wordsIn } from '../language';
import type { Pair } from '../offer/course';
import type { Fixture } from '../offer/fixtures';
import { noteOn } from '../offer/es-matches';
import { gameOf, ORDINALS } from '../offer/games';
import type { Standing } from '../offer/standing';
import { sports } from '../sports';
import { outsideIds, TRACKED } from './outside-ids';

/** Sports whose clock runs down. */
const COUNTED_DOWN = ['B', 'H'];

/** Sports in which a single score counts much. */
const GOALS = ['S', 'HB', 'H'];

export function headerOf(fixture: Fixture, { over, stopped }: Standing): WireHeader {
  const { id, matchCode, sport, league, home, away, kickOff, round } = fixture;
  // A sport missing from the list gives -1, so its sort value becomes 0 and its code stands in for
  // the name.
  const place = sports.findIndex(({ code }) => code === sport);
  const tracked = TRACKED.includes(sport);
  const note = noteOn(matchCode)?.[0];
  return {
    id,
    r: round,
    mc: matchCode,
    h: home.name,
    a: away.name,
    lg: league.name,
    lsv: league.id,
    s: sport,
    sn: sports[place]?.names.en ?? sport,
    ssv: place + 1,
    kot: kickOff,
    ls: over ? 'FINISHED' : stopped ? 'STOPPED' : 'RUNNING',
    liv: !over,
    ba: !over,
    lmt: tracked,
    ...(tracked ? { bri: 40_000_000 + matchCode } : {}),
    ...outsideIds(fixture),
    ...(note ? { inf: note } : {}),
    fd: 'VX',
    lid: league.id,
    gr: `${league.id}#${league.name}#${league.id}#0`,
    bd: false,
  };
}

/** The same header for a customer who reads another language. */
export function inLanguage(header: WireHeader, language: Language): WireHeader {
  const sport = sports.find(({ code }) => code === header.s);
  // The note is looked up again by match code because the header carries just its English text.
  const note = noteOn(header.mc);
  return {
    ...header,
    ...(sport ? { sn: sport.names[language] } : {}),
    ...(note ? { inf: wordsIn(language, note) } : {}),
  };
}

export function resultOf(fixture: Fixture, standing: Standing): WireResult {
  const { phase, phaseStart, played, serving, goals } = standing;
  const { id, matchCode, sport, kickOff } = fixture;
  const game = gameOf(sport);
  // A clock needs a timed sport and a known playing time. The number of period scores tells which
  // period is on, so a score pair must exist for the current one.
  const clock =
    game.kind === 'timed' && played !== undefined
      ? clockOf(
          game.periods.map((period) => period.clock),
          standing.scores.length,
          played,
          COUNTED_DOWN.includes(sport),
        )
      : {};
  // With a single goal both ends are the same one; with none, both fields are left out.
  const [first, last] = GOALS.includes(sport) ? [goals[0], goals.at(-1)] : [];
  return {
    mi: id,
    mc: matchCode,
    p: phase,
    pst: Math.round(kickOff + phaseStart),
    ...clock,
    hs: statisticsOf(fixture, standing, 0),
    as: statisticsOf(fixture, standing, 1),
    ...(serving === undefined ? {} : { spl: sideName(serving) }),
    ...(first ? { fg: sideName(first.side) } : {}),
    ...(last ? { lg: sideName(last.side) } : {}),
  };
}

const sideName = (side: 0 | 1): string => (side === 0 ? 'HOME' : 'AWAY');

function clockOf(minutes: number[], period: number, played: number, down: boolean): Partial<WireResult> {
  // A period beyond the regular ones counts as 5 minutes. With periods of 45 and 45, 600 seconds
  // into the second give minute 11, match minute 56 and, where the clock runs down, 2100 seconds
  // left. Both limits hold when play runs past the length: the minute stops at 45 and the rest at
  // 0.
  const length = minutes[period - 1] ?? 5;
  const before = minutes.slice(0, period - 1).reduce((sum, one) => sum + one, 0);
  const minute = Math.min(length, Math.floor(played / 60) + 1);
  const left = Math.max(0, Math.round(length * 60 - played));
  return { cpm: minute, cm: before + minute, ...(down ? { rpt: left } : {}) };
}

function statisticsOf({ sport }: Fixture, standing: Standing, side: 0 | 1): Record<string, number> {
  const { scores, sets, game, incidents, over } = standing;
  const of = (pair: Pair | undefined): number => pair?.[side] ?? 0;
  const rules = gameOf(sport);
  // Infinity lets untimed sports list all their periods and never report overtime.
  const regular = rules.kind === 'timed' ? rules.periods.length : Infinity;
  const total = scores.reduce((sum, pair) => sum + of(pair), 0);
  // Where sets are counted, the score is sets won, not the sum over periods.
  const score = sets ? of(sets) : total;
  return {
    CURRENT_SCORE: score,
    CURRENT_PERIOD_SCORE: of(scores.at(-1)),
    ...(over ? { FULLTIME: score } : {}),
    ...(regular === 2 ? { FIRST_HALF: of(scores[0]) } : {}),
    ...Object.fromEntries(
      scores.slice(0, regular).map((pair, index) => [`${ORDINALS[index] ?? ''}_PERIOD`, of(pair)]),
    ),
    ...(scores.length > regular ? { OVERTIME: of(scores[regular]) } : {}),
    ...(game ? { GAME_SCORE: tennisPoints(game, side) } : {}),
    ...(sport === 'S'
      ? {
          FULLTIME_CORNERS: of(incidents.corner),
          FULLTIME_YC: of(incidents.yellow),
          FULLTIME_RC: of(incidents.red),
          FULLTIME_PENALTY: of(incidents.penalty),
        }
      : {}),
  };
}

/** 0, 15, 30, 40, and 50 for an advantage. */
function tennisPoints(game: Pair, side: 0 | 1): number {
  const [mine, others] = [game[side], game[side === 0 ? 1 : 0]];
  // From three points each, just the lead matters: 4 to 3 shows 50 against 40, and 4 to 4 shows 40
  // for both.
  if (mine >= 3 && others >= 3) return mine > others ? 50 : 40;
  return [0, 15, 30, 40][mine] ?? 40;
}
