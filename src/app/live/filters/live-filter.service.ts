/*
 * Holds the whole filter choice as one record in a BehaviorSubject. The setters work out which
 * fields a choice replaces or clears and publish through `change`; the getters read single fields,
 * either at once or as a stream from `streamOf`. `displayLiveMatch` applies the kind alone, so
 * sport, favourites and search text are left to whoever lists the matches.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, map, Observable } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ViewTypeService } from '../../core/view/view-type.service';
import { LiveFilterKind, LiveMatchHeader } from '../store/live-records';

interface LiveFilters {
  kind: LiveFilterKind;
  /** Sport code. */
  sport: string | null;
  favoriteOn: boolean;
  searchTerm: string;
}

/**
 * Leaves out `kind`, so spreading it clears the other three choices and keeps the kind. It has to
 * be spread before the field being set, or it would overwrite that field.
 */
const NOTHING_CHOSEN = { sport: null, favoriteOn: false, searchTerm: '' };

/**
 * What the user has narrowed the live offer to, on every live screen alike. Sport, favourites and search text
 * exclude each other.
 */
@Injectable({ providedIn: 'root' })
export class LiveFilterService {
  private readonly viewType = inject(ViewTypeService);
  private readonly filters = new BehaviorSubject<LiveFilters>({
    kind: LiveFilterKind.ALL,
    ...NOTHING_CHOSEN,
  });

  /**
   * Choosing the current kind again does nothing, so the sport or text chosen under it survives.
   */
  updateFilter(kind: LiveFilterKind): void {
    if (kind !== this.filters.value.kind) this.change({ kind, ...NOTHING_CHOSEN });
  }

  /**
   * An empty code is stored as null. Null is never stopped by the early return, so it clears
   * favourites and search text even when no sport was chosen.
   */
  updateSelectedSport(sport: string | null): void {
    if (sport && sport === this.filters.value.sport) return;
    this.change({ ...NOTHING_CHOSEN, sport: sport || null });
  }

  /**
   * Switching on clears sport and text, but switching off touches nothing else: with sport 'S'
   * chosen, false leaves 'S' in place.
   */
  setFavoriteOn(favoriteOn: boolean): void {
    this.change(favoriteOn ? { ...NOTHING_CHOSEN, favoriteOn } : { favoriteOn });
  }

  /**
   * Blank text ends favourites but keeps the sport, so emptying the search box does not lose it.
   */
  searchTerm(searchTerm: string): void {
    this.change(
      this.isSearchTermEmpty(searchTerm)
        ? { searchTerm, favoriteOn: false }
        : { ...NOTHING_CHOSEN, searchTerm },
    );
  }

  resetAllFilters(): void {
    this.change({ kind: LiveFilterKind.ALL, ...NOTHING_CHOSEN });
  }

  getSelectedLiveFilterAsObservable(): Observable<LiveFilterKind> {
    return this.streamOf('kind');
  }

  getSelectedLiveFilterAsValue(): LiveFilterKind {
    return this.filters.value.kind;
  }

  getSelectedSportAsObservable(): Observable<string | null> {
    return this.streamOf('sport');
  }

  getSelectedSportAsValue(): string | null {
    return this.filters.value.sport;
  }

  getFavoriteOnAsObservable(): Observable<boolean> {
    return this.streamOf('favoriteOn');
  }

  getFavoriteOnAsValue(): boolean {
    return this.filters.value.favoriteOn;
  }

  getSearchTermAsObservable(): Observable<string> {
    return this.streamOf('searchTerm');
  }

  isSearchTermEmpty(term: string | null | undefined): boolean {
    return !term?.trim();
  }

  /** Whether the match passes the selected kind. */
  displayLiveMatch(header: LiveMatchHeader): boolean {
    // There is no default, so a new kind needs a case of its own here, or the result would be
    // undefined.
    switch (this.filters.value.kind) {
      case LiveFilterKind.ALL:
        return true;
      case LiveFilterKind.LMT:
        return header.hasLmt;
      case LiveFilterKind.STREAM:
        return !!header.streamSource;
      case LiveFilterKind.BET_BUILDER:
        return this.isBetBuilder(header);
    }
  }

  /** Whether the outside builder can combine bets on the match. */
  isBetBuilder({ sport, externalId }: LiveMatchHeader): boolean {
    return this.isBetBuilderEnabled() && sport === 'S' && !!externalId?.startsWith('BA_');
  }

  /** Each view type has a switch of its own. */
  isBetBuilderEnabled(): boolean {
    const { exeBetBuilderEnabled, exeBetBuilderEnabledMobile } = AppConfig.icParams;
    // Only the exact text 'true' switches the builder on; a missing value leaves it off.
    return (this.viewType.isViewTypeDesktop() ? exeBetBuilderEnabled : exeBetBuilderEnabledMobile) === 'true';
  }

  /**
   * Publishes a new record in which the fields not named in `change` keep their values.
   */
  private change(change: Partial<LiveFilters>): void {
    this.filters.next({ ...this.filters.value, ...change });
  }

  /** Reads the current state: a listener may have changed it again before the next one hears of it. */
  private streamOf<K extends keyof LiveFilters>(name: K): Observable<LiveFilters[K]> {
    // If a listener turns 'S' into 'T' during delivery, the outer round reads 'T' here too, and
    // `distinctUntilChanged` drops the repeat. As it compares after the `map`, changes to other
    // fields stay silent on this stream.
    return this.filters.pipe(
      map(() => this.filters.value[name]),
      distinctUntilChanged(),
    );
  }
}
