import { inject, Injectable, signal, WritableSignal } from '@angular/core';
import { BehaviorSubject, Observable, Subject } from 'rxjs';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKey, DeviceKeyName } from '../../core/device/stored-keys';
import { ArrangedGroup } from '../catalogue/bet-pages';
import { favoriteDay, withoutOldDays } from './favorite-day';
import {
  ArrangedGroups,
  FavoriteIds,
  GroupFavoriteEntry,
  readArrangedGroups,
  readFavoriteToken,
  withToggled,
  withToggledUnder,
  writeArrangedGroups,
  writeFavoriteToken,
} from './favorite-token';

export interface LiveFavoriteChange {
  id: string;
  kickOffTime: number;
}

/** What the user has marked on this device. Templates and `computed` that read the marks follow them. */
@Injectable({ providedIn: 'root' })
export class FavoriteService {
  private readonly device = inject(DeviceStore);

  private readonly sports = signal<ReadonlySet<string>>(new Set());
  private readonly leagues = signal<ReadonlySet<string>>(new Set());
  private readonly matches = signal<FavoriteIds>(new Map());
  private readonly liveMatches = signal<FavoriteIds>(new Map());
  private readonly prematchGroups = signal<FavoriteIds>(new Map());
  private readonly liveGroups = signal<FavoriteIds>(new Map());
  private readonly arrangedGroups = signal<ArrangedGroups>(new Map());

  private readonly matchesReady = new BehaviorSubject(false);
  private readonly matchesChanged = new Subject<void>();
  private readonly liveMatchChanged = new Subject<LiveFavoriteChange>();

  private isRead = false;
  private readonly reading = this.readAll();

  /** Ends when everything that the device holds has been read. */
  initFavorites(): Promise<void> {
    return this.reading;
  }

  private async readAll(): Promise<void> {
    const { device } = this;
    await Promise.all([
      this.readMatches(DeviceKey.favoriteLiveMatches, this.liveMatches),
      this.readMatches(DeviceKey.favoriteMatches, this.matches).then(() => {
        this.matchesReady.next(true);
      }),
      fill(this.sports, device.get<string[]>(DeviceKey.favoriteSports), toSet),
      fill(this.leagues, device.get<string[]>(DeviceKey.favoriteLeagues), toSet),
      fill(this.prematchGroups, device.get<string>(DeviceKey.favoritePrematchGroups), readFavoriteToken),
      fill(this.liveGroups, device.get<string>(DeviceKey.favoriteLiveGroups), readFavoriteToken),
      fill(this.arrangedGroups, device.get<string>(DeviceKey.arrangedGroups), readArrangedGroups),
    ]);
    this.isRead = true;
  }

  /** A change made before the old marks are there would write over them. */
  private onceRead(change: () => void): void {
    if (this.isRead) change();
    else void this.reading.then(change);
  }

  get sportFavoriteSet(): ReadonlySet<string> {
    return this.sports();
  }

  get leagueFavoriteSet(): ReadonlySet<string> {
    return this.leagues();
  }

  /** By day, see `favoriteDay`. */
  get matchFavoriteMap(): FavoriteIds {
    return this.matches();
  }

  get liveMatchFavoriteMap(): FavoriteIds {
    return this.liveMatches();
  }

  get groupFavoriteMap(): ArrangedGroups {
    return this.arrangedGroups();
  }

  get pmSpecialGroupFavoriteMap(): FavoriteIds {
    return this.prematchGroups();
  }

  get liveSpecialGroupFavoriteMap(): FavoriteIds {
    return this.liveGroups();
  }

  addOrRemoveSportFavorite(sport: string): void {
    this.onceRead(() => {
      this.sports.update((ids) => withToggled(ids, sport));
      void this.device.set(DeviceKey.favoriteSports, [...this.sports()]);
    });
  }

  addOrRemoveLeagueFavorite(leagueId: string): void {
    this.onceRead(() => {
      this.leagues.update((ids) => withToggled(ids, leagueId));
      void this.device.set(DeviceKey.favoriteLeagues, [...this.leagues()]);
    });
  }

  addOrRemoveMatchFavorite(day: string, matchId: string): void {
    this.toggle(DeviceKey.favoriteMatches, this.matches, day, matchId);
    this.onceRead(() => {
      this.matchesChanged.next();
    });
  }

  /** Whoever calls it tells the others through `changeLiveFav`. */
  addOrRemoveLiveMatchFavorite(day: string, matchId: string): void {
    this.toggle(DeviceKey.favoriteLiveMatches, this.liveMatches, day, matchId);
  }

  changeLiveFav(id: string, kickOffTime: number): void {
    this.liveMatchChanged.next({ id, kickOffTime });
  }

  getLiveFavObservable(): Observable<LiveFavoriteChange> {
    return this.liveMatchChanged.asObservable();
  }

  addOrRemovePMGroupFavorite(sport: string, groupId: string): void {
    this.toggle(DeviceKey.favoritePrematchGroups, this.prematchGroups, sport, groupId);
  }

  addOrRemoveLiveGroupFavorite(sport: string, groupId: string): void {
    this.toggle(DeviceKey.favoriteLiveGroups, this.liveGroups, sport, groupId);
  }

  isPMGroupFav(sport: string, groupId: string): boolean {
    return this.prematchGroups().get(sport)?.has(groupId) ?? false;
  }

  isLiveGroupFav(sport: string, groupId: string): boolean {
    return this.liveGroups().get(sport)?.has(groupId) ?? false;
  }

  /** Keeps the order and the marks that the user gave the markets of one sport. */
  updateGroupFavoriteList(groups: Pick<ArrangedGroup, 'id' | 'sport' | 'orderNumber' | 'favorite'>[]): void {
    const [first] = groups;
    if (!first) return;
    const entries = groups.map(
      ({ id, orderNumber, favorite }) => [String(id), { order: orderNumber, favorite }] as const,
    );
    this.arrange(first.sport, new Map(entries));
  }

  deleteSportFromGroupFavoriteMap(sport: string): void {
    this.arrange(sport, null);
  }

  getLMFavoriteSet(): Set<string> {
    return new Set([...this.liveMatches().values()].flatMap((ids) => [...ids]));
  }

  getFavoritePMIds(): Set<number> {
    return new Set([...this.matches().values()].flatMap((ids) => [...ids].map(Number)));
  }

  /** Those of today and later days: the offer holds no others. */
  getFavoritePMIdsForOffer(): number[] {
    const today = favoriteDay(Date.now());
    return [...this.matches()].flatMap(([day, ids]) => (day >= today ? [...ids].map(Number) : []));
  }

  /** Fires after every change of the prematch favourites. */
  getMatchFavSizeChange(): Observable<void> {
    return this.matchesChanged.asObservable();
  }

  getMatchFavoritesReadyAsObservable(): Observable<boolean> {
    return this.matchesReady.asObservable();
  }

  private toggle(key: DeviceKeyName, store: WritableSignal<FavoriteIds>, under: string, id: string): void {
    this.onceRead(() => {
      store.update((favorites) => withToggledUnder(favorites, under, id));
      void this.device.set(key, writeFavoriteToken(store()));
    });
  }

  private arrange(sport: string, entries: ReadonlyMap<string, GroupFavoriteEntry> | null): void {
    this.onceRead(() => {
      const groups = new Map(this.arrangedGroups());
      if (entries) groups.set(sport, entries);
      else groups.delete(sport);
      this.arrangedGroups.set(groups);
      void this.device.set(DeviceKey.arrangedGroups, writeArrangedGroups(groups));
    });
  }

  private async readMatches(key: DeviceKeyName, store: WritableSignal<FavoriteIds>): Promise<void> {
    await fill(store, this.device.get<string>(key), (token) => withoutOldDays(readFavoriteToken(token)));
    void this.device.set(key, writeFavoriteToken(store()));
  }
}

const toSet = (ids: string[]): ReadonlySet<string> => new Set(ids);

async function fill<Stored, T>(
  store: WritableSignal<T>,
  reading: Promise<Stored | null>,
  from: (stored: Stored) => T,
): Promise<void> {
  const stored = await reading;
  if (stored) store.set(from(stored));
}
