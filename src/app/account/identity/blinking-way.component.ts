/*
 * Offers one address in two forms, chosen by the view type: a button that opens it in the default
 * browser, or a QR code to scan with a phone. The parent passes in the bare url and may replace
 * the texts, and both forms use the address that the service completes from it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { QrCodeComponent } from '../../core/ui/qr-code.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import { BlinkingService } from './blinking.service';

/** Leads on to the provider's page: on a phone by a button, from a desktop by a code for the phone. */
@Component({
  selector: 'wz-blinking-way',
  imports: [IonButton, QrCodeComponent, TranslatePipe],
  template: `
    @if (viewType.isViewTypeMobile()) {
      <p>{{ onPhone() | translate }}</p>
      <ion-button expand="block" (click)="openBlinkingVerificationExternal()">
        {{ button() | translate }}
      </ion-button>
    } @else {
      <p>{{ onDesktop() | translate }}</p>
      <wz-qr-code [text]="address()" [name]="'data_verification' | translate" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--vx-space-3);
      justify-items: center;
    }

    p {
      justify-self: start;
      margin: 0;
    }

    ion-button {
      width: 100%;
      min-height: 52px;
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlinkingWayComponent {
  /** The provider's address for this player. */
  readonly url = input.required<string>();
  /** Text keys. */
  readonly onPhone = input('blinking_description');
  readonly onDesktop = input('blinking_description_desk');
  readonly button = input('fast_registration');
  /**
   * Emitted by the button only. A player who scans the code causes no event here, so a parent
   * can't rely on it to learn that the way was taken.
   */
  readonly opened = output();

  private readonly blinking = inject(BlinkingService);
  private readonly browser = inject(InAppBrowserService);
  protected readonly viewType = inject(ViewTypeService);
  /**
   * The service appends with an ampersand, so the url must already carry a query: "page?id=1"
   * becomes "page?id=1&redirectURL=…&params=status".
   */
  protected readonly address = computed(() => this.blinking.addressOf(this.url()));

  /**
   * The browser is called before the event goes out, as a parent may close the dialog around this
   * component in answer to it.
   */
  protected openBlinkingVerificationExternal(): void {
    this.browser.openExternalLinkInDefaultBrowser(this.address());
    this.opened.emit();
  }
}
