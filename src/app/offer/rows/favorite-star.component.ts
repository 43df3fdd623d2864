/*
 * Draws a toggle button whose icon and pressed state both follow isFavorite, and reports clicks
 * without changing anything itself.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import star from 'icons/star.svg';
import starOutline from 'icons/star-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';

/** Marks a match as a favourite. Whoever shows it knows where that is kept. */
@Component({
  selector: 'wz-favorite-star',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="action"
      [attr.aria-label]="'match.favorite' | translate"
      [attr.aria-pressed]="isFavorite()"
      (click)="favOutput.emit()"
    >
      <wz-icon [svg]="isFavorite() ? icons.star : icons.starOutline" />
    </button>
  `,
  styleUrl: './row-action.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteStarComponent {
  readonly isFavorite = input.required<boolean>();
  /**
   * Carries no value: the star changes only once the parent passes a new isFavorite.
   */
  readonly favOutput = output();

  /**
   * Templates reach only members of the class, so the imported icons are put here.
   */
  protected readonly icons = { star, starOutline };
}
