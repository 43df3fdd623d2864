import { randomUUID } from 'node:crypto';
import type { Player } from '../people/accounts';
import { Call, forPlayer, Handler } from '../routing';
import type { World } from '../world';

const MINUTE = 60_000;

export type OrderState = 'open' | 'paid' | 'refused';

/** Money that a player has asked a firm to take. */
export interface Order {
  uuid: string;
  player: Player;
  /** Whose page takes the money, such as "monri". */
  firm: string;
  amount: number;
  state: OrderState;
  createdTime: number;
  /** What analytics calls the way to pay. */
  channel: string;
  /** The site whose page has asked for it, where its player comes back to. */
  site: string;
}

export const STATUS: Record<OrderState, number> = { paid: 0, open: 1, refused: 2 };

/** What players have asked to pay in, at every firm. An order is paid once, and then tells its player. */
export class Orders {
  private readonly orders: Order[] = [];
  private readonly answers = new Map<string, unknown>();
  /** Paid already, but told only then. */
  private late: { order: Order; at: number }[] = [];

  constructor(private readonly world: World) {
    world.clock.every(1000, () => {
      this.refresh();
    });
  }

  refresh(): void {
    const now = this.world.clock.now();
    const due = this.late.filter(({ at }) => at <= now);
    this.late = this.late.filter(({ at }) => at > now);
    for (const { order } of due) this.pay(order);
  }

  open(details: Pick<Order, 'player' | 'firm' | 'amount' | 'channel' | 'site'>): Order {
    const order: Order = {
      uuid: randomUUID(),
      state: 'open',
      createdTime: this.world.clock.now(),
      ...details,
    };
    this.orders.push(order);
    return order;
  }

  find(uuid: string | undefined, firm: string): Order | undefined {
    return this.orders.find((order) => order.uuid === uuid && order.firm === firm);
  }

  /** Newest first. */
  of(player: Player, firm: string): Order[] {
    return this.orders.filter((order) => order.player === player && order.firm === firm).reverse();
  }

  /** What a firm can still take money for. */
  openAt(firm: string): Order[] {
    return this.orders.filter((order) => order.firm === firm && order.state === 'open');
  }

  /** Takes the money, if it hasn't been taken. */
  pay(order: Order): void {
    if (order.state !== 'open') return;
    order.state = 'paid';
    this.world.accounts.deposit(order.player, order.amount, order.channel, order.uuid);
  }

  /** The firm has taken the money, and says so only later. */
  payLater(order: Order): void {
    this.late.push({ order, at: this.world.clock.now() + MINUTE });
  }

  refuse(order: Order): void {
    if (order.state === 'open') order.state = 'refused';
  }

  /** What is asked a second time under the same uuid gets its first answer again, and moves no money. */
  once<Answer>(requestUuid: string | undefined, answer: () => Answer): Answer {
    if (!requestUuid) return answer();
    if (!this.answers.has(requestUuid)) this.answers.set(requestUuid, answer());
    return this.answers.get(requestUuid) as Answer;
  }
}

/** A route on which money moves: whoever asks twice under one `requestUuid` has asked once. */
export const ordered = (answer: (call: Call & { player: Player }) => unknown): Handler =>
  forPlayer((call) => call.world.orders.once(call.query.requestUuid, () => answer(call)));
