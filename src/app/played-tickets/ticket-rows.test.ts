/*
 * Checks the lines of money and odds below a ticket, first those about the stake and then those
 * about the win. Each row of a table changes a few fields of a standard ticket and expects the
 * resulting lines as one text, so order and absence are tested along with the figures. The edition
 * matters because `zozuz` lists taxes where others leave them out.
 */
import { expect, it } from 'vitest';
import { playedTicket } from '../../testing/played-ticket';
import { ITicket } from './played-ticket';
import { TicketRow, totalRows, winRows } from './ticket-rows';

/**
 * Plain formats without grouping or locale, so the expected texts show the bare arithmetic.
 */
const formats = {
  money: (amount: number) => `${amount} EUR`,
  // The bonus percentage asks for 0 decimals; odds come without a number of decimals and keep
  // theirs.
  number: (value: number, decimals?: number) => (decimals === 0 ? value.toFixed() : String(value)),
};

/** Rows as "last part of the label: value". */
const written = (rows: TicketRow[]): string =>
  rows.map(({ label, value }) => `${label.split('.').at(-1) ?? ''}: ${value}`).join(', ');

// In the bonus row the percentage is taken from the win without the bonus: 10 / (110 - 10) gives
// 10%. A system divides its stake by its bets: 10 / 4 is 2.5. An odd above a million is cut to ">
// 1000000", while exactly a million is written out.
it.each<[why: string, change: Partial<ITicket>, edition: string, rows: string]>([
  ['a single', {}, '', 'total_odd: 2, total_stake: 10 EUR'],
  [
    'a bet builder of two million',
    { betBuilder: true, maxTotalOdd: 2_000_000, minTotalOdd: 1_000_000 },
    '',
    'betBuilder_odd: > 1000000, profile_min_odd: 1000000, total_stake: 10 EUR',
  ],
  [
    'a system',
    { numOfCombinations: 4 },
    '',
    'total_odd: 2, no_of_bets: 4, stake_per_bet: 2.5 EUR, total_stake: 10 EUR',
  ],
  [
    'a bonus in the win, and tax',
    { maxTotalBonus: 10, maxTotalWin: 110, maxTotalWinTax: 3 },
    '',
    'total_odd: 2, total_stake: 10 EUR, Bonus(10%): 10 EUR, tax: 3 EUR',
  ],
  [
    'a bonus that will be a free bet',
    { maxTotalBonus: 10, bonus: 5, bonusToFreebet: 1 },
    '',
    'total_odd: 2, total_stake: 10 EUR, freebet_bonus: 10 EUR',
  ],
  [
    'a bonus that became a free bet',
    { maxTotalBonus: 10, bonus: 5, bonusToFreebet: true, pTicketStatusSort: 4 },
    '',
    'total_odd: 2, total_stake: 10 EUR, freebet_bonus: 5 EUR',
  ],
  [
    'extras',
    { contestCode: 'C7', winExtraType: 'PB', hitOdd: 3, payinBonus: 2 },
    '',
    'total_odd: 2, total_stake: 10 EUR, competition_contest: C7, winExtraType: PB, hitOdd: 3, payin_bonus: 2 EUR',
  ],
  ['a tax of 0, listed', {}, 'zozuz', 'total_odd: 2, total_stake: 10 EUR, tax: 0 EUR'],
  [
    'the tax on a payout',
    { pTicketStatusSort: 3, payoutTax: 4, winTax: 5 },
    'zozuz',
    'total_odd: 2, total_stake: 10 EUR, tax: 4 EUR',
  ],
  [
    'the tax on a win',
    { pTicketStatusSort: 2, payoutTax: 4, winTax: 5 },
    'zozuz',
    'total_odd: 2, total_stake: 10 EUR, tax: 5 EUR',
  ],
  [
    'no tax on a lost ticket',
    { pTicketStatusSort: 1, maxTotalWinTax: 3 },
    'zozuz',
    'total_odd: 2, total_stake: 10 EUR',
  ],
])('lists what was played: %s', (_, change, edition, rows) => {
  expect(written(totalRows(playedTicket(change), edition, formats))).toBe(rows);
});

/**
 * Each of the three amounts differs, so a row shows which one was taken off: the one for the
 * lowest win, for the highest, or the bonus actually given.
 */
const freeBetBonus = { bonusToFreebet: 1, bonus: 5, maxTotalBonus: 6, minTotalBonus: 2 };

// A bonus paid as a free bet is no money to withdraw. Open with taxes listed, 20 - 3 - 6 leaves
// 11; paid out, 50 - 5 leaves 45, and the payout tax of 4 brings it to 41. Without a win the bonus
// isn't subtracted, which would otherwise give -5.
it.each<[why: string, change: Partial<ITicket>, edition: string, rows: string]>([
  ['open', { maxTotalWinTax: 3 }, '', 'possibleWin: 20 EUR, for_withdrawal: 17 EUR'],
  ['open system', { minTotalWin: 4 }, '', 'min_win: 4 EUR, possibleWin: 20 EUR, for_withdrawal: 20 EUR'],
  ['open, with a free bet to come', { ...freeBetBonus, minTotalWin: 8 }, '', 'min_win: 6 EUR'],
  ['open, where nothing is taxed', { maxTotalWinTax: undefined }, '', 'possibleWin: 20 EUR'],
  ['lost', { pTicketStatusSort: 1, possibleWin: 0 }, '', 'for_withdrawal: 0 EUR'],
  ['lost with a win', { pTicketStatusSort: 1, win: 3 }, '', 'win: 3 EUR, for_withdrawal: 20 EUR'],
  ['won', { pTicketStatusSort: 2, win: 50 }, '', 'win: 50 EUR'],
  ['cashed out', { pTicketStatusSort: 2, win: 5, prepayment: true }, '', 'paid_out: 5 EUR'],
  [
    'won, to collect, with a free bet',
    { ...freeBetBonus, pTicketStatusSort: 4, win: 50 },
    '',
    'win: 45 EUR, for_withdrawal: 45 EUR',
  ],
  [
    'to collect, without a win',
    { ...freeBetBonus, pTicketStatusSort: 4 },
    '',
    'win: 0 EUR, for_withdrawal: 0 EUR',
  ],
  ['any other state', { pTicketStatusSort: 5 }, '', 'possibleWin: 20 EUR'],
  ['open, taxes listed', { ...freeBetBonus, maxTotalWinTax: 3 }, 'zozuz', 'possibleWinNoTax: 11 EUR'],
  [
    'won, taxes listed',
    { pTicketStatusSort: 2, win: 50, winTax: 5, payoutTax: 4 },
    'zozuz',
    'win: 50 EUR, winNoTax: 45 EUR',
  ],
  [
    'paid out, taxes listed',
    { ...freeBetBonus, pTicketStatusSort: 3, win: 50, winTax: 5, payoutTax: 4 },
    'zozuz',
    'win: 45 EUR, winNoTax: 41 EUR',
  ],
  [
    'won, without a tax to list',
    { pTicketStatusSort: 2, win: 50, winTax: undefined },
    'zozuz',
    'win: 50 EUR, winNoTax: 50 EUR',
  ],
])('lists what was won: %s', (_, change, edition, rows) => {
  expect(written(winRows(playedTicket(change), edition, formats))).toBe(rows);
});

// Guards against rows with an undefined or NaN figure: a missing amount has to stay missing
// through each subtraction and division, and then drop its row.
it('has no row without its amount', () => {
  for (const edition of ['', 'zozuz'])
    for (const pTicketStatusSort of [0, 1, 2, 3, 4, 5]) {
      // The cast is needed because a ticket with nothing but its state lacks the required fields.
      const bare = { pTicketStatusSort } as ITicket;
      expect([...totalRows(bare, edition, formats), ...winRows(bare, edition, formats)]).toEqual([]);
    }
});
