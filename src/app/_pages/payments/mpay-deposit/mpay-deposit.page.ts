/*
 * Takes a deposit from a phone's wallet and lists the requests made so far, so that one still
 * waiting for its code can be confirmed. The form goes to the `MpayDeposits` service, whose
 * running flag drives the reloading: whenever it is seen false, an effect fetches the list again.
 * The answer lands in `requests`, which feeds both the template and a second effect. That one
 * compares the list with the set of requests that were open before, to notice those that ran out.
 * Closing the code's modal fetches the list too.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { UserSteps } from '../../../core/analytics/user-steps';
import { FieldComponent } from '../../../core/forms/field.component';
import { DIGITS } from '../../../core/forms/typing';
import { KeptAnswer } from '../../../core/http/kept-answer';
import { oneAtATime } from '../../../core/overlays/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PlatformTime } from '../../../core/platform-time';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { PaymentPage } from '../../../frame/payment-page.component';
import { depositControls, limitsBy } from '../../../payments/deposit-controls';
import { DepositFormComponent } from '../../../payments/deposit-form.component';
import { LastPaymentsComponent, Payment } from '../../../payments/last-payments.component';
import { MpayDeposits } from '../../../payments/mpay-deposits.service';
import { MpayHelpComponent } from '../../../payments/mpay-help/mpay-help.component';
import { MpayDepositRequest, MPayService } from '../../../payments/mpay.service';
import { pageInFront } from '../../../payments/page-in-front';

/**
 * The one status that lets a request be confirmed. Still having it after the time is up also tells
 * a request that ran out from one that was settled.
 */
const WAITS_FOR_CODE = 1;

/** Milliseconds. */
const CONFIRM_WITHIN = 300_000;

/**
 * A function, not a pair of numbers: the template's limits and the form's controls are both built
 * from it, so they go by the same two parameters.
 */
const mpayLimits = limitsBy('ZORB_MIN_MPAY_DEPOSIT_AMOUNT', 'ZORB_MAX_MPAY_DEPOSIT_AMOUNT');

/** A deposit from the wallet of a phone number. The phone gets a code, by which the player confirms it in the list below. */
@Component({
  selector: 'wz-mpay-deposit',
  imports: [
    DepositFormComponent,
    FieldComponent,
    IonButton,
    LastPaymentsComponent,
    LoadStateComponent,
    MpayHelpComponent,
    PaymentPage,
    TranslatePipe,
  ],
  template: `
    <wz-payment-page heading="profile.mpay_deposit">
      <wz-deposit-form
        [group]="form"
        [limits]="limits()"
        [isSending]="deposits.ask.isRunning()"
        (deposit)="ask()"
      >
        <wz-field
          label="mtel.phone.number"
          type="tel"
          inputmode="tel"
          autocomplete="tel-national"
          hint="mpay.format.number"
          [control]="form.controls.phoneNumber"
          [typing]="digits"
          [reasons]="{ required: 'mpay.phone_missing' }"
        />
      </wz-deposit-form>

      <div page-aside class="notes">
        <p>{{ 'mpay.amount.profile' | translate }}</p>
        <p>{{ 'mpay.amount.profile.1' | translate }}</p>
        <p>{{ 'mpay.amount.profile.2' | translate }}</p>
        <wz-mpay-help way="payin" />
      </div>

      <wz-load-state page-below [reply]="requests.load">
        <wz-last-payments [payments]="requests.value() ?? []" (refresh)="load()">
          <ng-template let-payment>
            @if (canConfirm(payment)) {
              <ion-button size="small" color="secondary" (click)="enterCode(payment)">
                {{ 'mtel.transfer.confirm' | translate }}
              </ion-button>
            }
          </ng-template>
        </wz-last-payments>
      </wz-load-state>
    </wz-payment-page>
  `,
  styles: `
    .notes {
      display: grid;
      justify-items: start;
      gap: var(--vx-space-3);
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }

    p {
      margin: 0;
    }

    ion-button {
      justify-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MpayDepositPage {
  private readonly mpay = inject(MPayService);
  private readonly overlays = inject(Overlays);
  private readonly page = pageInFront();
  private readonly steps = inject(UserSteps);
  private readonly time = inject(PlatformTime);
  protected readonly deposits = inject(MpayDeposits);

  protected readonly digits = DIGITS;
  protected readonly limits = computed(mpayLimits);
  protected readonly requests = new KeptAnswer<MpayDepositRequest[]>();
  /**
   * The phone number is checked only for being there. Its control is non-nullable, so a reset
   * brings back an empty text and not null.
   */
  protected readonly form = new FormGroup({
    amount: depositControls(mpayLimits).amount,
    promoCode: depositControls(mpayLimits).promoCode,
    phoneNumber: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  /** What the player could still confirm when the page last looked. */
  private readonly open = new Set<string>();

  constructor() {
    // At the start, and whenever a deposit has been asked for, also from the alert that offers another try.
    effect(() => {
      // Reading the flag before anything else makes it a dependency in every run, so the effect
      // comes back when a running request ends.
      if (this.deposits.ask.isRunning()) return;
      // Signals read while loading must not become dependencies of this effect, or a change in one
      // of them would fetch the list once more.
      untracked(() => {
        this.load();
      });
    });
    effect(() => {
      // Nothing is untracked here: a new list starts another round, and so does a change in any
      // signal that `watch` reads on the way.
      for (const request of this.requests.value() ?? []) this.watch(request);
    });
  }

  protected load(): void {
    void this.requests.ask(this.mpay.getAllDeposits());
  }

  protected canConfirm({ status, requestDate }: Payment): boolean {
    // Measured by the platform's time. A request of 1_000_000 with status 1 can be confirmed until
    // about 1_300_000; with another status it can't be at any time.
    return status === WAITS_FOR_CODE && !this.time.hasPassed(requestDate + CONFIRM_WITHIN);
  }

  protected ask(): void {
    const { phoneNumber, amount, promoCode } = this.form.getRawValue();
    void this.deposits.ask(phoneNumber, Number(amount), promoCode, () => {
      // Only the promo code outlives the reset. It is the value that was sent, not what the field
      // may hold by the time the service calls back.
      this.form.reset({ promoCode });
    });
  }

  /**
   * Ends once the modal is there, not when it closes. The modal gets nothing but the request's
   * uuid, and its code is fetched only when it is needed.
   */
  protected readonly enterCode = oneAtATime(async ({ uuid }: Payment) => {
    const modal = await this.overlays.modal(
      () => import('./mpay-code.component').then((m) => m.MpayCodeComponent),
      { name: 'mtel.transfer.confirm', componentProps: { depositUuid: uuid }, cssClass: 'mpay-code-modal' },
    );
    void modal.querySelector('ion-input')?.setFocus();
    // The list is fetched however the modal was closed, as the dismissal's result isn't looked at.
    // A deposit confirmed there can so lose its button.
    void modal.onDidDismiss().then(() => {
      this.load();
    });
  });

  /** One that runs out before the player's eyes is a deposit that has failed. */
  private watch(request: MpayDepositRequest): void {
    // `delete` is true only for a request that was open at an earlier look. One that had already
    // run out when the page first loaded is therefore not reported, and none is reported twice.
    // Seen at minute 2 with status 1, a request enters the set; at minute 6, still with status 1,
    // it leaves and is told. With another status by then it just leaves. If the page isn't shown
    // it leaves as well, and isn't told later.
    if (this.canConfirm(request)) this.open.add(request.uuid);
    else if (this.open.delete(request.uuid) && request.status === WAITS_FOR_CODE && this.page.isShown()) {
      this.steps.tell({ kind: 'deposit failed' });
    }
  }
}
