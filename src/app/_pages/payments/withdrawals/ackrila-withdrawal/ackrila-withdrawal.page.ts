/*
 * Requests a cash withdrawal in two steps that share one form and one button. The first send looks
 * up the places that can pay out the amount, and the second, with a place chosen, makes the
 * request. The state between them lies in the locations signal and in the location control, which
 * is enabled only while places are offered. Any change of the amount takes the page back to the
 * first step.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { AmountFieldComponent } from '../../../../core/forms/amount/amount-field.component';
import { amountWithin } from '../../../../core/forms/amount/amount-within';
import { FormComponent } from '../../../../core/forms/form.component';
import { refuse } from '../../../../core/forms/reason';
import { submitOnce } from '../../../../core/http/submit-once';
import { Overlays } from '../../../../core/overlays/overlays.service';
import { whenSessionEnds } from '../../../../core/session/when-session-ends';
import { texts } from '../../../../core/texts/texts';
import { PaymentPage } from '../../../../frame/payment-page.component';
import { limitsBy } from '../../../../payments/deposit-controls';
import { pageInFront } from '../../../../payments/page-in-front';
import { AckrilaService } from '../../../../payments/withdrawals/ackrila.service';
import { ActiveWithdrawalComponent } from '../../../../payments/withdrawals/active-withdrawal.component';
import { partnerNotes } from '../../../../payments/withdrawals/notes';
import { PlaceFieldComponent } from '../../../../payments/withdrawals/place-field.component';
import { WithdrawalNotesComponent } from '../../../../payments/withdrawals/withdrawal-notes.component';
import { WithdrawalLocation } from '../../../../payments/withdrawals/withdrawal-records';
import { WithdrawalService } from '../../../../payments/withdrawals/withdrawal.service';

const limits = limitsBy('ZORB_ACKRILA_MIN_WITHDRAWAL_AMOUNT', 'ZORB_ACKRILA_MAX_WITHDRAWAL_AMOUNT');

/** Cash at a place of the partner's. Which places can pay out depends on the amount. */
@Component({
  selector: 'wz-ackrila-withdrawal-page',
  imports: [
    ActiveWithdrawalComponent,
    AmountFieldComponent,
    FormComponent,
    PaymentPage,
    PlaceFieldComponent,
    WithdrawalNotesComponent,
  ],
  template: `
    <wz-payment-page heading="profile.dazizeravu_withdrawal">
      <wz-active-withdrawal>
        <wz-form
          long
          [group]="form"
          [button]="locations() ? 'label_request-withdrawal' : 'global.ok'"
          [isSending]="withdrawals.isSending() || find.isRunning()"
          (send)="send()"
        >
          <wz-amount-field
            label="profile_withdrawal.for_withdrawal"
            [control]="form.controls.amount"
            [reasons]="reasons"
          />
          @if (locations(); as locations) {
            <wz-place-field [control]="form.controls.location" [locations]="locations" />
          }
        </wz-form>
      </wz-active-withdrawal>
      <wz-withdrawal-notes page-aside [notes]="notes()" />
    </wz-payment-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AckrilaWithdrawalPage {
  private readonly ackrila = inject(AckrilaService);
  private readonly overlays = inject(Overlays);
  private readonly inFront = pageInFront();
  private readonly text = texts();
  /**
   * Undefined until places are offered, because the template renders the field only then.
   */
  private readonly places = viewChild(PlaceFieldComponent);
  protected readonly withdrawals = inject(WithdrawalService);

  protected readonly reasons = {
    required: 'withdrawal.dialog_insert_amount',
    min: 'profile.min_payin_withdrawal',
    max: 'profile.max_payin_withdrawal',
  };
  protected readonly notes = computed(() => partnerNotes(this.text, limits().most));
  /**
   * The location starts disabled, since a disabled control doesn't count in the validity of its
   * group. Otherwise its required rule would make the form invalid in the first step, where no
   * place can be chosen yet.
   */
  protected readonly form = new FormGroup({
    amount: new FormControl<number | null>(null, amountWithin(limits)),
    location: new FormControl<WithdrawalLocation | null>(
      { value: null, disabled: true },
      Validators.required,
    ),
  });
  /** Those that can pay out the amount; null until they are known. */
  protected readonly locations = signal<readonly WithdrawalLocation[] | null>(null);

  /**
   * The lookup ends in a list or in a text, and the type alone tells them apart. A list goes on to
   * the offer, even an empty one; a text is shown as the outcome.
   */
  protected readonly find = submitOnce({
    run: async (send, amount: number) => {
      const request = this.ackrila.getLocationsForWithdrawalForSpecificAmount(amount);
      const { zorbResponseStatus, data, message } = await send(request);
      // Some installations leave out a list that is empty.
      return data?.locationList ?? (message || (zorbResponseStatus === 'OK' ? [] : ''));
    },
    failed: () => '',
    tell: (found: readonly WithdrawalLocation[] | string) => {
      if (typeof found !== 'string') {
        this.offer(found);
        return;
      }
      const header = this.text('profile.dazizeravu_withdrawal');
      return this.overlays.tellOutcome(header, found || this.text('global.error'));
    },
  });

  constructor() {
    // Resetting the form also emits a change of the amount, so the subscription below drops the
    // offered places too.
    whenSessionEnds(() => {
      this.form.reset();
    });
    // Places found for 50 may not be able to pay out 60. So a change from 50 to 60 hides the list,
    // forgets the chosen place and disables its control, and the next send looks up places for 60.
    this.form.controls.amount.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.locations.set(null);
      this.form.controls.location.reset();
      this.form.controls.location.disable();
    });
  }

  /**
   * Ionic calls this at each entry, also when a page that was kept alive comes back, while the
   * constructor runs once.
   */
  protected ionViewWillEnter(): void {
    this.withdrawals.enter();
  }

  protected send(): void {
    // The raw value includes the location even while it is disabled. It is null then, which is
    // what leads to the lookup below.
    const { amount, location } = this.form.getRawValue();
    if (amount === null) return;
    if (location) this.request(location, amount);
    else void this.find(amount);
  }

  private offer(locations: readonly WithdrawalLocation[]): void {
    // No place for this amount is a matter of the amount, so the refusal goes to that field and
    // the page stays in the first step.
    if (locations.length === 0) {
      refuse(this.form.controls.amount, this.text('withdrawal.no_places'));
      return;
    }
    this.locations.set(locations);
    // From here on the required place counts, so the form is invalid until one is chosen.
    this.form.controls.location.enable();
    this.form.controls.location.markAsUntouched();
    // The place field doesn't exist until Angular has rendered the new list, so opening its modal
    // has to wait for a later task. By then the player may have gone to another page, over which
    // no modal should open.
    setTimeout(() => {
      if (this.inFront.isShown()) void this.places()?.openLocationsModal();
    });
  }

  private request(location: WithdrawalLocation, amount: number): void {
    void this.withdrawals.send(async (send, requestUuid) => {
      const request = this.ackrila.createWithdrawalRequest({ location, amount }, requestUuid);
      const { zorbResponseStatus, message, data } = await send(request);
      // A refusal carries no take, so nothing here empties the form and the amount and place
      // remain for another attempt.
      if (zorbResponseStatus !== 'OK') return { message, code: data };
      return {
        take: () => {
          // This also clears the offered places, by way of the amount's change, and so returns to
          // the first step.
          this.form.reset();
        },
      };
    });
  }
}
