/*
 * Lists the bonus matches by sport and can narrow them to the user's favourites. OfferBySport gets
 * two loaders, one for the sports and one for the matches of a sport, and the page reads the
 * matches and the status back from it. What it holds is narrowed here without a new request, and
 * the empty state is judged by what is left.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MatchListCategory, ProductListName } from '../../../core/analytics/match-list';
import { BasePage } from '../../../frame/base-page.component';
import { OfferBySport } from '../../../offer/client/offer-by-sport';
import { narrowed } from '../../../offer/client/match-query';
import { noneFound } from '../../../offer/client/none-found';
import { PrematchService } from '../../../offer/client/prematch.service';
import { FavoriteSwitchComponent } from '../../../offer/favorites/favorite-switch.component';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { OfferFiltersComponent } from '../../../offer/filters/offer-filters.component';
import { MatchListComponent } from '../../../offer/rows/match-list.component';
import { OfferStateComponent } from '../../../offer/rows/offer-state.component';

/** The most matches that the platform is asked for. */
const OFFSET = 50;

/** The matches that the operator gives bonus tips for. */
@Component({
  selector: 'wz-bonus-offer',
  imports: [
    BasePage,
    FavoriteSwitchComponent,
    MatchListComponent,
    OfferFiltersComponent,
    OfferStateComponent,
    TranslatePipe,
  ],
  templateUrl: './bonus-offer.page.html',
  styles: `
    .notice {
      margin: 0;
      padding: 0 var(--vx-space-3) var(--vx-space-1);
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }
    strong {
      color: var(--vx-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusOfferPage {
  private readonly favorites = inject(FavoriteService);
  /**
   * Must stand above offer: class fields are set in order, and the loaders given to offer read
   * this one.
   */
  private readonly prematch = inject(PrematchService);

  protected readonly category = MatchListCategory.BONUS_OFFER;
  protected readonly offer = new OfferBySport({
    list: ProductListName.BONUS,
    isRepeatMeasured: true,
    sports: (lang, annex) => this.prematch.getSportsForBonusMatches(lang, annex),
    // OFFSET goes along with every request for matches, while the sports are asked for without a
    // limit.
    matches: (lang, sport, annex) => this.prematch.getOfferBonusMatches(lang, sport, annex, OFFSET),
  });

  protected readonly favStarOn = signal(false);
  protected readonly matches = computed(() => {
    // With the switch off, null is passed instead of a set of ids, which is not the same as an
    // empty set of favourites.
    const favorites = this.favStarOn() ? this.favorites.getFavoritePMIds() : null;
    return narrowed(this.offer.matches(), '', favorites);
  });
  protected readonly isEmpty = noneFound(this.offer.status, this.matches);

  /**
   * Switching on only narrows what is already loaded. Switching off also reloads the offer, after
   * the signal has changed.
   */
  protected updateShowFavorite(isOn: boolean): void {
    this.favStarOn.set(isOn);
    if (!isOn) this.offer.reload();
  }
}
