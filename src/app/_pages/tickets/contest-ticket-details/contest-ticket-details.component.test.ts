/*
 * Feeds the component answers without a usable ticket and expects a message each time: an
 * incomplete or absent ticket counts as none, a null answer as a failed load.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../../testing/core';
import { ContestTicketDetailsComponent } from './contest-ticket-details.component';

it.each([
  [{ ITicket: { creationDate: null } }, 'contest.no_ticket'],
  [{}, 'contest.no_ticket'],
  [null, 'message.load_failed'],
])('never leaves the page blank: %o is told as %s', async (answer, told) => {
  const http = startClient();
  const fixture = TestBed.createComponent(ContestTicketDetailsComponent);
  // The slash has to arrive encoded as `%2F`, or it would split the path.
  fixture.componentRef.setInput('ticketUuid', 'a/b');
  TestBed.tick();
  http.expectOne(({ url }) => url.endsWith('/profile/getTicketByUuid/a%2Fb.json')).flush(answer);
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent).toContain(told);
});
