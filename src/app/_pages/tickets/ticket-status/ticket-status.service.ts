import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../../core/http/platform-api';
import { ITicket } from '../../../played-tickets/played-ticket';

export interface TicketStatusReply {
  /** "ERROR" when there is no such ticket. */
  status: string;
  /** The platform's words about it. */
  msg: string;
  ticket?: ITicket | null;
}

/** Finds any ticket, whoever has played it. */
@Injectable({ providedIn: 'root' })
export class TicketStatusService {
  private readonly api = inject(PlatformApi);

  getTicketByPinCode(code: string, pin: string): Observable<TicketStatusReply> {
    return this.api.get('/ticketsStatus/:pin/:code.json', { pin, code });
  }
}
