import { Exact, exact, isBelow, times, ZERO } from './exact';
import { TicketMatch, TicketSystem } from './ticket';

export interface CombinationResult {
  readonly numOfCombination: number;
  /** The odds of all combinations together. */
  readonly maxOdd: Exact;
  /** The lowest odd of a combination. */
  readonly minOdd: Exact;
}

const ONE: CombinationResult = { numOfCombination: 1, maxOdd: exact(1), minOdd: exact(1) };
const NONE: CombinationResult = { numOfCombination: 0, maxOdd: ZERO, minOdd: ZERO };

/** A combination of the slip joins one of each system. */
export const max = (systems: readonly TicketSystem[]): CombinationResult =>
  systems
    .map(({ matches, hits }) => sumOfCombMult2(matches, hits))
    .reduce(
      (one, other) => ({
        numOfCombination: one.numOfCombination * other.numOfCombination,
        maxOdd: times(one.maxOdd, other.maxOdd),
        minOdd: times(one.minOdd, other.minOdd),
      }),
      ONE,
    );

/**
 * Every way to take as many of the matches as one of `hits` says, with one tip of each. Never lists them:
 * one pass over the matches keeps the sum for each number of matches taken so far.
 */
export function sumOfCombMult2(matches: readonly TicketMatch[], hits: readonly number[]): CombinationResult {
  const most = Math.max(0, ...hits);
  if (most === 0) return NONE;
  if (most > matches.length) {
    console.error('size of matches cannot be smaller than hits');
    return NONE;
  }

  const { odds, scale } = inUnits(matches);
  const counts = [1, ...hits.map(() => 0)];
  const sums = [1n];
  odds.forEach((ofMatch, place) => {
    const sum = ofMatch.reduce((total, odd) => total + odd, 0n);
    for (let taken = Math.min(place + 1, most); taken > 0; taken--) {
      counts[taken] = (counts[taken] ?? 0) + (counts[taken - 1] ?? 0) * ofMatch.length;
      sums[taken] = (sums[taken] ?? 0n) + (sums[taken - 1] ?? 0n) * sum;
    }
  });

  // So many matches win least when they are those with the lowest odds.
  const lowest = odds.map(lowestOf).sort((one, other) => (one < other ? -1 : Number(one > other)));
  const lowestProducts = [1n];
  for (const odd of lowest) lowestProducts.push((lowestProducts.at(-1) ?? 1n) * odd);

  // A product of so many odds has the scale as often as a factor.
  const scales = [1n];
  while (scales.length <= most) scales.push((scales.at(-1) ?? 1n) * scale);
  const ofHits = (products: bigint[], taken: number): Exact => ({
    over: products[taken] ?? 0n,
    under: scales[taken] ?? 1n,
  });
  const under = scales[most] ?? 1n;
  return {
    numOfCombination: hits.reduce((total, taken) => total + (counts[taken] ?? 0), 0),
    maxOdd: {
      over: hits.reduce((total, taken) => total + (sums[taken] ?? 0n) * (scales[most - taken] ?? 1n), 0n),
      under,
    },
    minOdd: hits
      .map((taken) => ofHits(lowestProducts, taken))
      .reduce((one, other) => (isBelow(other, one) ? other : one)),
  };
}

const lowestOf = (odds: bigint[]): bigint => odds.reduce((one, other) => (other < one ? other : one));

/** All odds as whole numbers of the finest step that one of them needs. */
function inUnits(matches: readonly TicketMatch[]): { odds: bigint[][]; scale: bigint } {
  const odds = matches.map(({ tipTypes }) => tipTypes.map(({ odd }) => exact(odd)));
  const scale = odds.flat().reduce((finest, { under }) => (under > finest ? under : finest), 1n);
  return {
    odds: odds.map((ofMatch) => ofMatch.map(({ over, under }) => over * (scale / under))),
    scale,
  };
}
