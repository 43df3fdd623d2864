/*
 * Checks moneyOf with tickets small enough to work out by hand: combinations, rounding, the bonus,
 * the highest payout and the tax. The helpers build matches and systems from bare odds, and rules
 * lays the parameters of one case over the usual ones. Where toMatchObject compares, a case names
 * only the fields it is about.
 */
import { expect, it } from 'vitest';
import type { ParameterContent } from '../../src/app/core/config/parameters';
import { Money, moneyOf, PlayedMatch, PlayedSystem } from './money';

/**
 * A rounding parameter of 100 means hundredths. The two payout limits differ, so that a result
 * shows which of them was applied.
 */
const usual: Record<string, ParameterContent> = {
  BET_MAX_BROJ_KOMBINACIJA: 10_000,
  BET_MAKSIMALNA_ISPLATA: 100_000,
  BET_LIVE_MAX_ISPLATA: 50_000,
  B_ZAOKRUZIVANJE: 100,
};

/**
 * A name that neither table holds gives null, which moneyOf takes as not set. A case can't unset a
 * usual parameter by passing null, since ?? then falls back to the usual value.
 */
const rules =
  (own: Record<string, ParameterContent> = {}) =>
  (name: string): ParameterContent =>
    own[name] ?? usual[name] ?? null;

/**
 * Several odds are several bets on the same match, and a combination takes one of them: match(1.5,
 * 2.5) with match(2) gives 3 and 5, together 8.
 */
const match = (...odds: number[]): PlayedMatch => ({ tips: odds.map((odd) => ({ odd, live: false })) });

const live = (odd: number): PlayedMatch => ({ tips: [{ odd, live: true }] });

const system = (hits: number[], ...matches: PlayedMatch[]): PlayedSystem => ({ hits, matches });

// The stake of 100 is split evenly over the combinations. Two of three makes 3 + 4.5 + 6 = 13.5,
// and a third of 100 on each wins 450. A lost match still uses up its share: 0 × 1, 0 × 3 and 1 ×
// 3 are three combinations, of which one pays 100.
it.each<[string, PlayedSystem[], Partial<Money>]>([
  [
    'three that must win',
    [system([3], match(1.5), match(2), match(3))],
    { combinations: 1, maxOdd: 9, minWin: 900, maxWin: 900 },
  ],
  [
    'two of three: 3.00, 4.50 and 6.00',
    [system([2], match(1.5), match(2), match(3))],
    { combinations: 3, minOdd: 3, maxOdd: 13.5, minWin: 100, maxWin: 450 },
  ],
  [
    'two or three of three',
    [system([2, 3], match(1.5), match(2), match(3))],
    { combinations: 4, maxOdd: 22.5, minWin: 75, maxWin: 562.5 },
  ],
  [
    'two bets on one match',
    [system([2], match(1.5, 2.5), match(2))],
    { combinations: 2, minOdd: 3, maxOdd: 8, minWin: 150, maxWin: 400 },
  ],
  [
    'a banker with two of three',
    [system([1], match(2)), system([2], match(1.5), match(2), match(3))],
    { combinations: 3, minOdd: 6, maxOdd: 27, minWin: 200, maxWin: 900 },
  ],
  [
    'two of three with one lost and one void: only the void with the third is left',
    [system([2], match(0), match(1), match(3))],
    { combinations: 3, maxOdd: 3, maxWin: 100 },
  ],
])('works out %s', (_, systems, expected) => {
  expect(moneyOf({ stake: 100, systems }, rules())).toMatchObject(expected);
});

it('pays the half cent that a number lacks', () => {
  const play = { stake: 10, systems: [system([2], match(1.47), match(4.85))] };
  // The cents come out a hair below 7129.5; cutting them to six decimals first restores the half,
  // which then rounds up to 7130.
  expect(moneyOf(play, rules())?.maxWin).toBe(71.3);
});

it('takes no more combinations than the operator allows', () => {
  const fifteen = Array.from({ length: 15 }, () => match(2));
  const sevenOf = (matches: PlayedMatch[]): Money | null =>
    moneyOf({ stake: 100, systems: [system([7], ...matches)] }, rules());
  // Seven of 15 matches make 6435 combinations. A sixteenth match makes it 11440, beyond the
  // 10,000 allowed, so the whole ticket gives null.
  expect(sevenOf(fifteen)?.combinations).toBe(6435);
  expect(sevenOf([...fifteen, match(2)])).toBeNull();
});

it.each<[string, PlayedMatch[], Record<string, ParameterContent>, Partial<Money>]>([
  ['5 % for four matches', [2, 2, 2, 1.5].map((odd) => match(odd)), {}, { bonus: 60, maxWin: 1260 }],
  [
    'nothing in the win when it is a free bet',
    [2, 2, 2, 1.5].map((odd) => match(odd)),
    { BET_BONUS_TO_FREEBET: true },
    { bonus: 60, maxWin: 1200 },
  ],
  [
    'no more than the highest payout leaves',
    [10, 10, 3, 3.3].map((odd) => match(odd)),
    {},
    { bonusPercent: 5, bonus: 1000, maxWin: 100_000 },
  ],
  [
    'nothing for short odds, or leagues without a bonus',
    [match(2), match(2), match(1.2), { ...match(2), bonusDisabled: true }],
    {},
    { bonus: 0, maxWin: 960 },
  ],
  ['nothing beyond the end of the table', [2, 2, 2, 2, 2, 2].map((odd) => match(odd)), {}, { bonus: 0 }],
  ['nothing when some bets are live', [match(2), match(2), live(2)], {}, { bonus: 0 }],
  ['what the live table says', [live(2), live(2)], { BONUS_PARAMETERS_LIVE: '2#1#0#2#10' }, { bonus: 40 }],
])('gives as a bonus %s', (_, matches, own, expected) => {
  // Five pairs follow the length: one or two matches give 0 %, three 3 %, four 5 %, five 7 %. Odds
  // of 2, 2, 2 and 1.5 win 1200, and 5 % of that is 60. A match at 1.2 lies below the least odd of
  // 1.3 and isn't counted.
  const table = { BONUS_PARAMETERS: '5#1#0#2#0#3#3#4#5#5#7', BET_MINIMALNA_KVOTA_ZA_BONUS: 1.3 };
  // All matches have to win, which makes a single combination; with more than one there is no
  // bonus at all.
  const play = { stake: 100, systems: [system([matches.length], ...matches)] };
  expect(moneyOf(play, rules({ ...table, ...own }))).toMatchObject(expected);
});

it('pays no more than the riskiest league allows, and less when a bet is live', () => {
  const byRisk = rules({ BET_MAX_PAYOUT_PER_RISK_LEVEL: '1;20000#3;5000' });
  const most = (...matches: PlayedMatch[]): number | undefined =>
    moneyOf({ stake: 5000, systems: [system([matches.length], ...matches)] }, byRisk)?.maxWin;
  // A stake of 5000 at 50 would win 250,000, more than any limit here, so maxWin shows the limit
  // itself. The mixed pair is tried both ways round to show that the lowest limit decides and not
  // the last one.
  const safe = { ...match(50), riskLevel: 1 };
  const risky = { ...match(50), riskLevel: 3 };
  expect([most(match(50)), most(safe), most(safe, risky), most(risky, safe), most(live(50))]).toEqual([
    100_000, 20_000, 5000, 5000, 50_000,
  ]);
});

it.each<[Record<string, ParameterContent>, number, number]>([
  [{ BET_TAX_TYPE: 'SR', BET_MAX_NEOPOREZIVI_DOBITAK: 1000 }, 30, 200],
  [{ BET_TAX_TYPE: 'SR', BET_MAX_NEOPOREZIVI_DOBITAK: 1000 }, 9, 0],
  [{ BET_TAX_TYPE: 'MK2' }, 9, 80],
  [{ BET_TAX_TYPE: 'BA', BET_MAX_NEOPOREZIVI_DOBITAK: 1000 }, 10, 100],
  [{ BET_TAX_TYPE: 'RO' }, 9.04, 90],
  [{ BET_TAX_TYPE: 'BA', BET_TAXRATE_RANGES: '10;0#15;5000' }, 50, 500],
  [{ BET_TAX_TYPE: 'BA', BET_TAXRATE_RANGES: '10;0#15;5000' }, 70, 1050],
  [{}, 90, 0],
])('by %o takes of 100 at %d a tax of %d', (own, odd, tax) => {
  const play = { stake: 100, systems: [system([1], match(odd))] };
  expect(moneyOf(play, rules({ BET_TAXRATE: 10, ...own }))?.tax).toBe(tax);
});
