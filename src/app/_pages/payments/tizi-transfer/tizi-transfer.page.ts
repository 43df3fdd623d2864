/*
 * Offers a button that has the Tizi service open the transfer, with a description above it. What
 * stands there depends on the configured address and the view: with an address, desktops get a
 * frame and other views a button that opens the same page in a modal. Without one, other views get
 * a plain text and desktops nothing. While the service is opening, the button is disabled and
 * shows a spinner.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { IframeComponent } from '../../../core/outside/iframe.component';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { PaymentPage } from '../../../frame/payment-page.component';
import { pageInFront } from '../../../payments/page-in-front';
import { TiziService } from '../../../payments/tizi.service';

/** Leads to Tizi, which moves money in or out for the player. */
@Component({
  selector: 'wz-tizi-transfer-page',
  imports: [IframeComponent, IonButton, IonSpinner, PaymentPage, TranslatePipe],
  template: `
    <wz-payment-page heading="tizi_transfer.title">
      @if (description(); as page) {
        @if (viewType.isViewTypeDesktop()) {
          <wz-iframe hideCloseButton [url]="page" [title]="'tizi_transfer.title' | translate" />
        } @else {
          <button type="button" class="text-button" (click)="openExternalLinkInFrame()">
            {{ 'tizi_transfer.description' | translate }}
          </button>
        }
      } @else if (!viewType.isViewTypeDesktop()) {
        <p>{{ 'tizi_transfer.description' | translate }}</p>
      }
      <ion-button expand="block" [disabled]="tizi.open.isRunning()" (click)="tizi.open(isShown)">
        @if (tizi.open.isRunning()) {
          <ion-spinner [attr.aria-label]="'global.please_wait' | translate" />
        } @else {
          {{ 'payment.sendInit' | translate }}
        }
      </ion-button>
    </wz-payment-page>
  `,
  styles: `
    p {
      margin: 0;
    }

    wz-iframe {
      height: 320px;
    }

    ion-button {
      min-height: 52px;
      margin: var(--vx-space-3) 0 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TiziTransferPage {
  private readonly browser = inject(InAppBrowserService);
  private readonly translate = inject(TranslateService);
  protected readonly tizi = inject(TiziService);
  protected readonly viewType = inject(ViewTypeService);
  /**
   * Taken off its object because the template hands it on as a function, for the service to call
   * when it needs the answer.
   */
  protected readonly isShown = pageInFront().isShown;

  /** The language follows the operator's address at once. */
  protected readonly description = computed(() => {
    // A parameter ending in `lang=` becomes `lang=en` for English. The language is a signal, so
    // switching it gives a new address. Without the parameter the result is null, which the
    // template's branches rely on.
    const { tiziDescription } = AppConfig.icParams;
    return tiziDescription ? `${tiziDescription}${this.translate.currentLang() ?? ''}` : null;
  });

  protected openExternalLinkInFrame(): void {
    // The template offers this only when there is a description, so null doesn't get here from it.
    this.browser.openExternalLinkInModal(this.description(), 'tizi_transfer.title');
  }
}
