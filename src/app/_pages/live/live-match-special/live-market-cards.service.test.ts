/*
 * Checks how the special values of a market are laid out as cards. Each case names the odds that
 * are open, what is special about the group and about its place on the page, and the cards
 * expected, one text for each. The odds go through openLines and then getCards, and the result is
 * flattened into the same short notation. The captions come from a catalogue that is loaded before
 * each case.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../../testing/core';
import { betCatalogue, betPickGroup, loadMarkets, position } from '../../../../testing/offer';
import type { LiveBetMap } from '../../../live/store/live-records';
import { BetPickGroup, BetPickGroupPosition } from '../../../offer/catalogue/bet-catalogue';
import { placeGroup } from '../../../offer/catalogue/bet-pages';
import { LiveMarketCardsService, openLines } from './live-market-cards.service';

/** By tip type, the special values at which it can be played. */
const open = (lines: Record<number, string[]>): LiveBetMap =>
  new Map(
    Object.entries(lines).map(([tipType, values]) => [
      tipType,
      new Map(
        values.map((value) => [
          value,
          { betId: 1, tipType, value: 2, betPickCode: 7, disabled: false, liveBetStatus: 'U' },
        ]),
      ),
    ]),
  );

/**
 * The caption serves as label and name too, so an odd appears in the expected texts simply as 1 or
 * 2.
 */
const pick = (caption: string, displaySpecifiers: string) => ({
  caption,
  label: caption,
  betCode: 'b',
  betPickCode: 'p',
  tipTypeCode: 1,
  tipTypeName: caption,
  displaySpecifiers,
});

describe('LiveMarketCardsService', () => {
  let http: HttpTestingController;
  beforeEach(async () => {
    http = startClient();
    // The keys join the tip type and the sport, as getOdd does when it looks a pick up. The
    // opposite signs tell the two odds apart: hcp=1 gives +1 for the first and -1 for the second.
    const betPickMap = { '1_S': pick('1', '{+hcp}'), '2_S': pick('2', '{-hcp}') };
    await loadMarkets(http, betCatalogue([], { betPickMap }), []);
  });

  // As text 10.5 comes before 2.5, so only a sort by number gives the expected order. Tip type 2
  // has no odd at 10.5 but is still expected there, since a market leaves such odds out only with
  // hidePicksWithoutOdd.
  const totals = open({ 1: ['total=10.5', 'total=2.5'], 2: ['total=2.5'] });
  const total = { name: 'Total', displaySpecifiers: '{total}' };

  it.each<[string, LiveBetMap, Partial<BetPickGroup>, Partial<BetPickGroupPosition>, string[]]>([
    [
      'special values in the order of their numbers under one heading',
      totals,
      total,
      { specialValuePosition: 'L', grouping: true },
      ['Total | [2.5] 1 2 | [10.5] 1 2'],
    ],
    [
      'each in its heading',
      totals,
      total,
      { specialValuePosition: 'H' },
      ['Total *2.5* | 1 2', 'Total *10.5* | 1 2'],
    ],
    [
      'none twice when the name says it',
      open({ 1: ['2.5'] }),
      { ...total, name: 'Total %s' },
      { specialValuePosition: 'H' },
      ['Total 2.5 | 1 2'],
    ],
    [
      'each inside its odds, also where the market names no parameter',
      open({ 1: ['hcp=1'] }),
      { name: 'Handicap', handicapParam: '', displaySpecifiers: '{+hcp}' },
      { specialValuePosition: 'I' },
      ['Handicap | 1(+1) 2(-1)'],
    ],
    [
      'no odd that cannot be played where the market hides those, but the special value between them',
      open({ 2: ['total=2.5'] }),
      { ...total, hidePicksWithoutOdd: true },
      { specialValuePosition: 'C' },
      ['Total | [2.5] 2'],
    ],
  ])('shows %s', (_, betMap, group, place, expected) => {
    // The settings of the case are spread last, so they win over the defaults of the helper.
    const market = placeGroup({ ...betPickGroup(10, [1, 2]), ...group }, position(10, 1, place));
    const match = { matchCode: 5, sport: 'S', home: 'Home', away: 'Away', hasLmt: false };
    const cards = TestBed.inject(LiveMarketCardsService).getCards(match, market, openLines(betMap, market));
    // Writes a card as its heading and its strips, parted by bars. Stars enclose a special value
    // in the heading, square brackets one in a column of its own, round brackets one inside an
    // odd.
    const shown = cards.map(({ name, specialValue, strips }) => {
      const lines = strips.map(({ cells }) =>
        cells
          .map((cell) =>
            'tipType' in cell
              ? cell.caption + (cell.displaySpecifiers ? `(${cell.displaySpecifiers})` : '')
              : `[${cell.specialValue ?? ''}]`,
          )
          .join(' '),
      );
      return [name + (specialValue ? ` *${specialValue}*` : ''), ...lines].join(' | ');
    });
    expect(shown).toEqual(expected);
  });
});
