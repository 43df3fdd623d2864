/*
 * Renders a dialog of translated texts with the support contacts from the configuration. It takes
 * no inputs and closes without data, so the opener learns nothing from the way it was closed. The
 * withdrawal service supplies the function that opens it along with an outcome whose code is
 * `NOT_VERIFIED`. From here the player can go to the identity page, write, call or just close.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { UserSteps } from '../../core/analytics/user-steps';
import { AppConfig } from '../../core/config/app-config';
import { RoutePath } from '../../core/navigation/route-path';
import { RouteTable } from '../../core/navigation/route-table.service';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { Overlays } from '../../core/overlays/overlays.service';

/** Says that money can leave only an account that is verified, and who helps. */
@Component({
  selector: 'wz-payment-error-modal',
  imports: [IonButton, RouterLink, TranslatePipe],
  template: `
    <h2>{{ 'withdrawal.dialog_header' | translate }}</h2>
    <p>{{ 'withdrawal_verify_account_error' | translate }}</p>
    @if (routes.has(path.USER_IDENTITY)) {
      <p>
        {{ 'global.click' | translate }}
        <a [routerLink]="path.USER_IDENTITY" (click)="close()">{{ 'ipay.here' | translate }}</a>
        {{ 'global.for_identity_verification' | translate }}.
      </p>
    }
    <p>
      {{ 'withdrawal_contact_info_1' | translate }}, {{ 'withdrawal_contact_info_2' | translate }}
      <a [href]="'mailto:' + config.icParams.support_mail">{{ config.icParams.support_mail }}</a>
      {{ 'withdrawal_contact_info_3' | translate }}
      <a [href]="'tel:' + config.icParams.support_telephone" (click)="tellCall()">{{
        config.icParams.support_telephone
      }}</a>
    </p>
    <p>{{ 'withdrawal_thanks' | translate }}</p>
    <ion-button expand="block" color="light" (click)="close()">{{ 'global.ok' | translate }}</ion-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--vx-space-3);
      padding: var(--vx-space-4);
      background: var(--vx-surface-overlay);
    }

    h2,
    p {
      margin: 0;
    }

    h2 {
      font: var(--vx-weight-strong) var(--vx-type-title) var(--vx-font);
    }

    a {
      color: var(--vx-text);
    }

    a[href^='tel:'] {
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentErrorModalComponent {
  private readonly overlays = inject(Overlays);
  private readonly steps = inject(UserSteps);
  /**
   * A template reaches only members of its class, so the shared configuration and the route names
   * are held here.
   */
  protected readonly config = AppConfig;
  protected readonly path = RoutePath;
  /**
   * Asked before the identity link is drawn, so an installation without that route shows no link
   * to it.
   */
  protected readonly routes = inject(RouteTable);

  constructor() {
    closeWithSession();
  }

  /**
   * Serves the OK button and the identity link alike; without it on the link, the navigation would
   * leave the modal to be closed by something else. Nothing here waits for the closing, hence the
   * dropped promise.
   */
  protected close(): void {
    void this.overlays.dismissModal();
  }

  /**
   * Runs beside the browser's own handling of the `tel:` link, which goes ahead, and leaves the
   * dialog open. When no number is configured, an empty string is reported.
   */
  protected tellCall(): void {
    this.steps.tell({ kind: 'phone tapped', phoneNumber: this.config.icParams.support_telephone ?? '' });
  }
}
