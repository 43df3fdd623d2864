import { strToU8, zlibSync } from 'fflate';
import type { LiveInitMessage, WireBet } from '../src/app/live/wire-records';

const MATCHES = 500;
const BETS = 80;

/** Two or three odds a line, on average 2.5: 200 a match. Half of the bets are further lines of one market. */
function bet(match: number, index: number, time: number): WireBet {
  const market = index < BETS / 2 ? index : BETS / 2 + (index % 4);
  const odds = Array.from({ length: 2 + (index % 2) }, (_, pick) => [
    String(1000 + market * 3 + pick),
    { ov: Math.round(110 + Math.random() * 800) / 100, bpc: 500_000 + market * 3 + pick },
  ]);
  return {
    id: match * 1000 + index,
    bc: market,
    mId: 7_000_000 + match,
    mc: 10_000 + match,
    ...(index >= BETS / 2 && { sv: `total=${index - 0.5}` }),
    st: 'U',
    d: false,
    lct: time,
    om: Object.fromEntries(odds) as WireBet['om'],
  };
}

/** A full init of 500 matches with 200 odds each. */
export function liveInit(time: number): LiveInitMessage {
  const message = {
    liveSports: [{ sport: 'S', sportSortValue: 1 }],
    liveHeaders: {},
    liveBets: {},
    liveResults: {},
  };
  const { liveHeaders, liveBets, liveResults }: Required<LiveInitMessage> = message;
  for (let match = 0; match < MATCHES; match++) {
    const mc = 10_000 + match;
    liveHeaders[mc] = {
      id: 7_000_000 + match,
      mc,
      r: 412,
      h: `Home team ${match}`,
      a: `Away team ${match}`,
      lg: 'First league',
      lsv: match % 40,
      lid: match % 40,
      s: 'S',
      sn: 'Football',
      ssv: 1,
      kot: time - 1_800_000,
      ls: 'RUNNING',
      liv: true,
      ba: true,
      lct: time,
      fd: 'F1',
    };
    liveResults[mc] = {
      mi: 7_000_000 + match,
      mc,
      p: 'FIRST_HALF',
      cm: 30,
      hs: { CURRENT_SCORE: 1 },
      as: { CURRENT_SCORE: 0 },
      lct: time,
    };
    for (let index = 0; index < BETS; index++) liveBets[match * 1000 + index] = bet(match, index, time);
  }
  return message;
}

/** New odds for `count` picks, spread over all matches. One line in fifty ends, until a later change brings it back. */
export function oddChanges(count: number, time: number): WireBet[] {
  const changes: WireBet[] = [];
  for (let odds = 0; odds < count; odds += 2.5) {
    const change = bet(Math.floor(Math.random() * MATCHES), Math.floor(Math.random() * BETS), time);
    changes.push(Math.random() < 0.02 ? { ...change, st: 'K' } : change);
  }
  return changes;
}

export const asBody = (message: unknown): string =>
  Buffer.from(zlibSync(strToU8(JSON.stringify(message)))).toString('base64');
