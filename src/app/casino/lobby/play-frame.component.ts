/*
 * Holds the state and actions that the two play popups have in common: the game's picture, whether
 * it is a favourite, whether the player is signed in, and the buttons around them. The popup
 * passes the game in and hears of a wish for the demo through `playForFun`; the frame starts no
 * game itself. Favourites, links and closing are handed to services, so the frame keeps no state
 * besides its inputs.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import server from 'icons/server.svg';
import star from 'icons/star.svg';
import starOutline from 'icons/star-outline.svg';
import { PictureDirective } from '../../core/images/picture.directive';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { IconComponent } from '../../core/ui/icon.component';
import type { CasinoGame } from '../casino-game';
import { CasinoJackpotComponent } from '../jackpots/casino-jackpot.component';
import { FaziJackpotSlideComponent } from '../jackpots/fazi-jackpot-slide.component';
import { FaziJackpotService } from '../jackpots/fazi-jackpot.service';
import { GamePictures } from './game-pictures';
import { LobbyHelperService } from './lobby-helper.service';
import { isLiveGame } from './lobby-rules';

/** What both play popups show of a game. How it is played for money, each puts into it. */
@Component({
  selector: 'wz-play-frame',
  imports: [
    CasinoJackpotComponent,
    FaziJackpotSlideComponent,
    IconComponent,
    IonButton,
    ModalHeaderComponent,
    PictureDirective,
    TranslatePipe,
  ],
  templateUrl: './play-frame.component.html',
  styleUrl: './play-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayFrameComponent {
  readonly game = input.required<CasinoGame>();
  readonly name = input.required<string>();
  readonly picture = input<string | null>();
  /** Takes the place of the demo. */
  readonly info = input<string | null>();
  /**
   * Used together with `info`, which goes along as the second argument when the link is opened.
   */
  readonly infoLink = input<string | null>();
  readonly playForFun = output();

  private readonly authState = inject(AuthStateService);
  private readonly browser = inject(InAppBrowserService);
  protected readonly faziJackpots = inject(FaziJackpotService);
  private readonly helper = inject(LobbyHelperService);
  private readonly overlays = inject(Overlays);
  private readonly pictures = inject(GamePictures);

  /**
   * The template reaches only members of the class, so the imported icons and the function below
   * are made available here.
   */
  protected readonly icons = { jackpot: server, star, starOutline };
  protected readonly isLiveGame = isLiveGame;
  /**
   * A picture that the popup passes wins. Only null or undefined falls back to the game's own
   * picture; an empty text would be kept.
   */
  protected readonly address = computed(() => this.picture() ?? this.pictures.addressOf(this.game()));
  protected readonly isSignedIn = computed(() => this.authState.isAuthenticated());
  /**
   * Both values are needed, because game ids are the providers' own and two providers can use the
   * same one.
   */
  protected readonly isFavorite = computed(() => {
    const { gameId, provider } = this.game();
    return this.helper.isFavorite(gameId, provider);
  });

  /**
   * The helper takes an entry of a lobby, so the bare game is wrapped like one. The result isn't
   * awaited.
   */
  protected saveFavoriteCasinoGame(): void {
    void this.helper.saveFavoriteCasinoGame({ casinoGame: this.game() });
  }

  /**
   * A missing `info` is passed as an empty text, while a missing link is passed on as it is.
   */
  protected openExternalLinkInModal(): void {
    this.browser.openExternalLinkInModal(this.infoLink(), this.info() ?? '');
  }

  /**
   * Closes through `Overlays`, since the frame is only the content of the popup and holds no
   * reference to it.
   */
  protected closePopup(): void {
    void this.overlays.dismissModal();
  }
}
