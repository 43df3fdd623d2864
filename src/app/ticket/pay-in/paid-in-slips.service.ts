import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { Ticket } from '../slip/ticket';
import { TicketEvents } from '../ticket-events';

interface Reported {
  uuid: string;
  player: string;
  /** Absent until it is known. */
  placed?: boolean;
}

/**
 * Tells of each slip that was paid in once, and once whether it was placed. Both come in the order of the pay-ins,
 * by which analytics put them together.
 */
@Injectable({ providedIn: 'root' })
export class PaidInSlips {
  private readonly events = inject(TicketEvents);
  private readonly reported = new Set<string>();
  /** Without an outcome, or behind one without. */
  private readonly waiting: Reported[] = [];

  readonly outcomes = new Subject<boolean>();

  report(uuid: string, player: string, ticket: Ticket): void {
    if (this.reported.has(uuid)) return;
    // Nobody can say when the player before will be back to hear of a ticket.
    for (const other of [...this.waiting]) if (other.player !== player) this.settle(other.uuid, false);
    this.reported.add(uuid);
    this.waiting.push({ uuid, player });
    this.events.ticketPayedIn.next({ ...ticket, uuid });
  }

  /** Only the first outcome counts. */
  settle(uuid: string, placed: boolean): void {
    const settled = this.waiting.find((one) => one.uuid === uuid);
    if (settled) settled.placed ??= placed;
    while (this.waiting[0]?.placed !== undefined) {
      const [first] = this.waiting.splice(0, 1);
      this.outcomes.next(first?.placed === true);
    }
  }
}
