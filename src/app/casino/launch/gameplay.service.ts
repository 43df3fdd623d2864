import { inject, Injectable, Injector } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, from, Observable, Subject, takeUntil } from 'rxjs';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { CacheRegistrationService } from '../../core/http/cache-registration.service';
import { DomainService } from '../../core/http/domain.service';
import { PlatformApi } from '../../core/http/platform-api';
import { pageAddress } from '../../core/navigation/page-address';
import { RoutePath } from '../../core/navigation/route-path';
import { AuthStateService } from '../../core/session/auth-state.service';
import type {
  CasinoGame,
  CasinoGameRouteState,
  GameOrigin,
  OpenGameDisplay,
  VivoLiveTable,
} from '../casino-game';

/**
 * How a launch ended: "started" has published a record, "failed" has not, and "overtaken" has given way to a newer
 * launch, which tells its own end.
 */
export type LaunchEnd = 'started' | 'failed' | 'overtaken';

interface VivoTablesReply {
  activeTables?: VivoLiveTable[] | Record<string, VivoLiveTable> | null;
}

/** Milliseconds that the last reply about the live tables answers for. */
const TABLES_FRESH = 15_000;

/** Turns a chosen game into a running one: here the way to its page, and for that page the provider's address. */
@Injectable({ providedIn: 'root' })
export class GameplayService {
  private readonly api = inject(PlatformApi);
  private readonly authState = inject(AuthStateService);
  private readonly cache = inject(CacheRegistrationService);
  private readonly domain = inject(DomainService);
  private readonly injector = inject(Injector);
  private readonly nav = inject(NavController);

  private readonly display = new Subject<OpenGameDisplay>();
  /** Where the last game was chosen. */
  exitUrl: string | null = null;
  private launches = 0;

  /** Only pages that listen when a game starts learn of it. */
  getOpenGameDisplayObservable(): Observable<OpenGameDisplay> {
    return this.display.asObservable();
  }

  /** Publishes the game's address for the page that shows it, which listens before it calls this. Never rejects. */
  async loginAndStartProvider(demo: boolean, game: CasinoGame, origin: GameOrigin = {}): Promise<LaunchEnd> {
    const launch = ++this.launches;
    try {
      const url = await this.addressOf(demo, game);
      if (launch !== this.launches) return 'overtaken';
      this.display.next({
        url,
        provider: game.provider,
        casinoRoomCode: origin.casinoRoomCode ?? null,
        lobbyCode: origin.lobbyCode ?? null,
        lobbyImplementation: origin.lobbyImplementation ?? null,
        usedInJackpot: game.usedInJackpot ?? false,
      });
      return 'started';
    } catch {
      return launch === this.launches ? 'failed' : 'overtaken';
    }
  }

  /** Goes to the page of a game. Real play is for players: a visitor is led to sign in. */
  openGame(game: CasinoGame, demo: boolean | null, origin: GameOrigin = {}): Promise<boolean> {
    this.exitUrl = location.href;
    if (demo !== true && !this.authState.isAuthenticated()) return this.nav.navigateForward('/login');
    const { provider, gid, selectedLimitId, usedInJackpot } = game;
    const parts: unknown[] = [provider, gid];
    if (demo === true || selectedLimitId) parts.push(demo, usedInJackpot ?? false);
    if (selectedLimitId) parts.push(selectedLimitId);
    const state: CasinoGameRouteState = { ...origin, casinoGame: game, usedInJackpot };
    return this.nav.navigateForward(pageAddress(RoutePath.CASINO_GAME, ...parts), { state });
  }

  /** The limits of the live tables that are open now, by game, table and limit. None when they can't be asked for. */
  async getVivoLiveTablesGames(
    gameNames: string,
    operatorId: string,
  ): Promise<Record<string, VivoLiveTable>> {
    const currency = String(ParameterHelper.getParameterValue('B_VALUTA'));
    const playerCcy = this.authState.isAuthenticated() ? currency : 'EUR';
    const path = '/vivo/tables.json';
    this.cache.addToCache(this.api.address(path), TABLES_FRESH);
    try {
      const reply = await firstValueFrom(
        this.api.find<VivoTablesReply>(path, { gameName: gameNames, operatorId, playerCcy }),
      );
      const tables = Object.values(reply?.activeTables ?? {});
      return Object.fromEntries(
        tables.map((table) => [`${table.gameName}_${table.tableId}_${table.limitID}`, table]),
      );
    } catch {
      return {};
    }
  }

  /** The address of a player's game ends with their session. */
  private async addressOf(demo: boolean, game: CasinoGame): Promise<string | null> {
    const { Launcher } = await import('./launcher');
    const exitUrl = this.exitUrl ?? `${this.domain.getLocalAddress()}${RoutePath.CASINO_LOBBY}`;
    const address = this.injector.get(Launcher).addressOf(demo, game, exitUrl);
    return firstValueFrom(from(address).pipe(takeUntil(this.authState.sessionEnded())));
  }
}
