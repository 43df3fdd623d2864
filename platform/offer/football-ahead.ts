import type { World } from '../world';
import { conditionOf } from './es-matches';
import type { Fixture } from './fixtures';

const HOUR = 3_600_000;

/** What tests bet on: football that starts in an hour or more and can be alone on a slip, the next first. */
export const footballAhead = ({ clock, offer }: World): Fixture[] =>
  offer
    .ahead()
    .filter(
      (fixture) =>
        fixture.sport === 'S' && fixture.kickOff > clock.now() + HOUR && conditionOf(fixture) === null,
    );
