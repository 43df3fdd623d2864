/*
 * Takes deposits by card in two ways, both wrapped in `orderOnce`, which hands each run a `send`
 * function and a request uuid. `pay` asks the platform for the address of an outside page and
 * opens it. `payWithCard` encrypts the typed card, posts it and sorts the answer into taken,
 * refused or unclear. A run reports by the message it returns, and marks with `isFailedDeposit`
 * the endings where the deposit is known to have failed. The remaining calls look up earlier
 * payments.
 */
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { UtilsService } from '../../core/device/utils.service';
import { PlatformApi } from '../../core/http/platform-api';
import { ZorbResponse } from '../../core/http/zorb-response';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { backFromOutside } from '../../core/outside/post-form';
import { webAddress } from '../../core/outside/web-address';
import { texts } from '../../core/texts/texts';
import { orderOnce } from '../order-once';
import { withOutcome, withStatus } from '../with-status';
import { CardFields } from './card-encryption';
import { CardPaymentRequest } from '../deposit-records';
import { AsoftChannel, AsoftCheckResult, AsoftInitData, MotoPaymentResult } from './card-records';

interface Deposit {
  amount: number;
  promoCode: string;
}

/** Card payments through ASoft: on its own page, or with the data of a card that the player types here. */
@Injectable({ providedIn: 'root' })
export class AsoftService {
  private readonly api = inject(PlatformApi);
  private readonly browser = inject(InAppBrowserService);
  private readonly text = texts();
  private readonly utils = inject(UtilsService);

  readonly pay = orderOnce({
    run: async (send, requestUuid, { amount, promoCode }: Deposit, isWanted: () => boolean) => {
      const { ZorbResponse: reply } = await send(
        this.initPayment(amount, this.getPlatform(), promoCode, requestUuid),
      );
      const { browserRedirectionURL, paymentid } = reply?.data ?? {};
      // An address ending in /pay with payment id 42 becomes /pay?paymentID=42.
      const page = webAddress(`${browserRedirectionURL ?? ''}?paymentID=${paymentid ?? ''}`);
      // The raw address is tested on its own, because without one the joined text would still hold
      // "?paymentID=".
      if (reply?.zorbResponseStatus !== 'OK' || !browserRedirectionURL || page === null) {
        return { message: reply?.message || this.text('global.error'), isFailedDeposit: true };
      }
      // Asked only after the reply has come: if the page is no longer wanted, nothing opens and no
      // message is returned.
      if (isWanted()) await this.open(page);
      return {};
    },
  });

  /** `onCaptured` is called once the money has been taken. */
  readonly payWithCard = orderOnce({
    run: async (send, requestUuid, deposit: Deposit, card: CardFields, onCaptured: () => void) => {
      const encrypted = await encrypt(card);
      // Nothing has been sent yet, so this can be called a failed deposit without doubt.
      if (encrypted === null) return { message: this.text('global.error'), isFailedDeposit: true };
      const reply = await send(
        this.createMotoPayment(deposit.amount, deposit.promoCode, encrypted, requestUuid),
      );
      const { action, result } = reply.data ?? {};
      // Has to come before the check below, which would turn a plain refusal into an unclear
      // ending.
      if (reply.zorbResponseStatus === 'ERROR') {
        return { message: this.refusalOf(reply), isFailedDeposit: true };
      }
      // Success needs both values, and `Number` lets action be 1 or "1". An OK with result PENDING
      // throws, so the player gets the `failed` message about a possible charge, and the deposit
      // isn't marked as failed.
      if (Number(action) !== 1 || result !== 'CAPTURED') throw new Error('Neither taken nor refused');
      onCaptured();
      return { message: this.text('moto.request.successfull.transaction') };
    },
    // The holder, expiry and security code are no part of the identity, so changing just these
    // leaves it the same.
    identity: (deposit, card: CardFields) => [deposit, card.number],
    canRecur: true,
    // The player has to look before paying again.
    failed: () => ({ message: `${this.text('global.error')} ${this.text('payment.maybe_charged')}` }),
  });

  initPayment(
    amount: number,
    channel: AsoftChannel,
    promoCode: string,
    requestUuid: string,
  ): Observable<{ ZorbResponse?: ZorbResponse<AsoftInitData> }> {
    // The first three fill the placeholders of the path; `requestUuid` has none there.
    const values = { amount, channel, promoCode, requestUuid };
    return this.api.get('/asoft/initUrl/:amount/:channel/:promoCode.json', values);
  }

  checkTransaction(reqUuid: string): Observable<AsoftCheckResult> {
    return this.api.post<AsoftCheckResult>('/checkAsoftRequest.json', {}, { reqUuid }).pipe(map(withOutcome));
  }

  /** Newest first. */
  getAllTransactions(): Observable<CardPaymentRequest[]> {
    return this.api
      .get<CardPaymentRequest[]>('/asoft/requests/all.json')
      .pipe(map((requests) => requests.map(withStatus)));
  }

  createMotoPayment(
    amount: number,
    promoCode: string,
    encryptedMessage: string,
    requestUuid: string,
  ): Observable<ZorbResponse<MotoPaymentResult>> {
    const body = { amount, promoCode, encryptedMessage };
    // The uuid travels as a query parameter, apart from the body.
    return this.api.post('/asoft/createMotoPayment.json', body, { requestUuid });
  }

  private getPlatform(): AsoftChannel {
    // Asked first, so an application is never reported as a pwa.
    if (this.utils.isApplication()) return 'mobile-app';
    return this.utils.isPWA() ? 'pwa' : 'mobile-web';
  }

  /** Its address names a payment that is still open, so who listens hears only of the firm. */
  private async open(page: string): Promise<void> {
    if (this.utils.isApplication()) this.browser.openExternalLinkInDefaultBrowser(page, 'origin');
    else {
      // This page is opened in the client's own tab, so the run goes on only after
      // `backFromOutside`. In an application the default browser takes it and there is no wait.
      this.browser.openExternalLinkInCurrentTab(page, 'origin');
      await backFromOutside();
    }
  }

  /**
   * Without data the platform's own message is shown if it has one. With data only the codes
   * decide: 51, as number or text, together with NOT CAPTURED means not authorized, PY20090 means
   * canceled, and the rest get the general text.
   */
  private refusalOf({ data, message }: ZorbResponse<MotoPaymentResult>): string {
    if (!data) return message || this.text('deposit.payment.error_message1');
    if (data.result === 'NOT CAPTURED' && String(data.responsecode) === '51') {
      return this.text('moto.request.transaction.not.authorizes');
    }
    return this.text(
      data.errorCode === 'PY20090' ? 'moto.request.transaction.canceled' : 'deposit.payment.error_message1',
    );
  }
}

/**
 * Turns every failure into null, be it the loading of the module or a bad key. A missing key
 * becomes the text "undefined", whose nine characters are no valid base64, so `atob` throws.
 */
async function encrypt(card: CardFields): Promise<string | null> {
  try {
    const { encryptCard } = await import('./card-encryption');
    return encryptCard(card, String(AppConfig.properties.asoftMotoPrivateKey));
  } catch {
    return null;
  }
}
