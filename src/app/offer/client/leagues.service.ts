/*
 * Asks for the leagues of one sport, and for the matches of one of those leagues. Both methods
 * join the time filter's values to their own and leave the sending to the shared request service;
 * no reply is held here.
 */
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
    // The key `sport` has to match the `:sport` in the path below.
    const values = { lang, sport, ...generateFilterParams(annex, filter) };
    return this.requests.get('categories/sport/:sport/l', values);
  }

  getLeagueOffer(
    lang: string,
    sport: string,
    leagueId: string,
    annex: Annex,
    filter: TimeFilter,
  ): Observable<OfferListReply> {
    // Both `sport` and `leagueId` are named in the path, so renaming a key here means renaming its
    // placeholder too.
    const values = { lang, sport, leagueId, ...generateFilterParams(annex, filter) };
    return this.requests.get('sport/:sport/league/:leagueId/mob', values);
  }
}
