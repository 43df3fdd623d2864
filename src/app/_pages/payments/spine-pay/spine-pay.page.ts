import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { UtilsService } from '../../../core/device/utils.service';
import { CheckboxFieldComponent } from '../../../core/forms/checkbox-field.component';
import { PlatformApi } from '../../../core/http/platform-api';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { UserService } from '../../../core/session/user.service';
import { texts } from '../../../core/texts/texts';
import { PaymentPage } from '../../../frame/payment-page.component';
import { depositControls, limitsBy } from '../../../payments/deposit-controls';
import { DepositFormComponent } from '../../../payments/deposit-form.component';

const ipsLimits = limitsBy('ZORB_SPINEPAY_MIN_AMOUNT', 'ZORB_SPINEPAY_MAX_AMOUNT');

/** Milliseconds to wait for a user's record that the device doesn't hold. */
const PATIENCE = 8000;
/** Milliseconds until the firm's page is there, and another tap may open the next one. */
const UNTIL_THERE = 1000;

/** Starts a deposit whose code the player scans with a bank's app. It goes on in the device's browser. */
@Component({
  selector: 'wz-spine-pay',
  imports: [CheckboxFieldComponent, DepositFormComponent, PaymentPage, TranslatePipe],
  template: `
    <wz-payment-page heading="deposit.ips_scan.title">
      <p>{{ 'deposit.ips_scan.info' | translate }}</p>
      <wz-deposit-form [group]="form" [limits]="limits()" [isSending]="isOpening()" (deposit)="open()">
        <wz-checkbox-field
          label="profile.payin_terms"
          [control]="form.controls.conditions"
          [page]="config.icParams['externalLinks.spinePayGeneralConditions']"
          [reasons]="{ required: 'registration.dialog_header.termsAndConditions.label' }"
        />
      </wz-deposit-form>
    </wz-payment-page>
  `,
  styles: `
    p {
      margin: 0 0 var(--vx-space-3);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpinePayPage {
  private readonly api = inject(PlatformApi);
  private readonly browser = inject(InAppBrowserService);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly users = inject(UserService);
  private readonly utils = inject(UtilsService);

  protected readonly config = AppConfig;
  protected readonly limits = computed(ipsLimits);
  protected readonly isOpening = signal(false);
  protected readonly form = new FormGroup({
    amount: depositControls(ipsLimits).amount,
    conditions: new FormControl(false, { nonNullable: true, validators: Validators.requiredTrue }),
  });

  protected async open(): Promise<void> {
    this.isOpening.set(true);
    // A browser opens a tab only right after the tap, so it waits for nothing.
    const payer = this.utils.isApplication()
      ? await this.player()
      : `backUrl=${encodeURIComponent(location.href)}`;
    if (payer === null) {
      await this.overlays.tellOutcome(this.text('global.error'), '');
    } else {
      const start = this.api.address('/spinePay/transaction/init.html', { amount: this.form.value.amount });
      this.browser.openExternalLinkInDefaultBrowser(`${start}&${payer}`, 'origin');
      await new Promise((resolve) => setTimeout(resolve, UNTIL_THERE));
      this.form.reset();
    }
    this.isOpening.set(false);
  }

  /** The device's browser doesn't know who is signed in here. */
  private async player(): Promise<string | null> {
    const user = await this.users.findIUserInfo(PATIENCE);
    return user && `u=${user.uuid}`;
  }
}
