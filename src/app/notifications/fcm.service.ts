/*
 * Starts the push service and opens the ticket that a notification is about. The ticket is loaded
 * by its uuid first; only a reply that holds a real ticket leads to the modal, and anything else
 * leads to the failure message, which can start the same opening again.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, of } from 'rxjs';
import { oneAtATime } from '../core/overlays/one-at-a-time';
import { Overlays } from '../core/overlays/overlays.service';
import { UserService } from '../core/session/user.service';
import { isTicket, ITicket, MissingTicket } from '../played-tickets/played-ticket';
import type { TicketViewMode } from '../played-tickets/played-ticket.component';
import { ticketFailed } from '../played-tickets/ticket-failed';
import { PushService } from './push/push.service';

/** Leads from what the platform has told the user to what it is about. */
@Injectable({ providedIn: 'root' })
export class FcmService {
  private readonly overlays = inject(Overlays);
  private readonly pushes = inject(PushService);
  private readonly tellFailed = ticketFailed();
  private readonly users = inject(UserService);

  /** Starts to take pushes; due once. */
  onNotificationsInit(): Promise<void> {
    return this.pushes.start();
  }

  /** A ticket that can't be loaded says so. */
  readonly openTicketNotificationModal = oneAtATime(
    async (
      ticketUuid: string,
      isContest: boolean | undefined = false,
      ticketStatus: TicketViewMode | null = null,
    ): Promise<void> => {
      // A failed request becomes null, so it ends in the same branch as a reply without a ticket
      // instead of rejecting.
      const reply = await firstValueFrom(
        this.users.getTicketByUuid<ITicket | MissingTicket>(ticketUuid).pipe(catchError(() => of(null))),
      );
      const ticket = reply?.ITicket;
      if (!isTicket(ticket)) {
        // The retry passes on the same three arguments, so the contest flag and view mode survive
        // it.
        await this.tellFailed(
          () => void this.openTicketNotificationModal(ticketUuid, isContest, ticketStatus),
        );
        return;
      }
      // The component is imported inside the callback, so its code isn't part of this module's
      // static imports.
      await this.overlays.modal(
        async () =>
          (await import('../played-tickets/ticket-notification.component')).TicketNotificationComponent,
        {
          name: 'global.ticket',
          cssClass: 'custom-modal custom-modal-ticket',
          componentProps: { ticket, isContest, ticketStatus },
        },
      );
    },
  );
}
