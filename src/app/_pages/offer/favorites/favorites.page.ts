/*
 * Shows the user's favourite matches grouped by sport. FavoriteHandlerService owns the matches;
 * its reload stream only says when to read them again, and the groups are computed from that
 * reading. The time filter comes from FilterParamsService, so that the page can tell whether a
 * filter is on and can set it back to all times.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { MatchListCategory } from '../../../core/analytics/match-list';
import { TranslationsService } from '../../../core/texts/translations.service';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { whileShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { FilterParamsService } from '../../../offer/client/filter-params.service';
import { ALL_TIMES } from '../../../offer/client/time-filter';
import { FavoriteHandlerService } from '../../../offer/favorites/favorite-handler.service';
import { BetPickGroupFilterDesktopComponent } from '../../../offer/filters/betpickgroup-filter-desktop.component';
import { MatchListComponent } from '../../../offer/rows/match-list.component';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';

/** The matches that the user has marked, sport by sport, as long as they can be bet on. */
@Component({
  selector: 'wz-favorites',
  imports: [
    BasePage,
    BetPickGroupFilterDesktopComponent,
    MatchListComponent,
    OfferStateComponent,
    TranslatePipe,
  ],
  templateUrl: './favorites.page.html',
  styles: `
    h2 {
      margin: 0;
      padding: var(--vx-space-3) var(--vx-space-3) var(--vx-space-1);
      font: var(--vx-weight-strong) var(--vx-type-body) var(--vx-font);
      background: var(--vx-surface-card);
    }
    wz-betpickgroup-filter-desktop {
      border-bottom: 1px solid var(--vx-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesPage {
  protected readonly handler = inject(FavoriteHandlerService);
  protected readonly translations = inject(TranslationsService);
  protected readonly viewType = inject(ViewTypeService);
  private readonly filterParams = inject(FilterParamsService);

  protected readonly category = MatchListCategory.FAVORITE;
  /**
   * The emitted value is dropped: an emission is just the cue to fetch the list from the handler.
   * Null stands for the time before the first cue and is treated as an empty list below.
   */
  private readonly favMatches = toSignal(
    whileShown(this.handler.getReloadFavMatchesAsObs()).pipe(map(() => this.handler.getFavoriteMatches())),
    { initialValue: null },
  );
  /**
   * Reading favMatches is what ties this to the reload stream. The sports are found first, because
   * the map is built from them, and their order is the order of the groups. A sport that the map
   * lacks gets an empty list instead of undefined.
   */
  protected readonly sports = computed(() => {
    const sports = this.handler.getSportsForFavoriteMatches(this.favMatches() ?? []);
    const matches = this.handler.getFavoriteMatchesMap(sports);
    return sports.map(({ sport }) => ({ sport, matches: matches?.get(sport) ?? [] }));
  });

  /**
   * Starts from the service's selected filter and not from null, as isFiltered reads its type
   * without a check.
   */
  private readonly filter = toSignal(whileShown(this.filterParams.currentFilter), {
    initialValue: this.filterParams.selectedFilter,
  });
  protected readonly isFiltered = computed(() => this.filter().type !== 'all');

  /**
   * Changes the filter in the shared service, not in this page; the signal above follows
   * currentFilter.
   */
  protected showAllTimes(): void {
    this.filterParams.changeFilter(ALL_TIMES);
  }
}
