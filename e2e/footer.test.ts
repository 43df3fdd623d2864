/*
 * Checks that the footer comes into view at the end of a long page, that its links and buttons
 * lead to the right pages, and that its language choice reaches the whole client. How much of it
 * is visible is measured inside the browser, and the scrolling tests repeat wheel and measurement
 * until the ratio fits.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const footer = (page: Page) => page.getByRole('contentinfo');
const topBar = (page: Page) => page.locator('wz-nav-top').first();

/** How much of it is in the window. */
const inView = (page: Page) =>
  footer(page).evaluate(
    (element) =>
      new Promise<number>((resolve) => {
        // An observer reports once soon after it starts, even when nothing moves, so the promise
        // settles with the present ratio: 0 outside the window, 1 when wholly inside.
        new IntersectionObserver(([entry]) => {
          resolve(entry?.intersectionRatio ?? 0);
        }).observe(element);
      }),
  );

it('follows a long page, and leads to the pages of the operator and of the client', async () => {
  const page = await road.open('/', { on: 'desktop' });
  await page.locator('wz-last-minute-container wz-odd').first().waitFor();
  await footer(page).getByText('Betting can be addictive.').waitFor();
  // The wheel acts on what lies under the pointer, so the pointer is put over the page first.
  await page.mouse.move(800, 500);
  expect(await inView(page)).toBe(0);
  // Returns a function, so that every try of the poll scrolls once more before it measures.
  const wheel = (distance: number) => async () => {
    await page.mouse.wheel(0, distance);
    return inView(page);
  };
  await expect.poll(wheel(600), { timeout: 10_000 }).toBe(1);

  await footer(page).getByRole('button', { name: 'Help' }).click();
  const help = page.locator('iframe[title=Help]');
  await help.contentFrame().getByRole('heading', { name: 'Help' }).waitFor();
  await page.keyboard.press('Escape');
  await help.waitFor({ state: 'detached' });

  // The bars are back long before the list is at its beginning.
  await expect.poll(wheel(-50)).toBe(0);
  await expect.poll(wheel(600), { timeout: 10_000 }).toBe(1);
  await footer(page).getByRole('link', { name: 'Download the app' }).click();
  const download = page.locator('wz-download iframe');
  await download.contentFrame().getByRole('heading', { name: 'Vexlor on your phone' }).waitFor();
  // A top edge at 0 means that the bar hidden by scrolling is back in its place.
  await expect.poll(async () => (await topBar(page).boundingBox())?.y).toBe(0);
  // Also over a page that is another site.
  await page.mouse.move(800, 500);
  await expect.poll(wheel(600), { timeout: 10_000 }).toBe(1);
});

it('is reached by the keyboard, and changes the language of the whole client', async () => {
  const page = await road.open('/', { on: 'desktop' });
  await footer(page).getByRole('button', { name: 'Promotions' }).waitFor();
  // The third stop is a shortcut to the footer: Enter follows it, and the next Tab has to land on
  // the footer's first button.
  for (const key of ['Tab', 'Tab', 'Tab', 'Enter', 'Tab']) await page.keyboard.press(key);
  await footer(page).getByRole('button', { name: 'Promotions' }).and(page.locator(':focus')).waitFor();
  await expect.poll(() => inView(page)).toBe(1);

  await footer(page).locator('ion-select').click();
  await page.getByRole('radio', { name: 'Srpski' }).click();
  await footer(page).getByText('Klađenje može da izazove zavisnost.').waitFor();
  // This text lies outside the footer and shows that the rest of the client has changed language
  // too.
  await page.locator('app-home').getByText('Uživo').first().waitFor();
  await footer(page).getByRole('button', { name: 'Promocije' }).click();
  await page
    .locator('wz-outside-page iframe')
    .contentFrame()
    .getByRole('heading', { name: 'Promocije' })
    .waitFor();
});
