import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect } from 'vitest';
import type { NewPlayer } from '../platform/people/accounts';
import { Platform, startPlatform } from '../platform/server';
import type { World } from '../platform/world';
import { launchChromium } from './launch';

const PHONE: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  isMobile: true,
  hasTouch: true,
};
const DESKTOP: BrowserContextOptions = { viewport: { width: 1720, height: 1000 } };

const QUARTER_HOUR = 900_000;

/** Matches kick off at each full quarter. The next ones wait, so that no match leaves the offer during a road. */
async function justAfterKickOff(port: number): Promise<Platform> {
  const platform = await startPlatform({ port, control: true });
  const { clock } = platform.world;
  clock.jump(QUARTER_HOUR - (clock.now() % QUARTER_HOUR));
  return platform;
}

interface Visit extends BrowserContextOptions {
  on?: 'phone' | 'desktop';
  /** Whether the visitor has accepted cookies before, so that nothing asks. */
  consent?: boolean;
  /** What the page's local storage holds from an earlier visit. */
  device?: Record<string, string>;
}

/**
 * A platform and a browser for one file of roads. Each road opens its own pages and makes its own
 * player, so no road sees what another one did.
 */
export class Road {
  private platform?: Platform;
  private browser?: Browser;
  private readonly errors: string[] = [];

  constructor() {
    beforeAll(async () => {
      [this.platform, this.browser] = await Promise.all([justAfterKickOff(0), launchChromium()]);
    });
    afterEach(async () => {
      await this.control('behave');
      await Promise.all((this.browser?.contexts() ?? []).map((context) => context.close()));
      expect(this.errors.splice(0)).toEqual([]);
    });
    afterAll(async () => {
      await this.browser?.close();
      await this.platform?.stop();
    });
  }

  get origin(): string {
    return this.started(this.platform).origin;
  }

  /** Everything that the platform held in memory is gone, accounts and sessions included. */
  async restart(): Promise<void> {
    const port = Number(new URL(this.origin).port);
    await this.platform?.stop();
    this.platform = await justAfterKickOff(port);
  }

  /** What the platform itself knows, to compare with. */
  get world(): World {
    return this.started(this.platform).world;
  }

  /** Opens an address of the client in a browser that has never been there, but for the cookies. */
  async open(
    path: string,
    { on = 'phone', consent = true, device = {}, ...options }: Visit = {},
  ): Promise<Page> {
    const size = on === 'phone' ? PHONE : DESKTOP;
    const accepted: Record<string, string> = consent
      ? { consent: JSON.stringify({ consent, expiration: '2999-01-01' }) }
      : {};
    const localStorage = Object.entries({ ...accepted, ...device }).map(([name, value]) => ({ name, value }));
    const context = await this.chromium.newContext({
      baseURL: this.origin,
      serviceWorkers: 'block',
      storageState: { cookies: [], origins: [{ origin: this.origin, localStorage }] },
      ...size,
      ...options,
    });
    // Before the test's own limit, so that a failure says what it waited for.
    context.setDefaultTimeout(12_000);
    const page = await context.newPage();
    page.on('pageerror', (error) => this.errors.push(error.message));
    await page.goto(path);
    return page;
  }

  /** The browser itself, for what needs more than a page of it. */
  get chromium(): Browser {
    return this.started(this.browser);
  }

  /** A new player; `address` signs in. */
  async player(details: NewPlayer = {}): Promise<{ address: string; username: string }> {
    return (await this.control('player', details)) as { address: string; username: string };
  }

  async control(command: string, details: object | null = {}): Promise<unknown> {
    const reply = await fetch(`${this.origin}/__control/${command}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(details),
    });
    if (!reply.ok) throw new Error(`The platform does not know how to ${command}: ${await reply.text()}`);
    return reply.json();
  }

  private started<T>(part: T | undefined): T {
    if (!part) throw new Error('Only a test can ask for this: the road has not been opened yet');
    return part;
  }
}
