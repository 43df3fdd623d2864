/** As many as the design has, however wide the window is. */
export const MOST_MARKETS = 3;

/** All in units of the text's size. With narrower odds than this, another market doesn't fit. */
const NARROW_ODD = 3.75;
const WIDE_ODD = 5;
/** What the figures themselves take, for the one market that is always there. */
const LEAST_ODD = 2.75;
/** With less than this, too much of the teams' names would be cut. */
const NAMES = 15;

/** What a row doesn't fill: its padding, and the scroll bar beside it. */
const EDGES = 40;
export const MARKET_GAP = 12;

export interface MarketRoom {
  /** How many markets of three odds stand side by side. */
  markets: number;
  /** The width of one odd. */
  odd: number;
}

/** Divides the width of a desktop list between the names and the odds, for text of the given size. */
export function divideRow(width: number, textSize: number): MarketRoom {
  const room = width - EDGES - NAMES * textSize;
  const fitting = Math.floor(room / (3 * NARROW_ODD * textSize + MARKET_GAP));
  const markets = Math.min(Math.max(fitting, 1), MOST_MARKETS);
  const odd = (room / markets - MARKET_GAP) / 3;
  return { markets, odd: Math.floor(Math.min(Math.max(odd, LEAST_ODD * textSize), WIDE_ODD * textSize)) };
}
