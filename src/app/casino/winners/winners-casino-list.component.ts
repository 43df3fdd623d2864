/*
 * Shows the winnings as rows with the game's picture, or an empty placeholder where there is none.
 * One call supplies both the reply, which drives the loading state, and the rows, which are cut to
 * the wanted number before the template sees them. The empty state is judged by the rows after the
 * cut.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { PictureDirective } from '../../core/images/picture.directive';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { biggestWinnings } from './biggest-winnings';

/** What players have won in the games, the biggest of late. */
@Component({
  selector: 'wz-winners-casino-list',
  imports: [CurrencyFormatPipe, LoadStateComponent, PictureDirective],
  template: `
    <wz-load-state
      emptyHeading="global.no_data"
      emptyText="winners.none_text"
      [reply]="reply"
      [isEmpty]="shown().length === 0"
    >
      <ul>
        @for (winning of shown(); track $index) {
          <li>
            @if (winning.picture; as picture) {
              <img wzPicture alt="" loading="lazy" [src]="picture" />
            } @else {
              <i></i>
            }
            <span class="what">
              <b>{{ winning.gameName }}</b>
              <span>{{ winning.firstname }}{{ winning.city ? ', ' + winning.city : '' }}</span>
            </span>
            <strong>{{ winning.amount | currencyFormat }}</strong>
          </li>
        }
      </ul>
    </wz-load-state>
  `,
  styleUrl: './winner-rows.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinnersCasinoListComponent {
  /** The most that there is room for. */
  readonly most = input(Infinity);

  /**
   * This has to stay a field initialiser, because the call uses inject.
   */
  private readonly biggest = biggestWinnings();
  protected readonly reply = this.biggest.reply;
  /**
   * With the default of Infinity the slice keeps every row.
   */
  protected readonly shown = computed(() => this.biggest.winnings().slice(0, this.most()));
}
