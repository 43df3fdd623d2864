import type { Player } from '../people/accounts';

/** Where a player's money lies. */
export type Account = 'balance' | 'freeBets';

/** A game of an outside provider. */
export interface PlayedGame {
  provider: string;
  /** The provider's code of the game, and its name. */
  application?: string;
  applicationName?: string;
  /** The ticket that the provider keeps of it. */
  externalTicketId?: string;
}

/** What has moved money. The sign of the amount says whether it came or went. */
export type MovementKind =
  /** The uuid of a ticket: its stake, or what it has paid. */
  | { ticket: string }
  /** Money from outside, or back there: the code of its way, such as "CARD", or "BON" for a bonus. */
  | { payment: string }
  | { game: PlayedGame }
  | { transfer: 'poker' };

export interface Movement {
  at: number;
  account: Account;
  amount: number;
  kind: MovementKind;
}

/** Every movement of the players' money. What an account holds is the sum of its own. */
export class Movements {
  private readonly movements = new Map<Player, Movement[]>();

  /** Oldest first. */
  of(player: Player): readonly Movement[] {
    return this.movements.get(player) ?? [];
  }

  /** What an account held at the start gets a history that ends with it. */
  replaceOpening(player: Player, account: Account, history: readonly Movement[]): void {
    const later = this.of(player).filter((movement) => movement !== this.openingOf(player, account));
    const all = [...history, ...later].sort((one, other) => one.at - other.at);
    this.movements.set(player, all);
  }

  openingOf(player: Player, account: Account): Movement | undefined {
    return this.of(player).find((movement) => movement.account === account);
  }

  add(player: Player, movement: Movement): void {
    const list = this.movements.get(player);
    if (list) list.push(movement);
    else this.movements.set(player, [movement]);
  }
}
