/*
 * Checks what stands beside the offer on a desktop: the banner columns and the partner's page in
 * the place of an empty slip. Delays and settings go to the platform before the page opens, so
 * that its first requests already meet them. The tests then look at layout shifts, at the slides
 * over time, and at how banner and slip take turns.
 */
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** What partners' pages are served under. */
const WIDGETS = '/api/widgets';

it("moves nothing in view while every partner's page hangs", async () => {
  await road.control('interfere', { path: WIDGETS, delay: 20_000 });
  // The menu above the banners comes late, too.
  await road.control('interfere', { path: '/restapi/offer/en/categories/s', delay: 2000 });
  const page = await road.open('/', { on: 'desktop', isFirstVisit: true });
  await page.locator('aside.right wz-banner-frame img').first().waitFor();
  await page.locator('aside.left wz-banner-frame img').first().waitFor();
  // With buffered set, the observer also gets the shifts from before it was made, and takeRecords
  // hands them over at once. Only those inside the two columns count, and their node names tell in
  // a failure what has moved.
  const moved = await page.evaluate(() => {
    const observer = new PerformanceObserver(() => undefined);
    observer.observe({ type: 'layout-shift', buffered: true });
    const moves = observer.takeRecords() as (PerformanceEntry & { sources: { node: Node | null }[] })[];
    const columns = [...document.querySelectorAll('aside')];
    return moves.flatMap(({ sources }) =>
      sources
        .filter(({ node }) => columns.some((column) => column.contains(node)))
        .map(({ node }) => node?.nodeName),
    );
  });
  expect(moved).toEqual([]);
});

it('shows one banner after the other, but not under the pointer, and each leads on in its own way', async () => {
  const page = await road.open('/assets/logo.svg', { on: 'desktop' });
  // The clock has to be replaced before the app sets its timers, hence the picture as a first
  // page. From then on the test moves the time itself.
  await page.clock.install();
  await page.goto('/');
  const slider = page.locator('aside.right wz-banner-frame wz-slider');
  // Slides out of view are inert, so this finds a banner only while it is the one shown.
  const shown = (name: string) => slider.locator(`.slide:not([inert]) img[src*="icimage_${name}."]`);
  const opens = async (name: string, address: string) => {
    // The wait for the new tab starts before the click, or a quick tab could be missed.
    const [tab] = await Promise.all([page.waitForEvent('popup'), shown(name).click()]);
    await tab.waitForURL(`**/${address}.html?lang=en`);
    await tab.close();
  };
  await shown('503').hover();
  // Twice the time that is enough for a change once the pointer has left, and still the same
  // banner.
  await page.clock.runFor(12_000);
  expect(await shown('503').count()).toBe(1);
  await page.mouse.move(0, 0);
  await page.clock.runFor(6000);
  await opens('504', 'help');
  // The slides come in the order 503, 504, 502 and then from the start again. The last click opens
  // its page in a frame, not in a tab.
  await page.keyboard.press('ArrowRight');
  await opens('502', 'vip-club');
  await page.keyboard.press('ArrowRight');
  await shown('503').click();
  await page.locator('wz-outside-page iframe[src$="promotions.html?lang=en"]').waitFor();
});

it('gives the place of an empty slip to a partner, and the slip back with the first tip', async () => {
  await road.control('configure', { 'externalLinks.ticketBannerFrame': `${WIDGETS}/slip` });
  const page = await road.open('/', { on: 'desktop' });
  const banner = page.locator('wz-ticket-banner iframe');
  const slip = page.locator('wz-navbar-bottom-ticket');
  const switchTo = (index: number) => page.getByRole('button', { name: `Ticket ${index}` }).click();

  await banner.waitFor();
  expect(await slip.isVisible()).toBe(false);
  await page.locator('wz-es-match-top wz-odd button').first().click();
  await slip.waitFor();
  // Counting shows that the frame has left the page, while a hidden one would still be found.
  expect(await banner.count()).toBe(0);
  // The second ticket is empty, so the banner returns. The first must still have its match
  // afterwards.
  await switchTo(2);
  await banner.waitFor();
  await switchTo(1);
  await page.locator('wz-ticket-match').waitFor();
  expect(await banner.count()).toBe(0);
});
