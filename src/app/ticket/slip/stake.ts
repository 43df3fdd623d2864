import { ParameterHelper } from '../../core/config/parameter-helper';
import { Ticket, TicketBetBuilder } from './ticket';
import { calculateNumberOfCombinations } from './totals';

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

export function increasePayin(ticket: Ticket): Ticket {
  const next = getIncreasePayinSteps().find((step) => step > (ticket.payin ?? 0));
  return withPayin(ticket, next ?? ticket.payin);
}

export function decreasePayin(ticket: Ticket): Ticket {
  const lower = getIncreasePayinSteps().filter((step) => step < (ticket.payin ?? 0));
  return withPayin(ticket, lower.at(-1) ?? ticket.payin);
}

/** The operator's steps, "1, 2, 5", as numbers. */
const getIncreasePayinSteps = (): number[] =>
  String(ParameterHelper.getParameterValue('ZORB_INCREASE_PAYIN') ?? '')
    .split(',')
    .filter((step) => step.trim() !== '')
    .map(Number);
