/*
 * Turns the jackpots of an outside feed into the figures that the shared display draws, in the
 * order in which they come. With a single game it writes just one amount and its currency as plain
 * text. Nothing is drawn while the feed is not active.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { FaziJackpotService } from './fazi-jackpot.service';
import { JackpotFiguresComponent } from './jackpot-figures.component';
import { outsideJackpots } from './outside-jackpots';

/** The outside provider's jackpots side by side; with a single game, the most wanted one. */
@Component({
  selector: 'wz-fazi-jackpot-slide',
  imports: [JackpotFiguresComponent, NumberFormatPipe],
  template: `
    @if (feed.isFaziJackpotActive()) {
      @if (!isCasinoGamePlay()) {
        <wz-jackpot-figures [figures]="figures()" [isList]="isList()" />
      } @else if (getByType(); as jackpot) {
        {{ jackpot.amount | numberFormat }} {{ jackpot.currency }}
      }
    }
  `,
  styleUrl: './jackpot-strip.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaziJackpotSlideComponent {
  readonly isCasinoGamePlay = input(false, { transform: booleanAttribute });
  readonly isList = input(false, { transform: booleanAttribute });

  protected readonly feed = inject(FaziJackpotService);
  private readonly jackpots = outsideJackpots();
  protected readonly figures = computed(() =>
    this.jackpots().map(({ JackpotType, JackpotValue, Currency }) => ({
      name: JackpotType,
      amount: JackpotValue ?? 0,
      currency: Currency ?? '',
    })),
  );
  /**
   * The first with money in it, not the highest: of the amounts 0, 12.5 and 300 it takes 12.5. A
   * missing amount was turned into 0 above, so it is passed over too.
   */
  protected readonly getByType = computed(() => this.figures().find(({ amount }) => amount > 0));
}
