import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { ImageWithTranslations } from '../core/images/image-set';
import { RoutePath } from '../core/navigation/route-path';
import { RouteTable } from '../core/navigation/route-table.service';
import { AuthStateService } from '../core/session/auth-state.service';
import type { CasinoGame } from './casino-game';
import { GameplayService } from './launch/gameplay.service';

/** The game that a tap on a picture opens. A match or a link of the picture's goes before it. */
export const gameOf = ({ iImage, casinoGame }: ImageWithTranslations): CasinoGame | null =>
  iImage.matchId || iImage.externalLink ? null : ((casinoGame ?? null) as CasinoGame | null);

const isVirtual = ({ type }: CasinoGame): boolean => type?.value === 'vg';

/** Where a game is played for money. */
export const pageOfGame = (game: CasinoGame): string => {
  const parts = isVirtual(game)
    ? [RoutePath.VIRTUAL_GAME, game.provider.toLowerCase(), game.gameId]
    : [RoutePath.CASINO_GAME, game.provider, game.gid];
  return parts.map((part) => encodeURI(String(part))).join('/');
};

/** Opens games that are chosen outside of a lobby: from pictures and menus. */
@Injectable({ providedIn: 'root' })
export class GameOpener {
  private readonly authState = inject(AuthStateService);
  private readonly gameplay = inject(GameplayService);
  private readonly nav = inject(NavController);
  private readonly routes = inject(RouteTable);

  /** For money: a visitor is led to sign in. */
  play(game: CasinoGame): void {
    if (!isVirtual(game)) void this.gameplay.openGame(game, null);
    // Virtual games have a page of their own.
    else if (this.routes.has(pageOfGame(game))) void this.nav.navigateForward(pageOfGame(game));
  }

  /** A visitor tries the game out, where it has a demo. */
  playOrTry(game: CasinoGame): void {
    if (this.authState.isAuthenticated() || !game.demoAvailable) this.play(game);
    else void this.gameplay.openGame(game, true);
  }
}
