import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, switchMap, tap } from 'rxjs';
import { CacheRegistrationService } from '../../core/http/cache-registration.service';
import { DomainService } from '../../core/http/domain.service';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoGame } from '../casino-game';
import { CasinoRooms } from '../casino-rooms';
import type { CasinoHomeConfiguration, CasinoLobby, FavoriteCasinoGames, LobbiesInfo } from './lobby-records';
import { Polled } from './polled';
import { readBeside } from './read-beside';

/** Milliseconds that a lobby's last reply answers for. */
const LOBBY_FRESH = 15_000;

/** What the platform knows of lobbies, their games and the player's favourites. */
@Injectable({ providedIn: 'root' })
export class LobbyService {
  private readonly cache = inject(CacheRegistrationService);
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);
  private readonly rooms = inject(CasinoRooms);
  private readonly viewType = inject(ViewTypeService);

  private readonly lobbiesInfo = new Polled(() =>
    this.http.get<LobbiesInfo | null>(this.addressOf(`/getLobbiesInfo.json?deviceType=${this.deviceType()}`)),
  );
  private readonly homeConfiguration = new Polled(() =>
    this.http.get(this.addressOf(this.homePath()), { responseType: 'blob' }).pipe(
      switchMap(readBeside),
      tap((configuration) => {
        this.rooms.has.set((configuration?.casinoHomeRooms?.length ?? 0) > 0);
      }),
    ),
  );
  /** How these two are doing. */
  readonly lobbiesLoad = this.lobbiesInfo.load;
  readonly homeLoad = this.homeConfiguration.load;

  pollILobbiesInfo(): void {
    this.lobbiesInfo.poll();
  }

  pollCasinoHomeRoomsConfiguration(): void {
    this.homeConfiguration.poll();
  }

  getILobbiesInfo(): Observable<LobbiesInfo | null> {
    return this.lobbiesInfo.answer;
  }

  /** With as many games as the rooms of the start page can show. */
  getCasinoHomeRoomsConfiguration(): Observable<CasinoHomeConfiguration | null> {
    return this.homeConfiguration.answer;
  }

  getLobbyForLobbyCode(code: string): Observable<CasinoLobby | null> {
    const path = `/getLobbyForLobbyCode/${encodeURIComponent(code)}.json?deviceType=${this.deviceType()}`;
    const address = this.addressOf(path);
    this.cache.addToCache(address, LOBBY_FRESH);
    return this.http.get<CasinoLobby | null>(address);
  }

  getGameByGid(gid: number): Observable<CasinoGame | null> {
    return this.http.get<CasinoGame | null>(this.addressOf(`/casino2/getGameByGid.json?gid=${String(gid)}`));
  }

  getCasinoGameByIdAndProvider(gameId: string, provider: string): Observable<CasinoGame | null> {
    const query = `gameId=${encodeURIComponent(gameId)}&provider=${encodeURIComponent(provider)}`;
    return this.http.get<CasinoGame | null>(this.addressOf(`/casino2/getCasinoGameById.json?${query}`));
  }

  getFavoriteCasinoGameForUser(): Observable<FavoriteCasinoGames | null> {
    return this.http.get<FavoriteCasinoGames | null>(this.addressOf('/user/favoriteCasinoGames.html'));
  }

  /** Takes the place of the whole list that the platform holds. */
  saveFavoriteCasinoGame(games: FavoriteCasinoGames): Observable<unknown> {
    const sent = Object.entries(games).map((pair) => pair.map(encodeURIComponent).join('$'));
    const path = `/user/favoriteCasinoGames.html?casinoGames=${sent.join('@')}`;
    return this.http.post(this.addressOf(path), {});
  }

  private homePath(): string {
    return this.viewType.getViewTypeValueForFeature('lobby') === 'MOBILE'
      ? '/getCasinoHomeRoomsConfigForMobileAppResourceId.json?deviceType=mobile'
      : '/getDeskLobbyHomeConfiguration.json?deviceType=DESKTOP';
  }

  private deviceType(): string {
    return this.viewType.getViewTypeValueForFeature('lobby') === 'DESKTOP' ? 'desktop' : 'mobile';
  }

  private addressOf(path: string): string {
    return `${this.domain.getAddress()}${path}`;
  }
}
