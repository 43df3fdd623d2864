import { inject, Injectable, Type } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { InputsOf, Overlays } from '../../core/overlays/overlays.service';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { AlertKind, TicketAlertComponent } from './ticket-alert.component';

/** Tells the player what came of a ticket, and knows which ticket is being handled. */
@Injectable({ providedIn: 'root' })
export class TicketHelperService {
  private readonly overlays = inject(Overlays);
  private ticketUuidInProcessing: string | null = null;
  private isFreebetInProcessing: boolean | null = null;

  constructor() {
    whenSessionEnds(() => {
      this.endProcessing();
    });
  }

  /** Ends once the player can read it. */
  async ticketAlert(
    header: string,
    message: string,
    kind?: AlertKind,
    buttons: AlertButton[] = [{ text: 'OK' }],
  ): Promise<HTMLIonModalElement> {
    // Not loaded apart: the line may be down when it is due.
    return this.show(() => Promise.resolve(TicketAlertComponent), header, { header, message, kind, buttons });
  }

  /** The code that the counter asks for, and what to do with it. */
  async expressTicketAlert(
    title: string,
    confirmMessage: string,
    confirmCode: string,
    ticketCode: string,
    confirmInfo: string,
  ): Promise<void> {
    const component = async () =>
      (await import('./express-ticket-confirm.component')).ExpressTicketConfirmComponent;
    await this.show(
      component,
      title,
      { title, confirmMessage, confirmCode, ticketCode, confirmInfo },
      'custom-modal',
    );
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

  private async show<Component>(
    component: () => Promise<Type<Component>>,
    name: string,
    componentProps: InputsOf<NoInfer<Component>>,
    ...classes: string[]
  ): Promise<HTMLIonModalElement> {
    const uuid = this.ticketUuidInProcessing;
    const alert = await this.overlays.modal(component, {
      name,
      componentProps,
      cssClass: ['ticket-alert', ...classes],
      htmlAttributes: { role: 'alertdialog' },
      // By a button only: another tap on the button that was to pay would hide what became of it.
      backdropDismiss: false,
    });
    void alert.onDidDismiss().then(() => {
      // Another ticket may have taken its place meanwhile.
      if (this.ticketUuidInProcessing === uuid) this.endProcessing();
    });
    return alert;
  }

  private endProcessing(): void {
    this.ticketUuidInProcessing = null;
    this.isFreebetInProcessing = null;
  }
}
