import type { WireBet } from '../src/app/live/store/wire-records';
import { Message, messageOf } from '../platform/socket/messages';
import { World } from '../platform/world';

/** As many matches as on the busiest day. */
export const RUNNING = 500;

const MESSAGES = 50;
const ODDS_PER_MESSAGE = 500;
const STEP = 20_000;
const HOUR = 3_600_000;

export interface LiveFrames {
  /** The whole live offer. */
  init: Message;
  /** New odds, as they come in the minutes after it. */
  changes: Message[];
}

export function recordFrames(): LiveFrames {
  const world = new World('bench');
  world.live.run(RUNNING);
  const init = messageOf('LIVE_INIT', world.live.init());
  const changes = recordOdds(world);
  world.stop();
  return { init, changes };
}

/** Odds of all running matches as they change within a few minutes. They can be sent over and over. */
export function recordOdds(world: World): Message[] {
  const messages: WireBet[][] = [[]];
  let odds = 0;
  // One time for all, later than what a client holds: it drops what is older than the last it got.
  const lct = world.clock.now() + HOUR;
  const end = world.live.listen(({ bets }) => {
    for (const bet of bets) {
      if (bet.st !== 'U') continue;
      if (odds >= ODDS_PER_MESSAGE) [odds] = [0, messages.push([])];
      messages.at(-1)?.push({ ...bet, lct });
      odds += Object.keys(bet.om).length;
    }
  });
  while (messages.length <= MESSAGES) {
    world.clock.jump(STEP);
    world.live.refresh();
  }
  end();
  return messages.slice(0, MESSAGES).map((bets) => messageOf('LIVE_BETS', bets));
}
