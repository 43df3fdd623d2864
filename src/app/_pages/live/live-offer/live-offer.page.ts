import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { whileShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { ConnectionLostComponent } from '../../../live/filters/connection-lost.component';
import { LiveFilterComponent } from '../../../live/filters/live-filter.component';
import { LiveFilterService } from '../../../live/filters/live-filter.service';
import { LiveList } from '../../../live/filters/live-list';
import { LiveSportsComponent } from '../../../live/filters/live-sports.component';
import { LiveMatchListComponent } from '../../../live/rows/live-match-list.component';
import { isHeaderContainsQuery } from '../../../offer/client/match-query';
import { SearchService } from '../../../offer/client/search.service';
import { FavoriteSwitchComponent } from '../../../offer/favorites/favorite-switch.component';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { BetPickGroupFilterComponent } from '../../../offer/filters/betpickgroup-filter.component';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';

/** The most matches that the list holds. */
const OFFSET = 150;

/** Every running match in one list that moves by itself. On the desktop, the menu beside it narrows the list. */
@Component({
  selector: 'wz-live-offer',
  imports: [
    BasePage,
    BetPickGroupFilterComponent,
    ConnectionLostComponent,
    FavoriteSwitchComponent,
    LiveFilterComponent,
    LiveMatchListComponent,
    LiveSportsComponent,
    OfferStateComponent,
    TranslatePipe,
  ],
  templateUrl: './live-offer.page.html',
  styleUrl: './live-offer.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveOfferPage {
  private readonly favorites = inject(FavoriteService);
  private readonly filters = inject(LiveFilterService);
  private readonly search = inject(SearchService);

  protected readonly category = MatchListCategory.LIVE_OFFER;
  protected readonly viewType = inject(ViewTypeService);
  protected readonly list = new LiveList({
    offset: () => OFFSET,
    passes: (match) => {
      const query = this.queryString();
      if (!this.filters.isSearchTermEmpty(query) && !isHeaderContainsQuery(match, query)) return false;
      return !this.favStarOn() || this.favorites.getLMFavoriteSet().has(String(match.id));
    },
  });

  // Chosen here, or on another live screen since. What is chosen here goes well with a sport.
  protected readonly favStarOn = linkedSignal(
    toSignal(whileShown(this.filters.getFavoriteOnAsObservable()), { requireSync: true }),
  );
  private readonly queryString = linkedSignal(
    toSignal(whileShown(this.filters.getSearchTermAsObservable()), { requireSync: true }),
  );

  /** The text that the list was last narrowed by: without one, it grows by what was hidden and stays in place. */
  private readonly lastQuery = linkedSignal<string, string>({
    source: this.queryString,
    computation: (query, previous) => query.trim() || (previous?.value ?? ''),
  });
  protected readonly choice = computed(() => {
    return JSON.stringify([this.list.kind(), this.list.sport(), this.favStarOn(), this.lastQuery()]);
  });
  /** Every sport has markets of its own. */
  protected readonly column = linkedSignal({ source: this.list.sport, computation: () => 1 });

  constructor() {
    // What was typed beside the list of a wide window: here nothing would show it.
    if (this.viewType.isViewTypeMobile() && this.queryString()) this.filters.searchTerm('');
    whileShown(this.search.getNavTopSarchAsObs())
      .pipe(takeUntilDestroyed())
      .subscribe((text) => {
        this.queryString.set(text);
      });
  }

  protected showAll(): void {
    this.filters.resetAllFilters();
    this.favStarOn.set(false);
    this.queryString.set('');
    this.search.updateNavTopSearch('');
  }
}
