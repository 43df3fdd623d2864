import { inject, Injectable, InjectionToken, Injector, Type } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, timeout } from 'rxjs';
import { numberParameter } from '../../core/config/parameter-helper';
import { UserService } from '../../core/session/user.service';
import { decisionTime } from '../decision-time';
import { emptyTicket, leastPayin, withPayin } from '../slip/edits';
import { getBetBuilderJson, getJson } from '../slip/pay-in-json';
import { isTicket, ITicket } from '../../played-tickets/played-ticket';
import { Ticket } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { TicketEvents } from '../ticket-events';
import { OpenPayIn, openPayIns } from './open-pay-ins';
import { TICKET_ALERTS, TICKET_AUTHORIZATION, TicketAlerts, TicketAuthorization } from './pay-in-neighbours';
import { PayInRefusals } from './pay-in-refusals.service';
import { outcomeOf, PayinResponse } from './pay-in-reply';
import { PayInRequests } from './pay-in-requests.service';
import { newUuid } from './uuid';

export interface PayInOrder {
  freeBet: boolean;
  /** Whether the platform may take the slip at changed odds. */
  acceptChanges: boolean;
  /** Pays in the bet of the outside builder, and not the tips. */
  betBuilder: boolean;
  giftUuid: string | null;
  /** Puts the slip that was sent back, to be played again. */
  copyFromLast: () => void;
}

interface Sent {
  processor: TicketProcessor;
  /** The slip as it was sent. */
  ticket: Ticket;
  payIn: OpenPayIn;
}

const SLIP_MENU = 'ticketMenu';

/** The road of one pay-in, which `TicketService` keeps to one at a time. */
@Injectable({ providedIn: 'root' })
export class PayInService {
  private readonly events = inject(TicketEvents);
  private readonly injector = inject(Injector);
  private readonly menu = inject(MenuController);
  private readonly refusals = inject(PayInRefusals);
  private readonly requests = inject(PayInRequests);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);

  async saveTicket(processor: TicketProcessor, order: PayInOrder): Promise<void> {
    const [alerts] = await Promise.all([this.alerts(), this.authorization()]);
    const asked = processor.ticket();
    const problem = this.problemOf(asked);
    if (problem) {
      alerts.ticketAlert(this.text('global.ticket'), problem, 'warning');
      return;
    }

    const player = await this.player();
    if (player === null) {
      alerts.ticketAlert(this.text('global.ticket'), this.text('ticket.payin_not_sent'), 'warning');
      return;
    }
    const { processorIndex: ticketIndex } = processor;
    const fresh = { uuid: newUuid(), ticketIndex, player, betBuilder: order.betBuilder };
    const open = await openPayIns.begin(fresh);
    if (open !== fresh) {
      const isTaken = await this.isTaken(open);
      if (isTaken !== false) {
        await this.handleMissingReply(processor, open, isTaken);
        return;
      }
    }
    if (processor.ticket() !== asked) {
      // Another tab has changed the slip since the tap, most likely by paying it in: the player sees it anew.
      if (open === fresh) openPayIns.remove(fresh.uuid);
      return;
    }
    await this.send(processor, order, { ...fresh, uuid: open.uuid });
  }

  /** Finds out what became of the pay-ins that a player left without a reply. */
  async settle(processors: readonly TicketProcessor[], player: string): Promise<void> {
    for (const open of openPayIns.of(player)) {
      const processor = processors[open.ticketIndex];
      if (!processor) continue;
      const isTaken = await this.isTaken(open);
      // Once is enough, or every start would begin with the same warning.
      if (isTaken !== false || !open.isWarned) await this.handleMissingReply(processor, open, isTaken);
    }
  }

  private async send(processor: TicketProcessor, order: PayInOrder, payIn: OpenPayIn): Promise<void> {
    const { betBuilder, freeBet, giftUuid, acceptChanges, copyFromLast } = order;
    const { uuid } = payIn;
    const [alerts, authorization] = await Promise.all([this.alerts(), this.authorization()]);
    processor.edit((ticket) => ({
      ...ticket,
      uuid,
      giftUuid,
      betBuilder: betBuilder ? ticket.betBuilder : null,
    }));
    const ticket = processor.ticket();
    openPayIns.keep(payIn);
    alerts.setTicketUuidInProcessing(uuid);
    alerts.setIsFreebetInProcessing(freeBet);
    authorization.listenForOutcome(uuid);

    let reply: PayinResponse;
    try {
      reply = await this.requests.post('/saveTicketForUser.json', {
        ...(betBuilder
          ? { bbt: JSON.stringify(getBetBuilderJson(ticket)) }
          : { tjson: JSON.stringify(getJson(ticket)) }),
        c: String(acceptChanges),
        freeBet: String(freeBet),
        expressTicketEnable: 'false',
      });
    } catch (error) {
      console.error('saveTicket: ERROR', error);
      await this.handleMissingReply(processor, payIn, await this.isTaken(payIn));
      return;
    }
    await this.processPyinResponse(reply, { processor, ticket, payIn }, copyFromLast);
  }

  private async processPyinResponse(
    reply: PayinResponse,
    sent: Sent,
    copyFromLast: () => void,
  ): Promise<void> {
    const { processor, ticket, payIn } = sent;
    const outcome = outcomeOf(reply);
    if (outcome === 'authorization') {
      this.renew(sent);
      await this.awaitOutcome(payIn);
      return;
    }
    const authorization = await this.authorization();
    authorization.stopListening(payIn.uuid);
    if (outcome === 'refused') {
      openPayIns.remove(payIn.uuid);
      if (!payIn.betBuilder) processor.copyTicketToLast(ticket);
      await this.refusals.tell(reply, processor, ticket, payIn.betBuilder);
      return;
    }
    // As long as the player hasn't been told, a restart finds the ticket.
    openPayIns.keep({ ...payIn, isAnswered: true });
    this.renew(sent);
    authorization.sendTicketPayedInSuccessfully(true);
    void this.menu.close(SLIP_MENU);
    const buttons = [{ text: 'OK' }, ...(payIn.betBuilder ? [] : [this.copyButton(copyFromLast)])];
    const alerts = await this.alerts();
    await alerts.ticketAlert(this.text('global.ticket'), reply.message ?? '', 'success', buttons);
    openPayIns.remove(payIn.uuid);
  }

  /** Stays on the device until the player has been told: a restart takes up the wait again. */
  private async awaitOutcome(payIn: OpenPayIn): Promise<void> {
    const { uuid, betBuilder } = payIn;
    openPayIns.keep({ ...payIn, isAnswered: true });
    const authorization = await this.authorization();
    void authorization.handleAuthorizationRequired(uuid, betBuilder).then(() => {
      openPayIns.remove(uuid);
    });
    void this.menu.close(SLIP_MENU);
  }

  private copyButton(copyFromLast: () => void): AlertButton {
    const handler = (): void => {
      copyFromLast();
      void this.menu.toggle(SLIP_MENU);
    };
    return { text: this.text('ticket_status.copy'), handler };
  }

  /** The platform has the ticket: what was paid in leaves the slip. */
  private renew({ processor, ticket, payIn }: Sent): void {
    this.events.ticketPayedIn.next(ticket);
    if (payIn.betBuilder) {
      processor.edit((held) => withPayin({ ...held, betBuilder: null }, leastPayin() ?? undefined));
      this.events.betBuilderNewTicket.next();
    } else {
      processor.copyTicketToLast(ticket);
      processor.newTicket();
      this.events.newTicket();
    }
  }

  /** Whether the platform has the ticket, perhaps still with the trader; null when it doesn't answer. */
  private async isTaken({ uuid }: OpenPayIn): Promise<boolean | null> {
    try {
      const request = this.users.getTicketByUuid<ITicket | null>(uuid).pipe(timeout(decisionTime()));
      const { ITicket: ticket } = await firstValueFrom(request);
      return ticket ? isTicket(ticket) : null;
    } catch {
      return null;
    }
  }

  private async handleMissingReply(
    processor: TicketProcessor,
    payIn: OpenPayIn,
    isTaken: boolean | null,
  ): Promise<void> {
    const { uuid, isAnswered } = payIn;
    const alerts = await this.alerts();
    if (!isTaken) {
      // A ticket that the platform had is unknown once it has been refused.
      const isRefused = isTaken === false && isAnswered === true;
      if (isRefused) openPayIns.remove(uuid);
      else openPayIns.keep({ ...payIn, isWarned: isTaken === false });
      const unconfirmed = isTaken === null ? 'ticket.payin_unknown' : 'nx_ticket.authorization.timeout';
      const message = this.text(isRefused ? 'user-notification-bet-positive' : unconfirmed);
      alerts.setTicketUuidInProcessing(null); // Whatever the platform says of it later is news.
      alerts.ticketAlert(this.text('global.ticket'), message, isRefused ? 'error' : 'warning');
      return;
    }
    alerts.setTicketUuidInProcessing(uuid);
    const ticket = processor.ticket();
    if (ticket.uuid === uuid) this.renew({ processor, ticket, payIn });
    // The user has put another slip in its place, which stays.
    else this.events.ticketPayedIn.next({ ...emptyTicket(null), uuid });
    await this.awaitOutcome(payIn);
  }

  /** Without a name, an open pay-in would never be found again. The start goes on without the user's record. */
  private async player(): Promise<string | null> {
    const known = await this.users.getIUserInfo();
    if (known) return known.uuid;
    try {
      const record = await firstValueFrom(this.users.pollIUserInfo().pipe(timeout(decisionTime())));
      if (record) this.users.saveIUserInfo(record);
      return record?.uuid ?? null;
    } catch {
      return null;
    }
  }

  private problemOf({ payin, noOfCombinations = 0 }: Ticket): string | null {
    if (payin === undefined) return this.text('ticket.enter_PayIn_message');
    const most = numberParameter('BET_MAX_BROJ_KOMBINACIJA') ?? Infinity;
    if (noOfCombinations <= most) return null;
    return this.text('ticket.maxNumberOfCombination', { maxNumberOfCombination: most });
  }

  private alerts(): Promise<TicketAlerts> {
    return this.load(TICKET_ALERTS);
  }

  private authorization(): Promise<TicketAuthorization> {
    return this.load(TICKET_AUTHORIZATION);
  }

  private async load<T>(token: InjectionToken<() => Promise<Type<T>>>): Promise<T> {
    return this.injector.get(await this.injector.get(token)());
  }

  private text(key: string, values?: Record<string, number>): string {
    return this.translate.instant(key, values) as string;
  }
}
