/*
 * This test sets one filter after another on the desktop's live offer and checks that the rows
 * agree with the counts in the menu beside it. The menu, the stream switch and the search field
 * all narrow the same list, so each step begins from what the last one left. Matches start and end
 * in the meantime, so most comparisons are polled and read both figures anew.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** Not those of the home page, which stays behind. */
const rows = (page: Page) => page.locator('wz-live-offer wz-live-match');
/**
 * Matches the label together with its count, such as "Tennis 12". The start anchor keeps "Table
 * Tennis 4" out, and the digits at the end keep out a button without a count.
 */
const entry = (page: Page, name: string) =>
  page.locator('wz-live-offer-tree').getByRole('button', { name: new RegExp(`^${name} ?\\d+$`) });
const count = async (page: Page, name: string) =>
  Number(await entry(page, name).locator('.count').textContent());
/** Counted anew at each look: a match may end meanwhile. */
const missing = async (page: Page, name: string) => (await count(page, name)) - (await rows(page).count());
const chosen = (page: Page) => page.locator('wz-live-offer-tree [aria-pressed=true] .name').allTextContents();

it('narrows the live offer from the menu beside it, one choice in place of the other', async () => {
  const page = await road.open('/home', { on: 'desktop' });
  // The same slip stays in view all the way.
  await page.locator('wz-content-ticket').evaluate((slip) => (slip.id = 'slip'));
  await page.locator('wz-scroll-toolbar').getByRole('link', { name: 'Live' }).click();
  await entry(page, 'Tennis').waitFor();
  // The id was put on the element by hand, so finding it after the navigation proves that the slip
  // was kept and not built again.
  expect(await page.locator('#slip').count()).toBe(1);
  const all = await count(page, 'All sports');

  await entry(page, 'Tennis').click();
  await expect.poll(() => missing(page, 'Tennis')).toBe(0);
  await rows(page).last().getByRole('button', { name: 'Favourite match' }).click();
  await entry(page, 'Favourites').click();
  await expect.poll(() => rows(page).count()).toBe(1);
  expect(await chosen(page)).toEqual(['Favourites']);

  await page.getByRole('button', { name: 'Live stream' }).click();
  await expect.poll(() => count(page, 'All sports')).toBeLessThan(all);
  // More rows join as the end of the list comes near.
  const missingBelow = async () => {
    // Each look scrolls to the last row present, which brings in more, until the list is as long
    // as the menu says.
    await rows(page).last().scrollIntoViewIfNeeded();
    return missing(page, 'All sports');
  };
  await expect.poll(missingBelow).toBe(0);
  const stream = page.getByRole('img', { name: 'Live stream' });
  expect(await rows(page).filter({ hasNot: stream }).count()).toBe(0);
  await page.locator('wz-live-filter').getByRole('button', { name: 'All' }).click();

  const search = page.locator('wz-left-menu-live').getByRole('searchbox');
  // The spaces around the word must not count in the search, yet they have to stay in the field as
  // typed, as the check further down confirms.
  await search.fill(' kestria ');
  await expect
    .poll(() =>
      rows(page)
        .filter({ hasNotText: /kestria/i })
        .count(),
    )
    .toBe(0);
  const found = await rows(page).count();
  expect(found).toBeGreaterThan(0);
  // New matches arrive while the search is active. The list has to grow, and still hold no row
  // without the word.
  await road.control('running', { count: 80 });
  await expect.poll(() => rows(page).count()).toBeGreaterThan(found);
  expect(await search.inputValue()).toBe(' kestria ');
  expect(
    await rows(page)
      .filter({ hasNotText: /kestria/i })
      .count(),
  ).toBe(0);

  await entry(page, 'Football').click();
  // Choosing a sport clears the search, so that the two do not narrow the list together.
  await expect.poll(() => search.inputValue()).toBe('');
  expect(await chosen(page)).toEqual(['Football']);
});
