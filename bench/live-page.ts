import type { Browser, Page } from 'playwright-core';
import { leftBefore } from '../e2e/devices';
import { startPlatform } from '../platform/server';
import { observeOdds, takeFigures } from './drawn-odds';
import { recordOdds, RUNNING } from './live-frames';

const ROWS = 150;
const SECONDS = 60;
const MESSAGES_PER_SECOND = 10;
const MB = 1_000_000;

export interface LivePageFigures {
  rows: number;
  /** Milliseconds of the longest task while the rows joined the page. */
  longestJoin: number;
  messages: number;
  /** Milliseconds of each task over 50 ms while odds changed. */
  longTasks: number[];
  /** Texts and marks of odds that were written, and those of them that say the same as before. */
  redrawn: number;
  redrawnAlike: number;
  /** MB after collection, before and after those changes. */
  heap: [before: number, after: number];
}

/** A minute of 5,000 odd changes a second beside 150 live rows, over the real socket, the CPU throttled 4 times. */
export async function measureLivePage(
  browser: Browser,
  on: 'phone' | 'desktop',
  address = '/live-offer',
): Promise<LivePageFigures> {
  const platform = await startPlatform({ port: 0 });
  const { origin, world } = platform;
  world.live.run(RUNNING);
  const changes = recordOdds(world);
  // From here on only what was recorded changes.
  world.clock.stop();

  const context = await browser.newContext({
    viewport: on === 'phone' ? { width: 390, height: 844 } : { width: 1720, height: 1000 },
    serviceWorkers: 'block',
    storageState: leftBefore(origin),
  });
  const page = await context.newPage();
  await page.goto(origin + address);
  await page.locator('wz-live-match').nth(9).waitFor();
  await page.evaluate(observeOdds);
  const devtools = await context.newCDPSession(page);
  const throttle = (rate: number) => devtools.send('Emulation.setCPUThrottlingRate', { rate });
  const heapUsed = async (): Promise<number> => {
    await devtools.send('HeapProfiler.collectGarbage');
    return (await devtools.send('Runtime.getHeapUsage')).usedSize / MB;
  };

  await throttle(4);
  const rows = await scrollToEnd(page, on);
  const { longTasks: joins } = await page.evaluate(takeFigures);
  const play = async (seconds: number): Promise<number> => {
    const count = seconds * MESSAGES_PER_SECOND;
    const start = performance.now();
    for (let sent = 0; sent < count; sent++) {
      const message = changes[sent % changes.length];
      if (message) world.broker.send('/exchange/ZORB_ALL/#', message);
      const next = start + ((sent + 1) * 1000) / MESSAGES_PER_SECOND;
      await new Promise((resolve) => setTimeout(resolve, next - performance.now()));
    }
    return count;
  };
  await play(5); // Lines and code that the first changes bring are no leak.
  const before = await heapUsed();
  await page.evaluate(takeFigures);
  const messages = await play(SECONDS);
  const figures = await page.evaluate(takeFigures);
  const after = await heapUsed();
  await context.close();
  await platform.stop();
  return { rows, longestJoin: Math.max(0, ...joins), messages, ...figures, heap: [before, after] };
}

async function scrollToEnd(page: Page, on: 'phone' | 'desktop'): Promise<number> {
  // A locator would search the whole page each time, and be measured too.
  const shown = () => page.evaluate(() => document.getElementsByTagName('wz-live-match').length);
  // Above the question for consent.
  await page.mouse.move(on === 'phone' ? 200 : 700, 400);
  const until = Date.now() + 60_000;
  while ((await shown()) < ROWS && Date.now() < until) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(50);
  }
  await page.waitForTimeout(500);
  return shown();
}
