/*
 * Checks the three sources of a score: the one that came with the ticket, the live one and the
 * player's. The tables pair a status, sport or phase with the text expected, so a new phase or
 * status needs a row here. An empty text means that no score is shown.
 */
import { expect, it } from 'vitest';
import { playedMatch } from '../../../testing/played-ticket';
import { liveScore, playerScore, ticketScore } from './match-score';
import { MatchResults, TicketStatusMatch } from '../played-ticket';

const score = { currentScore: { h: 2, a: 1 }, halfTime: { h: 1, a: 0 } };

it.each<[Partial<TicketStatusMatch>, Partial<MatchResults>, string]>([
  [{ status: 0 }, score, ''],
  [{ status: 0 }, { ...score, status: 'LIVE', phase: 'PAUSE' }, '2:1'],
  [{ status: 1 }, { ...score, phase: 'HALF_TIME' }, '2:1 (1:0)'],
  [{ status: 7 }, { ...score, phase: 'PENALTIES' }, ''],
  [{ status: 7, sport: 'B' }, { ...score, phase: 'PENALTIES' }, '2:1'],
  [{ status: 1 }, { phase: 'FIRST_HALF' }, ''],
  [{ status: 2, results: '3:3 (1:2)' }, score, '3:3 (1:2)'],
  [{ status: 4 }, { status: 'POSTPONED' }, 'match_status.POSTPONED'],
])('shows the score that came with the ticket: %o %o', (match, results, expected) => {
  // 'OTHER' keeps the match from counting as live unless a row says so; otherwise the first row,
  // with status 0, would show 2:1.
  expect(ticketScore(playedMatch({ ...match, matchResults: { status: 'OTHER', ...results } }))).toBe(
    expected,
  );
});

it.each([
  ['S', 'PAUSE', '2:1'],
  ['S', 'SECOND_HALF', '2:1 (1:0)'],
  ['S', 'END', ''],
  ['T', 'SECOND_SET', '2:1 (5:4)'],
  ['B', 'SECOND_QUARTER', '2:1'],
])('shows the live score of sport %s in %s', (sport, phase, expected) => {
  // The period score differs from the first half's, so that a mix-up of the two brackets would
  // show: 5:4 belongs to sport T, 1:0 to S.
  const homeStat = { CURRENT_SCORE: 2, FIRST_HALF: 1, CURRENT_PERIOD_SCORE: 5 };
  const awayStat = { CURRENT_SCORE: 1, FIRST_HALF: 0, CURRENT_PERIOD_SCORE: 4 };
  expect(liveScore(sport, { matchCode: 1, phase, homeStat, awayStat })).toBe(expected);
  // Without statistics there is no score, whatever the phase.
  expect(liveScore(sport, { matchCode: 1, phase })).toBe('');
});

it('shows what a player has scored, for the types of score that the installation lists', () => {
  // Two entries of one type: the last one, 5, counts. A value of 0 gives null like a missing
  // entry.
  const scoreList = [
    { scoreType: 'PL3', ih: 4 },
    { scoreType: 'PL3', ih: 5 },
    { scoreType: 'PLA', ih: 0 },
  ];
  const match = playedMatch({ matchResults: { status: 'LIVE', rResult: { scoreList } } });
  expect(['PL3', 'PLA', 'PL3,PLA', 'FT', null].map((type) => playerScore(match, type))).toEqual([
    '5',
    null,
    null,
    null,
    null,
  ]);
  // The type is in the match but not in the list handed over, so it stays hidden.
  expect(playerScore(match, 'PL3', 'FT')).toBeNull();
});
