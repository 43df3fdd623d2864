/*
 * Draws one promoted game as a tile and opens the play popup for it on a click. The parent hands
 * in the game with its picture, and the configuration with the operator's texts once that is
 * there. Both the tile and the popup build the picture's address from the same image record, so
 * they show the same picture.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CasinoHomeConfiguration } from '../../../casino/lobby/lobby-records';
import { PlayInputs, PlayPopups } from '../../../casino/lobby/play-popups.service';
import { ImageService } from '../../../core/images/image.service';
import { PictureDirective } from '../../../core/images/picture.directive';
import type { PromotedGame } from './top-games';

/** The game that the operator puts before all others for a while. */
@Component({
  selector: 'wz-game-of-the-week',
  imports: [PictureDirective, TranslatePipe],
  template: `
    @let promoted = this.promoted();
    <img wzPicture alt="" [src]="images.getImageSrc(promoted.image.id, promoted.image.fileType)" />
    <div>
      <p>{{ configuration()?.gameOfTheWeekLabel || ('game_of_the_week' | translate) }}</p>
      <h2>{{ promoted.game.gameName }}</h2>
      <button type="button">{{ 'casino.playForReal' | translate }}</button>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--vx-space-4);
      align-items: center;
      padding: var(--vx-space-3);
      cursor: pointer;
      background: var(--vx-surface-card);
    }
    :host-context(wz-desktop-app-layout) {
      border-radius: var(--vx-radius-3);
    }
    img {
      flex: none;
      width: 92px;
      height: 92px;
      object-fit: cover;
      border-radius: var(--vx-radius-2);
    }
    div {
      min-width: 0;
    }
    p {
      margin: 0;
      font: var(--vx-weight-text) var(--vx-type-meta) var(--vx-font);
      color: var(--vx-text-2);
    }
    h2 {
      margin: 0 0 var(--vx-space-2);
      font: var(--vx-weight-strong) var(--vx-type-title) var(--vx-font);
    }
    button {
      min-height: var(--vx-small);
      padding-inline: var(--vx-space-3);
      font: var(--vx-weight-strong) var(--vx-type-body) var(--vx-font);
      color: var(--vx-text);
      background: var(--vx-surface-control);
      border: 0;
      border-radius: var(--vx-radius-2);
    }
  `,
  // The picture opens the game, too. The button is there for the keyboard.
  host: { '(click)': 'toggleDialog()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameOfTheWeekComponent {
  readonly promoted = input.required<PromotedGame>();
  /**
   * Optional, because the tile can stand before the configuration has arrived. The tile then shows
   * the translated label, while the popup is handed undefined for all three texts.
   */
  readonly configuration = input<CasinoHomeConfiguration | null>();

  protected readonly images = inject(ImageService);
  private readonly popups = inject(PlayPopups);

  /**
   * Bound to the host and not to the button, which has no handler of its own. A click on the
   * button, also one made with Enter or Space, bubbles up to the host and so runs this once. A
   * second handler on the button would run it twice for one click.
   */
  protected toggleDialog(): void {
    // Inputs are read at the time of the click, so the popup gets the game and texts that are
    // current then, not those from when the tile was made.
    const { game, image } = this.promoted();
    const configuration = this.configuration();
    const inputs: PlayInputs = {
      game: { casinoGame: game },
      backgroundImageUrl: this.images.getImageSrc(image.id, image.fileType),
      gameOfTheWeekLabel: configuration?.gameOfTheWeekLabel,
      gameOfTheWeekInfo: configuration?.gameOfTheWeekInfo,
      gameOfTheWeekInfoLink: configuration?.gameOfTheWeekInfoLink,
    };
    // The result isn't waited for, so the click handler returns at once.
    void this.popups.open(inputs, true);
  }
}
