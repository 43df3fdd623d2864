import { randomBytes } from 'node:crypto';
import type { NotificationType } from '../../src/app/core/session/user-notification';
import type { Player } from '../people/accounts';
import { playBonuses } from '../people/bonuses';
import type { Random } from '../random';
import type { World } from '../world';
import { CashOuts } from './cash-out';
import { Crowd } from './crowd';
import { inMoney, MessageKey, say } from './messages';
import { Money, moneyOf, taxOf } from './money';
import { PayIns } from './pay-in';
import { isPlaced, matchesOf, NewTicket, playOf, settledOdd, Ticket } from './ticket';
import { Trader } from './trader';

interface Payout {
  cashOut?: boolean;
  /** What of it is bonus. */
  bonus?: number;
  /** The cash-out request that it answers. */
  requestUuid?: string;
}

/** All tickets, from their pay-in to their payout. */
export class Tickets {
  readonly payIns: PayIns;
  readonly trader: Trader;
  readonly cashOuts: CashOuts;

  private readonly crowd: Crowd;
  private readonly pins: Random;
  private readonly byUuid = new Map<string, Ticket>();
  private readonly byPlayer = new Map<Player, Ticket[]>();
  /** Tickets that are still to win or lose, with how many of their matches had ended at the last look. */
  private readonly open = new Map<Ticket, number>();
  private appointments: { at: number; action: () => void }[] = [];

  constructor(private readonly world: World) {
    this.payIns = new PayIns(world, this);
    this.trader = new Trader(world, this);
    this.cashOuts = new CashOuts(world, this);
    this.crowd = new Crowd(world, this);
    this.pins = world.random('pins');
    world.clock.every(250, () => {
      this.refresh();
    });
  }

  /** Those of the crowd among them, who play only when somebody looks. */
  get all(): Ticket[] {
    if (this.crowd.play(this.world.clock.now())) this.refresh();
    return [...this.byUuid.values()];
  }

  find(uuid: string): Ticket | null {
    return this.byUuid.get(uuid) ?? null;
  }

  /** What the paper says is enough to look a ticket up, whoever holds it. */
  findPrinted(code: string, pin: string): Ticket | null {
    return this.all.find((ticket) => ticket.code === code && ticket.pin === pin && isPlaced(ticket)) ?? null;
  }

  /** Oldest first. */
  of(player: Player): readonly Ticket[] {
    return this.byPlayer.get(player) ?? [];
  }

  /** Knows a ticket from now on; its stake has been paid. */
  write(details: NewTicket, createdAt = this.world.clock.now()): Ticket {
    const { player, purse } = details;
    const ticket: Ticket = {
      ...details,
      code: `${purse === 'counter' ? 'X' : ''}${700_000_000 + 7 * (this.byUuid.size + 1)}`,
      pin: String(Math.floor(10_000 * this.pins())).padStart(4, '0'),
      createdAt,
      // Shows whether a form has turned a "+" into a blank.
      token: `+${randomBytes(9).toString('base64')}`,
      state: 'waiting',
    };
    this.byUuid.set(ticket.uuid, ticket);
    if (!player) return ticket;
    const list = this.byPlayer.get(player);
    if (list) list.push(ticket);
    else this.byPlayer.set(player, [ticket]);
    return ticket;
  }

  /** From here on the ticket plays; the player may be told a little later. */
  place(ticket: Ticket, wait = 0): void {
    ticket.state = 'open';
    this.open.set(ticket, 0);
    this.countForBonuses(ticket);
    const tell = (): void => {
      this.tell(ticket, 'BET', 'placed');
    };
    if (wait > 0) this.later(wait, tell);
    else tell();
  }

  /** Only the player's own money frees a bonus. */
  private countForBonuses({ player, purse, slip }: Ticket): void {
    if (!player?.bonuses.length || purse !== 'balance') return;
    const { minOdd: odd = 0 } = moneyOf(playOf(slip), this.world.configuration.parameter) ?? {};
    const bet = { stake: slip.stake, matches: matchesOf(slip).length, odd };
    if (playBonuses(player, bet)) this.world.notifications.balanceChanged(player);
  }

  /** Knows a ticket that was played before anybody looked. What it has won by now was paid then, and tells nobody. */
  recall(details: NewTicket, createdAt: number, cashedOutFor?: number): Ticket {
    const ticket = this.write(details, createdAt);
    const ended = this.endedMatches(ticket);
    const money =
      cashedOutFor === undefined ? this.decided(ticket, ended) : { maxWin: cashedOutFor, bonus: 0 };
    if (money) {
      ticket.state = cashedOutFor === undefined ? 'settled' : 'cashed out';
      ticket.payout = { win: money.maxWin, bonus: money.bonus, tax: 0 };
    } else {
      ticket.state = 'open';
      this.open.set(ticket, ended);
    }
    return ticket;
  }

  /** Gives the stake back. */
  refuse(ticket: Ticket): void {
    ticket.state = 'refused';
    this.giveBack(ticket, ticket.slip.stake);
    if (ticket.giftUuid && ticket.player) this.world.gifts.mark(ticket.player, ticket.giftUuid, 'ACTIVATED');
  }

  giveBack({ player, purse }: Ticket, amount: number): void {
    if (player && (purse === 'balance' || purse === 'freeBets'))
      this.world.accounts.book(player, purse, amount, { payment: 'REFUND' });
  }

  /** Pays a win out and ends the ticket. */
  pay(ticket: Ticket, win: number, how: Payout = {}): void {
    const { cashOut = false, bonus = 0, requestUuid } = how;
    const rules = this.world.configuration.parameter;
    // A cash-out pays what was offered.
    const tax = cashOut ? 0 : taxOf(win, ticket.slip.stake, rules);
    ticket.state = cashOut ? 'cashed out' : 'settled';
    ticket.payout = { win, bonus, tax };
    this.open.delete(ticket);
    if (win === 0 || !ticket.player) return;
    this.world.accounts.book(ticket.player, 'balance', win - tax, { ticket: ticket.uuid });
    if (bonus > 0 && rules('BET_BONUS_TO_FREEBET') === true)
      this.world.accounts.book(ticket.player, 'freeBets', bonus, { ticket: ticket.uuid });
    const data = requestUuid ? { prepaymentUuid: requestUuid } : {};
    this.tell(ticket, 'PAYOUT', cashOut ? 'cashedOut' : 'won', [inMoney(win - tax)], data);
  }

  tell(
    ticket: Ticket,
    notificationType: NotificationType,
    text: MessageKey,
    values: string[] = [],
    data = {},
  ): void {
    const { player, uuid, code, language } = ticket;
    if (!player) return;
    const news = { title: say(language, 'title', code), body: say(language, text, code, ...values) };
    if (notificationType === 'BET' || notificationType === 'PAYOUT')
      this.world.pushes.ticket(player, notificationType, uuid, news);
    this.world.notifications.notify(player, {
      notificationType,
      ...news,
      data: { ticketUuid: uuid, ...data },
    });
  }

  /** Does something when the platform's clock says so. */
  later(milliseconds: number, action: () => void): void {
    this.appointments.push({ at: this.world.clock.now() + milliseconds, action });
  }

  /** Brings everything up to the platform's time. */
  refresh(): void {
    const now = this.world.clock.now();
    const due = this.appointments.filter(({ at }) => at <= now);
    if (due.length > 0) this.appointments = this.appointments.filter(({ at }) => at > now);
    for (const { action } of due) action();
    for (const [ticket, ended] of this.open) this.settle(ticket, ended);
  }

  private settle(ticket: Ticket, before: number): void {
    const ended = this.endedMatches(ticket);
    if (ended === before) return;
    this.open.set(ticket, ended);
    const money = this.decided(ticket, ended);
    if (money) this.pay(ticket, money.maxWin, { bonus: money.bonus });
  }

  private endedMatches({ slip }: Ticket): number {
    return matchesOf(slip).filter(({ fixture }) => this.world.offer.hasEnded(fixture)).length;
  }

  /** What a ticket has won, or null while it plays. */
  private decided({ slip }: Ticket, ended: number): Pick<Money, 'maxWin' | 'bonus'> | null {
    const { world } = this;
    const money = moneyOf(playOf(slip, settledOdd(world)), world.configuration.parameter, Infinity);
    // What can't win any more has lost, whatever is still to come.
    return money && (ended === matchesOf(slip).length || money.maxOdd === 0) ? money : null;
  }
}
