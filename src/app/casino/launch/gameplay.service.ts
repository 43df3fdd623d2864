import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable, Subject } from 'rxjs';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { CasinoGame, CasinoGameRouteState, GameOrigin, OpenGameDisplay } from '../casino-game';

/**
 * How a launch ended: "started" has published a record, "failed" has not, and "overtaken" has given way to a newer
 * launch, which tells its own end.
 */
export type LaunchEnd = 'started' | 'failed' | 'overtaken';

/** Turns a chosen game into a running one: here the way to its page, and for that page the provider's address. */
@Injectable({ providedIn: 'root' })
export class GameplayService {
  private readonly authState = inject(AuthStateService);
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
      const { providerAddress } = await import('./provider-address');
      const url = await providerAddress(demo, game);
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
    const path = parts.map((part) => encodeURIComponent(String(part))).join('/');
    return this.nav.navigateForward(`/casino-game/${path}`, { state });
  }
}
