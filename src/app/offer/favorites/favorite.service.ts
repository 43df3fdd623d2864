/*
 * Holds the user's marks in seven `StoredMarks`, each under its own device key, and offers them as
 * read-only views, toggles and lookups. A toggle passes an update function to `change`, which
 * alters the held signal, saves it and fires `changed`, so readers of the getters follow without
 * further calls. Favourite matches are grouped by day and market groups by sport, while sports and
 * leagues are plain sets of ids. Until the device has been read the getters show no marks, so code
 * that needs the stored ones first awaits `initFavorites` or the ready observable. Live matches
 * have a separate announcement that callers send themselves.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable, Subject } from 'rxjs';
import { DeviceKey, DeviceKeyName } from '../../core/device/stored-keys';
import { PlatformTime } from '../../core/platform-time';
import { ArrangedGroup } from '../catalogue/bet-pages';
import { favoriteDay, withoutOldDays } from './favorite-day';
import {
  ArrangedGroups,
  FavoriteIds,
  GroupFavoriteEntry,
  readArrangedGroups,
  readFavoriteToken,
  readIds,
  withToggled,
  withToggledUnder,
  writeArrangedGroups,
  writeFavoriteToken,
} from './favorite-token';
import { StoredMarks } from './stored-marks';

export interface LiveFavoriteChange {
  id: string;
  kickOffTime: number;
}

/** What the user has marked on this device. Templates and `computed` that read the marks follow them. */
@Injectable({ providedIn: 'root' })
export class FavoriteService {
  private readonly time = inject(PlatformTime);
  private readonly sports = new StoredMarks(DeviceKey.favoriteSports, readIds, (ids) => [...ids]);
  private readonly leagues = new StoredMarks(DeviceKey.favoriteLeagues, readIds, (ids) => [...ids]);
  private readonly matches = newestMatches(DeviceKey.favoriteMatches);
  private readonly liveMatches = newestMatches(DeviceKey.favoriteLiveMatches);
  private readonly prematchGroups = markedIds(DeviceKey.favoritePrematchGroups);
  private readonly liveGroups = markedIds(DeviceKey.favoriteLiveGroups);
  private readonly arrangedGroups = new StoredMarks(
    DeviceKey.arrangedGroups,
    readArrangedGroups,
    writeArrangedGroups,
  );

  private readonly matchesReady = new BehaviorSubject(false);
  private readonly liveMatchChanged = new Subject<LiveFavoriteChange>();

  constructor() {
    // Reading has already dropped the old days from memory; saving afterwards removes them from
    // the device too. It has to wait for `ready`, because until then only the empty start value is
    // held, and saving that would wipe the stored marks.
    void this.liveMatches.ready.then(() => {
      this.liveMatches.save();
    });
    void this.matches.ready.then(() => {
      this.matches.save();
      // A `BehaviorSubject` keeps this state, so whoever subscribes late gets true at once, while
      // early subscribers get false first and true after the read.
      this.matchesReady.next(true);
    });
  }

  /** Ends when everything that the device holds has been read. */
  async initFavorites(): Promise<void> {
    const { sports, leagues, matches, liveMatches, prematchGroups, liveGroups, arrangedGroups } = this;
    const all = [sports, leagues, matches, liveMatches, prematchGroups, liveGroups, arrangedGroups];
    // The promises are those of the reads under way at this moment; a read that another tab
    // triggers later is not waited for. One failing read rejects the whole call.
    await Promise.all(all.map(({ ready }) => ready));
  }

  get sportFavoriteSet(): ReadonlySet<string> {
    return this.sports.value;
  }

  get leagueFavoriteSet(): ReadonlySet<string> {
    return this.leagues.value;
  }

  /** By day, see `favoriteDay`. */
  get matchFavoriteMap(): FavoriteIds {
    return this.matches.value;
  }

  get liveMatchFavoriteMap(): FavoriteIds {
    return this.liveMatches.value;
  }

  get groupFavoriteMap(): ArrangedGroups {
    return this.arrangedGroups.value;
  }

  get pmSpecialGroupFavoriteMap(): FavoriteIds {
    return this.prematchGroups.value;
  }

  get liveSpecialGroupFavoriteMap(): FavoriteIds {
    return this.liveGroups.value;
  }

  addOrRemoveSportFavorite(sport: string): void {
    // While the device is being read the toggle is put off until the read ends, so the set may
    // still be the old one right after this call. The same holds for the other changes below.
    this.sports.change((ids) => withToggled(ids, sport));
  }

  addOrRemoveLeagueFavorite(leagueId: string): void {
    this.leagues.change((ids) => withToggled(ids, leagueId));
  }

  addOrRemoveMatchFavorite(day: string, matchId: string): void {
    this.matches.change((ids) => withToggledUnder(ids, day, matchId));
  }

  /** Whoever calls it tells the others through `changeLiveFav`. */
  addOrRemoveLiveMatchFavorite(day: string, matchId: string): void {
    this.liveMatches.change((ids) => withToggledUnder(ids, day, matchId));
  }

  changeLiveFav(id: string, kickOffTime: number): void {
    // Nothing is stored here and nothing is replayed: only those subscribed at this moment learn
    // of the change.
    this.liveMatchChanged.next({ id, kickOffTime });
  }

  getLiveFavObservable(): Observable<LiveFavoriteChange> {
    return this.liveMatchChanged.asObservable();
  }

  addOrRemovePMGroupFavorite(sport: string, groupId: string): void {
    this.prematchGroups.change((ids) => withToggledUnder(ids, sport, groupId));
  }

  addOrRemoveLiveGroupFavorite(sport: string, groupId: string): void {
    this.liveGroups.change((ids) => withToggledUnder(ids, sport, groupId));
  }

  isPMGroupFav(sport: string, groupId: string): boolean {
    // A sport without any marks has no entry in the map, which counts as not marked.
    return this.prematchGroups.value.get(sport)?.has(groupId) ?? false;
  }

  isLiveGroupFav(sport: string, groupId: string): boolean {
    return this.liveGroups.value.get(sport)?.has(groupId) ?? false;
  }

  /** Keeps the order and the marks that the user gave the markets of one sport. */
  updateGroupFavoriteList(groups: Pick<ArrangedGroup, 'id' | 'sport' | 'orderNumber' | 'favorite'>[]): void {
    // The sport of the first group is taken for the whole list, so callers must pass groups of one
    // sport. An empty list names no sport and changes nothing; `deleteSportFromGroupFavoriteMap`
    // is the way to clear one.
    const [first] = groups;
    if (!first) return;
    const entries = groups.map(
      ({ id, orderNumber, favorite }) => [String(id), { order: orderNumber, favorite }] as const,
    );
    // Replaces everything held for the sport. A group with id 30, order 1 and a mark becomes the
    // entry '30' with order 1 and favorite true; groups left out of the list lose their entry.
    this.arrange(first.sport, new Map(entries));
  }

  deleteSportFromGroupFavoriteMap(sport: string): void {
    this.arrange(sport, null);
  }

  getLMFavoriteSet(): Set<string> {
    return new Set([...this.liveMatches.value.values()].flatMap((ids) => [...ids]));
  }

  getFavoritePMIds(): Set<number> {
    return new Set([...this.matches.value.values()].flatMap((ids) => [...ids].map(Number)));
  }

  /** Those of today and later days: the offer holds no others. */
  getFavoritePMIdsForOffer(): number[] {
    // Worked out anew at each call, since a day can pass after the marks were read and trimmed.
    // The comparison below relies on day keys that sort in the order of time.
    const today = favoriteDay(this.time.date());
    return [...this.matches.value].flatMap(([day, ids]) => (day >= today ? [...ids].map(Number) : []));
  }

  /** Fires after every change of the prematch favourites. */
  getMatchFavSizeChange(): Observable<void> {
    // The first read of the device does not fire this; `getMatchFavoritesReadyAsObservable` tells
    // of that.
    return this.matches.changed;
  }

  getMatchFavoritesReadyAsObservable(): Observable<boolean> {
    return this.matchesReady.asObservable();
  }

  private arrange(sport: string, entries: ReadonlyMap<string, GroupFavoriteEntry> | null): void {
    this.arrangedGroups.change((held) => {
      // The copy is needed because the signal tells its readers only when it is given another
      // object. Altering the held map in place would save the marks but leave the views as they
      // were.
      const groups = new Map(held);
      if (entries) groups.set(sport, entries);
      else groups.delete(sport);
      return groups;
    });
  }
}

const markedIds = (key: DeviceKeyName): StoredMarks<FavoriteIds> =>
  new StoredMarks(key, readFavoriteToken, writeFavoriteToken);

/** Without those of old days. */
function newestMatches(key: DeviceKeyName): StoredMarks<FavoriteIds> {
  // `inject` works here because the function runs in the field initialisers of the service. Only
  // the clock is fetched once: the date is asked at each read, so a reread after midnight trims by
  // the new day.
  const time = inject(PlatformTime);
  const read = (stored: unknown): FavoriteIds => withoutOldDays(readFavoriteToken(stored), time.date());
  return new StoredMarks(key, read, writeFavoriteToken);
}
