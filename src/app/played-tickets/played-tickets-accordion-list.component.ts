import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, effect, inject, input, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import cash from 'icons/cash-outline.svg';
import { catchError, EMPTY, map, Subject, switchMap } from 'rxjs';
import { UserService } from '../core/session/user.service';
import { CurrencyFormatPipe } from '../core/texts/currency-format.pipe';
import { IconComponent } from '../core/view/icon.component';
import { ITicket, PlayedTicketSummary } from './played-ticket';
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
    PlayedTicketComponent,
    TicketBadgesComponent,
    TicketOutcomeComponent,
    TranslatePipe,
  ],
  templateUrl: './played-tickets-accordion-list.component.html',
  styleUrl: './played-tickets-accordion-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayedTicketsAccordionListComponent {
  readonly tickets = input.required<readonly PlayedTicketSummary[] | null>();

  private readonly users = inject(UserService);
  /** The ticket to load; null takes the last question back. */
  private readonly asked = new Subject<string | null>();
  protected readonly expandedTicketUuid = signal<string | null>(null);
  protected readonly ticketDetails = signal<ITicket | null>(null);
  protected readonly cashOutIcon = cash;

  constructor() {
    this.asked
      .pipe(
        switchMap((uuid) => (uuid === null ? EMPTY : this.load(uuid))),
        takeUntilDestroyed(),
      )
      .subscribe(({ uuid, ticket }) => {
        this.ticketDetails.set(ticket);
        this.expandedTicketUuid.set(uuid);
      });
    effect(() => {
      this.tickets();
      const open = untracked(this.expandedTicketUuid);
      if (open) this.asked.next(open);
    });
  }

  protected toggleSection({ uuid }: PlayedTicketSummary): void {
    const isOpen = this.expandedTicketUuid() === uuid;
    if (isOpen) this.expandedTicketUuid.set(null);
    else this.ticketDetails.set(null);
    this.asked.next(isOpen ? null : uuid);
  }

  protected winOf({ pTicketStatusSort, win, possibleWin }: PlayedTicketSummary): number {
    return pTicketStatusSort === 4 ? win : possibleWin;
  }

  private load(uuid: string) {
    return this.users.getTicketByUuid<ITicket | null>(uuid).pipe(
      map(({ ITicket: ticket }) => ({ uuid, ticket })),
      catchError(() => EMPTY),
    );
  }
}
