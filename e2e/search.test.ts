/*
 * Tries the search for matches on the phone and from the menu of the desktop. Typing in the search
 * box sends a request whose address contains the text, so a test can delay or fail the answer to
 * one text and leave the others alone. The rows come in portions of 20, and the tests check that
 * text, rows and scroll position are kept or dropped at the right moments.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const rows = (page: Page) => page.locator('wz-search wz-es-match-top');
const field = (page: Page) => page.getByRole('searchbox');
/**
 * `ion-content` scrolls an element inside itself and hands it out through a promise, so the
 * position has to be read there.
 */
const scrollTop = (page: Page) =>
  page
    .locator('wz-search ion-content')
    .evaluate(async (content: HTMLIonContentElement) => (await content.getScrollElement()).scrollTop);

/** A text that finds more matches than a list shows at first. */
const MANY = 'kestria';

it('finds matches on a phone, and leads from a match back to them', async () => {
  const page = await road.open('/home');
  await page.getByRole('link', { name: 'Search' }).click();
  // The keyboard comes by itself.
  await page.locator('wz-search input:focus').waitFor();
  await page.keyboard.type(MANY);
  // Counting starts at 0, so this is the 20th row, the last of the first portion. Scrolling to it
  // has to bring the next one, up to `nth(39)`.
  await rows(page).nth(19).waitFor();
  await rows(page).nth(19).scrollIntoViewIfNeeded();
  await rows(page).nth(39).waitFor({ state: 'attached' });

  // Noted before leaving, because the way back must restore both the text and this very position.
  const place = await scrollTop(page);
  await rows(page).nth(19).locator('a').click();
  await page.locator('wz-market-card').first().waitFor();
  await page.locator('wz-match-special').getByRole('button', { name: 'Back' }).click();
  await rows(page).nth(19).waitFor();
  expect([await field(page).inputValue(), await scrollTop(page)]).toEqual([MANY, place]);

  // Whatever is found next is read from its first match.
  const { matchCode, home } = road.world.offer.ahead()[30] ?? expect.fail('No match');
  await field(page).fill(String(matchCode));
  await expect.poll(() => rows(page).count()).toBe(1);
  await rows(page).getByText(home.name).waitFor();
  await field(page).fill(MANY);
  await rows(page).nth(19).waitFor();
  expect(await scrollTop(page)).toBe(0);

  await page.getByRole('link', { name: 'Close' }).click();
  await page.locator('app-home').getByRole('link', { name: 'Search' }).click();
  // This heading stands where nothing has been typed, so closing the search has also emptied it.
  await page.getByRole('heading', { name: 'Find a match' }).waitFor();
});

it('says that a search has found nothing, or has failed, and drops an answer that comes too late', async () => {
  const page = await road.open('/search');
  await road.control('interfere', { path: '/restapi/offer/en/search/kest/', delay: 20_000 });
  await road.control('interfere', { path: '/restapi/offer/en/search/kestr/', status: 503 });
  // The listener is set before typing, so that it cannot miss the request being given up. The
  // slashes keep '/kestr/' from matching.
  const dropped = page.waitForEvent('requestfailed', (request) => request.url().includes('/kest/'));
  await field(page).fill('kest');
  // The loading rows show that the search for 'kest' is under way. Without this wait the text
  // could change before there was a request to drop.
  await page.locator('wz-search wz-loading-rows').waitFor();
  await field(page).fill('no such team');
  await dropped;
  await page.getByRole('heading', { name: 'Nothing found' }).waitFor();

  await field(page).fill('kestr');
  await page.getByRole('heading', { name: 'The matches did not load' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await rows(page).first().waitFor();
  await page.getByRole('button', { name: 'Clear the search' }).click();
  await page.getByRole('heading', { name: 'Find a match' }).waitFor();
});

it('finds on the desktop what was typed in the menu before the page was there', async () => {
  const page = await road.open('/home', { on: 'desktop' });
  await field(page).waitFor();
  const answered = page.waitForResponse((response) => response.url().includes(`/search/${MANY}/`));
  // Holds back the script of the search page until the platform has answered, so text and answer
  // are both there before the page is. It must still show the rows.
  await page.route(/search\.page.*\.js/, async (route) => {
    await answered;
    await route.continue();
  });
  await field(page).click();
  await page.keyboard.type(MANY);
  await rows(page).nth(19).waitFor();
  expect(await field(page).inputValue()).toBe(MANY);

  // Any other page ends the search; back on its own, the next one can be typed at once.
  await rows(page).first().locator('a').click();
  await expect.poll(() => field(page).inputValue()).toBe('');
  await page.goBack();
  await page.getByRole('heading', { name: 'Find a match' }).waitFor();
  await page.locator('wz-left-menu-prematch input:focus').waitFor();
  await page.keyboard.type(MANY);
  await rows(page).nth(19).waitFor();

  // Who comes to the field again starts anew, with the last matches still in view.
  await page.getByRole('heading', { name: 'Search' }).click();
  await field(page).click();
  await expect.poll(() => field(page).inputValue()).toBe('');
  // Only the text is cleared: the first 20 rows of the last search are still there.
  expect(await rows(page).count()).toBe(20);
  await page.locator('wz-search').getByRole('button', { name: 'Close' }).click();
  await page.waitForURL('**/home');
});
