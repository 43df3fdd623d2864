import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { notEmpty } from '../../core/http/not-empty';
import { EsMatch, OfferListReply, TimeFilter } from '../es-match';
import { OfferRequestService } from './offer-request.service';
import { Annex, currentAnnex, generateFilterParams } from './time-filter';

/** By match id. */
export type TipTypesRequest = Record<string, { tipTypes: number[]; sport: string }>;

type List = 'top' | 'last_minute' | 'bonus';

/** Matches that have not started, asked for one list or one match at a time. */
@Injectable({ providedIn: 'root' })
export class PrematchService {
  private readonly http = inject(HttpClient);
  private readonly requests = inject(OfferRequestService);

  getMatchSpecial(lang: string, matchId: number | string): Observable<EsMatch> {
    return this.requests
      .get<EsMatch | null>([lang, 'match', matchId], generateFilterParams(currentAnnex(), null))
      .pipe(notEmpty());
  }

  getMatchSpecialByCode(lang: string, matchCode: number | string): Observable<EsMatch> {
    return this.requests
      .get<EsMatch | null>([lang, 'match-by-code', matchCode], generateFilterParams(currentAnnex(), null))
      .pipe(notEmpty());
  }

  /** `offset` is the greatest number of matches wanted, here and below. */
  getOfferTopMatches(
    lang: string,
    sport: string | null,
    annex: Annex,
    offset?: number,
  ): Observable<OfferListReply> {
    return this.getList('top', lang, sport, annex, offset);
  }

  getOfferLastMinuteMatches(
    lang: string,
    sport: string | null,
    annex: Annex,
    offset?: number,
  ): Observable<OfferListReply> {
    return this.getList('last_minute', lang, sport, annex, offset);
  }

  getOfferBonusMatches(
    lang: string,
    sport: string | null,
    annex: Annex,
    offset?: number,
  ): Observable<OfferListReply> {
    return this.getList('bonus', lang, sport, annex, offset);
  }

  getOfferSuperMatches(lang: string, annex: Annex): Observable<OfferListReply> {
    return this.requests.get([lang, 'super', 'mob'], { annex: String(annex) });
  }

  /** The matches that a super match is made of. For any other match the answer can be null. */
  getOfferForSuperMatch(lang: string, annex: Annex, matchCode: number): Observable<OfferListReply | null> {
    return this.requests.get([lang, 'super', 'match', matchCode, 'mob'], { annex: String(annex), matchCode });
  }

  getSportsForTopMatches(lang: string, annex: Annex): Observable<string[]> {
    return this.getSports('top', lang, annex);
  }

  getSportsForLastMinuteMatches(lang: string, annex: Annex): Observable<string[]> {
    return this.getSports('last_minute', lang, annex);
  }

  getSportsForBonusMatches(lang: string, annex: Annex): Observable<string[]> {
    return this.getSports('bonus', lang, annex);
  }

  /** `day` is "dd.MM.yyyy". */
  getOfferTimeMatches(lang: string, annex: Annex, day: string): Observable<OfferListReply> {
    return this.requests.get([lang, 'time', 'mob'], { annex: String(annex), date: day });
  }

  getOfferForSportFavorite(
    lang: string,
    annex: Annex,
    sport: string,
    filter: TimeFilter,
    matchIds: number[],
  ): Observable<OfferListReply> {
    const params = generateFilterParams(annex, filter);
    return this.requests.put([lang, 'sport', sport, 'favorite', 'mob'], params, matchIds);
  }

  getOfferForFavoriteMatches(
    lang: string,
    sport: string | null,
    annex: Annex,
    filter: TimeFilter | null,
    matchIds: number[],
  ): Observable<OfferListReply> {
    const params = { ...generateFilterParams(annex, filter), ...(sport && { sport }) };
    return this.requests.put([lang, 'favorite', 'matches', 'mob'], params, matchIds);
  }

  /** A failure reaches the caller as it came. */
  getMatchesForTipTypes(
    lang: string,
    request: TipTypesRequest,
  ): Observable<Partial<Record<string, EsMatch>>> {
    const address = this.requests.address([lang, 'matchMapForTipTypes']);
    const params = generateFilterParams(currentAnnex(), null);
    return this.http.put<Partial<Record<string, EsMatch>>>(address, request, { params });
  }

  private getList(
    list: List,
    lang: string,
    sport: string | null,
    annex: Annex,
    offset = 0,
  ): Observable<OfferListReply> {
    const params = { annex: String(annex), ...(sport && { sport }), ...(offset && { offset }) };
    return this.requests.get([lang, list, 'mob'], params);
  }

  private getSports(list: List, lang: string, annex: Annex): Observable<string[]> {
    return this.requests.get([lang, list, 'sports', 'mob'], { annex: String(annex) });
  }
}
