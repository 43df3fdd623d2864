/*
 * Holds the status of the odds feed, serves it under its code and publishes it whole to the broker
 * after a change.
 */
import type { FeedStatus } from '../../src/app/live/odds/feed-status';
import { command } from '../command';
import { REST_API, Routes } from '../routing';
import type { World } from '../world';

/** The one feed that all odds come from. */
export class Feed {
  status: FeedStatus;

  constructor(private readonly world: World) {
    this.status = {
      code: 'VX',
      status: 'U',
      manualBetDisabled: false,
      disableBetOnDown: true,
      disableBetDelay: 10_000,
      lastStatusChangeAt: world.clock.now(),
    };
  }

  change(change: Partial<FeedStatus>): void {
    // The time comes before the spread, so a change that names its own time keeps it. A new object
    // is made, which leaves references to the former status intact.
    this.status = { ...this.status, lastStatusChangeAt: this.world.clock.now(), ...change };
    const body = JSON.stringify(this.status);
    this.world.broker.publish('ZORB_ALL', '#', 'FEED_STATUS_CHANGE', { body });
  }
}

export const commands = {
  /** Changes the status of the odds feed. */
  feed: command(
    {
      code: true,
      status: true,
      manualBetDisabled: true,
      disableBetOnDown: true,
      disableBetDelay: true,
      lastStatusChangeAt: true,
    },
    (world, details: Partial<FeedStatus>) => {
      // Since changes replace the object, this still holds the old values, time included, when the
      // command is taken back.
      const usual = world.feed.status;
      world.feed.change(details);
      world.steering.takeBackBy(() => {
        world.feed.change(usual);
      });
    },
  ),
};

export const routes: Routes = {
  [`GET ${REST_API}/offer/:lang/feed`]: ({ world: { feed } }) => ({ [feed.status.code]: feed.status }),
};
