/*
 * Checks which changes to a slip keep the gift that was chosen for it. Each row changes a slip
 * that has the gift, and `isPaidBy` then compares the gift's id and amount with those on the slip.
 */
import { parameters, ticketMatch, ticketTip } from '../../testing/ticket';
import { AppConfig } from '../core/config/app-config';
import { addTip, copyOfPaid, emptyTicket } from './slip/edits';
import { withGift, withPayin } from './slip/stake';
import { readTicket, writeTicket } from './slip/stored-ticket';
import { Ticket } from './slip/ticket';
import { isPaidBy } from './ticket-gift';

const gift = { uuid: 'gift', status: 'ACTIVATED', amount: 5 };

it.each<[string, boolean, (chosen: Ticket) => Ticket | null]>([
  ['the slip that it was chosen for', true, (slip) => slip],
  ['it with the same stake typed', true, (slip) => withPayin(slip, 5)],
  ['it with one more match', true, (slip) => addTip(slip, ticketMatch(2, []), ticketTip(1, 2))],
  ['it after a restart', true, (slip) => readTicket(writeTicket(slip))],
  ['not what the player pays again', false, (slip) => withGift(slip, null)],
  ['not another stake', false, (slip) => withPayin(slip, 50)],
  ['not after another stake', false, (slip) => withPayin(withPayin(slip, 50), 5)],
  ['not another slip with its amount', false, () => emptyTicket(5)],
  ['not a copy of what it has paid', false, copyOfPaid],
])('a gift pays %s', (_, expected, change) => {
  AppConfig.parameterValueMap = parameters({ BET_MAX_BROJ_UTAKMICA: 9 });
  // The stake of 10 becomes the gift's 5 when it is chosen. Going to 50 and back to 5 restores the
  // amount but not the id, so the gift no longer pays.
  const slip = addTip(emptyTicket(10), ticketMatch(1, []), ticketTip(1, 2));
  // A change that gives null falls back to the slip without the gift, so a row that expects true
  // would fail.
  expect(isPaidBy(gift, change(withGift(slip, gift)) ?? slip)).toBe(expected);
});
