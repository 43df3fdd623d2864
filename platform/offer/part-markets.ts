/*
 * Tables of the markets for corners and for the goals of one player. The scope and reading in each
 * entry name the outcomes that Prospects works out, and the picks decide which of them win.
 */
import { Market, market, oddEven, Pick, same, threeWay, totals, underOver, yesNo } from './market';

/** What can be bet on in the parts of a super match. */

export const corners: Market[] = [
  market(23, ['Most corners', 'Više kornera'], 'main', ['corners', 'margin'], threeWay, { row: 1 }),
  market(22, ['Total corners', 'Ukupno kornera'], 'corners', ['corners', 'total'], underOver, {
    ...totals(1, 2),
    row: 2,
  }),
  market(31, ['$h: corners', '$h: korneri'], 'corners', ['corners', 'home'], underOver, {
    ...totals(1, 1),
    row: 3,
  }),
  market(32, ['$a: corners', '$a: korneri'], 'corners', ['corners', 'away'], underOver, {
    ...totals(1, 1),
    row: 4,
  }),
  market(33, ['Odd or even corners', 'Par ili nepar kornera'], 'corners', ['corners', 'total'], oddEven),
];

const goals = (count: number, orMore = ''): Pick => ({
  caption: same(`${count}${orMore}`),
  // goals(1) wins at exactly 1 and goals(2, '+') at 2 or more; a player without a goal loses both.
  wins: (scored) => (orMore ? scored >= count : scored === count),
});

/**
 * The reading is 'home' even for an away player, because Prospects puts a player's goals on the
 * home side.
 */
export const playerGoals: Market[] = [
  market(
    34,
    ['Scores a goal', 'Daje gol'],
    'main',
    ['player', 'home'],
    yesNo((scored) => scored > 0),
    {
      row: 1,
    },
  ),
  market(35, ['Number of goals', 'Broj golova'], 'goals', ['player', 'home'], [goals(1), goals(2, '+')], {
    row: 2,
  }),
];
