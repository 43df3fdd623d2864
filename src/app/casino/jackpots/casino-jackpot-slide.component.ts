/*
 * Draws the casino's jackpots in a strip, or the waiting placeholder of the figures while none are
 * known yet but some may come.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { casinoJackpots } from './casino-jackpots';
import { JackpotFiguresComponent } from './jackpot-figures.component';

/** The casino's jackpots side by side. */
@Component({
  selector: 'wz-jackpot-casino-slide',
  imports: [JackpotFiguresComponent],
  template: `
    @if (jackpots.isShown()) {
      <wz-jackpot-figures [figures]="jackpots.figures()" />
    }
  `,
  styleUrl: './jackpot-strip.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoJackpotSlideComponent {
  /**
   * It injects services and ties signals to this component, so it has to run in a field
   * initializer.
   */
  protected readonly jackpots = casinoJackpots();
}
