/*
 * Checks the home page as a whole: its sections of matches, their reloading and failures, the
 * hints about the app, and how steady the layout is while it fills. The tests open pages through
 * the shared `road`, whose `interfere` makes one address fail until `behave` is called.
 * Interference meant for the first load is set before the page opens. Counts don't wait in
 * Playwright, so the tests first wait for something that shows the page is ready.
 */
import { devices, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const DAY = 86_400_000;
const ANDROID = devices['Pixel 7'].userAgent;
const IPHONE = devices['iPhone 13'].userAgent;

const rows = (page: Page, section: string) => page.locator(section).locator('wz-es-match-top');
/**
 * Ionic scrolls an element inside `ion-content`, which only its own method hands out, so the
 * position is read within the page.
 */
const scrolled = (page: Page) =>
  page
    .locator('app-home ion-content')
    .evaluate(async (content: HTMLIonContentElement) => (await content.getScrollElement()).scrollTop);

it('asks for every section again when the user comes back, and keeps what was chosen', async () => {
  const page = await road.open('/');
  const top = page.locator('wz-top-container');
  await top.getByRole('button', { name: 'Football', exact: true }).click();
  await top.getByRole('button', { name: 'Total goals' }).click();
  const odds = rows(page, 'wz-top-container').first().getByRole('button', { name: /Under/ });
  await odds.waitFor();
  const place = await scrolled(page);
  // Playwright scrolls to what it clicks, so the page has moved by now. At 0, the comparison after
  // the return would prove nothing.
  expect(place).toBeGreaterThan(0);

  // Resolves when all three lists have been answered, with the `sport` of each request in the
  // order of the names here, and null where the address has none. It must be called before the
  // step that causes the requests.
  const allAsked = () =>
    Promise.all(
      ['bonus/mob', 'top/mob', 'last_minute/mob'].map(async (list) => {
        const reply = await page.waitForResponse((response) => response.url().includes(`/offer/en/${list}`));
        return new URL(reply.url()).searchParams.get('sport');
      }),
    );
  await page.getByRole('link', { name: 'Top matches' }).click();
  await page.locator('wz-top-offer wz-es-match-top').first().waitFor();
  const [sports] = await Promise.all([allAsked(), page.goBack()]);
  // Only the list of top matches carries the chosen sport; the other two are asked for without
  // one.
  expect(sports).toEqual([null, 'S', null]);
  await odds.waitFor();
  await top.getByRole('button', { name: 'Football', exact: true, pressed: true }).waitFor();
  expect(await scrolled(page)).toBe(place);

  // As the phone app tells that it is in front again.
  await Promise.all([allAsked(), page.evaluate(() => document.dispatchEvent(new Event('resume')))]);
});

it('says which section did not load, and loads it on the next try', async () => {
  await road.control('interfere', { path: '/restapi/offer/en/top/mob', status: 503 });
  const page = await road.open('/');
  const again = page.getByRole('button', { name: 'Try again' });
  // `and` keeps the section itself and asks that it holds a button, so the failure must show in
  // this section and not elsewhere.
  await page.locator('wz-top-container').and(page.locator(':has(ion-button)')).waitFor();
  for (const section of ['wz-bonus-top-container', 'wz-last-minute-container']) {
    await rows(page, section).first().waitFor();
  }
  // One button in the whole page: the sections that did load offer no new try.
  expect(await again.count()).toBe(1);
  await road.control('behave');
  await again.click();
  const top = rows(page, 'wz-top-container').first();
  await top.waitFor();

  // Matches that are there stay when they can't be asked for again.
  await page.getByRole('link', { name: 'Top matches' }).click();
  await page.locator('wz-top-offer wz-es-match-top').first().waitFor();
  await road.control('interfere', { path: '/restapi/offer/en/top/mob', status: 503 });
  // Unlike the first failure, this one meets matches that are already there. They stay in view,
  // with a notice and a button beside them.
  await page.goBack();
  await page.getByText('These odds may be out of date.').waitFor();
  expect([await top.isVisible(), await again.count()]).toEqual([true, 1]);
  await road.control('behave');
  await again.click();
  await again.waitFor({ state: 'detached' });
});

it('opens the page about deposits for an address that asks for it, once', async () => {
  const page = await road.open('/home?wayOfPayIn=true', { device: { lang: 'sr' } });
  const deposits = page.locator('wz-outside-page iframe');
  await deposits.contentFrame().getByRole('heading', { name: 'Načini uplate' }).waitFor();
  await page.getByRole('button', { name: 'Zatvori' }).click();
  await deposits.waitFor({ state: 'detached' });
  // The wider window brings the desktop layout with its own home page, while the address has asked
  // for deposits once already. The count must stay 0 there.
  await page.setViewportSize({ width: 1300, height: 844 });
  await page.locator('wz-desktop-app-layout app-home wz-odd').first().waitFor();
  expect(await deposits.count()).toBe(0);
});

it('offers the app to Android browsers, not again for a day, and never after a download', async () => {
  // In these days, a promotion would greet as well.
  await road.control('configure', { commercialPopupShowingPeriod: '100' });
  const page = await road.open('/', { userAgent: ANDROID });
  const hint = page.getByText('Vexlor app for your phone');
  /** The page of `days` later, once it shows what stands below the hint. */
  const comeBack = async (days: number) => {
    // `Date.now()` is the time of the test and not of the page, so the days don't add up over
    // calls: 0.9, 1.1 and 3 all count from the present. The time is set before loading, so that
    // the page starts with it.
    await page.clock.setSystemTime(Date.now() + days * DAY);
    await page.goto('/');
    await page.locator('app-home wz-odd').first().waitFor();
  };
  await page.locator('wz-app-download').getByRole('button', { name: 'Close' }).click();
  await hint.waitFor({ state: 'detached' });
  await comeBack(0.9);
  expect(await hint.count()).toBe(0);

  // 1.1 days are 95,040,000 ms, just over the day for which closing silences the hint; 0.9 days,
  // or 77,760,000 ms, were just under it.
  await comeBack(1.1);
  await page.getByRole('button', { name: 'Download' }).click();
  await page.waitForURL('**/android-app.html');
  // Three days would be enough after a mere closing, so it is the download that keeps the hint
  // away.
  await comeBack(3);
  expect(await hint.count()).toBe(0);
});

it('tells only Safari on an iPhone how to put the client on the home screen', async () => {
  const page = await road.open('/', { userAgent: IPHONE });
  const hint = page.locator('wz-ios-add-to-home-banner');
  await hint.getByRole('button', { name: 'Close' }).click();
  await hint.waitFor({ state: 'detached' });
  // Closing this hint holds only until the next load, unlike the one for Android.
  await page.reload();
  await hint.waitFor();

  // Chrome on an iPhone names itself with `CriOS/` where Safari has `Version/`; the rest of the
  // text stays that of an iPhone.
  const chrome = await road.open('/', { userAgent: IPHONE.replace('Version/', 'CriOS/') });
  await chrome.locator('app-home wz-odd').first().waitFor();
  expect(await chrome.locator('wz-ios-add-to-home-banner, wz-app-download button').count()).toBe(0);
});

it.each([
  ['a phone with every hint', { userAgent: ANDROID, device: { lang: 'sr' } }],
  ['the desktop', { on: 'desktop' }],
  ['a laptop', { on: 'desktop', viewport: { width: 1280, height: 800 } }],
] as const)('moves nothing in view while the page fills on %s', async (_, visit) => {
  const page = await road.open('/', { ...visit, isFirstVisit: true });
  await rows(page, 'wz-last-minute-container').nth(4).waitFor();
  await page.locator('wz-live-odd').first().waitFor();
  // The operator's message stands only where the language has one.
  expect(await page.locator('wz-site-info').count()).toBe('device' in visit ? 1 : 0);
  // `buffered` also brings the shifts from before the observer existed, and `takeRecords` fetches
  // them at once, so the callback has nothing to do. The cast is there because the general entry
  // type has no `value`.
  const moved = await page.evaluate(() => {
    const observer = new PerformanceObserver(() => undefined);
    observer.observe({ type: 'layout-shift', buffered: true });
    const moves = observer.takeRecords() as (PerformanceEntry & { value: number })[];
    return moves.reduce((sum, { value }) => sum + value, 0);
  });
  // The limit is for the sum and not for a single shift: 0.005 and 0.01 would pass, 0.015 and 0.01
  // would not.
  expect(moved).toBeLessThanOrEqual(0.02);
});
