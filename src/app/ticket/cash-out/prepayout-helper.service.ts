/*
 * Takes a cash-out from the player's question to the message about its result.
 * `submitPrePayoutAlert` hands a request to `cashOut`, whose `run` asks, sends and waits, and
 * whose `tell` shows the resulting `Outcome` and triggers a reload where needed. Two listeners are
 * opened before the request goes out: one for the platform's answer, which ends with the wait, and
 * one for the payout alone, which may outlive the cash-out. The end of the session closes the
 * question and stops both kinds.
 */
import { inject, Injectable } from '@angular/core';
import { numberParameter, ParameterHelper } from '../../core/config/parameter-helper';
import { reasonOf } from '../../core/forms/submit-form';
import { Send, submitOnce } from '../../core/http/submit-once';
import { ZorbResponse } from '../../core/http/zorb-response';
import { ModalId } from '../../core/overlays/modal-id';
import { Overlays } from '../../core/overlays/overlays.service';
import { NotificationType, UserNotification } from '../../core/session/user-notification';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { texts } from '../../core/texts/texts';
import { Listening, listenFor } from '../../notifications/listen-for';
import { NotificationService } from '../../notifications/notification.service';
import { UserPlayedTicketsService } from '../../played-tickets/user-played-tickets.service';
import { TicketHelperService } from '../alerts/ticket-helper.service';
import { newUuid } from '../../core/device/uuid';
import { decisionTime } from '../decision-time';

interface CashOutRequest {
  ticketUuid: string;
  /**
   * Made anew for each attempt. Notifications may refer to a cash-out by this uuid instead of by
   * its ticket.
   */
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
  /** The money may still follow. */
  isOpen?: boolean;
}

/**
 * The kinds that end the wait for the trader. The two expiries and the two denials have no case of
 * their own in `outcomeOfAnswer` and lead to the general warning.
 */
const ANSWERS: ReadonlySet<NotificationType> = new Set([
  'PREPAYMENT_DENIED',
  'PREPAYMENT_EXPIRED',
  'PREPAYMENT_CONFIRM_REQUIRED',
  'PREPAYMENT_CONFIRM_DENIED',
  'PREPAYMENT_CONFIRM_EXPIRED',
  'PREPAYMENT_APPROVED',
  'PAYOUT',
]);

/**
 * One matching id is enough: an offer with only a `prepaymentUuid` is heard, and so is a payout
 * with only a `ticketUuid`. A notification without data matches nothing.
 */
const isAnswerTo =
  ({ ticketUuid, requestUuid }: CashOutRequest, kinds = ANSWERS) =>
  ({ notificationType, data }: UserNotification): boolean =>
    kinds.has(notificationType) && (data?.ticketUuid === ticketUuid || data?.prepaymentUuid === requestUuid);

const HEADER = 'Cashout';

/** Pays a ticket out before its matches are over: the question, the request, and the wait for the trader. */
@Injectable({ providedIn: 'root' })
export class PrepayoutHelperService {
  private readonly alerts = inject(TicketHelperService);
  private readonly notifications = inject(NotificationService);
  private readonly overlays = inject(Overlays);
  private readonly playedTickets = inject(UserPlayedTicketsService);
  private readonly text = texts();

  private readonly currency = new CurrencyFormatPipe();
  private readonly cashOut = submitOnce({
    run: async (send, request: CashOutRequest) => {
      await import('./ticket-prepayment.component'); // The line may be down when an offer comes.
      // Set before the question and taken back on a refusal here, or in `tell` when the outcome is
      // a warning.
      this.alerts.setTicketUuidInProcessing(request.ticketUuid);
      if (await this.isConfirmed(request.value)) return this.outcomeOf(request, send);
      this.alerts.setTicketUuidInProcessing(null);
      return null;
    },
    // A signed-out session is a definite no. After any other failure the request may still have
    // reached the platform, so the player is warned, the ticket is fetched again and the payout is
    // still listened for.
    failed: (error) =>
      reasonOf(error) === 'form.signed_out'
        ? this.toldBy({ zorbResponseStatus: 'ERROR', message: this.text('form.signed_out') }, HEADER)
        : { ...this.unconfirmed(), reloads: true },
    tell: async ({ header, message, kind, reloads, isOpen }: Outcome) => {
      const isWarning = kind === 'warning';
      // After a warning, whatever the platform says of the ticket is news.
      if (isWarning) this.alerts.setTicketUuidInProcessing(null);
      if (reloads) this.playedTickets.reloadPlayedTickets();
      const alert = await this.alerts.ticketAlert(header, message, kind);
      // Only a warning is handed on, to be withdrawn when the money comes. After an approval null
      // is passed, and the payout then causes just a reload. A settled outcome needs the listener
      // no longer.
      if (isOpen) void this.followPayout(isWarning ? alert : null);
      else this.payout?.stop();
    },
  });

  private question?: HTMLIonAlertElement;
  private listening?: Listening;
  private payout?: Listening;
  /** By ticket. Another cash-out of the same ticket tells by itself when it is paid. */
  private readonly payouts = new Map<string, Listening>();

  /** One cash-out at a time, from its question to its end. */
  readonly isRunning = this.cashOut.isRunning;

  constructor() {
    // Neither a question to the player before nor the wait for their trader may cover the page of the next.
    whenSessionEnds(() => {
      void this.question?.dismiss();
      this.listening?.stop();
      for (const payout of this.payouts.values()) payout.stop();
    });
  }

  showPrePayout(): boolean {
    return ParameterHelper.getIcParameterValue('showPrePayout') === 'true';
  }

  /** Whether the trader decides about a cash-out of that amount. */
  useAuthForAutoPrePayout(amount: number | null | undefined): boolean {
    // The amount must exceed the limit: with a limit of 100, 100 gives false and 100.01 gives
    // true. A missing amount or limit gives false.
    const limit = numberParameter('B_PREPAYMENT_MIN_AUTHORIZATION_AMOUNT');
    return amount != null && limit != null && amount > limit;
  }

  /** Ends once the player has been told what came of it. Does nothing while another cash-out runs. */
  submitPrePayoutAlert(
    ticketUuid: string,
    cashoutValue: number | null | undefined,
    token: string,
  ): Promise<void> {
    return this.cashOut({ ticketUuid, requestUuid: newUuid(), value: cashoutValue, token });
  }

  private async isConfirmed(value: number | null | undefined): Promise<boolean> {
    const question = this.text('ticket.prepayout.take');
    this.question = await this.overlays.alert({
      header: HEADER,
      message: value == null ? question : `${question}: ${this.currency.transform(value)}`,
      buttons: [
        { text: this.text('global.close'), role: 'cancel' },
        { text: this.text('global.ok'), role: 'confirm' },
      ],
    });
    // Any way of closing the question other than the OK button counts as a no.
    return (await this.question.onDidDismiss()).role === 'confirm';
  }

  private async outcomeOf(request: CashOutRequest, send: Send): Promise<Outcome> {
    const { ticketUuid, requestUuid, value, token } = request;
    // Has to begin before the request is sent, because the notification can be faster than the
    // reply.
    const listening = (this.listening = listenFor(this.notifications, isAnswerTo(request)));
    // The earlier cash-out of this ticket stops listening, or both would tell of the same payout.
    this.payouts.get(ticketUuid)?.stop();
    // A listener of its own, since the one above is stopped in `finally` while the money may come
    // much later.
    this.payout = listenFor(this.notifications, isAnswerTo(request, new Set(['PAYOUT'])));
    this.payouts.set(ticketUuid, this.payout);
    // Not awaited here, so the request does not wait for the indicator. If it cannot be shown,
    // null takes its place and the cash-out goes on.
    const indicator = this.overlays
      .loading({ spinner: 'crescent', message: this.text('global.please_wait') })
      .catch(() => null);
    let answer: UserNotification | null;
    try {
      const reply = await send(
        this.playedTickets.submitPrePayoutRequest(ticketUuid, requestUuid, value, token),
        decisionTime(),
      );
      // A payout made at once and a refusal are both final. Only an OK with other data, such as
      // 'authorization', means that a notification will decide.
      if (reply.data === 'payout' || reply.zorbResponseStatus !== 'OK') return this.toldBy(reply, HEADER);
      answer = await listening.answer(decisionTime());
    } finally {
      listening.stop();
      // Also runs when sending fails. The indicator may still be opening then, so it is awaited
      // before it is dismissed.
      await (await indicator)?.dismiss();
    }
    return this.outcomeOfAnswer(answer, request);
  }

  private async outcomeOfAnswer(answer: UserNotification | null, request: CashOutRequest): Promise<Outcome> {
    const header = this.text('global.ticket');
    switch (answer?.notificationType) {
      case 'PREPAYMENT_CONFIRM_REQUIRED':
        return this.openTicketPrepayoutModal(answer, request);
      case 'PREPAYMENT_APPROVED':
        return {
          header,
          message: this.text('prepayout.payout_please_wait'),
          kind: 'success',
          reloads: false,
          isOpen: true,
        };
      case 'PAYOUT':
        return this.paidOut(answer);
      default:
        // With no answer at all the money may still follow, so the payout listener stays. A denial
        // or an expiry is an answer and closes the matter.
        return { ...this.unconfirmed(), isOpen: answer === null };
    }
  }

  /** The money can follow an approval or a warning, however late, and only then is the ticket another one. */
  private async followPayout(warning: HTMLIonModalElement | null): Promise<void> {
    // Waits without a time limit. The field is read at once, so a later cash-out that replaces it
    // does not change which payout this call waits for. A listener stopped meanwhile yields no
    // news, and nothing is told.
    const news = await this.payout?.answer();
    if (!news) return;
    this.playedTickets.reloadPlayedTickets();
    if (!warning) return;
    // A toast has then told the player already, and only the outdated warning has to go.
    if (!(await this.notifications.hasToasted(news))) {
      const { header, message, kind } = this.paidOut(news);
      await this.alerts.ticketAlert(header, message, kind);
    }
    void warning.dismiss();
  }

  private async openTicketPrepayoutModal(
    { data }: UserNotification,
    { ticketUuid, requestUuid }: CashOutRequest,
  ): Promise<Outcome> {
    // The text '7.5' becomes 7.5. A missing or unreadable amount becomes NaN, which fails the
    // check below just as 0 or a negative amount does.
    const proposedPayout = Number(data?.proposedPayout);
    const load = async () => {
      if (!(proposedPayout > 0)) throw new Error('Nobody can decide about an offer without its amount');
      return (await import('./ticket-prepayment.component')).TicketPrepaymentComponent;
    };
    // An offer that cannot be shown runs out like one that nobody answers.
    const modal = await this.overlays
      .modal(load, {
        id: ModalId.prepayment,
        name: 'Cashout',
        cssClass: 'custom-modal custom-modal-ticket',
        showBackdrop: false,
        backdropDismiss: false,
        componentProps: {
          ticketUuid: data?.ticketUuid ?? ticketUuid,
          prepaymentUuid: data?.prepaymentUuid ?? requestUuid,
          proposedPayout,
          requestDeadline: Number(data?.requestDeadline),
        },
      })
      .catch(() => null);
    // Undefined if the modal could not be opened or was closed without data. Both end in the
    // timeout warning below, with the payout still listened for.
    const reply = (await modal?.onDidDismiss<ZorbResponse | undefined>())?.data;
    const header = this.text('global.ticket');
    // Either a status or a message makes it a reply of the platform.
    if (reply?.zorbResponseStatus || reply?.message) return this.toldBy(reply, header);
    const message = this.text('nx_ticket.authorization.timeout');
    return { header, message, kind: 'warning', reloads: true, isOpen: true };
  }

  private unconfirmed(): Outcome {
    const [header, message] = [this.text('global.ticket'), this.text('nx_ticket.cashout.timeout')];
    // `reloads` and `isOpen` are defaults here, which `failed` and `outcomeOfAnswer` each override
    // in part.
    return { header, message, kind: 'warning', reloads: false, isOpen: true };
  }

  private paidOut({ body }: UserNotification): Outcome {
    // The notification's own text goes first, and an empty one falls back to the general text.
    const [header, message] = [this.text('global.ticket'), body || this.text('prepayout.paid')];
    return { header, message, kind: 'success', reloads: true };
  }

  private toldBy({ message, zorbResponseStatus }: ZorbResponse, header: string): Outcome {
    // Only an explicit 'OK' is a success, so a reply with a message but no status is shown as an
    // error. Both cases reload the ticket.
    const isPaid = zorbResponseStatus === 'OK';
    return {
      header,
      message: message || this.text(isPaid ? 'prepayout.paid' : 'prepayout.not_paid'),
      kind: isPaid ? 'success' : 'error',
      reloads: true,
    };
  }
}
