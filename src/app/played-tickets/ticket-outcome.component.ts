/*
 * Turns a ticket's state and its cash-out mark into a translated word and a colour. A missing
 * state counts as 0. The three classes exclude each other: states 2 to 4 are won or cashed out, 1
 * and 5 are lost, and other states keep the host's own warning colours.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ITicket } from './played-ticket';

/** How a played ticket stands, in a word. */
@Component({
  selector: 'wz-ticket-outcome',
  imports: [TranslatePipe],
  template: `{{ label() | translate }}`,
  styles: `
    :host {
      padding-inline: var(--vx-space-2);
      font: var(--vx-weight-strong) 0.6875rem/1.125rem var(--vx-font);
      color: var(--vx-on-warning-soft);
      white-space: nowrap;
      background: var(--vx-warning-soft);
      border-radius: var(--vx-radius-full);
    }

    :host(.won) {
      color: var(--vx-on-positive-soft);
      background: var(--vx-positive-soft);
    }

    :host(.cashed-out) {
      color: var(--vx-text);
      background: var(--vx-surface-control-hover);
    }

    :host(.lost) {
      color: var(--vx-on-negative-soft);
      background: var(--vx-negative-soft);
    }
  `,
  host: {
    '[class.won]': 'isWon() && !isCashedOut()',
    '[class.cashed-out]': 'isWon() && isCashedOut()',
    '[class.lost]': '[1, 5].includes(state())',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketOutcomeComponent {
  /** `pTicketStatusSort` of the ticket. */
  readonly state = input.required({ transform: (state: ITicket['pTicketStatusSort']) => state ?? 0 });
  /** `prepayment` of the ticket: what it paid is no win then. */
  readonly isCashedOut = input<ITicket['prepayment']>(false);

  /**
   * Includes tickets that were cashed out, so the label and the classes both have to look at
   * `isCashedOut` as well.
   */
  protected readonly isWon = computed(() => [2, 3, 4].includes(this.state()));
  /**
   * The cash-out has its own word only in a won state: state 3 gives `ticket.cashed_out` with it
   * and `ticket.tp-3` without, while state 1 stays `ticket.tp-1` either way.
   */
  protected readonly label = computed(() =>
    this.isWon() && this.isCashedOut() ? 'ticket.cashed_out' : `ticket.tp-${this.state()}`,
  );
}
