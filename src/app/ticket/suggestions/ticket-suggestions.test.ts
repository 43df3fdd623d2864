/*
 * Walks one screen of suggestions from a failed load to a copied slip, with a fake backend and a
 * fake toast. The steps build on each other: what the first copy puts on the slip must still be
 * there after the later presses.
 */
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { playedMatch, playedTicket } from '../../../testing/played-ticket';
import { Overlays } from '../../core/overlays/overlays.service';
import { getMatchesAsArray } from '../slip/ticket';
import { TicketService } from '../ticket.service';
import { TicketSuggestionsComponent } from './ticket-suggestions.component';

const HOUR = 3_600_000;
/**
 * Each start is counted from now and makes one match, with codes from 1: `-HOUR, HOUR` gives match
 * 1, already started, and match 2, still to come.
 */
const suggestion = (maxTotalOdd: number, ...starts: number[]) => {
  const matches = starts.map((start, at) => playedMatch({ code: at + 1, kickOffTime: Date.now() + start }));
  const ticketStatusSystem = matches.map((match) => ({ caption: '', ticketStatusMatch: [match] }));
  return { type: 'SAFE', ticket: playedTicket({ maxTotalOdd, ticketStatusSystem }) };
};

it('puts on the slip what can still be played, and leaves the slip alone otherwise', async () => {
  const toast = vi.fn();
  const http = startClient({}, [{ provide: Overlays, useValue: { toast } }]);
  const fixture = TestBed.createComponent(TicketSuggestionsComponent);
  const card = fixture.nativeElement as HTMLElement;
  // `expectOne` fails unless exactly one such request is open, so the second call also proves that
  // the button has asked again.
  const request = () => http.expectOne(({ url }) => url.endsWith('/getTicketTemplates.json'));
  const press = async (place: number) => {
    card.querySelectorAll<HTMLElement>('ion-button')[place]?.click();
    TestBed.tick();
    await settled();
  };
  const slip = () => getMatchesAsArray(TestBed.inject(TicketService).getTicket()).map(({ code }) => code);

  TestBed.tick();
  request().error(new ProgressEvent('error'));
  await fixture.whenStable();
  await press(0); // Tries again.
  request().flush([suggestion(3.5, -HOUR, HOUR), suggestion(2, -HOUR), { type: 'SAFE' }]);
  await fixture.whenStable();
  expect([...card.querySelectorAll('strong')].map(({ textContent }) => textContent)).toEqual([
    '3.5',
    '2',
    '',
  ]);

  // Match 1 has started, so only match 2 is copied. The next ticket has nothing left, which brings
  // the toast and keeps match 2.
  await press(0);
  expect(slip()).toEqual([2]);
  await press(1);
  expect(slip()).toEqual([2]);
  expect(toast).toHaveBeenCalledExactlyOnceWith({ message: 'ticket_status.all_started', position: 'top' });

  // This ticket would bring the toast again, but a running pay-in ends the copying before its
  // matches are looked at.
  vi.spyOn(TestBed.inject(TicketService), 'saveTicketInProgress', 'get').mockReturnValue(true);
  await press(1);
  expect(toast).toHaveBeenCalledOnce();
});
