import cornerFlag from 'icons/flag-outline.svg';
import penalty from '../live/rows/penalty.svg';
import { Figure, gamePoints } from '../live/rows/score-columns';
import type { LiveResult } from '../live/store/live-records';

/** Two figures of a result, the home side's over the away side's. */
export interface ResultColumn {
  /** As the statistics call it. */
  name: string;
  home: Figure;
  away: Figure;
  /** Whether it is the score of the match, and not of a part of it. */
  isCurrent?: boolean;
  /** A text key of what it counts, where that isn't plain from its place. */
  label?: string;
}

/** What is shown of a pair of figures besides plain scores. All else takes no room. */
interface Shown {
  zero?: boolean;
  /** As a gap. */
  absent?: boolean;
  /** As "-". */
  unknown?: boolean;
}

/** Sports with a column for each set, and with one for each period. */
const SETS: Partial<Record<string, number>> = { T: 5, V: 5, TT: 7 };
const PERIODS: Partial<Record<string, number>> = { B: 4, FB: 4, BB: 9, BV: 3, BD: 3, H: 3, BS: 3 };
const HALVES = new Set(['S', 'ES']);

/** Whether one side serves. */
export const isPlayedInSets = (sport: string): boolean => SETS[sport] !== undefined;

const ORDINALS = ['FIRST', 'SECOND', 'THIRD', 'FOURTH', 'FIFTH', 'SIXTH', 'SEVENTH', 'EIGHTH', 'NINTH'];

const numbered = (ordinals: string[], kind: string): [string, number][] =>
  ordinals.map((ordinal, index) => [`${ordinal}_${kind}`, index + 1]);

/** Which period a phase is, from 1. */
const NUMBERS = new Map([
  ...numbered(ORDINALS.slice(0, 2), 'HALF'),
  ...numbered(ORDINALS.slice(0, 3), 'PERIOD'),
  // The fourth is spelt like this on the wire.
  ...numbered(['FIRST', 'SECOND', 'THIRD', 'FORTH'], 'QUARTER'),
  ...numbered(ORDINALS.slice(0, 7), 'SET'),
  ...numbered(ORDINALS, 'INNING'),
  ...Array.from({ length: 8 }, (_, index): [string, number] => [`FRAME${index + 1}`, index + 1]),
]);

export const isCurrentPhase = (number: number, phase: string | undefined): boolean =>
  NUMBERS.get(phase ?? '') === number;

const is = (figure: Figure | null, ...values: number[]): boolean =>
  figure != null && figure !== '' && values.includes(Number(figure));
const isZero = (figure: Figure | null): boolean => is(figure, 0);
/** What the platform says that it doesn't have. */
const isUnknown = (figure: Figure | null): boolean => is(figure, -1, -2);
const isEmpty = (figure: Figure | null): boolean => figure === null || figure === '';

/** What both sides have under one name of the statistics; nothing when there is nothing to show. */
export function resultPair(
  result: LiveResult,
  name: string,
  { zero = false, absent = false, unknown = false }: Shown = {},
  read: (figure: Figure) => Figure = (figure) => figure,
): ResultColumn[] {
  const [home, away] = [result.homeStat?.[name], result.awayStat?.[name]];
  if ((isZero(home) && isZero(away) && !zero) || (isEmpty(home) && isEmpty(away))) return [];
  if (home === undefined && away === undefined && !absent) return [];
  if (isUnknown(away) && !unknown) return [];
  const written = (figure: Figure): Figure => (isUnknown(figure) ? (unknown ? '-' : '') : read(figure));
  return [{ name, home: written(home), away: written(away) }];
}

/** How a match stands or has ended, in the columns of its sport. */
export function resultColumns(sport: string, result: LiveResult, isLive: boolean): ResultColumn[] {
  const points = result.homeStat?.PL_POINTS;
  // A player has no opponent.
  if (points != null && !is(points, -2))
    return [{ name: 'PL_POINTS', home: points, away: '-', isCurrent: true }];

  const running = resultPair(result, 'CURRENT_SCORE', { zero: true });
  const final = resultPair(result, 'FULLTIME', { zero: true, unknown: true });
  // A match can run without being live here: its final score is still to come.
  const ended = final.length > 0 ? final : running;
  const score = current(isLive ? running : ended);
  const sets = SETS[sport];
  if (sets !== undefined) {
    const game = isLive ? resultPair(result, 'GAME_SCORE', { zero: true }, gamePoints) : ended;
    return [...current(game), ...periods(result, sets)];
  }
  const count = PERIODS[sport];
  if (count !== undefined) return [...score, ...periods(result, count)];

  const half = resultPair(result, 'FIRST_HALF', { zero: true, unknown: true });
  const overtime = sport === 'S' ? resultPair(result, 'OVERTIME') : [];
  return [
    ...overtime.map((column) => ({ ...column, label: 'match_live_status.EXTRATIME' })),
    ...score,
    ...half,
  ];
}

/** What else is counted in football, each with its sign. */
export function resultExtras(sport: string, result: LiveResult) {
  if (!HALVES.has(sport)) return [];
  const corners = resultPair(result, 'FULLTIME_CORNERS');
  const penalties = resultPair(result, 'FULLTIME_PENALTY');
  return [
    ...corners.map((pair) => ({ ...pair, label: 'live.corners', icon: cornerFlag })),
    ...penalties.map((pair) => ({ ...pair, label: 'live.penalties', icon: penalty })),
  ];
}

const current = (columns: ResultColumn[]): ResultColumn[] =>
  columns.map((column) => ({ ...column, isCurrent: true }));

/** Up to the last one that was played. One without a score keeps its place among the others, or they would say less. */
function periods(result: LiveResult, count: number): ResultColumn[] {
  const names = ORDINALS.slice(0, count).map((ordinal) => `${ordinal}_PERIOD`);
  const isScored = (name: string): boolean =>
    resultPair(result, name).some(({ home, away }) => !!home || !!away);
  const last = names.map(isScored).lastIndexOf(true);
  return names.flatMap((name, index) =>
    resultPair(result, name, { zero: index < last || isCurrentPhase(index + 1, result.phase), absent: true }),
  );
}

/** The side that has won a match that is over. */
export function winnerOf({ homeStat, awayStat }: LiveResult): 'home' | 'away' | null {
  const [home, away] = [homeStat?.FULLTIME, awayStat?.FULLTIME];
  if (home == null || away == null || Number(home) === Number(away)) return null;
  return Number(home) > Number(away) ? 'home' : 'away';
}
