/*
 * Shows one ticket in a modal and fetches it again whenever the tickets service announces a
 * reload. The ticket from the input is the starting point, and each usable reply replaces it in
 * `shown`, which both the badges and the ticket below read. A failed or empty reply leaves the
 * last ticket in place.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, switchMap } from 'rxjs';
import { closeWithSession } from '../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../core/overlays/modal-header.component';
import { Overlays } from '../core/overlays/overlays.service';
import { UserService } from '../core/session/user.service';
import { isTicket, ITicket } from './played-ticket';
import { PlayedTicketComponent, TicketViewMode } from './played-ticket.component';
import { TicketBadgesComponent } from './ticket-badges.component';
import { UserPlayedTicketsService } from './user-played-tickets.service';

/** One played ticket over the page, current while its cash-out goes on. */
@Component({
  selector: 'wz-ticket-notification',
  imports: [ModalHeaderComponent, PlayedTicketComponent, TicketBadgesComponent, TranslatePipe],
  template: `
    <wz-modal-header [title]="'global.ticket' | translate" (closed)="close()">
      <wz-ticket-badges [ticket]="shown()" />
    </wz-modal-header>
    <div class="modal-body">
      <wz-played-ticket [ticket]="shown()" [ticketStatus]="ticketStatus()" [isContest]="isContest()" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketNotificationComponent {
  readonly ticket = input.required<ITicket>();
  readonly isContest = input(false);
  readonly ticketStatus = input<TicketViewMode | null>(null);

  private readonly overlays = inject(Overlays);
  private readonly users = inject(UserService);
  /**
   * Writable, so that a reply can replace the ticket, yet it starts over from the input when
   * another ticket is passed in.
   */
  protected readonly shown = linkedSignal(() => this.ticket());

  constructor() {
    closeWithSession();
    // A function, because the required input can't be read yet while the constructor runs. The
    // error is caught inside, on the single request: caught further out, one failure would end the
    // listening to later reloads.
    const getTicket = () =>
      this.users.getTicketByUuid<ITicket | null>(this.ticket().uuid).pipe(catchError(() => EMPTY));
    // `switchMap` drops a request still under way when the next reload comes, so an older reply
    // can't overwrite a newer one.
    inject(UserPlayedTicketsService)
      .getReloadPlayedTicketsObservable()
      .pipe(switchMap(getTicket), takeUntilDestroyed())
      .subscribe(({ ITicket: ticket }) => {
        if (isTicket(ticket)) this.shown.set(ticket);
      });
  }

  protected close(): void {
    void this.overlays.dismissModal();
  }
}
