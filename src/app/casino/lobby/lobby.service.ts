import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, ReplaySubject } from 'rxjs';
import { CacheRegistrationService } from '../../core/http/cache-registration.service';
import { DomainService } from '../../core/http/domain.service';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoGame } from '../casino-game';
import type { CasinoHomeConfiguration, CasinoLobby, FavoriteCasinoGames, LobbiesInfo } from './lobby-records';

/** Milliseconds that a lobby's last reply answers for. */
const LOBBY_FRESH = 15_000;

/** What the platform knows of lobbies, their games and the player's favourites. */
@Injectable({ providedIn: 'root' })
export class LobbyService {
  private readonly cache = inject(CacheRegistrationService);
  private readonly domain = inject(DomainService);
  private readonly http = inject(HttpClient);
  private readonly viewType = inject(ViewTypeService);

  private readonly lobbiesInfo = new ReplaySubject<LobbiesInfo>(1);
  private readonly homeConfiguration = new ReplaySubject<CasinoHomeConfiguration>(1);

  getILobbiesInfo(): Observable<LobbiesInfo> {
    return this.lobbiesInfo.asObservable();
  }

  getCasinoHomeRoomsConfiguration(): Observable<CasinoHomeConfiguration> {
    return this.homeConfiguration.asObservable();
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

  private deviceType(): string {
    return this.viewType.getViewTypeValueForFeature('lobby') === 'DESKTOP' ? 'desktop' : 'mobile';
  }

  private addressOf(path: string): string {
    return `${this.domain.getAddress()}${path}`;
  }
}
