/*
 * Shows the leagues of the sport in the route, and on a switch the user's favourite matches of
 * that sport instead. The switch copies the favourite ids into a signal, and the request for the
 * favourites takes its ids from there. Each reply is kept together with the ids it was asked for,
 * so switching on again can tell whether the matches at hand still fit. Entering the page loads
 * both the leagues and the favourites anew.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, switchMap, take } from 'rxjs';
import { TranslationsService } from '../../../core/texts/translations.service';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { whileShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { FavoriteSwitchComponent } from '../../../offer/favorites/favorite-switch.component';
import { FilterParamsService } from '../../../offer/client/filter-params.service';
import { offerInTime } from '../../../offer/client/offer-in-time';
import { PrematchService } from '../../../offer/client/prematch.service';
import { TimelineContainerComponent } from '../../../offer/containers/timeline-container.component';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { BetPickGroupFilterComponent } from '../../../offer/filters/betpickgroup-filter.component';
import { BetPickGroupFilterDesktopComponent } from '../../../offer/filters/betpickgroup-filter-desktop.component';
import { LeagueListComponent } from '../../../offer/leagues/league-list.component';
import { scrollToLeague } from '../../../offer/leagues/scroll-to-league';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';

/** One sport, league by league, or the user's favourite matches of it. */
@Component({
  selector: 'wz-leagues',
  imports: [
    BasePage,
    BetPickGroupFilterComponent,
    BetPickGroupFilterDesktopComponent,
    FavoriteSwitchComponent,
    LeagueListComponent,
    OfferStateComponent,
    TimelineContainerComponent,
  ],
  templateUrl: './leagues.page.html',
  styleUrl: './leagues.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeaguesPage {
  readonly sportId = input<string>();

  protected readonly viewType = inject(ViewTypeService);
  private readonly favorites = inject(FavoriteService);
  private readonly filterParams = inject(FilterParamsService);
  private readonly prematch = inject(PrematchService);
  private readonly translations = inject(TranslationsService);

  protected readonly scrollToLeague = scrollToLeague();
  protected readonly sport = computed(() => this.sportId() ?? null);
  protected readonly getSport = computed(() => this.translations.getSportName(this.sportId() ?? ''));
  protected readonly column = signal(1);

  protected readonly favStarOn = signal(false);
  /** As they were when the user switched to them: a match that loses its star stays in view until then. */
  private readonly pmFavIdsArray = signal<number[]>([], { equal: hasSameIds });
  /**
   * A boolean on purpose: going from one filled list to another leaves it true, so whoever reads
   * it is not told of a change.
   */
  private readonly hasFavorites = computed(() => this.pmFavIdsArray().length > 0);
  /** Other favourites are still the same list, which stays in view until they are there. */
  private readonly favoriteIds = toObservable(this.pmFavIdsArray);
  /**
   * The initial value gives a filter at once, before the stream has emitted.
   */
  private readonly filter = toSignal(whileShown(this.filterParams.currentFilter), {
    initialValue: this.filterParams.selectedFilter,
  });
  protected readonly favoritesReply = offerInTime(this.filter, (lang, annex, filter) => {
    const sport = this.sport();
    // Without a sport or without favourites there is nothing to ask for.
    if (!sport || !this.hasFavorites()) return null;
    // The ids may change while a request runs; switchMap then drops it for one with the new ids.
    // That is why take(1) stands after it: placed before, it would hold on to the first ids, which
    // may be the old ones.
    return this.favoriteIds.pipe(
      switchMap((ids) =>
        this.prematch
          .getOfferForSportFavorite(lang, annex, sport, filter, ids)
          .pipe(map(({ esMatches }) => ({ ids, matches: esMatches ?? [] }))),
      ),
      take(1),
    );
  });
  /**
   * The ids travel with their matches; without a reply both are empty.
   */
  private readonly held = computed(() =>
    this.favoritesReply.hasValue() ? this.favoritesReply.value() : { ids: [], matches: [] },
  );
  protected readonly matches = computed(() => this.held().matches);
  /**
   * Anything but loading counts as empty when there are no matches, a failed request included.
   */
  protected readonly isEmpty = computed(
    () => this.favStarOn() && this.favoritesReply.status() !== 'loading' && this.matches().length === 0,
  );

  /**
   * Reading this before the view exists throws, so it is read on entering and not in the
   * constructor.
   */
  private readonly leagues = viewChild.required(LeagueListComponent);

  protected ionViewWillEnter(): void {
    this.leagues().loadLeagues();
    // With the switch off the ids are cleared, so the reload below asks for nothing. With it on,
    // the reload is needed even for unchanged ids, as the signal then reports no change.
    this.pmFavIdsArray.set(this.favStarOn() ? this.favorites.getFavoritePMIdsForOffer() : []);
    this.favoritesReply.reload();
  }

  protected updateShowFavorite(isOn: boolean): void {
    this.favStarOn.set(isOn);
    // Switching off keeps ids and matches, ready for switching on again.
    if (!isOn) return;
    this.pmFavIdsArray.set(this.favorites.getFavoritePMIdsForOffer());
    // Compared by identity, which works because the signal keeps its old array when the new one
    // has the same ids: after [7, 12], setting [12, 7] changes nothing.
    if (this.pmFavIdsArray() !== this.held().ids) this.favoritesReply.reload();
  }
}

/**
 * Order doesn't matter: [9, 10] and [10, 9] both become "10,9", as sort compares text. The copies
 * keep sort from reordering the arrays of the caller.
 */
const hasSameIds = (one: number[], other: number[]): boolean =>
  [...one].sort().join() === [...other].sort().join();
