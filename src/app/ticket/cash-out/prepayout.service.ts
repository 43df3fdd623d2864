import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { ZorbResponse } from '../../core/http/zorb-response';

/** The player's answer to what the trader offers for a ticket. The uuid is the offer's. */
@Injectable({ providedIn: 'root' })
export class PrepayoutService {
  private readonly api = inject(PlatformApi);

  acceptPrepayment(uuid: string): Observable<ZorbResponse> {
    return this.answer('/ticket/acceptPrepayment.json', uuid);
  }

  rejectPrepayment(uuid: string): Observable<ZorbResponse> {
    return this.answer('/ticket/rejectPrepayment.json', uuid);
  }

  private answer(path: string, uuid: string): Observable<ZorbResponse> {
    return this.api.postForm(path, { uuid });
  }
}
