/*
 * Checks that the time filter keeps up with the calendar while its page stays open past midnight.
 * The single test starts on fake timers a minute before midnight; each new day makes the component
 * ask for its choices again, and the reply decides which button is pressed and which day the
 * shared filter holds.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { PlatformTime } from '../../core/platform-time';
import { FilterParamsService } from '../client/filter-params.service';
import { CategoriesFilterComponent } from './categories-filter.component';

const DAY = 86_400_000;

afterEach(() => {
  vi.useRealTimers();
});

it('follows the calendar where it stays in view overnight', async () => {
  const lateInTheEvening = new Date(2026, 11, 24, 23, 59);
  vi.useFakeTimers({ now: lateInTheEvening });
  const http = startClient();
  TestBed.inject(PlatformTime).learn(lateInTheEvening.getTime());
  const element = TestBed.createComponent(CategoriesFilterComponent).nativeElement as HTMLElement;
  const buttons = () => [...element.querySelectorAll('button')];
  /** The chosen button, and the day that it stands for. */
  const answer = async (...forDayList: string[]) => {
    // The first wait lets the request go out, since expectOne throws unless exactly one matches;
    // the second lets the reply reach the buttons.
    await vi.advanceTimersByTimeAsync(100);
    http.expectOne(({ url }) => url.endsWith('/categoryFilter')).flush({ forDayList });
    await vi.advanceTimersByTimeAsync(100);
    const chosen = buttons().find((button) => button.getAttribute('aria-pressed') === 'true');
    return [chosen?.textContent.trim(), TestBed.inject(FilterParamsService).selectedFilter.child];
  };
  expect(await answer('24.12.', '25.12.')).toEqual(['global.all', null]);
  // With no hours in the reply the buttons are today, tomorrow and all, so index 1 chooses 25.12.
  buttons()[1]?.click();

  await vi.advanceTimersByTimeAsync(60_000);
  expect(await answer('25.12.', '26.12.')).toEqual(['global.today', '25.12.']);
  // The held 25.12. is not among 26.12. and 27.12., so the choice moves to the first day offered.
  await vi.advanceTimersByTimeAsync(DAY);
  expect(await answer('26.12.', '27.12.')).toEqual(['global.today', '26.12.']);
});
