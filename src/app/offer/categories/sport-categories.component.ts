/*
 * Lists the sports that the offer has under the given time filter, the user's favourites first.
 * The filter input drives the request, and the sorted list is derived from its reply and from the
 * set of favourites, so a change of either reorders it without further calls. Taps go outwards: to
 * the favourites, to the measuring of steps, or to the shared time filter. The highlighted sport
 * comes from the route and not from a tap here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForward from 'icons/chevron-forward-outline.svg';
import rocketOutline from 'icons/rocket-outline.svg';
import star from 'icons/star.svg';
import starOutline from 'icons/star-outline.svg';
import { ProductListName } from '../../core/analytics/match-list';
import { UserSteps } from '../../core/analytics/user-steps';
import { RoutePath } from '../../core/navigation/route-path';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { IconComponent } from '../../core/ui/icon.component';
import { CategoriesService } from '../client/categories.service';
import { FilterParamsService } from '../client/filter-params.service';
import { offerInTime } from '../client/offer-in-time';
import { ALL_TIMES } from '../client/time-filter';
import { TimeFilter } from '../es-match';
import { KeroEvents } from '../extra-events/kero-events';
import { FavoriteService } from '../favorites/favorite.service';
import { favoritesFirst } from '../favorites/favorites-first';
import { sportIcon } from '../rows/sport-icons';
import { highlightedSport } from './highlighted-sport';

/** The sports that have matches in the chosen time, each leading to its leagues. */
@Component({
  selector: 'wz-categories-list',
  imports: [IconComponent, LoadStateComponent, RouterLink, TranslatePipe],
  templateUrl: './sport-categories.component.html',
  styleUrls: ['../../core/ui/list-row.css', './sport-categories.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportCategoriesComponent {
  /** Each new record asks again, also for the same choice. */
  readonly filterParams = input.required<TimeFilter | null>();

  protected readonly icons = { star, starOutline, chevronForward, extraEvents: rocketOutline };
  protected readonly sportIcon = sportIcon;
  protected readonly extraEventsPage = RoutePath.KERO_SPORTS;
  protected readonly kero = inject(KeroEvents);

  private readonly categories = inject(CategoriesService);
  private readonly favorites = inject(FavoriteService);
  private readonly filterParamsService = inject(FilterParamsService);
  private readonly steps = inject(UserSteps);

  /**
   * Has to run while the component is being constructed, as do the `inject` calls above, because
   * the function itself injects services.
   */
  protected readonly selectedSport = highlightedSport();
  protected readonly reply = offerInTime(this.filterParams, (lang, annex, filter) =>
    this.categories.getFilteredCategories(lang, annex, filter),
  );
  /**
   * Without a reply, or with one that has no `categories`, this is an empty list, so the template
   * can loop over it in any state.
   */
  protected readonly sports = computed(() =>
    favoritesFirst((this.reply.hasValue() && this.reply.value().categories) || [], this.favoriteSports()),
  );
  /**
   * An empty `sports` is not enough, as it is also empty before a reply has come. Asking for a
   * value first keeps loading and failure apart from an offer that really has no sports.
   */
  protected readonly isEmpty = computed(() => this.reply.hasValue() && this.sports().length === 0);

  protected favoriteSports(): ReadonlySet<string> {
    return this.favorites.sportFavoriteSet;
  }

  /**
   * A way out when the chosen time holds no sports. The change goes through the shared service, so
   * it also clears the league last opened there and reaches the other readers of the filter.
   */
  protected showAllTimes(): void {
    this.filterParamsService.changeFilter(ALL_TIMES);
  }

  protected tellChosen(sport: string): void {
    this.steps.tell({ kind: 'sport chosen', list: ProductListName.LEAGUE, sport });
  }

  protected updateFav(sport: string): void {
    this.favorites.addOrRemoveSportFavorite(sport);
  }
}
