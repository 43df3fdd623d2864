import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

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

    :host(.lost) {
      color: var(--vx-on-negative-soft);
      background: var(--vx-negative-soft);
    }
  `,
  host: {
    '[class.won]': '[2, 3, 4].includes(state())',
    '[class.lost]': '[1, 5].includes(state())',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketOutcomeComponent {
  /** `pTicketStatusSort` of the ticket. */
  readonly state = input.required<number>();
  protected readonly label = computed(() => `ticket.tp-${this.state()}`);
}
