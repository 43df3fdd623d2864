import { build } from 'esbuild';
import type { Browser } from 'playwright-core';
import type { slipBench as SlipBench } from './slip.page';

declare const slipBench: typeof SlipBench;

/** Works out a slip of 20 matches with three tips each and every variant played, CPU throttled 4 times. */
export async function measureSlip(browser: Browser): Promise<ReturnType<typeof SlipBench.run>> {
  const bundle = await build({
    entryPoints: ['bench/slip.page.ts'],
    bundle: true,
    write: false,
    format: 'iife',
    minify: true,
    target: 'es2022',
  });
  const page = await browser.newPage();
  await page.addScriptTag({ content: bundle.outputFiles[0]?.text ?? '' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const figures = await page.evaluate(() => slipBench.run());
  await page.close();
  return figures;
}
