/*
 * Covers the list of top matches: rows that join on scrolling, the choice of sport and market,
 * favourites, search, a failed load, and the layout on a desktop. The expected numbers come from
 * the road's world or from a control that sets them, and most counts are polled because rows
 * arrive after the step that asks for them. The last test starts a browser of its own, since it
 * needs scroll bars.
 */
import { chromium, Locator, Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { leftBefore } from './devices';
import { HEADLESS_SHELL } from './launch';
import { Road } from './road';

const road = new Road();

const rows = (page: Page) => page.locator('wz-es-match-top');
const sport = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** More rows join where the list ends, twenty at a time. */
async function scrollToEnd(page: Page, all: number): Promise<void> {
  // With 70 matches this waits for 20, 40 and 60 rows and scrolls after each, then expects 70
  // below. Waiting for the exact count first keeps a scroll from running ahead of the rows. With
  // 20 or fewer the loop is skipped.
  for (let count = 20; count < all; count += 20) {
    await expect.poll(() => rows(page).count()).toBe(count);
    await page.locator('wz-list-end').waitFor({ state: 'attached' });
    await rows(page).last().scrollIntoViewIfNeeded();
  }
  await expect.poll(() => rows(page).count()).toBe(all);
}

it('leads from all top matches to the odds of one market, and reaches every favourite', async () => {
  await road.control('top', { count: 70 });
  const page = await road.open('/top-offer');
  await scrollToEnd(page, 70);

  // Another sport starts from its first rows.
  await sport(page, 'Football').click();
  await scrollToEnd(page, road.world.offer.top().filter((match) => match.sport === 'S').length);
  await page.getByRole('button', { name: 'Total goals' }).click();
  const first = rows(page).first();
  await first.getByRole('button', { name: /Under/ }).waitFor();

  await page.getByRole('button', { name: 'Order of markets' }).click();
  await page.locator('wz-betpickgroup-modal').getByRole('button', { name: 'Handicap' }).click();
  await page.getByRole('button', { name: 'Handicap', pressed: true }).waitFor();
  // A line such as `+1.5` or `-0.5` shows that the rows have followed the newly chosen market.
  await first.getByText(/^[+-]\d\.5$/).waitFor();

  // More favourites than the first rows hold.
  for (let row = 0; row < 25; row++) {
    await rows(page).nth(row).getByRole('button', { name: 'Favourite match' }).click();
  }
  await page.getByRole('button', { name: 'Favourites', exact: true }).click();
  // All 25 have to be there although the list begins with 20 rows.
  await expect.poll(() => rows(page).count()).toBe(25);
});

it('offers in the morning what can be bet on, on a page left open overnight', async () => {
  // Registered before the first step, so the road is restarted even if a later one fails.
  onTestFinished(() => road.restart()); // Others go by the device's day.
  // An image of the same origin, not the app: the clock has to be in place before the app starts
  // its timers.
  const page = await road.open('/assets/logo.svg');
  await page.clock.install();
  await page.goto('/top-offer');
  const odd = rows(page)
    .first()
    .getByText(/^\d+\.\d+$/)
    .first();
  await odd.waitFor();
  const night = 9 * 3_600_000;
  // The page and the road move on by the same nine hours, 32,400,000 milliseconds. If only one of
  // them moved, they would disagree about which matches have begun.
  await page.clock.fastForward(night);
  await road.control('jump', { milliseconds: night });
  await odd.waitFor({ state: 'detached' });
  // The connection was never lost; the event alone must make the page fetch matches that can still
  // be bet on.
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await odd.waitFor();
});

it('finds a match by the text in the top bar', async () => {
  const page = await road.open('/top-offer');
  const team = (await rows(page).nth(3).locator('.team').first().textContent()) ?? '';
  await page.getByRole('button', { name: 'Search' }).click();
  // The spaces around the name must not keep it from being found.
  await page.getByRole('searchbox').fill(` ${team} `);
  // The team was in the fourth row, so fewer than four rows shows that the list was really
  // narrowed.
  await expect.poll(() => rows(page).count()).toBeLessThan(4);
  await rows(page).getByText(team).first().waitFor();

  await page.getByRole('searchbox').fill('no such team');
  await page.getByRole('heading', { name: 'No matches' }).waitFor();
  await page.getByRole('button', { name: 'Clear the search' }).click();
  // Index 19 is the twentieth row, so the first batch is complete again.
  await rows(page).nth(19).waitFor();

  await page.getByRole('searchbox').fill(team);
  const favorites = page.getByRole('button', { name: 'Favourites', exact: true });
  await favorites.click();
  // One press has to drop both the text and the filter for favourites, which the checks below look
  // at separately.
  await page.getByRole('button', { name: 'Show all' }).click();
  await rows(page).nth(19).waitFor();
  expect(await page.getByRole('searchbox').inputValue()).toBe('');
  expect(await favorites.getAttribute('aria-pressed')).toBe('false');
});

it('says that the matches did not load, and loads them on the next try', async () => {
  const page = await road.open('/top-offer');
  await rows(page).first().waitFor();
  // Set after the first load, so that only the change of sport fails. The last check shows that
  // the chosen sport outlives the failure.
  await road.control('interfere', { path: '/restapi/offer/en/top', status: 503 });
  await sport(page, 'Tennis').click();
  await page.getByRole('heading', { name: 'The matches did not load' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await rows(page).first().waitFor();
  await sport(page, 'Tennis').and(page.locator('[aria-pressed=true]')).waitFor();
});

it('heads the rows of a sport with its markets on the desktop', async () => {
  const page = await road.open('/top-offer', { on: 'desktop' });
  const head = page.locator('wz-betpickgroup-filter-desktop').first();
  await head.waitFor();
  // Left edge and width of the first three columns. Compared between the head and a row, they show
  // whether the odds stand under their headings.
  const columns = async (part: Locator) => {
    const boxes = await Promise.all(
      [1, 2, 3].map((at) => part.locator(`.oddsGroupIndex-${at}`).boundingBox()),
    );
    return boxes.map((box) => [box?.x, box?.width]);
  };
  const isHeaded = async () => {
    expect(await columns(rows(page).first())).toEqual(await columns(head));
  };
  await isHeaded();
  await sport(page, 'Football').click();
  // Measured only once a single head is left, as the rows of the other sports may still be there
  // right after the click.
  await expect.poll(() => page.locator('wz-betpickgroup-filter-desktop').count()).toBe(1);
  await head.getByText('Total goals').waitFor();
  await isHeaded();

  // A tip of another market stands below the others.
  await rows(page).first().locator('a').click();
  await page.locator('wz-market-card').getByRole('button', { name: 'Yes' }).first().click();
  await page.goBack();
  await rows(page).first().locator('.elsewhere').waitFor();
  await isHeaded();

  // A laptop shows as many as fit, and fewer with larger text.
  const markets = (part: Locator) => part.locator('[class*=oddsGroupIndex]').count();
  for (const [width, textSize, expected] of [
    [1440, 100, 3],
    [1280, 100, 2],
    [1280, 200, 1],
  ] as const) {
    await page.setViewportSize({ width, height: 800 });
    // Text size is set on the root element, so sizes given in `rem` grow with it. At a width of
    // 1280, doubling it leaves room for one market instead of two.
    await page.evaluate((size) => (document.documentElement.style.fontSize = `${size}%`), textSize);
    await expect.poll(() => markets(head)).toBe(expected);
    expect(await markets(rows(page).first())).toBe(expected);
  }
});

it('ends the head of a page with its rows, beside the scroll bar', async () => {
  // No other road sees scroll bars: this browser has to be started with them.
  const browser = await chromium.launch({
    executablePath: HEADLESS_SHELL(),
    ignoreDefaultArgs: ['--hide-scrollbars'],
  });
  try {
    // Opened without `road.open`, so the address of the road and the stored state have to be given
    // here.
    const page = await browser.newPage({
      baseURL: road.origin,
      viewport: { width: 1720, height: 1000 },
      serviceWorkers: 'block',
      storageState: leftBefore(road.origin),
    });
    const end = (part: string) =>
      page
        .locator(part)
        .first()
        .evaluate((element) => element.getBoundingClientRect().right);
    for (const [path, head, row] of [
      ['/top-offer', '.page-head', 'wz-es-match-top'],
      [`/match-special/${road.world.offer.ahead()[0]?.id}`, 'wz-match-page-head', 'wz-market-card'],
    ] as const) {
      await page.goto(path);
      // Compares the right edges of the head and the first row, which differ if only one of them
      // makes room for the scroll bar.
      await expect.poll(() => end(row)).toBe(await end(head));
    }
  } finally {
    // Closed here even after a failed check, as this test started the browser itself.
    await browser.close();
  }
});
