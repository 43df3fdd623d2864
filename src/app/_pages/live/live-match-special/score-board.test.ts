/*
 * Checks the columns of scoreBoard sport by sport, first their figures and then only their number.
 */
import { scoreBoard } from './score-board';

/**
 * The -1 is a period not yet played and gives an empty cell, while 0 stays 0. The game score 50
 * reads Ad.
 */
const homeStat = {
  CURRENT_SCORE: 2,
  FIRST_HALF: 1,
  GAME_SCORE: 50,
  FIRST_PERIOD: 6,
  SECOND_PERIOD: 0,
  THIRD_PERIOD: -1,
  FULLTIME_YC: 3,
  FULLTIME_CORNERS: 0,
};
const awayStat = { CURRENT_SCORE: 0, GAME_SCORE: 40, FIRST_PERIOD: 4, SECOND_PERIOD: 1, FULLTIME_RC: 1 };
/**
 * Only the part before the underscore counts: SECOND marks the column of set 2 for T.
 */
const result = { matchCode: 5, phase: 'SECOND_SET', homeStat, awayStat };

/**
 * Writes a column as head|home:away, with ! where it is current.
 */
const cells = (sport: string | undefined, of: Parameters<typeof scoreBoard>[1] = result): string[] =>
  scoreBoard(sport, of).map(
    ({ head = '', home = '', away = '', isCurrent }) => `${head}|${home}:${away}${isCurrent ? '!' : ''}`,
  );

it.each([
  ['T', ['|Ad:40!', '1|6:4', '2|0:1!', '3|:', '4|:', '5|:']],
  ['H', ['|2:0!', '1|6:4', '2|0:1', '3|:']],
  ['E', ['|2:0!']],
  ['S', ['|2:0!', 'HT|1:', '|3:', '|:1', '|0:', '|:']],
  ['HB', ['#|2:0!', 'HT|1:']],
  [undefined, ['#|2:0!', 'HT|1:']],
])('shows how a match of %s stands', (sport, expected) => {
  expect(cells(sport)).toEqual(expected);
});

it('keeps the columns of a sport while the platform sends no figures', () => {
  const lengths = ['V', 'TT', 'B', 'BB', 'BV', 'CS', 'D2', 'S', 'AF'].map((sport) => [
    sport,
    cells(sport, { matchCode: 5 }).length,
  ]);
  // One column for the points or the score, then one for each set or period: V is 1 + 5, BB 1 + 9,
  // D2 1 + 0. AF has no half-time column, as no figure for it came.
  expect(Object.fromEntries(lengths)).toEqual({
    V: 6,
    TT: 8,
    B: 5,
    BB: 10,
    BV: 4,
    CS: 8,
    D2: 1,
    S: 6,
    AF: 1,
  });
});
