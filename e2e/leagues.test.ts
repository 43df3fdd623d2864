/*
 * These tests walk the pages that lead to a match, from start page to sports, leagues and matches,
 * and compare the counts shown on one page with the rows or counts of the next. The helpers at the
 * top are locators that look anew at each use, so the same call serves before and after a
 * navigation. `road.control` makes requests fail by path until `behave` ends it, which lets a test
 * choose the step that breaks. Several checks poll, since a list is redrawn some time after the
 * click.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const sports = (page: Page) => page.locator('wz-categories-list .line');
const leagues = (page: Page) => page.locator('wz-leagues-accordion');
const rows = (around: Page | Locator) => around.locator('wz-es-match-top');
/**
 * The exact name keeps a short label such as "6 h" from matching a longer one that contains it,
 * such as "16 h".
 */
const choice = (page: Page, name: string) =>
  page.locator('wz-categories-filter').getByRole('button', { name, exact: true });
/**
 * `Number` ignores spaces around the digits, so " 12 " gives 12. Empty text gives 0, and text with
 * other characters gives NaN, which fails the comparisons made with it.
 */
const count = async (line: Locator) => Number(await line.locator('.count').textContent());

it('leads from the start page by time, sport and league to the matches, and back', async () => {
  const page = await road.open('/');
  await rows(page).nth(4).waitFor();
  await page.getByRole('link', { name: 'Betting', exact: true }).click();

  const tennis = sports(page).filter({ hasText: /^Tennis/ });
  await tennis.waitFor();
  // Read before the time filter is set, as the figure that the filtered count has to fall below.
  const all = await count(tennis);
  await choice(page, '6 h').click();
  await expect.poll(() => count(tennis)).toBeLessThan(all);
  const soon = await count(tennis);
  await page.getByRole('button', { name: 'Favourite sport: Tennis' }).click();
  await sports(page).first().filter({ hasText: 'Tennis' }).click();

  await page.getByRole('heading', { name: 'Tennis' }).waitFor();
  await leagues(page).first().waitFor();
  const counts = await Promise.all((await leagues(page).all()).map(count));
  // The leagues together must hold as many matches as the sport announced: counts of 3, 4 and 2
  // need a `soon` of 9. `reduce` has no start value and would throw on an empty list, which the
  // wait for the first league prevents.
  expect(counts.reduce((sum, matches) => sum + matches)).toBe(soon);
  // Asking for a button that is not expanded makes sure that the click opens the league and does
  // not close it.
  await leagues(page).last().getByRole('button', { expanded: false }).click();
  await expect.poll(() => rows(leagues(page).last()).count()).toBe(counts.at(-1));

  await page.goBack();
  // `and` wants one element to be both the "6 h" button and pressed, so the filter has to survive
  // the way back.
  await choice(page, '6 h').and(page.locator('[aria-pressed=true]')).waitFor();
  await expect.poll(() => count(sports(page).first())).toBe(soon);
});

it.each([0, 3])('opens the league that a link names, right below the header (%i)', async (place) => {
  const page = await road.open('/leagues/S');
  const id = (await leagues(page).nth(place).getAttribute('id')) ?? '';
  // The league is handed over in the history state, which a browser keeps across a reload. The
  // number is the part of the element id after the underscore: "x_42" gives 42.
  await page.evaluate(
    (leagueId) => {
      history.replaceState({ leagueId }, '');
    },
    Number(id.split('_')[1]),
  );
  await page.reload();
  const league = page.locator(`#${id}`);
  await rows(league).first().waitFor();
  const header = page.locator('wz-leagues header');
  await expect
    .poll(async () => {
      const [above, below] = await Promise.all([header.boundingBox(), league.boundingBox()]);
      // The distance from the lower edge of the header to the top of the league. A header at 56
      // that is 44 high ends at 100, so a league at 100 gives 0. Without a header the result is
      // NaN, which never equals 0, so the poll goes on.
      return Math.round((below?.y ?? 0) - (above ? above.y + above.height : NaN));
    })
    .toBe(0);
});

it('says that leagues or matches did not load, and loads them on the next try', async () => {
  await road.control('interfere', { path: '/restapi/offer/en/categories/sport/S', status: 503 });
  await road.control('interfere', { path: '/restapi/offer/en/sport/S/league', status: 503 });
  const page = await road.open('/leagues/S');
  const failure = page.getByRole('heading', { name: 'The matches did not load' });
  await failure.waitFor();
  await road.control('behave');
  // The sport's categories load now while the matches of a league still fail, so the same message
  // has to come up a second time, at the inner step.
  await road.control('interfere', { path: '/restapi/offer/en/sport/S/league', status: 503 });
  await page.getByRole('button', { name: 'Try again' }).click();
  await leagues(page).first().getByRole('button', { expanded: false }).click();
  await failure.waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await rows(page).first().waitFor();
});

it('keeps every list in view on the way back over a dead line', async () => {
  const page = await road.open('/');
  // The last list of the page, which asks last.
  await rows(page.locator('wz-last-minute-container')).first().waitFor();
  // Both lists of the start page must have arrived while the line still works, since they are what
  // the last step expects to find again.
  await rows(page.locator('wz-top-container')).first().waitFor();
  await page.locator('wz-nav-bottom').getByRole('link', { name: 'Betting' }).click();
  await sports(page).first().click();
  await leagues(page).first().getByRole('button', { expanded: false }).click();
  await rows(leagues(page).first()).first().locator('a').click();
  await page.locator('wz-market-card').first().waitFor();
  await page
    .locator('wz-match-special')
    .getByRole('link', { name: 'Betting' })
    .and(page.locator('[aria-current]'))
    .waitFor();

  await road.control('interfere', { path: '/restapi/offer', status: 0 });
  const goBackAndFail = async (part: string) => {
    // The wait is set up before going back, because the request can fail before `goBack` resolves
    // and the event would be missed.
    const failure = page.waitForEvent('requestfailed', (request) => request.url().includes(part));
    await Promise.all([failure, page.goBack()]);
    // What the failure changes on the page has been drawn two frames later.
    await page.evaluate(
      () =>
        new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(drawn)))),
    );
  };
  // The pages come back in reverse order, leagues, then sports, then the start page, and each call
  // names the request that its page makes on return. The old rows have to be there although that
  // request failed.
  await goBackAndFail('/categories/sport/');
  await rows(leagues(page).first()).first().waitFor();
  await goBackAndFail('/categories/s');
  await sports(page).first().waitFor();
  await goBackAndFail('/last_minute/mob');
  for (const name of ['wz-top-container', 'wz-last-minute-container']) {
    const section = page.locator(name);
    await section.getByText('These odds may be out of date.').waitFor();
    expect(await rows(section).count()).toBeGreaterThan(0);
  }
});

it('shows the favourite matches of the sport in place of its leagues', async () => {
  const page = await road.open('/leagues/S');
  await leagues(page).first().getByRole('button', { expanded: false }).click();
  // Two rows that are not neighbours are marked, so the count of two below can't come from simply
  // showing the first ones.
  for (const row of [0, 2]) {
    await rows(page).nth(row).getByRole('button', { name: 'Favourite match' }).click();
  }
  const favorites = page.getByRole('button', { name: 'Favourites', exact: true });
  await favorites.click();
  await expect.poll(() => rows(page.locator('wz-timeline-container')).count()).toBe(2);
  await favorites.click();
  await rows(leagues(page).first()).first().waitFor();
});

it('keeps the offer beside the pages on the desktop', async () => {
  const page = await road.open('/', { on: 'desktop' });
  // Gives the left edge of the first element and the right edge of the last. An element at 700
  // that is 180 wide gives [700, 880]; with one argument both edges are its own.
  const ends = async (first: Locator, last = first) => {
    const [start, end] = await Promise.all([first.boundingBox(), last.boundingBox()]);
    return [start?.x, (end?.x ?? 0) + (end?.width ?? 0)];
  };
  const oneMarket = await ends(rows(page).first().locator('.odds'));

  await sports(page)
    .filter({ hasText: /^Football/ })
    .click();
  await leagues(page).first().getByRole('button', { expanded: false }).click();
  const markets = rows(leagues(page).first()).first().locator('.odds');
  // Three markets in a league row must fill exactly the width that one market fills in a row of
  // the start page, so that the columns line up between the pages.
  expect(await ends(markets.first(), markets.nth(2))).toEqual(oneMarket);

  const current = sports(page).and(page.locator('[aria-current=page]'));
  await current.filter({ hasText: /^Football/ }).waitFor();
  const before = await count(leagues(page).first());
  await choice(page, '6 h').click();
  await expect.poll(() => count(leagues(page).first())).toBeLessThan(before);

  await page.getByRole('link', { name: 'Top matches' }).click();
  // No sport in the menu may stay marked as current once the top matches are open.
  await expect.poll(() => current.count()).toBe(0);
});
