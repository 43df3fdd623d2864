/*
 * Turns an amount into a QR code and notices when a deposit of that amount has come in. The data
 * runs one way: `generate` copies the form's amount into `order`, which makes the resource fetch a
 * code, and `shown` passes it on once it is there. `paid` compares each deposit notification with
 * the code shown at that moment. If the form starts with an amount, the first code is asked for
 * without a tap.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map } from 'rxjs';
import { amountWithin } from '../../../core/forms/amount/amount-within';
import { SteppedAmountComponent } from '../../../core/forms/amount/stepped-amount.component';
import { FormComponent } from '../../../core/forms/form.component';
import { keptResource } from '../../../core/http/kept-resource';
import { CurrencyFormatPipe } from '../../../core/texts/currency-format.pipe';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { QrCodeComponent } from '../../../core/ui/qr-code.component';
import { PaymentPage } from '../../../frame/payment-page.component';
import { NotificationService } from '../../../notifications/notification.service';
import { limitsBy } from '../../../payments/deposit-controls';
import { QrDepositPayinService } from '../../../payments/qr-deposit/qr-deposit-payin.service';
import { stepsWithin } from '../../../payments/qr-deposit/steps-within';

const qrLimits = limitsBy('MIN_AMOUNT_MOBILE_QR_DEPOSIT_PAYIN', 'MAX_AMOUNT_MOBILE_QR_DEPOSIT_PAYIN');

/** A code for the betting shop, which pays in what it is worth. */
@Component({
  selector: 'wz-qr-deposit-payin-page',
  imports: [
    CurrencyFormatPipe,
    FormComponent,
    IonSpinner,
    LoadStateComponent,
    PaymentPage,
    QrCodeComponent,
    SteppedAmountComponent,
    TranslatePipe,
  ],
  templateUrl: './qr-deposit-payin.page.html',
  styleUrl: './qr-deposit-payin.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrDepositPayinPage {
  private readonly deposits = inject(QrDepositPayinService);
  private readonly notifications = inject(NotificationService);

  protected readonly limits = computed(qrLimits);
  protected readonly steps = computed(() =>
    stepsWithin(this.deposits.getIncreasePayinSteps(), this.limits()),
  );
  /**
   * The starting amount is the least one allowed, or else the first step, or else nothing. With no
   * least amount and steps of 200 and 500 it is 200. It is worked out once, so limits that change
   * later don't move it.
   */
  protected readonly form = new FormGroup({
    amount: new FormControl(qrLimits().least ?? this.steps()[0] ?? null, amountWithin(qrLimits)),
  });
  protected readonly reasons = {
    required: 'profile_transfer.err_amount',
    min: 'profile.min_payin',
    max: 'profile.maximum_amount',
  };

  /** What a code was last asked for. A new object each time, as each code is good once. */
  private readonly order = signal(this.form.value.amount ? { amount: this.form.value.amount } : undefined);
  protected readonly code = keptResource({
    params: this.order,
    stream: ({ amount }) =>
      this.deposits.generate(amount).pipe(
        map(({ string }) => {
          // Throwing inside `map` turns an answer without a code into a failed load, so `shown`
          // stays undefined instead of offering an empty code.
          if (!string) throw new Error('There is no code');
          // The amount travels with its code, because the form may hold another one by the time
          // the answer or the shop's deposit arrives.
          return { text: string, amount };
        }),
      ),
  });
  /**
   * Asking `hasValue` first matters, as reading the value of a failed resource can throw. While
   * this is undefined no deposit matches; with a code for 500, a notification of "500" does and
   * one of 501 doesn't.
   */
  protected readonly shown = computed(() => (this.code.hasValue() ? this.code.value() : undefined));
  /** The code that the shop has taken the money for. A deposit doesn't name its code, so the amount has to tell. */
  protected readonly paid = toSignal(
    this.notifications.getProcessedNotificationSubject().pipe(
      filter(({ notificationType }) => notificationType === 'DEPOSIT'),
      filter(({ data }) => Number(data?.amount) === this.shown()?.amount),
      map(() => this.shown()),
    ),
  );

  protected generate(): void {
    // Signals compare objects by identity, so asking for 500 twice in a row is still a change and
    // fetches a second code. A bare number would not.
    this.order.set({ amount: Number(this.form.value.amount) });
  }
}
