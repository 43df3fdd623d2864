import { amountSteps, stepAbove, stepBelow } from '../../core/forms/amount/amount-steps';
import { Ticket, TicketBetBuilder } from './ticket';
import { calculateNumberOfCombinations } from './totals';

const STEPS = 'ZORB_INCREASE_PAYIN';

/* Every edit of what is paid for a slip. Each gives a new slip with new totals. */

export const withPayin = (ticket: Ticket, payin: number | undefined): Ticket =>
  calculateNumberOfCombinations({
    ...ticket,
    payin,
    giftUuid: payin === ticket.payin ? ticket.giftUuid : null,
  });

/** Lets a gift pay the stake of this slip, or the player again. */
export const withGift = (ticket: Ticket, gift: { uuid: string; amount?: number } | null): Ticket => ({
  ...withPayin(ticket, gift ? gift.amount : ticket.payin),
  giftUuid: gift?.uuid ?? null,
});

/** Puts a bet of the outside builder on the slip, or takes it off. A stake takes the place of the slip's; null is none. */
export const withBetBuilder = (
  ticket: Ticket,
  betBuilder: TicketBetBuilder | null,
  payin: number | null = ticket.payin ?? null,
): Ticket => withPayin({ ...ticket, betBuilder }, payin ?? undefined);

/** What stands in the stake's field. An empty one leaves the slip without a stake. */
export function withTypedPayin(ticket: Ticket, text: string | number | null | undefined): Ticket {
  const payin = parseFloat(String(text ?? ''));
  return withPayin(ticket, Number.isFinite(payin) ? payin : undefined);
}

export const increasePayin = (ticket: Ticket): Ticket =>
  withPayin(ticket, stepAbove(amountSteps(STEPS), ticket.payin) ?? ticket.payin);

export const decreasePayin = (ticket: Ticket): Ticket =>
  withPayin(ticket, stepBelow(amountSteps(STEPS), ticket.payin) ?? ticket.payin);
