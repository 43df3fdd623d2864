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
  ReplaySubject,
  skip,
  Subject,
  switchMap,
  takeUntil,
  timer,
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

export type Decision = 'placed' | 'refused' | 'changed' | 'no answer' | 'player left';

/** The player has waited long enough by then. */
const LONGEST_LOOK = 5000;

type Meaning = Partial<Record<NotificationType, Decision>>;

const DECISIONS: Meaning = {
  BET: 'placed',
  PAYIN_DENIED: 'refused',
  PAYIN_DENIED_TRY_AGAIN: 'refused',
  TICKET_ACCEPTED_WITH_CHANGES: 'changed',
};

/** Once the player has been asked, or has waited in vain, the platform's own patience ends too. */
const LATE_DECISIONS: Meaning = { ...DECISIONS, TICKET_CONFIRM_TIMEOUT: 'refused' };

const meaningOf = ({ notificationType }: UserNotification): Decision =>
  LATE_DECISIONS[notificationType] ?? 'no answer';

interface Ear extends Listening {
  /** A break of the line since the listening began is over. */
  readonly lineBack: Observable<unknown>;
}

/** Hears what the platform decides about a ticket, over whichever way it comes. */
@Injectable({ providedIn: 'root' })
export class TicketDecisions {
  private readonly authorizations = inject(TicketAuthService);
  private readonly live = inject(LiveMessageProcessorService);
  private readonly notifications = inject(NotificationService);
  private readonly requests = inject(PayInRequests);
  private readonly time = inject(PlatformTime);

  private readonly authTimeoutInMs = decisionTime();
  private readonly ears = new Map<string, Ear>();

  readonly playerLeft = new Subject<'player left'>();

  constructor() {
    whenSessionEnds(() => {
      this.playerLeft.next('player left');
      for (const ticketUuid of [...this.ears.keys()]) this.stopListening(ticketUuid);
    });
  }

  listenForOutcome(ticketUuid: string, meaning = DECISIONS): Ear {
    const known = this.ears.get(ticketUuid);
    if (known) return known;
    const listening = listenFor(
      this.notifications,
      ({ data, notificationType }) => data?.ticketUuid === ticketUuid && notificationType in meaning,
    );
    const lineBack = new ReplaySubject<unknown>(1);
    const line = this.live.getInitMessageProceededObservable().pipe(skip(1)).subscribe(lineBack);
    const stop = (): void => {
      listening.stop();
      line.unsubscribe();
    };
    const ear = { ...listening, lineBack, stop };
    this.ears.set(ticketUuid, ear);
    return ear;
  }

  stopListening(ticketUuid: string): void {
    this.ears.get(ticketUuid)?.stop();
    this.ears.delete(ticketUuid);
  }

  /** What a notification has said since the listening began. */
  heardAbout(ticketUuid: string): Decision | null {
    let heard: Decision | null = null;
    this.ears
      .get(ticketUuid)
      ?.pushed.subscribe((news) => (heard = meaningOf(news)))
      .unsubscribe();
    return heard;
  }

  /** Ends at the latest when the platform has been silent for as long as a decision may take. */
  async decisionAbout(ticketUuid: string): Promise<Decision> {
    // A page that was opened later has missed what was decided before.
    const missed = this.ears.has(ticketUuid) ? EMPTY : of(null);
    const ear = this.listenForOutcome(ticketUuid);
    const found = merge(missed, ear.lineBack).pipe(switchMap(() => this.lookUp(ticketUuid)));
    const heard = from(ear.answer(this.authTimeoutInMs)).pipe(
      switchMap((answer) => (answer ? of(meaningOf(answer)) : this.lastLook(ticketUuid, ear))),
    );
    const decision = await firstValueFrom(merge(heard, found, this.playerLeft));
    this.stopListening(ticketUuid);
    if (decision === 'changed' || decision === 'no answer') this.listenForOutcome(ticketUuid, LATE_DECISIONS);
    return decision;
  }

  /**
   * What is decided when the player no longer waits for it. A ticket that the platform has not answered for may
   * still be on its way there: then nothing follows from its being unknown.
   */
  async lateDecisionAbout(
    ticketUuid: string,
    isTaken: boolean,
  ): Promise<{ decision: Decision; isToasted?: boolean }> {
    const ear = this.listenForOutcome(ticketUuid, LATE_DECISIONS);
    const told = ear.pushed.pipe(
      switchMap(async (news) => ({
        decision: meaningOf(news),
        isToasted: await this.notifications.hasToasted(news),
      })),
    );
    const remembered = from(ear.answer()).pipe(
      filter((answer) => answer !== null),
      map(meaningOf),
    );
    const found = isTaken ? ear.lineBack.pipe(switchMap(() => this.lookUp(ticketUuid))) : EMPTY;
    const untold = merge(remembered, found).pipe(takeUntil(ear.pushed));
    const late = await firstValueFrom(
      merge(told, merge(untold, this.playerLeft).pipe(map((decision) => ({ decision })))),
    );
    this.stopListening(ticketUuid);
    return late;
  }

  private lastLook(ticketUuid: string, { pushed }: Ear): Observable<Decision> {
    const found = this.lookUp(ticketUuid).pipe(defaultIfEmpty('no answer' as const));
    return merge(pushed.pipe(map(meaningOf)), found);
  }

  /**
   * No history holds that a ticket waits for the player or was refused: a closed page or a broken line has missed it.
   * What the platform has refused, it doesn't know any more.
   */
  private lookUp(ticketUuid: string): Observable<Decision> {
    const change = this.authorizations.getTicketAuthByUuid(ticketUuid).pipe(
      filter(
        ({ ITicketList: [, { authorizationChangeValidDueDate: end }] }) => !!end && end > this.time.now(),
      ),
      map(() => 'changed' as const),
      catchError(() => EMPTY),
    );
    const outcome = from(this.requests.find(ticketUuid)).pipe(
      filter((found) => found === false || (found?.status ?? 0) > 0),
      map((found) => (found ? 'placed' : 'refused')),
    );
    return merge(change, outcome).pipe(takeUntil(timer(Math.min(this.authTimeoutInMs, LONGEST_LOOK))));
  }
}
