import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { DomainService } from '../../core/http/domain.service';
import { postForm } from '../../core/http/post-form';
import { ZorbResponse } from '../../core/http/zorb-response';
import { ITicket } from '../../played-tickets/played-ticket';

/** A ticket as it was paid in, and as the trader would take it. */
export interface ChangedTicketPair {
  ITicketList: [originalTicket: ITicket, changedTicket: ITicket];
}

/** What the platform is asked about a ticket that it takes only with changes. */
@Injectable({ providedIn: 'root' })
export class TicketAuthService {
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);

  getTicketAuthByUuid(uuid: string): Observable<ChangedTicketPair> {
    const path = `/profile/getTicketAuthByUuid/${encodeURIComponent(uuid)}.json`;
    return this.http.get<ChangedTicketPair>(this.domain.getAddress() + path);
  }

  acceptOrRejectChangedRequestByUuid(uuid: string, accept: boolean): Observable<ZorbResponse> {
    const address = `${this.domain.getAddress()}/profile/acceptOrRejectChangedRequestByUuid.html`;
    return postForm(this.http, address, { uuid, accept: String(accept) });
  }
}
