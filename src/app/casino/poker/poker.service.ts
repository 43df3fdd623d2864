import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { newUuid } from '../../core/device/uuid';
import { PlatformApi } from '../../core/http/platform-api';
import type { PokerBalanceReply, PokerDetails, PokerMoveReply } from './poker-records';

/** The player's wallet at the poker firm, and what goes on there. */
@Injectable({ providedIn: 'root' })
export class PokerService {
  private readonly api = inject(PlatformApi);
  private readonly http = inject(HttpClient);

  /** From the online account into the wallet. Only for `PokerTransfers`, which sends each move once. */
  moveToQuillon(amount: number): Observable<PokerMoveReply> {
    return this.move('/moveToPoker.json', amount);
  }

  /** The same, back to the online account. */
  moveFromQuillon(amount: number): Observable<PokerMoveReply> {
    return this.move('/moveFromPoker.json', amount);
  }

  getQuillonBalance(): Observable<PokerBalanceReply | null> {
    return this.api.find('/pokerBalance.json');
  }

  getQuillonDetails(): Observable<PokerDetails> {
    return this.api.get('/quillon/details.json');
  }

  private move(path: string, amount: number): Observable<PokerMoveReply> {
    return this.http.post<PokerMoveReply>(this.api.address(path), null, {
      // A browser sends a request again by itself when its line dies before the answer: by this, it is the same move.
      params: { amount, requestUuid: newUuid() },
      headers: { 'Content-Type': 'application/json; charset=UTF-8' },
    });
  }
}
