import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DomainService } from '../../../core/http/domain.service';
import { notEmpty } from '../../../core/http/not-empty';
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
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);

  getTicketByPinCode(code: string, pin: string): Observable<TicketStatusReply> {
    const path = `/ticketsStatus/${encodeURIComponent(pin)}/${encodeURIComponent(code)}.json`;
    return this.http.get<TicketStatusReply | null>(this.domain.getAddress() + path).pipe(notEmpty());
  }
}
