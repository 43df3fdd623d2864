/*
 * Shows a refused pay-in either at the matches on the slip or in one alert. Messages that fit
 * matches of the slip are written onto it, and the view is scrolled to the first of them. Without
 * such messages, and for a bet of the builder, an alert carries the joined texts or the general
 * reason.
 */
import { inject, Injectable, Injector } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePath } from '../../core/navigation/route-path';
import { RouteTable } from '../../core/navigation/route-table.service';
import { texts } from '../../core/texts/texts';
import { withMessages } from '../slip/edits';
import { Ticket } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { TicketEvents } from '../ticket-events';
import { TICKET_ALERTS } from './pay-in-neighbours';
import { joinedMessages, messagesPerMatch, PayinResponse, refusalText, TOO_POOR } from './pay-in-reply';

/** Tells the player why a slip was not taken. */
@Injectable({ providedIn: 'root' })
export class PayInRefusals {
  private readonly events = inject(TicketEvents);
  private readonly injector = inject(Injector);
  private readonly menu = inject(MenuController);
  private readonly nav = inject(NavController);
  private readonly routes = inject(RouteTable);
  private readonly text = texts();

  /** The slip stays, with what the platform says of its matches. */
  async tell(
    reply: PayinResponse,
    processor: TicketProcessor,
    ticket: Ticket,
    isBetBuilder = false,
  ): Promise<void> {
    // The token holds a loader: its promise yields the class that the injector then resolves, so
    // the slip is edited only after that.
    const alerts = this.injector.get(await this.injector.get(TICKET_ALERTS)());
    const perMatch = isBetBuilder ? null : messagesPerMatch(reply, ticket);
    // A match without a message in this reply gets an empty list, so nothing from an earlier
    // refusal stays beside it. With perMatch null that goes for every match.
    processor.edit((held) => withMessages(held, ({ code }) => perMatch?.get(code) ?? []));
    if (perMatch) {
      alerts.setTicketUuidInProcessing(null);
      // The map keeps the order of the slip: with matches 1 and 2 held and messages for 2 and 9,
      // this is 2.
      const [first] = perMatch.keys();
      if (first !== undefined) this.events.scrollToTicketMatch.next(first);
      return;
    }
    // Messages about matches that are not on the slip end up here too. An empty join falls through
    // to the general reason.
    const text = joinedMessages(reply) || refusalText(reply, ticket);
    const buttons = reply.messageCode === TOO_POOR ? this.depositButton() : undefined;
    alerts.ticketAlert(this.text('global.ticket'), text, 'error', buttons);
  }

  private depositButton(): AlertButton[] | undefined {
    // Without a payments page the alert gets no button of its own, as with any other refusal.
    if (!this.routes.has(RoutePath.PAYMENTS)) return undefined;
    const handler = (): void => {
      void this.menu.close('ticketMenu');
      void this.nav.navigateForward(RoutePath.PAYMENTS);
    };
    return [{ text: this.text('profile.button.deposit.payin'), handler }];
  }
}
