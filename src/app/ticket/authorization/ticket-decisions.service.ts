import { inject, Injectable } from '@angular/core';
import {
  catchError,
  concatMap,
  defaultIfEmpty,
  EMPTY,
  filter,
  firstValueFrom,
  from,
  map,
  merge,
  mergeMap,
  Observable,
  ReplaySubject,
  skip,
  startWith,
  Subject,
  Subscription,
  switchMap,
  take,
  timeout,
  timer,
} from 'rxjs';
import { NotificationType, UserNotification } from '../../core/session/user-notification';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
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

  private readonly authTimeoutInMs = decisionTime();
  private readonly heard = new Map<string, { decision: Observable<Decision>; listening: Subscription }>();

  readonly playerLeft = new Subject<'player left'>();

  constructor() {
    whenSessionEnds(() => {
      this.playerLeft.next('player left');
    });
  }

  listenForOutcome(ticketUuid: string): void {
    if (this.heard.has(ticketUuid)) return;
    const decision = new ReplaySubject<Decision>(1);
    const listening = this.notifications
      .getProcessedNotificationSubject()
      .pipe(
        filter(isAbout(ticketUuid)),
        take(1),
        map(({ notificationType }) => notificationType),
      )
      .subscribe(decision);
    this.heard.set(ticketUuid, { decision, listening });
  }

  stopListening(ticketUuid: string): void {
    this.heard.get(ticketUuid)?.listening.unsubscribe();
    this.heard.delete(ticketUuid);
  }

  /** Ends at the latest when the platform has been silent for as long as a decision may take. */
  async decisionAbout(ticketUuid: string): Promise<Decision> {
    const missed = this.heard.has(ticketUuid) ? EMPTY : this.waitingChange(ticketUuid);
    this.listenForOutcome(ticketUuid);
    const heard = this.heard.get(ticketUuid)?.decision ?? [];
    const decision = await firstValueFrom(
      merge(heard, this.remembered(ticketUuid), missed, this.silence(ticketUuid), this.playerLeft),
    );
    if (decision !== 'ran out') this.stopListening(ticketUuid);
    return decision;
  }

  /**
   * What is decided when the player no longer waits for it; "toasted" when a toast has told it. What a broken line
   * has swallowed is looked up when it is back.
   */
  async lateDecisionAbout(ticketUuid: string): Promise<Decision | 'toasted'> {
    this.listenForOutcome(ticketUuid);
    const heard = merge(
      this.heard.get(ticketUuid)?.decision ?? [],
      this.notifications
        .getProcessedNotificationSubject()
        .pipe(filter(isAbout(ticketUuid, ['TICKET_CONFIRM_TIMEOUT']))),
    ).pipe(map((kind) => (kind === 'TICKET_ACCEPTED_WITH_CHANGES' ? kind : 'toasted')));
    const connections = this.live.getInitMessageProceededObservable().pipe(skip(1));
    const missed = connections.pipe(
      switchMap(() => merge(this.waitingChange(ticketUuid), this.refusal(ticketUuid))),
    );
    const decision = await firstValueFrom(merge(heard, this.remembered(ticketUuid), missed, this.playerLeft));
    this.stopListening(ticketUuid);
    return decision;
  }

  /** No history holds that a ticket waits for the player: a closed page or a broken line has missed it. */
  private waitingChange(ticketUuid: string): Observable<Decision> {
    return this.authorizations.getTicketAuthByUuid(ticketUuid).pipe(
      timeout(Math.min(this.authTimeoutInMs, LONGEST_LOOK)),
      filter(({ ITicketList: [, changed] }) => (changed.authorizationChangeValidDueDate ?? 0) > Date.now()),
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

  /** What was told while the line was broken stands in the history that the next connection fetches. */
  private remembered(ticketUuid: string): Observable<Decision> {
    return this.notifications.getUnreadNotifications().pipe(
      startWith(0),
      concatMap(() => this.notifications.getAllNotifications()),
      mergeMap((history) => history ?? []),
      filter(isAbout(ticketUuid)),
      map(({ notificationType }) => notificationType),
    );
  }

  /** Anything that the platform tells the player shows that the line is alive, and starts the clock again. */
  private silence(ticketUuid: string): Observable<Decision> {
    return this.notifications.getProcessedNotificationSubject().pipe(
      startWith(null),
      switchMap(() => timer(this.authTimeoutInMs)),
      switchMap(() => this.waitingChange(ticketUuid).pipe(defaultIfEmpty('ran out' as const))),
    );
  }
}
