import { build } from 'esbuild';
import type { Browser } from 'playwright-core';
import { recordFrames } from './live-frames';
import type { liveBench as LiveBench } from './live-store.page';

declare const liveBench: typeof LiveBench;

/** A minute and the clean-up that follows it. */
const SECONDS = 65;
const MB = 1_000_000;

export interface LiveFigures {
  /** Inflating, parsing and applying a full init, against inflating and parsing alone. */
  initRatio: number;
  /** Milliseconds of each task over 50 ms under 5,000 odd changes a second. */
  longTasks: number[];
  /** MB after collection, before and after those changes. */
  heap: [before: number, after: number];
}

export async function measureLiveStore(browser: Browser): Promise<LiveFigures> {
  const bundle = await build({
    entryPoints: ['bench/live-store.page.ts'],
    bundle: true,
    write: false,
    format: 'iife',
    minify: true,
    target: 'es2022',
  });
  const page = await browser.newPage();
  await page.addScriptTag({ content: bundle.outputFiles[0]?.text ?? '' });
  const { init, changes } = recordFrames();
  const initRatio = await page.evaluate((frame) => liveBench.initRatio(frame), init);

  const devtools = await page.context().newCDPSession(page);
  const heapUsed = async (): Promise<number> => {
    await devtools.send('HeapProfiler.collectGarbage');
    return (await devtools.send('Runtime.getHeapUsage')).usedSize / MB;
  };
  await page.evaluate(() => {
    liveBench.showRows();
  });
  const receive = (seconds: number) =>
    page.evaluate(([frames, duration]) => liveBench.receive(frames, duration), [changes, seconds] as const);
  await receive(2); // Lines and code that the first changes bring are no leak.
  const before = await heapUsed();
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const { longTasks } = await receive(SECONDS);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const after = await heapUsed();
  await page.close();
  return { initRatio, longTasks, heap: [before, after] };
}
