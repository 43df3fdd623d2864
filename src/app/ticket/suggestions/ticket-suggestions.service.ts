import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { Overlays } from '../../core/overlays/overlays.service';
import { PlatformTime } from '../../core/platform-time';
import { texts } from '../../core/texts/texts';
import type { ITicket } from '../../played-tickets/played-ticket';
import { matchesToCopy } from '../slip/copy-ticket';
import { TicketService } from '../ticket.service';

/** A ticket that the platform has put together for everybody. */
export interface TicketSuggestion {
  /** A code of the platform's; the text "ticket_suggestion." with it names the kind. */
  type: string;
  ticket?: ITicket | null;
}

@Injectable({ providedIn: 'root' })
export class TicketSuggestionsService {
  private readonly api = inject(PlatformApi);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly tickets = inject(TicketService);
  private readonly time = inject(PlatformTime);

  getTicketSuggestions(): Observable<TicketSuggestion[] | null> {
    return this.api.find('/getTicketTemplates.json');
  }

  /** Takes the place of what the slip holds, unless there is nothing left to bet on. */
  copyTicket(ticket: ITicket | null | undefined): void {
    if (!ticket) {
      console.warn('copyTicket: ticket is null!');
      return;
    }
    if (this.tickets.saveTicketInProgress) return;
    // The list may have been in view for a while.
    if (matchesToCopy(ticket, this.time.now()).length > 0) this.tickets.copyTicketFromITicket(ticket);
    else void this.overlays.toast({ message: this.text('ticket_status.all_started'), position: 'top' });
  }
}
