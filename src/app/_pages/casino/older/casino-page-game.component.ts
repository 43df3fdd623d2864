/*
 * Holds the state of one game tile: whether its actions are open, whether the game is a favourite,
 * whether it has a demo, and which picture to show. All but the first are derived from the game
 * input and shared services. Starting a game goes to the casino service and saving a favourite to
 * the lobby helper, so the tile itself keeps no record of either.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import star from 'icons/star.svg';
import starOutline from 'icons/star-outline.svg';
import type { CasinoGame } from '../../../casino/casino-game';
import { CasinoService } from '../../../casino/casino.service';
import { pictureInView } from '../../../casino/lobby/game-pictures';
import { LobbyHelperService } from '../../../casino/lobby/lobby-helper.service';
import { PictureDirective } from '../../../core/images/picture.directive';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { IconComponent } from '../../../core/ui/icon.component';

/** Providers whose pictures are made for this page. */
const WITH_PICTURE = new Set(['FAZI', 'VIVO_GAMES', 'KALAMBA', 'GAMEART']);

/** A game by its picture; a tap shows on it what can be done with the game. */
@Component({
  selector: 'wz-casino-game',
  imports: [IconComponent, PictureDirective, TranslatePipe],
  templateUrl: './casino-page-game.component.html',
  styleUrl: '../../../casino/lobby/game-tile.component.css',
  host: { class: 'desktop' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoPageGameComponent {
  readonly game = input.required<CasinoGame>();

  private readonly authState = inject(AuthStateService);
  private readonly casino = inject(CasinoService);
  private readonly helper = inject(LobbyHelperService);

  protected readonly icons = { star, starOutline };
  protected readonly tooglePopUp = signal(false);
  protected readonly isAuthenticated = computed(() => this.authState.isAuthenticated());
  /**
   * The session is asked first, so a visitor sees no favourite whatever the helper still holds.
   * The in operator looks for the key alone: an entry counts even if its value is false.
   */
  protected readonly isFavorite = computed(
    () => this.isAuthenticated() && this.game().gameId in this.helper.getFavoriteGames(),
  );
  /**
   * Number() lets 1 and '1' count alike. A missing value becomes NaN and null becomes 0, so both
   * mean no demo.
   */
  protected readonly hasDemo = computed(() => Number(this.game().demoAvailable) === 1);

  /**
   * Takes the input signal itself and not its value: a required input has no value yet while
   * fields are initialised, and reading it here would throw.
   */
  protected readonly picture = pictureInView(this.game, ({ provider }) => WITH_PICTURE.has(provider));

  /**
   * Closes the actions before the start, so they don't stay open on the tile meanwhile.
   */
  protected login(demo: boolean): void {
    this.tooglePopUp.set(false);
    void this.casino.loginAndStartProvider(demo, this.game().provider, this.game());
  }

  protected saveFavoriteCasinoGame(): void {
    void this.helper.saveFavoriteCasinoGame({ casinoGame: this.game() });
  }
}
