import cornerFlag from 'icons/flag-outline.svg';
import { Figure, gamePoints, ScoreColumn, scoreColumn } from '../../../live/rows/score-columns';
import type { LiveResult } from '../../../live/store/live-records';
import penalty from '../../../live/rows/penalty.svg';
import redCard from '../../../live/rows/red-card.svg';
import yellowCard from '../../../live/rows/yellow-card.svg';

export interface BoardColumn extends ScoreColumn {
  /** The text key of what it counts, where its head alone doesn't say it. */
  name?: string;
  /** What stands over it, if anything. */
  head?: string;
  /** Stands there in place of a text. */
  icon?: string;
}

/** Sports with a column for each set; the points of the running game stand before them. */
const SETS = new Map([
  ['T', 5],
  ['V', 5],
  ['VT', 5],
  ['TT', 7],
]);

/** Sports with a column for each period or map; the score of the match stands before them. */
const PERIODS = new Map([
  ['B', 4],
  ['FB', 4],
  ['EB', 4],
  ['BB', 9],
  ['BV', 3],
  ['BD', 3],
  ['H', 3],
  ['BS', 3],
  ['CS', 7],
  ['LL', 0],
  ['D2', 0],
  ['E', 0],
]);

const ORDINALS = ['FIRST', 'SECOND', 'THIRD', 'FOURTH', 'FIFTH', 'SIXTH', 'SEVENTH', 'EIGHTH', 'NINTH'];

/** Whether the board of a sport tells who serves. */
export const showsServe = (sport: string | undefined): boolean => SETS.has(sport ?? '');

/** How a match stands, in the columns of its sport. A figure that the platform leaves out stays empty. */
export function scoreBoard(sport: string | undefined, result: LiveResult | undefined): BoardColumn[] {
  const sets = SETS.get(sport ?? '');
  if (sets !== undefined) {
    const points = { ...scoreColumn(result, 'GAME_SCORE', gamePoints), name: 'live.points', isCurrent: true };
    // The match itself has no column here, so the running set stands out.
    const running = result?.phase?.split('_')[0];
    const played = periods(result, sets).map((column, index) => ({
      ...column,
      isCurrent: ORDINALS[index] === running,
    }));
    return [points, ...played];
  }

  const score = { ...scoreColumn(result, 'CURRENT_SCORE'), name: 'live.score' };
  const count = PERIODS.get(sport ?? '');
  if (count !== undefined) return [score, ...periods(result, count)];

  const half = { ...scoreColumn(result, 'FIRST_HALF'), name: 'live.half_time', head: 'HT' };
  if (sport === 'S') {
    return [
      score,
      half,
      { ...scoreColumn(result, 'FULLTIME_YC'), name: 'live.yellow_cards', icon: yellowCard },
      { ...scoreColumn(result, 'FULLTIME_RC'), name: 'live.red_cards', icon: redCard },
      { ...scoreColumn(result, 'FULLTIME_CORNERS'), name: 'live.corners', icon: cornerFlag },
      { ...scoreColumn(result, 'FULLTIME_PENALTY'), name: 'live.penalties', icon: penalty },
    ];
  }
  const hasHalf = half.home != null || half.away != null;
  return [{ ...score, head: '#' }, ...(hasHalf ? [half] : [])];
}

const periods = (result: LiveResult | undefined, count: number): BoardColumn[] =>
  ORDINALS.slice(0, count).map((ordinal, index) => ({
    ...scoreColumn(result, `${ordinal}_PERIOD`, nonNegative),
    head: String(index + 1),
  }));

/** Below 0 is what has not been played. */
const nonNegative = (figure: Figure): Figure => (Number(figure) >= 0 ? figure : undefined);
