import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

it('opens every page of the menu, and marks the one in view', async () => {
  const page = await road.open('/');
  await page.getByRole('button', { name: 'Menu' }).click();
  const menu = page.getByRole('navigation', { name: 'Menu' });
  await expect
    .poll(() => menu.getByRole('button', { name: 'Home' }).getAttribute('aria-current'))
    .toBe('page');
  await expect.poll(() => menu.getByRole('link').getAttribute('href')).toBe('tel:0800 555 0140');

  await menu.getByRole('button', { name: 'Betting rules' }).click();
  await page.frameLocator('iframe').getByRole('heading', { name: 'Betting rules' }).waitFor();
  await page.getByRole('button', { name: 'Close' }).click();

  await menu.getByRole('button', { name: 'Home' }).click();
  await expect.poll(() => menu.isVisible()).toBe(false);
});

it('changes the language at once, and keeps it', async () => {
  const page = await road.open('/');
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect.poll(() => page.title()).toBe('Vexlor - sports betting and casino');

  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Srpski' }).click();
  await page.getByRole('navigation', { name: 'Meni' }).getByRole('button', { name: 'Početna' }).waitFor();
  await expect.poll(() => page.title()).toBe('Vexlor - klađenje i kazino');
  expect(await page.evaluate(() => document.documentElement.lang)).toBe('sr');

  const [request] = await Promise.all([page.waitForRequest(/getEnabledProviders/), page.reload()]);
  expect(new URL(request.url()).searchParams.get('locale')).toBe('sr');
  await page.getByRole('button', { name: 'Meni' }).waitFor();
});

it('stays in its language when the other one cannot be loaded', async () => {
  const page = await road.open('/');
  await page.getByRole('button', { name: 'Menu' }).click();
  await road.control('interfere', { path: '/texts', status: 0 });
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Srpski' }).click();
  await page.getByText('The language could not be loaded.').waitFor();
  await page.getByRole('navigation', { name: 'Menu' }).waitFor();
  expect(await page.evaluate(() => localStorage.getItem('lang'))).toBe('en');
});

it("shows the operator's logo in the place of ours, once there is one", async () => {
  const logo = { on: 'desktop' } as const;
  const ours = await road.open('/', logo);
  await ours.locator('.logo-img path').first().waitFor();

  await road.control('showLogo');
  const theirs = await road.open('/', logo);
  const picture = theirs.locator('.logo-img').first();
  await expect
    .poll(() => picture.evaluate((element) => getComputedStyle(element).backgroundImage))
    .toMatch('getLogo');
  expect(await picture.locator('path').first().isVisible()).toBe(false);
});
