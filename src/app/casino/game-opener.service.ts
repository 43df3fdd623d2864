import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { ImageWithTranslations } from '../core/images/image-set';
import { pageAddress } from '../core/navigation/page-address';
import { RoutePath } from '../core/navigation/route-path';
import { RouteTable } from '../core/navigation/route-table.service';
import { AuthStateService } from '../core/session/auth-state.service';
import type { CasinoGame } from './casino-game';
import { GameplayService } from './launch/gameplay.service';

/** The game that a tap on a picture opens. A match or a link of the picture's goes before it. */
export const gameOf = ({ iImage, casinoGame }: ImageWithTranslations): CasinoGame | null =>
  iImage.matchId || iImage.externalLink ? null : ((casinoGame ?? null) as CasinoGame | null);

/** On a banner, the game goes before all else. */
export const gameOfBanner = ({ casinoGame }: ImageWithTranslations): CasinoGame | null =>
  casinoGame?.gameId && casinoGame.provider ? (casinoGame as CasinoGame) : null;

const isVirtual = ({ type }: CasinoGame): boolean => type?.value === 'vg';

/** Where a game is played for money. */
export const pageOfGame = (game: CasinoGame): string =>
  isVirtual(game)
    ? pageAddress(RoutePath.VIRTUAL_GAME, game.provider.toLowerCase(), game.gameId)
    : pageAddress(RoutePath.CASINO_GAME, game.provider, game.gid);

/** Opens games that are chosen outside of a lobby: from pictures and menus. */
@Injectable({ providedIn: 'root' })
export class GameOpener {
  private readonly authState = inject(AuthStateService);
  private readonly gameplay = inject(GameplayService);
  private readonly nav = inject(NavController);
  private readonly routes = inject(RouteTable);

  /** For money: a visitor is led to sign in. */
  play(game: CasinoGame): void {
    this.open(game, null);
  }

  /** A visitor tries the game out, or is led to sign in where it has no demo. */
  playOrTry(game: CasinoGame): void {
    this.open(game, !this.authState.isAuthenticated() && !!game.demoAvailable);
  }

  /** Whether more than signing in is open to whoever is here now. */
  canPlayOrTry(game: CasinoGame): boolean {
    return this.authState.isAuthenticated() || !!game.demoAvailable || this.hasOwnPage(game);
  }

  private open(game: CasinoGame, demo: boolean | null): void {
    if (this.hasOwnPage(game)) void this.nav.navigateForward(pageOfGame(game));
    else void this.gameplay.openGame(game, demo);
  }

  private hasOwnPage(game: CasinoGame): boolean {
    return isVirtual(game) && this.routes.has(pageOfGame(game));
  }
}
