/*
 * Shows one game of a lobby as a tile, live table or not, with its picture, badges, limits and the
 * player's favourite mark. What it shows is computed from the game input and from shared services,
 * so it follows a new game, a new session or a new mark by itself. Host events record pointer and
 * focus, which open the tile on the desktop; elsewhere a tap hands the game, its picture and its
 * origin to the popup service.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import server from 'icons/server.svg';
import star from 'icons/star.svg';
import starOutline from 'icons/star-outline.svg';
import { PictureDirective } from '../../core/images/picture.directive';
import { AuthStateService } from '../../core/session/auth-state.service';
import { IconComponent } from '../../core/ui/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { GameOrigin } from '../casino-game';
import { CasinoJackpotComponent } from '../jackpots/casino-jackpot.component';
import { FaziJackpotSlideComponent } from '../jackpots/fazi-jackpot-slide.component';
import { FaziJackpotService } from '../jackpots/fazi-jackpot.service';
import { GameplayService } from '../launch/gameplay.service';
import { pictureInView } from './game-pictures';
import { LobbyHelperService } from './lobby-helper.service';
import type { LobbyCasinoGame } from './lobby-records';
import { isLiveGame } from './lobby-rules';
import { PlayPopups } from './play-popups.service';
import { limitsText } from './table-limits';

/**
 * A game by its picture. On a phone, a tap opens what can be done with it; on the desktop, the pointer or the
 * keyboard shows that on the picture.
 */
@Component({
  selector: 'wz-casino-game, wz-live-casino-game',
  imports: [
    CasinoJackpotComponent,
    FaziJackpotSlideComponent,
    IconComponent,
    PictureDirective,
    TranslatePipe,
  ],
  templateUrl: './game-tile.component.html',
  styleUrl: './game-tile.component.css',
  host: {
    '[class.desktop]': 'isDesktop()',
    '(pointerenter)': 'isPointedAt.set(true)',
    '(pointerleave)': 'isPointedAt.set(false)',
    '(focusin)': 'hasFocus.set(true)',
    '(focusout)': 'hasFocus.set(false)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameTileComponent {
  readonly game = input.required<LobbyCasinoGame>();
  readonly origin = input<GameOrigin>();

  private readonly authState = inject(AuthStateService);
  private readonly faziJackpots = inject(FaziJackpotService);
  private readonly gameplay = inject(GameplayService);
  private readonly helper = inject(LobbyHelperService);
  private readonly popups = inject(PlayPopups);
  private readonly viewType = inject(ViewTypeService);

  protected readonly icons = { jackpot: server, star, starOutline };
  protected readonly isDesktop = computed(() => this.viewType.isViewTypeDesktop());
  protected readonly isPointedAt = signal(false);
  protected readonly hasFocus = signal(false);
  /**
   * Pointer and focus are held apart, so a pointer that leaves doesn't close a tile that the
   * keyboard still holds open. Off the desktop this stays false, even when a touch raises pointer
   * events.
   */
  protected readonly isOpen = computed(() => this.isDesktop() && (this.isPointedAt() || this.hasFocus()));

  private readonly casinoGame = computed(() => this.game().casinoGame);
  protected readonly name = computed(() => this.casinoGame().gameName ?? '');
  protected readonly isSignedIn = computed(() => this.authState.isAuthenticated());
  protected readonly hasDemo = computed(() => this.casinoGame().demoAvailable === true);
  /**
   * Reads the helper's list with the marks not yet saved, so the star follows a tap at once. The
   * provider must match too: the same id from another provider is no favourite here.
   */
  protected readonly isFavorite = computed(() => {
    const { gameId, provider } = this.casinoGame();
    return this.isSignedIn() && this.helper.isFavorite(gameId, provider);
  });
  protected readonly limits = computed(() => limitsText(this.casinoGame().limits));
  /**
   * A live table never gets this badge, whatever its record says, and a missing flag counts as no.
   */
  protected readonly isNew = computed(
    () => !isLiveGame(this.casinoGame()) && this.casinoGame().newGame === true,
  );
  /**
   * This favorite is a flag in the game's record, not the player's own mark, which isFavorite
   * reads.
   */
  protected readonly isTop = computed(
    () => !isLiveGame(this.casinoGame()) && this.casinoGame().favorite === true,
  );

  protected readonly hasFaziJackpot = computed(() => this.faziJackpots.isFaziGame(this.casinoGame()));

  /**
   * Has to be set up while the component is created, as pictureInView injects what it needs, and
   * after casinoGame, which is handed to it. The last address found stays when the tile scrolls
   * away.
   */
  protected readonly picture = pictureInView(this.casinoGame);

  /** On the desktop, the tile itself shows what the popup would. */
  protected toggleDialog(): void {
    if (this.isDesktop()) return;
    // The popup gets the picture's address as it is at the tap, not the signal, so one found later
    // doesn't reach it from here.
    void this.popups.open({ game: this.game(), backgroundImageUrl: this.picture(), origin: this.origin() });
  }

  protected login(demo: boolean): void {
    // Goes straight to the gameplay service, not through GameStart, as no popup has to be
    // dismissed first.
    void this.gameplay.openGame(this.casinoGame(), demo, this.origin());
  }

  protected saveFavoriteCasinoGame(): void {
    // The promise can be dropped: the helper catches a failed save itself and tells the player.
    void this.helper.saveFavoriteCasinoGame(this.game());
  }
}
