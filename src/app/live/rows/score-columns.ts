import type { LiveResult } from '../store/live-records';

/** Two figures of the score, the home team's over the away team's. */
export interface ScoreColumn {
  home: Figure;
  away: Figure;
  /** Whether it is the score of the match, and not of a part of it. */
  isCurrent: boolean;
}

export type Figure = string | number | undefined;

const PLAYED_IN_SETS = new Set(['T', 'V', 'VT', 'BV']);
const PLAYED_IN_HALVES = new Set(['S', 'ES']);

/** What a row shows of the score. A figure that the platform leaves out stays empty. */
export function scoreColumns(sport: string | undefined, result: LiveResult | undefined): ScoreColumn[] {
  const column = (name: string, shown?: (figure: Figure) => Figure) => scoreColumn(result, name, shown);
  if (PLAYED_IN_SETS.has(sport ?? '')) {
    return [column('CURRENT_PERIOD_SCORE'), column('CURRENT_SCORE'), column('GAME_SCORE', gamePoints)];
  }
  const ofMatch = column('CURRENT_SCORE');
  return PLAYED_IN_HALVES.has(sport ?? '') ? [ofMatch, column('FIRST_HALF')] : [ofMatch];
}

/** What both teams have under one name of the statistics. */
export const scoreColumn = (
  result: LiveResult | undefined,
  name: string,
  shown = (figure: Figure) => figure,
): ScoreColumn => ({
  home: shown(result?.homeStat?.[name]),
  away: shown(result?.awayStat?.[name]),
  isCurrent: name === 'CURRENT_SCORE',
});

/** 50 is the advantage after 40 all. */
export const gamePoints = (points: Figure): Figure => (Number(points) > 40 ? 'Ad' : points);
