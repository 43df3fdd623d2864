/*
 * Checks which requests the offer services send, which year a day of the filter is given, and what
 * a new time filter does to the open league. Each row of the first table pairs a call with its
 * request written out as text; the shared body makes the call on a test client and builds the same
 * text from the request it catches. The date rows pass a fixed `today`, so their result does not
 * hang on the day of the run.
 */
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { startClient } from '../../../testing/core';
import { TimeFilter } from '../es-match';
import { CategoriesService } from './categories.service';
import { FilterParamsService } from './filter-params.service';
import { LeaguesService } from './leagues.service';
import { PrematchService } from './prematch.service';
import { generateFilterParams, withNearestYear } from './time-filter';

const ALL: TimeFilter = { type: 'all', child: null };
const HOURS: TimeFilter = { type: 'hour', child: 3 };

interface Services {
  prematch: PrematchService;
  categories: CategoriesService;
  leagues: LeaguesService;
}

// `getMatchSpecial` and `getMatchesForTipTypes` are given no annex, so their A1 comes from the
// parameter. A null sport leaves no trace in the query, while a null annex is sent as the text
// "null".
it.each<[sent: string, ask: (services: Services) => Observable<unknown>]>([
  ['GET en/match/5?annex=A1', ({ prematch }) => prematch.getMatchSpecial('en', 5)],
  ['GET en/top/mob?annex=A1', ({ prematch }) => prematch.getOfferTopMatches('en', null, 'A1')],
  [
    'GET en/top/mob?annex=null&sport=S&offset=70',
    ({ prematch }) => prematch.getOfferTopMatches('en', 'S', null, 70),
  ],
  ['GET en/bonus/sports/mob?annex=A1', ({ prematch }) => prematch.getSportsForBonusMatches('en', 'A1')],
  [
    'GET en/super/match/9/mob?annex=A1&matchCode=9',
    ({ prematch }) => prematch.getOfferForSuperMatch('en', 'A1', 9),
  ],
  [
    'PUT en/favorite/matches/mob?annex=A1&hours=3&sport=S [5]',
    ({ prematch }) => prematch.getOfferForFavoriteMatches('en', 'S', 'A1', HOURS, [5]),
  ],
  [
    'PUT en/matchMapForTipTypes?annex=A1 {"5":{"tipTypes":[1],"sport":"S"}}',
    ({ prematch }) => prematch.getMatchesForTipTypes('en', { 5: { tipTypes: [1], sport: 'S' } }),
  ],
  [
    'GET en/categories/tag/cup%2F..%3Fx/gl?annex=A1&tag=cup/..?x',
    ({ categories }) => categories.getCategoriesForPromoTag('en', 'A1', 'cup/..?x', ALL),
  ],
  [
    'GET en/sport/S%2Fx/league/a%23b/mob?annex=A1&hours=3',
    ({ leagues }) => leagues.getLeagueOffer('en', 'S/x', 'a#b', 'A1', HOURS),
  ],
])('sends %s', (sent, ask) => {
  const http = startClient({ parameterValueMap: { BOOK_ANNEX_CODE: { value: 'A1', level: 'ROOT' } } });
  ask({
    prematch: TestBed.inject(PrematchService),
    categories: TestBed.inject(CategoriesService),
    leagues: TestBed.inject(LeaguesService),
  }).subscribe();
  // Fails unless exactly one request is open, so a call that sends two is noticed as well.
  const { request } = http.expectOne(() => true);
  const own = request.params
    .keys()
    .filter((name) => !['locale', 'mobileVersion', 'desktopVersion'].includes(name));
  // `get` gives a value before it is encoded, which is why the tag row has `cup/..?x` in the query
  // but `cup%2F..%3Fx` in the path.
  const query = own.map((name) => `${name}=${request.params.get(name) ?? ''}`).join('&');
  const path = request.url.split('/offer/')[1] ?? '';
  const body = request.body === null ? '' : ` ${JSON.stringify(request.body)}`;
  expect(`${request.method} ${path}${query && `?${query}`}${body}`).toBe(sent);
});

// Months count from 0, so 11 is December. On 30 December 2026 the second of January is 3 days off
// in 2027 but 362 in 2026; on 1 January 2027 the last of December is nearest one day back, in
// 2026.
it.each([
  ['24.12.', new Date(2026, 11, 22), '24.12.2026'],
  ['02.01.', new Date(2026, 11, 30), '02.01.2027'],
  ['31.12.', new Date(2027, 0, 1), '31.12.2026'],
  ['29.02.', new Date(2028, 1, 28), '29.02.2028'],
])('completes %s on %s', (day, today, expected) => {
  expect(withNearestYear(day, today)).toBe(expected);
  expect(generateFilterParams('A1', { type: 'date', child: day }, today)).toEqual({
    annex: 'A1',
    date: expected,
  });
});

it('forgets the open league with every change of the time filter', () => {
  startClient();
  const service = TestBed.inject(FilterParamsService);
  const filters: TimeFilter[] = [];
  service.selectedLeagueId = '7';
  service.changeFilter(HOURS);
  // Subscribed only after the change and still told of it: `currentFilter` has to hand its latest
  // value to a late subscriber.
  service.currentFilter.subscribe((filter) => filters.push(filter));
  expect([service.selectedLeagueId, filters]).toEqual([null, [HOURS]]);
});
