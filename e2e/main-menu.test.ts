/*
 * Drives the desktop's main menu in a real browser and checks where its entries lead, which one is
 * marked, and how the strip behaves while it loads or lacks room. The tests share one road, which
 * opens the pages, and the small locator helpers below, which look the strip up anew at each use.
 * Most expectations are polled, because the mark and the scroll position follow a click with some
 * delay. The last two tests are about timing: one holds a script back, the other reads the layout
 * shifts that the browser has recorded.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const menu = (page: Page) => page.locator('wz-scroll-toolbar');
const entry = (page: Page, name: string) => menu(page).getByText(name, { exact: true });
/**
 * Gives a list, so that a comparison with ['Betting'] also fails when a second entry is marked.
 */
const marked = (page: Page) => menu(page).locator('[aria-current=page]').allTextContents();
/**
 * An accordion counts as open when it has a match row in it, so a closed league drops out of the
 * count.
 */
const openLeagues = (page: Page) =>
  page.locator('wz-leagues-accordion', { has: page.locator('wz-es-match-top') });

it('leads to the areas of the client and marks the one in view, also on the way back', async () => {
  const page = await road.open('/', { on: 'desktop' });
  await expect.poll(() => marked(page)).toEqual(['Betting']);
  await entry(page, 'Live').click();
  await page.waitForURL('**/live-offer');
  await expect.poll(() => marked(page)).toEqual(['Live']);
  await page.goBack();
  await expect.poll(() => marked(page)).toEqual(['Betting']);

  await entry(page, 'Promotions').click();
  // The language is part of the selector, so the wait fails if the frame is opened without
  // lang=en.
  const address = page.locator('iframe[src*="promotions.html?lang=en"]');
  await address.waitFor();
});

it("opens what the operator's own entries are about", async () => {
  const page = await road.open('/', { on: 'desktop' });
  await entry(page, 'Varland Cup').click();
  await page.waitForURL('**/leagues/S');
  const league = openLeagues(page).filter({ hasText: 'Varland Cup' });
  await league.waitFor();
  // Again, from the page of its sport.
  await league.getByRole('button', { expanded: true }).click();
  await expect.poll(() => openLeagues(page).count()).toBe(0);
  // A second click on the entry of the page in view has to open the league again without adding a
  // step to the history. Otherwise the player would have to go back twice.
  const steps = await page.evaluate(() => history.length);
  await entry(page, 'Varland Cup').click();
  await league.waitFor();
  expect(await page.evaluate(() => history.length)).toBe(steps);

  await entry(page, 'Montelira Winter Cup').click();
  await page.getByText('Montelira Winter Cup has no matches right now.').waitFor();
  await entry(page, 'Tennis').click();
  await page.waitForURL('**/leagues/T');
  await entry(page, 'Betting jackpot').click();
  await page
    .frameLocator('wz-outside-page iframe')
    .getByRole('heading', { name: 'Betting jackpot' })
    .waitFor();
});

it('reaches every entry where they have no room, by mouse and by keyboard', async () => {
  const page = await road.open('/', { on: 'desktop', device: { lang: 'sr' } });
  // A narrow window and large letters together leave the entries no room, whatever the usual width
  // of the strip is.
  await page.setViewportSize({ width: 1201, height: 800 });
  await page.addStyleTag({ content: 'html { font-size: 24px !important }' });
  const last = menu(page).getByRole('button', { name: 'VIP klub' });
  await last.waitFor();
  const isInView = () =>
    last.evaluate((element) => {
      // Probes a point 4 pixels inside the top right corner. Outside the window elementFromPoint
      // gives null, and under another element it gives that one, so both count as not in view.
      const { right } = element.getBoundingClientRect();
      return element.contains(document.elementFromPoint(right - 4, element.getBoundingClientRect().top + 4));
    });
  expect(await isInView()).toBe(false);
  const after = menu(page).locator('.secondary .after');
  // Each poll scrolls one step further and then looks. The arrow is clicked only while it is
  // visible, as a click on a hidden one would wait until it times out.
  const isReached = async () => {
    if (await after.isVisible()) await after.click();
    return isInView();
  };
  await expect.poll(isReached, { interval: 300 }).toBe(true);
  await menu(page).locator('.secondary .before').click();
  await expect.poll(isInView).toBe(false);
  // Focus alone has to bring the entry back, as a player with a keyboard never touches the arrows.
  await last.focus();
  await expect.poll(isInView).toBe(true);

  // That of the page in view by itself, also at the start.
  await page.goto('/results');
  const results = menu(page).locator('[aria-current=page]');
  // Without a box the position counts as Infinity, so an entry that is not laid out yet cannot
  // pass.
  await expect.poll(async () => ((await results.boundingBox())?.x ?? Infinity) < 1100).toBe(true);
});

it('is on its way together with the layout that it stands in', async () => {
  const page = await road.open('/assets/logo.svg', { on: 'desktop' });
  // A gate: the route below holds the layout's script until sendLayout is called.
  let sendLayout = (): void => undefined;
  const held = new Promise<void>((resolve) => (sendLayout = resolve));
  await page.route('**/main-layout-desktop*.js', async (route) => {
    await held;
    await route.continue();
  });
  // The menu's script has to be requested while the layout's is still held. If it were asked for
  // only after the layout had run, this wait would time out. It starts along with goto so that an
  // early request is not missed.
  await Promise.all([page.waitForRequest('**/desktop-nav-top*.js'), page.goto('/')]);
  sendLayout();
  await entry(page, 'Live').waitFor();
});

it('moves no entry while it fills', async () => {
  const page = await road.open('/', { on: 'desktop', isFirstVisit: true });
  // The partner is asked last of all at the start, which a busy machine takes its time for.
  await menu(page).getByRole('link', { name: 'Extra events' }).waitFor({ timeout: 20_000 });
  const moved = await page.evaluate(() => {
    const observer = new PerformanceObserver(() => undefined);
    observer.observe({ type: 'layout-shift', buffered: true });
    // With buffered the observer also gets the shifts from before it existed, and takeRecords
    // hands them over at once. That is why its callback does nothing.
    const moves = observer.takeRecords() as (PerformanceEntry & { sources: { node: Node | null }[] })[];
    const strip = document.querySelector('wz-scroll-toolbar');
    return moves.flatMap(({ sources }) =>
      sources.filter(({ node }) => strip?.contains(node)).map(({ node }) => node?.textContent),
    );
  });
  expect(moved).toEqual([]);
});
