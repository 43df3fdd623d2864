import { DestroyRef, inject, Injectable, signal } from '@angular/core';

/** A browser lets longer timers end at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

/**
 * What time it is on the platform. A device's clock can be wrong by hours, so whatever compares with a time that the
 * platform has set asks here. All times are milliseconds since 1970.
 */
@Injectable({ providedIn: 'root' })
export class PlatformTime {
  /** When the page was opened. Long ago until the platform has told a time: then nothing has started or ended. */
  private opened = -Infinity;
  private readonly reached = signal(0);
  /** The first moment that somebody waits for. */
  private awaited = Infinity;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.timer);
    });
  }

  now(): number {
    return this.opened + performance.now();
  }

  /** For calendars, which show something from the start: until the platform has told a time, they go by the device. */
  date(): Date {
    const now = this.now();
    return new Date(now > 0 ? now : Date.now());
  }

  /** Takes a time that the platform has set to now. One that is late on its way only lies behind, so the latest counts. */
  learn(time: number | undefined): void {
    const opened = Number(time) - performance.now();
    if (!(opened > this.opened) || opened === Infinity) return;
    this.opened = opened;
    if (this.awaited < Infinity) this.wait();
  }

  /** Whether it is that time, or later. A template, `computed` or effect that asks follows the clock. */
  hasPassed(time: number | null | undefined): boolean {
    this.reached();
    if (time == null) return false;
    if (time <= this.now()) return true;
    if (time < this.awaited) {
      this.awaited = time;
      this.wait();
    }
    return false;
  }

  private wait(): void {
    clearTimeout(this.timer);
    const left = Math.min(this.awaited - this.now(), LONGEST_TIMER);
    this.timer = setTimeout(() => {
      this.awaited = Infinity;
      this.reached.update((count) => count + 1);
    }, left);
  }
}
