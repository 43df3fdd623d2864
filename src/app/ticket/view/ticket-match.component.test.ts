/*
 * Renders one match of the slip in a test client and reads the result from the DOM. Both tests go
 * through open, which hands back the host element and a function that sets the inputs and waits
 * until the view has settled.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { startClient } from '../../../testing/core';
import { ticketMatch } from '../../../testing/ticket';
import { TicketMatchComponent } from './ticket-match.component';

function open() {
  startClient();
  const fixture = TestBed.createComponent(TicketMatchComponent);
  const element = fixture.nativeElement as HTMLElement;
  const show = async (match: ReturnType<typeof ticketMatch>, matchCount = 1) => {
    // All four inputs of the component are required, so each call sets them together; calling
    // again updates the same fixture.
    for (const [name, value] of Object.entries({ match, matchCount, systemId: 'fix', isSystem: false }))
      fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  return { element, show };
}

it('greys out what nobody can bet on', async () => {
  const { element, show } = open();
  // Gives the host's locked state first, then the text of each odd.
  const shown = async (odds: number[]) => {
    await show(ticketMatch(1, odds));
    const texts = [...element.querySelectorAll('wz-ticket-odd')].map(({ textContent }) => textContent);
    return [element.matches('.locked'), ...texts];
  };
  expect(await shown([2.5, 0])).toEqual([false, '2.50', '-']);
  // One open odd keeps the match active; only when both are 0 is it locked.
  expect(await shown([0, 0])).toEqual([true, '-', '-']);
});

it('says how many matches are missing until there are enough', async () => {
  const { element, show } = open();
  TestBed.inject(TranslateService).setTranslation('en', { 'ticket.matches_missing': 'missing: {{count}}' });
  TestBed.inject(TranslateService).use('en');
  const missing = async (conditions: string | null, matchCount: number) => {
    await show(ticketMatch(1, [2.5], { conditions }), matchCount);
    return element.querySelector('.missing')?.textContent;
  };
  // A condition of 3 with 1 match on the slip leaves 3 - 1 = 2 to add.
  expect(await missing('3', 1)).toBe('missing: 2');
  expect(await missing('3', 2)).toBe('missing: 1');
  expect(await missing('3', 3)).toBeUndefined();
  expect(await missing(null, 1)).toBeUndefined();
});
