import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { notEmpty } from '../../core/http/not-empty';
import { CategoryFilter, CategoryList, TimeFilter } from '../es-match';
import { OfferRequestService } from './offer-request.service';
import { Annex, generateFilterParams } from './time-filter';

/** The sports of the offer with the number of their matches. */
@Injectable({ providedIn: 'root' })
export class CategoriesService {
  private readonly requests = inject(OfferRequestService);

  getFilteredCategories(lang: string, annex: Annex, filter: TimeFilter): Observable<CategoryList> {
    return this.requests
      .get<CategoryList | null>([lang, 'categories', 's'], generateFilterParams(annex, filter))
      .pipe(notEmpty());
  }

  getCategoriesFilter(lang: string): Observable<CategoryFilter> {
    return this.requests.get<CategoryFilter | null>([lang, 'categoryFilter']).pipe(notEmpty());
  }

  /** Each sport carries its leagues of the tag as `children`. */
  getCategoriesForPromoTag(
    lang: string,
    annex: Annex,
    tag: string,
    filter: TimeFilter,
  ): Observable<CategoryList> {
    const params = { ...generateFilterParams(annex, filter), tag };
    return this.requests.get([lang, 'categories', 'tag', tag, 'gl'], params);
  }
}
