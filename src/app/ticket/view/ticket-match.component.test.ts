import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ticketMatch } from '../../../testing/ticket';
import { TicketMatchComponent } from './ticket-match.component';

it('greys out what nobody can bet on', async () => {
  startClient();
  const fixture = TestBed.createComponent(TicketMatchComponent);
  const element = fixture.nativeElement as HTMLElement;
  const show = async (odds: number[]) => {
    for (const [name, value] of Object.entries({
      match: ticketMatch(1, odds),
      systemId: 'fix',
      isSystem: false,
    }))
      fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const shown = [...element.querySelectorAll('wz-ticket-odd')].map(({ textContent }) => textContent);
    return [element.matches('.locked'), ...shown];
  };
  expect(await show([2.5, 0])).toEqual([false, '2.50', '-']);
  expect(await show([0, 0])).toEqual([true, '-', '-']);
});
