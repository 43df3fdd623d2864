/*
 * Runs each case through the injected services: a catalogue with one market is loaded, its placed
 * group is fetched, and the line for a match is built from both. The odds and the special value
 * are then laid out in the order of the row and compared together with the column count.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { betCatalogue, betPickGroup, esMatch, loadMarkets, position } from '../../../testing/offer';
import { BetPickGroup, BetPickGroupPosition } from '../catalogue/bet-catalogue';
import { BetPickService } from '../catalogue/bet-pick.service';
import { EsMatch } from '../es-match';
import { OddsLineService } from './odds-line.service';

/**
 * The plain case has an odd in state L instead, which comes out as null although its value is 2.
 */
const open = (ov: number) => ({ s: 'U', ov });
const betPick = { caption: '', label: '', betCode: 'b', betPickCode: 'p', tipTypeCode: 1, tipTypeName: '' };

/**
 * The partial fields are laid over the defaults of the group, the position and the match, so a
 * case names just what it is about.
 */
interface Case {
  market: Partial<BetPickGroup>;
  place: Partial<BetPickGroupPosition>;
  match: Partial<EsMatch>;
  /** Cells side by side: a text is the special value's own. */
  shows: (string | [odd: number | null, specifiers?: string])[];
  /**
   * The two picks per row, plus one where the special value has a cell of its own.
   */
  cells: number;
}

/**
 * The two odds are 0.2 apart at 2.5 and 1.6 apart at 3.5, so a market with one line shows 2.5.
 */
const twoLines = {
  1: { 'total=2.5': open(1.8), 'total=3.5': open(2.9) },
  2: { 'total=2.5': open(2), 'total=3.5': open(1.3) },
};

const cases: Record<string, Case> = {
  'a plain market': {
    market: {},
    place: {},
    match: { betMap: { 1: { NULL: open(1.5) }, 2: { NULL: { s: 'L', ov: 2 } } } },
    shows: [[1.5], [null]],
    cells: 2,
  },
  'a total, at the line where both odds are closest': {
    market: { displaySpecifiers: '{total}' },
    place: { specialValuePosition: 'L' },
    match: { betMap: twoLines },
    shows: ['2.5', [1.8], [2]],
    cells: 3,
  },
  'a handicap between its odds': {
    market: { displaySpecifiers: '{+hcp}' },
    place: { specialValuePosition: 'C' },
    match: { betMap: { 1: { 'hcp=1.5': open(1.5) }, 2: { 'hcp=1.5': open(2.5) } } },
    shows: [[1.5], '+1.5', [2.5]],
    cells: 3,
  },
  'the first quarter that is open': {
    market: { displaySpecifiers: '{!part}' },
    place: { specialValuePosition: 'R', specialBetValueAlgType: 'MIN' },
    match: { betMap: { 1: { 'part=3': open(1.7), 'part=2': open(1.9) }, 2: { 'part=2': open(1.8) } } },
    shows: [[1.9], [1.8], '2.'],
    cells: 3,
  },
  'a player inside each button': {
    market: { displaySpecifiers: '{%player}' },
    place: { specialValuePosition: 'I' },
    match: { betMap: { 1: { 'player=A. Vidal': open(3) }, 2: { 'player=A. Vidal': open(9) } } },
    shows: [
      [3, 'A. Vidal'],
      [9, 'A. Vidal'],
    ],
    cells: 2,
  },
  'picks with special values of their own': {
    market: {
      displayType: 'MM',
      picks: [
        { betPickCode: 1, specValue: 'total=2.5' },
        { betPickCode: 1, specValue: 'total=3.5' },
      ],
    },
    place: { specialValuePosition: 'L' },
    match: { betMap: twoLines },
    shows: [[1.8], [2.9]],
    cells: 2,
  },
  'flat odds with the special value among the parameters': {
    market: { handicapParam: 'total3' },
    place: { specialValuePosition: 'L' },
    match: { odds: { 1: 1.8, 2: 2 }, params: { total3: 44.5 } },
    shows: ['44.5', [1.8], [2]],
    cells: 3,
  },
};

it.each(Object.entries(cases))('reads %s', async (_, { market, place, match, shows, cells }) => {
  const http = startClient();
  const group = { ...betPickGroup(10, [1, 2]), ...market };
  // Inside the buttons the text is filled from the template of the pick, not of the group, so both
  // get the same one. The map's keys join tip type and sport, as the service looks them up.
  const named = { ...betPick, displaySpecifiers: market.displaySpecifiers ?? null };
  await loadMarkets(http, betCatalogue([group], { betPickMap: { '1_S': named, '2_S': named } }), [
    position(10, 1, { picksPerRow: 2, ...place }),
  ]);

  // Read without waiting, so the markets have to be loaded before this.
  const [placed] = TestBed.inject(BetPickService).getPlacedGroups('MOBILE_PREMATCH_TOP', 'S');
  if (!placed) throw new Error('The market did not arrive');
  const line = TestBed.inject(OddsLineService).getOddsLine(esMatch(match), placed);
  const shown: unknown[] = line.odds.map(({ oddValue, displaySpecifiers }) =>
    displaySpecifiers === null ? [oddValue] : [oddValue, displaySpecifiers],
  );
  // R is the length before the text goes in, which puts it behind the last odd; C is 1, between
  // the two odds.
  const at = { L: 0, C: 1, R: shown.length };
  // Without a place nothing is inserted, as for the player inside each button.
  if (line.specialValuePlace) shown.splice(at[line.specialValuePlace], 0, line.specialValue);
  expect([shown, line.columnCount]).toEqual([shows, cells]);
});
