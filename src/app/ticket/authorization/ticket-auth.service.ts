import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { ZorbResponse } from '../../core/http/zorb-response';
import { ITicket } from '../../played-tickets/played-ticket';

/** A ticket as it was paid in, and as the trader would take it. */
export interface ChangedTicketPair {
  ITicketList: [originalTicket: ITicket, changedTicket: ITicket];
}

/** What the platform is asked about a ticket that it takes only with changes. */
@Injectable({ providedIn: 'root' })
export class TicketAuthService {
  private readonly api = inject(PlatformApi);

  getTicketAuthByUuid(uuid: string): Observable<ChangedTicketPair> {
    return this.api.get('/profile/getTicketAuthByUuid/:uuid.json', { uuid });
  }

  acceptOrRejectChangedRequestByUuid(uuid: string, accept: boolean): Observable<ZorbResponse> {
    return this.api.postForm('/profile/acceptOrRejectChangedRequestByUuid.html', { uuid, accept });
  }
}
