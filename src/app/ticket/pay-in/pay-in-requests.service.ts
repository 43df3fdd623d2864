import { inject, Injectable } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { UserService } from '../../core/session/user.service';
import { isTicket, ITicket } from '../../played-tickets/played-ticket';
import { decisionTime } from '../decision-time';
import { PayinResponse } from './pay-in-reply';

/** False when the platform doesn't know the ticket, or has refused it; null when it doesn't answer. */
export type FoundTicket = ITicket | false | null;

/** Sends slips to the platform, and asks for them. */
@Injectable({ providedIn: 'root' })
export class PayInRequests {
  private readonly api = inject(PlatformApi);
  private readonly users = inject(UserService);

  async post(path: string, fields: Record<string, string>): Promise<PayinResponse> {
    const request = this.api.postForm<PayinResponse>(path, fields);
    const reply = await firstValueFrom(request.pipe(timeout(decisionTime())));
    // Something between here and the platform has answered: a refusal would name its reason.
    if (reply.payInResponse || reply.message || reply.messageCode || reply.transactionErrorMessages)
      return reply;
    throw new Error('The reply is empty');
  }

  /** The ticket that came of a pay-in, perhaps still with the trader. */
  async find(uuid: string): Promise<FoundTicket> {
    try {
      const request = this.users.getTicketByUuid<ITicket | null>(uuid).pipe(timeout(decisionTime()));
      const { ITicket: ticket } = await firstValueFrom(request);
      return ticket && (isTicket(ticket) ? ticket : false);
    } catch {
      return null;
    }
  }
}
