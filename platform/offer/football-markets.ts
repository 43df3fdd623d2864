/*
 * Builds football's table of markets: each row joins what is read from a match with a list of
 * picks, and each pick tells by its `wins` test whether it has won. The tests serve twice, since
 * lines.ts weighs them over the outcomes to get odds and asks them again to settle a bet. The
 * place of a pick in its list goes into its tip type, so reordering a list changes what a known
 * tip type means.
 */
import {
  AWAY,
  doubleChance,
  drawNoBet,
  exactly,
  handicap,
  HOME,
  handicaps,
  Market,
  market,
  oddEven,
  Pick,
  same,
  threeWay,
  totals,
  underOver,
  yesNo,
} from './market';

/**
 * Counts through a square of scores, home goals first: with `most` 4 there are 25 picks, and place
 * 7 gives 1:2. A score such as 5:0 has no pick, so all of them lose then. More than 99 picks would
 * run into the tip types of the next market number.
 */
const scores = (most: number): Pick[] =>
  Array.from({ length: (most + 1) ** 2 }, (_, place) =>
    exactly(Math.floor(place / (most + 1)), place % (most + 1)),
  );

/** Who leads at half-time and who wins, such as "X/1". */
const turns: Pick[] = [1, 0, -1].flatMap((first) =>
  [1, 0, -1].map((end): Pick => ({
    caption: same(`${symbol(first)}/${symbol(end)}`),
    // Both arguments are sides here, 1, 0 or -1, and not goals.
    wins: (lead, winner) => lead === first && winner === end,
  })),
);

/**
 * Must stay a function declaration: `turns` calls it while the module loads, before this line is
 * reached.
 */
function symbol(side: number): string {
  return side === 0 ? 'X' : side > 0 ? '1' : '2';
}

const goalCounts: Pick[] = Array.from({ length: 7 }, (_, goals): Pick => ({
  caption: same(goals === 6 ? '6+' : String(goals)),
  // The last pick is open, so exactly one wins at any total: 3:3 and 5:4 both fall under "6+".
  wins: (home, away) => (goals === 6 ? home + away >= 6 : home + away === goals),
}));

const resultAndBothScore: Pick[] = threeWay.flatMap((result) =>
  yesNo((home, away) => home > 0 && away > 0).map((both): Pick => ({
    caption: [`${result.caption[0]} & ${both.caption[0]}`, `${result.caption[1]} & ${both.caption[1]}`],
    // Only a plain true counts, as `wins` may also give null. At 2:1 the pick "1 & Yes" wins, at
    // 2:0 "1 & No".
    wins: (home, away, line) => result.wins(home, away, line) === true && both.wins(home, away, line),
  })),
);

/**
 * The picks overlap: a player with two goals wins both. The wording fits 1 and 2 only.
 */
const scorers = (goals: number): Pick => ({
  caption: goals === 1 ? ['Scores', 'Daje gol'] : ['Scores twice', 'Daje dva gola'],
  label: goals === 1 ? ['{%player} scores', '{%player} daje gol'] : ['{%player} 2+', '{%player} 2+'],
  wins: (scored) => scored >= goals,
});

export const nextGoal: Pick[] = [
  { ...HOME, caption: same('$h') },
  { caption: ['No goal', 'Nema gola'], wins: (home, away) => home === away },
  { ...AWAY, caption: same('$a') },
];

const bothScore = yesNo((home, away) => home > 0 && away > 0);

/**
 * Numbers must be unique in this list, since a tip type leads back to the first market with its
 * number.
 */
export const football: Market[] = [
  market(1, ['Match result', 'Konačan ishod'], 'main', ['match', 'margin'], threeWay, { row: 1 }),
  market(4, ['Both teams score', 'Oba tima daju gol'], 'goals', ['match', 'score'], bothScore, { row: 4 }),
  market(3, ['Total goals', 'Ukupno golova'], 'goals', ['match', 'total'], underOver, {
    ...totals(1, 2),
    row: 3,
  }),
  market(2, ['Double chance', 'Dupla šansa'], 'main', ['match', 'margin'], doubleChance, { row: 2 }),
  market(14, ['First goal', 'Prvi gol'], 'goals', ['goal', 'margin'], nextGoal, { when: 'prematch' }),
  market(15, ['Next goal', 'Sledeći gol'], 'goals', ['goal', 'margin'], nextGoal, {
    parts: 'goalnr',
    when: 'live',
    row: 5,
  }),
  market(5, ['Handicap', 'Hendikep'], 'handicap', ['match', 'margin'], handicap, {
    ...handicaps(1, 1),
    row: 5,
  }),
  market(7, ['Draw no bet', 'Bez nerešenog'], 'main', ['match', 'margin'], drawNoBet),
  market(8, ['First half result', 'Ishod prvog poluvremena'], 'halves', ['first half', 'margin'], threeWay, {
    row: 6,
  }),
  market(
    9,
    ['First half goals', 'Golovi u prvom poluvremenu'],
    'halves',
    ['first half', 'total'],
    underOver,
    totals(1, 1),
  ),
  market(
    10,
    ['Second half result', 'Ishod drugog poluvremena'],
    'halves',
    ['second half', 'margin'],
    threeWay,
  ),
  market(
    11,
    ['Second half goals', 'Golovi u drugom poluvremenu'],
    'halves',
    ['second half', 'total'],
    underOver,
    totals(1, 1),
  ),
  market(12, ['Half-time / full-time', 'Poluvreme / kraj'], 'halves', ['turns', 'score'], turns, {
    when: 'prematch',
  }),
  market(13, ['Correct score', 'Tačan rezultat'], 'goals', ['match', 'score'], scores(4), {
    when: 'prematch',
  }),
  market(16, ['$h: goals', '$h: golovi'], 'goals', ['match', 'home'], underOver, totals(1, 1)),
  market(17, ['$a: goals', '$a: golovi'], 'goals', ['match', 'away'], underOver, totals(1, 1)),
  market(18, ['Odd or even goals', 'Par ili nepar golova'], 'goals', ['match', 'total'], oddEven),
  market(19, ['Number of goals', 'Broj golova'], 'goals', ['match', 'total'], goalCounts, {
    perRow: 4,
    when: 'prematch',
  }),
  market(
    20,
    ['Result and both score', 'Ishod i oba daju gol'],
    'main',
    ['match', 'score'],
    resultAndBothScore,
    { perRow: 2, when: 'prematch' },
  ),
  market(21, ['Goalscorer', 'Strelac'], 'players', ['player', 'home'], [scorers(1), scorers(2)], {
    players: true,
    when: 'prematch',
  }),
  market(22, ['Total corners', 'Ukupno kornera'], 'corners', ['corners', 'total'], underOver, totals(1, 2)),
  market(23, ['Most corners', 'Više kornera'], 'corners', ['corners', 'margin'], threeWay),
];
