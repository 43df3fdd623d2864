/*
 * Joins the catalogue of games, the slider pictures and the user's favourites into slides, tabs
 * and a list that grows in steps. The chosen tab is the one piece of state set by the user; the
 * list of games is computed from it and the catalogue. Tabs and list take their games through the
 * same method, which applies the rules of the tab and then drops some games without a picture.
 * Favourites are requested once, at construction, and only for a signed-in user.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of } from 'rxjs';
import type { CasinoGame } from '../../../casino/casino-game';
import { CasinoService } from '../../../casino/casino.service';
import { GamePictures } from '../../../casino/lobby/game-pictures';
import { LobbyHelperService } from '../../../casino/lobby/lobby-helper.service';
import { FAVORITES, gameKey } from '../../../casino/lobby/lobby-rules';
import { WaitingGamesComponent } from '../../../casino/lobby/waiting-games.component';
import { keptResource } from '../../../core/http/kept-resource';
import { ImageService } from '../../../core/images/image.service';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { texts } from '../../../core/texts/texts';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { SlideDirective, SliderComponent } from '../../../core/ui/slider.component';
import { growingList } from '../../../core/view/growing-list';
import { ListEndComponent } from '../../../offer/rows/list-end.component';
import { CasinoPageGameComponent } from './casino-page-game.component';
import { GameTypesComponent, TypeTab } from './game-types.component';
import { GameTab, getGamesByGameType, getGameTypes, isTabGameVisible } from './older-games';

/** Full rows on every screen. */
const STEP = 21;

/** Promoted games, the kinds of games, and those of the chosen kind. */
@Component({
  selector: 'wz-casino',
  imports: [
    CasinoPageGameComponent,
    GameTypesComponent,
    ListEndComponent,
    LoadStateComponent,
    SlideDirective,
    SliderComponent,
    TranslatePipe,
    WaitingGamesComponent,
  ],
  templateUrl: './casino.component.html',
  styleUrl: './casino.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoComponent {
  private readonly authState = inject(AuthStateService);
  private readonly casino = inject(CasinoService);
  private readonly helper = inject(LobbyHelperService);
  private readonly images = inject(ImageService);
  private readonly pictures = inject(GamePictures);
  private readonly text = texts();

  /** Null when the platform has no games. */
  protected readonly catalogue = keptResource({ params: () => true, stream: () => this.casino.getGames() });
  /**
   * Gives an empty object while the catalogue has no value and also when that value is null. The
   * computed values below can then read its lists without a check of their own, and treat a
   * missing list as empty.
   */
  private readonly known = computed(() => (this.catalogue.hasValue() ? (this.catalogue.value() ?? {}) : {}));
  /**
   * A failed request becomes null and so an empty slider. Without the catch, toSignal would throw
   * the error wherever the signal is read, and the slider would take the rest of the page with it.
   */
  private readonly sliderImages = toSignal(
    this.casino.getCasinoSliderImages().pipe(catchError(() => of(null))),
  );

  /**
   * Pictures and catalogue arrive in either order. A slide whose game isn't found yet has null for
   * it, and is computed again when the catalogue comes.
   */
  protected readonly slides = computed(() =>
    (this.sliderImages()?.iImageWithTranslations ?? []).map(({ iImage }) => ({
      address: this.images.getImageSrc(iImage.id, iImage.fileType),
      game: this.known().casinoGames?.find(({ gameId }) => gameId === iImage.casinoGameId) ?? null,
    })),
  );

  /**
   * Null stands for all games and is the key of the first tab, so the page starts there.
   */
  protected readonly gameType = signal<GameTab>(null);
  protected readonly tabs = computed((): TypeTab[] => {
    const { newGames, favoriteGames } = this.known();
    // Gives a list of one tab or of none, so that spreading it below leaves no gap where a tab is
    // hidden.
    const own = (isShown: boolean, key: string, label: string): TypeTab[] =>
      isShown ? [{ key, label: this.text(label) }] : [];
    // The order here is the order on the page: all games, the user's favourites, the two lists of
    // the platform, then the types by their own order number. The first tab is there even with an
    // empty catalogue.
    return [
      { key: null, label: 'All' },
      ...own(this.gamesOf(FAVORITES).length > 0, FAVORITES, 'casino.gameType.my-games'),
      ...own(isTabGameVisible(newGames), 'newGames', 'casino.new-games'),
      ...own(isTabGameVisible(favoriteGames), 'favoriteGames', 'casino.favorite-games'),
      ...getGameTypes(this.known()).map(({ value, desc }) => ({ key: value, label: desc })),
    ];
  });

  private readonly games = computed(() =>
    this.gamesOf(this.gameType()).map((game) => ({ id: gameKey(game), game })),
  );
  protected readonly list = growingList(this.games, { first: STEP, step: STEP, choice: this.gameType });
  protected readonly isEmpty = computed(() => this.games().length === 0);

  constructor() {
    if (this.authState.isAuthenticated()) this.helper.populateUserFavoriteCasinoGames();
  }

  /** Visitors try the game that a slide is about. */
  protected login(game: CasinoGame): void {
    // The first argument asks for the demo: true for a visitor, false for a signed-in user.
    void this.casino.loginAndStartProvider(!this.authState.isAuthenticated(), game.provider, game);
  }

  /**
   * Serves both the favourites tab and the list, so that tab appears exactly when it would have a
   * game to show.
   */
  private gamesOf(tab: GameTab): CasinoGame[] {
    // A visitor gets an empty object, so no game passes as a favourite and the tab stays hidden.
    const mine = this.authState.isAuthenticated() ? this.helper.getFavoriteGames() : {};
    const games = getGamesByGameType(this.known(), tab, ({ gameId }) => gameId in mine);
    // Only games of this one provider need a known picture. Without a picture, a 'FAZI' game is
    // left out, while a 'KALAMBA' game stays.
    return games.filter((game) => game.provider !== 'FAZI' || this.pictures.has(game));
  }
}
