import { AmountLimits } from '../../core/forms/amount/amount-within';

/** A step that a limit cuts short ends at the limit. */
export const stepsWithin = (steps: number[], { least, most }: AmountLimits): number[] => [
  ...new Set(steps.map((step) => Math.max(least || 0, Math.min(most || Infinity, step)))),
];
