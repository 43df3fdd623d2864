/*
 * Shows a button for each of two networks that the sharing service offers, and hands the ticket's
 * address to that service on a tap. Where neither is offered, the host stays without buttons. The
 * component keeps no state of its own beyond its input.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import logoFacebook from 'icons/logo-facebook.svg';
import logoTwitter from 'icons/logo-twitter.svg';
import { SocialSharingService } from '../core/outside/social-sharing.service';
import { IconComponent } from '../core/ui/icon.component';

/** Shares a ticket's public address on the networks that the operator has set up. */
@Component({
  selector: 'wz-ticket-networks',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    @if (sharing.isOffered('facebook')) {
      <ion-button
        color="light"
        size="small"
        [attr.aria-label]="'share.facebook' | translate"
        (click)="shareFacebook()"
      >
        <wz-icon slot="icon-only" [svg]="icons.logoFacebook" />
      </ion-button>
    }
    @if (sharing.isOffered('twitter')) {
      <ion-button
        color="light"
        size="small"
        [attr.aria-label]="'share.twitter' | translate"
        (click)="shareTwitter()"
      >
        <wz-icon slot="icon-only" [svg]="icons.logoTwitter" />
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--vx-space-2);
    }

    ion-button {
      min-width: var(--vx-small);
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketNetworksComponent {
  /**
   * Read at the moment of the tap, so an address that has changed since the first rendering is the
   * one that is shared.
   */
  readonly address = input.required<string>();

  /**
   * The template can reach members of the class but not the module's imports, so the icons are
   * held here.
   */
  protected readonly icons = { logoFacebook, logoTwitter };
  protected readonly sharing = inject(SocialSharingService);

  protected shareFacebook(): void {
    // `void` marks the result as deliberately not awaited: nothing here depends on how the sharing
    // ends.
    void this.sharing.shareUrlViaFacebook(this.address(), false);
  }

  protected shareTwitter(): void {
    void this.sharing.shareViaTwitter(this.address(), false);
  }
}
