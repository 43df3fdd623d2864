/*
 * Opens the top offer in its own browser context beside a stored slip of 19 matches and measures
 * how smoothly the page keeps up. Three phases run one after the other on the same throttled page:
 * listening to live odds, tapping one odd, then tapping variants. Each phase is work handed to
 * longestTask, which pairs its result with the longest task the page reported meanwhile. The work
 * itself runs inside the page, so constants reach it as arguments of evaluate.
 */
import type { Browser, Page } from 'playwright-core';
import { leftBefore } from '../e2e/devices';
import { storedSlip } from '../e2e/slip-on-device';
import type { Platform } from '../platform/server';

export const TAPS = 20;
/**
 * Milliseconds that countLiveOdds listens, which makes the live phase take half a minute.
 */
const LISTENS = 30_000;

export interface SlipFigures {
  /** Milliseconds of the longest task while odds and variants were tapped, and while live odds came in. */
  longestTap: number;
  longestVariant: number;
  longestLive: number;
  /** How many taps showed in the next frame. */
  inNextFrame: number;
  /** The most odd buttons that a tap has redrawn. */
  redrawn: number;
  liveOdds: number;
}

/** Taps odds beside a large slip, five of its matches live, the CPU throttled 4 times. */
export async function measureSlipView(browser: Browser, { origin, world }: Platform): Promise<SlipFigures> {
  const context = await browser.newContext({
    viewport: { width: 1720, height: 1000 },
    serviceWorkers: 'block',
    storageState: leftBefore(origin, storedSlip(world, { live: 5, ahead: 14, isLarge: true })),
  });
  // The twentieth match of the offer and the nineteenth of the slip (5 live and 14 ahead) must be
  // there before anything is timed. Throttling starts after that, so loading runs at full speed
  // and stays out of the figures.
  const page = await context.newPage();
  await page.goto(`${origin}/top-offer`);
  await page.locator('wz-es-match-top').nth(19).waitFor();
  await page.locator('wz-ticket-match').nth(18).waitFor();
  await page.waitForTimeout(3000);
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const live = await longestTask(page, () => countLiveOdds(page));
  const taps = await longestTask(page, () => tapOdds(page));
  const variants = await longestTask(page, () => tapVariants(page));
  await context.close();
  return {
    longestTap: taps.longest,
    longestVariant: variants.longest,
    longestLive: live.longest,
    liveOdds: live.result,
    ...taps.result,
  };
}

async function longestTask<T>(page: Page, work: () => Promise<T>): Promise<{ longest: number; result: T }> {
  // The handle keeps the array alive in the page, where the observer goes on filling it during the
  // work. Browsers report a long task from 50 ms on, so 0 means that none was that long; without
  // the 0, Math.max of an empty list would give -Infinity.
  const tasks = await page.evaluateHandle(() => {
    const durations: number[] = [];
    new PerformanceObserver((list) => {
      durations.push(...list.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
    return durations;
  });
  const result = await work();
  return { longest: Math.max(0, ...(await tasks.jsonValue())), result };
}

const countLiveOdds = (page: Page): Promise<number> =>
  page.evaluate(async (time) => {
    let changes = 0;
    const observer = new MutationObserver((records) => (changes += records.length));
    for (const odd of document.querySelectorAll('wz-ticket-odd'))
      observer.observe(odd, { characterData: true, subtree: true });
    await new Promise((resolve) => setTimeout(resolve, time));
    observer.disconnect();
    return changes;
  }, LISTENS);

const tapOdds = (page: Page): Promise<{ inNextFrame: number; redrawn: number }> =>
  page.evaluate(async (taps) => {
    const button = document.querySelector<HTMLElement>('wz-es-match-top:nth-of-type(3) wz-odd button');
    // A set, so a node that changes several times after one tap counts once.
    const redrawn = new Set<Node>();
    const observer = new MutationObserver((records) => {
      for (const { target } of records) redrawn.add(target);
    });
    for (const odd of document.querySelectorAll('wz-odd'))
      observer.observe(odd, { attributes: true, characterData: true, childList: true, subtree: true });
    let [inNextFrame, most] = [0, 0];
    for (let tap = 0; tap < taps; tap++) {
      const before = button?.ariaPressed;
      redrawn.clear();
      button?.click();
      // The callback runs before the next paint, so a state that has changed by then is seen in
      // that frame. The 300 ms below let later redrawing count for this tap and not for the next.
      await new Promise((resolve) => requestAnimationFrame(resolve));
      inNextFrame += Number(button?.ariaPressed !== before);
      await new Promise((resolve) => setTimeout(resolve, 300));
      most = Math.max(most, redrawn.size);
    }
    return { inNextFrame, redrawn: most };
  }, TAPS);

const tapVariants = (page: Page): Promise<void> =>
  page.evaluate(async (taps) => {
    const variants = document.querySelectorAll<HTMLElement>('wz-content-ticket ion-checkbox');
    // Fewer variants than TAPS simply means fewer clicks.
    for (const variant of [...variants].slice(0, taps)) {
      variant.click();
      await new Promise((resolve) => setTimeout(resolve, 300));
    }
  }, TAPS);
