/*
 * Gathers what the template needs for the tree: the current filter, the promo tags, and the count
 * and mark of the favourites. The filter's categories are loaded by the child
 * `CategoriesFilterComponent`, which this component sets going once after its first render. After
 * that the signals follow the services by themselves.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForward from 'icons/chevron-forward-outline.svg';
import star from 'icons/star.svg';
import { map } from 'rxjs';
import { RoutePath } from '../../core/navigation/route-path';
import { IconComponent } from '../../core/ui/icon.component';
import { CategoriesFilterComponent } from '../../offer/categories/categories-filter.component';
import { PromoTagLeaguesComponent } from '../../offer/categories/promo-tag-leagues.component';
import { promoTags } from '../../offer/categories/promo-tags';
import { SportCategoriesComponent } from '../../offer/categories/sport-categories.component';
import { FilterParamsService } from '../../offer/client/filter-params.service';
import { FavoriteHandlerService } from '../../offer/favorites/favorite-handler.service';
import { NavService } from '../../core/navigation/nav.service';
import { RouteTable } from '../../core/navigation/route-table.service';

/** The offer by time and sport, with the user's favourite matches. */
@Component({
  selector: 'wz-offer-tree',
  imports: [
    CategoriesFilterComponent,
    IconComponent,
    PromoTagLeaguesComponent,
    RouterLink,
    SportCategoriesComponent,
    TranslatePipe,
  ],
  templateUrl: './offer-tree.component.html',
  styleUrl: '../../core/ui/list-row.css',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-2);
    }
    .card {
      overflow: hidden;
      border-radius: var(--vx-radius-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfferTreeComponent {
  protected readonly icons = { star, chevronForward };
  protected readonly path = RoutePath;
  protected readonly tags = promoTags;
  /**
   * The current filter has to be there on subscription, or `requireSync` throws while the
   * component is being created.
   */
  protected readonly selectedFilter = toSignal(inject(FilterParamsService).currentFilter, {
    requireSync: true,
  });

  private readonly favorites = inject(FavoriteHandlerService);
  private readonly nav = inject(NavService);
  /**
   * Looked up once. It must stay above `favoriteCount`, whose first value is computed during its
   * own initialisation; further down, this would still be undefined then and the count would start
   * at 0.
   */
  private readonly hasFavoritesPage = inject(RouteTable).has(RoutePath.FAVORITES);
  private readonly route = toSignal(this.nav.getCurrentRouteUrlAsObservable());
  /**
   * False until the first route is known, and for a URL that has anything after the path of the
   * favourites.
   */
  protected readonly isFavoritesSelected = computed(() => this.route()?.currentRoute === RoutePath.FAVORITES);
  /**
   * What the observable emits is ignored and serves as a signal to ask the service for the number
   * again. Without a page of favourites the count is 0, whatever is marked.
   */
  protected readonly favoriteCount = toSignal(
    this.favorites
      .getReloadFavMatchesAsObs()
      .pipe(map(() => (this.hasFavoritesPage ? this.favorites.getNumberOfFavoriteMatches() : 0))),
    { requireSync: true },
  );

  /**
   * Reading a required query before the view exists throws, so it can't be used directly in the
   * constructor.
   */
  private readonly filter = viewChild.required(CategoriesFilterComponent);

  constructor() {
    // Waits for the first render, when the child is there to be called. It runs once, so later
    // changes of the filter don't pass through here.
    afterNextRender(() => {
      this.filter().loadFilterData(true);
    });
  }
}
