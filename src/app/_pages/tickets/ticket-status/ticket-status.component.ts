import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NoticeComponent } from '../../../core/ui/notice.component';
import { ITicket } from '../../../played-tickets/played-ticket';
import { PlayedTicketComponent } from '../../../played-tickets/played-ticket.component';

/** What a look-up has found. */
@Component({
  selector: 'wz-ticket-status',
  imports: [NoticeComponent, PlayedTicketComponent],
  template: `
    @if (hasTicket() === undefined) {
      <wz-notice heading="ticket_status.intro" text="ticket_status.intro_text" />
    } @else if (hasTicket()) {
      <wz-played-ticket ticketStatus="true" [ticket]="ticket()" [ticketScanned]="ticketScanned()" />
    }
  `,
  styles: `
    wz-played-ticket {
      margin: var(--vx-space-2);
    }

    :host-context(wz-desktop-app-layout) wz-played-ticket {
      margin-inline: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketStatusComponent {
  /** Undefined until something has been looked up. */
  readonly hasTicket = input<boolean>();
  readonly ticket = input<ITicket | null>();
  /** Found by its code, or scanned: nobody knows whose it is. */
  readonly ticketScanned = input(false);
}
