import { Injectable } from '@angular/core';
import { ReplaySubject, Subject } from 'rxjs';
import type { MatchListPosition } from '../core/analytics/match-list';
import type { LiveMatchHeader } from '../live/store/live-records';
import type { EsMatch } from '../offer/es-match';
import { getMatchesAsArray, Ticket, TicketMatch, tipKeyOf } from './slip/ticket';

/** One tip of the slip has changed. */
export interface TicketTipChange {
  /** Tip type; the pick code of a live tip. */
  tipTypeId: number;
  matchCode: number;
}

/** A tip that the user has added or removed, for analytics. */
export interface ChangedTipInfo extends Partial<MatchListPosition> {
  match: EsMatch | LiveMatchHeader | (TicketMatch & { matchCode: number });
  isTipAdded: boolean;
  /** The place of the match on the slip, from 0; before the tip was taken off. */
  indexOnSlip: number;
  tipInfo: { value: number; name?: string | null; specialValue?: string | null };
}

/**
 * What happens to the slips, for those who act on it. Screens don't need it: they follow the slip itself.
 * Only `TicketService` and the pay-in send.
 */
@Injectable({ providedIn: 'root' })
export class TicketEvents {
  /** Null when the whole slip has changed. */
  readonly tipChanged = new Subject<TicketTipChange | null>();
  /** Analytics are loaded after the slip, and hear what was tapped before. */
  readonly changedTipInfo = new ReplaySubject<ChangedTipInfo>(20);
  readonly ticketPayedIn = new Subject<Ticket>();
  readonly expressTicketWritten = new Subject<void>();
  readonly ticketCopied = new Subject<void>();
  readonly betBuilderNewTicket = new Subject<void>();
  readonly scrollToTicketMatch = new Subject<number>();
  readonly processorsSwitch = new Subject<void>();

  newTicket(): void {
    this.tipChanged.next(null);
    this.betBuilderNewTicket.next();
  }

  /** The slip is now a copy of another one. */
  copied(ticket: Ticket): void {
    this.ticketCopied.next();
    for (const { code, tipTypes } of getMatchesAsArray(ticket)) {
      for (const tip of tipTypes) this.tipChanged.next({ tipTypeId: tipKeyOf(tip), matchCode: code });
    }
  }
}
