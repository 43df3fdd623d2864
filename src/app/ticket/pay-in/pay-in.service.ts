import { inject, Injectable, InjectionToken, Injector, Type } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { numberParameter } from '../../core/config/parameter-helper';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';
import { hasTicketArena } from '../arena/arena-button';
import { decisionTime } from '../decision-time';
import { getBetBuilderJson, getJson } from '../slip/pay-in-json';
import { withBetBuilder } from '../slip/stake';
import { Ticket } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { OpenPayIn, openPayIns } from './open-pay-ins';
import { PaidInSlips } from './paid-in-slips.service';
import { TICKET_ALERTS, TICKET_AUTHORIZATION, TicketAlerts, TicketAuthorization } from './pay-in-neighbours';
import { PayInOutcomes, SLIP_MENU } from './pay-in-outcomes.service';
import { PayInRefusals } from './pay-in-refusals.service';
import { outcomeOf, PayinResponse } from './pay-in-reply';
import { PayInRequests } from './pay-in-requests.service';
import { isSameBet } from './sent-bet';
import { newUuid } from '../../core/device/uuid';

export interface PayInOrder {
  /** The slip at the tap, which is what the player has seen. */
  ticket: Ticket;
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
  order: PayInOrder;
  payIn: OpenPayIn;
  /** The slip as it was sent. */
  ticket: Ticket;
}

/**
 * The road of one pay-in, which `TicketService` keeps to one at a time. It is no `submitOnce`: the slip is free again
 * while the trader still decides, and after a lost reply the platform's record says what became of the bet.
 */
@Injectable({ providedIn: 'root' })
export class PayInService {
  private readonly authState = inject(AuthStateService);
  private readonly injector = inject(Injector);
  private readonly menu = inject(MenuController);
  private readonly outcomes = inject(PayInOutcomes);
  private readonly paidIn = inject(PaidInSlips);
  private readonly refusals = inject(PayInRefusals);
  private readonly requests = inject(PayInRequests);
  private readonly text = texts();
  private readonly users = inject(UserService);

  async saveTicket(processor: TicketProcessor, order: PayInOrder): Promise<void> {
    const { ticket: asked, betBuilder, freeBet, giftUuid } = order;
    const [alerts] = await Promise.all([this.alerts(), this.authorization()]);
    const problem = this.problemOf(asked);
    if (problem) {
      alerts.ticketAlert(this.text('global.ticket'), problem, 'warning');
      return;
    }

    const isVisitor = !this.authState.isAuthenticated();
    const player = isVisitor ? null : await this.player();
    if (player === null) {
      const refusal = isVisitor && (await this.refusalOfVisitor(order));
      if (refusal) await this.refusals.tell(refusal, processor, asked, betBuilder);
      else alerts.ticketAlert(this.text('global.ticket'), this.text('ticket.payin_not_sent'), 'warning');
      return;
    }
    const bet = { ticket: { ...asked, giftUuid, betBuilder: betBuilder ? asked.betBuilder : null }, freeBet };
    const { processorIndex: ticketIndex } = processor;
    const fresh = { uuid: newUuid(), ticketIndex, player, betBuilder, sent: [bet] };
    const open = await openPayIns.begin(fresh);
    if (open !== fresh) {
      const found = await this.requests.find(open.uuid);
      if (found !== false) {
        // With the gift that the player chose for it: it is gone from the list, most likely spent on this very bet.
        await this.outcomes.handleMissingReply(processor, open, { found, asked: { ticket: asked, freeBet } });
        return;
      }
    }
    if (!betBuilder && processor.ticket() !== asked) {
      // Another tab has changed the slip since the tap, most likely by paying it in: the player sees it anew.
      if (open === fresh) openPayIns.remove(fresh.uuid);
      return;
    }
    const before = open === fresh ? [] : open.sent.filter((other) => !isSameBet(other, bet));
    await this.send(processor, order, { ...fresh, uuid: open.uuid, sent: [...before, bet] });
  }

  private async send(processor: TicketProcessor, order: PayInOrder, payIn: OpenPayIn): Promise<void> {
    const { betBuilder, freeBet, giftUuid } = order;
    const { uuid } = payIn;
    const [alerts, authorization] = await Promise.all([this.alerts(), this.authorization()]);
    // What the builder has put together is this tab's own, whatever another one has made of the slip since the tap.
    const { betBuilder: built = null, payin = null } = order.ticket;
    processor.edit((held) => ({
      ...(betBuilder ? withBetBuilder(held, built, payin) : { ...held, betBuilder: null }),
      uuid,
      giftUuid,
    }));
    const ticket = processor.ticket();
    openPayIns.keep(payIn);
    this.paidIn.send(uuid);
    alerts.setTicketUuidInProcessing(uuid);
    alerts.setIsFreebetInProcessing(freeBet);
    authorization.listenForOutcome(uuid);

    let reply: PayinResponse;
    try {
      reply = await this.post(order, ticket);
    } catch (error) {
      console.error('saveTicket: ERROR', error);
      const found = await this.requests.find(uuid);
      await this.outcomes.handleMissingReply(processor, payIn, { found, asked: payIn.sent.at(-1) });
      return;
    }
    const sent = { processor, order, payIn, ticket };
    if (payIn.sent.length > 1) await this.handleDoubtfulReply(reply, sent);
    else await this.processPyinResponse(reply, sent);
  }

  private post({ betBuilder, acceptChanges, freeBet }: PayInOrder, ticket: Ticket): Promise<PayinResponse> {
    return this.requests.post('/saveTicketForUser.json', {
      ...(betBuilder
        ? { bbt: JSON.stringify(getBetBuilderJson(ticket)) }
        : { tjson: JSON.stringify(getJson(ticket)) }),
      c: String(acceptChanges),
      freeBet: String(freeBet),
      expressTicketEnable: 'false',
    });
  }

  /**
   * Only the bet of the builder gets here without a sign-in. The platform takes nothing from a visitor and says so:
   * there is no ticket that would have to be found again. Null when it doesn't answer.
   */
  private refusalOfVisitor(order: PayInOrder): Promise<PayinResponse | null> {
    return this.post(order, { ...order.ticket, uuid: newUuid() }).catch(() => null);
  }

  /** The platform answers for the bet that it got first under the uuid, perhaps not for the one on the slip. */
  private async handleDoubtfulReply(reply: PayinResponse, { processor, order, payIn }: Sent): Promise<void> {
    const { uuid, sent } = payIn;
    const outcome = outcomeOf(reply);
    if (outcome === 'refused') {
      // Nothing comes of that uuid any more, so the bet on the slip can have one of its own.
      (await this.authorization()).stopListening(uuid);
      openPayIns.remove(uuid);
      await this.send(processor, order, { ...payIn, uuid: newUuid(), sent: sent.slice(-1) });
      return;
    }
    const found = (await this.requests.find(uuid)) || null;
    const isAccepted = outcome === 'accepted';
    await this.outcomes.handleMissingReply(processor, payIn, { found, asked: sent.at(-1), isAccepted });
  }

  private async processPyinResponse(
    reply: PayinResponse,
    { processor, order, payIn, ticket }: Sent,
  ): Promise<void> {
    const { uuid, betBuilder } = payIn;
    const outcome = outcomeOf(reply);
    if (outcome === 'authorization') {
      this.outcomes.renew(processor, payIn, ticket);
      await this.outcomes.awaitOutcome(payIn);
      return;
    }
    const authorization = await this.authorization();
    authorization.stopListening(uuid);
    if (outcome === 'refused') {
      openPayIns.remove(uuid);
      if (!betBuilder) processor.copyTicketToLast(ticket);
      await this.refusals.tell(reply, processor, ticket, betBuilder);
      return;
    }
    // As long as the player hasn't been told, a restart finds the ticket.
    openPayIns.keep({ ...payIn, isAnswered: true });
    this.outcomes.renew(processor, payIn, ticket);
    if (await this.outcomes.hasLeft(payIn)) return;
    authorization.sendTicketPayedInSuccessfully(uuid, true);
    void this.menu.close(SLIP_MENU);
    const { ticket: placed } = reply;
    const canShare = placed && !order.freeBet && hasTicketArena();
    const more = [this.copyButton(order.copyFromLast), ...(canShare ? [this.shareButton(placed)] : [])];
    const buttons = [{ text: 'OK' }, ...(betBuilder ? [] : more)];
    const alerts = await this.alerts();
    await alerts.ticketAlert(this.text('global.ticket'), reply.message ?? '', 'success', buttons);
    openPayIns.remove(uuid);
  }

  private copyButton(copyFromLast: () => void): AlertButton {
    const handler = (): void => {
      copyFromLast();
      void this.menu.toggle(SLIP_MENU);
    };
    return { text: this.text('ticket_status.copy'), handler };
  }

  private shareButton(ticket: NonNullable<PayinResponse['ticket']>): AlertButton {
    const handler = async (): Promise<void> => {
      const { TicketArena } = await import('../arena/ticket-arena.service');
      // First, so that the keyboard finds its way back from the dialog to the slip.
      await this.menu.toggle(SLIP_MENU);
      await this.injector.get(TicketArena).openShareTicketArenaModal(ticket);
    };
    return { text: this.text('share.button.open.ticket'), handler: () => void handler() };
  }

  /** Without a name, an open pay-in would never be found again. */
  private async player(): Promise<string | null> {
    return (await this.users.findIUserInfo(decisionTime()))?.uuid ?? null;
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
}
