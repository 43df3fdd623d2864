/*
 * Requests a withdrawal to a bank account. An effect keeps the form in line with the player's own
 * data: a saved account is filled in and locked, and without one the account and a password have
 * to be entered. Sending builds the request for the money and, when no account is saved, combines
 * it with the account and password first. Shops and notes are loaded on the side, and empty lists
 * stand in until they arrive.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { FieldComponent } from '../../../../core/forms/field.component';
import { AmountFieldComponent } from '../../../../core/forms/amount/amount-field.component';
import { FormComponent } from '../../../../core/forms/form.component';
import { whenSessionEnds } from '../../../../core/session/when-session-ends';
import { texts } from '../../../../core/texts/texts';
import { LoadStateComponent } from '../../../../core/ui/load-state.component';
import { PaymentPage } from '../../../../frame/payment-page.component';
import { ActiveWithdrawalComponent } from '../../../../payments/withdrawals/active-withdrawal.component';
import { bankNotes } from '../../../../payments/withdrawals/notes';
import { SecretAnswerComponent } from '../../../../payments/withdrawals/secret-answer.component';
import { withdrawalControls } from '../../../../payments/withdrawals/withdrawal-controls';
import { WithdrawalNotesComponent } from '../../../../payments/withdrawals/withdrawal-notes.component';
import { WithdrawalService } from '../../../../payments/withdrawals/withdrawal.service';

/**
 * A function and not a shared constant, because each field needs a control of its own.
 */
const required = (): FormControl<string> =>
  new FormControl('', { nonNullable: true, validators: Validators.required });

/** Money to the player's bank account, which is entered here the first time. */
@Component({
  selector: 'wz-payout-bank-account-page',
  imports: [
    ActiveWithdrawalComponent,
    AmountFieldComponent,
    FieldComponent,
    FormComponent,
    LoadStateComponent,
    PaymentPage,
    SecretAnswerComponent,
    WithdrawalNotesComponent,
  ],
  templateUrl: './payout-bank-account.page.html',
  styles: `
    p {
      margin: 0 0 var(--vx-space-3);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayoutBankAccountPage {
  private readonly text = texts();
  protected readonly withdrawals = inject(WithdrawalService);

  protected readonly form = new FormGroup({
    ...withdrawalControls(),
    bankAccount: required(),
    password: required(),
  });
  /**
   * Empty while the player's data or the account in it is missing; the effect and the sending both
   * take that as no saved account.
   */
  protected readonly savedAccount = computed(() => this.withdrawals.getOwnData()?.bankAccount ?? '');
  private readonly shops = rxResource({ stream: () => this.withdrawals.getLocationsForWithdrawal() });
  private readonly infos = rxResource({ stream: () => this.withdrawals.getInfoForWithdrawal('bank') });
  /**
   * The value of a resource may be read only when it has one; reading it after a failure would
   * throw.
   */
  protected readonly notes = computed(() =>
    bankNotes(this.text, (this.infos.hasValue() && this.infos.value()) || []),
  );

  constructor() {
    whenSessionEnds(() => {
      this.form.controls.bankAccount.reset();
      this.form.controls.password.reset();
    });
    // Disabled controls don't count in the validity of the form, so a player with a saved account
    // isn't asked for a password. If the account goes away, the fields are emptied and opened
    // again. If there was none from the start, the controls are still enabled and nothing is
    // touched, so typed text survives.
    effect(() => {
      const saved = this.savedAccount();
      const { bankAccount, password } = this.form.controls;
      // Only the saved account should run this effect again, not signals that are read while the
      // controls change.
      untracked(() => {
        if (saved) {
          bankAccount.reset(saved);
          bankAccount.disable();
          password.disable();
        } else if (bankAccount.disabled) {
          bankAccount.reset();
          bankAccount.enable();
          password.enable();
        }
      });
    });
  }

  protected ionViewWillEnter(): void {
    this.withdrawals.enter();
  }

  /** The page may stay alive behind others. */
  protected ionViewWillLeave(): void {
    this.form.controls.password.reset();
  }

  protected send(): void {
    // The plain value of a form leaves out disabled controls, and with them a saved account, so
    // the raw value is needed.
    const { amount, answer, bankAccount, password } = this.form.getRawValue();
    // The request has a location code even for a bank payment: that of the first shop, or an empty
    // one while no shops are loaded.
    const shops = this.shops.hasValue() ? this.shops.value() : [];
    const request = this.withdrawals.requestMoney(
      {
        amount: amount ?? 0,
        locationCode: shops[0]?.betLocationCode ?? '',
        wdType: 'BACC',
        bankAcc: bankAccount,
        answer,
      },
      () => {
        this.form.controls.amount.reset();
        this.form.controls.answer.reset();
      },
    );
    // Account and password go along only if none is saved. With a saved one the password control
    // is disabled and has nothing to add.
    const order = this.savedAccount()
      ? request
      : this.withdrawals.afterSaving({ bankAccount, password }, request);
    void this.withdrawals.send(order).then(() => {
      // The password goes once sending has resolved, whatever the outcome was, while amount and
      // answer are emptied only by the callback above.
      this.form.controls.password.reset();
    });
  }
}
