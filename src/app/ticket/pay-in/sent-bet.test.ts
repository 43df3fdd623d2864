/*
 * Compares a sent slip with slips of equal stake and matches: needing 2 hits again is the same
 * play, needing 1 is another.
 */
import { ticketMatch } from '../../../testing/ticket';
import type { Ticket } from '../slip/ticket';
import { isSamePlay } from './sent-bet';

it('knows how many of the same matches have to win', () => {
  const matches = [1, 2, 3].map((code) => ticketMatch(code, [2]));
  const slip = (hits: number): Ticket => ({
    payin: 10,
    taxValue: 0,
    systems: [{ id: 'bankSystem', matches, hits: [hits] }],
  });
  const sent = { ticket: slip(2), freeBet: false };
  expect([2, 1].map((hits) => isSamePlay(sent, slip(hits)))).toEqual([true, false]);
});
