import { inject, Injectable, Injector } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePath } from '../../core/navigation/route-path';
import { RouteTable } from '../../core/navigation/route-table.service';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { texts } from '../../core/texts/texts';
import { escaped } from '../alerts/markup';
import type { AlertKind } from '../alerts/ticket-alert.component';
import { hasTicketArena } from '../arena/arena-button';
import { withMessages } from '../slip/edits';
import { Ticket } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { Slips } from '../slips.service';
import { TicketEvents } from '../ticket-events';
import { PayInParts } from './pay-in-parts.service';
import { joinedMessages, messagesPerMatch, PayinResponse, refusalText, TOO_POOR } from './pay-in-reply';

export const SLIP_MENU = 'ticketMenu';

/** What a player needs to know a bet by. */
export interface NamedBet {
  /** "Home – Away" of each. */
  matches: readonly string[];
  stake: number | null | undefined;
}

/** Tells the player what became of a pay-in, and offers what can be done about it. */
@Injectable({ providedIn: 'root' })
export class PayInMessages {
  private readonly events = inject(TicketEvents);
  private readonly injector = inject(Injector);
  private readonly menu = inject(MenuController);
  private readonly nav = inject(NavController);
  private readonly parts = inject(PayInParts);
  private readonly routes = inject(RouteTable);
  private readonly slips = inject(Slips);
  private readonly text = texts();
  /** That there is no confirmation, by the uuid of the ticket. */
  private readonly warnings = new Map<string, HTMLIonModalElement>();

  /** Ends once the player can read it. The text may hold the platform's markup. */
  async tell(uuid: string | null, text: string, kind: AlertKind, buttons?: AlertButton[]): Promise<void> {
    const { alerts } = await this.parts.load();
    // After a warning, whatever the platform says of the ticket is news.
    alerts.setTicketUuidInProcessing(kind === 'warning' ? null : uuid);
    const message = await alerts.ticketAlert(this.text('global.ticket'), text, kind, buttons);
    if (!uuid) return;
    this.withdrawWarning(uuid);
    if (kind === 'warning') this.warnings.set(uuid, message);
  }

  /** Once the outcome is known: a player who still reads that there is none might place the bet again. */
  withdrawWarning(uuid: string): void {
    void this.warnings.get(uuid)?.dismiss();
    this.warnings.delete(uuid);
  }

  warn(key: string, values?: Record<string, number>): Promise<void> {
    return this.tell(null, this.text(key, values), 'warning');
  }

  /** Why a slip was not taken. It stays, with what the platform says of its matches. */
  async refuse(
    reply: PayinResponse,
    processor: TicketProcessor,
    ticket: Ticket,
    isBetBuilder = false,
  ): Promise<void> {
    const perMatch = isBetBuilder ? null : messagesPerMatch(reply, ticket);
    processor.edit((held) => withMessages(held, ({ code }) => perMatch?.get(code) ?? []));
    if (perMatch) {
      (await this.parts.load()).alerts.setTicketUuidInProcessing(null);
      const [first] = perMatch.keys();
      if (first !== undefined) this.events.scrollToTicketMatch.next(first);
      return;
    }
    const isTooPoor = reply.messageCode === TOO_POOR;
    const ownWords = isTooPoor ? 'ticket.too_poor' : 'ticket.not_taken';
    const text = joinedMessages(reply) || refusalText(reply, ticket) || this.text(ownWords);
    await this.tell(ticket.uuid ?? null, text, 'error', isTooPoor ? this.depositButton() : undefined);
  }

  /** The text with the matches and the stake of the bet that it is about. */
  naming(key: string, { matches, stake }: NamedBet = { matches: [], stake: null }): string {
    const amount = stake == null ? null : new CurrencyFormatPipe().transform(stake);
    const lines = [...matches.map(escaped), ...(amount ? [`${this.text('ticket.stake')}: ${amount}`] : [])];
    return this.text(key) + (lines.length > 0 ? `<br><br><b>${lines.join('<br>')}</b>` : '');
  }

  /** Puts the slip that was paid in last back, to be played again. */
  copyFromLast(): void {
    this.slips.whenFree(() => {
      if (this.slips.current().copyTicketFromLast()) this.events.copied(this.slips.ticket());
    });
  }

  /** None in a page that was opened since: it knows nothing of the slip. */
  copyButton(): AlertButton[] {
    if (!this.slips.current().lastTicket()) return [];
    const handler = (): void => {
      this.copyFromLast();
      void this.menu.toggle(SLIP_MENU);
    };
    return [{ text: this.text('ticket_status.copy'), handler }];
  }

  shareButton(ticket: PayinResponse['ticket']): AlertButton[] {
    if (!ticket || !hasTicketArena()) return [];
    const handler = async (): Promise<void> => {
      const { TicketArena } = await import('../arena/ticket-arena.service');
      // First, so that the keyboard finds its way back from the dialog to the slip.
      await this.menu.toggle(SLIP_MENU);
      await this.injector.get(TicketArena).openShareTicketArenaModal(ticket);
    };
    return [{ text: this.text('share.button.open.ticket'), handler: () => void handler() }];
  }

  private depositButton(): AlertButton[] | undefined {
    if (!this.routes.has(RoutePath.PAYMENTS)) return undefined;
    const handler = (): void => {
      void this.menu.close(SLIP_MENU);
      void this.nav.navigateForward(RoutePath.PAYMENTS);
    };
    return [{ text: this.text('profile.button.deposit.payin'), handler }, { text: 'OK' }];
  }
}
