import type { Browser } from 'playwright-core';
import { leftBefore } from '../e2e/devices';
import { steer } from '../platform/control';

const MATCHES = 400;

export interface ListFigures {
  rows: number;
  /** Milliseconds of the longest task while the list grew to its end. */
  longest: number;
}

/** Scrolls through a top offer of 400 matches, the CPU throttled 4 times. */
export async function measureLongList(
  browser: Browser,
  origin: string,
  on: 'phone' | 'desktop',
): Promise<ListFigures> {
  await steer(origin, 'top', { count: MATCHES });
  const context = await browser.newContext({
    viewport: on === 'phone' ? { width: 390, height: 844 } : { width: 1720, height: 1000 },
    serviceWorkers: 'block',
    storageState: leftBefore(origin),
  });
  const page = await context.newPage();
  await page.goto(`${origin}/top-offer`);
  await page.locator('wz-es-match-top').nth(19).waitFor();
  const longTasks = await page.evaluateHandle(() => {
    const durations: number[] = [];
    new PerformanceObserver((list) => {
      durations.push(...list.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
    return durations;
  });
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  // A locator would search the whole page each time, and be measured too.
  const shown = () => page.evaluate(() => document.getElementsByTagName('wz-es-match-top').length);
  // Above the question for consent.
  await page.mouse.move(on === 'phone' ? 200 : 700, 400);
  const until = Date.now() + 60_000;
  while ((await shown()) < MATCHES && Date.now() < until) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(50);
  }
  await page.waitForTimeout(500);
  const figures = { rows: await shown(), longest: Math.max(0, ...(await longTasks.jsonValue())) };
  await context.close();
  return figures;
}
