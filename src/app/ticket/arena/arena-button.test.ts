/*
 * Checks which text key arenaButtonOf gives for a played ticket. Each row overrides some fields of
 * a ticket from playedTicket and names the middle of the expected key.
 */
import { playedTicket } from '../../../testing/played-ticket';
import type { ITicket } from '../../played-tickets/played-ticket';
import { arenaButtonOf } from './arena-button';

it.each<[Partial<ITicket>, string | null]>([
  [{ status: 0 }, 'open'],
  [{ status: 1 }, 'won'],
  [{ status: 1, prepayment: true, payIn: 10, win: 12 }, 'won'],
  [{ status: 1, prepayment: true, payIn: 10, win: 8 }, null],
  [{ status: 1, winExtraType: 'PB' }, 'stative'],
  [{ status: 1, winExtraType: 'X' }, null],
  [{ status: 2 }, null],
  [{ freeBet: true }, null],
  [{ ticketType: 'KBET' }, null],
  [{ status: 1, ticketStatus: 2 }, null],
])('offers a ticket with %j to the arena as %s', (ticket, kind) => {
  // A null kind stays null through &&, while 'won' becomes 'share.button.won.ticket'.
  expect(arenaButtonOf(playedTicket(ticket))).toBe(kind && `share.button.${kind}.ticket`);
});
