/*
 * Lists summaries of played tickets and fetches the full ticket for the row that is opened. The
 * state of the open row lives in an `OpenTicket`, which gets a loader by uuid, and an effect asks
 * it to refresh with each new list.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, effect, inject, input, untracked } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import cash from 'icons/cash-outline.svg';
import { map } from 'rxjs';
import { UserService } from '../core/session/user.service';
import { CurrencyFormatPipe } from '../core/texts/currency-format.pipe';
import { IconComponent } from '../core/ui/icon.component';
import { ViewTypeService } from '../core/view/view-type.service';
import { OpenTicket } from './open-ticket';
import { ITicket, MissingTicket, PlayedTicketSummary } from './played-ticket';
import { PlayedTicketComponent } from './played-ticket.component';
import { TicketBadgesComponent } from './ticket-badges.component';
import { TicketOutcomeComponent } from './ticket-outcome.component';

/** Played tickets, one of which can be open. */
@Component({
  selector: 'wz-played-tickets-accordion-list',
  imports: [
    CurrencyFormatPipe,
    DatePipe,
    IconComponent,
    IonSpinner,
    PlayedTicketComponent,
    TicketBadgesComponent,
    TicketOutcomeComponent,
  ],
  templateUrl: './played-tickets-accordion-list.component.html',
  styleUrl: './played-tickets-accordion-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayedTicketsAccordionListComponent {
  readonly tickets = input.required<readonly PlayedTicketSummary[]>();

  private readonly users = inject(UserService);
  protected readonly open = new OpenTicket((uuid) =>
    this.users
      .getTicketByUuid<ITicket | MissingTicket | null>(uuid)
      .pipe(map(({ ITicket: ticket }) => ticket)),
  );
  protected readonly viewType = inject(ViewTypeService);
  protected readonly cashOutIcon = cash;

  constructor() {
    // As an effect this runs only after the required input has been set; reading it directly in
    // the constructor would throw.
    effect(() => {
      this.tickets();
      // Keeps signals that `refresh` reads from becoming dependencies, so that the list alone
      // triggers it.
      untracked(() => {
        this.open.refresh();
      });
    });
  }

  /**
   * With status 4, a `win` of 12 and a `possibleWin` of 15 give 12. A missing `win` gives 0 there,
   * not the possible win.
   */
  protected winOf({ pTicketStatusSort, win, possibleWin }: PlayedTicketSummary): number {
    return (pTicketStatusSort === 4 ? win : possibleWin) ?? 0;
  }
}
