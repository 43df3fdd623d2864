/*
 * Drives the picture banner of the home page through Playwright, by finger, mouse, keyboard and a
 * controlled clock. The helpers at the top find the slide in view and read its number, and the
 * tests wait on that number before they act on a slide. Most tests first ask for reduced motion,
 * so that only their own input changes the slide; the one about moving by itself does so last. The
 * shared `road` opens the pages and makes chosen requests fail.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/**
 * Playwright looks a locator up anew at each use, so after a move this finds the new slide. Calls
 * such as `boundingBox` throw when several elements match, so they rely on the other slides being
 * `inert`.
 */
const slide = (page: Page) => page.locator('wz-home-banner .slide:not([inert])');
const dots = (page: Page) => page.locator('wz-home-banner').getByRole('slider');
/**
 * The attribute is text and counts from 1, which is why places are compared with '2' and not with
 * 2.
 */
const placeOf = (page: Page) => dots(page).getAttribute('aria-valuenow');

/** The slides follow the first screen. */
async function slidesOf(page: Page): Promise<void> {
  await slide(page).locator('wz-odd').first().waitFor();
}

/** So that no slide leaves by itself while a busy machine takes its time. */
const holdStill = (page: Page) => page.emulateMedia({ reducedMotion: 'reduce' });

/** A finger on the slides, from the middle to one side. */
async function swipe(page: Page, distance: number): Promise<void> {
  // Playwright's own touchscreen offers a tap but no drag, so the touches go through the DevTools
  // protocol, which needs Chromium.
  const devtools = await page.context().newCDPSession(page);
  const { x, y, width } = (await slide(page).boundingBox()) ?? { x: 0, y: 0, width: 0 };
  // `moved` is the offset from the middle of the slide, not from the touch before it.
  const finger = (type: 'touchStart' | 'touchMove', moved: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: x + width / 2 + moved, y: y + 20 }],
    });
  await finger('touchStart', 0);
  // Ten equal moves: a distance of -250 gives -25, -50 and so on to -250, so the page sees a drag
  // and not one jump.
  for (let step = 1; step <= 10; step++) await finger('touchMove', (distance * step) / 10);
  // The protocol wants an empty list of points at the end of a touch, so `finger` can't be used
  // here.
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

it('puts the odds of a promoted match onto the slip, with the line that it shows', async () => {
  const page = await road.open('/');
  await holdStill(page);
  await slidesOf(page);
  await swipe(page, -250);
  await expect.poll(() => placeOf(page)).toBe('2');
  // At rest: a tap on what still moves would scroll after it, to the next slide.
  await expect.poll(async () => (await slide(page).boundingBox())?.x).toBe(0);
  const odd = slide(page).locator('wz-odd button').last();
  const text = (await odd.locator('.value').textContent()) ?? '';
  // Takes what stands in the brackets: "Over (2.5)" would give "2.5". Without brackets it becomes
  // "none", which the exact search on the page of the match should then not find.
  const line = /\((.+)\)/.exec((await odd.locator('.tip').textContent()) ?? '')?.[1] ?? 'none';
  await odd.tap();
  await slide(page).locator('wz-odd button[aria-pressed=true]').getByText(text).waitFor();

  // Beside the odds, a tap opens the match, where the same line is marked.
  await slide(page)
    .getByRole('link')
    .tap({ position: { x: 20, y: 20 } });
  const chosen = page.locator('wz-match-special wz-odd button[aria-pressed=true]');
  await chosen.getByText(text).waitFor();
  expect(await chosen.count()).toBe(1);
  await page.locator('wz-match-special').getByText(line, { exact: true }).first().waitFor();

  // The matches are asked for anew; when that fails, those that are shown stay.
  await road.control('interfere', { path: '/restapi/offer/en/matchMapForTipTypes', status: 500 });
  // Waiting starts before the step back, or a quick reply could be missed. It is awaited only
  // afterwards.
  const asked = page.waitForResponse((response) => response.url().includes('matchMapForTipTypes'));
  await page.goBack();
  expect((await asked).status()).toBe(500);
  expect(await placeOf(page)).toBe('2');
  await slide(page).locator('wz-odd button[aria-pressed=true]').getByText(text).waitFor();
});

it('opens what a picture is about: a page, a pop-up or a new tab', async () => {
  const page = await road.open('/', { on: 'desktop' });
  await holdStill(page);
  await slidesOf(page);
  const picture = (role: 'link' | 'button') => slide(page).getByRole(role, { name: 'Promo' });

  // Goes one slide back for each call and returns only when the number has changed, so that the
  // next click meets the right picture.
  const back = async (place: string) => {
    await page.getByRole('button', { name: 'Previous' }).click();
    await expect.poll(() => placeOf(page)).toBe(place);
  };

  // Backwards past the first slide comes the last.
  await back('6');
  await back('5');
  // The wait for the new tab is set up together with the click, since the tab may open before the
  // click resolves.
  const [tab] = await Promise.all([page.waitForEvent('popup'), picture('button').click()]);
  await tab.waitForURL('**/vip-club.html?lang=en');
  await tab.close();

  await back('4');
  await picture('button').click();
  const frame = page.locator('iframe[title=Promotions]');
  await frame.contentFrame().getByRole('heading', { name: 'Promotions' }).waitFor();
  await page.keyboard.press('Escape');
  await frame.waitFor({ state: 'detached' });

  // `nth` counts from 0, so this is the third dot and leads to place 3.
  await page.locator('wz-home-banner .dot').nth(2).click();
  await expect.poll(() => placeOf(page)).toBe('3');
  await picture('link').click();
  await page.waitForURL('**/top-offer');
});

it('moves on by itself, but not under the pointer, the focus or for who wants no movement', async () => {
  // A plain picture from the same server comes first, so that the clock is installed before the
  // banner's code runs and sets its timers.
  const page = await road.open('/assets/logo.svg', { on: 'desktop' });
  await page.clock.install();
  await page.goto('/');
  await page.locator('wz-home-banner img').waitFor();
  await page.clock.runFor(3000);
  await slidesOf(page);
  /** In short steps, so that no slide is passed over. */
  const goesOnTo = (place: string) =>
    expect
      .poll(async () => {
        await page.clock.runFor(500);
        return placeOf(page);
      })
      .toBe(place);
  // Lets twelve seconds pass on the page's clock, without a wait in real time, and expects the
  // same slide after them.
  const stays = async () => {
    const before = await placeOf(page);
    await page.clock.runFor(12_000);
    expect(await placeOf(page)).toBe(before);
  };
  // The order counts: from the first slide through the sixth and round to the first again.
  for (const place of ['2', '3', '4', '5', '6', '1']) await goesOnTo(place);

  await slide(page).hover({ position: { x: 500, y: 10 } });
  await stays();
  await page.mouse.move(0, 0);
  await goesOnTo('2');

  await dots(page).focus();
  // End leads to the sixth slide and the arrow from there to the first, so this checks the keys
  // and the way round the end. The focus stays on the dots for the check that follows.
  await page.keyboard.press('End');
  await page.keyboard.press('ArrowRight');
  await goesOnTo('1');
  await stays();
  await dots(page).blur();
  await goesOnTo('2');

  await holdStill(page);
  await stays();
});

it('gives its place up when there are no pictures', async () => {
  await road.control('interfere', { path: '/zorb/async/allImages.json', status: 500 });
  const page = await road.open('/');
  // A banner that is not there yet counts as hidden too, so the odds must show first that the page
  // has filled.
  await page.locator('app-home wz-odd').first().waitFor();
  await page.locator('wz-home-banner').waitFor({ state: 'hidden' });
});
