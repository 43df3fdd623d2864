/*
 * Shows a partner's page in a frame and, on request, turns the whole area into one button. With
 * isCovered the frame becomes inert and a see-through button over it takes the click to the
 * partner's games. Without it there is no button, and clicks reach the page in the frame.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutePath } from '../../core/navigation/route-path';
import { IframeComponent } from '../../core/outside/iframe.component';
import { OpenPages } from '../open-pages';
import { WidgetsService } from './widgets.service';

/** A partner's page in the place of the empty slip. */
@Component({
  selector: 'wz-ticket-banner',
  imports: [IframeComponent, TranslatePipe],
  template: `
    <wz-iframe
      hideCloseButton
      hideScrollBars
      [url]="widgets.ticketBannerFrameUrl()"
      [title]="'promo.heading_title' | translate"
      [attr.inert]="isCovered() ? '' : null"
    />
    @if (isCovered() && hasSlot()) {
      <button
        type="button"
        [attr.aria-label]="'promo_image.open' | translate"
        (click)="goToVuvorSlot()"
      ></button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 100%;
    }
    button {
      position: absolute;
      inset: 0;
      width: 100%;
      padding: 0;
      background: none;
      border: 0;
    }
    button:focus-visible {
      outline-offset: -4px;
    }
    wz-iframe:has(+ button:hover) {
      opacity: 0.5;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketBannerComponent {
  /** Whether a click leads to the partner's games. Else it is left to the page in the frame. */
  readonly isCovered = input(false, { transform: booleanAttribute });

  private readonly nav = inject(NavController);
  private readonly pages = inject(OpenPages);
  protected readonly widgets = inject(WidgetsService);
  /**
   * Anything but a plain true counts as no, so the button stays away until the page is known to be
   * open. A covered banner is then only a picture: the frame is inert and nothing lies over it to
   * click.
   */
  protected readonly hasSlot = computed(() => this.pages.isOpen(RoutePath.VUVOR_SLOT) === true);

  protected goToVuvorSlot(): void {
    // The same path that hasSlot asks about, so the button is there only while its target is open.
    // The two have to change together.
    void this.nav.navigateForward(RoutePath.VUVOR_SLOT);
  }
}
