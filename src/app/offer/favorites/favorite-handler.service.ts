import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, catchError, EMPTY, map, merge, Observable, of, Subject, switchMap } from 'rxjs';
import { TranslationsService } from '../../core/texts/translations.service';
import { FilterParamsService } from '../client/filter-params.service';
import { PrematchService } from '../client/prematch.service';
import { currentAnnex } from '../client/time-filter';
import { EsMatch } from '../es-match';
import { FavoriteSportEntry, matchesOfSport, sportsOf } from './favorite-matches';
import { FavoriteService } from './favorite.service';

/** Keeps the current offer of the favourite matches, and arranges it for the favourites page. */
@Injectable({ providedIn: 'root' })
export class FavoriteHandlerService {
  private readonly favorites = inject(FavoriteService);
  private readonly filterParams = inject(FilterParamsService);
  private readonly prematch = inject(PrematchService);
  private readonly translate = inject(TranslateService);
  private readonly translations = inject(TranslationsService);
  private readonly requested = new Subject<void>();
  private readonly matches = new BehaviorSubject<EsMatch[] | null>(null);

  constructor() {
    merge(
      this.filterParams.currentFilter,
      this.favorites.getMatchFavoritesReadyAsObservable(),
      this.favorites.getMatchFavSizeChange(),
      this.requested,
    )
      .pipe(switchMap(() => this.load()))
      .subscribe(this.matches);
  }

  loadFavoriteMatches(): void {
    this.requested.next();
  }

  /** Signals at once, and after every load. */
  getReloadFavMatchesAsObs(): Observable<void> {
    return this.matches.pipe(map(() => undefined));
  }

  getFavoriteMatches(): EsMatch[] | null {
    return this.matches.value;
  }

  getNumberOfFavoriteMatches(): number {
    return this.matches.value?.length ?? 0;
  }

  getSportsForFavoriteMatches(matches: EsMatch[]): FavoriteSportEntry[] {
    return sportsOf(matches, (sport) => this.translations.getSportByKey(sport)?.sortValue);
  }

  getFavoriteMatchesMap(sports: FavoriteSportEntry[] | null): Map<string, EsMatch[]> | null {
    if (!sports) return null;
    return new Map(sports.map(({ sport }) => [sport, matchesOfSport(this.matches.value ?? [], sport)]));
  }

  private load(): Observable<EsMatch[] | null> {
    const ids = this.favorites.getFavoritePMIdsForOffer();
    if (ids.length === 0) return of(null);
    const language = this.translate.getCurrentLang() ?? 'en';
    return this.prematch
      .getOfferForFavoriteMatches(language, null, currentAnnex(), this.filterParams.selectedFilter, ids)
      .pipe(
        map(({ esMatches }) => esMatches ?? null),
        catchError(() => EMPTY), // The matches that are held stay.
      );
  }
}
