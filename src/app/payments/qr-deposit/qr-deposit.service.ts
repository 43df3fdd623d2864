import { inject, Injectable } from '@angular/core';
import { Observable, ReplaySubject, tap } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import type { DepositMessage } from '../../notifications/notification.service';

/** Pays in what the token of a link is worth. */
@Injectable({ providedIn: 'root' })
export class QrDepositService {
  private readonly api = inject(PlatformApi);
  /** A link can be the first thing of a visit: analytics is loaded only after it. */
  private readonly deposits = new ReplaySubject<DepositMessage>();

  /** Answers with the amount. */
  deposit(qrtkn: string, requestUuid: string): Observable<number> {
    return this.api.postForm<number>('/qrdeposit/deposit.json', { qrtkn }, { requestUuid }).pipe(
      tap((amount) => {
        this.deposits.next({ amount, paymentChannel: 'TERMINAL' });
      }),
    );
  }

  /** For analytics: the platform tells of these deposits in no other way. */
  getDepositMessageAsObservable(): Observable<DepositMessage> {
    return this.deposits.asObservable();
  }
}
