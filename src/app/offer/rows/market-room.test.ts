/*
 * Checks how divideRow trades the number of markets against the width of an odd.
 */
import { divideRow } from './market-room';

describe('divideRow', () => {
  // For 880 and 16: 880 - 40 - 240 leaves 600, a market needs 192, so 3 fit; (200 - 12) / 3 is
  // rounded down to 62.
  it.each([
    ['the widest', 1036, 16, { markets: 3, odd: 80 }],
    ['a laptop of 1440 px', 880, 16, { markets: 3, odd: 62 }],
    ['a laptop of 1280 px', 720, 16, { markets: 2, odd: 69 }],
    ['a laptop of 1280 px beside a scroll bar', 705, 16, { markets: 2, odd: 66 }],
    ['larger text', 880, 24, { markets: 1, odd: 120 }],
    ['text twice as large, where even one market is tight', 560, 32, { markets: 1, odd: 88 }],
  ])('gives the odds what the names can spare: %s', (_, width, textSize, expected) => {
    expect(divideRow(width, textSize)).toEqual(expected);
  });
});
