import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { PlatformApi } from '../core/http/platform-api';
import { withStatus } from './with-status';

export interface MpayReply {
  /** Nothing or 0 is success, 10567 says that the account isn't verified, and any other number is a refusal. */
  resp?: number;
  /** What the player reads, either way. */
  msg?: string | null;
}

export interface MpayDepositRequest {
  uuid: string;
  amount: number;
  /** 1 while it waits for the one-time code. */
  status: number;
  /** Milliseconds since 1970. */
  requestDate: number;
}

/** As typed: a phone number may begin with 0. */
export interface MpayOrder {
  phoneNumber: string;
  amount: string;
}

/** The wallets of mobile operators, which the platform speaks to. Each order is sent once, by its `requestUuid`. */
@Injectable({ providedIn: 'root' })
export class MPayService {
  private readonly api = inject(PlatformApi);

  /** The player's phone gets a one-time code, by which `confirmDeposit` pays the deposit in. */
  createDeposit(
    { phoneNumber, amount, promoCode }: MpayOrder & { promoCode: string | null },
    requestUuid: string,
  ): Observable<MpayReply> {
    return this.api.post('/mpay/deposit/create.json', { phoneNumber, amount, promoCode }, { requestUuid });
  }

  confirmDeposit(depositUuid: string, otp: string, requestUuid: string): Observable<MpayReply> {
    const confirmation = { amount: null, phoneNumber: null, depositUuid, otp };
    return this.api.post('/mpay/deposit/confirm.json', confirmation, { requestUuid });
  }

  getAllDeposits(): Observable<MpayDepositRequest[]> {
    return this.api
      .get<MpayDepositRequest[]>('/mpay/deposit/all.json')
      .pipe(map((requests) => requests.map(withStatus)));
  }

  createWithdrawal({ phoneNumber, amount }: MpayOrder, requestUuid: string): Observable<MpayReply> {
    return this.api.post('/mpay/withdrawal/create.json', { phoneNumber, amount }, { requestUuid });
  }
}
