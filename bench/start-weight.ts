import type { Browser } from 'playwright-core';

/** The least that a first visit may cost in script. A higher limit needs a reason, and ends at 300. */
export const START_LIMIT = 260;

/** kB of script (gzip) that a first visit on a phone downloads until 600 ms after the `load` event. */
export async function startWeight(browser: Browser, origin: string): Promise<number> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    serviceWorkers: 'block', // It starts later, see index.html.
  });
  const sizes: Promise<number>[] = [];
  context.on('requestfinished', (request) => {
    if (request.resourceType() !== 'script') return;
    sizes.push(request.sizes().then(({ responseBodySize }) => responseBodySize));
  });
  const page = await context.newPage();
  await page.goto(origin, { waitUntil: 'load' });
  await page.waitForTimeout(600);
  context.removeAllListeners('requestfinished');
  const bytes = await Promise.all(sizes);
  await context.close();
  return bytes.reduce((sum, size) => sum + size, 0) / 1000;
}
