/*
 * Answers the requests of ToolbarService by hand and records the captions of each list that it
 * publishes. The requests come in steps: load starts one and returns it, and only when that is
 * flushed with sports or leagues do those for names and for matches exist to be asked for.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ToolbarItem } from './toolbar-item';
import { ToolbarService } from './toolbar.service';

const league = (LEAGUE_ID: string, LEAGUE_CODE: string): ToolbarItem => ({
  type: 'LEAGUE',
  params: { LEAGUE_ID, LEAGUE_CODE, LEAGUE_SPORT: 'S' },
  caption: 'League',
});
const tennis: ToolbarItem = { type: 'SPORT', params: { SPORT_ID: 'T' }, caption: 'Tennis' };
const poker: ToolbarItem = { type: 'POKER', caption: 'Poker' };

function start() {
  const http = startClient({ parameterValueMap: { BOOK_ANNEX_CODE: { value: 'A1', level: 'ROOT' } } });
  const service = TestBed.inject(ToolbarService);
  const published: string[] = [];
  service.getDesktopToolbarConfiguration().subscribe((items) => {
    published.push(items.map(({ caption }) => caption).join());
  });
  const asked = (part: string) => http.expectOne(({ url }) => url.includes(part));
  const load = (language: string) => {
    service.pollToolbarConfigForDesktopWithResourceId(language);
    return asked('/getToolbarConfigForDesktopResourceId.json');
  };
  return { http, service, published, asked, load };
}

it('names sports and leagues in the language, and asks which have matches', () => {
  const { published, asked, load } = start();
  load('sr').flush([tennis, league('7', 'L1'), tennis, league('8', 'L2'), poker]);
  const names = asked('/translate/sr/getTranslatedSportsAndLeagues');
  // Tennis is in the list twice and is sent twice for its name, but only once in the question
  // about matches.
  expect(names.request.body).toEqual({
    sports: ['T', 'T'],
    leagues: [
      { leagueId: '7', leagueCode: 'L1', leagueSport: 'S', annex: 'A1' },
      { leagueId: '8', leagueCode: 'L2', leagueSport: 'S', annex: 'A1' },
    ],
  });
  const matches = asked('/offer/sr/isExistSportsAndLeagues');
  expect(matches.request.body).toEqual({ leagueIds: ['7', '8'], sportTypes: ['T'] });
  // Names of leagues are looked up by code. L2 has none, and the key 8 is only its id, so that
  // entry keeps its caption.
  names.flush({ sports: { T: 'Tenis' }, leagues: { L1: 'Liga', '8': 'Not by its id' } });
  expect(published).toEqual(['Tenis,Liga,Tenis,League,Poker']);
});

it('lets no late answer of an earlier load through, and keeps what it has when one fails', () => {
  const { http, service, published, asked, load } = start();
  load('en').flush([tennis]);
  const late = asked('/translate/en/');
  // The entries are there, but they count as answered only once their names have come or failed.
  expect(service.hasAnswered()).toBe(false);
  const next = load('sr');
  expect(late.cancelled).toBe(true);
  // Poker needs neither a name nor matches, so the list is published at once, with no further
  // request.
  next.flush([poker]);
  expect([published, service.hasAnswered()]).toEqual([['Poker'], true]);

  load('sr').flush([tennis]);
  // Without the names the new list is dropped as a whole, and Poker stays.
  asked('/translate/sr/').flush(null, { status: 500, statusText: 'Failed' });
  asked('/offer/sr/').flush(null);
  load('sr').flush(null, { status: 500, statusText: 'Failed' });
  expect(published).toEqual(['Poker']);
  // A null reply is an answer, unlike a failure: it stands for an empty list, whose captions join
  // to an empty string.
  load('sr').flush(null);
  expect(published).toEqual(['Poker', '']);
  http.verify({ ignoreCancelled: true });
});
