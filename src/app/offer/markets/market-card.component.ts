/*
 * Draws the frame of one market: a heading, a pin button and a slot into which the parent projects
 * the odds. It holds no state of its own: a click on the pin only emits, and the icon and pressed
 * state change once the parent passes a new value back.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import pin from 'icons/pin.svg';
import pinOutline from 'icons/pin-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';

/** One market of a match page: its name, the pin that keeps it first, and below them its lines of odds. */
@Component({
  selector: 'wz-market-card',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div class="head">
      <h2>
        {{ name() }}
        @if (specialValue(); as value) {
          <span>{{ value }}</span>
        }
      </h2>
      <button
        type="button"
        class="action"
        [attr.aria-label]="'market.favorite' | translate"
        [attr.aria-pressed]="isFav()"
        (click)="favOutput.emit()"
      >
        <wz-icon [svg]="isFav() ? icons.pin : icons.pinOutline" />
      </button>
    </div>
    <div class="lines"><ng-content /></div>
  `,
  styleUrls: ['../rows/row-action.css', './market-card.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketCardComponent {
  /**
   * Shown as given, so any placeholders must be filled before it gets here.
   */
  readonly name = input.required<string>();
  /** Follows the name. */
  readonly specialValue = input<string | null>(null);
  readonly isFav = input.required<boolean>();
  /**
   * Carries no value; the parent has to know which market this card stands for.
   */
  readonly favOutput = output();

  protected readonly icons = { pin, pinOutline };
}
