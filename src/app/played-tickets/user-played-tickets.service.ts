import { inject, Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { ParameterHelper } from '../core/config/parameter-helper';
import { orNull, PlatformApi } from '../core/http/platform-api';
import { ZorbResponse } from '../core/http/zorb-response';
import { PlayedTicketsReply } from './played-ticket';
import { shortTicketParams, TicketHistoryQuestion, ticketHistoryParams } from './ticket-history';

/** What the user has played, and the request to be paid early. */
@Injectable({ providedIn: 'root' })
export class UserPlayedTicketsService {
  private readonly api = inject(PlatformApi);
  private readonly reloads = new Subject<void>();

  /** Whether the platform keeps a history, which also knows months. */
  get useTicketHistory(): boolean {
    return ParameterHelper.getIcParameterValue('useTicketHistory') === 'true';
  }

  /** Says that tickets have changed, so that whoever shows one fetches it again. */
  reloadPlayedTickets(): void {
    this.reloads.next();
  }

  getReloadPlayedTicketsObservable(): Observable<void> {
    return this.reloads.asObservable();
  }

  /** Null when the session has ended. */
  getPlayedTickets(question: TicketHistoryQuestion): Observable<PlayedTicketsReply | null> {
    const reply = this.useTicketHistory
      ? this.api.post<PlayedTicketsReply>('/profile/ticketsHistory.json', ticketHistoryParams(question))
      : this.api.postForm<PlayedTicketsReply>('/profile/ticketsShort.html', shortTicketParams(question));
    return reply.pipe(orNull());
  }

  /** `requestUuid` names the request in the notifications about it. */
  submitPrePayoutRequest(
    ticketUuid: string,
    requestUuid: string,
    cashoutValue: number | null | undefined,
    token: string,
  ): Observable<ZorbResponse<string>> {
    const fields = { tuuid: ticketUuid, requestUuid, cashoutValue: cashoutValue ?? '', token };
    return this.api.postForm('/ticket/submitPrePayoutRequest.json', fields);
  }
}
