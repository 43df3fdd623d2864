import { Browser, chromium } from 'playwright-core';

/** The commands of package.json find the browsers. */
const CHROMIUM = (): string => process.env.CHROMIUM ?? '/usr/bin/chromium';
/** One without windows, which does half the work, or else the same. */
export const HEADLESS_SHELL = (): string => process.env.HEADLESS_SHELL ?? CHROMIUM();

export const launchChromium = (more: string[] = [], executablePath = CHROMIUM()): Promise<Browser> =>
  chromium.launch({
    executablePath,
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--no-first-run',
      ...more,
    ],
  });
