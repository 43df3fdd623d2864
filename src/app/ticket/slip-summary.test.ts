import { effect } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../testing/core';
import { parameters, ticketMatch } from '../../testing/ticket';
import { DeviceStore } from '../core/device/device-store';
import { ticketOf } from './slip/edits';
import { writeTicket } from './slip/stored-ticket';
import { SlipSummary } from './slip-summary';
import { TicketService } from './ticket.service';

it('marks the odds of the stored slip before the slip itself is loaded, and without a gap from then on', async () => {
  startClient({ parameterValueMap: parameters({ BET_MAX_BROJ_UTAKMICA: 3 }) });
  const store = TestBed.inject(DeviceStore);
  await store.set('ticket0', writeTicket(ticketOf([ticketMatch(7, [2.5])])));
  const slip = TestBed.inject(SlipSummary);
  const answers: boolean[] = [];
  TestBed.runInInjectionContext(() => effect(() => answers.push(slip.hasTipTypeForMatch(7, 1, null))));
  await settled();
  TestBed.tick();
  // Bars wait: what has started meanwhile is still on it.
  expect([answers.at(-1), slip.numOfMatches()]).toEqual([true, 0]);

  answers.length = 0;
  TestBed.inject(TicketService);
  TestBed.tick();
  await settled();
  TestBed.tick();
  expect([slip.numOfMatches(), answers]).toEqual([1, []]);
});
