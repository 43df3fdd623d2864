/*
 * Drives `OpenTicket` with subjects in place of the server, so that a test decides when a reply
 * comes, fails or is too late. The first test walks one instance through loading, failure, retry
 * and refresh, and each step starts from the state that the last one left. The second is about
 * rows with keys of their own, a row without a ticket, and closing while a reply is due.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { startClient } from '../../testing/core';
import { playedTicket } from '../../testing/played-ticket';
import { Overlays } from '../core/overlays/overlays.service';
import { OpenTicket } from './open-ticket';
import { ITicket, MissingTicket } from './played-ticket';

it('opens a ticket once it is there, and says so when it is missing or does not load', () => {
  const toast = vi.fn<Overlays['toast']>();
  startClient({}, [{ provide: Overlays, useValue: { toast } }]);
  let reply = new Subject<ITicket | MissingTicket>();
  // Every request puts a fresh subject into `reply`, so `reply` is always the latest request's.
  // The context is needed because the constructor injects.
  const open = TestBed.runInInjectionContext(() => new OpenTicket(() => (reply = new Subject())));
  const state = () => [open.isExpanded('a'), open.isExpanded('b'), open.ticketDetails()?.uuid];
  const tap = (uuid: string) => {
    open.toggleSection({ uuid });
    expect(open.loadingKey()).toBe(uuid);
  };

  tap('a');
  reply.next(playedTicket({ uuid: 'a' }));
  reply.complete();
  expect([state(), open.loadingKey()]).toEqual([[true, false, 'a'], null]);

  // The failed tap leaves row a expanded but has already cleared its details, hence undefined.
  tap('b');
  reply.error(new Error('No line'));
  expect([state(), open.loadingKey()]).toEqual([[true, false, undefined], null]);
  // A second tap still gets a request: the error was caught inside the first one and didn't end
  // the stream. This reply arrives but is no ticket, which counts as a failure too and brings the
  // second toast.
  tap('b');
  reply.next({ creationDate: null });
  expect([state(), toast.mock.calls.length]).toEqual([[true, false, undefined], 2]);
  const [tryAgain] = toast.mock.lastCall?.[0].buttons ?? [];
  if (typeof tryAgain === 'object') void tryAgain.handler?.();
  reply.next(playedTicket({ uuid: 'b' }));
  expect(state()).toEqual([false, true, 'b']);

  // A failed refresh is silent: row b keeps its ticket and the count of toasts stays at 2.
  open.refresh();
  reply.error(new Error('No line'));
  expect([state(), toast.mock.calls.length]).toEqual([[false, true, 'b'], 2]);

  tap('a');
  // Has to do nothing, as row a is on its way while b is open. A request for b would replace a's,
  // and b would stay open.
  open.refresh();
  reply.next(playedTicket({ uuid: 'a' }));
  expect(state()).toEqual([true, false, 'a']);
});

it('keeps rows of the same ticket apart, opens one without a ticket at once, and drops what is on its way', () => {
  startClient();
  const reply = new Subject<ITicket>();
  // One subject serves all requests, so the reply after `close` would reach any subscription that
  // was left.
  const open = TestBed.runInInjectionContext(() => new OpenTicket(() => reply));
  const state = () => ['0', '1', '2'].map((key) => open.isExpanded(key));
  open.toggleSection({ uuid: 'a' }, '0');
  reply.next(playedTicket({ uuid: 'a' }));
  expect(state()).toEqual([true, false, false]);
  // No reply is sent here: without a ticket the row opens at once, and the details of row 0 are
  // gone.
  open.toggleSection({ uuid: null }, '1');
  expect([state(), open.ticketDetails()]).toEqual([[false, true, false], null]);
  open.toggleSection({ uuid: 'a' }, '2');
  open.close();
  reply.next(playedTicket({ uuid: 'a' }));
  expect([state(), open.loadingKey()]).toEqual([[false, false, false], null]);
});
