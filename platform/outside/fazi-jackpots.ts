/*
 * Answers a request for jackpots with amounts worked out from the clock alone, so nothing is
 * stored between calls. `parameters` hands the client the address, name and currency, and the
 * route gives an empty list unless that name and currency come back in the body. Otherwise
 * `jackpot` turns the rows of the table into the provider's shape.
 */
import type { FaziJackpot, FaziJackpotResult } from '../../src/app/casino/jackpots/fazi-jackpots';
import type { IcParams } from '../../src/app/core/config/app-config';
import { Call, Refusal, Routes } from '../routing';
import { partnerOrigin } from './partners';

const FEED = '/outside/jackpots';
const CURRENCY = 'EUR';

export const parameters = (call: Call): IcParams => ({
  faziJackpotUrl: `${partnerOrigin(call)}${FEED}`,
  faziJackpotName: 'vexlor',
  faziJackpotCcy: CURRENCY,
});

const HOUR = 3_600_000;

/** What each holds at first, and gets every second. */
const jackpots: [type: string, from: number, perSecond: number, everyHours: number][] = [
  ['Gold', 800, 0.11, 5],
  ['Platinum', 90, 0.03, 2],
  ['Diamond', 21_000, 0.17, 31],
  // The client knows nothing of this one.
  ['Pearl', 10, 0.01, 1],
];

/** As the provider writes it: "12/20/2026 4:05:11 PM". */
const written = (time: number): string =>
  new Date(time).toLocaleString('en-US').replace(',', '').replaceAll('\u202f', ' ');

const euros = (amount: number): number => Math.round(amount * 100) / 100;

/**
 * Rounds begin at multiples of their length since the epoch, so the same time gives the same
 * answer. Gold runs 5 hours, or 18,000 seconds, and climbs from 800 to 800 + 0.11 * 18,000 = 2780
 * before it starts again. The five past wins carry that full value, newest first, the latest at
 * the moment the present round began.
 */
function jackpot([type, from, perSecond, everyHours]: (typeof jackpots)[number], now: number): FaziJackpot {
  const lasts = everyHours * HOUR;
  const began = now - (now % lasts);
  const full = euros(from + (perSecond * lasts) / 1000);
  const wins = [0, 1, 2, 3, 4].map((run) => `${written(began - run * lasts)} ${full.toFixed(2)}`);
  return {
    JackpotType: type,
    JackpotValue: euros(from + (perSecond * (now - began)) / 1000),
    Currency: CURRENCY,
    LastJackpots: `${wins.join(';')};`,
  };
}

/**
 * Node hands over header names in lower case, so these have to be written that way to match.
 */
const SESSION = ['x-auth-token', 'rtkn', 'utkn', 'cstamp'];

/** In the place of the provider's feed, whom the session of a player is no business of. */
export const routes: Routes = {
  [`POST ${FEED}`]: ({ world, request, reply, body }): FaziJackpotResult => {
    if (SESSION.some((name) => request.headers[name] !== undefined))
      throw new Refusal(400, 'A session is of no use here');
    void reply.header('access-control-allow-origin', '*');
    const { Name, Currencies } = body as Partial<Record<string, string>>;
    if (Name !== 'vexlor' || Currencies !== CURRENCY) return { Result: [] };
    return { Result: jackpots.map((each) => jackpot(each, world.clock.now())) };
  },
};
