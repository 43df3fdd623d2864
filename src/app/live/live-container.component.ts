/*
 * Puts the live screen together: the sport filter, a market filter on mobile, the notice of a lost
 * connection and the matches. One `LiveList`, created here, feeds them all. A chosen sport passes
 * through `LiveFilterService` back into `list.sport`, which narrows the matches and sets the
 * column back to 1. The same service resets the filters when the empty state asks to show all.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { MatchListCategory } from '../core/analytics/match-list';
import { ViewTypeService } from '../core/view/view-type.service';
import { BetPickGroupFilterComponent } from '../offer/filters/betpickgroup-filter.component';
import { MarketsInRow } from '../offer/rows/markets-in-row';
import { OfferStateComponent } from '../offer/rows/offer-state.component';
import { ConnectionLostComponent } from './filters/connection-lost.component';
import { LiveFilterService } from './filters/live-filter.service';
import { LiveList } from './filters/live-list';
import { LiveSportsComponent } from './filters/live-sports.component';
import { LiveMatchListComponent } from './rows/live-match-list.component';

/** The first running matches, of the sport and kind that are chosen on the live screens. */
@Component({
  selector: 'wz-live-container',
  imports: [
    BetPickGroupFilterComponent,
    ConnectionLostComponent,
    LiveMatchListComponent,
    LiveSportsComponent,
    OfferStateComponent,
  ],
  providers: [MarketsInRow],
  template: `
    <div class="filters">
      <wz-live-sports [list]="list" />
      @if (viewType.isViewTypeMobile()) {
        <wz-betpickgroup-filter
          page="MOBILE_LIVE_TOP"
          location="live-container"
          [sport]="list.sport()"
          (columnOutput)="column.set($event)"
        />
      }
      <wz-connection-lost [text]="list.wsError()" />
    </div>
    <wz-offer-state
      [offer]="list.state"
      [isEmpty]="list.isEmpty()"
      [emptyText]="list.emptyText()"
      [isFiltered]="list.isFiltered()"
      [loadingCount]="offset()"
      (showAll)="filters.resetAllFilters()"
    >
      <wz-live-match-list [matches]="list.matches()" [column]="column()" [category]="category" />
    </wz-offer-state>
  `,
  styles: `
    :host {
      display: block;
      background: var(--vx-surface-card);
    }
    .filters {
      border-bottom: 1px solid var(--vx-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveContainerComponent {
  /** The most matches that are shown. */
  readonly offset = input.required<number>();
  /** Whether it is a section of the home page, which shows two markets. */
  readonly isHome = input(false, { transform: booleanAttribute });

  protected readonly category = MatchListCategory.LIVE;
  protected readonly filters = inject(LiveFilterService);
  protected readonly viewType = inject(ViewTypeService);
  /**
   * `LiveList` calls `inject`, `toSignal` and `effect`, so it has to be created in an injection
   * context such as this initializer. It gets the input itself and not its value, because a
   * required input has none yet at this point; the list reads it when `matches` is computed. With
   * an offset of 5 and 12 matches that pass, the first 5 are shown. No `passes` is given, so only
   * the filters shared by the live screens apply.
   */
  protected readonly list = new LiveList({ offset: this.offset });
  /** Every sport has markets of its own. */
  protected readonly column = linkedSignal({ source: this.list.sport, computation: () => 1 });

  constructor() {
    // The component provides its own `MarketsInRow`, so the limit holds for this section and
    // doesn't reach other lists on the page. It is passed as a function because `isHome` isn't
    // bound yet in the constructor. `Infinity` means no limit.
    inject(MarketsInRow).limit(() => (this.isHome() ? 2 : Infinity));
  }
}
