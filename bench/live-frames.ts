import type { LiveInitMessage, WireBet } from '../src/app/live/store/wire-records';
import { Message, messageOf } from '../platform/socket/messages';
import { World } from '../platform/world';

/** As many as run on the busiest day. The platform's own count several times, under other codes. */
const MATCHES = 500;

/** Far enough apart for the codes and ids of two copies never to meet. */
const NEXT_COPY = 100_000_000;

const FRAMES = 50;
const ODDS_PER_FRAME = 500;
const STEP = 20_000;

export interface LiveFrames {
  /** The whole live offer. */
  init: Message;
  /** New odds, as they come in the minutes after it. */
  changes: Message[];
}

/** What the platform sends, all from one moment, so that it can be taken over and over. */
export function recordFrames(): LiveFrames {
  const world = new World('bench');
  const time = world.clock.now();
  const { liveSports, liveHeaders = {}, liveBets = {}, liveResults = {} } = world.live.init();
  const copies = Math.ceil(MATCHES / Object.keys(liveHeaders).length);
  const init: LiveInitMessage = {
    liveSports,
    liveHeaders: copied(liveHeaders, copies),
    liveBets: copied(liveBets, copies),
    liveResults: copied(liveResults, copies),
  };

  const changes: WireBet[][] = [];
  let [frame, odds]: [WireBet[], number] = [[], 0];
  world.live.listen(({ bets }) => {
    for (let copy = 0; copy < copies; copy++) {
      for (const bet of bets) {
        frame.push(inCopy({ ...bet, lct: time }, copy));
        odds += Object.keys(bet.om).length;
        if (odds < ODDS_PER_FRAME) continue;
        changes.push(frame);
        [frame, odds] = [[], 0];
      }
    }
  });
  while (changes.length < FRAMES) {
    world.clock.jump(STEP);
    world.live.refresh();
  }
  world.stop();
  return {
    init: messageOf('LIVE_INIT', init),
    changes: changes.slice(0, FRAMES).map((bets) => messageOf('LIVE_BETS', bets)),
  };
}

const inCopy = <T extends { mc: number; id?: number }>(record: T, copy: number): T => ({
  ...record,
  mc: record.mc + copy * NEXT_COPY,
  ...(record.id === undefined ? {} : { id: record.id + copy * NEXT_COPY }),
});

function copied<T extends { mc: number; id?: number }>(
  records: Record<string, T | null>,
  copies: number,
): Record<string, T> {
  const all: Record<string, T> = {};
  for (const [key, record] of Object.entries(records)) {
    for (let copy = 0; record && copy < copies; copy++) {
      all[Number(key) + copy * NEXT_COPY] = inCopy(record, copy);
    }
  }
  return all;
}
