/*
 * Loads the original and the changed ticket for the given uuid and closes the modal with one of
 * three results: the platform's reply, 'reply is lost' or 'time is up'. The load feeds `tickets`,
 * and as soon as that holds a pair, an effect starts a countdown whose length depends on the
 * changed ticket's type. A decision goes out through the service, and both the countdown and the
 * decision end in `close`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of, timeout } from 'rxjs';
import { numberParameter } from '../../core/config/parameter-helper';
import { ZorbResponse } from '../../core/http/zorb-response';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { PlayedTicketComponent } from '../../played-tickets/played-ticket.component';
import { TicketAuthService } from './ticket-auth.service';

/** How the dialog closes without an answer of the platform. */
export type Unanswered = 'time is up' | 'reply is lost';

export const TICKET_AUTH_MODAL = 'ticketAuthModal';

/**
 * In milliseconds. After 30 seconds without a reply the decision counts as lost and the dialog
 * closes.
 */
const LONGEST_REPLY = 30_000;

/** Shows a ticket that the trader has changed, and lets the player decide in time. */
@Component({
  selector: 'wz-ticket-auth',
  imports: [
    IonButton,
    IonSpinner,
    LoadStateComponent,
    ModalHeaderComponent,
    PlayedTicketComponent,
    TranslatePipe,
  ],
  templateUrl: './ticket-auth.component.html',
  styleUrl: './ticket-auth.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketAuthComponent {
  readonly ticketUuid = input.required<string>();

  private readonly overlays = inject(Overlays);
  private readonly service = inject(TicketAuthService);

  protected readonly pair = rxResource({
    params: this.ticketUuid,
    stream: ({ params }) => this.service.getTicketAuthByUuid(params),
  });
  protected readonly tickets = computed(() => {
    // Null while the pair is loading or has failed to load, so no countdown runs then.
    if (!this.pair.hasValue()) return null;
    const [originalTicket, changedTicket] = this.pair.value().ITicketList;
    return { originalTicket, changedTicket };
  });
  /** The player has decided. */
  protected readonly hideAuthoriseTicketOptions = signal(false);

  constructor() {
    effect((onCleanup) => {
      const tickets = this.tickets();
      if (!tickets) return;
      // Parameters that are loaded again meanwhile must not start the player's time anew.
      const seconds = untracked(() => timeoutLength(tickets.changedTicket.ticketType));
      const end = setTimeout(() => {
        this.close('time is up');
      }, seconds * 1000);
      // Runs before the effect runs again and when the component is destroyed, so an old countdown
      // cannot close a later dialog with the same id.
      onCleanup(() => {
        clearTimeout(end);
      });
    });
  }

  /** Closes the dialog with the platform's reply. */
  protected authoriseTicket(accept: boolean): void {
    this.hideAuthoriseTicketOptions.set(true);
    this.service
      .acceptOrRejectChangedRequestByUuid(this.ticketUuid(), accept)
      .pipe(
        timeout(LONGEST_REPLY),
        catchError(() => of(null)),
      )
      .subscribe((reply) => {
        // A failure or a timeout arrives here as null. A reply with neither status nor message
        // says nothing about the decision and counts as lost too.
        this.close(reply?.zorbResponseStatus || reply?.message ? reply : 'reply is lost');
      });
  }

  private close(reply: ZorbResponse | Unanswered): void {
    void this.overlays.dismissModal(reply, undefined, TICKET_AUTH_MODAL);
  }
}

/** How many seconds the player has, by the kind of the ticket. */
function timeoutLength(ticketType: string): number {
  if (ticketType === 'JBET') return numberParameter('ZORB_AUTH_CHANGED_LIVE_TICKET_IUSER_DURATION') ?? 30;
  // This parameter counts minutes, the one above seconds: 2 gives 120 seconds here, and a missing
  // one gives 60. `??` keeps a configured 0.
  if (ticketType === 'ZORB') return (numberParameter('ZORB_AUTH_CHANGED_TICKET_IUSER_DURATION') ?? 1) * 60;
  return 30;
}
