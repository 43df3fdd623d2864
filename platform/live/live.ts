import type { WireBet, WireHeader, LiveInitMessage, WireResult } from '../../src/app/live/store/wire-records';
import { command } from '../command';
import type { Language } from '../language';
import type { Fixture } from '../offer/fixtures';
import { Line, linesOf } from '../offer/lines';
import { Prospects } from '../offer/prospects';
import { Standing, standingAt } from '../offer/standing';
import { sports } from '../sports';
import type { World } from '../world';
import { headerOf, inLanguage, resultOf } from './records';

/** What has changed since the last time; each list may be empty. Headers are in English: see `inLanguage`. */
export interface LiveChanges {
  headers: WireHeader[];
  bets: WireBet[];
  results: WireResult[];
}

export interface LiveMatch {
  fixture: Fixture;
  header: WireHeader;
  result: WireResult;
  /** By market and special value. */
  bets: Map<string, WireBet>;
  /** What the odds were worked out from. */
  basis: string;
}

/** Sports that are only bet on before they start. */
export const NEVER_LIVE = new Set(['G']);

/** No match takes longer. */
export const LONGEST = 6 * 3_600_000;

/** So far apart start matches that tests let run. */
const APART = 7_000;
const DAY = 24 * 3_600_000;

/** Odds also follow the time that is left, in steps. */
const STEP = 20_000;

/** The live offer: everything that runs now, and the stream of what changes in it. */
export class Live {
  private readonly matches = new Map<number, LiveMatch>();
  private readonly listeners = new Set<(changes: LiveChanges) => void>();
  private refreshed = -Infinity;
  private wanted: number | null = null;
  /** When matches would have started, had no test moved them. */
  private readonly usual = new Map<Fixture, number>();
  private bets = 0;

  constructor(private readonly world: World) {
    world.clock.every(1000, () => {
      this.refresh();
    });
  }

  /** Calls back with every change from now on; the answer ends it. */
  listen(listener: (changes: LiveChanges) => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  /** Lets so many matches run at a time: the next ones start early, or the last ones another day. Null ends that. */
  run(count: number | null): void {
    this.wanted = count;
    if (count === null) {
      for (const [fixture, kickOff] of this.usual) fixture.kickOff = kickOff;
      this.usual.clear();
    }
    this.refreshed = -Infinity;
    this.refresh();
  }

  /** The whole live offer, as a new connection needs it. */
  init(language: Language = 'en'): LiveInitMessage {
    this.refresh();
    const matches = [...this.matches.values()];
    const running = new Set(matches.map(({ fixture }) => fixture.sport));
    return {
      liveSports: sports.flatMap(({ code }, index) =>
        running.has(code) ? [{ sport: code, sportSortValue: index + 1 }] : [],
      ),
      liveHeaders: Object.fromEntries(matches.map(({ header }) => [header.mc, inLanguage(header, language)])),
      liveBets: Object.fromEntries(
        matches.flatMap(({ bets }) => [...bets.values()].map((bet) => [bet.id, bet])),
      ),
      liveResults: Object.fromEntries(matches.map(({ result }) => [result.mc, result])),
    };
  }

  /** Every match that runs now, for partners who follow some of them. */
  now(): Readonly<LiveMatch>[] {
    this.refresh();
    return [...this.matches.values()];
  }

  /** What a live bet pays now; null while it isn't taken. */
  odd(matchCode: number, tipType: number, value = 'NULL'): number | null {
    this.refresh();
    for (const { st, d, sv, om } of this.matches.get(matchCode)?.bets.values() ?? []) {
      if ((sv || 'NULL') === (value || 'NULL') && om[tipType])
        return (st === 'U' && !d && om[tipType].ov) || null;
    }
    return null;
  }

  /** Brings everything up to the platform's time and tells the listeners. */
  refresh(): void {
    const now = this.world.clock.now();
    if (Math.abs(now - this.refreshed) < 500) return;
    this.refreshed = now;
    const changes: LiveChanges = { headers: [], bets: [], results: [] };
    const ended = new Set(this.matches.keys());
    for (const fixture of this.running(now)) {
      ended.delete(fixture.matchCode);
      this.follow(fixture, now, changes);
    }
    for (const matchCode of ended) this.end(matchCode, now, changes);
    if (changes.headers.length + changes.bets.length + changes.results.length === 0) return;
    for (const listener of this.listeners) listener(changes);
  }

  private running(now: number): Fixture[] {
    const { offer } = this.world;
    const running = offer
      .started()
      .filter((fixture) => fixture.kickOff > now - LONGEST && !NEVER_LIVE.has(fixture.sport))
      .filter((fixture) => !offer.hasEnded(fixture));
    if (this.wanted === null || this.wanted === running.length) return running;

    const missing = Math.max(0, this.wanted - running.length);
    const next = offer.ahead().filter(({ sport, calledOff }) => !NEVER_LIVE.has(sport) && !calledOff);
    const early = next.slice(0, missing);
    early.forEach((fixture, place) => {
      this.move(fixture, now - place * APART);
    });
    for (const fixture of running.slice(this.wanted)) this.move(fixture, fixture.kickOff + DAY);
    return [...running.slice(0, this.wanted), ...early.filter((fixture) => !offer.hasEnded(fixture))];
  }

  private move(fixture: Fixture, kickOff: number): void {
    if (!this.usual.has(fixture)) this.usual.set(fixture, fixture.kickOff);
    fixture.kickOff = kickOff;
  }

  private follow(fixture: Fixture, now: number, changes: LiveChanges): void {
    const course = this.world.offer.course(fixture);
    const elapsed = now - fixture.kickOff;
    const standing = standingAt(fixture, course, elapsed);
    const match = this.describe(fixture, standing, now, changes);

    const step = Math.floor((elapsed + fixture.id * 700) / STEP);
    const { phase, stopped, scores, game } = standing;
    const basis = JSON.stringify([step, phase, stopped, scores, game]);
    if (basis === match.basis) return;
    match.basis = basis;
    const lines = linesOf(fixture, new Prospects(fixture, standing), 'live');
    this.price(match, lines, stopped, now, changes);
  }

  /** Brings header and result up to date; a match that has just started is taken in. */
  private describe(fixture: Fixture, standing: Standing, now: number, changes: LiveChanges): LiveMatch {
    const known = this.matches.get(fixture.matchCode);
    const header = renewed(known?.header, headerOf(fixture, standing), now);
    const result = renewed(known?.result, resultOf(fixture, standing), now);
    const match = known ?? { fixture, header, result, bets: new Map<string, WireBet>(), basis: '' };
    if (header !== known?.header) changes.headers.push(header);
    if (result !== known?.result) changes.results.push(result);
    Object.assign(match, { header, result });
    this.matches.set(fixture.matchCode, match);
    return match;
  }

  private price(match: LiveMatch, lines: Line[], stopped: boolean, now: number, changes: LiveChanges): void {
    const gone = new Set(match.bets.keys());
    for (const { market, value, odds } of lines) {
      const key = `${market.number}/${value}`;
      gone.delete(key);
      const known = match.bets.get(key);
      const bet = renewed(
        known,
        {
          id: known?.id ?? 90_000_000 + ++this.bets,
          mId: match.fixture.id,
          mc: match.fixture.matchCode,
          ...(value === 'NULL' ? {} : { sv: value }),
          st: 'U',
          d: stopped,
          om: {
            ...withoutOdds(known?.om), // What can no longer happen.
            ...Object.fromEntries([...odds].map(([tipType, ov]) => [tipType, { ov, bpc: tipType }])),
          },
        },
        now,
      );
      if (bet === known) continue;
      match.bets.set(key, bet);
      changes.bets.push(bet);
    }
    for (const key of gone) this.close(match, key, now, changes);
  }

  private close(match: LiveMatch, key: string, now: number, changes: LiveChanges): void {
    const bet = match.bets.get(key);
    match.bets.delete(key);
    if (bet) changes.bets.push({ ...bet, om: withoutOdds(bet.om), st: 'K', lct: now });
  }

  private end(matchCode: number, now: number, changes: LiveChanges): void {
    const match = this.matches.get(matchCode);
    if (!match) return;
    for (const key of match.bets.keys()) this.close(match, key, now, changes);
    const course = this.world.offer.course(match.fixture);
    this.describe(match.fixture, standingAt(match.fixture, course, course.length), now, changes);
    this.matches.delete(matchCode);
  }
}

/** Clients keep the last odd that they have heard. At 0 nobody can play it. */
const withoutOdds = (om: WireBet['om'] = {}): WireBet['om'] =>
  Object.fromEntries(Object.entries(om).map(([tipType, odd]) => [tipType, { ...odd, ov: 0 }]));

/** The known record when nothing but the time has changed, else the new one. */
function renewed<T extends { lct?: number }>(known: T | undefined, fresh: T, now: number): T {
  const record = { ...fresh, lct: now };
  const same = known && JSON.stringify({ ...known, lct: 0 }) === JSON.stringify({ ...record, lct: 0 });
  return same ? known : record;
}

export const commands = {
  /** How many matches run at a time. */
  running: command({ count: true }, ({ steering, live }, { count }: { count: number }) => {
    live.run(count);
    steering.takeBackBy(() => {
      live.run(null);
    });
  }),
};
