/*
 * Checks which columns, extras and winner come out of a match's statistics. `result` and `score`
 * build the match, and `written` turns its columns into one short string, so that a row of the
 * table shows what a player would read.
 */
import type { LiveResult } from '../live/store/live-records';
import type { WireStatistics } from '../live/store/wire-records';
import { isCurrentPhase, resultColumns, resultExtras, winnerOf } from './result-columns';

const result = (
  home: WireStatistics,
  away: WireStatistics,
  change: Partial<LiveResult> = {},
): LiveResult => ({
  matchCode: 1,
  homeStat: home,
  awayStat: away,
  ...change,
});

/** "2:1 6:4", with a star at the score of the match. */
const written = (sport: string, of: LiveResult, isLive = false): string =>
  resultColumns(sport, of, isLive)
    .map(({ home = '', away = '', isCurrent }) => `${home}:${away}${isCurrent ? '*' : ''}`)
    .join(' ');

/**
 * The first half is 0:0 on both sides, so sports shown by halves get a second column.
 */
const score = (home: number | string, away: number | string): LiveResult =>
  result({ FULLTIME: home, FIRST_HALF: 0 }, { FULLTIME: away, FIRST_HALF: 0 });

// Tennis has five set columns, and a set absent from the statistics leaves a gap, written as a
// bare colon. In the running match the second set shows 0:0 because the phase names it, while the
// third, also 0:0, takes no room. In the row for H the first 0:0 stays since a scored period
// follows, and the last one is dropped.
it.each<[what: string, sport: string, result: LiveResult, isLive: boolean, written: string]>([
  ['football by halves', 'S', score(2, 1), false, '2:1* 0:0'],
  ['what the platform lacks', 'HB', score('-1', '-2'), false, '-:-* 0:0'],
  [
    'how a match stands that runs outside the live offer',
    'G',
    result({ CURRENT_SCORE: 2, FIRST_HALF: 0 }, { CURRENT_SCORE: 1, FIRST_HALF: 1 }),
    false,
    '2:1* 0:1',
  ],
  [
    'overtime only where there was some',
    'S',
    result({ OVERTIME: 1, FULLTIME: 2 }, { OVERTIME: 0, FULLTIME: 1 }),
    false,
    '1:0 2:1*',
  ],
  [
    'a tennis match with sets that were not played',
    'T',
    result(
      { FULLTIME: 2, FIRST_PERIOD: 6, SECOND_PERIOD: 7 },
      { FULLTIME: 0, FIRST_PERIOD: 4, SECOND_PERIOD: 5 },
    ),
    false,
    '2:0* 6:4 7:5 : : :',
  ],
  [
    'a tennis match in its second set',
    'T',
    result(
      { GAME_SCORE: 50, FIRST_PERIOD: 6, SECOND_PERIOD: 0, THIRD_PERIOD: 0 },
      { GAME_SCORE: 40, FIRST_PERIOD: 4, SECOND_PERIOD: 0, THIRD_PERIOD: 0 },
      { phase: 'SECOND_SET' },
    ),
    true,
    'Ad:40* 6:4 0:0 : :',
  ],
  [
    'a period without a goal between others',
    'H',
    result(
      { FULLTIME: 2, FIRST_PERIOD: 0, SECOND_PERIOD: 2, THIRD_PERIOD: 0 },
      { FULLTIME: 0, FIRST_PERIOD: 0, SECOND_PERIOD: 0, THIRD_PERIOD: 0 },
    ),
    false,
    '2:0* 0:0 2:0',
  ],
  ['the points of a player, whatever the sport', 'T', result({ PL_POINTS: 0 }, {}), false, '0:-*'],
  ['no such points', 'AF', result({ PL_POINTS: '-2', FULLTIME: 7 }, { FULLTIME: 3 }), false, '7:3*'],
])('shows %s', (_, sport, of, isLive, expected) => {
  expect(written(sport, of, isLive)).toBe(expected);
});

it('counts corners and penalties where there were some', () => {
  const extras = resultExtras(
    'S',
    result({ FULLTIME_CORNERS: 5, FULLTIME_PENALTY: 0 }, { FULLTIME_CORNERS: 0, FULLTIME_PENALTY: 0 }),
  );
  // The penalties are 0:0 and drop out, while 5:0 stays, as one side has some.
  expect(extras).toMatchObject([{ name: 'FULLTIME_CORNERS', home: 5, away: 0 }]);
});

it('knows the winner by figures, not by texts', () => {
  // Compared as texts, "10" would come before "9" and the away side would win.
  expect(winnerOf(score('10', '9'))).toBe('home');
  // A number and a text of the same value are a draw, which has no winner.
  expect(winnerOf(score(1, '1'))).toBeNull();
  expect(winnerOf(result({}, {}))).toBeNull();
});

// The fourth quarter is known by the spelling FORTH alone. A phase without a number, such as the
// penalties, matches no period.
it.each([
  [2, 'SECOND_SET', true],
  [4, 'FORTH_QUARTER', true],
  [4, 'FOURTH_QUARTER', false],
  [3, 'PENALTIES_IN_PROGRESS', false],
  [8, 'FRAME8', true],
])('period %i and the phase %s: %s', (period, phase, expected) => {
  expect(isCurrentPhase(period, phase)).toBe(expected);
});
