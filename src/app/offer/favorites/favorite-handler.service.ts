/*
 * Turns every change that affects the favourites' offer (filter, readiness, marks, language, an
 * explicit request) into one stream of loads. Each trigger starts a load with the values of that
 * moment and drops the one still under way, so a late reply can't overwrite a newer one. Results
 * go into one subject, from which the getters and the reload signal are served. Beside it, the
 * status and the choice of the last successful load decide whether a failure is shown or the held
 * matches still serve.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  catchError,
  EMPTY,
  map,
  merge,
  Observable,
  of,
  Subject,
  switchMap,
  tap,
  withLatestFrom,
} from 'rxjs';
import type { Load } from '../../core/ui/load-state.component';
import { TranslationsService } from '../../core/texts/translations.service';
import { FilterParamsService } from '../client/filter-params.service';
import { PrematchService } from '../client/prematch.service';
import { currentAnnex, isSameTime } from '../client/time-filter';
import { EsMatch, TimeFilter } from '../es-match';
import { FavoriteSportEntry, matchesOfSport, sportsOf } from './favorite-matches';
import { FavoriteService } from './favorite.service';

/** What the matches were asked for with: others don't answer for them. */
interface Choice {
  language: string;
  filter: TimeFilter;
  ids: number[];
}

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

  private readonly status = signal<'loading' | 'resolved' | 'error'>('loading');
  /**
   * Set by successful loads only, and not cleared when the last favourite goes. Alone it therefore
   * doesn't prove that matches are held.
   */
  private heldFor?: Choice;

  /** How the last load went. One that fails leaves in view what was asked for in the same way. */
  readonly reply: Load = {
    status: this.status,
    error: computed(() =>
      this.status() === 'error' ? new Error('The favourite matches did not load') : undefined,
    ),
    reload: () => {
      this.loadFavoriteMatches();
      return true;
    },
  };

  /**
   * The triggers only say that something has changed. Readiness is taken separately, since the
   * others don't carry it, and the remaining values are read inside the load.
   */
  constructor() {
    merge(
      this.filterParams.currentFilter,
      this.favorites.getMatchFavoritesReadyAsObservable(),
      this.favorites.getMatchFavSizeChange(),
      this.translate.onLangChange,
      this.requested,
    )
      .pipe(
        withLatestFrom(this.favorites.getMatchFavoritesReadyAsObservable()),
        switchMap(([, isReady]) => this.load(isReady)),
      )
      .subscribe(this.matches);
  }

  loadFavoriteMatches(): void {
    this.requested.next();
  }

  /** Signals at once, and after every load. */
  getReloadFavMatchesAsObs(): Observable<void> {
    // A failed load puts nothing into the subject, so no signal follows it; a change to no
    // favourites does signal, with null held.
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
    // The lists are taken from the matches held now, in the order of the given sports. A sport
    // that has none any more gets an empty list.
    return new Map(sports.map(({ sport }) => [sport, matchesOfSport(this.matches.value ?? [], sport)]));
  }

  private load(isReady: boolean): Observable<EsMatch[] | null> {
    const ids = this.favorites.getFavoritePMIdsForOffer();
    if (ids.length === 0) {
      // Without ids nothing is asked for. Before the favourites are read, that means "not known
      // yet", so the status stays at loading; afterwards it means there are none.
      this.status.set(isReady ? 'resolved' : 'loading');
      return of(null);
    }
    const language = this.translate.getCurrentLang() ?? 'en';
    const choice = { language, filter: this.filterParams.selectedFilter, ids };
    // Worked out before the request: held matches that answer the same choice stay in view as
    // resolved while they are refreshed. The count guards against a choice left over from before
    // the list was emptied.
    const isHeld = this.getNumberOfFavoriteMatches() > 0 && isAnswered(choice, this.heldFor);
    this.status.set(isHeld ? 'resolved' : 'loading');
    return this.prematch.getOfferForFavoriteMatches(language, null, currentAnnex(), choice.filter, ids).pipe(
      map(({ esMatches }) => esMatches ?? null),
      tap(() => {
        // The choice is the one captured at the request. It and the status are set before the
        // matches reach the subject, so whoever is signalled finds all three in step.
        this.heldFor = choice;
        this.status.set('resolved');
      }),
      catchError(() => {
        // The error is caught inside the inner stream; further out it would end the subscription,
        // and no later trigger would load.
        if (!isHeld) this.status.set('error');
        return EMPTY; // The matches that are held stay.
      }),
    );
  }
}

/** A match that has been marked since is not among those held, however well the rest is known. */
const isAnswered = ({ language, filter, ids }: Choice, held?: Choice): boolean =>
  language === held?.language && isSameTime(filter, held.filter) && ids.every((id) => held.ids.includes(id));
