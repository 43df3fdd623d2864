import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();
const HOUR = 3_600_000;
/** Milliseconds for which each picture stands. */
const TURN = 5000;

const promotion = (page: Page) => page.locator('wz-landing-promo');

it('greets once the visitor has answered about cookies, and again only after its period', async () => {
  const page = await road.open('/assets/logo.svg', { consent: false, promotion: true });
  await page.clock.install();
  /** A start that many hours later, when all that it loads by itself has come. */
  const comeBack = async (hours: number) => {
    await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + hours * HOUR);
    await page.goto('/');
    await page.locator('wz-home-banner wz-odd').first().waitFor();
    await page.clock.runFor(3000);
  };
  await comeBack(0);
  const question = page.getByRole('button', { name: 'Accept cookies' });
  await question.waitFor();
  expect(await promotion(page).count()).toBe(0);
  await question.click();

  // A match. The way back leads to the page below.
  await promotion(page).getByRole('link').click();
  await page.waitForURL('**/match-special/*');
  await promotion(page).waitFor({ state: 'detached' });
  await page.goBack();
  await page.waitForURL('**/home');

  await comeBack(23);
  expect(await promotion(page).count()).toBe(0);

  // A page of the client.
  await comeBack(2);
  await promotion(page).waitFor();
  await page.clock.runFor(2 * TURN);
  await promotion(page).getByRole('link').click();
  await page.waitForURL('**/top-offer');

  // A page outside.
  await comeBack(25);
  await promotion(page).waitFor();
  await page.clock.runFor(4 * TURN);
  const [tab] = await Promise.all([
    page.waitForEvent('popup'),
    promotion(page).getByRole('button', { name: 'See the promotion' }).click(),
  ]);
  await tab.waitForURL('**/vip-club.html?lang=en');
  await promotion(page).waitFor({ state: 'detached' });
});

it('can be closed after the first picture, by the keyboard too, and waits for other modals', async () => {
  const page = await road.open('/assets/logo.svg', { on: 'desktop', promotion: true });
  await page.clock.install();
  await page.goto('/home?wayOfPayIn=true');
  const deposits = page.locator('wz-outside-page iframe');
  await deposits.contentFrame().getByRole('heading', { name: 'Ways to deposit' }).waitFor();
  await page.clock.runFor(5000);
  expect(await promotion(page).count()).toBe(0);
  await page.keyboard.press('Escape');

  await promotion(page).waitFor();
  await page.keyboard.press('Escape');
  expect(await promotion(page).getByRole('button', { name: 'Close' }).count()).toBe(0);
  await page.clock.runFor(TURN);
  await promotion(page).getByRole('button', { name: 'Close' }).waitFor();
  await page.keyboard.press('Escape');
  await promotion(page).waitFor({ state: 'detached' });
});
