import type {
  JackpotConfigInfo,
  JackpotData,
  JackpotStatus,
  JackpotWinner,
  JackpotWinners,
} from '../../src/app/casino/jackpots/jackpot-status';
import { somebody } from './somebody';
import { PLATFORM, Routes } from '../routing';
import type { World } from '../world';

interface Jackpot {
  id: number;
  /** The amounts at which it starts again and at which it falls. */
  from: number;
  to: number;
  /** Milliseconds from one to the other. */
  lasts: number;
}

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

const jackpots: Jackpot[] = [
  { id: 11, from: 5_000, to: 25_000, lasts: 26 * 60 * MINUTE },
  { id: 12, from: 500, to: 2_500, lasts: 5 * 60 * MINUTE },
  { id: 13, from: 50, to: 250, lasts: 47 * MINUTE },
  { id: 14, from: 1_000, to: 5_000, lasts: 24 * 60 * MINUTE },
];

const EVERY = 5000;

/** Jackpots grow with time and fall at their highest amount, so what they hold follows from the clock. */
export class Jackpots {
  private readonly opened: number;
  private told: number;

  constructor(private readonly world: World) {
    this.opened = this.told = world.clock.now();
    world.clock.every(EVERY, () => {
      this.tell();
    });
  }

  data(): JackpotData {
    const now = this.world.clock.now();
    return Object.fromEntries(
      jackpots.map((jackpot) => [
        jackpot.id,
        { activeJackpot: this.active(jackpot, now), winningJackpot: this.lastWin(jackpot, now) },
      ]),
    );
  }

  winners(days: number): JackpotWinners {
    const now = this.world.clock.now();
    return Object.fromEntries(
      jackpots.map((jackpot) => {
        const winners: JackpotWinner[] = [];
        for (let run = this.run(jackpot, now); this.fell(jackpot, run) > now - days * DAY; run--) {
          const { firstname, city } = somebody(`jackpot/${String(jackpot.id)}/${String(run)}`);
          winners.push({
            jackpotConfigId: jackpot.id,
            firstname,
            locationAddress: city,
            winningDate: this.fell(jackpot, run),
            nextValue: jackpot.to,
          });
        }
        return [jackpot.id, winners];
      }),
    );
  }

  private tell(): void {
    const now = this.world.clock.now();
    // After a jump of the clock, old wins are no news.
    const since = Math.max(this.told, now - 2 * EVERY);
    for (const jackpot of jackpots) {
      const win = this.lastWin(jackpot, now);
      if (win.lastChangeTime > since) this.publish(win);
      this.publish(this.active(jackpot, now));
    }
    this.told = now;
  }

  private publish(data: JackpotStatus): void {
    this.world.broker.publish('ZORB_JACKPOT', String(data.jackpotConfigId), 'JACKPOT', { data });
  }

  /** Counts how often it has fallen. Half of the first run was over when the platform opened. */
  private run({ lasts }: Jackpot, time: number): number {
    return Math.floor(0.5 + (time - this.opened) / lasts);
  }

  /** When the run before this one ended. */
  private fell({ lasts }: Jackpot, run: number): number {
    return Math.round(this.opened + (run - 0.5) * lasts);
  }

  private active(jackpot: Jackpot, now: number): JackpotStatus {
    const { id, from, to, lasts } = jackpot;
    const run = this.run(jackpot, now);
    const grown = 0.5 + (now - this.opened) / lasts - run;
    return {
      jackpotConfigId: id,
      jackpotId: run + 2,
      status: 0,
      amount: Math.round((from + (to - from) * grown) * 100) / 100,
      ccy: 'EUR',
      lastChangeTime: now,
      winningUserUuid: null,
      winningDateTime: null,
    };
  }

  private lastWin(jackpot: Jackpot, now: number): JackpotStatus {
    const run = this.run(jackpot, now);
    const time = this.fell(jackpot, run);
    return {
      jackpotConfigId: jackpot.id,
      jackpotId: run + 1,
      status: 1,
      amount: jackpot.to,
      ccy: 'EUR',
      lastChangeTime: time,
      winningUserUuid: `winner-${jackpot.id}-${run}`,
      winningDateTime: time,
    };
  }
}

export const jackpotRoutes: Routes = {
  [`GET ${PLATFORM}/jackpot/getJackpotIds.json`]: () => jackpots.map(({ id }) => ({ id })),

  [`GET ${PLATFORM}/jackpot/getJackpotData.json`]: ({ world }): JackpotData => world.jackpots.data(),

  [`GET ${PLATFORM}/jackpot/getJackpotWinners.json`]: ({ world, query }): JackpotWinners =>
    world.jackpots.winners(Number(query.days ?? 1)),

  [`GET ${PLATFORM}/jackpot/getJackpotConfigInfo.json`]: ({ query }): Record<string, JackpotConfigInfo> => {
    const asked = [query.configIds].flat();
    const found = jackpots.filter(({ id }) => asked.includes(String(id)));
    return Object.fromEntries(found.map(({ id, to }) => [id, { maxValue: to }]));
  },
};
