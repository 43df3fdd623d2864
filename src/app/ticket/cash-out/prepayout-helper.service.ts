import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { filter, firstValueFrom, map, merge, Observable, shareReplay, switchMap, take, timeout } from 'rxjs';
import { numberParameter, ParameterHelper } from '../../core/config/parameter-helper';
import { ZorbResponse } from '../../core/http/zorb-response';
import { ModalId } from '../../core/overlays/modal-id';
import { Overlays } from '../../core/overlays/overlays.service';
import { NotificationType, UserNotification } from '../../core/session/user-notification';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { NotificationService } from '../../notifications/notification.service';
import { UserPlayedTicketsService } from '../../played-tickets/user-played-tickets.service';
import { TicketHelperService } from '../alerts/ticket-helper.service';
import { newUuid } from '../pay-in/uuid';
import { decisionTime } from '../decision-time';

interface CashOutRequest {
  ticketUuid: string;
  requestUuid: string;
  value: number | null | undefined;
  token: string;
}

/** What the player is told in the end. */
interface Outcome {
  header: string;
  message: string;
  kind: 'success' | 'warning' | 'error';
  /** Whether whoever shows the ticket has to fetch it again. */
  reloads: boolean;
}

const ANSWERS: ReadonlySet<NotificationType> = new Set([
  'PREPAYMENT_DENIED',
  'PREPAYMENT_EXPIRED',
  'PREPAYMENT_CONFIRM_REQUIRED',
  'PREPAYMENT_CONFIRM_DENIED',
  'PREPAYMENT_CONFIRM_EXPIRED',
  'PREPAYMENT_APPROVED',
  'PAYOUT',
]);

const HEADER = 'Cashout';

/** Pays a ticket out before its matches are over: the question, the request, and the wait for the trader. */
@Injectable({ providedIn: 'root' })
export class PrepayoutHelperService {
  private readonly alerts = inject(TicketHelperService);
  private readonly notifications = inject(NotificationService);
  private readonly overlays = inject(Overlays);
  private readonly playedTickets = inject(UserPlayedTicketsService);
  private readonly translate = inject(TranslateService);

  private readonly currency = new CurrencyFormatPipe();
  private readonly running = signal(false);

  /** One cash-out at a time, from its question to its end. */
  readonly isRunning = this.running.asReadonly();

  showPrePayout(): boolean {
    return ParameterHelper.getIcParameterValue('showPrePayout') === 'true';
  }

  /** Whether the trader decides about a cash-out of that amount. */
  useAuthForAutoPrePayout(amount: number | null | undefined): boolean {
    const limit = numberParameter('B_PREPAYMENT_MIN_AUTHORIZATION_AMOUNT');
    return amount != null && limit != null && amount > limit;
  }

  /** Ends once the player has been told what came of it. Does nothing while another cash-out runs. */
  async submitPrePayoutAlert(
    ticketUuid: string,
    cashoutValue: number | null | undefined,
    token: string,
  ): Promise<void> {
    if (this.running()) return;
    this.running.set(true);
    try {
      await import('./ticket-prepayment.component'); // The line may be down when an offer comes.
      this.alerts.setTicketUuidInProcessing(ticketUuid);
      if (!(await this.isConfirmed(cashoutValue))) {
        this.alerts.setTicketUuidInProcessing(null);
        return;
      }
      const request = { ticketUuid, requestUuid: newUuid(), value: cashoutValue, token };
      const { header, message, kind, reloads } = await this.cashOut(request);
      void this.alerts.ticketAlert(header, message, kind);
      if (reloads) this.playedTickets.reloadPlayedTickets();
    } finally {
      this.running.set(false);
    }
  }

  private async isConfirmed(value: number | null | undefined): Promise<boolean> {
    const question = this.text('ticket.prepayout.take');
    const alert = await this.overlays.alert({
      header: HEADER,
      message: value == null ? question : `${question}: ${this.currency.transform(value)}`,
      buttons: [
        { text: this.text('global.close'), role: 'cancel' },
        { text: this.text('global.ok'), role: 'confirm' },
      ],
    });
    return (await alert.onDidDismiss()).role === 'confirm';
  }

  private async cashOut(request: CashOutRequest): Promise<Outcome> {
    const indicator = this.overlays
      .loading({ spinner: 'crescent', message: this.text('global.please_wait') })
      .catch(() => null);
    const answer = await this.answerTo(request);
    await (await indicator)?.dismiss();
    return 'notificationType' in answer ? this.openTicketPrepayoutModal(answer, request) : answer;
  }

  /** How it ended, or what the trader offers in the place of what was asked for. */
  private async answerTo(request: CashOutRequest): Promise<Outcome | UserNotification> {
    const { ticketUuid, requestUuid, value, token } = request;
    // The outcome can be faster than the reply.
    const news = this.newsAbout(ticketUuid).pipe(shareReplay({ refCount: true }));
    const listening = news.subscribe();
    try {
      const reply = await firstValueFrom(
        this.playedTickets
          .submitPrePayoutRequest(ticketUuid, requestUuid, value, token)
          .pipe(timeout(decisionTime())),
      );
      const isDecided = reply.data === 'payout' || reply.zorbResponseStatus !== 'OK';
      return isDecided
        ? toldBy(reply, HEADER)
        : await this.handlePrepayoutAuthorizationRequired(request, news);
    } catch (error) {
      console.error('The cash-out request failed', error);
      return { ...this.unconfirmed(), reloads: true };
    } finally {
      listening.unsubscribe();
    }
  }

  private async handlePrepayoutAuthorizationRequired(
    { ticketUuid, requestUuid }: CashOutRequest,
    news: Observable<UserNotification>,
  ): Promise<Outcome | UserNotification> {
    const isAnswer = ({ notificationType, data }: UserNotification): boolean =>
      ANSWERS.has(notificationType) &&
      (data?.ticketUuid === ticketUuid || data?.prepaymentUuid === requestUuid);
    // Any notification shows that the line is alive, and starts the clock again.
    const answers = news.pipe(timeout({ each: decisionTime() }), filter(isAnswer));
    const answer = await firstValueFrom(answers).catch(() => null);
    const header = this.text('global.ticket');
    switch (answer?.notificationType) {
      case 'PREPAYMENT_CONFIRM_REQUIRED':
        return answer;
      case 'PREPAYMENT_APPROVED': {
        // The money follows, and only then is the ticket another one.
        news
          .pipe(
            filter((one) => one.notificationType === 'PAYOUT' && isAnswer(one)),
            take(1),
          )
          .subscribe(() => {
            this.playedTickets.reloadPlayedTickets();
          });
        const message = this.text('prepayout.payout_please_wait');
        return { header, message, kind: 'success', reloads: false };
      }
      case 'PAYOUT':
        return { header, message: answer.body, kind: 'success', reloads: true };
      default:
        return this.unconfirmed();
    }
  }

  /** What arrives, and the payout that arrived while the line was down and stands in the history since. */
  private newsAbout(ticketUuid: string): Observable<UserNotification> {
    const storedPayout = this.notifications.getUnreadNotifications().pipe(
      switchMap(() => this.notifications.getAllNotifications()),
      map((history) =>
        history?.find(
          ({ notificationType, data }) => notificationType === 'PAYOUT' && data?.ticketUuid === ticketUuid,
        ),
      ),
      filter((payout) => payout !== undefined),
    );
    return merge(this.notifications.getProcessedNotificationSubject(), storedPayout);
  }

  private async openTicketPrepayoutModal(
    { data }: UserNotification,
    { ticketUuid, requestUuid }: CashOutRequest,
  ): Promise<Outcome> {
    const load = async () => (await import('./ticket-prepayment.component')).TicketPrepaymentComponent;
    const options = {
      id: ModalId.prepayment,
      name: 'Cashout',
      cssClass: 'custom-modal custom-modal-ticket',
      showBackdrop: false,
      backdropDismiss: false,
      componentProps: {
        ticketUuid: data?.ticketUuid ?? ticketUuid,
        prepaymentUuid: data?.prepaymentUuid ?? requestUuid,
        proposedPayout: Number(data?.proposedPayout),
        requestDeadline: Number(data?.requestDeadline),
      },
    };
    // An offer that cannot be shown runs out like one that nobody answers.
    const modal = await this.overlays.modal(load, options).catch(() => null);
    const reply = (await modal?.onDidDismiss<ZorbResponse | undefined>())?.data;
    const header = this.text('global.ticket');
    if (reply?.message) return toldBy(reply, header);
    return { header, message: this.text('nx_ticket.authorization.timeout'), kind: 'warning', reloads: true };
  }

  private unconfirmed(): Outcome {
    const [header, message] = [this.text('global.ticket'), this.text('nx_ticket.cashout.timeout')];
    return { header, message, kind: 'warning', reloads: false };
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

const toldBy = ({ message, zorbResponseStatus }: ZorbResponse, header: string): Outcome => ({
  header,
  message: message ?? '',
  kind: zorbResponseStatus === 'OK' ? 'success' : 'error',
  reloads: true,
});
