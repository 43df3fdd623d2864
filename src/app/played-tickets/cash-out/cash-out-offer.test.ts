/*
 * Runs `cashOutOffer` through a table whose rows name just what differs from the usual case. They
 * also fix the precedence: a prepayment already taken wins over a bet builder and a missing offer,
 * and the button needs no proposed amount.
 */
import { expect, it } from 'vitest';
import { playedTicket } from '../../../testing/played-ticket';
import { CashOutOffer, cashOutOffer, CashOutRules } from './cash-out-offer';
import { ITicket } from '../played-ticket';

it.each<[Partial<ITicket>, Partial<CashOutRules>, CashOutOffer]>([
  [{}, {}, 'amount'],
  [{}, { needsTrader: true }, 'button'],
  [{ proposedCashout: 0 }, {}, null],
  [{ proposedCashout: null }, {}, null],
  [{ proposedCashout: null }, { isAutomatic: false }, 'button'],
  [{}, { isAutomatic: null }, null],
  [{}, { isAutomatic: null, needsTrader: true }, 'button'],
  [{}, { isOffered: false }, null],
  [{ prepaymentAllowed: false }, {}, null],
  [{ betBuilder: true }, {}, null],
  [{ betBuilder: true, prepayment: true }, { isOffered: false }, 'done'],
])('offers for %o under %o: %s', (ticket, rules, expected) => {
  // With these rules the first row gives 'amount' only if `playedTicket` itself allows prepayment
  // and proposes more than zero.
  const usual = { isOffered: true, isAutomatic: true, needsTrader: false };
  expect(cashOutOffer(playedTicket(ticket), { ...usual, ...rules })).toBe(expected);
});
