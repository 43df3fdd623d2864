/*
 * Opens the ticket dialog with a failed load and follows a refusal to the close: the ticket's
 * request errors, declining stays possible while accepting does not, and the decision's own
 * request errors too.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { TicketAuthComponent } from './ticket-auth.component';

it('lets nobody accept an unseen ticket, and closes when the decision does not reach the platform', async () => {
  const dismissModal = vi.fn();
  const http = startClient({}, [{ provide: Overlays, useValue: { dismissModal } }]);
  const fixture = TestBed.createComponent(TicketAuthComponent);
  fixture.componentRef.setInput('ticketUuid', 't1');
  TestBed.tick();
  http.expectOne(({ url }) => url.endsWith('/getTicketAuthByUuid/t1.json')).error(new ProgressEvent('error'));
  await fixture.whenStable();

  const element = fixture.nativeElement as HTMLElement;
  expect(element.textContent).toContain('ticket.auth_failed');
  const [accept, decline] = element.querySelectorAll<HTMLIonButtonElement>('.choice ion-button');
  // Accepting needs a loaded ticket, while declining works without one.
  expect([accept?.disabled, decline?.disabled]).toEqual([true, false]);
  decline?.click();
  const request = http.expectOne(({ url }) => url.endsWith('/acceptOrRejectChangedRequestByUuid.html'));
  expect(String(request.request.body)).toBe('uuid=t1&accept=false');
  request.error(new ProgressEvent('error'));
  // A lost decision closes the dialog once, with the plain phrase where a reply object would
  // otherwise be.
  expect(dismissModal.mock.calls).toEqual([['reply is lost', undefined, 'ticketAuthModal']]);
});
