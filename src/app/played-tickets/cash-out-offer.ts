import { ITicket } from './played-ticket';

/** "amount" shows what is offered, "button" lets the player ask, "done" tells that it has been paid. */
export type CashOutOffer = 'amount' | 'button' | 'done' | null;

export interface CashOutRules {
  isOffered: boolean;
  /** Whether the platform pays without asking a trader; null when it doesn't say. */
  isAutomatic: boolean | null;
  /** Whether the amount is one that the trader decides about. */
  needsTrader: boolean;
}

/** How a ticket can be cashed out. */
export function cashOutOffer(
  { betBuilder, prepayment, prepaymentAllowed, proposedCashout }: ITicket,
  { isOffered, isAutomatic, needsTrader }: CashOutRules,
): CashOutOffer {
  if (prepayment) return 'done';
  if (betBuilder || !isOffered || !prepaymentAllowed) return null;
  if (needsTrader || isAutomatic === false) return 'button';
  return isAutomatic && (proposedCashout ?? 0) > 0 ? 'amount' : null;
}
