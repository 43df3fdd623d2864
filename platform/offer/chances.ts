import type { Pair } from './course';
import { isWon } from './set-tally';

/** A result and how likely it is. */
export type Outcome = readonly [home: number, away: number, chance: number];

/**
 * What a market looks at. Results that are alike to it are put together, which leaves a few dozen
 * of thousands: [3, 0] then stands for every win by three.
 */
export type Reading = 'score' | 'margin' | 'total' | 'home' | 'away';

/** Chances of 0, 1, 2 and so on to be scored. */
type Spread = Float64Array;

/** What one score can count, each with its share of all scores. */
export type Points = readonly (readonly [points: number, share: number])[];

export const ONE_BY_ONE: Points = [[1, 1]];

export const pointsPerScore = (points: Points): number =>
  points.reduce((sum, [count, share]) => sum + count * share, 0);

/** How much a side will still score, when scores fall at random times and this much is expected. */
export function spreadOf(expected: number, points: Points): Spread {
  if (expected <= 0) return Float64Array.of(1);
  const scores = expected / pointsPerScore(points);
  const largest = Math.max(...points.map(([count]) => count));
  const chances = new Float64Array(Math.ceil(expected + 4.5 * Math.sqrt(expected * largest)) + 4);
  chances[0] = Math.exp(-scores);
  // The chance of a sum follows from the smaller sums that one more score leads from.
  for (let sum = 1; sum < chances.length; sum++) {
    let chance = 0;
    for (const [count, share] of points) chance += count * share * (chances[sum - count] ?? 0);
    chances[sum] = (chance * scores) / sum;
  }
  return chances;
}

/** Values from below zero to above any total, as places of an array. */
const ZERO = 512;
const PLACES = 2 * ZERO;

const NEGLIGIBLE = 1e-9;

/** What a result adds to the value that is read, for each point of home and away. */
const WEIGHTS: Record<Exclude<Reading, 'score'>, [home: number, away: number]> = {
  margin: [1, -1],
  total: [1, 1],
  home: [1, 0],
  away: [0, 1],
};

/** Final results, when both sides score on from the score so far. */
export function scoreOn([homeNow, awayNow]: Pair, home: Spread, away: Spread, reading: Reading): Outcome[] {
  if (reading === 'score') {
    return Array.from(home).flatMap((homeChance, h) =>
      Array.from(away, (awayChance, a): Outcome => [homeNow + h, awayNow + a, homeChance * awayChance]),
    );
  }
  const [ofHome, ofAway] = WEIGHTS[reading];
  const values = new Float64Array(PLACES);
  const awayCounts = ofAway === 0 ? Float64Array.of(1) : away;
  for (const [h, homeChance] of (ofHome === 0 ? Float64Array.of(1) : home).entries()) {
    if (homeChance < NEGLIGIBLE) continue;
    const from = ZERO + (homeNow + h) * ofHome + awayNow * ofAway;
    for (let a = 0; a < awayCounts.length; a++) {
      const place = from + a * ofAway;
      values[place] = (values[place] ?? 0) + homeChance * (awayCounts[a] ?? 0);
    }
  }
  return asOutcomes(values, reading);
}

/** Results that stand for all with the same value. */
function asOutcomes(values: Float64Array, reading: Reading): Outcome[] {
  return filled(values).map((place) => {
    const chance = values[place] ?? 0;
    return reading === 'away' ? [0, place - ZERO, chance] : [place - ZERO, 0, chance];
  });
}

/** The places with a chance that matters. */
function filled(values: Float64Array): number[] {
  const places: number[] = [];
  for (let place = 0; place < PLACES; place++) if ((values[place] ?? 0) > NEGLIGIBLE) places.push(place);
  return places;
}

export interface Race {
  target: number;
  cap?: number | undefined;
}

/** How a set or a game ends that is played point by point. `next` is the chance to win the running point. */
export function race(chance: number, { target, cap }: Race, from: Pair, next = chance): Outcome[] {
  const ended: Outcome[] = [];
  let open = new Map<number, Outcome>([[0, [from[0], from[1], 1]]]);
  let point = next;
  // Nobody is kept waiting for ever: what is open after so many points hardly ever happens.
  for (let played = from[0] + from[1]; open.size > 0 && played < 2 * target + 12; played++) {
    const then = new Map<number, Outcome>();
    const reach = (home: number, away: number, likely: number): void => {
      if (isWon(home, away, target, cap) || isWon(away, home, target, cap)) {
        ended.push([home, away, likely]);
      } else {
        then.set(home, [home, away, likely + (then.get(home)?.[2] ?? 0)]);
      }
    };
    for (const [home, away, likely] of open.values()) {
      reach(home + 1, away, likely * point);
      reach(home, away + 1, likely * (1 - point));
    }
    open = then;
    point = chance;
  }
  const sum = ended.reduce((all, [, , likely]) => all + likely, 0);
  return ended.map(([home, away, likely]) => [home, away, likely / sum]);
}

export const homeWins = (outcomes: readonly Outcome[]): number =>
  outcomes.reduce((sum, [home, away, chance]) => (home > away ? sum + chance : sum), 0);

/** How the sets of a match end, when so many are won. The first that is still to end has the place 0. */
export function playSets(
  setsToWin: number,
  won: Pair,
  setEnds: (place: number) => readonly Outcome[],
): Outcome[] {
  const ended: Outcome[] = [];
  const play = (home: number, away: number, place: number, chance: number): void => {
    if (Math.max(home, away) === setsToWin) {
      ended.push([home, away, chance]);
      return;
    }
    const homeSet = homeWins(setEnds(place));
    play(home + 1, away, place + 1, chance * homeSet);
    play(home, away + 1, place + 1, chance * (1 - homeSet));
  };
  play(...won, 0, 1);
  return ended;
}

/** How all points of all sets add up. */
export function addSets(
  setsToWin: number,
  won: Pair,
  [homeNow, awayNow]: Pair,
  setEnds: (place: number) => readonly Outcome[],
  reading: 'total' | 'margin',
): Outcome[] {
  const [ofHome, ofAway] = WEIGHTS[reading];
  const ended = new Float64Array(PLACES);
  const start = new Float64Array(PLACES);
  start[ZERO + homeNow * ofHome + awayNow * ofAway] = 1;
  /** By the sets that home has won; away has won the others. */
  let open = new Map<number, Float64Array>([[won[0], start]]);
  for (let place = 0; open.size > 0; place++) {
    const then = new Map<number, Float64Array>();
    for (const [homeSets, values] of open) {
      const reached = filled(values);
      const awaySets = won[0] + won[1] + place - homeSets;
      for (const [home, away, chance] of setEnds(place)) {
        const sets: Pair = home > away ? [homeSets + 1, awaySets] : [homeSets, awaySets + 1];
        const isOver = Math.max(...sets) === setsToWin;
        const into = isOver ? ended : (then.get(sets[0]) ?? new Float64Array(PLACES));
        if (!isOver) then.set(sets[0], into);
        const more = home * ofHome + away * ofAway;
        for (const from of reached)
          into[from + more] = (into[from + more] ?? 0) + (values[from] ?? 0) * chance;
      }
    }
    open = then;
  }
  return asOutcomes(ended, reading);
}
