/*
 * Requests cash to be collected in a betting shop and holds the code that the reply brings. The
 * code is kept in a signal of this page only, and it is dropped when the session ends, when the
 * page is left, or when the withdrawal it belongs to is no longer the active one. The first shop
 * is preselected once the shops are loaded. Sending empties the amount and the secret answer
 * through the callback of the request.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { isParameterOn } from '../../../../core/config/parameter-helper';
import { AmountFieldComponent } from '../../../../core/forms/amount/amount-field.component';
import { FormComponent } from '../../../../core/forms/form.component';
import { SelectFieldComponent } from '../../../../core/forms/select-field.component';
import { whenSessionEnds } from '../../../../core/session/when-session-ends';
import { texts } from '../../../../core/texts/texts';
import { LoadStateComponent } from '../../../../core/ui/load-state.component';
import { PaymentPage } from '../../../../frame/payment-page.component';
import { ShopsMapComponent } from '../../../../payments/maps/shops-map.component';
import { ActiveWithdrawalComponent } from '../../../../payments/withdrawals/active-withdrawal.component';
import { shopNotes } from '../../../../payments/withdrawals/notes';
import { SecretAnswerComponent } from '../../../../payments/withdrawals/secret-answer.component';
import { withdrawalControls } from '../../../../payments/withdrawals/withdrawal-controls';
import { WithdrawalNotesComponent } from '../../../../payments/withdrawals/withdrawal-notes.component';
import { WithdrawalReply } from '../../../../payments/withdrawals/withdrawal-records';
import { WithdrawalService } from '../../../../payments/withdrawals/withdrawal.service';

/**
 * A code together with the withdrawal it belongs to, which is filled in later by an effect of the
 * page.
 */
interface Code {
  reply: WithdrawalReply;
  /** The reply doesn't name its request: it is the one that is read next. */
  request?: string;
}

/** Cash in a betting shop, against a code that this page shows once. */
@Component({
  selector: 'wz-payout-betting-shop-page',
  imports: [
    ActiveWithdrawalComponent,
    AmountFieldComponent,
    FormComponent,
    LoadStateComponent,
    PaymentPage,
    SecretAnswerComponent,
    SelectFieldComponent,
    ShopsMapComponent,
    WithdrawalNotesComponent,
  ],
  templateUrl: './payout-betting-shop.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayoutBettingShopPage {
  private readonly text = texts();
  protected readonly withdrawals = inject(WithdrawalService);

  protected readonly form = new FormGroup({
    ...withdrawalControls(),
    location: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  /** The code is good in every shop. */
  protected readonly isAnyShop = isParameterOn('ZORB_WITHDRAWAL_FROM_OTHER_LOCATION');
  protected readonly shops = rxResource({ stream: () => this.withdrawals.getLocationsForWithdrawal() });
  /**
   * A shop with a place reads 'place, address', one without it just the address. While the shops
   * are loading or have failed, the list is empty.
   */
  protected readonly choices = computed(() =>
    (this.shops.hasValue() ? this.shops.value() : []).map(({ betLocationCode, place, address }) => ({
      value: betLocationCode,
      text: place ? `${place}, ${address}` : address,
    })),
  );
  private readonly infos = rxResource({ stream: () => this.withdrawals.getInfoForWithdrawal('shop') });
  protected readonly notes = computed(() =>
    shopNotes(this.text, (this.infos.hasValue() && this.infos.value()) || []),
  );
  protected readonly code = signal<Code | null>(null);

  constructor() {
    whenSessionEnds(() => {
      this.code.set(null);
    });
    // Fills only an empty location, so shops that load again don't overwrite the player's choice.
    // The value of a control is no signal, so only the choices run this again.
    effect(() => {
      const [first] = this.choices();
      const { location } = this.form.controls;
      if (first && !location.value) location.setValue(first.value);
    });
    // The code goes with its request.
    effect(() => {
      // Read before the early return, so that the effect depends on the request even when it stops
      // there.
      const request = this.withdrawals.request();
      // Without a loaded answer it is unknown whether a withdrawal is active, so the code stays as
      // it is.
      if (!this.withdrawals.active.hasValue()) return;
      untracked(() => {
        // A new code has no request yet and takes the first one read, say 'a'. A later read of 'a'
        // keeps it, while 'b' or no request at all clears it. The effect doesn't depend on the
        // code, so writing it here doesn't start another run.
        this.code.update((code) => {
          if (!code || !request) return null;
          return (code.request ?? request.uuid) === request.uuid ? { ...code, request: request.uuid } : null;
        });
      });
    });
  }

  protected ionViewWillEnter(): void {
    this.withdrawals.enter();
  }

  /** The page may stay alive behind others. The player has been told that the code doesn't. */
  protected ionViewWillLeave(): void {
    this.code.set(null);
  }

  protected send(): void {
    const { amount, answer, location } = this.form.getRawValue();
    // The saved account goes along although the money is paid in cash; without one the field is
    // empty.
    const bankAcc = this.withdrawals.getOwnData()?.bankAccount ?? '';
    const request = {
      amount: amount ?? 0,
      locationCode: location,
      wdType: 'AGENT',
      bankAcc,
      answer,
    } as const;
    const order = this.withdrawals.requestMoney(request, (reply) => {
      this.form.controls.amount.reset();
      this.form.controls.answer.reset();
      // Stored without a request, which marks it as new for the effect above. A reply without a
      // code leaves the signal alone.
      if (reply.code) this.code.set({ reply });
    });
    void this.withdrawals.send(order);
  }
}
