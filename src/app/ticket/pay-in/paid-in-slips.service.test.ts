/*
 * Records both streams of the service in one list, so that the order of announcements and outcomes
 * is checked along with their content.
 */
import { TestBed } from '@angular/core/testing';
import { emptyTicket } from '../slip/edits';
import { TicketEvents } from '../ticket-events';
import { PaidInSlips } from './paid-in-slips.service';

it('gives each slip one outcome, and hands over those that this page has sent', () => {
  const told: unknown[] = [];
  const slips = TestBed.inject(PaidInSlips);
  TestBed.inject(TicketEvents).ticketPayedIn.subscribe(({ uuid }) => told.push(uuid));
  slips.outcomes.subscribe(({ placed, ticket }) => told.push([placed, ticket?.uuid]));
  const payIn = (uuid: string, player = 'ann') => {
    slips.report(uuid, player, emptyTicket(5));
  };

  for (const uuid of ['a', 'b', 'd', 'e']) slips.send(uuid);
  payIn('a');
  payIn('b');
  slips.settle('b', true); // However long the trader looks at the one before.
  payIn('a'); // Found again after a new sign-in.
  slips.settle('a', false);
  slips.settle('a', true); // The trader was late.
  slips.settle('c', true); // An express ticket.
  // Reported without a send before it, so its outcome carries a null ticket, which the list shows
  // as undefined.
  payIn('other tab');
  slips.settle('other tab', true);
  expect(told.splice(0)).toEqual(['a', 'b', [true, 'b'], [false, 'a'], 'other tab', [true, undefined]]);

  payIn('d');
  // A report for another player first settles 'd' as not placed, so the later true for 'd' finds
  // nothing waiting.
  payIn('e', 'bob');
  slips.settle('e', true);
  slips.settle('d', true);
  expect(told).toEqual(['d', [false, 'd'], 'e', [true, 'e']]);
});
