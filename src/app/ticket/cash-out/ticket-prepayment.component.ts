/*
 * Shows one offer for a ticket and turns the player's answer into the result the modal closes
 * with. The ticket is looked up by its own uuid, while the answer goes out under the offer's uuid.
 * Accepting and rejecting both run through answer(), which lets one request through and passes its
 * reply on. A failed request or the time limit closes the modal without a reply.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, map, Observable, switchMap } from 'rxjs';
import { ZorbResponse } from '../../core/http/zorb-response';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ModalId } from '../../core/overlays/modal-id';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';
import { MoneyComponent } from '../../core/ui/money.component';
import { isTicket, ITicket } from '../../played-tickets/played-ticket';
import { PlayedTicketComponent } from '../../played-tickets/played-ticket.component';
import { PrepayoutService } from './prepayout.service';
import { TabletPrepaymentCountdownComponent } from './tablet-prepayment-countdown.component';

/**
 * Milliseconds, counted from construction and not from requestDeadline, so a later deadline
 * doesn't keep the modal open beyond 30 seconds.
 */
const LONGEST_OFFER = 30_000;

/** What the trader offers for a ticket. Closes with the platform's reply, or without one when time runs out. */
@Component({
  selector: 'wz-ticket-prepayment',
  imports: [
    IonButton,
    IonSpinner,
    ModalHeaderComponent,
    MoneyComponent,
    PlayedTicketComponent,
    TabletPrepaymentCountdownComponent,
    TranslatePipe,
  ],
  templateUrl: './ticket-prepayment.component.html',
  styleUrl: './ticket-prepayment.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketPrepaymentComponent {
  readonly ticketUuid = input.required<string>();
  readonly prepaymentUuid = input.required<string>();
  readonly proposedPayout = input.required<number>();
  /** Milliseconds since 1970. */
  readonly requestDeadline = input.required<number>();

  private readonly offers = inject(PrepayoutService);
  private readonly overlays = inject(Overlays);
  private readonly users = inject(UserService);

  private readonly text = texts();

  /**
   * Undefined until a first lookup succeeds, and null when the reply holds no valid ticket. The
   * error is caught inside switchMap: caught after it, one failed lookup would end the stream, and
   * a later uuid would no longer be looked up.
   */
  protected readonly ticket = toSignal(
    toObservable(this.ticketUuid).pipe(
      switchMap((uuid) => this.users.getTicketByUuid<ITicket | null>(uuid).pipe(catchError(() => EMPTY))),
      map(({ ITicket: ticket }) => (isTicket(ticket) ? ticket : null)),
    ),
  );
  /** Once the player has answered. */
  protected readonly hidePrepayoutTicketOptions = signal(false);

  constructor() {
    closeWithSession();
    const timer = setTimeout(() => {
      this.cashoutTimeout();
    }, LONGEST_OFFER);
    // Without this the timer would outlive the component and dismiss by the modal id, which a
    // later offer may be using by then.
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
    });
  }

  protected acceptPrepayment(): void {
    this.answer(this.offers.acceptPrepayment(this.prepaymentUuid()));
  }

  protected rejectPrepayment(): void {
    // The reply is copied with a message filled in, so a missing or empty one becomes the
    // 'prepayout.kept' text before the modal closes.
    const request = this.offers.rejectPrepayment(this.prepaymentUuid());
    this.answer(
      request.pipe(map((reply) => ({ ...reply, message: reply.message || this.text('prepayout.kept') }))),
    );
  }

  protected cashoutTimeout(reply?: ZorbResponse): void {
    // It may have closed meanwhile.
    this.overlays.dismissModal(reply, undefined, ModalId.prepayment).catch(() => undefined);
  }

  /**
   * The flag is set before subscribing and never reset, so a second tap is dropped without its
   * request being subscribed to. The subscription isn't tied to the component: a reply after the
   * time limit still calls cashoutTimeout(), which swallows a failed dismissal.
   */
  private answer(request: Observable<ZorbResponse>): void {
    if (this.hidePrepayoutTicketOptions()) return;
    this.hidePrepayoutTicketOptions.set(true);
    request.subscribe({
      next: (reply) => {
        this.cashoutTimeout(reply);
      },
      error: () => {
        this.cashoutTimeout();
      },
    });
  }
}
