import type { Random } from '../random';
import { pointsPerScore } from './chances';
import type { CalledOff, Fixture } from './fixtures';
import { gameOf, Incident, SetGame, TimedGame } from './games';
import { SetTally } from './set-tally';

export type Side = 0 | 1;
export type Pair = [home: number, away: number];

/** Something that happened in a match. */
export interface Happening {
  /** Milliseconds since the kick-off. */
  at: number;
  side: Side;
  what: 'score' | Incident;
  /** How much a score counts. */
  points: number;
  period: number;
  player?: string;
}

/** All that happens in a match, in its order. Nobody sees more of it than the clock allows. */
export interface Course {
  happenings: Happening[];
  /** Milliseconds from the kick-off to the end. */
  length: number;
  overtime: boolean;
}

const MINUTE = 60_000;

/** How likely the players of a side are to have scored its goal; the rest goes to others. */
export const SCORER_SHARES = [0.26, 0.18, 0.13, 0.1, 0.07];

/** What each side is expected to score in the regular time. */
export function expectedScores({ sport, home, away }: Fixture): Pair {
  const { scores, swing } = gameOf(sport) as TimedGame;
  const factor = Math.exp(swing * (home.strength - away.strength));
  return [scores[0] * factor, scores[1] / factor];
}

/** How likely the home side is to win a point. */
export const pointChance = ({ sport, home, away }: Fixture): number =>
  0.5 + (gameOf(sport) as SetGame).swing * (home.strength - away.strength + 0.1);

export function playMatch(fixture: Fixture, random: Random): Course {
  const game = gameOf(fixture.sport);
  return game.kind === 'timed' ? playTimed(fixture, game, random) : playSets(fixture, game, random);
}

/** How much is played of a match that is called off. */
const PLAYED: Record<CalledOff, number> = { postponed: 0, abandoned: 0.4, interrupted: 0.6 };

export function cutShort(course: Course, { calledOff }: Fixture): Course {
  if (!calledOff) return course;
  const length = course.length * PLAYED[calledOff];
  return { happenings: course.happenings.filter(({ at }) => at <= length), length, overtime: false };
}

function playSets(fixture: Fixture, game: SetGame, random: Random): Course {
  const happenings: Happening[] = [];
  const tally = new SetTally(game);
  const chance = pointChance(fixture);
  let at = 0;
  while (!tally.over) {
    const period = tally.sets.length - 1;
    at += game.pace * 1000 * (0.6 + 0.8 * random());
    const side = random() < chance ? 0 : 1;
    happenings.push({ at, side, what: 'score', points: 1, period });
    tally.add(side);
    if (tally.sets.length - 1 > period) at += 1.5 * MINUTE;
  }
  return { happenings, length: at, overtime: false };
}

function playTimed(fixture: Fixture, game: TimedGame, random: Random): Course {
  const { periods, overtime, pause, incidents } = game;
  const expected = expectedScores(fixture);
  const happenings: Happening[] = [];
  const total: Pair = [0, 0];

  /** Things that happen at any time, with this mean number. */
  const times = (mean: number, minutes: number): number[] => {
    const found: number[] = [];
    let at = 0;
    while (mean > 0 && (at -= (Math.log(1 - random()) * minutes) / mean) < minutes) found.push(at * MINUTE);
    return found;
  };
  const score = (at: number, side: Side, period: number): void => {
    const points = pointsOf(game, random());
    const player = scorer(fixture, side, random());
    total[side] += points;
    happenings.push({ at, side, what: 'score', points, period, ...(player ? { player } : {}) });
  };

  const perScore = pointsPerScore(game.points);
  let start = 0;
  const play = (period: number, { minutes, share }: { minutes: number; share: number }): void => {
    for (const side of [0, 1] as const) {
      for (const at of times((expected[side] * share) / perScore, minutes)) score(start + at, side, period);
      for (const [what, means] of Object.entries(incidents ?? {}))
        for (const at of times(means[side] * share, minutes))
          happenings.push({ at: start + at, side, what: what as Incident, points: 0, period });
    }
    start += minutes * MINUTE;
  };

  periods.forEach((period, index) => {
    if (index > 0) start += pause * MINUTE;
    play(index, period);
  });
  const level = overtime !== undefined && total[0] === total[1];
  if (level) {
    start += pause * MINUTE;
    play(periods.length, overtime);
    // Somebody has to win.
    if (total[0] === total[1]) score(start - 1000, random() < 0.5 ? 0 : 1, periods.length);
  }
  happenings.sort((a, b) => a.at - b.at);
  return { happenings, length: start, overtime: level };
}

function pointsOf({ points }: TimedGame, chance: number): number {
  let left = chance;
  for (const [count, share] of points) if ((left -= share) < 0) return count;
  return points[0]?.[0] ?? 1;
}

function scorer({ home, away }: Fixture, side: Side, chance: number): string | undefined {
  let left = chance;
  const place = SCORER_SHARES.findIndex((share) => (left -= share) < 0);
  return (side === 0 ? home : away).players[place];
}
