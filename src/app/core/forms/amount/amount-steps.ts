import { ParameterHelper } from '../../config/parameter-helper';

type Amount = number | null | undefined;

/** The operator's steps for an amount, "10, 20, 50", as numbers and in their order; none when they aren't set. */
export const amountSteps = (parameter: string): number[] =>
  String(ParameterHelper.getParameterValue(parameter) ?? '')
    .split(',')
    .filter((step) => step.trim() !== '')
    .map(Number);

/** Undefined when there is no step above the amount. */
export const stepAbove = (steps: number[], amount: Amount): number | undefined =>
  steps.find((step) => step > (amount ?? 0));

export const stepBelow = (steps: number[], amount: Amount): number | undefined =>
  steps.filter((step) => step < (amount ?? 0)).at(-1);
