/*
 * Tests ResultsService against a faked HTTP backend, a stubbed socket and a subject that stands in
 * for pushed results. Each test starts with a running visit that has already asked for today, so
 * it first takes that request with asked() and answers it. From then on it chooses, pushes or
 * moves the clock, and compares what is listed as a short text. The live offer knows match 2 only,
 * which decides what counts as running throughout.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, Subject } from 'rxjs';
import { startClient } from '../../testing/core';
import { PlatformTime } from '../core/platform-time';
import { WebsocketService } from '../core/socket/websocket.service';
import { MessageDispatcherService, ResultMessage } from '../live/message-dispatcher.service';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import { FavoriteService } from '../offer/favorites/favorite.service';
import { dayText, resultDays } from './result-days';
import type { ResultsReply, WireResultRow } from './result-row';
import { ResultsService } from './results.service';

const [today, yesterday, before] = resultDays(new Date()).map(dayText) as [string, string, string];

/**
 * The change comes last, so even an undefined in it replaces the default, as a missing status
 * needs.
 */
const row = (matchCode: number, change: Partial<WireResultRow> = {}): WireResultRow => ({
  id: matchCode,
  matchCode,
  sport: 'S',
  sportToken: '01',
  home: `Home ${matchCode}`,
  away: 'Away',
  kickOffTime: Date.now(),
  status: 0,
  resultsType: 'ES',
  matchResult: { mc: matchCode, hs: { FULLTIME: 0 }, as: { FULLTIME: 0 } },
  ...change,
});

/**
 * Groups the rows by sport, as the platform does. Without rows the map is empty, which is still a
 * valid answer.
 */
const reply = (...rows: WireResultRow[]): ResultsReply => ({
  resultsMap: Object.fromEntries(
    [...new Set(rows.map(({ sport }) => sport))].map((sport) => [
      sport,
      rows.filter((one) => one.sport === sport),
    ]),
  ),
});

let http: HttpTestingController;
let results: ResultsService;
const pushes = new Subject<ResultMessage>();

/**
 * Also a check: expectOne throws unless exactly one open request fits.
 */
const asked = (day: string, language = 'en'): TestRequest =>
  http.expectOne(({ url }) => url.endsWith(`/results/${language}/day/${day}`));
const push = (type: ResultMessage['type'], ...data: unknown[]): void => {
  pushes.next({ type, data });
};

/** "S: 1 2*, T: 3", with a star at what is final. */
async function listed(): Promise<string> {
  // The service holds its view in a BehaviorSubject, so the first value is the present one.
  const map = await firstValueFrom(results.getResultMapAsObservable());
  const sports = await firstValueFrom(results.getSportsAsObservable());
  return sports
    .map((sport) => {
      const rows = map?.[sport]?.map(({ matchCode, status }) => `${matchCode}${status === 1 ? '*' : ''}`);
      return `${sport}: ${rows?.join(' ') ?? ''}`;
    })
    .join(', ');
}
const selectedSport = () => firstValueFrom(results.getSelectedSportAsObservable());

function start(): void {
  const socket = { subscribeOnRMQResultsTopics: vi.fn(), unsubscribeOnRMQResultsTopics: vi.fn() };
  http = startClient({}, [{ provide: WebsocketService, useValue: socket }]);
  const dispatcher = TestBed.inject(MessageDispatcherService);
  vi.spyOn(dispatcher, 'getResultSubject').mockReturnValue(pushes);
  // Connected before init(), because the service skips the state it finds and takes only a later
  // true as a return.
  dispatcher.setConnected(true);
  // Makes match 2 run although its row is open; other open rows need status 6 for that.
  const running = { liveResults: { a: { mc: 2, lct: Date.now() } } };
  TestBed.inject(LiveMessageProcessorService).handleInitMessage(running, false);
  results = TestBed.inject(ResultsService);
  results.init();
}

beforeEach(start);

afterEach(() => {
  // Ends the subscription to the pushes, which all tests share, so that an earlier service no
  // longer hears them.
  results.destorySubscriptions();
});

it('starts with what runs today, and lists a whole day sport by sport', async () => {
  // Match 3 runs by its status, and match 2 by the live offer, since a missing status is read as
  // open. Match 1 is open but unknown there, so it is left out at first. T comes before S because
  // its token is lower, 00 against 01.
  asked(today).flush(
    reply(row(3, { sport: 'T', sportToken: '00', status: 6 }), row(1), row(2, { status: undefined })),
  );
  expect(await listed()).toBe('T: 3, S: 2');

  results.updateSelectedDay(today);
  // Listed from what is held of today, before the new request is answered.
  expect(await listed()).toBe('T: 3, S: 1 2');
  expect(await selectedSport()).toBe('T');

  results.updateQueryString('home 1');
  expect(await listed()).toBe('S: 1');
  // The query leaves T without rows, so the selection moves to the first sport that has some.
  expect(await selectedSport()).toBe('S');
});

it('asks for the platform’s today, whatever day the device has', () => {
  asked(today);
  // Puts the platform's clock a day ahead while the device keeps its own.
  TestBed.inject(PlatformTime).learn(Date.now() + 86_400_000);
  results.init();
  asked(dayText(new Date(Date.now() + 86_400_000)));
});

it('follows the calendar: what runs is today’s, and a chosen day stays', async () => {
  // One minute before midnight, so that the two minutes below lead into the 25th.
  vi.useFakeTimers({ now: new Date(2026, 11, 24, 23, 59), toFake: ['Date', 'performance', 'setTimeout'] });
  // The service from beforeEach has already used the real clock, so everything is built again
  // under the fake one.
  TestBed.resetTestingModule();
  start();
  asked('24.12.2026.').flush(reply(row(2)));
  await vi.advanceTimersByTimeAsync(120_000);
  asked('25.12.2026.').flush(reply(row(2)));
  expect(await listed()).toBe('S: 2');

  results.updateSelectedDay('25.12.2026.');
  asked('25.12.2026.').flush(reply(row(1), row(2)));
  const selected = () => firstValueFrom(results.getSelectedDayAsObservable());
  // The days on offer are today and the two before. On the 26th and 27th the 25th is still among
  // them; on the 28th they are 28, 27 and 26, so the choice falls back to today.
  for (const expected of ['25.12.2026.', '25.12.2026.', '28.12.2026.']) {
    await vi.advanceTimersByTimeAsync(86_400_000);
    expect(await selected()).toBe(expected);
  }
});

it('never shows one day under another', async () => {
  asked(today).flush(reply(row(2)));
  results.updateSelectedDay(yesterday);
  const late = asked(yesterday);
  // Today's rows go as soon as another day is asked for, not only when its answer comes.
  expect(await listed()).toBe('');
  results.updateSelectedDay(before);
  expect(late.cancelled).toBe(true);

  vi.spyOn(console, 'error').mockReturnValue();
  // The first load of a day is not tried again by itself, so the failure shows at once. Only a
  // refresh of a held day is repeated.
  asked(before).error(new ProgressEvent('error'));
  expect(await listed()).toBe('');
  expect(await firstValueFrom(results.getHasFailedAsObservable())).toBe(true);

  results.loadAgain();
  asked(before).flush(reply(row(5, { status: 1 })));
  expect(await listed()).toBe('S: 5*');
  expect(await firstValueFrom(results.getHasFailedAsObservable())).toBe(false);
});

it('shows a pushed result at once, and leaves the match in its place until something is chosen', async () => {
  // Match 4 is held but not listed, since it doesn't run.
  asked(today).flush(reply(row(2), row(4)));
  // An official message that is still open changes nothing in a row that isn't official yet.
  push('OFFICIAL_RESULT', row(2, { status: 0, home: 'Not yet' }));
  expect(await listed()).toBe('S: 2');
  // Match 2 stays listed although it no longer runs, because a push changes rows without filtering
  // them. Match 99 is not held and is not added.
  push('OFFICIAL_RESULT', row(2, { status: 1, resultsType: 'OFFICIAL' }), row(99, { status: 1 }));
  expect(await listed()).toBe('S: 2*');

  results.updateLive(today);
  // Choosing filters anew, and now the final match 2 drops out.
  expect(await listed()).toBe('');
  results.updateSelectedDay(today);
  // Scores reach only rows of type "ES". Match 4 takes its 3, while match 2 has become official
  // and ignores the 9.
  push('ES_RESULT', { mc: 4, hs: { CURRENT_SCORE: 3 } }, { mc: 2, hs: { CURRENT_SCORE: 9 } });
  const map = await firstValueFrom(results.getResultMapAsObservable());
  expect(map?.S?.map(({ matchResult }) => matchResult?.homeStat?.CURRENT_SCORE)).toEqual([undefined, 3]);
});

it('loads the day anew after a break and in another language, with the same sport', async () => {
  asked(today).flush(reply());
  results.updateSelectedDay(today);
  const tennis = row(3, { sport: 'T', sportToken: '02' });
  asked(today).flush(reply(row(1), tennis));
  results.updateSelectedSport('T');

  const dispatcher = TestBed.inject(MessageDispatcherService);
  dispatcher.setConnected(false);
  dispatcher.setConnected(true);
  const request = asked(today);
  // A refresh leaves the held rows in view until its answer is there.
  expect(await listed()).toBe('S: 1, T: 3');
  // The answer may be older than what is pushed while it is under way.
  push('OFFICIAL_RESULT', { ...tennis, status: 1 });
  // The answer still has match 3 as open, but the push kept since the request is applied on top of
  // it, hence its star. The star of match 1 comes from the answer itself.
  request.flush(reply(row(1, { status: 1 }), tennis));
  expect(await listed()).toBe('S: 1*, T: 3*');

  TestBed.inject(TranslateService).use('sr');
  // Pushes are gathered afresh for each request, so the earlier one is not applied here and match
  // 3 is open again.
  asked(today, 'sr').flush(reply(row(1), tennis));
  expect(await listed()).toBe('S: 1, T: 3');
  // A refresh keeps the chosen sport as long as it has rows; otherwise S, the first, would be
  // selected.
  expect(await selectedSport()).toBe('T');
});

it('lists favourites of the day of their kick-off', async () => {
  const kickOffTime = Date.now() - 86_400_000;
  asked(today).flush(reply(row(1), row(7, { kickOffTime })));
  results.updateSelectedDay(today);
  const favorites = TestBed.inject(FavoriteService);
  await favorites.initFavorites();
  // Turns the day's text into the key of the favourites: "23.12.2026." splits into 23, 12, 2026
  // and an empty part, which is dropped, and reversed gives "2026-12-23".
  favorites.addOrRemoveMatchFavorite(yesterday.split('.').filter(Boolean).reverse().join('-'), '7');
  results.updateShowFavorite(true);
  // Match 7 is in today's list but is looked up under yesterday, the day of its kick-off.
  expect(await listed()).toBe('S: 7');
});
