/*
 * Checks that 10 rises to 20, 100 falls to 80, and missing limits change nothing.
 */
import { stepsWithin } from './steps-within';

it.each([
  [{ least: 20, most: 80 }, [20, 50, 80]],
  [{}, [10, 20, 50, 100]],
])('keeps steps within %o', (limits, steps) => {
  expect(stepsWithin([10, 20, 50, 100], limits)).toEqual(steps);
});
