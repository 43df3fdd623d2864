import { Exact, exact, scaleOf, times, ZERO } from './exact';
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
 * Every way to take as many of the matches as one of `hits` says, with one tip of each. Never lists them: in the
 * product of (1 + odds · x) over the matches, the odds of all ways to take k matches stand at the power k.
 */
export function sumOfCombMult2(matches: readonly TicketMatch[], hits: readonly number[]): CombinationResult {
  if (hits.length === 0) return NONE;
  if (Math.max(...hits) > matches.length) {
    console.error('size of matches cannot be smaller than hits');
    return NONE;
  }
  let scale = 1;
  for (const { tipTypes } of matches) for (const { odd } of tipTypes) scale = scaleOf(odd, scale);
  const odds = matches.map(({ tipTypes }) => tipTypes.map(({ odd }) => Math.round(odd * scale)));
  const sums = odds.map((ofMatch) => ofMatch.reduce((sum, odd) => sum + odd));
  return {
    numOfCombination: countWays(odds, hits),
    maxOdd: { over: sumAtPowers(sums, scale, hits), under: BigInt(scale) ** BigInt(matches.length) },
    minOdd: lowestProduct(odds, scale, hits),
  };
}

/**
 * What stands at the given powers in the product of (scale + factor · x). The product is one long number, in
 * which each power has room for more than all of them together.
 */
function sumAtPowers(factors: readonly number[], scale: number, powers: readonly number[]): bigint {
  const room = Math.ceil(factors.reduce((bits, factor) => bits + Math.log2(scale + factor), 1));
  const shift = BigInt(room);
  const one = BigInt(scale);
  const product = factors.reduce((long, factor) => long * one + ((long * BigInt(factor)) << shift), 1n);
  return powers.reduce((sum, power) => sum + BigInt.asUintN(room, product >> BigInt(room * power)), 0n);
}

function countWays(odds: number[][], hits: readonly number[]): number {
  const ways = [1, ...odds.map(() => 0)];
  for (const { length } of odds) {
    for (let taken = odds.length; taken > 0; taken--) {
      ways[taken] = (ways[taken] ?? 0) + (ways[taken - 1] ?? 0) * length;
    }
  }
  return hits.reduce((sum, taken) => sum + (ways[taken] ?? 0), 0);
}

/** So many matches win least when they are those with the lowest odds. */
function lowestProduct(odds: number[][], scale: number, hits: readonly number[]): Exact {
  const lowest = odds.map((ofMatch) => Math.min(...ofMatch)).sort((one, other) => one - other);
  const products = [1];
  for (const odd of lowest) products.push(((products.at(-1) ?? 1) * odd) / scale);
  const taken = hits.reduce((best, count) => ((products[count] ?? 0) < (products[best] ?? 0) ? count : best));
  return {
    over: lowest.slice(0, taken).reduce((product, odd) => product * BigInt(odd), 1n),
    under: BigInt(scale) ** BigInt(taken),
  };
}
