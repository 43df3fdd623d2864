import { TestBed } from '@angular/core/testing';
import { emptyTicket } from '../slip/edits';
import { TicketEvents } from '../ticket-events';
import { PaidInSlips } from './paid-in-slips.service';

it('gives each slip one outcome, in the order of the pay-ins', () => {
  const told: unknown[] = [];
  const slips = TestBed.inject(PaidInSlips);
  TestBed.inject(TicketEvents).ticketPayedIn.subscribe(({ uuid }) => told.push(uuid));
  slips.outcomes.subscribe((placed) => told.push(placed));
  const payIn = (uuid: string, player = 'ann') => {
    slips.report(uuid, player, emptyTicket(5));
  };

  payIn('a');
  payIn('b');
  slips.settle('b', true);
  payIn('a'); // Found again after a new sign-in.
  slips.settle('a', false);
  slips.settle('a', true); // The trader was late.
  slips.settle('c', true); // An express ticket.
  expect(told.splice(0)).toEqual(['a', 'b', false, true]);

  payIn('d');
  payIn('e', 'bob');
  slips.settle('e', true);
  slips.settle('d', true);
  expect(told).toEqual(['d', false, 'e', true]);
});
