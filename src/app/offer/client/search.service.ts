import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, catchError, map, merge, Observable, of, Subject, switchMap } from 'rxjs';
import { EsMatch, OfferListReply } from '../es-match';
import { OfferRequestService } from './offer-request.service';

/** The search of the offer by text or match code. A page that is opened later finds what was typed before. */
@Injectable({ providedIn: 'root' })
export class SearchService {
  private readonly requests = inject(OfferRequestService);
  private readonly translate = inject(TranslateService);
  private readonly asked = new Subject<void>();
  private readonly results = new BehaviorSubject<EsMatch[] | null>(null);
  private readonly loading = new BehaviorSubject(false);
  private readonly failed = new BehaviorSubject(false);
  private readonly navTopSearch = new Subject<string>();
  private term: string | null = null;

  constructor() {
    // Names come in the language that they were asked for in.
    merge(this.asked, this.translate.onLangChange)
      .pipe(switchMap(() => (this.term === null ? of(null) : this.search(this.term))))
      .subscribe((found) => {
        this.results.next(found === 'failed' ? null : found);
        this.failed.next(found === 'failed');
        this.loading.next(false);
      });
  }

  /** A match code is searched at any length, other text from the third character on. */
  onSearchTermChange(text: string | null | undefined): void {
    const term = text?.trim() ?? '';
    const isSearched = term && (term.length > 2 || !Number.isNaN(Number(term)));
    this.term = isSearched ? term : null;
    this.searchAgain();
  }

  /** Asks for the last term again, after a failure. */
  searchAgain(): void {
    if (this.term !== null) this.loading.next(true);
    this.asked.next();
  }

  clearSearch(): void {
    this.onSearchTermChange(null);
  }

  /** Null means that nothing is searched, or that the search has failed. */
  getSearchResultAsObservable(): Observable<EsMatch[] | null> {
    return this.results.asObservable();
  }

  getLoadingAsObservable(): Observable<boolean> {
    return this.loading.asObservable();
  }

  getFailedAsObservable(): Observable<boolean> {
    return this.failed.asObservable();
  }

  /** The text in the top bar, by which a page filters the list that it shows. */
  updateNavTopSearch(text: string): void {
    this.navTopSearch.next(text);
  }

  getNavTopSarchAsObs(): Observable<string> {
    return this.navTopSearch.asObservable();
  }

  private search(term: string): Observable<EsMatch[] | 'failed'> {
    const lang = this.translate.getCurrentLang() ?? 'en';
    return this.requests.get<OfferListReply>('search/:term/mob', { lang, term }).pipe(
      map(({ esMatches }) => esMatches ?? []),
      catchError(() => of('failed' as const)),
    );
  }
}
