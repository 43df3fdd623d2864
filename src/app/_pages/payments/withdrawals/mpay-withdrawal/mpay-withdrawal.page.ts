/*
 * Requests a withdrawal to a phone number in a single step. The form holds the amount and the
 * number; sending turns them into one record, which the withdrawal service submits through a
 * callback that gets the sender and the UUID of the request. The reply is translated into what
 * that service expects: a message with a code for a refusal, or a message with a step that empties
 * the form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountFieldComponent } from '../../../../core/forms/amount/amount-field.component';
import { amountWithin } from '../../../../core/forms/amount/amount-within';
import { FieldComponent } from '../../../../core/forms/field.component';
import { FormComponent } from '../../../../core/forms/form.component';
import { whenSessionEnds } from '../../../../core/session/when-session-ends';
import { CurrencyFormatPipe } from '../../../../core/texts/currency-format.pipe';
import { PaymentPage } from '../../../../frame/payment-page.component';
import { limitsBy } from '../../../../payments/deposit-controls';
import { MpayHelpComponent } from '../../../../payments/mpay-help/mpay-help.component';
import { MPayService } from '../../../../payments/mpay.service';
import { WithdrawalService } from '../../../../payments/withdrawals/withdrawal.service';

/**
 * One source for the validator of the amount and for the minimum that the template shows beside
 * the form, so the two can't drift apart.
 */
const limits = limitsBy(
  'ZORB_WITHDRAWAL_BANK_MIN_REQUEST_AMMOUNT',
  'ZORB_WITHDRAWAL_BANK_MAX_REQUEST_AMMOUNT',
);

/** Money to the wallet of a phone number. */
@Component({
  selector: 'wz-mpay-withdrawal',
  imports: [
    AmountFieldComponent,
    CurrencyFormatPipe,
    FieldComponent,
    FormComponent,
    MpayHelpComponent,
    PaymentPage,
    TranslatePipe,
  ],
  template: `
    <wz-payment-page heading="profile.mpay_withdrawal">
      <wz-form
        long
        button="label_request-withdrawal"
        [group]="form"
        [isSending]="withdrawals.isSending()"
        (send)="submitMpayReq()"
      >
        <wz-amount-field label="global.amount" [control]="form.controls.amount" [reasons]="reasons" />
        <wz-field
          label="mtel.phone.number"
          type="tel"
          inputmode="tel"
          autocomplete="tel"
          [control]="form.controls.phoneNumber"
          [reasons]="{ required: 'mpay.phone_missing', pattern: 'mpayInvalidData' }"
        />
      </wz-form>
      <div page-aside>
        <p>{{ 'mpay.deposit.profile' | translate }}</p>
        <p>{{ 'mpay.format.number' | translate }}</p>
        @if (limits().least; as least) {
          <p>
            {{ 'mpay.min.deposit' | translate }} <b>{{ least | currencyFormat }}</b>
          </p>
        }
        <wz-mpay-help way="payout" />
      </div>
    </wz-payment-page>
  `,
  styles: `
    div {
      display: grid;
      gap: var(--vx-space-3);
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }

    p {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MpayWithdrawalPage {
  private readonly mpay = inject(MPayService);
  protected readonly withdrawals = inject(WithdrawalService);

  /**
   * Templates see only members of the class, so the constant of the module is passed on here. The
   * minimum is left out of the page when it is zero or absent.
   */
  protected readonly limits = limits;
  /**
   * The keys are names of validation errors and the values are keys of translations, so a new
   * validator on the amount needs an entry here to have its own text.
   */
  protected readonly reasons = {
    required: 'withdrawal.dialog_insert_amount',
    min: 'profile.min_payin_withdrawal',
    max: 'profile.max_payin_withdrawal',
  };
  /**
   * The pattern takes digits with at most one plus in front: '+123456' and '123456' pass, while
   * '123 456' and '12+3' fail. Angular's pattern validator lets an empty value through, which is
   * why required stands beside it. Since the number is not nullable, a reset brings back the empty
   * text instead of null.
   */
  protected readonly form = new FormGroup({
    amount: new FormControl<number | null>(null, amountWithin(limits)),
    phoneNumber: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/^\+?\d+$/)],
    }),
  });

  constructor() {
    // The phone number is personal, so it must not stay in the form for whoever signs in next.
    whenSessionEnds(() => {
      this.form.reset();
    });
  }

  protected submitMpayReq(): void {
    const { amount, phoneNumber } = this.form.getRawValue();
    // The amount travels as text, so 50 is sent as '50'. The record is built once, before the
    // callback, so that edits made during the call can't change what is sent.
    const request = { amount: String(amount), phoneNumber };
    void this.withdrawals.send(async (send, requestUuid) => {
      const { resp, msg } = await send(this.mpay.createWithdrawal(request, requestUuid));
      // Here any truthy resp is a refusal and serves as its code; success is the reply without
      // one. A refusal has no take, so the entries stay for a correction.
      if (resp) return { message: msg, code: resp };
      return {
        message: msg,
        // Emptying is left to the service as a step of its own, apart from the message that goes
        // with it.
        take: () => {
          this.form.reset();
        },
      };
    }, request);
  }
}
