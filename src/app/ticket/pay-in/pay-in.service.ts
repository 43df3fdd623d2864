import { inject, Injectable } from '@angular/core';
import { numberParameter } from '../../core/config/parameter-helper';
import { newUuid } from '../../core/device/uuid';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { decisionTime } from '../decision-time';
import { getBetBuilderJson, getJson } from '../slip/pay-in-json';
import { withBetBuilder } from '../slip/stake';
import { Ticket } from '../slip/ticket';
import { TicketProcessor } from '../slip/ticket-processor';
import { OpenPayIn, openPayIns } from './open-pay-ins';
import { PaidInSlips } from './paid-in-slips.service';
import { PayInMessages } from './pay-in-messages.service';
import { newsOf, PayInOutcomes } from './pay-in-outcomes.service';
import { PayInParts } from './pay-in-parts.service';
import { outcomeOf, PayinResponse } from './pay-in-reply';
import { PayInRequests } from './pay-in-requests.service';
import { isSameBet, isSamePlay } from './sent-bet';

export interface PayInOrder {
  /** The slip at the tap, which is what the player has seen. */
  ticket: Ticket;
  freeBet: boolean;
  /** Whether the platform may take the slip at changed odds. */
  acceptChanges: boolean;
  /** Pays in the bet of the outside builder, and not the tips. */
  betBuilder: boolean;
  giftUuid: string | null;
}

/**
 * The road of one pay-in, which `TicketService` keeps to one at a time. It is no `submitOnce`: the slip is free again
 * while the trader still decides, and after a lost reply the platform's record says what became of the bet.
 */
@Injectable({ providedIn: 'root' })
export class PayInService {
  private readonly authState = inject(AuthStateService);
  private readonly messages = inject(PayInMessages);
  private readonly outcomes = inject(PayInOutcomes);
  private readonly paidIn = inject(PaidInSlips);
  private readonly parts = inject(PayInParts);
  private readonly requests = inject(PayInRequests);
  private readonly users = inject(UserService);

  async saveTicket(processor: TicketProcessor, order: PayInOrder): Promise<void> {
    const { ticket: asked, betBuilder, freeBet, giftUuid } = order;
    if (!(await this.parts.areReady()) || (await this.hasProblem(asked))) return;

    const isVisitor = !this.authState.isAuthenticated();
    const player = isVisitor ? null : await this.player();
    if (player === null) {
      const refusal = isVisitor && (await this.refusalOfVisitor(order));
      if (refusal) await this.messages.refuse(refusal, processor, asked, betBuilder);
      else await this.messages.warn('ticket.payin_not_sent');
      return;
    }
    const bet = { ticket: { ...asked, giftUuid, betBuilder: betBuilder ? asked.betBuilder : null }, freeBet };
    const { processorIndex: ticketIndex } = processor;
    const fresh: OpenPayIn = {
      uuid: newUuid(),
      ticketIndex,
      player,
      betBuilder,
      state: 'sent',
      sent: [bet],
    };
    const open = await openPayIns.begin(fresh);
    if (open !== fresh) {
      const found = await this.requests.find(open.uuid);
      if (found !== false) {
        // With the gift that the player chose for it: it is gone from the list, most likely spent on this very bet.
        await this.outcomes.hear(processor, open, { ...newsOf(found), asked: { ticket: asked, freeBet } });
        return;
      }
    }
    if (!(await this.isStillWanted(fresh, processor))) {
      if (open === fresh) openPayIns.remove(fresh.uuid);
      return;
    }
    if (open === fresh) await this.send(processor, order, fresh);
    else await this.sendAgain(processor, order, open, fresh);
  }

  /**
   * Not once another player is here, nor when another tab has made another bet of the slip since the tap, most likely
   * by paying it in: the player sees it anew. The bet of the builder is this tab's own.
   */
  private async isStillWanted(payIn: OpenPayIn, processor: TicketProcessor): Promise<boolean> {
    if (await this.outcomes.isAnotherHere(payIn)) return false;
    return payIn.betBuilder || payIn.sent.every((bet) => isSamePlay(bet, processor.ticket()));
  }

  /** The platform answers for the bet that it got first under the uuid, perhaps not for the one on the slip. */
  private async sendAgain(
    processor: TicketProcessor,
    order: PayInOrder,
    open: OpenPayIn,
    fresh: OpenPayIn,
  ): Promise<void> {
    const before = open.sent.filter((other) => fresh.sent.every((bet) => !isSameBet(other, bet)));
    const payIn = { ...fresh, uuid: open.uuid, sent: [...before, ...fresh.sent] };
    const reply = await this.post(processor, order, payIn);
    // It stays open for its player.
    if (!reply || (await this.outcomes.isAnotherHere(open))) return;
    const word = outcomeOf(reply);
    if (word === 'refused' && !this.authState.isAuthenticated()) {
      // Because the session has ended: that says nothing of the bet that went out before.
      openPayIns.keep(open);
      await this.messages.refuse(reply, processor, { ...order.ticket, uuid: undefined }, payIn.betBuilder);
      return;
    }
    const found = word === 'refused' ? false : await this.requests.find(payIn.uuid);
    if (found === false) {
      // Refused, whatever it repeats. Nothing comes of that uuid any more, so the slip can have one of its own.
      (await this.parts.load()).authorization.stopListening(payIn.uuid);
      openPayIns.remove(payIn.uuid);
      if (await this.isStillWanted(fresh, processor)) await this.send(processor, order, fresh);
      return;
    }
    const placed = found && word === 'placed' ? { word, reply } : {};
    await this.outcomes.hear(processor, payIn, { ...newsOf(found), ...placed, asked: fresh.sent[0] });
  }

  private async send(processor: TicketProcessor, order: PayInOrder, payIn: OpenPayIn): Promise<void> {
    const reply = await this.post(processor, order, payIn);
    if (!reply) return;
    const word = outcomeOf(reply);
    if (word === 'refused' && !payIn.betBuilder) processor.copyTicketToLast(processor.ticket());
    await this.outcomes.hear(processor, payIn, { word, reply });
  }

  /** Null when there is no reply: then the platform's record has told what became of the bet. */
  private async post(
    processor: TicketProcessor,
    order: PayInOrder,
    payIn: OpenPayIn,
  ): Promise<PayinResponse | null> {
    const { betBuilder, freeBet, giftUuid } = order;
    const { uuid } = payIn;
    const { alerts, authorization } = await this.parts.load();
    // What the builder has put together is this tab's own, whatever another one has made of the slip since the tap.
    const { betBuilder: built = null, payin = null } = order.ticket;
    processor.edit((held) => ({
      ...(betBuilder ? withBetBuilder(held, built, payin) : { ...held, betBuilder: null }),
      uuid,
      giftUuid,
    }));
    openPayIns.keep(payIn);
    this.paidIn.send(uuid);
    alerts.setTicketUuidInProcessing(uuid);
    alerts.setIsFreebetInProcessing(freeBet);
    authorization.listenForOutcome(uuid);
    try {
      // At the odds of the tap, whatever another tab has heard since.
      return await this.request(order, { ...order.ticket, uuid, giftUuid });
    } catch (error) {
      console.error('saveTicket: ERROR', error);
      await this.outcomes.lookUp(processor, payIn);
      return null;
    }
  }

  private request(
    { betBuilder, acceptChanges, freeBet }: PayInOrder,
    ticket: Ticket,
  ): Promise<PayinResponse> {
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
    return this.request(order, { ...order.ticket, uuid: newUuid() }).catch(() => null);
  }

  /** Without a name, an open pay-in would never be found again. */
  private async player(): Promise<string | null> {
    return (await this.users.findIUserInfo(decisionTime()))?.uuid ?? null;
  }

  private async hasProblem({ payin, noOfCombinations = 0 }: Ticket): Promise<boolean> {
    const most = numberParameter('BET_MAX_BROJ_KOMBINACIJA') ?? Infinity;
    if (payin === undefined) await this.messages.warn('ticket.enter_PayIn_message');
    else if (noOfCombinations > most)
      await this.messages.warn('ticket.maxNumberOfCombination', { maxNumberOfCombination: most });
    else return false;
    return true;
  }
}
