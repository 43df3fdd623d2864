import { inject, Injectable } from '@angular/core';
import { DeviceStore } from '../core/device/device-store';
import { DeviceKey } from '../core/device/stored-keys';
import { UserNotification } from '../core/session/user-notification';

type History = readonly UserNotification[];

const LIMIT = 20;

/** The notifications of each user that this device keeps, newest first. */
@Injectable({ providedIn: 'root' })
export class NotificationHistory {
  private readonly store = inject(DeviceStore);
  private last: Promise<unknown> = Promise.resolve();

  /** Null when nothing was ever kept for the user. */
  async of(userUuid: string): Promise<History | null> {
    const history = await this.store.get<History>(DeviceKey.notifications + userUuid);
    return Array.isArray(history) ? history : null;
  }

  /**
   * Changes a user's history and answers with the result. Changes run one after another, each on what the
   * one before has left, so that none is lost.
   */
  change(userUuid: string, change: (history: History | null) => History | null): Promise<History | null> {
    const changed = this.last.then(async () => {
      const history = change(await this.of(userUuid));
      if (history) await this.store.set(DeviceKey.notifications + userUuid, history);
      return history;
    });
    this.last = changed.catch(() => undefined);
    return changed;
  }
}

/** A notification that has just arrived goes to the front, whatever its time. */
export function withArrived(history: History, arrived: UserNotification): History {
  if (history.some(({ uuid }) => uuid === arrived.uuid)) return history;
  return [{ ...arrived, read: false }, ...history].slice(0, LIMIT);
}

/** Adds what the platform remembers and the device doesn't. An entry that is held keeps its mark. */
export function merged(history: History, remembered: History): History {
  const held = new Set(history.map(({ uuid }) => uuid));
  return [...history, ...remembered.filter(({ uuid }) => !held.has(uuid))]
    .sort((a, b) => b.createdTime - a.createdTime)
    .slice(0, LIMIT);
}

export const unreadIn = (history: History | null): number =>
  (history ?? []).filter(({ read }) => !read).length;
