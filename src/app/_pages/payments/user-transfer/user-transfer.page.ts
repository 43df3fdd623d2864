/*
 * Holds two independent forms, one to send an amount and one to take money with a tan and a
 * captcha. Each hands its values to `UserTransferService` together with a callback that clears the
 * form. Until the service calls back, what the player typed stays, except for the captcha. A code
 * can also be passed on through the phone's own sharing.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import shareSocialOutline from 'icons/share-social-outline.svg';
import { AppConfig } from '../../../core/config/app-config';
import { UtilsService } from '../../../core/device/utils.service';
import { AmountFieldComponent } from '../../../core/forms/amount/amount-field.component';
import { amountWithin } from '../../../core/forms/amount/amount-within';
import { CaptchaFieldComponent } from '../../../core/forms/captcha-field.component';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormComponent } from '../../../core/forms/form.component';
import { shareText } from '../../../core/outside/phone-sharing';
import { CurrencyFormatPipe } from '../../../core/texts/currency-format.pipe';
import { CopyButtonComponent } from '../../../core/ui/copy-button.component';
import { IconComponent } from '../../../core/ui/icon.component';
import { PaymentPage } from '../../../frame/payment-page.component';
import { UserTransferService } from '../../../payments/transfer/user-transfer.service';

/** Sends money to another player by a code, and takes what somebody has sent. */
@Component({
  selector: 'wz-user-transfer-page',
  imports: [
    AmountFieldComponent,
    CaptchaFieldComponent,
    CopyButtonComponent,
    CurrencyFormatPipe,
    FieldComponent,
    FormComponent,
    IconComponent,
    IonButton,
    PaymentPage,
    TranslatePipe,
  ],
  templateUrl: './user-transfer.page.html',
  styleUrl: './user-transfer.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserTransferPage {
  protected readonly transfers = inject(UserTransferService);
  protected readonly isInApp = !inject(UtilsService).isPlatformBrowser();
  protected readonly config = AppConfig;
  protected readonly shareIcon = shareSocialOutline;

  /**
   * Starts as null, not 0, so the field is empty at first.
   */
  protected readonly offer = new FormGroup({ amount: new FormControl<number | null>(null, amountWithin()) });
  protected readonly taking = new FormGroup({
    tan: new FormControl('', { nonNullable: true, validators: Validators.required }),
    captcha: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected send(): void {
    // An empty amount would turn into 0 here, so the form has to be checked before this is called.
    void this.transfers.send(Number(this.offer.value.amount), () => {
      this.offer.reset();
    });
  }

  protected activate(): void {
    // The values must be read before the captcha is cleared, or an empty one would be sent.
    const { tan, captcha } = this.taking.getRawValue();
    // Cleared at once, whatever the answer will be, so each try needs a new captcha. The tan stays
    // in its field for another try until the callback clears both.
    this.taking.controls.captcha.reset();
    void this.transfers.activate(tan, captcha, () => {
      this.taking.reset();
    });
  }

  protected share(code: string): void {
    // The player may also just have closed the phone's list.
    shareText(code).catch((reason: unknown) => {
      // A rejection ends here: it is logged, and the player sees no message.
      console.error('The code was not shared', reason);
    });
  }
}
