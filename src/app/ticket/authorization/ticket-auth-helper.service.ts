import { inject, Injectable } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { ZorbResponse } from '../../core/http/zorb-response';
import { Overlays } from '../../core/overlays/overlays.service';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { texts } from '../../core/texts/texts';
import { escaped } from '../alerts/markup';
import type { AlertKind } from '../alerts/ticket-alert.component';
import { TicketHelperService } from '../alerts/ticket-helper.service';
import { PaidInSlips } from '../pay-in/paid-in-slips.service';
import type { AwaitedBet, TicketAuthorization } from '../pay-in/pay-in-neighbours';
import { holdsBet } from '../slip/ticket';
import { TicketService } from '../ticket.service';
import { TICKET_AUTH_MODAL, TicketAuthComponent } from './ticket-auth.component';
import { Decision, TicketDecisions } from './ticket-decisions.service';

interface AuthStatus {
  messageKey: string;
  alertMark: AlertKind;
}

interface AwaitedTicket {
  ticketUuid: string;
  isBetBuilder: boolean;
  bet?: AwaitedBet;
}

const NO_ANSWER: AuthStatus = { messageKey: 'nx_ticket.authorization.timeout', alertMark: 'warning' };
const REFUSED: AuthStatus = { messageKey: 'user-notification-bet-positive', alertMark: 'error' };

/** What a decision means to the player. A ticket accepted with changes is the player's to decide first. */
const STATUS: Partial<Record<Decision, AuthStatus>> = {
  BET: { messageKey: 'ticket.successfully_saved', alertMark: 'success' },
  PAYIN_DENIED: REFUSED,
  PAYIN_DENIED_TRY_AGAIN: REFUSED,
};

/** The same about a bet that the player may take for the one on the slip. */
const EARLIER: Record<AlertKind, string> = {
  success: 'ticket.earlier_placed',
  error: 'ticket.earlier_refused',
  warning: 'ticket.earlier_unconfirmed',
};

/** Follows a ticket from its pay-in until the player has been told what the platform decided. */
@Injectable({ providedIn: 'root' })
export class TicketAuthHelperService implements TicketAuthorization {
  private readonly alerts = inject(TicketHelperService);
  private readonly decisions = inject(TicketDecisions);
  private readonly menu = inject(MenuController);
  private readonly overlays = inject(Overlays);
  private readonly paidIn = inject(PaidInSlips);
  private readonly tickets = inject(TicketService);
  private readonly text = texts();

  listenForOutcome(ticketUuid: string): void {
    this.decisions.listenForOutcome(ticketUuid);
  }

  stopListening(ticketUuid: string): void {
    this.decisions.stopListening(ticketUuid);
  }

  /** Never ends for a player who leaves meanwhile: the outcome is told when that player is back. */
  async handleAuthorizationRequired(
    ticketUuid: string,
    isBetBuilder: boolean,
    bet?: AwaitedBet,
  ): Promise<boolean> {
    const ticket = { ticketUuid, isBetBuilder, bet };
    if (bet?.decision) {
      this.stopListening(ticketUuid);
      return this.tellDecision(ticket, bet.decision);
    }
    const waiting = this.loadingTicketAlert(this.text('global.please_wait'));
    const decision = await this.decisions.decisionAbout(ticketUuid);
    void waiting.then((indicator) => indicator?.dismiss());
    return this.tellDecision(ticket, decision);
  }

  async tellOnceKnown(ticketUuid: string, isBetBuilder: boolean, bet: AwaitedBet): Promise<void> {
    const ticket = { ticketUuid, isBetBuilder, bet: { ...bet, isEarlier: true } };
    let isTold = false;
    while (!isTold) {
      const decision = await this.decisions.lateDecisionAbout(ticketUuid);
      isTold = decision === 'toasted' || (await this.tellDecision(ticket, decision));
    }
  }

  /** Lets the player accept or decline what the trader has changed. */
  async openTicketAuthModal(ticketUuid: string, isBetBuilder: boolean, bet?: AwaitedBet): Promise<boolean> {
    const ticket = { ticketUuid, isBetBuilder, bet };
    const reply = await this.playersAnswer(ticketUuid);
    if (reply === 'player left') return new Promise(() => undefined);
    if (!reply?.message) return this.tell(ticket, NO_ANSWER);
    const alertMark = reply.zorbResponseStatus === 'OK' ? 'success' : 'error';
    return this.tell(ticket, { alertMark, messageKey: '' }, reply.message);
  }

  resolveAuthStatusMessageKeyForNotificationType(decision: Decision): AuthStatus {
    return STATUS[decision] ?? NO_ANSWER;
  }

  sendTicketPayedInSuccessfully(ticketUuid: string, placed: boolean): void {
    this.paidIn.settle(ticketUuid, placed);
  }

  private tellDecision(ticket: AwaitedTicket, decision: Decision): Promise<boolean> {
    const { ticketUuid, isBetBuilder, bet } = ticket;
    if (decision === 'player left') return new Promise(() => undefined);
    if (decision === 'TICKET_ACCEPTED_WITH_CHANGES')
      return this.openTicketAuthModal(ticketUuid, isBetBuilder, bet);
    return this.tell(ticket, this.resolveAuthStatusMessageKeyForNotificationType(decision));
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
      const leaving = this.decisions.playerLeft.subscribe((left) => void modal.dismiss(left));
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

  /** Whether the player knows the outcome now. */
  private async tell(
    { ticketUuid, isBetBuilder, bet }: AwaitedTicket,
    { messageKey, alertMark }: AuthStatus,
    platformsWords?: string,
  ): Promise<boolean> {
    const isKnown = alertMark !== 'warning';
    this.sendTicketPayedInSuccessfully(ticketUuid, alertMark === 'success');
    // Whatever the platform says later is news.
    this.alerts.setTicketUuidInProcessing(isKnown ? ticketUuid : null);
    const earlier = bet?.isEarlier && bet.matches.length > 0 ? bet : null;
    const message =
      platformsWords ?? (earlier ? this.textAbout(earlier, EARLIER[alertMark]) : this.text(messageKey));
    const isWaiting = earlier && holdsBet(this.tickets.getTicket());
    const rest = isWaiting ? `<br><br>${this.text('ticket.slip_not_placed')}` : '';
    // A page that was opened meanwhile knows nothing of the slip.
    const canCopy = !isBetBuilder && !earlier && this.tickets.showPreviousTicket();
    const buttons = [{ text: 'OK' }, ...(canCopy ? [this.copyButton()] : [])];
    await this.alerts.ticketAlert(this.text('global.ticket'), message + rest, alertMark, buttons);
    return isKnown;
  }

  private copyButton(): AlertButton {
    const handler = (): void => {
      this.tickets.copyTicketFromLast();
      void this.menu.toggle('ticketMenu');
    };
    return { text: this.text('ticket_status.copy'), handler };
  }

  /** With its matches and its stake. */
  private textAbout({ matches, stake }: AwaitedBet, key: string): string {
    const amount = new CurrencyFormatPipe().transform(stake);
    const lines = [...matches.map(escaped), `${this.text('ticket.stake')}: ${amount}`];
    return `${this.text(key)}<br><br><b>${lines.join('<br>')}</b>`;
  }
}
