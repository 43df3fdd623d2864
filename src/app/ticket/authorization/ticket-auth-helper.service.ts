import { inject, Injectable } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  concatMap,
  defaultIfEmpty,
  EMPTY,
  filter,
  firstValueFrom,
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
import { ZorbResponse } from '../../core/http/zorb-response';
import { Overlays } from '../../core/overlays/overlays.service';
import { playerChanges } from '../../core/session/player-changes';
import { NotificationType, UserNotification } from '../../core/session/user-notification';
import { NotificationService } from '../../notifications/notification.service';
import type { AlertKind } from '../alerts/ticket-alert.component';
import { TicketHelperService } from '../alerts/ticket-helper.service';
import type { TicketAuthorization } from '../pay-in/pay-in-neighbours';
import { decisionTime } from '../decision-time';
import { TicketService } from '../ticket.service';
import { TICKET_AUTH_MODAL, TicketAuthComponent } from './ticket-auth.component';
import { TicketAuthService } from './ticket-auth.service';

interface AuthStatus {
  messageKey: string;
  alertMark: AlertKind;
}

type Decision = NotificationType | 'ran out' | 'player left';

/** The player has waited long enough by then. */
const LONGEST_LOOK = 5000;

const NO_ANSWER: AuthStatus = { messageKey: 'nx_ticket.authorization.timeout', alertMark: 'warning' };
const REFUSED: AuthStatus = { messageKey: 'user-notification-bet-positive', alertMark: 'error' };

/** What a decision means to the player. A ticket accepted with changes is the player's to decide first. */
const STATUS: Partial<Record<Decision, AuthStatus>> = {
  BET: { messageKey: 'ticket.successfully_saved', alertMark: 'success' },
  PAYIN_DENIED: REFUSED,
  PAYIN_DENIED_TRY_AGAIN: REFUSED,
};

const decidesAbout =
  (ticketUuid: string) =>
  ({ data, notificationType }: UserNotification): boolean =>
    data?.ticketUuid === ticketUuid &&
    (notificationType in STATUS || notificationType === 'TICKET_ACCEPTED_WITH_CHANGES');

/** Follows a ticket from its pay-in until the player has been told what the platform decided. */
@Injectable({ providedIn: 'root' })
export class TicketAuthHelperService implements TicketAuthorization {
  private readonly alerts = inject(TicketHelperService);
  private readonly authorizations = inject(TicketAuthService);
  private readonly menu = inject(MenuController);
  private readonly notifications = inject(NotificationService);
  private readonly overlays = inject(Overlays);
  private readonly tickets = inject(TicketService);
  private readonly translate = inject(TranslateService);

  private readonly authTimeoutInMs = decisionTime();
  private readonly authorizationConfirmed = new Subject<boolean>();
  private readonly heard = new Map<string, { decision: Observable<Decision>; listening: Subscription }>();
  private readonly playerLeft = new Subject<'player left'>();

  constructor() {
    playerChanges()
      .pipe(
        skip(1),
        map(() => 'player left' as const),
      )
      .subscribe(this.playerLeft);
  }

  listenForOutcome(ticketUuid: string): void {
    if (this.heard.has(ticketUuid)) return;
    const decision = new ReplaySubject<Decision>(1);
    const listening = this.notifications
      .getProcessedNotificationSubject()
      .pipe(
        filter(decidesAbout(ticketUuid)),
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

  /** Never ends for a player who leaves meanwhile: the outcome is told when that player is back. */
  async handleAuthorizationRequired(ticketUuid: string, isBetBuilder: boolean): Promise<void> {
    const waiting = this.loadingTicketAlert(this.text('global.please_wait'));
    const decision = await this.decisionAbout(ticketUuid);
    this.stopListening(ticketUuid);
    void waiting.then((indicator) => indicator?.dismiss());
    if (decision === 'player left') return new Promise(() => undefined);
    if (decision === 'TICKET_ACCEPTED_WITH_CHANGES')
      return this.openTicketAuthModal(ticketUuid, isBetBuilder);
    const { messageKey, alertMark } = this.resolveAuthStatusMessageKeyForNotificationType(decision);
    return this.tell(this.text(messageKey), alertMark, isBetBuilder);
  }

  /** Lets the player accept or decline what the trader has changed. */
  async openTicketAuthModal(ticketUuid: string, isBetBuilder: boolean): Promise<void> {
    const reply = await this.playersAnswer(ticketUuid);
    if (reply === 'player left') return new Promise(() => undefined);
    if (!reply?.message) return this.tell(this.text(NO_ANSWER.messageKey), NO_ANSWER.alertMark, isBetBuilder);
    const alertMark = reply.zorbResponseStatus === 'OK' ? 'success' : 'error';
    return this.tell(reply.message, alertMark, isBetBuilder);
  }

  resolveAuthStatusMessageKeyForNotificationType(decision: Decision): AuthStatus {
    return STATUS[decision] ?? NO_ANSWER;
  }

  /** One outcome for each ticket that was paid in: whether it was placed. */
  getTicketPayedInSuccessfully(): Observable<boolean> {
    return this.authorizationConfirmed.asObservable();
  }

  sendTicketPayedInSuccessfully(placed: boolean): void {
    this.authorizationConfirmed.next(placed);
  }

  private decisionAbout(ticketUuid: string): Promise<Decision> {
    const missed = this.heard.has(ticketUuid) ? EMPTY : this.waitingChange(ticketUuid);
    this.listenForOutcome(ticketUuid);
    const heard = this.heard.get(ticketUuid)?.decision ?? [];
    return firstValueFrom(
      merge(heard, this.remembered(ticketUuid), missed, this.silence(ticketUuid), this.playerLeft),
    );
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

  /** What was told while the line was broken stands in the history that the next connection fetches. */
  private remembered(ticketUuid: string): Observable<Decision> {
    return this.notifications.getUnreadNotifications().pipe(
      startWith(0),
      concatMap(() => this.notifications.getAllNotifications()),
      mergeMap((history) => history ?? []),
      filter(decidesAbout(ticketUuid)),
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

  private async playersAnswer(ticketUuid: string): Promise<ZorbResponse | 'player left' | undefined> {
    try {
      const modal = await this.overlays.modal(() => Promise.resolve(TicketAuthComponent), {
        id: TICKET_AUTH_MODAL,
        name: 'user-notification-bet-negative-6',
        componentProps: { ticketUuid },
        cssClass: 'ticket-auth-modal',
        showBackdrop: false,
        backdropDismiss: false,
      });
      const leaving = this.playerLeft.subscribe((left) => void modal.dismiss(left));
      const { data } = await modal.onDidDismiss<ZorbResponse | 'player left'>();
      leaving.unsubscribe();
      return data;
    } catch (error) {
      console.error('The changed ticket could not be shown', error);
      return undefined;
    }
  }

  /** Covers the screen. Without it, as when the line is down, the wait goes on all the same. */
  private loadingTicketAlert(message: string): Promise<HTMLIonLoadingElement | null> {
    return this.overlays.loading({ message, spinner: 'crescent' }).catch(() => null);
  }

  private async tell(message: string, mark: AlertKind, isBetBuilder: boolean): Promise<void> {
    this.sendTicketPayedInSuccessfully(mark === 'success');
    // Whatever the platform says later is news.
    if (mark === 'warning') this.alerts.setTicketUuidInProcessing(null);
    // A page that was opened meanwhile knows nothing of the slip.
    const canCopy = !isBetBuilder && this.tickets.showPreviousTicket();
    const buttons = [{ text: 'OK' }, ...(canCopy ? [this.copyButton()] : [])];
    await this.alerts.ticketAlert(this.text('global.ticket'), message, mark, buttons);
  }

  private copyButton(): AlertButton {
    const handler = (): void => {
      this.tickets.copyTicketFromLast();
      void this.menu.toggle('ticketMenu');
    };
    return { text: this.text('ticket_status.copy'), handler };
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
