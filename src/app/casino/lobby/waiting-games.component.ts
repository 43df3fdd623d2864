/*
 * Draws a fixed number of empty tiles in the style of the game blocks and marks itself as busy for
 * assistive technology.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The shape of a grid of games to come. */
@Component({
  selector: 'wz-waiting-games',
  template: `
    @for (tile of tiles; track tile) {
      <div class="waiting"></div>
    }
  `,
  styleUrl: './game-block.component.css',
  styles: `
    :host {
      padding-top: var(--vx-space-3);
      background: var(--vx-surface-card);
    }
  `,
  host: { 'aria-busy': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WaitingGamesComponent {
  /**
   * The numbers 0 to 20, which differ and so can serve as track keys.
   */
  protected readonly tiles = Array.from({ length: 21 }, (_, at) => at);
}
