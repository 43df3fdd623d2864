/*
 * Makes up a course of play that leads to a wanted final score, with no chance in it. Timed games
 * get one happening for each side that scored, while set games are played point by point through a
 * `SetTally`, which says when a set is won. Times are in milliseconds.
 */
import type { Course, Happening, Pair, Side } from './course';
import { gameOf, SetGame, TimedGame } from './games';
import { SetTally } from './set-tally';

const MINUTE = 60_000;

/** A course that ends with this score: goals and points, or sets. */
export function courseTo(sport: string, score: Pair): Course {
  const game = gameOf(sport);
  return game.kind === 'timed' ? timedCourse(game, score) : setCourse(game, score);
}

/** Everything is scored in the first period. */
function timedCourse({ periods, pause }: TimedGame, score: Pair): Course {
  // The sum starts with the pauses: football takes 15 + 47 + 49 = 111 minutes.
  const minutes = periods.reduce((sum, period) => sum + period.minutes, pause * (periods.length - 1));
  const happenings = ([0, 1] as const).flatMap((side): Happening[] =>
    score[side] > 0 ? [{ at: MINUTE * (side + 1), side, what: 'score', points: score[side], period: 0 }] : [],
  );
  return { happenings, length: minutes * MINUTE, overtime: false };
}

/** The winner wins the last set; no set is close. */
function setCourse(game: SetGame, score: Pair): Course {
  // With two sets to win, 2:1 passes, while 2:2, 1:0 and 3:1 throw.
  if (Math.max(...score) !== game.sets || Math.min(...score) >= game.sets)
    throw new Error(`Nobody wins ${score.join(':')} in sets`);
  const winner: Side = score[0] > score[1] ? 0 : 1;
  const loser: Side = winner === 0 ? 1 : 0;
  // The loser's sets come first, or the match would be decided before they were played: 1:2 gives
  // sides 0, 1, 1.
  const order = [...Array<Side>(score[loser]).fill(loser), ...Array<Side>(score[winner]).fill(winner)];
  const tally = new SetTally(game);
  const happenings: Happening[] = [];
  order.forEach((side, period) => {
    const won = tally.won[side];
    // Adds points until the tally counts one more set for this side; nothing else ends the loop.
    while (tally.won[side] === won) {
      happenings.push({ at: happenings.length * 1000, side, what: 'score', points: 1, period });
      tally.add(side);
    }
  });
  return { happenings, length: happenings.length * 1000, overtime: false };
}
