/*
 * Leads to an outside wallet by an address built from the configuration and the player's code. The
 * player's record is fetched when the page is made and again when the page is met again. The
 * address follows from it, and the button stays disabled while there is none.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { keptResource } from '../../../core/http/kept-resource';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { UserService } from '../../../core/session/user.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { whenPageMetAgain } from '../../../core/view/while-shown';
import { PaymentPage } from '../../../frame/payment-page.component';

/** Leads to an outside wallet, whose page pays in for the player's account. */
@Component({
  selector: 'wz-v-cash-page',
  imports: [IonButton, LoadStateComponent, PaymentPage, TranslatePipe],
  template: `
    <wz-payment-page [heading]="brand().heading">
      <p>{{ brand().text | translate }}</p>
      <wz-load-state [reply]="user">
        <ion-button expand="block" [disabled]="!address()" (click)="open()">
          {{ 'profile_transfer.activate' | translate }}
        </ion-button>
      </wz-load-state>
    </wz-payment-page>
  `,
  styles: `
    p {
      margin: 0 0 var(--vx-space-3);
      color: var(--vx-text-2);
    }

    ion-button {
      min-height: 52px;
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class REzuzPage {
  private readonly browser = inject(InAppBrowserService);
  private readonly users = inject(UserService);

  /**
   * Only the text 'true' chooses the first brand; a missing parameter gives the second.
   */
  protected readonly brand = computed(() =>
    AppConfig.icParams.useRezuzBranding === 'true'
      ? { heading: 'rezuz_payment', text: 'profile.rezuz_description' }
      : { heading: 'didid_payment', text: 'profile.didid_description' },
  );
  /**
   * The params never change, so after the first fetch only `reload` starts another.
   */
  protected readonly user = keptResource({ params: () => true, stream: () => this.users.pollIUserInfo() });
  /** Null while the player can't use it: the second step of the registration comes first. */
  protected readonly address = computed(() => {
    const { dididBaseUrl: base, dididWalletId: wallet } = AppConfig.icParams;
    const user = this.user.hasValue() ? this.user.value() : null;
    // Made a text first, so that a boolean true and the text 'true' both count.
    const isOn = String(ParameterHelper.getParameterValue('ZORB_ENABLE_DIDID')) === 'true';
    // Any registration status blocks the wallet, 0 included; only null and undefined let the
    // player through.
    if (!isOn || !base || !wallet || !user?.code || user.registrationStatus != null) return null;
    // With a base of `pay/$dididWalletId/`, wallet 77 and code A1 this gives `pay/77/A1`. The
    // wallet comes from a function because `replace` would read signs such as `$&` in a plain text
    // as patterns.
    return base.replace('$dididWalletId', () => wallet) + user.code;
  });

  constructor() {
    // The player may have finished the registration meanwhile.
    whenPageMetAgain(() => this.user.reload());
  }

  protected open(): void {
    this.browser.openExternalLinkInDefaultBrowser(this.address(), 'origin');
  }
}
