/*
 * Fetches lobbies, single games and favourites from the platform. The summary of lobbies and the
 * start page's configuration are shared: a poll method asks for them, the matching getter hands
 * out the kept answer, and a load state goes with each. The other methods build a request of their
 * own for each call. The view type decides which device the platform is asked for, and it is read
 * anew with every such request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, switchMap, tap } from 'rxjs';
import { CacheRegistrationService } from '../../core/http/cache-registration.service';
import { KeptAnswer } from '../../core/http/kept-answer';
import { orNull, PlatformApi } from '../../core/http/platform-api';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoGame } from '../casino-game';
import { CasinoRooms } from '../casino-rooms';
import type {
  CasinoHomeConfiguration,
  CasinoLobby,
  FavoriteCasinoGames,
  LobbiesInfo,
  SentLobby,
} from './lobby-records';
import { withoutGaps } from './lobby-rules';
import { readBeside } from './read-beside';

/** Milliseconds that a lobby's last reply answers for. */
const LOBBY_FRESH = 15_000;

/** What the platform knows of lobbies, their games and the player's favourites. */
@Injectable({ providedIn: 'root' })
export class LobbyService {
  private readonly api = inject(PlatformApi);
  private readonly cache = inject(CacheRegistrationService);
  private readonly http = inject(HttpClient);
  private readonly rooms = inject(CasinoRooms);
  private readonly viewType = inject(ViewTypeService);

  private readonly lobbiesInfo = new KeptAnswer<LobbiesInfo | null>({ asksAgain: true });
  private readonly homeConfiguration = new KeptAnswer<CasinoHomeConfiguration | null>({ asksAgain: true });
  /** How these two are doing. */
  readonly lobbiesLoad = this.lobbiesInfo.load;
  readonly homeLoad = this.homeConfiguration.load;

  /**
   * The getter below asks for nothing itself, so this has to be called for an answer to arrive.
   */
  pollILobbiesInfo(): void {
    const deviceType = this.deviceType();
    void this.lobbiesInfo.ask(this.api.find('/getLobbiesInfo.json', { deviceType }));
  }

  pollCasinoHomeRoomsConfiguration(): void {
    // The reply is taken as a blob so that `HttpClient` doesn't parse it on the page's thread;
    // `readBeside` does that in a worker where there is one.
    const configuration = this.http.get(this.homeAddress(), { responseType: 'blob' }).pipe(
      switchMap(readBeside),
      tap((found) => {
        // Null, a missing list and an empty list all count as no rooms. A request that fails never
        // gets here and leaves the flag as it was.
        this.rooms.has.set((found?.casinoHomeRooms?.length ?? 0) > 0);
      }),
    );
    void this.homeConfiguration.ask(configuration);
  }

  getILobbiesInfo(): Observable<LobbiesInfo | null> {
    return this.lobbiesInfo.answer;
  }

  /** With as many games as the rooms of the start page can show. */
  getCasinoHomeRoomsConfiguration(): Observable<CasinoHomeConfiguration | null> {
    return this.homeConfiguration.answer;
  }

  getLobbyForLobbyCode(code: string): Observable<CasinoLobby | null> {
    const path = '/getLobbyForLobbyCode/:code.json';
    // The address is registered before the request is built, and with the code alone: the device
    // type isn't part of it.
    this.cache.addToCache(this.api.address(path, { code }), LOBBY_FRESH);
    return this.api
      .find<SentLobby>(path, { code, deviceType: this.deviceType() })
      .pipe(map((lobby) => lobby && withoutGaps(lobby)));
  }

  getGameByGid(gid: number): Observable<CasinoGame | null> {
    return this.api.find('/casino2/getGameByGid.json', { gid });
  }

  getCasinoGameByIdAndProvider(gameId: string, provider: string): Observable<CasinoGame | null> {
    return this.api.find('/casino2/getCasinoGameById.json', { gameId, provider });
  }

  getFavoriteCasinoGameForUser(): Observable<FavoriteCasinoGames | null> {
    return this.api.find('/user/favoriteCasinoGames.html');
  }

  /** Takes the place of the whole list that the platform holds. */
  saveFavoriteCasinoGame(games: FavoriteCasinoGames): Observable<unknown> {
    // Pairs are joined with "$" and entries with "@": { "12": "PRAG", "7": "EZUGI" } becomes
    // "7$EZUGI@12$PRAG", as keys that are whole numbers are listed in ascending order. With no
    // favourites the text is empty.
    const casinoGames = Object.entries(games)
      .map((pair) => pair.join('$'))
      .join('@');
    return this.api.post('/user/favoriteCasinoGames.html', {}, { casinoGames }).pipe(orNull());
  }

  /**
   * Every view type other than "MOBILE" gets the desktop configuration. The two differ in path as
   * well as in device type.
   */
  private homeAddress(): string {
    return this.viewType.getViewTypeValueForFeature('lobby') === 'MOBILE'
      ? this.api.address('/getCasinoHomeRoomsConfigForMobileAppResourceId.json', { deviceType: 'mobile' })
      : this.api.address('/getDeskLobbyHomeConfiguration.json', { deviceType: 'DESKTOP' });
  }

  /**
   * Every view type other than "DESKTOP" counts as mobile, in the lower case that these requests
   * use.
   */
  private deviceType(): string {
    return this.viewType.getViewTypeValueForFeature('lobby') === 'DESKTOP' ? 'desktop' : 'mobile';
  }
}
