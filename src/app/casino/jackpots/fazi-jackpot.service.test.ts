/*
 * Follows the polling of the jackpot feed on a fake clock: no request without a watcher, one
 * request shared by two, and a last answer that outlives failures. Each step relies on the time
 * that the steps before it have used up.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ProviderService } from '../../core/config/provider.service';
import { FaziJackpotService } from './fazi-jackpot.service';
import type { FaziJackpot } from './fazi-jackpots';

const FEED = 'https://feed.example/jackpots';
const answer = (JackpotValue: number) => ({
  Result: [{ JackpotType: 'Gold', JackpotValue, Currency: 'EUR' }],
});

it('asks the feed only while somebody watches, and lets a failure change nothing', () => {
  vi.useFakeTimers();
  const http = startClient({ icParams: { faziJackpotUrl: FEED, faziJackpotName: 'us & co' } }, [
    { provide: ProviderService, useValue: { isEnableProvider: () => true } },
  ]);
  const feed = TestBed.inject(FaziJackpotService).getFaziJackpotDataAsObs();
  const seen: FaziJackpot['JackpotValue'][] = [];
  const watch = () => feed.subscribe((result) => seen.push(result?.Result?.[0]?.JackpotValue));
  // Matching also takes the requests off the pending list, so each call tells only of those sent
  // since the last one.
  const asked = () => http.match(({ url }) => url === FEED);

  vi.advanceTimersByTime(20_000);
  expect(asked()).toEqual([]);
  const [first, second] = [watch(), watch()];
  vi.advanceTimersByTime(0);
  const [request, ...others] = asked();
  expect(others).toEqual([]);
  expect(request?.request.serializeBody()).toBe('Name=us%20%26%20co&Currencies=');
  expect(request?.request.headers.keys()).toEqual([]);
  request?.flush(answer(7));
  first.unsubscribe();

  // Neither answer has a Result. If one got through, the list below would hold another undefined.
  for (const failure of [null, {}]) {
    vi.advanceTimersByTime(5000);
    asked()[0]?.flush(failure);
  }
  vi.advanceTimersByTime(5000);
  asked()[0]?.error(new ProgressEvent('error'));
  second.unsubscribe();
  vi.advanceTimersByTime(2000);
  watch();
  // Two watchers start with nothing, both get the 7, and the late one is given the kept 7 at once.
  expect(seen).toEqual([undefined, undefined, 7, 7, 7]);
  // The last request went out 2000 ms before the new watcher came, so it waits the remaining 3000
  // of the 5000.
  vi.advanceTimersByTime(2900);
  expect(asked()).toEqual([]);
  vi.advanceTimersByTime(100);
  expect(asked()).toHaveLength(1);
});
