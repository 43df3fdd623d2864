/*
 * Follows the odds that count as picked from the stored slip, through taps made while
 * `TicketService` is still loading, to the slip that the service holds. The device store is filled
 * before `SlipSummary` is injected, because its constructor starts the only read of it. The tests
 * then compare the marks before and after the service has called `follow`.
 */
import { effect, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../testing/core';
import { betCatalogue, esMatch } from '../../testing/offer';
import { parameters, ticketMatch } from '../../testing/ticket';
import { DeviceStore } from '../core/device/device-store';
import { BetPickService } from '../offer/catalogue/bet-pick.service';
import { ticketOf } from './slip/edits';
import { pickKey } from './slip/picks';
import { writeTicket } from './slip/stored-ticket';
import { getMatchesAsArray } from './slip/ticket';
import { SlipSummary } from './slip-summary';
import { TicketService } from './ticket.service';

it('marks the odds of the stored slip before the slip itself is loaded, and without a gap from then on', async () => {
  startClient({ parameterValueMap: parameters({ BET_MAX_BROJ_UTAKMICA: 3 }) });
  const store = TestBed.inject(DeviceStore);
  await store.set('ticket0', writeTicket(ticketOf([ticketMatch(7, [2.5])])));
  const slip = TestBed.inject(SlipSummary);
  const answers: boolean[] = [];
  // The effect stands in for an odd button and records an answer at each run, so a short flicker
  // to false would be kept too.
  TestBed.runInInjectionContext(() => effect(() => answers.push(slip.hasTipTypeForMatch(7, 1, null))));
  await settled();
  TestBed.tick();
  // Bars wait: what has started meanwhile is still on it.
  expect([answers.at(-1), slip.numOfMatches()]).toEqual([true, 0]);

  // Cleared so that it shows only runs caused by the takeover. It stays empty because `picks`
  // compares by content: the same odds from another signal do not notify the effect.
  answers.length = 0;
  TestBed.inject(TicketService);
  TestBed.tick();
  await settled();
  TestBed.tick();
  expect([slip.numOfMatches(), answers]).toEqual([1, []]);
});

describe('taps before the slip is loaded', () => {
  // The tests name these odds by position. Place 0 is on the stored slip; places 2 and 3 are one
  // tip of match 8 on two lines.
  const odds: [matchCode: number, tipType: number, line: string | null][] = [
    [7, 1, null],
    [7, 2, null],
    [8, 3, 'total=0.5'],
    [8, 3, 'total=1.5'],
  ];

  // Importing the same module waits for the import that the tap began; `settled` then leaves time
  // for the queued taps.
  const loaded = () => import('./ticket.service').then(settled);

  async function start(providers: Parameters<typeof startClient>[1] = []) {
    startClient({ parameterValueMap: parameters({ BET_MAX_BROJ_UTAKMICA: 3 }) }, providers);
    vi.spyOn(TestBed.inject(BetPickService), 'data', 'get').mockReturnValue(betCatalogue([]));
    await TestBed.inject(DeviceStore).set('ticket0', writeTicket(ticketOf([ticketMatch(7, [2.5])])));
    const slip = TestBed.inject(SlipSummary);
    await settled();
    return {
      tap: (place: number) => {
        const [matchCode, tipType, line] = odds[place] ?? [0, 0, null];
        // The callback is queued and runs in `follow`, while the key marks the odd at once. Both
        // must mean the same odd, or the marks would jump after loading.
        slip.change(
          (tickets) => {
            tickets.addPrematchTipToTicket(tipType, 2, line, esMatch({ matchCode }), null);
          },
          pickKey('tip', matchCode, tipType, line),
        );
      },
      marked: () => odds.flatMap((odd, place) => (slip.hasTipTypeForMatch(...odd) ? [place] : [])),
    };
  }

  // With taps 2, 3, 2, 1, place 2 is added, gives way to the other line, comes back, and place 1
  // joins the stored 0: marks 0, 1, 2.
  it.each([
    { what: 'another odd of the market', taps: [1], marks: [0, 1] },
    { what: 'an odd of the slip', taps: [0], marks: [] },
    { what: 'the same odd twice', taps: [2, 2], marks: [0] },
    { what: 'another line', taps: [2, 3], marks: [0, 3] },
    { what: 'a line and back', taps: [2, 3, 2, 1], marks: [0, 1, 2] },
  ])('marks at once what the slip will hold: $what', async ({ taps, marks }) => {
    const { tap, marked } = await start();
    taps.forEach(tap);
    expect(marked()).toEqual(marks);
    await loaded();
    // Counting the tips of the real slip also finds one that none of the four places would show.
    expect(
      getMatchesAsArray(TestBed.inject(TicketService).getTicket()).flatMap(({ tipTypes }) => tipTypes),
    ).toHaveLength(marks.length);
    expect(marked()).toEqual(marks);
  });

  it('takes the marks back when the slip cannot be loaded', async () => {
    const handleError = vi.fn();
    // The import works and creating the service throws, which ends in the same `catch` of
    // `loadTickets`.
    const useFactory = () => {
      throw new Error('Not loaded');
    };
    const { tap, marked } = await start([
      { provide: TicketService, useFactory },
      { provide: ErrorHandler, useValue: { handleError } },
    ]);
    tap(1);
    expect(marked()).toEqual([0, 1]);
    await loaded();
    // The queue is emptied but the stored slip stays, so place 0 is still marked. One tap starts
    // one load, hence one error.
    expect([marked(), handleError.mock.calls.length]).toEqual([[0], 1]);
  });
});
