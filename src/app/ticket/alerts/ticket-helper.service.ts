import { effect, inject, Injectable } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { TicketAlerts } from '../pay-in/pay-in-neighbours';
import { AlertKind, TicketAlertComponent } from './ticket-alert.component';

/** Tells the player what came of a ticket, and knows which ticket is being handled. */
@Injectable({ providedIn: 'root' })
export class TicketHelperService implements TicketAlerts {
  private readonly overlays = inject(Overlays);
  private ticketUuidInProcessing: string | null = null;
  private isFreebetInProcessing: boolean | null = null;

  constructor() {
    const authState = inject(AuthStateService);
    effect(() => {
      if (!authState.isAuthenticated()) this.endProcessing();
    });
  }

  /** Ends once the player can read it. */
  async ticketAlert(
    header: string,
    message: string,
    kind?: AlertKind,
    buttons: AlertButton[] = [{ text: 'OK' }],
  ): Promise<void> {
    const uuid = this.ticketUuidInProcessing;
    // Not loaded apart: the line may be down when it is due.
    const alert = await this.overlays.modal(() => Promise.resolve(TicketAlertComponent), {
      componentProps: { header, message, kind, buttons },
      cssClass: 'ticket-alert',
      htmlAttributes: { role: 'alertdialog', 'aria-label': header },
    });
    void alert.onDidDismiss().then(() => {
      // Another ticket may have taken its place meanwhile.
      if (this.ticketUuidInProcessing === uuid) this.endProcessing();
    });
  }

  setTicketUuidInProcessing(uuid: string | null): void {
    this.ticketUuidInProcessing = uuid;
  }

  getTicketUuidInProcessing(): string | null {
    return this.ticketUuidInProcessing;
  }

  setIsFreebetInProcessing(isFreebet: boolean | null): void {
    this.isFreebetInProcessing = isFreebet;
  }

  getIsFreebetInProcessing(): boolean | null {
    return this.isFreebetInProcessing;
  }

  private endProcessing(): void {
    this.ticketUuidInProcessing = null;
    this.isFreebetInProcessing = null;
  }
}
