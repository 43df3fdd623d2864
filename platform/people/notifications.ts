/*
 * Builds notifications and publishes them live to their player through the broker. Control always
 * passes through push, which creates and publishes the message; notify then also puts the result
 * at the head of the player's history. Balance messages use push alone, so they never show up in
 * the list that the route returns.
 */
import { randomUUID } from 'node:crypto';
import type { UserNotification } from '../../src/app/core/session/user-notification';
import type { Player } from './accounts';
import { forPlayer, Refusal, REST_API, Routes } from '../routing';
import { answerFor } from '../sparse-answer';
import type { World } from '../world';

export type News = Pick<UserNotification, 'notificationType'> &
  Partial<Pick<UserNotification, 'title' | 'body' | 'data'>>;

/** What the platform tells its players. */
export class Notifications {
  /**
   * Weak keys let a history go together with its player object. A player without an entry reads as
   * an empty list.
   */
  private readonly told = new WeakMap<Player, UserNotification[]>();
  private changes = 0;

  constructor(private readonly world: World) {}

  /** Newest first. */
  of(player: Player): readonly UserNotification[] {
    return this.told.get(player) ?? [];
  }

  /** Stays in the player's history. */
  notify(player: Player, news: News): void {
    const notification = this.push(player, news);
    this.told.set(player, [notification, ...this.of(player)]);
  }

  /** Due after every change of a player's money, so that screens follow it at once. */
  balanceChanged(player: Player): void {
    // Both messages of one change carry the same number. The counter is shared by all players, so
    // one player's numbers rise but can have gaps.
    const lscn = ++this.changes;
    const { balance, reserved, freeBets } = player;
    for (const data of [
      { accountType: 'INTERNET', lscn, balance, reserved },
      { accountType: 'FB', lscn, balance: freeBets, reserved: 0 },
    ]) {
      this.push(player, { notificationType: 'IUSER_ACCOUNT_BALANCE', data });
    }
  }

  /** Reaches only who is connected now. */
  push(player: Player, { title = '', body = '', ...news }: News): UserNotification {
    const userUuid = player.info.uuid;
    const createdTime = this.world.clock.now();
    const notification = { uuid: randomUUID(), userUuid, createdTime, title, body, ...news };
    // What is published has the shape that answerFor gives for this player, while the caller gets
    // the full notification back.
    const sent: unknown = JSON.parse(answerFor(player, notification));
    this.world.broker.publish('ZORB_LIVE_USER', userUuid, 'IUSER_NOTIFICATIONS', sent);
    return notification;
  }
}

export const routes: Routes = {
  [`GET ${REST_API}/user/notifications`]: forPlayer(({ world, player, query }) => {
    // A request without userUuid is refused too, since undefined equals no player's uuid.
    if (query.userUuid !== player.info.uuid)
      throw new Refusal(403, 'These are the notifications of another player');
    return world.notifications.of(player);
  }),
};
