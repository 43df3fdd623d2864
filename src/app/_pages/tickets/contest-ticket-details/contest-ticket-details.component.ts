/*
 * Loads one ticket by its id and shows it read-only, or says that there is none. The reply drives
 * the load state, while `ticket` decides between the ticket and the empty message.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { keptResource } from '../../../core/http/kept-resource';
import { UserService } from '../../../core/session/user.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { isTicket, ITicket, MissingTicket } from '../../../played-tickets/played-ticket';
import { PlayedTicketComponent } from '../../../played-tickets/played-ticket.component';

/** A ticket that takes part in a contest. It may be anybody's, so it can only be looked at. */
@Component({
  selector: 'wz-contest-ticket-details',
  imports: [LoadStateComponent, PlayedTicketComponent],
  template: `
    <wz-load-state
      emptyHeading="contest.no_ticket"
      emptyText="contest.no_ticket_text"
      [reply]="reply"
      [isEmpty]="!ticket()"
    >
      <wz-played-ticket ticketStatus="true" [isContest]="true" [ticket]="ticket()" />
    </wz-load-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestTicketDetailsComponent {
  readonly ticketUuid = input.required<string>();

  private readonly users = inject(UserService);
  private readonly translate = inject(TranslateService);
  protected readonly reply = keptResource({
    // The request itself uses only the id. The language is among the params so that a change of
    // language makes them differ and the ticket is asked for again.
    params: () => ({ uuid: this.ticketUuid(), language: this.translate.getCurrentLang() }),
    stream: ({ uuid }) => this.users.getTicketByUuid<ITicket | MissingTicket | null>(uuid),
  });
  /**
   * The value is read only once there is one, as reading it after a failure would throw. An answer
   * such as `{}` does not pass `isTicket`, gives null and so leads to the empty message.
   */
  protected readonly ticket = computed(() => {
    const ticket = this.reply.hasValue() ? this.reply.value().ITicket : null;
    return isTicket(ticket) ? ticket : null;
  });
}
