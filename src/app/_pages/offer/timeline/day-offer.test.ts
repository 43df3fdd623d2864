/*
 * Checks the hour range, the order of the sports, and how a day's offer is loaded and narrowed.
 * Most of the DayOffer tests start from a helper that opens a day with three answered matches; the
 * calendar test runs on a fake clock instead. The filters build on each other within a test, so
 * the order of the steps matters.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../../testing/core';
import { esMatch } from '../../../../testing/offer';
import { FavoriteService } from '../../../offer/favorites/favorite.service';
import { DayOffer, sportsOf } from './day-offer';
import { isInHours } from './hour-range';
import { TimeFilterComponent } from './time-filter.component';

const HOUR = 3_600_000;

// A fake clock left behind would stall whatever waits on real timers in a later test.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Months count from 0 in Date, so 2 is March and the request below asks for month 03.
 */
const at = (hour: number, minute: number, second = 0): number =>
  new Date(2026, 2, 5, hour, minute, second).getTime();

// The upper hour counts in full: with 14 to 16, 16:59 is inside and 17:00 is out. The last row has
// a fitting hour but falls on the next day.
it.each([
  [at(13, 59, 59), false],
  [at(14, 0), true],
  [at(16, 59), true],
  [at(17, 0), false],
  [new Date(2026, 2, 6, 15).getTime(), false],
])('takes the hours from the first to the last minute (%i)', (kickOff, expected) => {
  // The day is given as 9 o'clock, which must not shift the range.
  expect(isInHours(new Date(2026, 2, 5, 9), { lower: 14, upper: 16 })(kickOff)).toBe(expected);
});

it('lists sports in the order of their tokens, and those without one too', () => {
  // The number before the # sets the order and the part after it names the sport, so B with 02
  // precedes S with 10, and the repeated B counts once. A match with a null token falls back on
  // its own sport and comes first.
  const tokens = ['10#S', '02#B', null, '02#B', ''];
  const matches = tokens.map((sportToken) => ({ sport: sportToken === '' ? 'Y' : 'X', sportToken }));
  expect(sportsOf(matches)).toEqual(['X', 'Y', 'B', 'S']);
});

describe('DayOffer', () => {
  // Shared by the tests, so openDay resets it.
  const query = signal('');
  const match = (id: number, sport: string, hour: number, home: string) =>
    esMatch({ id, sport, sportToken: `01#${sport}`, kickOffTime: at(hour, 0), home });

  async function openDay() {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    query.set('');
    const http = startClient();
    await TestBed.inject(FavoriteService).initFavorites();
    // DayOffer is created with new, so it needs an injection context to reach its services.
    const offer = TestBed.runInInjectionContext(() => new DayOffer(query));
    offer.day.set(new Date(2026, 2, 5));
    offer.time.set({ lower: 0, upper: 23 });
    const answer = async (day: string, reply: object | null, status = 200) => {
      // Lets the pending effects send the request; without it expectOne would find none.
      TestBed.tick();
      http
        .expectOne(({ params }) => params.get('date') === day)
        .flush(reply, { status, statusText: 'Answer' });
      await settled();
    };
    // One kick-off arrives as text, and the first test expects it back as a number.
    const kickOffAsText = { kickOffTime: String(at(10, 0)) };
    await answer('05.03.2026', {
      esMatches: [
        { ...match(1, 'S', 10, 'Alba'), ...kickOffAsText },
        match(2, 'T', 12, 'Alto'),
        match(3, 'S', 18, 'Berg'),
      ],
    });
    const ids = () => offer.matches().map(({ id }) => id);
    return { offer, answer, ids };
  }

  it('narrows in every way together, and starts with all sports whenever another way changes', async () => {
    const { offer, ids } = await openDay();
    expect(offer.matches()[0]?.kickOffTime).toBe(at(10, 0));
    offer.updateSelectedSport('S');
    offer.updateColumn(3);
    // The chosen sport narrows the matches but not the list of sports, so T can still be picked.
    expect([ids(), offer.sports(), offer.column()]).toEqual([[1, 3], ['S', 'T'], 3]);

    // The text is trimmed and matched regardless of case, finding Alba and Alto. Sport and column
    // go back to their start.
    query.set(' al ');
    expect([ids(), offer.selectedSport(), offer.column()]).toEqual([[1, 2], null, 1]);
    // Alba at 10 falls out, and its sport leaves the list with it.
    offer.time.set({ lower: 11, upper: 23 });
    expect([ids(), offer.sports()]).toEqual([[2], ['T']]);

    query.set('');
    offer.updateSelectedSport('S');
    // Only Berg at 18 remains, as the hours from 11 still apply.
    expect(ids()).toEqual([3]);
    offer.favStarOn.set(true);
    expect(ids()).toEqual([]);
    // Match 1 is back, so the hours are reset along with the sport and the star.
    offer.showAll();
    expect(ids()).toEqual([1, 2, 3]);
  });

  it('follows the calendar, and starts each day with what is left of it', async () => {
    // The clock has to be set before DayOffer is created, which takes its first day and hour from
    // it.
    vi.useFakeTimers({ now: new Date(2026, 11, 24, 22, 30) });
    startClient();
    const offer = TestBed.runInInjectionContext(() => new DayOffer(query));
    const filter = TestBed.createComponent(TimeFilterComponent);
    const shown = async () => {
      filter.componentRef.setInput('selectedDay', offer.day());
      filter.componentRef.setInput('time', offer.time());
      await vi.advanceTimersByTimeAsync(100);
      const element = filter.nativeElement as HTMLElement;
      const chosen = element.querySelector('[aria-pressed=true]')?.textContent.trim();
      return [offer.day().getDate(), offer.time().lower, chosen];
    };
    expect(await shown()).toEqual([24, 22, 'global.today']);
    // It is now half past midnight, so the day moves on and the hours start at 0.
    await vi.advanceTimersByTimeAsync(2 * HOUR);
    expect(await shown()).toEqual([25, 0, 'global.today']);
    // A day picked by hand stays put when midnight passes. The clock reaches the 26th, so the 27th
    // now reads as tomorrow.
    offer.day.set(new Date(2026, 11, 27));
    await vi.advanceTimersByTimeAsync(24 * HOUR);
    expect(await shown()).toEqual([27, 0, 'global.tomorrow']);
  });

  it('never shows the matches of one day under another', async () => {
    const { offer, answer, ids } = await openDay();
    offer.day.set(new Date(2026, 2, 6));
    TestBed.tick();
    // The new request is out but unanswered, and the three matches of the previous day must
    // already be gone.
    expect([offer.reply.status(), ids()]).toEqual(['loading', []]);
    await answer('06.03.2026', null, 503);
    // A failure must not bring them back either.
    expect([offer.reply.status(), ids()]).toEqual(['error', []]);
  });
});
