/*
 * Drives `SearchService` by typed terms and faked replies, and then checks the two functions that
 * match a query against a single match. `start` subscribes to results, failure and loading before
 * anything is typed and keeps the latest of each in `seen`, so a test can compare the whole state
 * after every step. `request` finds the open search for a term, which must be written as it stands
 * encoded in the address.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { startClient } from '../../../testing/core';
import { esMatch } from '../../../testing/offer';
import { isHeaderContainsQuery, isMatchContainsQuery } from './match-query';
import { SearchService } from './search.service';

describe('SearchService', () => {
  function start() {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const http = startClient();
    const service = TestBed.inject(SearchService);
    const seen: { codes?: number[] | null; failed?: boolean; loading?: boolean } = {};
    service.getSearchResultAsObservable().subscribe((found) => {
      // Null is kept apart from an empty list: `[]` means that a search found nothing, null that
      // there is no result to show.
      seen.codes = found?.map(({ matchCode }) => matchCode) ?? null;
    });
    service.getFailedAsObservable().subscribe((failed) => (seen.failed = failed));
    service.getLoadingAsObservable().subscribe((loading) => (seen.loading = loading));
    const request = (term: string) =>
      http.expectOne(({ url }) => url.endsWith(`/offer/en/search/${term}/mob`));
    return { http, service, seen, request };
  }

  it('searches for codes at any length and for text from three characters on', () => {
    const { http, service, seen, request } = start();
    // Two letters are too short, but the two digits of "12" below are a number and are searched at
    // once.
    service.onSearchTermChange('ab');
    http.expectNone(() => true);
    expect(seen).toEqual({ codes: null, failed: false, loading: false });
    service.onSearchTermChange('12');
    expect(seen.loading).toBe(true);
    request('12').flush({ esMatches: [esMatch({ matchCode: 12 })] });
    expect(seen).toEqual({ codes: [12], failed: false, loading: false });
    // The blanks are trimmed first, which leaves the three characters `a/b`, just enough for text;
    // the slash is then encoded so that it does not split the path.
    service.onSearchTermChange(' a/b ');
    request('a%2Fb').flush({ esMatches: null });
    expect(seen.codes).toEqual([]);
    service.onSearchTermChange('  ');
    expect(seen.codes).toBeNull();
  });

  it('drops the reply of an older term, and of a search that was cleared', () => {
    const { service, seen, request } = start();
    service.onSearchTermChange('abc');
    // Caught before the next term is typed, so that its cancelling can be seen afterwards.
    const older = request('abc');
    service.onSearchTermChange('abcd');
    expect(older.cancelled).toBe(true);
    const newer = request('abcd');
    // Clearing sends null through the same `switchMap` as a new term, which cancels the open
    // request and also ends the loading.
    service.clearSearch();
    expect([newer.cancelled, seen]).toEqual([true, { codes: null, failed: false, loading: false }]);
  });

  it('tells a page that opens later what has been found, and finds it again in another language', () => {
    const { http, service, request } = start();
    service.onSearchTermChange('abc');
    request('abc').flush({ esMatches: [esMatch({ home: 'Belgrade' })] });
    const names: (string | undefined)[] = [];
    // This subscriber comes after the reply and still gets "Belgrade" at once. The change of
    // language then asks for the same term without any typing, and the old names stay until the
    // new ones arrive.
    service.getSearchResultAsObservable().subscribe((found) => names.push(found?.[0]?.home));
    TestBed.inject(TranslateService).use('sr');
    http
      .expectOne(({ url }) => url.endsWith('/offer/sr/search/abc/mob'))
      .flush({ esMatches: [esMatch({ home: 'Beograd' })] });
    expect(names).toEqual(['Belgrade', 'Beograd']);
  });

  it('ends loading when a search fails, and searches again', () => {
    const { service, seen, request } = start();
    service.onSearchTermChange('abc');
    request('abc').flush('', { status: 500, statusText: 'Broken' });
    expect(seen).toEqual({ codes: null, failed: true, loading: false });
    // Works only because the error is caught inside the single search: had it reached the outer
    // stream, that would have ended and no further request would be sent.
    service.searchAgain();
    request('abc').flush({ esMatches: [esMatch({ matchCode: 5 })] });
    expect(seen).toEqual({ codes: [5], failed: false, loading: false });
  });
});

// Digits are compared with the start of the code, so "12" finds 125 but not 312. Text ignores case
// and has to begin where a word begins, also after a dot: "albans" finds "St.Albans", "bans" does
// not.
it.each([
  ['12', 125, true],
  ['12', 312, false],
  ['0', 0, false],
  ['roVERS', 1, true],
  ['city rov', 1, true],
  ['rovers b', 1, false],
  ['albans', 1, true],
  ['bans', 1, false],
])('"%s" finds match %d: %s', (query, matchCode, expected) => {
  const match = { matchCode, leagueName: 'First League', home: 'City Rovers B', away: 'St.Albans' };
  expect(isMatchContainsQuery(match, query)).toBe(expected);
});

// Looser than the table above: "2" is found in the middle of 123 and "lban" inside a word. "0"
// still does not find 101, and a leading blank is not trimmed away.
it.each([
  ['2', 123, true],
  ['4', 123, false],
  ['0', 101, false],
  ['OVER', 1, true],
  ['t l', 1, true],
  ['lban', 1, true],
  [' city', 1, false],
])('"%s" finds running match %d: %s', (query, matchCode, expected) => {
  const match = { matchCode, leagueName: 'First League', home: 'City Rovers B', away: 'St.Albans' };
  expect(isHeaderContainsQuery(match, query)).toBe(expected);
  // Without names only the code can match. The text rows all use code 1, so they must now find
  // nothing, while the digit rows keep their answer.
  expect(isHeaderContainsQuery({ matchCode }, query)).toBe(expected && matchCode !== 1);
});
