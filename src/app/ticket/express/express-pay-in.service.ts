/*
 * Sends the slip to the platform and follows the reply to its end. A refusal or a lost reply
 * leaves the slip in place. Any other outcome starts a new slip and announces it; then a placed
 * ticket is stored on the device and its code shown, while an undecided one is followed up in the
 * background. The steps after the request take a snapshot of the slip, as the live one is replaced
 * on the way.
 */
import { inject, Injectable } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { AppConfig } from '../../core/config/app-config';
import { texts } from '../../core/texts/texts';
import { nextStep } from '../pay-in/pay-in-course';
import { PayInMessages, SLIP_MENU } from '../pay-in/pay-in-messages.service';
import { PayInParts } from '../pay-in/pay-in-parts.service';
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
  private readonly menu = inject(MenuController);
  private readonly messages = inject(PayInMessages);
  private readonly parts = inject(PayInParts);
  private readonly requests = inject(PayInRequests);
  private readonly tickets = inject(ExpressTicketService);
  private readonly text = texts();

  async saveExpressTicket(processor: TicketProcessor): Promise<void> {
    // The confirmation's component is loaded before the request goes out, so a part that can't be
    // loaded stops things while no ticket has been written yet.
    const load = (): Promise<unknown> =>
      Promise.all([this.parts.load(), import('../alerts/express-ticket-confirm.component')]);
    if (!(await this.parts.areReady(load))) return;
    if (processor.ticket().payin === undefined) {
      await this.messages.warn('ticket.enter_PayIn_message');
      return;
    }
    // Each attempt gets its own uuid. It is put on the slip before the snapshot is taken, so the
    // ticket that is sent carries the uuid that awaitOutcome() asks about later.
    const uuid = newUuid();
    processor.edit((held) => ({ ...held, uuid, giftUuid: null }));
    const ticket = processor.ticket();
    let reply: PayinResponse;
    try {
      reply = await this.requests.post('/saveTicketAsyncBet.json', {
        tjson: JSON.stringify(getJson(ticket)),
        c: 'true',
        freeBet: 'false',
        expressTicketEnable: 'true',
      });
    } catch (error) {
      // Without a reply it is unknown whether the platform wrote the ticket. The slip stays, and
      // the next attempt goes out under a new uuid.
      console.error('saveTicket: ERROR', error);
      await this.messages.warn('nx_ticket.authorization.timeout');
      return;
    }
    const { alerts } = await this.parts.load();
    alerts.setTicketUuidInProcessing(uuid);
    processor.copyTicketToLast(ticket);
    const outcome = outcomeOf(reply);
    if (outcome === 'refused') {
      await this.messages.refuse(reply, processor, ticket);
      return;
    }
    // From here on the slip is replaced, so a refusal has to return before this.
    processor.newTicket();
    this.events.newTicket();
    this.events.expressTicketWritten.next();
    void this.menu.close(SLIP_MENU);
    // Only the confirmation is awaited. The caller isn't held up by a pending decision, whose
    // result is told whenever it comes.
    if (outcome === 'placed') await this.confirm(reply, ticket);
    else void this.awaitOutcome(uuid);
  }

  private async confirm({ message, ticket: written }: PayinResponse, slip: Ticket): Promise<void> {
    // 'ABC123#Pay it.#x' gives the code 'ABC123' and the text 'Pay it.'. When the message is
    // missing, the written ticket's code is used and the text stays empty.
    const [code = '', text = ''] = (message ?? written?.code ?? '').split('#');
    if (written) {
      // A match without a kick-off counts as Infinity, so it can't be the earliest while another
      // one has a time.
      const kickOffs = getMatchesAsArray(slip).map(({ kickOffTime }) => kickOffTime ?? Infinity);
      this.tickets.addAndSaveExpressTicket({
        code: written.code,
        uuid: written.uuid,
        createDate: new Date().toISOString(),
        firstMatchKickOff: Math.min(...kickOffs),
      });
    }
    const company = AppConfig.icParams.company ?? '';
    const { alerts } = await this.parts.load();
    await alerts.expressTicketAlert(
      this.text('xpress_ticket.confirm_title'),
      `${this.text('xpress_ticket.confirm_message', { company })} ${text}`,
      this.text('xpress_ticket.confirm_code'),
      code,
      this.text('xpress_ticket.confirm_info'),
    );
  }

  private async awaitOutcome(uuid: string): Promise<void> {
    const { authorization } = await this.parts.load();
    const { word, message: platformsWords } = await authorization.handleAuthorizationRequired(uuid);
    const { message } = nextStep('taken', word, 'nothing');
    // A step without a message ends silently. Otherwise the platform's own words win over the
    // client's text.
    if (!message) return;
    const buttons = [{ text: 'OK' }, ...this.messages.copyButton()];
    await this.messages.tell(uuid, platformsWords || this.text(message.text), message.kind, buttons);
  }
}
