/*
 * Shows the map of shops in a page frame with a back button and a bottom bar. The type of view
 * decides two things: on desktop there is a heading and the map handles gestures greedily,
 * elsewhere the heading is left out and the option is null.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ViewTypeService } from '../../../../core/view/view-type.service';
import { BasePage } from '../../../../frame/base-page.component';
import { ShopsMapComponent } from '../../../../payments/maps/shops-map.component';

/** Where money can be paid in and out with cash, for visitors too. */
@Component({
  selector: 'wz-google-maps-page',
  imports: [BasePage, ShopsMapComponent],
  template: `
    <wz-base-page showBack bottomBar [heading]="isDesktop() ? 'profile.payin_on_location' : undefined">
      <div class="content">
        <wz-shops-map [options]="{ gestureHandling: isDesktop() ? 'greedy' : null }" />
      </div>
    </wz-base-page>
  `,
  styles: `
    .content {
      padding: var(--vx-space-2);
    }

    wz-shops-map {
      --vx-map-height: 60vh;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GoogleMapsPage {
  private readonly viewType = inject(ViewTypeService);
  /**
   * A plain function, so the view type is read afresh whenever the template is checked.
   */
  protected readonly isDesktop = (): boolean => this.viewType.getViewTypeValue() === 'DESKTOP';
}
