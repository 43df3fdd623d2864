/*
 * Keeps the express tickets of this device in the page store and asks the platform for ticket and
 * round data. Adding and reading both load the stored list, drop what can't be paid any more by
 * platform time and write the rest back, so a mere read changes the store as well.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { pageStore } from '../../core/device/page-store';
import { PageKey } from '../../core/device/stored-keys';
import { PlatformApi } from '../../core/http/platform-api';
import { PlatformTime } from '../../core/platform-time';
import { ITicket, MissingTicket } from '../../played-tickets/played-ticket';
import { ExpressTicketEntry, payable, readEntries, withEntry } from './express-tickets';

/** The express tickets of this device. */
@Injectable({ providedIn: 'root' })
export class ExpressTicketService {
  private readonly api = inject(PlatformApi);
  private readonly time = inject(PlatformTime);

  addAndSaveExpressTicket(entry: ExpressTicketEntry): void {
    // The new ticket is filtered like the others, so one whose first match has already started
    // isn't kept.
    this.save(withEntry(this.stored(), entry, this.time.now()));
  }

  /** Newest first, without those that can't be paid any more. */
  getExpressTickets(): ExpressTicketEntry[] {
    return this.save(payable(this.stored(), this.time.now()));
  }

  getTranslatedXTicketByUuid(uuid: string): Observable<ITicket | MissingTicket> {
    return this.api.get('/ticket/getTranslatedXTicketByUuid.json', { uuid });
  }

  /** `toDate` is when the current betting round ends, in milliseconds since 1970. */
  getCurrentRound(): Observable<{ toDate?: number } | null> {
    return this.api.find('/getCurrentRound.json');
  }

  private stored(): ExpressTicketEntry[] {
    return readEntries(pageStore.get(PageKey.expressTickets));
  }

  /**
   * Replaces the whole stored list and hands the same array back, so getExpressTickets() can store
   * and return in one step.
   */
  private save(entries: ExpressTicketEntry[]): ExpressTicketEntry[] {
    pageStore.set(PageKey.expressTickets, JSON.stringify(entries));
    return entries;
  }
}
