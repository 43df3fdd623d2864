import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { playedTicket } from '../../testing/played-ticket';
import { OpenTicket } from './open-ticket';
import { ITicket, MissingTicket } from './played-ticket';

it('opens a ticket once it is there, and none that is missing or does not load', () => {
  let reply = new Subject<ITicket | MissingTicket>();
  const open = TestBed.runInInjectionContext(() => new OpenTicket(() => (reply = new Subject())));
  const state = () => [open.isExpanded('a'), open.isExpanded('b'), open.ticketDetails()?.uuid];
  const tap = (uuid: string) => {
    open.toggleSection({ uuid });
    expect(open.loadingUuid()).toBe(uuid);
  };

  tap('a');
  reply.next(playedTicket({ uuid: 'a' }));
  reply.complete();
  expect([state(), open.loadingUuid()]).toEqual([[true, false, 'a'], null]);

  tap('b');
  reply.error(new Error('No line'));
  expect([state(), open.loadingUuid()]).toEqual([[true, false, undefined], null]);
  tap('b');
  reply.next({ creationDate: null });
  expect(state()).toEqual([true, false, undefined]);
  tap('b');
  reply.next(playedTicket({ uuid: 'b' }));
  expect(state()).toEqual([false, true, 'b']);
});
