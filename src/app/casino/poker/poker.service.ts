import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { newUuid } from '../../core/device/uuid';
import { DomainService } from '../../core/http/domain.service';
import { notEmpty } from '../../core/http/not-empty';
import type { PokerBalanceReply, PokerDetails, PokerMoveReply } from './poker-records';

/** The player's wallet at the poker firm, and what goes on there. */
@Injectable({ providedIn: 'root' })
export class PokerService {
  private readonly http = inject(HttpClient);
  private readonly domain = inject(DomainService);

  /** From the online account into the wallet. Only for `PokerTransfers`, which sends each move once. */
  moveToQuillon(amount: number): Observable<PokerMoveReply> {
    return this.move('/moveToPoker.json', amount);
  }

  /** The same, back to the online account. */
  moveFromQuillon(amount: number): Observable<PokerMoveReply> {
    return this.move('/moveFromPoker.json', amount);
  }

  getQuillonBalance(): Observable<PokerBalanceReply | null> {
    return this.http.get<PokerBalanceReply | null>(`${this.domain.getAddress()}/pokerBalance.json`);
  }

  getQuillonDetails(): Observable<PokerDetails> {
    return this.http
      .get<PokerDetails | null>(`${this.domain.getAddress()}/quillon/details.json`)
      .pipe(notEmpty());
  }

  private move(path: string, amount: number): Observable<PokerMoveReply> {
    return this.http.post<PokerMoveReply>(`${this.domain.getAddress()}${path}`, null, {
      // A browser sends a request again by itself when its line dies before the answer: by this, it is the same move.
      params: { amount, requestUuid: newUuid() },
      headers: { 'Content-Type': 'application/json; charset=UTF-8' },
    });
  }
}
