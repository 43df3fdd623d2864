/*
 * Puts together the table of markets for each sport and translates between picks and tip types.
 * Sports that are played alike share a builder, and the tables are made once, when the module
 * loads. Pricing walks through `marketsOf` and names each pick with `tipTypeOf`; settlement goes
 * the other way with `findPick`. Market numbers repeat from sport to sport, so a tip type means
 * something only together with its sport.
 */
import type { Words } from '../language';
import { football, nextGoal } from './football-markets';
import {
  doubleChance,
  drawNoBet,
  exactly,
  handicap,
  handicaps,
  Market,
  market,
  oddEven,
  Pick,
  threeWay,
  totals,
  twoWay,
  underOver,
} from './market';
import { corners, playerGoals } from './part-markets';

/**
 * Has no pick for a draw, so it reads the scope `winner` and not `match`, which can end level in
 * these sports.
 */
const winner = market(6, ['Winner', 'Pobednik'], 'main', ['winner', 'margin'], twoWay, { row: 1 });

/**
 * Shared by several tables. A sport that wants another row or name spreads it into a copy, as a
 * change to this object would show in all of them.
 */
const result = market(1, ['Match result', 'Konačan ishod'], 'main', ['match', 'margin'], threeWay, {
  row: 1,
});

/**
 * Same numbers as football's halves, but the lines lie 2 apart: around a balanced 20.5 they are
 * 18.5, 20.5 and 22.5.
 */
const halves: Market[] = [
  market(8, ['First half result', 'Ishod prvog poluvremena'], 'halves', ['first half', 'margin'], threeWay, {
    row: 6,
  }),
  market(
    9,
    ['First half total', 'Prvo poluvreme ukupno'],
    'halves',
    ['first half', 'total'],
    underOver,
    totals(2, 1),
  ),
];

/** Sports with many points. Where overtime finds a winner, only the winner counts it. */
const pointSport = (total: Words, decided: boolean, more: Market[]): Market[] => [
  ...(decided ? [winner] : [result]),
  market(5, ['Handicap', 'Hendikep'], 'handicap', ['match', 'margin'], handicap, {
    ...handicaps(2, 2),
    row: 2,
  }),
  market(3, total, 'points', ['match', 'total'], underOver, { ...totals(2, 2), row: 3 }),
  ...(decided ? [{ ...result, name: ['Regular time', 'Regularno vreme'] as const, row: 4 }] : []),
  market(2, ['Double chance', 'Dupla šansa'], 'main', ['match', 'margin'], doubleChance, { row: 5 }),
  market(16, ['$h: total', '$h: ukupno'], 'points', ['match', 'home'], underOver, totals(2, 1)),
  market(17, ['$a: total', '$a: ukupno'], 'points', ['match', 'away'], underOver, totals(2, 1)),
  market(18, ['Odd or even', 'Par ili nepar'], 'points', ['match', 'total'], oddEven),
  ...more,
];

/**
 * The words in which a sport of sets and a sport of maps differ; the markets themselves are the
 * same.
 */
interface SetNames {
  part: Words;
  which: Words;
  handicap: Words;
  number: Words;
  result: Words;
}

const sets: SetNames = {
  part: ['Set', 'seta'],
  which: ['set {part}', '{!part} set'],
  handicap: ['Set handicap', 'Hendikep u setovima'],
  number: ['Number of sets', 'Broj setova'],
  result: ['Result in sets', 'Rezultat u setovima'],
};

const maps: SetNames = {
  part: ['Map', 'mape'],
  which: ['map {part}', '{!part} mapa'],
  handicap: ['Map handicap', 'Hendikep u mapama'],
  number: ['Number of maps', 'Broj mapa'],
  result: ['Result in maps', 'Rezultat u mapama'],
};

/**
 * `best` is the number of sets that win the match, not the most that can be played, and has to
 * agree with `sets` in games.ts. It also sets the results on offer and how far the total of a set
 * moves per step. Without `points`, the markets 26 and 27, which count points over the whole
 * match, are left out.
 */
const setSport = (names: SetNames, best: number, points?: Words): Market[] => [
  market(6, ['Winner', 'Pobednik'], 'main', ['match', 'margin'], twoWay, { row: 1 }),
  ...partMarkets(names.part, twoWay, best === 2 ? 1 : 2, { row: 2, which: names.which }),
  ...(points
    ? [market(26, points, 'points', ['points', 'total'], underOver, { ...totals(1, 2), row: 3 })]
    : []),
  market(5, names.handicap, 'handicap', ['match', 'margin'], handicap, {
    ...handicaps(1, 1),
    row: 4,
  }),
  market(3, names.number, 'main', ['match', 'total'], underOver, totals(1, 1)),
  ...(points
    ? [market(27, ['Handicap', 'Hendikep'], 'handicap', ['points', 'margin'], handicap, handicaps(1, 2))]
    : []),
  market(13, names.result, 'main', ['match', 'score'], setResults(best), { perRow: best }),
];

function setResults(best: number): Pick[] {
  const lost = Array.from({ length: best }, (_, sets) => sets);
  // The second half is reversed so that the list runs from the clearest home win to the clearest
  // away win: `best` 2 gives 2:0, 2:1, 1:2, 0:2. With `best` buttons in a row, each side gets a
  // row of its own.
  return [...lost.map((sets) => exactly(best, sets)), ...lost.map((sets) => exactly(sets, best)).reverse()];
}

/** The Serbian name of the part stands in the genitive. */
function partMarkets(
  [english, serbian]: Words,
  picks: Pick[],
  step: number,
  winnerInRow: Partial<Market> = {},
): Market[] {
  // The caller chooses the picks because a quarter or period can end level, while a set cannot.
  // Totals have no neighbours here, so each part shows one line.
  return [
    market(
      24,
      [`${english} {part} winner`, `Pobednik ${serbian} {part}`],
      'parts',
      ['part', 'margin'],
      picks,
      { parts: 'part', ...winnerInRow },
    ),
    market(25, [`${english} {part} total`, `Zbir ${serbian} {part}`], 'parts', ['part', 'total'], underOver, {
      ...totals(step, 0),
      parts: 'part',
    }),
  ];
}

/**
 * The copy of `winner` stands beside `result`: the one names a side in any case, the other can be
 * a draw.
 */
const hockey: Market[] = [
  result,
  market(2, ['Double chance', 'Dupla šansa'], 'main', ['match', 'margin'], doubleChance, { row: 2 }),
  market(3, ['Total goals', 'Ukupno golova'], 'goals', ['match', 'total'], underOver, {
    ...totals(1, 2),
    row: 3,
  }),
  { ...winner, row: 4 },
  market(15, ['Next goal', 'Sledeći gol'], 'goals', ['goal', 'margin'], nextGoal, {
    parts: 'goalnr',
    when: 'live',
    row: 5,
  }),
  market(5, ['Handicap', 'Hendikep'], 'handicap', ['match', 'margin'], handicap, handicaps(1, 1)),
  market(7, ['Draw no bet', 'Bez nerešenog'], 'main', ['match', 'margin'], drawNoBet),
  market(18, ['Odd or even goals', 'Par ili nepar golova'], 'goals', ['match', 'total'], oddEven),
  ...partMarkets(['Period', 'perioda'], threeWay, 1),
];

/** One line of everything, as its odds travel in the flat form. */
const gridiron = pointSport(['Total points', 'Ukupno poena'], true, halves).map(
  ({ lines, ...rest }): Market => (lines ? { ...rest, lines: { ...lines, around: 0 } } : rest),
);

/**
 * Within one table each number may stand once, as `findPick` stops at the first match. The table
 * of `AF` must do without parts and players, because the flat form writes only the line and would
 * lose them.
 */
const bySport: Record<string, Market[]> = {
  S: football,
  T: setSport(sets, 2, ['Total games', 'Ukupno gemova']),
  B: pointSport(['Total points', 'Ukupno poena'], true, [
    ...halves,
    ...partMarkets(['Quarter', 'četvrtine'], threeWay, 1),
  ]),
  V: setSport(sets, 3, ['Total points', 'Ukupno poena']),
  HB: pointSport(['Total goals', 'Ukupno golova'], false, halves),
  H: hockey,
  TT: setSport(sets, 3),
  E: setSport(maps, 2),
  AF: gridiron,
  BB: pointSport(['Total runs', 'Ukupno poena'], true, partMarkets(['Inning', 'ininga'], threeWay, 1)),
  G: [
    result,
    market(7, ['Draw no bet', 'Bez nerešenog'], 'main', ['match', 'margin'], drawNoBet, { row: 2 }),
  ],
  SC: corners,
  SP: playerGoals,
};

/**
 * An unknown sport has no markets: nothing is offered for it, and `hasWon` gives null for its
 * bets.
 */
export const marketsOf = (sport: string): Market[] => bySport[sport] ?? [];

/** Sports whose odds travel by tip type alone, with one special value per market in `params`. */
export const isFlat = (sport: string): boolean => sport === 'AF';

/**
 * Picks count from 0 but tip types from 1: the third pick of market 13 is 13 * 100 + 2 + 1 = 1303.
 */
export const tipTypeOf = ({ number }: Market, pick: number): number => number * 100 + pick + 1;

export function findPick(sport: string, tipType: number): { market: Market; pick: Pick } | null {
  const found = marketsOf(sport).find(({ number }) => number === Math.floor(tipType / 100));
  // Undoes `tipTypeOf`: 1303 leads to market 13 and index 2. A tip type that ends in 00 asks for
  // index -1, finds no pick and gives null, as does one beyond the end of the list.
  const pick = found?.picks[(tipType % 100) - 1];
  return found && pick ? { market: found, pick } : null;
}
