import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ticketMatch } from '../../../testing/ticket';
import { PlatformTime } from '../../core/platform-time';
import { TicketMatchComponent } from './ticket-match.component';

it('greys a match out when it kicks off, unless it is played live', async () => {
  startClient();
  vi.useFakeTimers({ toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout'] });
  TestBed.inject(PlatformTime).learn(Date.now());
  const DAY = 86_400_000;
  const locked = [false, true].map((isLive) => {
    const fixture = TestBed.createComponent(TicketMatchComponent);
    const match = ticketMatch(1, [2.5], { isLive, kickOffTime: Date.now() + 30 * DAY });
    for (const [name, value] of Object.entries({ match, systemId: 'fix', isSystem: false }))
      fixture.componentRef.setInput(name, value);
    const element = fixture.nativeElement as HTMLElement;
    return () => [element.matches('.locked'), element.querySelector('wz-ticket-odd')?.textContent];
  });
  const state = () => {
    TestBed.tick();
    return locked.map((read) => read());
  };
  expect(state()).toEqual([
    [false, '2.50'],
    [false, '2.50'],
  ]);
  await vi.advanceTimersByTimeAsync(29 * DAY);
  expect(state()[0]).toEqual([false, '2.50']);
  await vi.advanceTimersByTimeAsync(DAY);
  expect(state()).toEqual([
    [true, '-'],
    [false, '2.50'],
  ]);
});
