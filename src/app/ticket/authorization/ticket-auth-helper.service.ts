import { inject, Injectable } from '@angular/core';
import { ZorbResponse } from '../../core/http/zorb-response';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';
import { TICKET_AUTH_MODAL, TicketAuthComponent, Unanswered } from './ticket-auth.component';
import { Decision, TicketDecisions } from './ticket-decisions.service';

export interface Outcome {
  word: 'placed' | 'refused' | 'no answer';
  /** The platform's own words. */
  message?: string | null;
  /** The player has read it in a toast. */
  isToasted?: boolean;
}

/**
 * Follows a ticket that the platform doesn't decide at once, and asks the player about what the trader has changed.
 * Nothing ends for a player who leaves meanwhile: the outcome is told when that player is back.
 */
@Injectable({ providedIn: 'root' })
export class TicketAuthHelperService {
  private readonly decisions = inject(TicketDecisions);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();

  /** Called before the request goes out: the outcome can be faster than the reply. */
  listenForOutcome(ticketUuid: string): void {
    this.decisions.listenForOutcome(ticketUuid);
  }

  /** The reply itself was the outcome. */
  stopListening(ticketUuid: string): void {
    this.decisions.stopListening(ticketUuid);
  }

  /** Whether the platform has said so since the listening began. */
  isRefused(ticketUuid: string): boolean {
    return this.decisions.heardAbout(ticketUuid) === 'refused';
  }

  /** Covers the screen until the platform has decided, or has taken too long. */
  async handleAuthorizationRequired(ticketUuid: string): Promise<Outcome> {
    const waiting = this.loadingTicketAlert(this.text('global.please_wait'));
    const decision = await this.decisions.decisionAbout(ticketUuid);
    void waiting.then((indicator) => indicator?.dismiss());
    return this.outcomeOf(ticketUuid, decision);
  }

  /** For a player who has read that there is no confirmation. Ends when the outcome is known, however late. */
  async lateOutcome(ticketUuid: string, isTaken: boolean): Promise<Outcome> {
    const { decision, isToasted } = await this.decisions.lateDecisionAbout(ticketUuid, isTaken);
    return { ...(await this.outcomeOf(ticketUuid, decision)), isToasted };
  }

  /** Lets the player accept or decline what the trader has changed. */
  async openTicketAuthModal(ticketUuid: string): Promise<Outcome> {
    const reply = await this.playersAnswer(ticketUuid);
    switch (reply) {
      case 'player left':
        return new Promise(() => undefined);
      case 'reply is lost':
        // The answer may have arrived. The ticket's record looks the same before and after, so only the platform's
        // next word tells.
        return this.handleAuthorizationRequired(ticketUuid);
      case 'time is up':
        return { word: this.isRefused(ticketUuid) ? 'refused' : 'no answer' };
      default:
        if (reply.zorbResponseStatus === 'OK') return { word: 'placed', message: reply.message };
        // A browser repeats a request whose line has died, and the platform refuses the second one.
        if (this.decisions.heardAbout(ticketUuid) === 'placed') return { word: 'placed' };
        return { word: 'refused', message: reply.message };
    }
  }

  private outcomeOf(ticketUuid: string, decision: Decision): Promise<Outcome> | Outcome {
    if (decision === 'player left') return new Promise(() => undefined);
    return decision === 'changed' ? this.openTicketAuthModal(ticketUuid) : { word: decision };
  }

  private async playersAnswer(ticketUuid: string): Promise<ZorbResponse | Unanswered | 'player left'> {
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
      const { data } = await modal.onDidDismiss<ZorbResponse | Unanswered | 'player left'>();
      leaving.unsubscribe();
      return data ?? 'time is up';
    } catch (error) {
      console.error('The changed ticket could not be shown', error);
      return 'time is up';
    }
  }

  /** Without it, as when the line is down, the wait goes on all the same. */
  private loadingTicketAlert(message: string): Promise<HTMLIonLoadingElement | null> {
    return this.overlays.loading({ message, spinner: 'crescent' }).catch(() => null);
  }
}
