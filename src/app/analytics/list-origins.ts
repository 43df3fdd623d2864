import { inject } from '@angular/core';
import { pageStore } from '../core/device/page-store';
import type { PageKeyName } from '../core/device/stored-keys';
import { PlatformTime } from '../core/platform-time';

/** The list from which a match or a tip came. */
export interface MatchListOrigin {
  category?: string;
  matchIndexFromList: number;
  /** When it can be forgotten, in milliseconds since 1970. */
  ttl: number;
}

/** Origins on the device, so that a purchase days later still names its list. All tabs share them. Make one in a field. */
export class ListOrigins {
  private readonly time = inject(PlatformTime);

  constructor(private readonly key: PageKeyName) {}

  get(name: string): MatchListOrigin | undefined {
    return this.read().get(name);
  }

  set(name: string, origin: MatchListOrigin): void {
    this.change((origins) => origins.set(name, origin));
  }

  delete(name: string): void {
    this.change((origins) => origins.delete(name));
  }

  private change(change: (origins: Map<string, MatchListOrigin>) => unknown): void {
    const origins = this.read();
    change(origins);
    const now = this.time.date().getTime();
    const lasting = [...origins].filter(([, { ttl }]) => ttl >= now);
    pageStore.set(this.key, JSON.stringify(lasting));
  }

  private read(): Map<string, MatchListOrigin> {
    try {
      const entries: unknown = JSON.parse(pageStore.get(this.key) ?? '[]');
      return new Map(Array.isArray(entries) ? entries.filter(isEntry) : []);
    } catch {
      return new Map();
    }
  }
}

function isEntry(entry: unknown): entry is [string, MatchListOrigin] {
  if (!Array.isArray(entry) || typeof entry[0] !== 'string') return false;
  const origin = entry[1] as Partial<MatchListOrigin> | null | undefined;
  return typeof origin?.ttl === 'number' && typeof origin.matchIndexFromList === 'number';
}
