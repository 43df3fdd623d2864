import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defaultIfEmpty,
  EMPTY,
  filter,
  firstValueFrom,
  from,
  map,
  merge,
  Observable,
  of,
  skip,
  Subject,
  switchMap,
  timeout,
} from 'rxjs';
import { PlatformTime } from '../../core/platform-time';
import { NotificationType, UserNotification } from '../../core/session/user-notification';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { Listening, listenFor } from '../../notifications/listen-for';
import { NotificationService } from '../../notifications/notification.service';
import { decisionTime } from '../decision-time';
import { PayInRequests } from '../pay-in/pay-in-requests.service';
import { TicketAuthService } from './ticket-auth.service';

export type Decision = NotificationType | 'ran out' | 'player left';

/** The player has waited long enough by then. */
const LONGEST_LOOK = 5000;

const DECISIONS: readonly NotificationType[] = [
  'BET',
  'PAYIN_DENIED',
  'PAYIN_DENIED_TRY_AGAIN',
  'TICKET_ACCEPTED_WITH_CHANGES',
];

const isAbout =
  (ticketUuid: string, kinds = DECISIONS) =>
  ({ data, notificationType }: UserNotification): boolean =>
    data?.ticketUuid === ticketUuid && kinds.includes(notificationType);

/** Hears what the platform decides about a ticket, over whichever way it comes. */
@Injectable({ providedIn: 'root' })
export class TicketDecisions {
  private readonly authorizations = inject(TicketAuthService);
  private readonly live = inject(LiveMessageProcessorService);
  private readonly notifications = inject(NotificationService);
  private readonly requests = inject(PayInRequests);
  private readonly time = inject(PlatformTime);

  private readonly authTimeoutInMs = decisionTime();
  private readonly listenings = new Map<string, Listening>();

  readonly playerLeft = new Subject<'player left'>();

  constructor() {
    whenSessionEnds(() => {
      this.playerLeft.next('player left');
    });
  }

  listenForOutcome(ticketUuid: string): Listening {
    const listening = this.listenings.get(ticketUuid) ?? listenFor(this.notifications, isAbout(ticketUuid));
    this.listenings.set(ticketUuid, listening);
    return listening;
  }

  stopListening(ticketUuid: string): void {
    this.listenings.get(ticketUuid)?.stop();
    this.listenings.delete(ticketUuid);
  }

  /** Ends at the latest when the platform has been silent for as long as a decision may take. */
  async decisionAbout(ticketUuid: string): Promise<Decision> {
    const missed = this.listenings.has(ticketUuid) ? EMPTY : this.waitingChange(ticketUuid);
    const listening = this.listenForOutcome(ticketUuid);
    const heard = from(listening.answer(this.authTimeoutInMs)).pipe(
      switchMap((answer) => (answer ? of(answer.notificationType) : this.lastLook(ticketUuid, listening))),
    );
    const decision = await firstValueFrom(merge(heard, missed, this.playerLeft));
    if (decision !== 'ran out') this.stopListening(ticketUuid);
    return decision;
  }

  /**
   * What is decided when the player no longer waits for it; "toasted" when a toast has told it. What a broken line
   * has swallowed is looked up when it is back.
   */
  async lateDecisionAbout(ticketUuid: string): Promise<Decision | 'toasted'> {
    const listening = this.listenForOutcome(ticketUuid);
    const heard = merge(
      listening.pushed,
      this.notifications
        .getProcessedNotificationSubject()
        .pipe(filter(isAbout(ticketUuid, ['TICKET_CONFIRM_TIMEOUT']))),
    ).pipe(map(({ notificationType: kind }) => (kind === 'TICKET_ACCEPTED_WITH_CHANGES' ? kind : 'toasted')));
    const remembered = from(listening.answer()).pipe(
      filter((answer) => answer !== null),
      map(({ notificationType }) => notificationType),
    );
    const connections = this.live.getInitMessageProceededObservable().pipe(skip(1));
    const missed = connections.pipe(
      switchMap(() => merge(this.waitingChange(ticketUuid), this.refusal(ticketUuid))),
    );
    const decision = await firstValueFrom(merge(heard, remembered, missed, this.playerLeft));
    this.stopListening(ticketUuid);
    return decision;
  }

  private lastLook(ticketUuid: string, { pushed }: Listening): Observable<Decision> {
    const change = this.waitingChange(ticketUuid).pipe(defaultIfEmpty('ran out' as const));
    return merge(pushed.pipe(map(({ notificationType }) => notificationType)), change);
  }

  /** No history holds that a ticket waits for the player: a closed page or a broken line has missed it. */
  private waitingChange(ticketUuid: string): Observable<Decision> {
    return this.authorizations.getTicketAuthByUuid(ticketUuid).pipe(
      timeout(Math.min(this.authTimeoutInMs, LONGEST_LOOK)),
      filter(
        ({ ITicketList: [, changed] }) => (changed.authorizationChangeValidDueDate ?? 0) > this.time.now(),
      ),
      map(() => 'TICKET_ACCEPTED_WITH_CHANGES' as const),
      catchError(() => EMPTY),
    );
  }

  /** Nor that it was refused; the platform then doesn't know it any more. */
  private refusal(ticketUuid: string): Observable<Decision> {
    return from(this.requests.find(ticketUuid)).pipe(
      filter((found) => found === false),
      map(() => 'PAYIN_DENIED' as const),
    );
  }
}
