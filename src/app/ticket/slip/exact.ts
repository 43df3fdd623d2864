/**
 * A number without rounding errors, `over / under`. As plain numbers 10 on 1.47 and 4.85 wins 71.29499…,
 * which would cost the player a cent.
 */
export interface Exact {
  readonly over: bigint;
  readonly under: bigint;
}

/** No odd and no amount is finer. */
const FINEST = 1e8;

/** The power of ten that makes the decimal whole. */
export function scaleOf(value: number, atLeast = 1): number {
  let scale = atLeast;
  while (Math.round(value * scale) / scale !== value && scale < FINEST) scale *= 10;
  return scale;
}

/** Takes the number as the decimal that it is written as. */
export function exact(value: number): Exact {
  const scale = scaleOf(value);
  return { over: BigInt(Math.round(value * scale)), under: BigInt(scale) };
}

export const ZERO = exact(0);

export const times = (one: Exact, other: Exact): Exact => ({
  over: one.over * other.over,
  under: one.under * other.under,
});

export const over = (one: Exact, other: Exact): Exact => ({
  over: one.over * other.under,
  under: one.under * other.over,
});

export const plus = (one: Exact, other: Exact): Exact => ({
  over: one.over * other.under + other.over * one.under,
  under: one.under * other.under,
});

export const minus = (one: Exact, other: Exact): Exact => plus(one, { ...other, over: -other.over });

export const isBelow = (one: Exact, other: Exact): boolean => one.over * other.under < other.over * one.under;

export const least = (one: Exact, other: Exact): Exact => (isBelow(other, one) ? other : one);

/** To whole steps of `1 / steps`; halves go up. */
export function rounded(value: Exact, steps: Exact): Exact {
  const inSteps = times(value, steps);
  const whole = (2n * inSteps.over + inSteps.under) / (2n * inSteps.under);
  return over({ over: whole, under: 1n }, steps);
}

export const toNumber = (value: Exact): number => Number(value.over) / Number(value.under);
