/*
 * Keeps a list of notifications for each player in memory. Sending adds a random id, the player's
 * uuid and the time of the world's clock, then appends to the list that reading returns. Lists
 * hang on the Player object itself, so another object with the same uuid has a list of its own.
 */
import { randomUUID } from 'node:crypto';
import type { Player } from './accounts';
import type { World } from './world';

export interface UserNotification {
  uuid: string;
  userUuid: string;
  notificationType: string;
  title: string;
  body: string;
  /** Milliseconds since 1970. */
  createdTime: number;
  data?: Record<string, unknown>;
}

export type NewNotification = Pick<UserNotification, 'notificationType'> &
  Partial<Pick<UserNotification, 'title' | 'body' | 'data'>>;

/** What players have been told, newest last. */
export class Notifications {
  private readonly sent = new Map<Player, UserNotification[]>();

  constructor(private readonly world: World) {}

  of(player: Player): UserNotification[] {
    // A player without notifications gets a new empty array that isn't stored.
    return this.sent.get(player) ?? [];
  }

  send(player: Player, { title = '', body = '', ...notification }: NewNotification): void {
    const created = {
      uuid: randomUUID(),
      userUuid: player.info.uuid,
      createdTime: this.world.clock.now(),
      title,
      body,
      ...notification,
    };
    const list = this.sent.get(player);
    if (list) list.push(created);
    else this.sent.set(player, [created]);
  }
}
