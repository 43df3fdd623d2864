import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { ZorbResponse } from '../../core/http/zorb-response';
import { PartnerRequest, WithdrawalLocation } from './withdrawal-records';

/** Cash at the places of a partner. Only `WithdrawalService` sends what moves money. */
@Injectable({ providedIn: 'root' })
export class AckrilaService {
  private readonly api = inject(PlatformApi);

  /** The places that can pay out so much. */
  getLocationsForWithdrawalForSpecificAmount(
    amount: number,
  ): Observable<ZorbResponse<{ locationList?: WithdrawalLocation[] | null } | null>> {
    return this.api.get('/ackrila/locations/:amount.json', { amount });
  }

  /** `data` is a number when the platform refuses for a reason that has one. */
  createWithdrawalRequest(
    request: { location: WithdrawalLocation; amount: number },
    requestUuid: string,
  ): Observable<ZorbResponse<PartnerRequest | number | null>> {
    return this.api.post('/ackrila/withdrawal/create/request.json', request, { requestUuid });
  }

  cancelWithdrawalRequest(
    locationId: WithdrawalLocation['id'],
    transactionId: string,
    requestUuid: string,
  ): Observable<ZorbResponse> {
    const query = { locationId, transactionId, requestUuid };
    return this.api.post('/ackrila/external/cancel/request.json', {}, query);
  }
}
