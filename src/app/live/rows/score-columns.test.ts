/*
 * Checks which columns a sport gets and how figures read in them.
 */
import { scoreColumns } from './score-columns';

const homeStat = { CURRENT_SCORE: 1, CURRENT_PERIOD_SCORE: 4, GAME_SCORE: 50, FIRST_HALF: 0 };
/**
 * FIRST_HALF is left out here, so that column reads "0:": a 0 stays, a missing figure is empty.
 */
const awayStat = { CURRENT_SCORE: 2, CURRENT_PERIOD_SCORE: 3, GAME_SCORE: 40 };

it.each([
  ['S', ['1:2', '0:']],
  ['ES', ['1:2', '0:']],
  ['B', ['1:2']],
  ['unknown', ['1:2']],
  ['T', ['4:3', '1:2', 'Ad:40']],
  ['BV', ['4:3', '1:2', 'Ad:40']],
])('shows the score of %s in its columns', (sport, expected) => {
  const shown = scoreColumns(sport, { matchCode: 5, homeStat, awayStat });
  expect(shown.map(({ home = '', away = '' }) => `${home}:${away}`)).toEqual(expected);
  // The number of columns depends on the sport alone, not on the statistics.
  expect(scoreColumns(sport, { matchCode: 5 })).toHaveLength(expected.length);
});
