import type { Browser, Page } from 'playwright-core';
import { leftBefore } from '../e2e/devices';
import { steer } from '../platform/control';

const GAMES = 2000;
const PAUSE = 1500;
/** Milliseconds until a slow phone has nothing more to do for the home page. */
const CALM = 12_000;
const CONFIGURATIONS = [
  '/zorb/getCasinoHomeRoomsConfigForMobileAppResourceId.json',
  '/zorb/getDeskLobbyHomeConfiguration.json',
];

/** Milliseconds of the longest task after each. */
export interface CasinoFigures {
  games: number;
  scrolling: number;
  room: number;
  name: number;
  /** When the configuration of the casino arrives on the home page. */
  home: number;
}

/** A lobby of 2,000 games, and what their configuration costs who only bets, the CPU throttled 4 times. */
export async function measureCasino(
  browser: Browser,
  origin: string,
  on: 'phone' | 'desktop',
): Promise<CasinoFigures> {
  await steer(origin, 'games', { count: GAMES });
  const open = async (): Promise<Page> => {
    const context = await browser.newContext({
      viewport: on === 'phone' ? { width: 390, height: 844 } : { width: 1720, height: 1000 },
      serviceWorkers: 'block',
      storageState: leftBefore(origin),
    });
    return context.newPage();
  };

  const page = await open();
  await page.goto(`${origin}/casino-lobby/classic/SLOTS`);
  await page.locator('wz-casino-game').nth(20).waitFor();
  await page.waitForTimeout(PAUSE);
  const takeLongest = await watchTasks(page);
  await throttle(page);

  const takeAfter = async (act: () => Promise<unknown>): Promise<number> => {
    await takeLongest();
    await act();
    await page.waitForTimeout(PAUSE);
    return takeLongest();
  };
  const choose = (room: string) => () => page.getByRole('button', { name: room, exact: true }).click();
  const firstRoom = await takeAfter(choose('All games'));
  const scrolling = await takeAfter(() => scrollToEnd(page));
  // The last block may not be full, and those far away are empty.
  const games = 21 * (await page.locator('wz-game-block').count());
  const room = Math.max(
    firstRoom,
    await takeAfter(choose('New games')),
    await takeAfter(choose('All games')),
  );
  if (on === 'phone') await page.getByRole('button', { name: 'Search' }).first().click();
  await page.getByRole('searchbox').focus();
  const name = await takeAfter(() => page.keyboard.type('velvet', { delay: 100 }));
  await page.context().close();

  const home = await homeWithCasino(await open(), origin);
  await steer(origin, 'behave');
  return { games, scrolling, room, name, home };
}

/** The configuration comes when the home page stands, so that no other work is taken for its own. */
async function homeWithCasino(page: Page, origin: string): Promise<number> {
  for (const path of CONFIGURATIONS) await steer(origin, 'interfere', { path, delay: CALM });
  const isConfiguration = (message: { url: () => string }) =>
    CONFIGURATIONS.some((path) => message.url().includes(path));
  const request = page.waitForRequest(isConfiguration);
  const response = page.waitForResponse(isConfiguration);
  await page.goto(`${origin}/home`);
  await request;
  await throttle(page);
  await page.waitForTimeout(CALM - PAUSE);
  const takeLongest = await watchTasks(page);
  await (await response).finished();
  await page.waitForTimeout(2 * PAUSE);
  const longest = await takeLongest();
  await page.context().close();
  return longest;
}

async function throttle(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}

/** Gives the longest task since it was asked for the last time; 0 when all took less than 50 ms. */
async function watchTasks(page: Page): Promise<() => Promise<number>> {
  const longTasks = await page.evaluateHandle(() => {
    const durations: number[] = [];
    new PerformanceObserver((list) => {
      durations.push(...list.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
    return durations;
  });
  return () => longTasks.evaluate((durations) => Math.max(0, ...durations.splice(0)));
}

/** Until no more games join. */
async function scrollToEnd(page: Page): Promise<void> {
  const height = () =>
    page.evaluate(() => document.querySelector('wz-game-grid')?.getBoundingClientRect().height ?? 0);
  await page.mouse.move(200, 500);
  let [before, since] = [0, Date.now()];
  while (Date.now() - since < 1500) {
    await page.mouse.wheel(0, 900);
    await page.waitForTimeout(50);
    const now = await height();
    if (now !== before) [before, since] = [now, Date.now()];
  }
}
