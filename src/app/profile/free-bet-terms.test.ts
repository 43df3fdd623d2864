/*
 * Checks the texts that explain a blocked bonus: how far its turnover has come, which sentences
 * state its conditions, and how a setting of betting conditions is read. Sentences are lists of
 * parts, which the tests flatten into one text with the bold parts between asterisks.
 */
import { progressOf, Sentence, termsOf, turnoverConditions, withDecimals } from './free-bet-terms';

// Progress is the share already played: (300 - 200) / 300 gives 33.33. It stays within 0 and 100,
// even when `diff` exceeds the turnover or is negative.
it.each([
  [{ requiredTurnover: 100, diff: 40 }, '60'],
  [{ requiredTurnover: 300, diff: 200 }, '33.33'],
  [{ requiredTurnover: 100, diff: 130 }, '0'],
  [{ requiredTurnover: 100, diff: -5 }, '100'],
  [{ requiredTurnover: 100 }, '100'],
  [{ diff: 40 }, '0'],
  [{}, '100'],
])('%j has come to %s%%', (bonus, percentage) => {
  expect(withDecimals(progressOf(bonus))).toBe(percentage);
});

const words = (parts: Sentence): string =>
  parts.map((part) => (part.isBold ? `*${part.words}*` : part.words)).join('');

it('says what a bonus needs, each with its own conditions', () => {
  const terms = {
    text: (key: string) => key.split('.')[1] ?? '',
    money: String,
    conditions: '',
    hasSlots: false,
    edition: 'devoz',
  };
  // Months count from 0, so 8 is September. Noon UTC keeps the date on the 30th in time zones less
  // than twelve hours away.
  const bonus = { bonusAmount: 20, requiredTurnover: 100, diff: 40, expiryDate: Date.UTC(2026, 8, 30, 12) };
  // The minimum odd of 0 adds no words, while the 3 matches do.
  expect(termsOf({ ...bonus, minNumOfMatches: 3, minTotalOdd: 0 }, terms).map(words)).toEqual([
    'freebet_blocked_1* 20*, freebet_blocked_2* 40* until* 30.09.2026.* min_num_of_matches* 3*.',
  ]);
  // Without an expiry date the "until" part goes, and slots bring two more sentences.
  expect(termsOf({ ...bonus, expiryDate: null }, { ...terms, hasSlots: true }).map(words)).toEqual([
    'freebet_blocked_1* 20*, freebet_blocked_2* 40*.',
    'freebet_blocked_synot_1* 20*, freebet_blocked_synot_2_me.',
    'freebet_note',
  ]);
  // The factor is the turnover over the bonus: 100 / 30 gives 3.33.
  const long = termsOf({ ...bonus, bonusAmount: 30 }, { ...terms, conditions: '1;1.50;10' }).map(words);
  expect(long).toContain('bonus_unlock_sport_betting_info1* 3.33x* bonus_unlock_sport_betting_info2');
});

// `#` parts the conditions and `;` the three values of each. The count picks the wording: 1, then
// 2 or 3, then the rest, 0 included. An entry with a value missing is skipped, and markup stays
// plain text.
it.each([
  ['1;1.50;10', ['one: *1* at *1.50*, *10%*']],
  ['2;1.30;5#4;1.20;3', ['few: *2* at *1.30*, *5%*', 'more: *4* at *1.20*, *3%*']],
  ['0;1.30;5', ['more: *0* at *1.30*, *5%*']],
  ['3;1.50#3;<b>;1', ['few: *3* at *<b>*, *1%*']],
])('reads %s', (setting, lines) => {
  const texts: Record<string, string> = { one_event: 'one', two_or_three_events: 'few', more_events: 'more' };
  const text = (key: string) => `${texts[key.split('.')[1] ?? ''] ?? ''}: %s at %s, %s`;
  expect(turnoverConditions(setting, text).map(words)).toEqual(lines);
});
