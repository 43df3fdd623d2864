import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../../frame/base-page.component';
import { LastMinuteContainerComponent } from '../../../offer/containers/last-minute-container.component';
import { OfferFiltersComponent } from '../../../offer/filters/offer-filters.component';

/** The matches that start next. */
@Component({
  selector: 'wz-last-minute-offer',
  imports: [BasePage, LastMinuteContainerComponent, OfferFiltersComponent, TranslatePipe],
  template: `
    <wz-base-page showBack bottomBar>
      <div page-header class="page-head">
        <h1>{{ 'title.time_offer' | translate }}</h1>
        <wz-offer-filters [offer]="list.offer" [isEmpty]="list.isEmpty()" [location]="list.location" />
      </div>
      <wz-last-minute-container #list [offset]="50" />
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LastMinuteOfferPage {}
