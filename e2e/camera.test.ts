import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** What the partner's view can be pointed at: a running match, then one that has not started. */
const televisions = (page: Page) => page.locator('snapodds-view').getByRole('button');

const onlyOneView = (page: Page) => expect.poll(() => page.locator('snapodds-view').count()).toBe(1);
const noView = (page: Page) => expect.poll(() => page.locator('snapodds-view').count()).toBe(0);

it('opens the running match that the camera sees, and goes back from any other', async () => {
  // The live offer comes late on a busy machine, and without it no match would be known as running.
  const page = await road.open('/');
  await page.locator('wz-live-match').first().waitFor({ timeout: 20_000 });
  await page.locator('app-home').getByRole('link', { name: 'Search' }).click();
  await page.waitForURL('**/search');
  await page.locator('wz-search').getByRole('button', { name: 'Menu' }).click();
  // The partner is asked last of all at the start, which a busy machine takes its time for.
  await page.locator('wz-side-menu').getByRole('button', { name: 'TV' }).click({ timeout: 20_000 });
  await televisions(page).first().click();
  await page.waitForURL('**/live-match/*');
  await noView(page);

  await page.goBack();
  await page.waitForURL('**/search/snap');
  await onlyOneView(page);
  await televisions(page).last().click();
  await page.getByRole('alertdialog', { name: 'We can’t find this match right now.' }).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/search');
  await noView(page);

  await page.getByRole('link', { name: 'Find the match on your TV Point your camera' }).click();
  await onlyOneView(page);
});

it('offers another try when the camera does not come, and no camera where there is none', async () => {
  await road.control('interfere', { path: '/api/snap-odds/sdk.js', status: 500 });
  const page = await road.open('/search/snap');
  await page.getByRole('heading', { name: 'This did not load' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await televisions(page).first().waitFor();
  await onlyOneView(page);

  const desktop = await road.open('/search/snap', { on: 'desktop' });
  await desktop.waitForURL('**/home');
  await road.control('parameters', { ZORB_ENABLE_SNAP_ODDS: false });
  await page.reload();
  await page.waitForURL('**/home');
});
