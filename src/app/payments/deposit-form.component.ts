/*
 * Draws the fields that deposit pages share and tells the page when the player wants to send. The
 * page owns the group, the limits and the sending state, and passes them in; this component makes
 * no request itself. Controls missing from the group simply aren't drawn, and the promotion code
 * also needs its setting switched on. A form that `wz-form` holds back is reported to analytics as
 * a failed deposit.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { UserSteps } from '../core/analytics/user-steps';
import { AppConfig } from '../core/config/app-config';
import { amountSteps } from '../core/forms/amount/amount-steps';
import { AmountLimits } from '../core/forms/amount/amount-within';
import { SteppedAmountComponent } from '../core/forms/amount/stepped-amount.component';
import { CheckboxFieldComponent } from '../core/forms/checkbox-field.component';
import { FieldComponent } from '../core/forms/field.component';
import { FormComponent } from '../core/forms/form.component';
import { DepositControls } from './deposit-controls';

/**
 * The form of every deposit: an amount within the limits of its way to pay, a promotion code where the operator has such,
 * and the terms of payment. What else a page asks for stands between them.
 */
@Component({
  selector: 'wz-deposit-form',
  imports: [CheckboxFieldComponent, FieldComponent, FormComponent, SteppedAmountComponent],
  template: `
    <wz-form
      [group]="group()"
      [button]="button()"
      [isSending]="isSending()"
      (send)="deposit.emit()"
      (heldBack)="steps.tell({ kind: 'deposit failed' })"
    >
      <wz-stepped-amount
        showSteps
        label="profile_t_history.payin"
        [control]="controls().amount"
        [steps]="amounts()"
        [least]="limits().least"
        [most]="limits().most"
        [reasons]="reasons"
      />
      @if (config.icParams.enableCardPromoCode === 'true' && controls().promoCode; as promoCode) {
        <wz-field label="payin_daposit.promo_code" [control]="promoCode" />
      }
      <ng-content />
      @if (controls().terms; as terms) {
        <wz-checkbox-field
          label="profile.payin_terms"
          [control]="terms"
          [page]="config.icParams['externalLinks.paymentGeneralConditions']"
          [reasons]="{ required: 'registration.dialog_header.termsAndConditions.label' }"
        />
      }
    </wz-form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepositFormComponent {
  /** With what `depositControls` has made. */
  readonly group = input.required<FormGroup>();
  /**
   * Feeds the amount field only. The validator reads the function given to `depositControls`, so
   * the page has to take both from one source, or the limits shown and those checked will differ.
   */
  readonly limits = input.required<AmountLimits>();
  readonly isSending = input.required<boolean>();
  /** A text key. */
  readonly button = input('payment.sendInit');
  /**
   * Carries no values: the page reads amount, code and terms from the group it has passed in.
   */
  readonly deposit = output();

  protected readonly steps = inject(UserSteps);
  protected readonly config = AppConfig;
  protected readonly amounts = computed(() => amountSteps('ZORB_INCREASE_DEPOSIT_PAYIN'));
  /**
   * The cast isn't checked at run time. A group must hold `amount`, while the other controls may
   * be absent, which is why the template tests for them.
   */
  protected readonly controls = computed(
    () => this.group().controls as Pick<DepositControls, 'amount'> & Partial<DepositControls>,
  );
  /**
   * Text keys by the name of the validation error.
   */
  protected readonly reasons = {
    required: 'profile_transfer.enter_amount',
    min: 'profile.min_payin',
    max: 'profile.maximum_amount',
  };
}
