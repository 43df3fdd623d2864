/*
 * Runs the benchmarks one after another in a single browser and prints their figures as a report.
 * The limits are just part of the printed text: nothing here compares them with the figures or
 * stops when one is passed. One platform is started at the top and handed on, mostly as its
 * origin, while the live page and live match measurements start platforms of their own. Browser
 * and platform stay open until the last measurement is done.
 */
import { findChromium } from '../scripts/chromium.mjs';
import { launchChromium } from '../e2e/launch';
import { startPlatform } from '../platform/server';
import { measureCasino } from './casino';
import { measureDayList } from './day-list';
import { measureFirstPicture } from './first-picture';
import { measureLongList } from './long-list';
import { measureLiveMatch } from './live-match';
import { measureLivePage } from './live-page';
import { measureLiveStore } from './live-store';
import { measureSlip } from './slip';
import { measureSlipView, TAPS } from './slip-view';
import { START_LIMIT, startWeight } from './start-weight';

process.env.CHROMIUM = findChromium();
/**
 * Port 0 lets the system pick a free port, so the address has to be read from platform.origin.
 */
const [platform, browser] = await Promise.all([startPlatform({ port: 0, control: true }), launchChromium()]);

const weight = await startWeight(browser, platform.origin);
console.log(`First visit, script until 600 ms after load: ${weight.toFixed(0)} kB of ${START_LIMIT} kB`);

/**
 * The picture, the files and the rounds come from the one visit whose odds time was the median of
 * five, so they belong together; the best time is from another run or equal to it.
 */
const { picture, odds, files, rounds } = await measureFirstPicture(browser, platform.origin);
/**
 * Rounds to a tenth: 2460 ms and 2540 ms both read 2.5 s, so a figure that looks equal to the
 * limit may lie slightly above it.
 */
const seconds = (time: number): string => `${(time / 1000).toFixed(1)} s`;
console.log(
  `First visit on a slow phone: rows in waiting after ${seconds(picture)}, odds after ${seconds(odds.median)}` +
    ` (best ${seconds(odds.best)}), limit 2.5 s`,
);
// The rounds for the odds read NaN when no request for the first list had ended by the time the
// odds showed.
console.log(
  `  rounds of requests: ${rounds.scripts} for the scripts, ${rounds.data} for the odds beside them`,
);
// These are the requests that had ended when the first odds showed, in the order they were sent,
// with their size as transferred.
for (const { name, kB } of files) console.log(`  ${kB.toFixed(1).padStart(6)} kB  ${name}`);

for (const on of ['phone', 'desktop'] as const) {
  const { rows, longest } = await measureLongList(browser, platform.origin, on);
  // Scrolling gives up after a minute, so fewer than 400 rows here means that the longest task
  // covers just a part of the list.
  console.log(
    `Scrolling through ${rows} matches (${on}), CPU throttled 4 times: longest task ${longest} ms, limit 100 ms`,
  );
}

for (const on of ['phone', 'desktop'] as const) {
  const casino = await measureCasino(browser, platform.origin, on);
  // The number of games is counted in blocks of 21, so it can exceed the 2,000 asked for: 96
  // blocks read as 2016.
  console.log(
    `A lobby of ${casino.games} games (${on}), CPU throttled 4 times. Longest task in ms, limit 50:`,
  );
  console.log(
    `  scrolling to the last game ${casino.scrolling}, another room ${casino.room}, a name typed ${casino.name}`,
  );
  console.log(`  the home page when the casino's rooms arrive ${casino.home}`);
}

const { matches, longestLetter, longestHour } = await measureDayList(browser, platform.origin);
console.log(`Narrowing a day of ${matches} matches, CPU throttled 4 times:`);
console.log(
  `  longest task after a letter ${longestLetter} ms, after an hour ${longestHour} ms, limit 100 ms`,
);

const { initRatio, longTasks, heap } = await measureLiveStore(browser);
const [before, after] = heap.map((size) => `${size.toFixed(1)} MB`);
console.log(`Live init against reading its text alone: ${initRatio.toFixed(2)} times, limit 2`);
console.log(
  `A minute of 5,000 odd changes a second, CPU throttled 4 times: ${longTasks.length} tasks over 50 ms`,
);
console.log(`Heap before and after it: ${before}, ${after}`);

for (const on of ['phone', 'desktop'] as const) {
  const live = await measureLivePage(browser, on);
  // Long tasks per hundred messages: a minute at ten a second is 600 messages, so 6 long tasks
  // give 1.0, exactly the limit.
  const overLimit = (live.longTasks.length * 100) / live.messages;
  const heaps = live.heap.map((size) => `${size.toFixed(1)} MB`).join(', ');
  console.log(`The same odds on ${live.rows} live rows (${on}), CPU throttled 4 times:`);
  console.log(
    `  ${overLimit.toFixed(1)} of 100 messages cause a task over 50 ms, limit 1;` +
      ` the longest takes ${Math.max(0, ...live.longTasks)} ms, limit 100 ms`,
  );
  console.log(`  ${live.redrawn} texts and marks of odds redrawn, ${live.redrawnAlike} of them without need`);
  // Taken from the page before the odds began to flow, so it shares no task with the figures
  // above.
  console.log(`  rows that join while scrolling: longest task ${live.longestJoin} ms, limit 100 ms`);
  console.log(`  heap before and after: ${heaps}`);
}

const liveMatch = await measureLiveMatch(browser);
/**
 * Without the comparison, sort would order numbers as text and put 120 before 60. It sorts the
 * given array in place, so the order of the visits or goals is lost.
 */
const inOrder = (tasks: number[]): string => tasks.sort((one, other) => one - other).join(', ');
console.log(
  `A live match with ${liveMatch.markets} markets (phone), CPU throttled 4 times. Longest tasks in ms,`,
);
console.log('  of a few tries, where 0 is under 50 and a busy machine makes most of them longer:');
// One value for each of five visits, whereas the two lines below hold five goals played in the
// first visit.
console.log(`  opening it: ${inOrder(liveMatch.openings)}, limit 100`);
console.log(`  a goal shuts every odd: ${inOrder(liveMatch.shuts)}, limit 50`);
console.log(`  all odds come back changed: ${inOrder(liveMatch.changes)}, limit 50`);
// Counts distinct odds that were written to, so several writes to the same one count once.
console.log(`  odds redrawn when one has changed: ${liveMatch.redrawnForOne}`);

const { recompute, stringify, edit } = await measureSlip(browser);
// Below 1, recomputing the totals took less time than writing the slip as JSON, which makes the
// figure depend less on the speed of the machine.
console.log(
  `Totals of a large slip against writing it as JSON: ${(recompute / stringify).toFixed(2)} times, limit 1`,
);
console.log(`A live odd on it, stored too, CPU throttled 4 times: ${edit.toFixed(1)} ms, limit 50 ms`);

const { longestTap, longestVariant, longestLive, liveOdds, inNextFrame, redrawn } = await measureSlipView(
  browser,
  platform,
);
console.log('Beside a slip of 20 matches with every variant, CPU throttled 4 times:');
console.log(
  `  taps on odds: longest task ${longestTap} ms, limit 50 ms; ${inNextFrame} of ${TAPS} show in the next frame`,
);
console.log(`  taps on variants: longest task ${longestVariant} ms, limit 50 ms`);
console.log(`  odd buttons that a tap redraws: ${redrawn}`);
console.log(`  ${liveOdds} live odds: longest task ${longestLive} ms, limit 50 ms`);

// The browser goes first, so that no page is left open when its server stops.
await browser.close();
await platform.stop();
