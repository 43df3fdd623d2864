import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { Ticket } from '../slip/ticket';
import { TicketEvents } from '../ticket-events';

export interface PayInOutcome {
  uuid: string;
  placed: boolean;
  /** Null when another page has sent the slip, or this one before it was loaded again. */
  ticket: Ticket | null;
}

/** Tells of each slip that was paid in once, and once whether it was placed. */
@Injectable({ providedIn: 'root' })
export class PaidInSlips {
  private readonly events = inject(TicketEvents);
  private readonly sentHere = new Set<string>();
  private readonly reported = new Set<string>();
  /** Without an outcome, by their uuid. */
  private readonly waiting = new Map<string, { player: string; ticket: Ticket }>();

  readonly outcomes = new Subject<PayInOutcome>();

  /** All tabs hear what becomes of a slip: only the one that has sent it may count it as a purchase. */
  send(uuid: string): void {
    this.sentHere.add(uuid);
  }

  report(uuid: string, player: string, ticket: Ticket): void {
    if (this.reported.has(uuid)) return;
    // Nobody can say when the player before will be back to hear of a ticket.
    for (const [other, slip] of [...this.waiting]) if (slip.player !== player) this.settle(other, false);
    this.reported.add(uuid);
    const sent = { ...ticket, uuid };
    this.waiting.set(uuid, { player, ticket: sent });
    this.events.ticketPayedIn.next(sent);
  }

  /** Only the first outcome counts. */
  settle(uuid: string, placed: boolean): void {
    const slip = this.waiting.get(uuid);
    if (!slip) return;
    this.waiting.delete(uuid);
    this.outcomes.next({ uuid, placed, ticket: this.sentHere.has(uuid) ? slip.ticket : null });
  }
}
