/*
 * Tests the marks as they are stored, and the offer loaded for them. The first group writes
 * through one service, reads the device text back and starts a second service on it, or changes
 * the text from outside. The second group answers the handler's requests one by one and watches
 * signals, matches and status. Favourites are initialised before the handler is created, so it
 * starts out ready and, with no marks, asks for nothing.
 */
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { betPickGroup, esMatch } from '../../../testing/offer';
import { DeviceStore } from '../../core/device/device-store';
import { FilterParamsService } from '../client/filter-params.service';
import { favoriteDay } from './favorite-day';
import { FavoriteHandlerService } from './favorite-handler.service';
import { matchesOfSport, sportsOf } from './favorite-matches';
import { FavoriteService } from './favorite.service';
import { readArrangedGroups, readFavoriteToken, writeFavoriteToken } from './favorite-token';

/**
 * Counts calendar days, not spans of 24 hours, and takes noon, so a clock change can't push the
 * result onto a neighbouring date.
 */
const day = (daysFromToday: number): string => {
  const now = new Date();
  return favoriteDay(
    new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysFromToday, 12).getTime(),
  );
};

describe('FavoriteService', () => {
  it('keeps marks on the device and finds them at the next start, without the old days', async () => {
    startClient();
    const device = TestBed.inject(DeviceStore);
    const before = TestBed.inject(FavoriteService);
    await before.initFavorites();
    before.addOrRemoveMatchFavorite(day(-3), '1');
    before.addOrRemoveMatchFavorite(day(-1), '2');
    before.addOrRemoveMatchFavorite(day(0), '3');
    before.addOrRemoveMatchFavorite(day(1), '4');
    // The second call takes the mark back. It was the only id of that day, so the day itself is
    // missing from the stored text.
    before.addOrRemoveMatchFavorite(day(1), '4');
    before.addOrRemoveSportFavorite('S');
    before.addOrRemovePMGroupFavorite('S', '10');
    before.updateGroupFavoriteList([
      { ...betPickGroup(11, []), orderNumber: 1, favorite: true },
      { ...betPickGroup(10, []), orderNumber: 2, favorite: false },
    ]);
    // The day three days back is still stored: old days go at the next start, not when a mark is
    // made.
    expect(await device.get('m-fav')).toBe(`#${day(-3)};1#${day(-1)};2#${day(0)};3`);
    expect(await device.get('pg-fav')).toBe('#S;11,T,1;10,F,2');

    // Injecting again would return the instance that already has the marks in memory. A new one
    // must get them from the device.
    const after = TestBed.runInInjectionContext(() => new FavoriteService());
    const ready: boolean[] = [];
    after.getMatchFavoritesReadyAsObservable().subscribe((value) => ready.push(value));
    await after.initFavorites();
    expect(ready).toEqual([false, true]);
    // Yesterday's match 2 is still a favourite, but only today's 3 is asked for in the offer. The
    // ids are text on the device and numbers here.
    expect([after.getFavoritePMIds(), after.getFavoritePMIdsForOffer()]).toEqual([new Set([2, 3]), [3]]);
    // Group 10 was marked on its own and then arranged with "F". The two are kept apart, so the
    // mark survives.
    expect([after.sportFavoriteSet.has('S'), after.isPMGroupFav('S', '10')]).toEqual([true, true]);
    expect(after.groupFavoriteMap.get('S')?.get('11')).toEqual({ order: 1, favorite: true });
    // The shortened list is written back at the start, not just held in memory.
    expect(await device.get('m-fav')).toBe(`#${day(-1)};2#${day(0)};3`);
  });

  it('adds to what another tab has marked meanwhile', async () => {
    startClient();
    const favorites = TestBed.inject(FavoriteService);
    await favorites.initFavorites();
    let changes = 0;
    favorites.getMatchFavSizeChange().subscribe(() => changes++);
    favorites.addOrRemoveMatchFavorite(day(0), '1');

    const device = TestBed.inject(DeviceStore);
    await device.set('m-fav', `#${day(0)};1;2`);
    // A browser sends storage events to other tabs only, so the write above raises none here and
    // the event is dispatched by hand.
    window.dispatchEvent(new StorageEvent('storage', { key: '__zorb-mobile/_ionickv/m-fav' }));
    // Marked right after the event, without a wait: neither this mark nor the other tab's 2 may
    // get lost.
    favorites.addOrRemoveMatchFavorite(day(0), '3');
    await settled();
    expect([changes, favorites.getFavoritePMIdsForOffer()]).toEqual([3, [1, 2, 3]]);
    expect(await device.get('m-fav')).toBe(`#${day(0)};1;2;3`);
  });

  // Values of the wrong type yield no entries. In the last text the groups have no place: "10" and
  // "11,T" give NaN, which is not above 0, so sport S remains with no groups.
  it.each<[key: string, damaged: unknown]>([
    ['s-fav', 7],
    ['s-fav', { 0: 'S' }],
    ['m-fav', [5]],
    ['pg-fav', true],
    ['pg-fav', '#S;10;11,T'],
  ])('takes a damaged value for none, and marks on (%s: %j)', async (key, damaged) => {
    startClient();
    await TestBed.inject(DeviceStore).set(key, damaged);
    const favorites = TestBed.inject(FavoriteService);
    await favorites.initFavorites();
    favorites.addOrRemoveSportFavorite('T');
    favorites.addOrRemoveMatchFavorite(day(0), '1');
    expect([...favorites.sportFavoriteSet]).toEqual(['T']);
    expect(favorites.getFavoritePMIdsForOffer()).toEqual([1]);
    expect(favorites.groupFavoriteMap.get('S')?.size ?? 0).toBe(0);
  });

  it('reads back what it has written, and no day without ids', () => {
    const token = '#2026-03-01;5;6#2026-03-02;7';
    expect(writeFavoriteToken(readFavoriteToken(token))).toBe(token);
    expect(readFavoriteToken('#2026-03-01').size).toBe(0);
    // Unlike a day without ids, a sport without arranged groups keeps its key.
    expect([...readArrangedGroups('#S#T;5,F,1').keys()]).toEqual(['S', 'T']);
  });
});

describe('FavoriteHandlerService', () => {
  it('follows favourites and filter, and applies the newest reply only', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const http = startClient();
    const favorites = TestBed.inject(FavoriteService);
    await favorites.initFavorites();
    const handler = TestBed.inject(FavoriteHandlerService);
    let signals = 0;
    handler.getReloadFavMatchesAsObs().subscribe(() => signals++);
    http.expectNone(() => true);
    // The one signal is the subject's present value, given on subscribing; nothing has been loaded
    // yet.
    expect([signals, handler.getNumberOfFavoriteMatches()]).toEqual([1, 0]);

    favorites.addOrRemoveMatchFavorite(day(0), '5');
    const older = http.expectOne(({ body }) => String(body) === '5');
    TestBed.inject(FilterParamsService).changeFilter({ type: 'hour', child: 3 });
    // The filter change starts a new load, and that cancels the request still open for the old
    // filter.
    expect(older.cancelled).toBe(true);
    http.expectOne(({ params }) => params.get('hours') === '3').flush({ esMatches: [esMatch()] });
    expect([signals, handler.getNumberOfFavoriteMatches()]).toEqual([2, 1]);

    handler.loadFavoriteMatches();
    http.expectOne(() => true).flush('', { status: 500, statusText: 'Broken' });
    // The failure before this gave no signal. Removing the only favourite gives the third, and
    // empties the matches without a request.
    favorites.addOrRemoveMatchFavorite(day(0), '5');
    await settled();
    expect([signals, handler.getFavoriteMatches()]).toEqual([3, null]);
  });

  it('tells a failed load from having none, and keeps what the same request has brought', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const http = startClient();
    const favorites = TestBed.inject(FavoriteService);
    await favorites.initFavorites();
    const handler = TestBed.inject(FavoriteHandlerService);
    const states = [handler.reply.status()];
    // Expects exactly one open request, answers it and notes the status that results.
    const answer = (status: number) => {
      const reply = status === 200 ? { esMatches: [esMatch()] } : null;
      http.expectOne(() => true).flush(reply, { status, statusText: 'Answer' });
      states.push(handler.reply.status());
    };
    favorites.addOrRemoveMatchFavorite(day(0), '5');
    answer(500);
    handler.reply.reload();
    answer(200);
    // The same choice has been answered before, so the failure that follows leaves the status at
    // resolved.
    handler.reply.reload();
    answer(500);
    // Match 6 is not among those held, so this failure shows as an error. Once 6 is removed, the
    // reply for 5 covers the choice again, and the next failure doesn't show.
    favorites.addOrRemoveMatchFavorite(day(0), '6');
    answer(500);
    favorites.addOrRemoveMatchFavorite(day(0), '6');
    answer(500);
    // A new filter makes the held matches no answer, although the ids are the same.
    TestBed.inject(FilterParamsService).changeFilter({ type: 'hour', child: 3 });
    answer(500);
    expect(states).toEqual(['resolved', 'error', 'resolved', 'resolved', 'error', 'resolved', 'error']);
  });

  it('orders sports as the sport list does, and matches by time, league and code', () => {
    const matches = ['X', 'B', 'A', 'S', 'S'].map((sport) => esMatch({ sport }));
    // A and B share place 2 and fall back to their codes; X has no place and comes last.
    const orders: Partial<Record<string, number>> = { S: 1, A: 2, B: 2 };
    const sports = sportsOf(matches, (sport) => orders[sport]);
    expect(sports.map(({ sport, results }) => sport + String(results))).toEqual(['S2', 'A1', 'B1', 'X1']);
    const match = (matchCode: number, kickOffTime: number, leagueToken: string) =>
      esMatch({ matchCode, kickOffTime, leagueToken });
    // Time goes first, so 4 is last. At time 1, league "a" puts 2 ahead, and within "b" the code
    // puts 1 before 3.
    const sorted = matchesOfSport(
      [match(4, 2, 'a'), match(3, 1, 'b'), match(2, 1, 'a'), match(1, 1, 'b')],
      'S',
    );
    expect(sorted.map(({ matchCode }) => matchCode)).toEqual([2, 1, 3, 4]);
  });
});
