/*
 * Reports the end of a deposit by card. `tell` starts a refresh of the balance, records a failed
 * step unless the deposit is paid, and then shows one of two things: the receipt for an approved
 * request with order details, or else a message chosen by the status.
 */
import { inject, Injectable } from '@angular/core';
import { BalanceService } from '../../account/balance.service';
import { UserSteps } from '../../core/analytics/user-steps';
import { Overlays } from '../../core/overlays/overlays.service';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { texts } from '../../core/texts/texts';
import { CardPaymentRequest, PaymentStatus } from '../deposit-records';

/** Tells what came of a deposit that a firm has taken over, or has refused. */
@Injectable({ providedIn: 'root' })
export class DepositOutcomes {
  private readonly balances = inject(BalanceService);
  private readonly money = new CurrencyFormatPipe();
  private readonly overlays = inject(Overlays);
  private readonly steps = inject(UserSteps);
  private readonly text = texts();

  async tell(status: number, amount: number, request: CardPaymentRequest | undefined): Promise<void> {
    this.balances.refresh();
    if (status !== PaymentStatus.PAID) this.steps.tell({ kind: 'deposit failed' });
    // `!= null` rules out undefined as well, and with it a receipt that has no details to read.
    if (request?.additionalInfo === 'Approved' && request.orderDetails != null) {
      await this.openReceipt(request);
      return;
    }
    // The status number is part of the text key, so each status that can arrive needs its own
    // text.
    const outcome = this.text(`payment.profile.payment_done_${status}_mess`);
    // Just a paid deposit names its amount.
    const paid = status === PaymentStatus.PAID ? ` ${this.money.transform(amount)}.` : '';
    await this.overlays.tellOutcome(outcome + paid, '');
  }

  private async openReceipt(transaction: CardPaymentRequest): Promise<void> {
    // The modal's code is loaded when a receipt is first opened.
    await this.overlays.modal(
      () => import('./monri-confirmation-modal.component').then((m) => m.MonriConfirmationModalComponent),
      {
        name: 'user-notification-in-positive',
        componentProps: { transaction },
        cssClass: 'custom-modal receipt-modal',
      },
    );
  }
}
