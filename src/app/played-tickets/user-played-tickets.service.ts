import { inject, Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { ParameterHelper } from '../core/config/parameter-helper';
import { orNull, PlatformApi } from '../core/http/platform-api';
import { ZorbResponse } from '../core/http/zorb-response';
import { PlayedTicketsReply } from './played-ticket';

/** Which tickets to list, on a platform that keeps a history by month. */
export interface TicketHistoryParams {
  day?: 'today' | 'yesterday' | null;
  /** 202609 is September 2026. */
  month?: number;
  ticketHistoryView?: 'WINNING' | 'LOST' | 'OPEN' | 'ALL';
  /** Where the neighbouring page starts, as the last reply said. */
  startId?: string | null;
  /** True for the next page, false for the previous one. */
  previousNext?: boolean;
}

/** The same on a platform that lists by pages: time and kind are fields of their own name. */
export type ShortTicketParams = Partial<
  Record<'today' | 'yesterday' | 'rest' | 'won' | 'loss' | 'active' | 'accType' | 'page', string>
>;

/** What the user has played, and the request to be paid early. */
@Injectable({ providedIn: 'root' })
export class UserPlayedTicketsService {
  private readonly api = inject(PlatformApi);
  private readonly reloads = new Subject<void>();

  /** Chooses the form of the question in `getPlayedTickets`. */
  readonly useTicketHistory = ParameterHelper.getIcParameterValue('useTicketHistory') === 'true';

  /** Says that tickets have changed, so that whoever shows one fetches it again. */
  reloadPlayedTickets(): void {
    this.reloads.next();
  }

  getReloadPlayedTicketsObservable(): Observable<void> {
    return this.reloads.asObservable();
  }

  /** Null when the session has ended. */
  getPlayedTickets(params: TicketHistoryParams | ShortTicketParams): Observable<PlayedTicketsReply | null> {
    const reply = this.useTicketHistory
      ? this.api.post<PlayedTicketsReply>('/profile/ticketsHistory.json', params)
      : this.api.postForm<PlayedTicketsReply>('/profile/ticketsShort.html', { ...params });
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
