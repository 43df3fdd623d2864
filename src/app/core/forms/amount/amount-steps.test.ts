/*
 * Sets the parameter, parses it with `amountSteps` and looks for the neighbours of an amount, in
 * one go for each row.
 */
import { parameters } from '../../../../testing/ticket';
import { startClient } from '../../../../testing/core';
import { amountSteps, stepAbove, stepBelow } from './amount-steps';

// A null amount counts as 0, so 10 is above it and nothing below. A null parameter gives no steps.
it.each([
  ['10, 20,50 ', 10, 20, undefined],
  ['10, 20,50 ', 35, 50, 20],
  ['10, 20,50 ', 50, undefined, 20],
  ['10, 20,50 ', null, 10, undefined],
  // The operator's order counts.
  ['50, 10, 100', 10, 50, undefined],
  [null, 10, undefined, undefined],
])('steps through "%s" from %s up to %s and down to %s', (steps, amount, above, below) => {
  startClient({ parameterValueMap: parameters({ STEPS: steps }) });
  const known = amountSteps('STEPS');
  expect([stepAbove(known, amount), stepBelow(known, amount)]).toEqual([above, below]);
});
