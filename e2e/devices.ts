import type { Browser, BrowserContext, BrowserContextOptions, CDPSession, Page } from 'playwright-core';

const PHONE: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  isMobile: true,
  hasTouch: true,
};
const DESKTOP: BrowserContextOptions = { viewport: { width: 1720, height: 1000 } };

type Size = 'phone' | 'desktop';

export interface Wish extends BrowserContextOptions {
  on?: Size;
  /** What the page's local storage holds from an earlier visit. */
  device?: Record<string, string>;
  /** The browser has nothing of the client in its caches. */
  isFirstVisit?: boolean;
}

/** What the device holds when the promotion at the start has just been closed. */
export const promotionClosed = (): Record<string, string> => ({
  '__zorb-mobile/_ionickv/imageLastShowingTime': String(Date.now()),
});

/** The same for a context of one's own, with what else an earlier visit has left. */
export const leftBefore = (
  origin: string,
  device: Record<string, string> = {},
): BrowserContextOptions['storageState'] => ({
  cookies: [],
  origins: [
    {
      origin,
      localStorage: Object.entries({ ...promotionClosed(), ...device }).map(([name, value]) => ({
        name,
        value,
      })),
    },
  ],
});

interface Device {
  context: BrowserContext;
  /** Stays open on a picture of the site, so that the browser keeps the process and the compiled client. */
  doorstep: Page;
  devtools: CDPSession;
  /** Null when no other road can use it. */
  size: Size | null;
}

/**
 * Browser contexts that outlive their roads. What a visit leaves on the device goes before the next one; the
 * client stays downloaded and compiled, which makes a start three times as cheap.
 */
export class Devices {
  private idle: Device[] = [];
  private used: Device[] = [];

  constructor(private readonly browser: Browser) {}

  async take(origin: string, wish: Wish): Promise<BrowserContext> {
    const { on = 'phone', device: stored = {}, isFirstVisit = false, ...options } = wish;
    const isOwn = isFirstVisit || Object.keys(options).length > 0;
    const known = isOwn ? undefined : this.idle.find(({ size }) => size === on);
    this.idle = this.idle.filter((device) => device !== known);
    const device = known ?? (await this.open(origin, isOwn ? null : on, { ...sizes[on], ...options }));
    this.used.push(device);

    const { context, doorstep, devtools } = device;
    await context.clearCookies();
    const storageTypes = 'indexeddb,cache_storage,service_workers';
    await devtools.send('Storage.clearDataForOrigin', { origin, storageTypes });
    await doorstep.evaluate((entries) => {
      localStorage.clear();
      for (const [name, value] of Object.entries(entries)) localStorage.setItem(name, value);
    }, stored);
    return context;
  }

  /** Every page that a road has open. */
  pages(): Page[] {
    return this.used.flatMap(({ context, doorstep }) => context.pages().filter((page) => page !== doorstep));
  }

  /** Ends a road. What it may have left in a bad state isn't used again. */
  async putBack(isSound: boolean): Promise<void> {
    const used = this.used.splice(0);
    await Promise.all(
      used.map(async (device) => {
        if (isSound && device.size && (await isClean(device))) this.idle.push(device);
        else await device.context.close();
      }),
    );
  }

  private async open(origin: string, size: Size | null, options: BrowserContextOptions): Promise<Device> {
    const context = await this.browser.newContext({ baseURL: origin, serviceWorkers: 'block', ...options });
    // Before the test's own limit, so that a failure says what it waited for.
    context.setDefaultTimeout(12_000);
    const doorstep = await context.newPage();
    await doorstep.goto('/assets/logo.svg');
    return { context, doorstep, devtools: await context.newCDPSession(doorstep), size };
  }
}

const sizes = { phone: PHONE, desktop: DESKTOP };

/** Closes the pages of a road. False when it has moved the clock, which nothing sets right again. */
async function isClean({ context, doorstep }: Device): Promise<boolean> {
  const pages = context.pages().filter((page) => page !== doorstep);
  await Promise.all(pages.map((page) => page.close()));
  await context.setOffline(false);
  return doorstep.evaluate(() => Function.prototype.toString.call(Date).includes('[native code]'));
}
