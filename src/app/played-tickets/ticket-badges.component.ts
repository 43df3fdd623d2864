import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ITicket } from './played-ticket';

/** How a ticket was paid and put together, where that is special. */
@Component({
  selector: 'wz-ticket-badges',
  imports: [TranslatePipe],
  template: `
    @if (ticket().freeBet) {
      <abbr [title]="'ticket.type.title.FREEBET' | translate">F</abbr>
    }
    @if (ticket().betBuilder) {
      <abbr [title]="'ticket.type.title.BET_BUILDER' | translate">BB</abbr>
    }
    @if (type(); as type) {
      <abbr [title]="'ticket.type.title.' + type | translate">{{ 'ticket.type.' + type | translate }}</abbr>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--vx-space-1);
    }

    abbr {
      padding-inline: 6px;
      font: var(--vx-weight-strong) 0.6875rem/1.125rem var(--vx-font);
      color: var(--vx-on-accent-soft);
      text-decoration: none;
      background: var(--vx-accent-soft);
      border-radius: var(--vx-radius-full);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketBadgesComponent {
  readonly ticket = input.required<Pick<ITicket, 'freeBet' | 'betBuilder' | 'ticketType'>>();
  /** Whether a kind of ticket that players rarely meet is named as well. */
  readonly showsType = input(false);

  /** Named by text keys that end with it. */
  protected readonly type = computed(() => {
    const { freeBet, ticketType } = this.ticket();
    const isNamed = this.showsType() && !freeBet && !['ZORB', 'JBET', 'VBET'].includes(ticketType);
    return isNamed ? ticketType : null;
  });
}
