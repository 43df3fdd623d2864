/*
 * Times the page's main thread while a day's list of matches is narrowed by a typed letter or a
 * moved hour. It first opens the fuller of two days, then leaves an observer in the page that
 * gathers long tasks in one array, read from here through a handle. Before a key is pressed, the
 * list is scrolled out in full and the array emptied, so the next reading belongs to that key. The
 * worst readings over the turns are returned.
 */
import type { Browser, Page } from 'playwright-core';

const TURNS = 3;
const PAUSE = 1500;

export interface DayFigures {
  matches: number;
  /** Milliseconds of the longest task after each letter typed, and after each hour moved. */
  longestLetter: number;
  longestHour: number;
}

/** Narrows the fullest of the next days on a phone, all its rows in the page, the CPU throttled 4 times. */
export async function measureDayList(browser: Browser, origin: string): Promise<DayFigures> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    serviceWorkers: 'block',
  });
  const page = await context.newPage();
  await page.goto(`${origin}/timeline`);
  await page.locator('wz-es-match-top').first().waitFor();
  const matches = await openFullestDay(page);
  await page.getByRole('button', { name: 'Search' }).click();
  const field = page.getByRole('searchbox');
  await field.waitFor();

  const devtools = await context.newCDPSession(page);
  const throttle = (rate: number) => devtools.send('Emulation.setCPUThrottlingRate', { rate });
  const longTasks = await page.evaluateHandle(() => {
    const durations: number[] = [];
    new PerformanceObserver((list) => {
      durations.push(...list.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
    return durations;
  });
  // The observer keeps pushing to this same array, so splice empties it in place. After tasks of
  // 60 and 130 ms this gives 130, and the next call gives 0, not -Infinity, if nothing came since.
  const takeLongest = () => longTasks.evaluate((durations) => Math.max(0, ...durations.splice(0)));
  /** All rows stand before each change: that is when most of them go. */
  const longestAfter = async (key: string): Promise<number> => {
    // Full speed is for the scrolling alone; the throttle has to be back before the key is
    // pressed.
    await throttle(1);
    await scrollToEnd(page);
    await throttle(4);
    // Drops the tasks that scrolling caused, which would otherwise count for the key.
    await takeLongest();
    await page.keyboard.press(key);
    await page.waitForTimeout(PAUSE);
    return takeLongest();
  };

  let [longestLetter, longestHour] = [0, 0];
  for (let turn = 0; turn < TURNS; turn++) {
    await field.focus();
    // Arguments are evaluated from left to right, so Backspace takes away the letter just typed
    // and the next turn starts from the same text.
    longestLetter = Math.max(longestLetter, await longestAfter('a'), await longestAfter('Backspace'));
    await page.getByRole('slider').first().focus();
    longestHour = Math.max(longestHour, await longestAfter('ArrowRight'));
  }
  await context.close();
  return { matches, longestLetter, longestHour };
}

/** With all of its hours; how many matches it has. */
async function openFullestDay(page: Page): Promise<number> {
  const days = page.locator('wz-time-filter button');
  const counts: number[] = [];
  for (const day of [1, 2]) {
    // Waiting starts before the click, so that a quick reply is not missed.
    const reply = page.waitForResponse(/\/time\/mob/);
    await days.nth(day).click();
    const { esMatches } = (await (await reply).json()) as { esMatches: unknown[] };
    counts.push(esMatches.length);
  }
  const most = Math.max(...counts);
  // The buttons asked were 1 and 2, hence the offset: counts of 180 and 240 give index 1 and
  // button 2. On a tie the earlier day wins.
  await days.nth(1 + counts.indexOf(most)).click();
  await page.getByRole('slider').first().focus();
  for (let hour = 0; hour < 23; hour++) await page.keyboard.press('ArrowLeft');
  await page.locator('wz-es-match-top').nth(19).waitFor();
  return most;
}

/** Until no more rows join. */
async function scrollToEnd(page: Page): Promise<void> {
  await page.evaluate(async () => {
    const rows = document.getElementsByTagName('wz-es-match-top');
    let [count, since] = [0, performance.now()];
    while (performance.now() - since < 1000) {
      if (rows.length !== count) [count, since] = [rows.length, performance.now()];
      // Until a row exists, count is 0 and rows[-1] is undefined, which the optional call skips.
      rows[count - 1]?.scrollIntoView();
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  });
}
