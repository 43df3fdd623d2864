/*
 * Orders a card deposit from the platform, then posts the form that `formOf` builds to the firm's
 * address. `pay` keeps a strict order: check the address, send the order, see that it was
 * accepted, ask whether the caller still wants it, and only then post. The listing and the check
 * of a single transaction stand apart from this, and pass their replies through `withStatus` and
 * `withOutcome`.
 */
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { Environment } from '../../core/device/environment';
import { PlatformApi } from '../../core/http/platform-api';
import { backFromOutside, FormFields, postForm } from '../../core/outside/post-form';
import { webAddress } from '../../core/outside/web-address';
import { texts } from '../../core/texts/texts';
import { orderOnce } from '../order-once';
import { withOutcome, withStatus } from '../with-status';
import { CardPaymentRequest } from '../deposit-records';
import { PaymentFormData, PaymentOrderReply, TransactionCheckReply } from './card-records';

/** Card payments on the page of a firm that takes the client's place, and leads back to it. */
@Injectable({ providedIn: 'root' })
export class PaymentCardService {
  private readonly api = inject(PlatformApi);
  private readonly text = texts();

  readonly pay = orderOnce({
    run: async (send, requestUuid, amount: number, isWanted: () => boolean) => {
      const { payment_url } = AppConfig.icParams;
      // Without a usable address it stops before `send`, so no order is left that the player has
      // no page to pay on.
      if (webAddress(payment_url) === null) {
        return { message: this.text('global.error'), isFailedDeposit: true };
      }
      const { betResponse, payment } = await send(this.sendOrder(amount, requestUuid));
      // Both parts are needed: status `OK` with a null message is refused, while an empty message
      // passes.
      const isAccepted = betResponse?.zorbResponseStatus === 'OK' && betResponse.message != null;
      if (!isAccepted || !payment) return { message: this.text('profile.error'), isFailedDeposit: true };
      // `isWanted` is a function because the answer may change while the order is under way. When
      // it says no, nothing is posted; when `postForm` reports no success, there is no return to
      // wait for. Either way the outcome is empty, not a failed deposit.
      if (isWanted() && postForm(payment_url, formOf(payment))) await backFromOutside();
      return {};
    },
    failed: () => ({ message: this.text('profile.error'), isFailedDeposit: true }),
  });

  /** Newest first. */
  getAllRequest(): Observable<CardPaymentRequest[]> {
    return this.api
      .get<CardPaymentRequest[]>('/profile/requests/all.json')
      .pipe(map((requests) => requests.map(withStatus)));
  }

  sendOrder(amount: number, requestUuid: string): Observable<PaymentOrderReply> {
    return this.api.get('/initPayment/:amount/true.json', { amount, requestUuid });
  }

  checkDepositRequest(reqUuid: string): Observable<TransactionCheckReply> {
    return this.api.get<TransactionCheckReply>('/checkTransaction.json', { reqUuid }).pipe(map(withOutcome));
  }
}

/** What the platform has signed, and what the firm wants beside it, in the firm's order. */
const formOf = (payment: PaymentFormData): FormFields => ({
  clientid: payment.clientid,
  storetype: payment.storetype,
  hash: payment.hash,
  trantype: payment.trantype,
  amount: payment.amountStr,
  currency: payment.currency,
  oid: payment.oid,
  okUrl: payment.okUrl,
  failUrl: payment.failUrl,
  lang: payment.lang,
  rnd: payment.rnd,
  instalment: '',
  shopUrl: Environment.ZORB2_MOBILE_ADDRESS || `${location.origin}/`,
  DimCriteria1: 'MOBILE',
  hashAlgorithm: 'ver2',
});
