import type { Course, Happening, Pair } from './course';
import { Fixture, matchOf } from './fixtures';
import { gameOf, Incident, SetGame, TimedGame } from './games';
import { SetTally } from './set-tally';

/** Where a match stands. What is left of it makes the odds; what has happened settles the bets. */
export interface Standing {
  over: boolean;
  /** As the live results name it. */
  phase: string;
  /** Milliseconds from the kick-off to the start of the phase. */
  phaseStart: number;
  /** What the clock of the phase shows, in seconds; nothing where no clock runs. */
  played?: number;
  /** Score by period or set, the running one last. */
  scores: Pair[];
  /** Sides that won a set, where there are sets. */
  sets?: Pair;
  /** Points of the running game of tennis. */
  game?: Pair;
  serving?: 0 | 1;
  /** By period: the part that is still to play. */
  left: number[];
  goals: Happening[];
  incidents: Record<Incident, Pair>;
  /** No bets are taken just now. */
  stopped: boolean;
}

const MINUTE = 60_000;

const NOTHING: Course = { happenings: [], length: Infinity, overtime: false };

/** Where a match stands before its kick-off. */
export const standingBefore = (fixture: Fixture): Standing => standingAt(fixture, NOTHING, 0);

/** Where a match stands so many milliseconds after its kick-off. */
export function standingAt(fixture: Fixture, course: Course, elapsed: number): Standing {
  const game = gameOf(matchOf(fixture).sport);
  const past = course.happenings.filter(({ at }) => at <= elapsed);
  const over = elapsed >= course.length;
  const standing =
    game.kind === 'timed' ? timedStanding(game, past, course, elapsed) : setStanding(game, past, elapsed);
  return over ? { ...standing, over, phase: 'END', phaseStart: course.length, stopped: true } : standing;
}

function setStanding(game: SetGame, past: Happening[], elapsed: number): Standing {
  const tally = new SetTally(game);
  for (const { side } of past) tally.add(side);
  const set = tally.sets.length - 1;
  const last = past.at(-1);
  return {
    over: false,
    phase: game.phases[set] ?? '',
    phaseStart: past.find(({ period }) => period === set)?.at ?? elapsed,
    scores: tally.sets,
    sets: tally.won,
    ...(game.games ? { game: tally.game } : {}),
    serving: tally.serving,
    left: [],
    goals: [],
    incidents: noIncidents(),
    // Between two sets.
    stopped: last !== undefined && last.period < set,
  };
}

function timedStanding(game: TimedGame, past: Happening[], course: Course, elapsed: number): Standing {
  const periods = course.overtime && game.overtime ? [...game.periods, game.overtime] : game.periods;
  let start = 0;
  const spans = periods.map((period) => {
    const span = { ...period, start, end: start + period.minutes * MINUTE };
    start = span.end + game.pause * MINUTE;
    return span;
  });
  const running = spans.reduce((found, span) => (span.start <= elapsed ? span : found));
  const begun = spans.indexOf(running) + 1;
  const paused = elapsed >= running.end;

  const scores = Array.from({ length: begun }, (): Pair => [0, 0]);
  const incidents = noIncidents();
  for (const { what, side, points, period } of past) {
    const into = what === 'score' ? scores[period] : incidents[what];
    if (into) into[side] += what === 'score' ? points : 1;
  }
  const goals = past.filter(({ what }) => what === 'score');
  const lastStop = past.findLast(({ what }) => what !== 'corner' && what !== 'yellow')?.at ?? -Infinity;
  return {
    over: false,
    phase: paused ? 'PAUSE' : running.phase,
    phaseStart: paused ? running.end : running.start,
    played: Math.min(running.clock * 60, Math.max(0, (elapsed - running.start) / 1000) * pace(running)),
    scores,
    // Overtime is nobody's expectation until it has begun.
    left: spans.map(({ start: from, minutes }, index) =>
      index >= game.periods.length && index >= begun
        ? 0
        : Math.min(1, Math.max(0, 1 - (elapsed - from) / (minutes * MINUTE))),
    ),
    goals,
    incidents,
    stopped: paused || elapsed - lastStop < game.stop * 1000,
  };
}

/** Football's clock runs on; where it stops with the play, it is slower than the world's. */
const pace = ({ clock, minutes }: { clock: number; minutes: number }): number =>
  minutes - clock < 5 ? 1 : clock / minutes;

const noIncidents = (): Record<Incident, Pair> => ({
  corner: [0, 0],
  yellow: [0, 0],
  red: [0, 0],
  penalty: [0, 0],
});
