/*
 * A star button that flips its own state at once and then reports the new value to the page. The
 * page can set the state through the input, which also decides how it starts.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import star from 'icons/star.svg';
import starOutline from 'icons/star-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';

/** Says whether a list shows only the user's favourites. Every page starts with all. */
@Component({
  selector: 'wz-favorite-switch',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'global.favorites' | translate"
      [attr.aria-pressed]="showFavorite()"
      (click)="toggleFavorite()"
    >
      <wz-icon [svg]="showFavorite() ? icons.on : icons.off" />
    </button>
  `,
  styles: `
    button {
      font-size: 22px;
      color: var(--vx-text-2);
    }
    button[aria-pressed='true'] {
      color: var(--vx-accent-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteSwitchComponent {
  /** What the page has made of it. */
  readonly isOn = input(false);
  readonly showFavoriteOutput = output<boolean>();

  protected readonly icons = { on: star, off: starOutline };
  /**
   * Writable here, but taken anew from the input whenever that changes. If the page leaves the
   * input at false after a click, the star stays on.
   */
  protected readonly showFavorite = linkedSignal(this.isOn);

  protected toggleFavorite(): void {
    this.showFavorite.update((shown) => !shown);
    // Emitted after the update, so the page receives the new state, not the one before the click.
    this.showFavoriteOutput.emit(this.showFavorite());
  }
}
