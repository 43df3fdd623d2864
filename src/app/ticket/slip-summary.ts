import { computed, Injectable, Signal, signal } from '@angular/core';
import { getMatchesAsArray, Ticket } from './slip/ticket';

/** What bars show of the selected slip, without loading everything that a slip can do. */
@Injectable({ providedIn: 'root' })
export class SlipSummary {
  private readonly followed = signal<Signal<Ticket> | null>(null);
  private readonly ticket = computed(() => this.followed()?.());

  /** 0 until the stored slip has been read. */
  readonly numOfMatches = computed(() => {
    const ticket = this.ticket();
    return ticket ? getMatchesAsArray(ticket).length : 0;
  });
  readonly maxOdd = computed(() => this.ticket()?.maxOdd ?? 0);

  follow(ticket: Signal<Ticket>): void {
    this.followed.set(ticket);
  }
}
