/*
 * Asks for the sports of the offer, for the choices of the time filter and for the leagues under a
 * tag. Each method only puts together a path and its values and hands them to the shared request
 * service; nothing is kept here, so callers hold the replies themselves.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CategoryFilter, CategoryList, TimeFilter } from '../es-match';
import { OfferRequestService } from './offer-request.service';
import { Annex, generateFilterParams } from './time-filter';

/** The sports of the offer with the number of their matches. */
@Injectable({ providedIn: 'root' })
export class CategoriesService {
  private readonly requests = inject(OfferRequestService);

  getFilteredCategories(lang: string, annex: Annex, filter: TimeFilter): Observable<CategoryList> {
    return this.requests.get('categories/s', { lang, ...generateFilterParams(annex, filter) });
  }

  getCategoriesFilter(lang: string): Observable<CategoryFilter> {
    return this.requests.get('categoryFilter', { lang });
  }

  /** Each sport carries its leagues of the tag as `children`. */
  getCategoriesForPromoTag(
    lang: string,
    annex: Annex,
    tag: string,
    filter: TimeFilter,
  ): Observable<CategoryList> {
    // `name` is there for the `:name` in the path, and `tag` carries the same text under a key of
    // its own. It stands after the filter's values, so none of them can replace it.
    const values = { lang, name: tag, ...generateFilterParams(annex, filter), tag };
    return this.requests.get('categories/tag/:name/gl', values);
  }
}
