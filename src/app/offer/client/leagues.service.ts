import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CategoryList, OfferListReply, TimeFilter } from '../es-match';
import { OfferRequestService } from './offer-request.service';
import { Annex, generateFilterParams } from './time-filter';

@Injectable({ providedIn: 'root' })
export class LeaguesService {
  private readonly requests = inject(OfferRequestService);

  getAllCategoryLeagues(
    lang: string,
    sport: string,
    annex: Annex,
    filter: TimeFilter,
  ): Observable<CategoryList> {
    return this.requests.get([lang, 'categories', 'sport', sport, 'l'], generateFilterParams(annex, filter));
  }

  getLeagueOffer(
    lang: string,
    sport: string,
    leagueId: string,
    annex: Annex,
    filter: TimeFilter,
  ): Observable<OfferListReply> {
    const path = [lang, 'sport', sport, 'league', leagueId, 'mob'];
    return this.requests.get(path, generateFilterParams(annex, filter));
  }
}
