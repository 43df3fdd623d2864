import { inject, Injectable, Injector } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { AppConfig } from '../../core/config/app-config';
import { texts } from '../../core/texts/texts';
import { TICKET_ALERTS, TICKET_AUTHORIZATION, TicketAlerts } from '../pay-in/pay-in-neighbours';
import { PayInRefusals } from '../pay-in/pay-in-refusals.service';
import { outcomeOf, PayinResponse } from '../pay-in/pay-in-reply';
import { PayInRequests } from '../pay-in/pay-in-requests.service';
import { newUuid } from '../../core/device/uuid';
import { getJson } from '../slip/pay-in-json';
import { getMatchesAsArray, Ticket } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { TicketEvents } from '../ticket-events';
import { ExpressTicketService } from './express-ticket.service';

/** Writes a slip as an express ticket. No money moves before the counter, so a slip can be sent anew at any time. */
@Injectable({ providedIn: 'root' })
export class ExpressPayInService {
  private readonly events = inject(TicketEvents);
  private readonly injector = inject(Injector);
  private readonly menu = inject(MenuController);
  private readonly refusals = inject(PayInRefusals);
  private readonly requests = inject(PayInRequests);
  private readonly tickets = inject(ExpressTicketService);
  private readonly text = texts();

  async saveExpressTicket(processor: TicketProcessor): Promise<void> {
    const alerts = this.injector.get(await this.injector.get(TICKET_ALERTS)());
    const warn = (key: string): unknown =>
      alerts.ticketAlert(this.text('global.ticket'), this.text(key), 'warning');
    if (processor.ticket().payin === undefined) {
      warn('ticket.enter_PayIn_message');
      return;
    }
    const uuid = newUuid();
    processor.edit((held) => ({ ...held, uuid, giftUuid: null }));
    const ticket = processor.ticket();
    let reply: PayinResponse;
    try {
      await import('../alerts/express-ticket-confirm.component'); // The line may be down when it is due.
      reply = await this.requests.post('/saveTicketAsyncBet.json', {
        tjson: JSON.stringify(getJson(ticket)),
        c: 'true',
        freeBet: 'false',
        expressTicketEnable: 'true',
      });
    } catch (error) {
      console.error('saveTicket: ERROR', error);
      warn('nx_ticket.authorization.timeout');
      return;
    }
    alerts.setTicketUuidInProcessing(uuid);
    processor.copyTicketToLast(ticket);
    const outcome = outcomeOf(reply);
    if (outcome === 'refused') {
      await this.refusals.tell(reply, processor, ticket);
      return;
    }
    processor.newTicket();
    this.events.newTicket();
    this.events.expressTicketWritten.next();
    void this.menu.close('ticketMenu');
    if (outcome === 'accepted') this.confirm(reply, ticket, alerts);
    else await this.awaitOutcome(uuid);
  }

  private confirm({ message, ticket: written }: PayinResponse, slip: Ticket, alerts: TicketAlerts): void {
    const [code = '', text = ''] = (message ?? written?.code ?? '').split('#');
    if (written) {
      const kickOffs = getMatchesAsArray(slip).map(({ kickOffTime }) => kickOffTime ?? Infinity);
      this.tickets.addAndSaveExpressTicket({
        code: written.code,
        uuid: written.uuid,
        createDate: new Date().toISOString(),
        firstMatchKickOff: Math.min(...kickOffs),
      });
    }
    const company = AppConfig.icParams.company ?? '';
    alerts.expressTicketAlert(
      this.text('xpress_ticket.confirm_title'),
      `${this.text('xpress_ticket.confirm_message', { company })} ${text}`,
      this.text('xpress_ticket.confirm_code'),
      code,
      this.text('xpress_ticket.confirm_info'),
    );
  }

  private async awaitOutcome(uuid: string): Promise<void> {
    const authorization = this.injector.get(await this.injector.get(TICKET_AUTHORIZATION)());
    void authorization.handleAuthorizationRequired(uuid, false);
  }
}
