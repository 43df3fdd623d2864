import type { Browser, Request } from 'playwright-core';
import { leftBefore } from '../e2e/devices';

/** What a first visit may cost in script. A higher limit needs a reason, and ends at 300. */
export const START_LIMIT = 250;

/** kB of script (gzip) that a first visit on a phone downloads until 600 ms after the `load` event. */
export async function startWeight(browser: Browser, origin: string): Promise<number> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    extraHTTPHeaders: { 'accept-encoding': 'gzip' }, // Or the browser would ask for something denser.
    serviceWorkers: 'block', // It starts later, see index.html.
    storageState: leftBefore(origin),
  });
  const scripts: Request[] = [];
  context.on('requestfinished', (request) => {
    if (request.resourceType() === 'script') scripts.push(request);
  });
  const page = await context.newPage();
  await page.goto(origin, { waitUntil: 'load' });
  await page.waitForTimeout(600);
  // By the page's own times: on a busy machine we may hear of the event later than the page.
  const loaded = await page.evaluate(() => {
    const [{ loadEventStart }] = performance.getEntriesByType('navigation') as [PerformanceNavigationTiming];
    return performance.timeOrigin + loadEventStart;
  });
  const counted = scripts.filter((script) => script.timing().startTime <= loaded + 600);
  const sizes = await Promise.all(counted.map((script) => script.sizes()));
  await context.close();
  return sizes.reduce((sum, { responseBodySize }) => sum + responseBodySize, 0) / 1000;
}
