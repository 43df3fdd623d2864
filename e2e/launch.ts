import { Browser, chromium } from 'playwright-core';

/** `CHROMIUM` names the browser; the commands of package.json find it. */
export const launchChromium = (more: string[] = []): Promise<Browser> =>
  chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--no-first-run',
      ...more,
    ],
  });
