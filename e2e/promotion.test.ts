/*
 * Checks when the promotion greets a visitor, when it keeps quiet and where its pictures lead. The
 * tests move the page's clock by hand, so hours and picture changes pass at once. Where the order
 * of events matters, they hold back pictures and release them at a chosen moment. A check that
 * nothing came is made after enough time has passed for it to come.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();
const HOUR = 3_600_000;
/** Milliseconds for which each picture stands. */
const TURN = 5000;

const promotion = (page: Page) => page.locator('wz-landing-promo');

it('greets once the visitor has answered about cookies, and again only after its period', async () => {
  const page = await road.open('/', { consent: false, promotion: true });
  /** A start that many hours later, when all that it loads by itself has come. */
  const comeBack = async (hours: number) => {
    // Counted from the real time and not from the last visit: comeBack(23) and then comeBack(25)
    // are 23 and 25 hours from now, not 48. The clock is set before the page loads, so that the
    // app starts at that hour.
    await page.clock.install({ time: Date.now() + hours * HOUR });
    await page.goto('/');
    await page.locator('wz-home-banner wz-odd').first().waitFor();
    await page.clock.runFor(3000);
  };
  const question = page.getByRole('button', { name: 'Accept cookies' });
  await page.locator('wz-home-banner wz-odd').first().waitFor();
  expect(await promotion(page).count()).toBe(0);
  await question.click();

  // A match.
  await promotion(page).getByRole('link').click();
  await page.waitForURL('**/match-special/*');
  await promotion(page).waitFor({ state: 'detached' });

  // The two returns stand on either side of the period: at 23 hours it is still quiet, at 25 it
  // greets again.
  await comeBack(23);
  expect(await promotion(page).count()).toBe(0);

  // A page of the client.
  await comeBack(25);
  await promotion(page).waitFor();
  // Two turns of 5000 ms bring the third picture, whose link leads elsewhere than the first one's.
  await page.clock.runFor(2 * TURN);
  await promotion(page).getByRole('link').click();
  await page.waitForURL('**/top-offer');
});

it('waits until another modal has closed, and leads outside', async () => {
  // A plain file of the same site, so that the clock and the route are in place before the app
  // itself starts.
  const page = await road.open('/assets/logo.svg', { on: 'desktop', promotion: true });
  await page.clock.install();
  // Whichever is faster: the pictures come when the modal is open.
  let sendPictures = (): void => undefined;
  const held = new Promise<void>((resolve) => (sendPictures = resolve));
  await page.route('**/allImages.json*', async (route) => {
    await held;
    await route.continue();
  });
  // This address opens a payment page in a modal, which the promotion has to wait for.
  await page.goto('/home?wayOfPayIn=true');
  await page.locator('wz-outside-page iframe').waitFor();
  // Waiting begins before the pictures are released, or the response could pass unnoticed.
  const lastPicture = page.waitForResponse('**/icimage_306.svg');
  sendPictures();
  await lastPicture;
  await page.clock.runFor(3000);
  expect(await promotion(page).count()).toBe(0);
  await page.keyboard.press('Escape');

  await promotion(page).waitFor();
  // 4 * 5000 ms lead to the fifth picture, which has a button instead of a link.
  await page.clock.runFor(4 * TURN);
  const [tab] = await Promise.all([
    page.waitForEvent('popup'),
    promotion(page).getByRole('button', { name: 'See the promotion' }).click(),
  ]);
  await tab.waitForURL('**/vip-club.html?lang=en');
  await promotion(page).waitFor({ state: 'detached' });
});

it('interrupts nobody who has come for something else, or has begun to do something', async () => {
  const page = await road.open('/assets/logo.svg', { promotion: true });
  await page.clock.install();
  /** What greets the visitor would have come by then. */
  const settle = async () => {
    await page.locator('wz-nav-bottom').first().waitFor();
    await page.clock.runFor(10_000);
    await page.waitForLoadState('networkidle');
    await page.clock.runFor(3000);
  };
  await page.goto('/live-offer');
  await settle();
  expect(await promotion(page).count()).toBe(0);

  // Whichever is faster: the last picture comes once the odd is tapped.
  let sendPicture = (): void => undefined;
  const held = new Promise<void>((resolve) => (sendPicture = resolve));
  await page.route('**/icimage_306.svg', async (route) => {
    await held;
    await route.continue();
  });
  await page.goto('/');
  await page.locator('wz-home-banner wz-odd').first().click();
  sendPicture();
  await settle();
  expect(await promotion(page).count()).toBe(0);

  // The same start without a tap does greet. So the quiet before came from what the visitor did,
  // and did not count as a greeting.
  await page.goto('/');
  await promotion(page).waitFor();
});

it('can be closed once the first picture has had its time, by the keyboard too', async () => {
  const page = await road.open('/assets/logo.svg', { on: 'desktop', promotion: true });
  await page.clock.install();
  // From here the time moves only by runFor. The moment is taken from the page's own clock and
  // lies a little ahead, as a clock can't be paused in its past.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 100));
  await page.goto('/');
  const close = promotion(page).getByRole('button', { name: 'Close' });
  // Goes on by 100 ms per try, so that the promotion is met soon after it opens, with most of the
  // first picture's 5000 ms still to come.
  const comes = async () => {
    await page.clock.runFor(100);
    return promotion(page).count();
  };
  await expect.poll(comes).toBe(1);
  // Too early: only about a second of the first picture passes, and the promotion must stay.
  await page.keyboard.press('Escape');
  await page.clock.runFor(1000);
  expect(await promotion(page).count()).toBe(1);
  await page.clock.runFor(TURN);
  await close.waitFor();
  // With the clock paused no timer of the page would run, and the closing might not come to its
  // end.
  await page.clock.resume();
  await page.keyboard.press('Escape');
  await promotion(page).waitFor({ state: 'detached' });
});
