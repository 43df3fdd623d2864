/*
 * Builds the path and the values for each question about matches and leaves the sending to
 * `OfferRequestService`, except for the tip types, which go straight to the REST client. Values
 * named in the path fill their place there, and the others travel in the query unless they are
 * null. The three lists share `getList` and `getSports`, which differ only by the name at the
 * start of the path. The annex comes from the caller or, for a single match and the tip types,
 * from the current parameter.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { EsMatch, OfferListReply, TimeFilter } from '../es-match';
import { OfferRequestService } from './offer-request.service';
import { Annex, currentAnnex, generateFilterParams } from './time-filter';

/** By match id. */
export type TipTypesRequest = Record<string, { tipTypes: number[]; sport: string }>;

/**
 * These names are themselves the first part of the path, as in `top/mob` and `top/sports/mob`, so
 * changing one changes the address that is asked.
 */
type List = 'top' | 'last_minute' | 'bonus';

/** Matches that have not started, asked for one list or one match at a time. */
@Injectable({ providedIn: 'root' })
export class PrematchService {
  private readonly api = inject(PlatformApi);
  private readonly requests = inject(OfferRequestService);

  /**
   * With a null filter only the annex is added: id 5 under annex A1 becomes `en/match/5?annex=A1`.
   */
  getMatchSpecial(lang: string, matchId: number | string): Observable<EsMatch> {
    return this.requests.get('match/:matchId', {
      lang,
      matchId,
      ...generateFilterParams(currentAnnex(), null),
    });
  }

  getMatchSpecialByCode(lang: string, matchCode: number | string): Observable<EsMatch> {
    const filter = generateFilterParams(currentAnnex(), null);
    return this.requests.get('match-by-code/:matchCode', { lang, matchCode, ...filter });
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
    return this.requests.get('super/mob', { lang, annex: String(annex) });
  }

  /** The matches that a super match is made of. For any other match the answer can be null. */
  getOfferForSuperMatch(lang: string, annex: Annex, matchCode: number): Observable<OfferListReply | null> {
    // The code is given under two names because a value that fills a place in the path is not
    // repeated in the query: 9 becomes `super/match/9/mob` by `code` and `matchCode=9` by the
    // other.
    const values = { lang, code: matchCode, annex: String(annex), matchCode };
    // `find` lets a null answer through, where `get` would apply `notEmpty` to it.
    return this.requests.find('super/match/:code/mob', values);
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
    // The day is sent as it comes. Unlike a date that passes through `generateFilterParams`, it is
    // given no year here, so it must already have one.
    return this.requests.get('time/mob', { lang, annex: String(annex), date: day });
  }

  getOfferForSportFavorite(
    lang: string,
    annex: Annex,
    sport: string,
    filter: TimeFilter,
    matchIds: number[],
  ): Observable<OfferListReply> {
    const values = { lang, sport, ...generateFilterParams(annex, filter) };
    return this.requests.put('sport/:sport/favorite/mob', matchIds, values);
  }

  getOfferForFavoriteMatches(
    lang: string,
    sport: string | null,
    annex: Annex,
    filter: TimeFilter | null,
    matchIds: number[],
  ): Observable<OfferListReply> {
    // An empty sport is turned into null as well, so that it is left out of the query. A filter of
    // 3 hours with sport S gives `annex=A1&hours=3&sport=S`, and the ids travel as the body.
    const values = { lang, ...generateFilterParams(annex, filter), sport: sport || null };
    return this.requests.put('favorite/matches/mob', matchIds, values);
  }

  /** A failure reaches the caller as it came. */
  getMatchesForTipTypes(
    lang: string,
    request: TipTypesRequest,
  ): Observable<Partial<Record<string, EsMatch>>> {
    // `OfferRequestService` would hand a failure to `handleError` first, so this call goes around
    // it and writes out the `/offer/:lang/` that the service would have added.
    const values = { lang, ...generateFilterParams(currentAnnex(), null) };
    return this.api.rest.put('/offer/:lang/matchMapForTipTypes', request, values);
  }

  private getList(
    list: List,
    lang: string,
    sport: string | null,
    annex: Annex,
    offset = 0,
  ): Observable<OfferListReply> {
    // `String` keeps a null annex in the query as "null", where a plain null would be dropped.
    // Dropping is what is wanted for the other two: a missing offset becomes 0 and then null, so
    // no limit is sent, while 70 goes out as `offset=70`.
    const values = { lang, annex: String(annex), sport: sport || null, offset: offset || null };
    return this.requests.get(`${list}/mob`, values);
  }

  private getSports(list: List, lang: string, annex: Annex): Observable<string[]> {
    return this.requests.get(`${list}/sports/mob`, { lang, annex: String(annex) });
  }
}
