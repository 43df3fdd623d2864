/*
 * Holds the state of the gifts dialog: the promo code in its field, whether that can be sent, and
 * whether free spins have to wait for a verified identity. The gifts themselves stay in the gift
 * service and the requests in the gift actions, so this class keeps little more than the form and
 * signals derived from others. Opening the dialog asks for the gifts and the user's information
 * anew. A typed code and a scanned one end up in the same control, from which it is sent.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import scanOutline from 'icons/scan-outline.svg';
import { AppConfig } from '../../core/config/app-config';
import { UtilsService } from '../../core/device/utils.service';
import { FieldComponent } from '../../core/forms/field.component';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ignoreHeldEnter } from '../../core/overlays/held-key';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { ModalId } from '../../core/overlays/modal-id';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { SignedInUser } from '../../core/session/signed-in-user';
import { UserService } from '../../core/session/user.service';
import { IconComponent } from '../../core/ui/icon.component';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { GiftCardComponent } from './gift-card.component';
import { GiftActions } from './gift-actions.service';
import { GiftService } from './gift.service';

/** What the operator has given the player, and what can be done with it. */
@Component({
  selector: 'wz-gifts-modal',
  imports: [
    FieldComponent,
    GiftCardComponent,
    IconComponent,
    IonButton,
    IonSpinner,
    LoadStateComponent,
    ModalHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './gifts-modal.component.html',
  styleUrl: './gifts-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftsModalComponent {
  private readonly overlays = inject(Overlays);
  private readonly user = inject(SignedInUser).info;
  protected readonly actions = inject(GiftActions);
  protected readonly gifts = inject(GiftService);
  protected readonly isBrowser = inject(UtilsService).isPlatformBrowser();
  protected readonly icons = { scan: scanOutline };
  protected readonly ignoreHeldEnter = ignoreHeldEnter;

  protected readonly promoCode = new FormControl('', { nonNullable: true });
  /**
   * A control's value is no signal, and `canSend` would not be computed again without this.
   * `valueChanges` emits nothing upon subscribing, hence the initial value, which has to match the
   * control's.
   */
  private readonly typed = toSignal(this.promoCode.valueChanges, { initialValue: '' });
  /**
   * Blanks alone are no code.
   */
  protected readonly canSend = computed(() => this.typed().trim() !== '');
  /** Any text switches them off. */
  protected readonly hasPromoCodes = computed(() => !AppConfig.icParams.disablePromoGifts);
  /**
   * Only the exact text "true" switches this on. While the user's information is absent, the
   * status is undefined and so not 1, and the player counts as not verified.
   */
  protected readonly isHeldBack = computed(
    () =>
      AppConfig.icParams.disableGiftActivationUntilUserIsVerified === 'true' &&
      this.user()?.documentStatus !== 1,
  );
  /**
   * One flag for both: while a gift is being activated, the dialog is as busy as while one is
   * being used.
   */
  protected readonly isBusy = computed(
    () => this.actions.activateGift.isRunning() || this.actions.useGift.isRunning(),
  );

  constructor() {
    closeWithSession();
    // Gifts loaded earlier stay in place if this load fails.
    this.gifts.loadUserGifts();
    inject(UserService).pollAndSaveIUserInfo(false);
  }

  protected dismissModal(): void {
    void this.overlays.dismissModal(undefined, undefined, ModalId.gifts);
  }

  protected sendPromoCode(event: Event): void {
    event.preventDefault();
    // Stops before the control is marked as touched, so an empty field isn't treated as one that
    // was filled in.
    if (!this.canSend()) return;
    this.promoCode.markAsTouched();
    // Hands over the control itself, not its text.
    void this.actions.assignPromoGift(this.promoCode);
  }

  protected readonly scanBarCode = oneAtATime(async () => {
    // Covers the import as well as the scan: if either fails, the field keeps its text and the
    // player can still type.
    try {
      const { scanCode } = await import('../../core/device/scan-code');
      const code = await scanCode();
      // Null leaves what was typed. A code only fills the field; sending it is a step of its own.
      if (code !== null) this.promoCode.setValue(code);
    } catch (error) {
      console.error('The promo code could not be scanned', error);
    }
  });
}
