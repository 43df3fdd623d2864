import { findChromium } from '../scripts/chromium.mjs';
import { launchChromium } from '../e2e/launch';
import { startPlatform } from '../platform/server';
import { START_LIMIT, startWeight } from './start-weight';

process.env.CHROMIUM = findChromium();
const [platform, browser] = await Promise.all([startPlatform({ port: 0 }), launchChromium()]);

const weight = await startWeight(browser, platform.origin);
console.log(`First visit, script until 600 ms after load: ${weight.toFixed(0)} kB of ${START_LIMIT} kB`);

await browser.close();
await platform.stop();
