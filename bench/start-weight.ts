import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright-core';

/** The least that a first visit may cost in script. A higher limit needs a reason, and ends at 300. */
export const START_LIMIT = 260;

/** Fetched by the browser itself, so the page does not see their sizes. */
const WORKER_SCRIPTS = ['combined-sw.js', 'ngsw-worker.js'];

/** kB of script (gzip) that a first visit on a phone downloads until 600 ms after the `load` event. */
export async function startWeight(browser: Browser, origin: string): Promise<number> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    serviceWorkers: 'block',
  });
  const sizes: Promise<number>[] = WORKER_SCRIPTS.map(async (name) => {
    const reply = await fetch(`${origin}/${name}`);
    return gzipSync(await reply.arrayBuffer()).length;
  });
  context.on('requestfinished', (request) => {
    if (request.resourceType() !== 'script') return;
    sizes.push(request.sizes().then(({ responseBodySize }) => responseBodySize));
  });
  const page = await context.newPage();
  await page.goto(origin, { waitUntil: 'load' });
  await page.waitForTimeout(600);
  const bytes = await Promise.all(sizes);
  await context.close();
  return bytes.reduce((sum, size) => sum + size, 0) / 1000;
}
