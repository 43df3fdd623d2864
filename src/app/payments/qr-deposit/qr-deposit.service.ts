import { inject, Injectable } from '@angular/core';
import { Observable, Subject, tap } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import type { DepositMessage } from '../../notifications/notification.service';

/** Pays in what the token of a link is worth. */
@Injectable({ providedIn: 'root' })
export class QrDepositService {
  private readonly api = inject(PlatformApi);
  private readonly deposits = new Subject<DepositMessage>();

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
