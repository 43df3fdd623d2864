/*
 * Lists the last wins of one jackpot in a modal that closes by itself after a few seconds, or
 * sooner from its header. The opener hands in the wins already parsed, so nothing is fetched here.
 * A win whose date could not be read shows the provider's own words for date and time, and one
 * without a readable amount shows the date alone.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { NumberFormatPipe } from '../../core/texts/number-format.pipe';
import { closeItself } from './close-itself';
import type { FaziJackpotWinner } from './fazi-jackpots';

/** When an outside jackpot was won, and how much it was. */
@Component({
  selector: 'wz-fazi-jackpot-winners',
  imports: [DatePipe, ModalHeaderComponent, NumberFormatPipe, TranslatePipe],
  template: `
    <wz-modal-header [title]="jackpotType() + ': ' + ('jackpot.last_wins' | translate)" (closed)="close()" />
    <ul>
      @for (winner of faziJackpotWinnerList(); track $index) {
        <li>
          <span>
            {{ winner.dateTime ? (winner.dateTime | date: 'dd.MM. HH:mm') : winner.date + ' ' + winner.time }}
          </span>
          @if (winner.value; as value) {
            <strong>{{ value | numberFormat }} {{ winner.currency }}</strong>
          }
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      padding: 0;
      margin: 0;
      list-style: none;
    }
    li {
      display: flex;
      gap: var(--vx-space-3);
      align-items: center;
      justify-content: space-between;
      min-height: var(--vx-touch);
      padding-inline: var(--vx-space-4);
      border-bottom: 1px solid var(--vx-line);
    }
    span {
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaziJackpotWinnersComponent {
  readonly faziJackpotWinnerList = input.required<FaziJackpotWinner[]>();
  readonly jackpotType = input.required<string>();

  /**
   * Starts the countdown as the component is created, and needs the injection context of a field
   * initializer for its host element and its clean-up. The header's button calls the same function
   * that the timer does.
   */
  protected readonly close = closeItself();
}
