import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';
import { DomainService } from '../../core/http/domain.service';
import { decisionTime } from '../decision-time';
import { PayinResponse } from './pay-in-reply';

/** Sends slips to the platform. */
@Injectable({ providedIn: 'root' })
export class PayInRequests {
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);

  async post(path: string, fields: Record<string, string>): Promise<PayinResponse> {
    const request = this.http.post<PayinResponse | null>(
      this.domain.getAddress() + path,
      new HttpParams({ fromObject: fields }),
      { headers: { 'Content-Type': 'application/x-www-form-urlencoded' } },
    );
    const reply = await firstValueFrom(request.pipe(timeout(decisionTime())));
    // Something between here and the platform has answered: a refusal would name its reason.
    if (reply?.payInResponse || reply?.message || reply?.messageCode || reply?.transactionErrorMessages)
      return reply;
    throw new Error('The reply is empty');
  }
}
