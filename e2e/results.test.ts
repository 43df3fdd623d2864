/*
 * Compares the results page with what the platform itself knows. `resultsOf` fetches the rows of a
 * day from `road.world`, and the locators find the same matches on the page by their team names.
 * One test goes through yesterday's results, past a failed answer; the other ends running matches
 * and waits for their scores to arrive by themselves.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { WireResultRow } from '../src/app/results/result-row';
import { midnight } from '../platform/tickets/days';
import { Road } from './road';

const road = new Road();

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/**
 * Hidden rows are left out, so counts and the first and last row refer to what the list really
 * shows.
 */
const rows = (page: Page) => page.locator('wz-results wz-results-match-top:not([hidden])');
/**
 * Both names have to stand in the same row. A missing name becomes an empty text, which filters
 * nothing.
 */
const row = (page: Page, { home = '', away = '' }: Partial<WireResultRow>) =>
  rows(page).filter({ hasText: home }).filter({ hasText: away });
const scoreOf = (page: Page, match: Partial<WireResultRow>) =>
  row(page, match)
    .first()
    .locator('.current span')
    .allTextContents()
    .then((figures) => figures.join(':'));

/** What the platform has of a day, by sport. */
function resultsOf(daysFromToday: number): Record<string, WireResultRow[]> {
  // A day runs from one midnight to the next, so -1 covers yesterday up to the start of today.
  const from = midnight(Date.now(), daysFromToday);
  return road.world.results.between(from, midnight(from, 1), 'en').resultsMap ?? {};
}

it('shows the results of a day sport by sport, to the last one, and finds one by its name', async () => {
  const page = await road.open('/results');
  // From here on nothing but the user asks again: there is a connection.
  await rows(page).first().waitFor();
  await road.control('interfere', { path: '/restapi/results', status: 503 });
  await button(page, 'Yesterday').click();
  await page.getByText('This did not load').waitFor();
  await road.control('behave');
  await button(page, 'Try again').click();
  await button(page, 'Basketball').click();
  const { B: basketball = [] } = resultsOf(-1);
  await row(page, basketball[0] ?? {}).waitFor();
  // Reaching the last row makes the list add more. Each poll scrolls and counts again, until the
  // count equals what the platform has.
  const toEnd = async () => {
    await rows(page).last().scrollIntoViewIfNeeded();
    return rows(page).count();
  };
  await expect.poll(toEnd).toBe(basketball.length);

  // The bars make room while the list is scrolled down.
  await rows(page).first().scrollIntoViewIfNeeded();
  // Soon after midnight, some of yesterday's matches still run.
  const wanted = resultsOf(-1).T?.find(({ matchResult }) => matchResult?.hs?.FULLTIME !== undefined);
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill(wanted?.home ?? '');
  await row(page, wanted ?? {}).waitFor();
  expect(await scoreOf(page, wanted ?? {})).toBe(
    `${wanted?.matchResult?.hs?.FULLTIME ?? ''}:${wanted?.matchResult?.as?.FULLTIME ?? ''}`,
  );
});

it('follows what runs beside the menu of the desktop, and shows how it ends, even over a broken line', async () => {
  await road.control('running', { count: 0 });
  await road.control('running', { count: 30 });
  const page = await road.open('/results', { on: 'desktop' });
  await rows(page).first().waitFor();
  const running = road.world.live.now().filter(({ fixture }) => fixture.sport === 'S');
  const [first, second] = running.map(({ fixture }) => ({
    matchCode: fixture.matchCode,
    home: fixture.home.name,
    away: fixture.away.name,
  }));
  // Two matches are needed: one ends while the page is connected, the other while it is not.
  if (!first || !second) throw new Error('Too little football runs');
  await button(page, /^Football/).click();

  await road.control('endMatch', { matchCode: first.matchCode, home: 4, away: 2 });
  await expect.poll(() => scoreOf(page, first)).toBe('4:2');
  await row(page, first).locator('time').waitFor();

  await button(page, 'Today').click();
  await button(page, /^Football/).click();
  await page.context().setOffline(true);
  // The page is offline and its connection cut when the match ends, so no push can bring the
  // score. It has to catch up after connecting again, for which the poll below allows 30 seconds.
  road.world.broker.cut();
  await road.control('endMatch', { matchCode: second.matchCode, home: 1, away: 3 });
  await page.context().setOffline(false);
  await expect.poll(() => scoreOf(page, second), { timeout: 30_000 }).toBe('1:3');
  // Catching up must not lose the sport that the user has chosen.
  expect(await button(page, /^Football/).getAttribute('aria-pressed')).toBe('true');
});
