/*
 * Lists the top matches by sport and narrows them by the search text and the favourites switch.
 * OfferBySport gets two callbacks that ask PrematchService, one for the sports and one for the
 * matches of a sport. What it holds then passes through the computed matches, so a typed word or a
 * turned switch works on matches that are already here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { MatchListCategory, ProductListName } from '../../../core/analytics/match-list';
import { whileShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { FavoriteSwitchComponent } from '../../../offer/favorites/favorite-switch.component';
import { narrowed } from '../../../offer/client/match-query';
import { OfferBySport } from '../../../offer/client/offer-by-sport';
import { noneFound } from '../../../offer/client/none-found';
import { PrematchService } from '../../../offer/client/prematch.service';
import { SearchService } from '../../../offer/client/search.service';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { OfferFiltersComponent } from '../../../offer/filters/offer-filters.component';
import { MatchListComponent } from '../../../offer/rows/match-list.component';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';

/** The most matches that the platform is asked for. */
const OFFSET = 70;

@Component({
  selector: 'wz-top-offer',
  imports: [
    BasePage,
    FavoriteSwitchComponent,
    MatchListComponent,
    OfferFiltersComponent,
    OfferStateComponent,
    TranslatePipe,
  ],
  templateUrl: './top-offer.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopOfferPage {
  private readonly favorites = inject(FavoriteService);
  private readonly prematch = inject(PrematchService);

  protected readonly category = MatchListCategory.TOP_OFFER;
  protected readonly offer = new OfferBySport({
    list: ProductListName.TOP,
    sports: (lang, annex) => this.prematch.getSportsForTopMatches(lang, annex),
    // The limit goes with each request for one sport; narrowing comes later, so a search looks
    // only through the matches that were asked for.
    matches: (lang, sport, annex) => this.prematch.getOfferTopMatches(lang, sport, annex, OFFSET),
  });

  protected readonly favStarOn = signal(false);
  private readonly search = inject(SearchService);
  /**
   * Starts with an empty text, so that matches can be computed before the search service has given
   * its first value.
   */
  private readonly queryString = toSignal(whileShown(this.search.getNavTopSarchAsObs()), {
    initialValue: '',
  });

  protected readonly matches = computed(() => {
    // The ids are asked for only while the switch is on; null stands for no narrowing by
    // favourites.
    const favorites = this.favStarOn() ? this.favorites.getFavoritePMIds() : null;
    // Blanks around the text do not count: " roma " narrows in the same way as "roma".
    return narrowed(this.offer.matches(), this.queryString().trim(), favorites);
  });
  /**
   * Goes by the narrowed matches and not by those of the offer, so a search that leaves nothing
   * over counts as well.
   */
  protected readonly isEmpty = noneFound(this.offer.status, this.matches);

  /**
   * Undoes both things that narrow the list here. The switch belongs to this page, while the text
   * belongs to SearchService and comes back through queryString. The offer itself is not touched.
   */
  protected showAll(): void {
    this.favStarOn.set(false);
    this.search.updateNavTopSearch('');
  }
}
