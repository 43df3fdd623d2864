import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, map, Observable } from 'rxjs';
import { DEVICE_PREFIX } from './stored-keys';

/** What keeps the values. An operation may answer at once or by a promise. */
interface Values {
  get(key: string): unknown;
  set(key: string, value: unknown): unknown;
  remove(key: string): unknown;
}

/**
 * The device's key-value store. Reads and writes run one after another in the order in which they are
 * asked for, so a read sees every write before it. Nothing here fails: what the device can't store is held
 * for as long as the page is open, and said on the console.
 */
@Injectable({ providedIn: 'root' })
export class DeviceStore {
  private readonly values = openValues();
  private readonly held = new Map<string, unknown>();
  private last: Promise<unknown> = this.values.catch(warn);

  constructor() {
    // What another tab has written since is newer.
    fromEvent<StorageEvent>(window, 'storage')
      .pipe(takeUntilDestroyed())
      .subscribe(({ key }) => this.held.delete(key?.replace(DEVICE_PREFIX, '') ?? ''));
  }

  get<T>(key: string): Promise<T | null> {
    return this.next(() => this.read(key)) as Promise<T | null>;
  }

  async set(key: string, value: unknown): Promise<void> {
    await this.next(() => this.write(key, value));
  }

  async remove(key: string): Promise<void> {
    await this.next(() => this.erase(key));
  }

  /**
   * Writes a value and removes those that `end` with the one before, unless that one `stays`: another tab may just
   * have written it. All this is one step, so no tab writes in between.
   */
  async replace(
    key: string,
    value: unknown,
    { stays, end }: { stays: (stored: unknown) => boolean; end: readonly string[] },
  ): Promise<void> {
    await this.next(async () => {
      if (stays(await this.read(key).catch(warn))) return;
      for (const ended of end) await this.erase(ended).catch(warn);
      await this.write(key, value);
    });
  }

  /** Emits when another tab of the browser has changed the value. */
  changedElsewhere(key: string): Observable<void> {
    return fromEvent<StorageEvent>(window, 'storage').pipe(
      filter((event) => event.key?.endsWith(`/${key}`) ?? false),
      map(() => undefined),
    );
  }

  private async read(key: string): Promise<unknown> {
    return this.held.has(key) ? this.held.get(key) : (await this.values).get(key);
  }

  private async write(key: string, value: unknown): Promise<void> {
    this.held.set(key, value ?? null);
    await (await this.values).set(key, value);
    this.held.delete(key);
  }

  private async erase(key: string): Promise<void> {
    this.held.delete(key);
    await (await this.values).remove(key);
  }

  private next(operation: () => Promise<unknown>): Promise<unknown> {
    const result = this.last.then(operation).catch(warn);
    this.last = result;
    return result;
  }
}

/** The library and its databases are for browsers without a local storage: it would hold up every start. */
async function openValues(): Promise<Values> {
  if (isLocalStorageUsable()) return inLocalStorage;
  const { Drivers, Storage } = await import('@ionic/storage');
  return new Storage({ name: '__zorb-mobile', driverOrder: [Drivers.IndexedDB] }).create();
}

/** As the library would keep them. */
const inLocalStorage: Values = {
  get: (key) => JSON.parse(localStorage.getItem(DEVICE_PREFIX + key) ?? 'null') as unknown,
  set: (key, value) => {
    localStorage.setItem(DEVICE_PREFIX + key, JSON.stringify(value ?? null));
  },
  remove: (key) => {
    localStorage.removeItem(DEVICE_PREFIX + key);
  },
};

/** One that is full can still be read. */
function isLocalStorageUsable(): boolean {
  try {
    if (localStorage.length > 0) return true;
    localStorage.setItem(DEVICE_PREFIX, '');
    localStorage.removeItem(DEVICE_PREFIX);
    return true;
  } catch {
    return false;
  }
}

function warn(error: unknown): null {
  console.warn('The device store is not available', error);
  return null;
}
