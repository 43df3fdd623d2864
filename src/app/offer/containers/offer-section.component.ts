import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { StaleNoticeComponent } from '../../core/ui/stale-notice.component';
import { noneFound } from '../client/none-found';
import { OfferBySport } from '../client/offer-by-sport';
import { OfferFiltersComponent } from '../filters/offer-filters.component';
import { LoadingRowsComponent } from '../rows/loading-rows.component';
import { MarketsInRow } from '../rows/markets-in-row';
import { MatchListComponent } from '../rows/match-list.component';
import { OfferStateComponent } from '../rows/offer-state.component';

/** One list of the offer with its own choice of sport and market, as a part of a page. */
@Component({
  selector: 'wz-offer-section',
  imports: [
    LoadingRowsComponent,
    MatchListComponent,
    OfferFiltersComponent,
    OfferStateComponent,
    StaleNoticeComponent,
  ],
  providers: [MarketsInRow],
  template: `
    @if (isHome()) {
      <wz-offer-filters [offer]="offer()" [isEmpty]="isEmpty()" [location]="location()" />
    }
    <wz-offer-state [offer]="offer()" [isEmpty]="isEmpty()" [loadingCount]="loadingCount()">
      <div class="rows">
        <wz-match-list
          #list
          [matches]="matches()"
          [choice]="offer().choice()"
          [isMixed]="!offer().selectedSport()"
          [column]="offer().column()"
          [category]="category()"
        />
        @if (list.isJoining()) {
          <wz-loading-rows [count]="matches().length" />
        }
      </div>
      @if (offer().isStale()) {
        <wz-stale-notice text="message.offer_stale" (action)="offer().reload()" />
      }
    </wz-offer-state>
  `,
  styles: `
    :host {
      display: block;
      background: var(--vx-surface-card);
    }
    /* The rows join the page over those in waiting, which hold the place of what follows. */
    .rows {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-items: start;
    }
    .rows > * {
      grid-area: 1 / 1;
    }
    wz-match-list {
      z-index: 1;
    }
    /* The markets of a single sport are named by the filters. */
    :host(.mixed) {
      --rows-head: 33px;
    }
    wz-offer-filters {
      border-bottom: 1px solid var(--vx-line);
    }
  `,
  host: { '[class.mixed]': '!offer().selectedSport()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfferSectionComponent {
  readonly offer = input.required<OfferBySport>();
  readonly category = input.required<MatchListCategory>();
  /** Keeps the ids of its filters apart from those of other lists on the page. */
  readonly location = input.required<string>();
  readonly loadingCount = input.required<number>();
  /** The most matches that are shown, whatever the platform sends. */
  readonly most = input(Infinity);
  /**
   * Whether it is a section of the home page, which shows one market. A page of its own has the filters in its
   * head, where they stay in view.
   */
  readonly isHome = input(false, { transform: booleanAttribute });

  protected readonly matches = computed(() => this.offer().matches().slice(0, this.most()));
  protected readonly isEmpty = noneFound(() => this.offer().status(), this.matches);

  constructor() {
    inject(MarketsInRow).limit(() => (this.isHome() ? 1 : Infinity));
  }
}
