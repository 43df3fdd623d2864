import type { Browser } from 'playwright-core';

const MATCHES = 400;

export interface ListFigures {
  rows: number;
  /** Milliseconds of each task over 50 ms: until the first rows stand, and while the list grows to its end. */
  opening: number[];
  scrolling: number[];
}

/** Scrolls through a top offer of 400 matches, the CPU throttled 4 times. */
export async function measureLongList(
  browser: Browser,
  origin: string,
  on: 'phone' | 'desktop',
): Promise<ListFigures> {
  await fetch(`${origin}/__control/top`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ count: MATCHES }),
  });
  const context = await browser.newContext({
    viewport: on === 'phone' ? { width: 390, height: 844 } : { width: 1720, height: 1000 },
    serviceWorkers: 'block',
  });
  const page = await context.newPage();
  await page.goto(`${origin}/home`, { waitUntil: 'networkidle' });
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  // A locator would search the whole page each time, and be measured too.
  const shown = () => page.evaluate(() => document.getElementsByTagName('wz-es-match-top').length);
  const longTasks = await page.evaluateHandle(() => {
    const durations: number[] = [];
    new PerformanceObserver((list) => {
      durations.push(...list.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
    return durations;
  });
  const taken = () => longTasks.evaluate((durations) => durations.splice(0));

  // As a link does, without loading the client anew.
  await page.evaluate(() => {
    history.pushState(null, '', '/top-offer');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await page.waitForFunction(() => document.getElementsByTagName('wz-es-match-top').length >= 20);
  await page.waitForTimeout(500);
  const opening = await taken();

  await page.mouse.move(600, 600);
  if (on === 'phone') await page.mouse.move(200, 500);
  const until = Date.now() + 60_000;
  while ((await shown()) < MATCHES && Date.now() < until) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(50);
  }
  await page.waitForTimeout(500);
  const figures = { rows: await shown(), opening, scrolling: await taken() };
  await context.close();
  return figures;
}
