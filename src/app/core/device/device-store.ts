import { Injectable } from '@angular/core';
import { Drivers, Storage } from '@ionic/storage';
import { filter, fromEvent, map, Observable } from 'rxjs';

/**
 * The device's key-value store. Reads and writes run one after another in the order in which they are
 * asked for, so a read sees every write before it. Nothing here fails: a store that cannot be read
 * answers null, one that cannot be written says so on the console.
 */
@Injectable({ providedIn: 'root' })
export class DeviceStore {
  private readonly storage = new Storage({
    name: '__zorb-mobile',
    driverOrder: [Drivers.LocalStorage, Drivers.IndexedDB],
  });
  private last: Promise<unknown> = this.storage.create().catch(warn);

  get<T>(key: string): Promise<T | null> {
    return this.next(async () => ((await this.storage.get(key)) as T | undefined) ?? null);
  }

  async set(key: string, value: unknown): Promise<void> {
    await this.next(() => this.storage.set(key, value));
  }

  async remove(key: string): Promise<void> {
    await this.next(() => this.storage.remove(key));
  }

  /** Emits when another tab of the browser has changed the value. */
  changedElsewhere(key: string): Observable<void> {
    return fromEvent<StorageEvent>(window, 'storage').pipe(
      filter((event) => event.key?.endsWith(`/${key}`) ?? false),
      map(() => undefined),
    );
  }

  private next<T>(operation: () => Promise<T>): Promise<T | null> {
    const result = this.last.then(operation).catch(warn);
    this.last = result;
    return result;
  }
}

function warn(error: unknown): null {
  console.warn('The device store is not available', error);
  return null;
}
