/*
 * Checks that the question about cookies comes through even where scripts and elements with
 * telling names are blocked, that an answer lasts over a reload, and that it runs out.
 */
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

it('asks for consent to cookies, shows their policy over the page, and asks again after a year', async () => {
  // Opens a file without the client, so that the blocking below is in place before the client
  // first loads.
  const page = await road.open('/manifest.webmanifest', { consent: false });
  // As content blockers do.
  await page.route(/(cookie|consent|analytics)[^/]*\.js/, (route) => route.abort());
  // Awaited further down: it proves that something was really blocked, without which the test
  // would show little.
  const refused = page.waitForEvent('requestfailed');
  await page.goto('/');
  const question = page.getByRole('dialog', { name: 'We use cookies' });
  await page.addStyleTag({ content: '[id*=cookie], [id*=consent] { display: none !important }' });
  await question.getByText('We use cookies').waitFor();
  await question.getByRole('button', { name: 'Cookie policy' }).click();
  await page.frameLocator('iframe').getByRole('heading', { name: 'Cookie policy' }).waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.locator('iframe').waitFor({ state: 'detached' });
  await refused;
  expect(await page.getByText('A part of this page did not load.').count()).toBe(0);

  await question.getByRole('button', { name: 'Accept cookies' }).click();
  await question.waitFor({ state: 'detached' });
  await page.reload();
  // The question would come with it.
  await page.locator('app-root.started').waitFor({ state: 'attached' });
  expect(await question.count()).toBe(0);

  // 366 days of 86,400,000 ms each, which is past a year even in a leap year.
  await page.clock.setFixedTime(Date.now() + 366 * 86_400_000);
  await page.reload();
  await question.waitFor();
});
