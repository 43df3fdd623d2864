/*
 * Checks how a time is written with its offset and how a match is described to the vendor, through
 * two functions that only return values.
 */
import { localTime, sportsEventOf } from './sportradar';

it.each([
  [60, '2026-05-01T20:30+01:00'],
  [330, '2026-05-02T01:00+05:30'],
  [-180, '2026-05-01T16:30-03:00'],
])('writes a time that is %i minutes ahead of UTC', (ahead, text) => {
  // Date.UTC counts months from 0, so this is 19:30 on 1 May. At 330 minutes ahead the clock
  // passes midnight, and the date has to move with it.
  expect(localTime(Date.UTC(2026, 4, 1, 19, 30), ahead)).toBe(text);
});

it('describes a match of a sport that the vendor knows', () => {
  const match = {
    id: 7,
    matchCode: 1,
    home: 'O’Hara "Red"',
    away: '<b>',
    sport: 'F1',
    odds: { 1: 2.5, 2: 3 },
  };
  expect(sportsEventOf(match, 'en')).toMatchObject({
    match_id: '7',
    team_home_name: 'O’Hara "Red"',
    team_away_name: '<b>',
    scheduled: '',
    status: '',
    sport: 'formula_1',
    odds_home: '2.5',
    odds_draw: '3',
    odds_away: '',
    language: 'en',
  });
  // Null odds leave the keys out altogether, whereas a single missing odd, as above, gives an
  // empty text.
  expect(sportsEventOf({ ...match, odds: null }, 'en')).not.toHaveProperty('odds_home');
  expect(sportsEventOf({ ...match, sport: 'XX' }, 'en')).toBeNull();
});
