/*
 * Renders a heading, the accepted brands and a short explanation, followed by whatever content the
 * parent projects. A brand with an address becomes a button that opens it in the default browser,
 * one without is plain text. The component holds no state of its own and leaves the help to its
 * parent.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { CardBrand } from './card-brands';

/** Which cards a firm takes, some leading to a page that tells about them, and how to pay with them. */
@Component({
  selector: 'wz-card-info',
  imports: [TranslatePipe],
  template: `
    <h2>{{ heading() | translate }}</h2>
    <div class="brands">
      @for (brand of brands(); track brand) {
        @if (brand.address) {
          <button type="button" (click)="browser.openExternalLinkInDefaultBrowser(brand.address)">
            {{ brand.name }}
          </button>
        } @else {
          <span>{{ brand.name }}</span>
        }
      }
    </div>
    <p>
      {{ 'payment.order_data' | translate }} {{ 'online.payment.specification.rules' | translate }}
      <button type="button" class="text-button" (click)="help.emit()">
        {{ 'profile.way_of_payment_by_card_help' | translate }}
      </button>
    </p>
    <ng-content />
  `,
  styleUrl: './card-info.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardInfoComponent {
  /** A text key. */
  readonly heading = input('profile.payin_way_of_payment');
  /**
   * Rows are tracked by object identity, so passing the same brand objects again keeps their
   * elements.
   */
  readonly brands = input.required<readonly CardBrand[]>();
  /**
   * Emitted when the help button is tapped.
   */
  readonly help = output();

  /**
   * Protected, not private, because the template calls it.
   */
  protected readonly browser = inject(InAppBrowserService);
}
