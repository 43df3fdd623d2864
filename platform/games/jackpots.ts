import type {
  JackpotConfigInfo,
  JackpotData,
  JackpotStatus,
  JackpotWinner,
  JackpotWinners,
} from '../../src/app/casino/jackpots/jackpot-status';
import { command } from '../command';
import type { Player } from '../people/accounts';
import { PLATFORM, Routes } from '../routing';
import type { Ticket } from '../tickets/ticket';
import type { World } from '../world';
import { somebody } from './somebody';

interface Jackpot {
  id: number;
  /** The amounts at which it starts again and at which it falls. */
  from: number;
  to: number;
  /** Milliseconds from one to the other. */
  lasts: number;
  /** Whether it is won by tickets, not in games. */
  isScheduled?: boolean;
}

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

const bronze: Jackpot = { id: 13, from: 50, to: 250, lasts: 47 * MINUTE };
const jackpots: Jackpot[] = [
  { id: 11, from: 5_000, to: 25_000, lasts: 26 * 60 * MINUTE },
  { id: 12, from: 500, to: 2_500, lasts: 5 * 60 * MINUTE },
  bronze,
  { id: 14, from: 1_000, to: 5_000, lasts: 8 * 60 * MINUTE, isScheduled: true },
];

/** In a jackpot game, this stake wins the bronze jackpot. */
export const JACKPOT_STAKE = 10;

const EVERY = 5000;

interface Win {
  time: number;
  amount: number;
  /** The run that it has ended. */
  run: number;
  winner?: Player;
}

/** A jackpot grows with time and falls at its highest amount, unless somebody wins it before. */
class Pot {
  /** From where its runs follow from the clock. Half of the first one was over when the platform opened. */
  private start: { at: number; run: number; grown: number };
  /** What was won before that start; until a player wins, the clock knows that as well. */
  private earlier: Win[] | null = null;

  constructor(
    readonly jackpot: Jackpot,
    opened: number,
  ) {
    this.start = { at: opened, run: 0, grown: 0.5 };
  }

  active(now: number): JackpotStatus {
    const { from, to } = this.jackpot;
    const grown = this.grown(now);
    const amount = Math.round((from + (to - from) * (grown - Math.floor(grown))) * 100) / 100;
    return this.status({ status: 0, amount, run: this.run(now), lastChangeTime: now });
  }

  /** The newest first. */
  wins(since: number, now: number): Win[] {
    const { at, run: first, grown } = this.start;
    const wins: Win[] = [];
    for (let run = this.run(now) - 1; !this.earlier || run >= first; run--) {
      const time = Math.round(at + (run + 1 - first - grown) * this.jackpot.lasts);
      if (time <= since) return wins;
      wins.push({ time, amount: this.jackpot.to, run });
    }
    return [...wins, ...this.earlier.filter(({ time }) => time > since)];
  }

  lastWin(now: number): Win {
    const [last] = this.wins(now - 2 * this.jackpot.lasts, now);
    return last ?? { time: now - 2 * this.jackpot.lasts, amount: this.jackpot.to, run: 0 };
  }

  won(win: Win): JackpotStatus {
    const { amount, run, time } = win;
    const uuid = win.winner?.info.uuid ?? `winner-${String(this.jackpot.id)}-${String(run)}`;
    const fields = { status: 1, amount, run, lastChangeTime: time };
    return { ...this.status(fields), winningUserUuid: uuid, winningDateTime: time };
  }

  /** A player takes what it holds, and it starts again. */
  take(winner: Player, now: number): Win {
    const win = { time: now, amount: this.active(now).amount, run: this.run(now), winner };
    this.earlier = [win, ...this.wins(now - 7 * DAY, now)];
    this.start = { at: now, run: win.run + 1, grown: 0 };
    return win;
  }

  private grown(time: number): number {
    return this.start.grown + (time - this.start.at) / this.jackpot.lasts;
  }

  private run(time: number): number {
    return this.start.run + Math.floor(this.grown(time));
  }

  private status({
    run,
    ...fields
  }: Pick<JackpotStatus, 'status' | 'amount' | 'lastChangeTime'> & { run: number }): JackpotStatus {
    return {
      jackpotConfigId: this.jackpot.id,
      jackpotId: run + 2,
      ccy: 'EUR',
      winningUserUuid: null,
      winningDateTime: null,
      ...fields,
    };
  }
}

export class Jackpots {
  private readonly pots: Pot[];
  /** When the last wins were that everybody has heard of. */
  private readonly told = new Map<Pot, number>();

  constructor(private readonly world: World) {
    const opened = world.clock.now();
    this.pots = jackpots.map((jackpot) => new Pot(jackpot, opened));
    world.clock.every(EVERY, () => {
      this.tell();
    });
  }

  data(): JackpotData {
    const now = this.world.clock.now();
    return Object.fromEntries(
      this.pots.map((pot) => [
        pot.jackpot.id,
        { activeJackpot: pot.active(now), winningJackpot: pot.won(pot.lastWin(now)) },
      ]),
    );
  }

  winners(days: number): JackpotWinners {
    const now = this.world.clock.now();
    return Object.fromEntries(
      this.pots.map((pot) => {
        const wins = pot.wins(now - days * DAY, now);
        const winners = pot.jackpot.isScheduled ? this.withTickets(pot, wins) : wins.map(inGame(pot));
        return [pot.jackpot.id, winners];
      }),
    );
  }

  /** Pays the bronze jackpot to a player, and answers with what it held. */
  winBronze(player: Player): number {
    const now = this.world.clock.now();
    const pot = this.pots.find(({ jackpot }) => jackpot === bronze);
    if (!pot) return 0;
    const win = pot.take(player, now);
    this.world.accounts.book(player, 'balance', win.amount, { payment: 'JACKPOT' });
    this.tellOf(pot, now);
    return win.amount;
  }

  private tell(): void {
    const now = this.world.clock.now();
    for (const pot of this.pots) this.tellOf(pot, now);
  }

  private tellOf(pot: Pot, now: number): void {
    const win = pot.lastWin(now);
    // After a jump of the clock, old wins are no news.
    if (win.time > Math.max(this.told.get(pot) ?? 0, now - 2 * EVERY)) this.publish(pot.won(win));
    this.told.set(pot, win.time);
    this.publish(pot.active(now));
  }

  private publish(data: JackpotStatus): void {
    this.world.broker.publish('ZORB_JACKPOT', String(data.jackpotConfigId), 'JACKPOT', { data });
  }

  /** Each has won with the last ticket before, which anybody can look up. */
  private withTickets({ jackpot }: Pot, wins: Win[]): JackpotWinner[] {
    const won = this.world.tickets.all.filter(({ payout, player }) => player && payout && payout.win > 0);
    return wins.flatMap(({ time, amount }) => {
      const ticket: Ticket | undefined = won.findLast(({ createdAt }) => createdAt <= time);
      if (!ticket?.player) return [];
      const { firstname, location } = ticket.player.info;
      return {
        jackpotConfigId: jackpot.id,
        firstname,
        locationAddress: location,
        winningDate: time,
        nextValue: amount,
        winningTicketCode: ticket.code,
        winningTicketUuid: ticket.uuid,
      };
    });
  }
}

const inGame =
  ({ jackpot }: Pot) =>
  ({ time, amount, run, winner }: Win): JackpotWinner => {
    const { firstname, city } = somebody(`jackpot/${String(jackpot.id)}/${String(run)}`);
    return {
      jackpotConfigId: jackpot.id,
      firstname: winner?.info.firstname ?? firstname,
      locationAddress: winner ? null : city,
      winningDate: time,
      nextValue: amount,
    };
  };

export const commands = {
  /** A player wins the bronze jackpot, wherever they are; answers with the amount. */
  winJackpot: command({ username: true }, ({ accounts, jackpots }, { username }: { username: string }) => ({
    amount: jackpots.winBronze(accounts.named(username)),
  })),
};

export const byHand = (): string =>
  `In a jackpot game of the casino, a stake of ${String(JACKPOT_STAKE)} wins the bronze jackpot.`;

export const routes: Routes = {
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
