/*
 * Handles both sides of a transfer between players. `send` asks for a code, keeps it in `latest`
 * and shows it in an alert; `activate` confirms a code and tells the amount that came. `getCode`
 * and `codeAmount` derive from `latest`, so a new code changes both. When the session ends, the
 * code and its alert are both removed.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { convertCurrency } from '../../core/config/currency-code';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { PlatformApi } from '../../core/http/platform-api';
import { Overlays } from '../../core/overlays/overlays.service';
import { PlatformTime } from '../../core/platform-time';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { texts } from '../../core/texts/texts';
import { orderOnce, OrderOutcome } from '../order-once';
import type { TransferCodeReply, TransferReply } from './transfer-records';

/** Milliseconds. */
const CODE_SHOWN = 180_000;

const numbers = new NumberFormatPipe();

/** Money from player to player: one asks for a code, the other one activates it. */
@Injectable({ providedIn: 'root' })
export class UserTransferService {
  private readonly api = inject(PlatformApi);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly time = inject(PlatformTime);
  /**
   * `until` is a moment in platform time, in milliseconds. A new code replaces the whole record,
   * so code, amount and end stay together.
   */
  private readonly latest = signal<{ code: string; amount: number; until: number } | null>(null);
  /** Says the last code. */
  private alert?: HTMLIonAlertElement;

  /** The last code, as long as it is good; null without one. */
  readonly getCode = computed(() => {
    // A computed value is kept until a signal it has read changes. The code can go by itself only
    // because `hasPassed` is reactive.
    const latest = this.latest();
    return latest && !this.time.hasPassed(latest.until) ? latest.code : null;
  });
  /** What it is worth. */
  readonly codeAmount = computed(() => this.latest()?.amount);

  /** `accepted` runs once there is a code. */
  readonly send = orderOnce({
    run: async (send, requestUuid, amount: number, accepted: () => void): Promise<OrderOutcome> => {
      const { zorbResponse } = await send(this.createTransferRequest(amount, requestUuid));
      const { zorbResponseStatus, message } = zorbResponse ?? {};
      // The message is the code, so "OK" without one is a failure too.
      if (zorbResponseStatus !== 'OK' || !message) {
        return { message: message || this.text('profile_transfer.err_mess') };
      }
      // Before `accepted`, so that the callback already finds the code in `getCode`.
      this.setCode(message, amount);
      accepted();
      // Opened here rather than returned as a message, to keep hold of the alert: the end of the
      // session has to dismiss it.
      return {
        open: async () => {
          this.alert = await this.overlays.tellOutcome(this.created(message), '');
        },
      };
    },
    // Nothing moves before the code is activated.
    refused: (message) => ({ message }),
    failed: () => ({ message: this.text('profile_transfer.err_mess') }),
  });

  /** `accepted` runs once the money is there. */
  readonly activate = orderOnce({
    // The captcha isn't part of it: the same code with a new captcha is still the same order.
    identity: (tan) => tan,
    run: async (
      send,
      requestUuid,
      tan: string,
      captcha: string,
      accepted: () => void,
    ): Promise<OrderOutcome> => {
      const { zorbResponse, transferRequest } = await send(
        this.confirmTransferRequest(tan, captcha, requestUuid),
      );
      const status = zorbResponse?.zorbResponseStatus;
      if (status === 'CAPTCHA_ERROR') return { message: this.text('profile_transfer.err_capctha') };
      // Also where there is no `zorbResponse` at all; the platform's words come before our own.
      if (status !== 'OK')
        return { message: zorbResponse?.message || this.text('profile_transfer.err_mess') };
      accepted();
      // Without a `transferRequest` there is no amount to tell, and `trim` drops the spaces left
      // at the end.
      const amount = transferRequest ? numbers.transform(transferRequest.amount) : '';
      // The sender's account may be in another currency than this one.
      const currency = convertCurrency(transferRequest?.currency?.ccy ?? '');
      return { message: `${this.text('profile_transfer._success')} ${amount} ${currency}`.trim() };
    },
  });

  constructor() {
    // Another player may sign in without a reload, and this service outlives the session.
    whenSessionEnds(() => {
      this.latest.set(null);
      void this.alert?.dismiss();
    });
  }

  createTransferRequest(amount: number, requestUuid: string): Observable<TransferCodeReply> {
    // The amount fills its place in the path: 10 asks for `/profile/transfer/10.json`.
    return this.api.get('/profile/transfer/:amount.json', { amount, requestUuid });
  }

  confirmTransferRequest(tan: string, captcha: string, requestUuid: string): Observable<TransferReply> {
    return this.api.postForm('/profile/transfer/confirm.html', { tan, captcha }, { requestUuid });
  }

  setCode(code: string, amount: number): void {
    // The end is reckoned by the same clock that `getCode` checks: set at 100,000, a code lasts
    // until 280,000.
    this.latest.set({ code, amount, until: this.time.now() + CODE_SHOWN });
  }

  /** The operator's texts have "$$" where the code and the time go. */
  private created(code: string): string {
    const time = ParameterHelper.getParameterValue('ZORB_TRANSFER_CONFIRM_TIME');
    // Without the parameter, the sentence about the time is left out. The replacements are
    // functions because "$" has a meaning in a replacement string.
    const expires =
      time === null ? '' : this.text('profile_transfer.expired_time').replace('$$', () => String(time));
    return this.text('profile_transfer._success_init').replace('$$', () => code) + expires;
  }
}
