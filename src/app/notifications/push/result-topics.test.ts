/*
 * Checks how the stored text of held pushes becomes a map and back, and which topics a match on a
 * ticket still wants, counts as held or gives up. In that text "#" opens a day, ";" separates its
 * tokens and "," the parts of a token. Both the day and the token have to fit a match, so the
 * dates in the texts and the kick-off belong together.
 */
import { expect, it } from 'vitest';
import { playedMatch, playedTicket, playedTip } from '../../../testing/played-ticket';
import {
  convertMapToToken,
  convertTokenToMap,
  createTopicName,
  isMatchSubscribed,
  topicsOf,
  wantedTopics,
  withoutTopics,
  withTopics,
} from './result-topics';

const ticket = playedTicket();
/**
 * Months count from zero, so this is 2031-02-03, the day used in the held texts.
 */
const kickOffTime = new Date(2031, 1, 3, 20).getTime();

/**
 * Each further argument makes one tip, and its text may list several types of score.
 */
const matchOf = (sport: string, ...scoreTypes: string[]) =>
  playedMatch({
    code: 31,
    sport,
    kickOffTime,
    ticketStatusTipType: scoreTypes.map((types) => playedTip({ scoreTypes: types })),
  });

// The columns are name, sport, types of score by tip, held text and expected topics. "FT,PL3," and
// "PL3" together give PL3 once, and the trailing comma adds no topic. In the last row FT is held
// already, so HT alone is left to ask for.
it.each([
  ['by its result', 'B', [''], '', ['result_1_7_31']],
  [
    'by types of score too',
    'B',
    ['FT,PL3,', 'PL3'],
    '',
    ['result_1_7_31', 'result_sc_1_7_31_FT', 'result_sc_1_7_31_PL3'],
  ],
  [
    'in football by the score at full time',
    'S',
    ['FT', 'HT'],
    '',
    ['result_sc_1_7_31_FT', 'result_sc_1_7_31_HT'],
  ],
  ['in football as another ticket has it', 'S', ['HT'], '#2031-02-03;1,7,31,FT', ['result_sc_1_7_31_HT']],
])('pushes a match %s', (_, sport, scoreTypes, held, topics) => {
  const wanted = wantedTopics(convertTokenToMap(held), ticket, matchOf(sport, ...scoreTypes));
  expect(wanted.map(({ token }) => createTopicName(token))).toEqual(topics);
});

it('counts a football match as pushed on every ticket, once one of them has its score at full time', () => {
  const held = convertTokenToMap('#2031-02-03;1,7,31,FT');
  const match = matchOf('S', '');
  expect(wantedTopics(held, ticket, match)).toEqual([]);
  expect(isMatchSubscribed(held, ticket, match)).toBe(true);
  expect(withoutTopics(held, topicsOf(ticket, match)).size).toBe(0);
  // The same held token does not count for the other sport, whose plain token "1,7,31" is missing.
  expect(isMatchSubscribed(held, ticket, matchOf('B', ''))).toBe(false);
});

it('keeps what is pushed by day, and forgets a day without any', () => {
  const stored = '#2031-02-02;1,7,30#2031-02-03;1,7,31;1,7,31,FT';
  const held = convertTokenToMap(stored);
  expect(convertMapToToken(held)).toBe(stored);
  expect(isMatchSubscribed(held, ticket, matchOf('B', ''))).toBe(true);
  // Code 30 is held, but under 2031-02-02, while this match starts a day later.
  expect(isMatchSubscribed(held, ticket, { ...matchOf('B', ''), code: 30 })).toBe(false);

  // The day loses its only token and vanishes from the text, instead of staying as a bare
  // "#2031-02-02".
  const fewer = withoutTopics(held, [{ day: '2031-02-02', token: '1,7,30' }]);
  expect(convertMapToToken(fewer)).toBe('#2031-02-03;1,7,31;1,7,31,FT');
  // Adding a token that is already held changes nothing.
  expect(withTopics(fewer, [{ day: '2031-02-03', token: '1,7,31' }])).toEqual(fewer);
  // Null, a number, text without a day and a day without tokens all give an empty map instead of
  // an error.
  expect([null, 7, 'x', '#2031-02-03;'].map((damaged) => convertTokenToMap(damaged).size)).toEqual([
    0, 0, 0, 0,
  ]);
});
