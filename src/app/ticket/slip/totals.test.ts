/*
 * Checks the totals of a slip against numbers worked out by hand: combinations, odds, wins, payout
 * limits, bonus and tax. The helpers build systems from a few odds, set the parameters and run the
 * calculation, so a table row needs to name only what differs from the usual. The parameters are
 * shared static state, which is why they are set again before each calculation that depends on
 * them.
 */
import { AppConfig } from '../../core/config/app-config';
import { ParameterContent } from '../../core/config/parameters';
import { parameters, ticketMatch } from '../../../testing/ticket';
import { SystemId, Ticket, TicketMatch } from './ticket';
import { calculateNumberOfCombinations, calculateTax } from './totals';

type Values = Record<string, ParameterContent>;
const USUAL: Values = { BET_MAKSIMALNA_ISPLATA: 100_000, BET_LIVE_MAX_ISPLATA: 50_000, B_ZAOKRUZIVANJE: 100 };

const system = (id: SystemId, hits: number[], matches: TicketMatch[]) => ({ id, hits, matches });
const fix = (...matches: TicketMatch[]) => system('fix', [matches.length], matches);

/**
 * Passing undefined as the stake would bring in the default of 100, so the test without a stake
 * calls the calculation itself.
 */
function totals(systems: Ticket['systems'], values: Values = {}, payin: number | undefined = 100): Ticket {
  AppConfig.parameterValueMap = parameters({ ...USUAL, ...values });
  return calculateNumberOfCombinations({ payin, systems, taxValue: 0 });
}

const three = [ticketMatch(1, [1.5]), ticketMatch(2, [2]), ticketMatch(3, [3])];

// The highest odd is the sum over all combinations, and the stake is split evenly among them. Two
// of three gives 3 + 4.5 + 6 = 13.5 on a stake of 100/3, so 450 at most and 100 at least. Adding
// the treble of 9 makes four combinations at 25 each: 22.5 × 25 = 562.5. A banker at 2 doubles
// each pair. Two tips on one match are alternatives: 1.5 × 2 and 2.5 × 2 make 8.
it.each([
  ['nothing', [], 1, 1, 1, 0, 0],
  ['all of three', [fix(...three)], 1, 9, 9, 900, 900],
  ['two of three', [system('bankSystem', [2], three)], 3, 13.5, 3, 100, 450],
  ['two or three of three', [system('bankSystem', [2, 3], three)], 4, 22.5, 3, 75, 562.5],
  ['two tips on a match', [fix(ticketMatch(1, [1.5, 2.5]), ticketMatch(2, [2]))], 2, 8, 3, 150, 400],
  ['three tips alone', [fix(ticketMatch(1, [3, 1.5, 2]))], 3, 6.5, 1.5, 50, 216.67],
  ['a banker', [fix(ticketMatch(4, [2])), system('bankSystem', [2], three)], 3, 27, 6, 200, 900],
  ['no variant chosen', [system('bankSystem', [], three)], 0, 0, 0, 0, 0],
  ['more than is paid', [fix(ticketMatch(1, [2000]))], 1, 2000, 2000, 100_000, 100_000],
  ['a locked odd', [fix(ticketMatch(1, [0]), ticketMatch(2, [2]))], 1, 0, 0, 0, 0],
])('%s', (_, systems, noOfCombinations, maxOdd, minOdd, minWin, maxWin) => {
  expect(totals(systems)).toMatchObject({ noOfCombinations, maxOdd, minOdd, minWin, maxWin });
});

// 10 × 1.47 × 4.85 is exactly 71.295, a half that has to go up to 71.30. The row with null shows
// the fallback to steps of a hundredth.
it.each([
  // As plain numbers these come out a little below the half.
  [10, [1.47, 4.85], 100, 71.3],
  [1, [1.005], 100, 1.01],
  [450.125, [1], 100, 450.13],
  [450.125, [1], 1, 450],
  [10, [1.47, 4.85], null, 71.3],
  // Just below a half, and not by an error: it must not be lifted.
  [1, [1.00499999], 100, 1],
])('%d on %j, in steps of 1/%d, wins %d', (payin, odds, steps, win) => {
  const matches = odds.map((odd, place) => ticketMatch(place, [odd]));
  expect(totals([fix(...matches)], { B_ZAOKRUZIVANJE: steps }, payin).maxWin).toBe(win);
});

// The odds are still worked out, but the wins are undefined rather than 0.
it('has no wins without a stake', () => {
  const slip = { payin: undefined, systems: [fix(...three)], taxValue: 0 };
  expect(calculateNumberOfCombinations(slip)).toMatchObject({ maxOdd: 9, maxWin: undefined, bonusValue: 0 });
});

describe('the most that a slip pays', () => {
  // Two odds of 500 on a stake of 100 would win 25,000,000, more than each limit used here, so the
  // highest win shows the limit that was applied.
  const of = (levels: (number | undefined)[], isLive = false) =>
    fix(...levels.map((leagueRiskLevel, code) => ticketMatch(code, [500], { leagueRiskLevel, isLive })));
  // Level 1 is limited to 5000 and level 2 to 20000; a level that isn't listed, such as 9, falls
  // back to the usual limit.
  const BET_MAX_PAYOUT_PER_RISK_LEVEL = '1;5000#2;20000';
  const none = { BET_MAKSIMALNA_ISPLATA: null };

  it.each([
    ['the riskiest league, first', of([1, 2]), { BET_MAX_PAYOUT_PER_RISK_LEVEL }, 5000],
    ['the riskiest league, last', of([2, 1]), { BET_MAX_PAYOUT_PER_RISK_LEVEL }, 5000],
    ['a league without a level', of([undefined, 9]), { BET_MAX_PAYOUT_PER_RISK_LEVEL }, 100_000],
    ['a live tip', of([undefined, undefined], true), {}, 50_000],
    ['no limit', of([undefined, undefined]), none, 25_000_000],
  ])('%s', (_, system, values, win) => {
    expect(totals([system], values).maxWin).toBe(win);
  });
});

describe('bonus', () => {
  const matches = (odds: number[], change = {}) =>
    fix(...odds.map((odd, code) => ticketMatch(code, [odd], change)));
  // The product is 12, so a stake of 100 wins 1200. Five percent adds 60, which is reported but
  // not added when it goes to a free bet. With 1.6 as the least odd only three matches count: 3
  // percent, or 36.
  const four = [2, 2, 2, 1.5];
  // By the results below, three matches give 3 percent and four give 5, while six are beyond the
  // table and give none.
  const BONUS_PARAMETERS = '5#1#0#2#0#3#3#4#5#5#7';
  const live = { isLive: true };
  const onlyLive = { BONUS_PARAMETERS: null, BONUS_PARAMETERS_LIVE: '4#1#0#2#0#3#0#4#10' };

  it.each([
    ['by the number of matches', matches(four), {}, 5, 60, 1260],
    ['as a free bet', matches(four), { BET_BONUS_TO_FREEBET: true }, 5, 60, 1200],
    ['up to the limit', matches([10, 11, 9, 1]), {}, 5, 1000, 100_000],
    ['none above the table', matches([2, 1.1, 1.1, 1.1, 1.1, 1.1]), {}, 0, 0, 322.1],
    ['none for low odds', matches(four), { BET_MINIMALNA_KVOTA_ZA_BONUS: 1.6 }, 3, 36, 1236],
    ['none for leagues without', matches(four, { bonusDisabled: true }), {}, 0, 0, 1200],
    ['none for live tips', matches(four, live), {}, 0, 0, 1200],
    ['for live tips too', matches(four, live), { BET_LIVE_HAS_BONUS: true }, 5, 60, 1260],
    ['by the table for live tips', matches(four, live), onlyLive, 10, 120, 1320],
  ])('%s', (_, system, values, bonusPercent, bonusValue, maxWin) => {
    expect(totals([system], { BONUS_PARAMETERS, ...values })).toMatchObject({
      bonusPercent,
      bonusValue,
      maxWin,
    });
  });

  // Three of four makes four combinations, so there is no bonus although four matches would earn
  // one.
  it('is only for a single combination', () => {
    const slip = totals([system('bankSystem', [3], matches(four).matches)], { BONUS_PARAMETERS });
    expect(slip).toMatchObject({ noOfCombinations: 4, bonusPercent: 0, bonusValue: 0 });
  });
});

// SR taxes what exceeds the untaxed amount: 10 percent of 2000 is 200. MK2 taxes what exceeds the
// stake of 100, so a win of 90 is free. BA taxes the whole win once it reaches the untaxed amount.
// RO rounds to whole units: 25.5 becomes 26. With ranges, 7000 is taxed at 15 percent in full,
// which is 1050.
it.each([
  ['SR', 3000, { BET_MAX_NEOPOREZIVI_DOBITAK: 1000 }, 200],
  ['SR', 999, { BET_MAX_NEOPOREZIVI_DOBITAK: 1000 }, 0],
  ['MK2', 900, {}, 80],
  ['MK2', 90, {}, 0],
  ['BA', 999, { BET_MAX_NEOPOREZIVI_DOBITAK: 1000 }, 0],
  ['BA', 1000, { BET_MAX_NEOPOREZIVI_DOBITAK: 1000 }, 100],
  ['RO', 1255, { BET_MAX_NEOPOREZIVI_DOBITAK: 1000 }, 26],
  ['BA', 10.05, {}, 1.01],
  ['BA', 2000, { BET_TAXRATE: 0 }, 0],
  ['BA', 2000, { BET_TAXRATE: 0, BET_TAXRATE_RANGES: '10;0#15;5000' }, 200],
  ['BA', 7000, { BET_TAXRATE_RANGES: '10;0#15;5000' }, 1050],
  ['BA', 7000, { BET_TAXRATE_RANGES: '' }, 0],
  [null, 7000, {}, 0],
])('tax of kind %s on %d with %j is %d', (BET_TAX_TYPE, win, values, tax) => {
  // The row's values are spread last, so that a row can replace the usual rate of 10.
  AppConfig.parameterValueMap = parameters({ ...USUAL, BET_TAXRATE: 10, BET_TAX_TYPE, ...values });
  expect(calculateTax({ payin: 100, systems: [], taxValue: 0 }, win)).toBe(tax);
});
