/*
 * Checks how a market's odds are laid out in cards and strips, by turning the result into short
 * strings. Each case gives a match, changes to a market and changes to its place on the page; a
 * helper builds these, asks the service for cards and prints them. One string is one card, so the
 * number of strings also shows whether special values were grouped.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { betPickGroup, esMatch, position } from '../../../testing/offer';
import { BetPickGroup, BetPickGroupPosition } from '../catalogue/bet-catalogue';
import { placeGroup } from '../catalogue/bet-pages';
import { EsMatch, MatchBetMap } from '../es-match';
import { MarketCardsService } from './market-cards.service';

type Odds = Record<number, Record<string, number>>;

/**
 * Turns tip type, then special value, then odd into the shape of a bet map, with status "U"
 * throughout. A case that needs a closed odd adds it by hand.
 */
const open = (odds: Odds): MatchBetMap =>
  Object.fromEntries(
    Object.entries(odds).map(([tipType, values]) => [
      tipType,
      Object.fromEntries(Object.entries(values).map(([value, ov]) => [value, { s: 'U', ov }])),
    ]),
  );

/** Each card as its heading and its lines; a special value stands in brackets. */
function cards(
  match: Partial<EsMatch>,
  group: Partial<BetPickGroup>,
  place: Partial<BetPickGroupPosition>,
): string[] {
  // The case's own fields come last and win, so its tip types replace the default 1 and 2.
  const market = placeGroup({ ...betPickGroup(10, [1, 2]), ...group }, position(10, 1, place));
  const found = TestBed.inject(MarketCardsService).getCards(esMatch(match), market);
  return found.map(({ name, specialValue, strips }) => {
    const lines = strips.map(({ cells }) =>
      cells
        .map((cell) =>
          'tipType' in cell
            ? `${cell.oddValue ?? '-'}${cell.showSpecVal ? `(${cell.specValue ?? ''})` : ''}`
            : `[${cell.specialValue ?? ''}]`,
        )
        .join(' '),
    );
    // The name is trimmed because a missing special value is filled in as a blank, which would
    // otherwise trail in "Home: goals".
    return [name.trim() + (specialValue ? ` *${specialValue}*` : ''), ...lines].join(' | ');
  });
}

describe('MarketCardsService', () => {
  beforeEach(() => {
    startClient();
  });

  // As text "total=10.5" sorts before "total=2.5", so these two values tell an order by number
  // from one by letters.
  const totals = {
    betMap: open({ 1: { 'total=2.5': 1.9, 'total=10.5': 1.2 }, 2: { 'total=2.5': 1.8, 'total=10.5': 4 } }),
  };
  const total = { name: 'Total', displaySpecifiers: '{total}' };
  const quarters = { betMap: open({ 1: { 'part=1': 2, 'part=2': 3 }, 2: { 'part=1': 4, 'part=2': 5 } }) };
  // Without a bet map there is a single line of odds, and its special value comes from the
  // parameter that the handicap market names.
  const flat = { odds: { 1: 1.9, 2: 1.8 }, params: { hcp: 1.5 } };
  const handicap = { name: 'Handicap', handicapParam: 'hcp' };

  // With two picks per row, a line of two odds and a special value still fills one strip, so that
  // cell does not use up a pick. In the case of closed odds, "NULL" is dropped although tip type 4
  // pays 5, since only the first three types decide; "a=1" stays because type 2 pays 2, and its
  // missing odds print as "-".
  it.each<[string, Partial<EsMatch>, Partial<BetPickGroup>, Partial<BetPickGroupPosition>, string[]]>([
    [
      'special values before the odds, in the order of their numbers',
      totals,
      total,
      { picksPerRow: 2, specialValuePosition: 'L', grouping: true },
      ['Total | [2.5] 1.9 1.8 | [10.5] 1.2 4'],
    ],
    [
      'special values between the odds',
      totals,
      total,
      { picksPerRow: 2, specialValuePosition: 'C', grouping: true },
      ['Total | 1.9 [2.5] 1.8 | 1.2 [10.5] 4'],
    ],
    [
      'a heading for each quarter',
      quarters,
      { name: 'Quarter {part}' },
      { grouping: false },
      ['Quarter 1 | 2 4', 'Quarter 2 | 3 5'],
    ],
    [
      'a market without special values under its plain name',
      { betMap: open({ 1: { NULL: 2 }, 2: { NULL: 3 } }) },
      { name: '$h: goals %s' },
      {},
      ['Home: goals | 2 3'],
    ],
    [
      'more odds than fit in a line, and none for missing ones where the market hides them',
      { betMap: open({ 1: { NULL: 2 }, 3: { NULL: 3 }, 4: { NULL: 4 } }) },
      { tipTypes: [1, 2, 3, 4], hidePicksWithoutOdd: true },
      { picksPerRow: 2 },
      ['Group 10 | 2 3 | 4'],
    ],
    [
      'no special value whose first three odds are closed or pay nothing',
      { betMap: { ...open({ 4: { NULL: 5, 'a=1': 5 }, 2: { 'a=1': 2 } }), 1: { NULL: { s: 'C', ov: 2 } } } },
      { tipTypes: [1, 2, 3, 4] },
      { picksPerRow: 4 },
      ['Group 10 | - 2 - 5'],
    ],
    [
      'picks at special values of their own',
      totals,
      {
        displayType: 'MM',
        name: 'Over',
        picks: [
          { betPickCode: 2, specValue: 'total=2.5' },
          { betPickCode: 2, specValue: 'total=10.5' },
        ],
      },
      {},
      ['Over | 1.8 4'],
    ],
    [
      'a flat special value beside',
      flat,
      handicap,
      { specialValuePosition: 'R' },
      ['Handicap | 1.9 1.8 [1.5]'],
    ],
    ['inside', flat, handicap, { specialValuePosition: 'I' }, ['Handicap | 1.9(1.5) 1.8(1.5)']],
    ['or in the heading', flat, handicap, { specialValuePosition: 'H' }, ['Handicap *1.5* | 1.9 1.8']],
  ])('shows %s', (_, match, group, place, expected) => {
    expect(cards(match, group, place)).toEqual(expected);
  });
});
