import { mkdirSync } from 'node:fs';
import type { Browser, Page } from 'playwright-core';
import { afterEach, beforeEach, expect, TestContext } from 'vitest';
import { CommandName, Given, steer } from '../platform/control';
import type { NewPlayer } from '../platform/people/accounts';
import { Platform, startPlatform } from '../platform/server';
import type { World } from '../platform/world';
import { Devices, promotionClosed, Wish } from './devices';
import { HEADLESS_SHELL, launchChromium } from './launch';
import { stepBackBeforeLeaving } from './steps-back';

const QUARTER_HOUR = 900_000;

/** No road takes longer. */
const ROAD = 60_000;

const PICTURES = '.cache/failed-roads';

/** What all files share that run in the same process, one after the other. */
interface Site {
  platform: Platform;
  browser: Browser;
  devices: Devices;
}

/** By the browser that they are seen in. */
const sites = new Map<string | undefined, Promise<Site>>();

async function openSite(browserPath?: string): Promise<Site> {
  const [platform, browser] = await Promise.all([
    startPlatform({ port: 0, control: true }),
    // Pages of one context share a process, which saves time. A new tab of the same site can hang in it.
    launchChromium(browserPath ? ['--process-per-site'] : [], browserPath),
  ]);
  return { platform, browser, devices: new Devices(browser) };
}

/** Matches kick off at each full quarter. None may leave the offer during a road. */
function passKickOff({ clock }: World): void {
  const left = QUARTER_HOUR - (clock.now() % QUARTER_HOUR);
  if (left < ROAD) clock.jump(left);
}

interface Visit extends Wish {
  /** Whether the visitor has accepted cookies before, so that nothing asks. */
  consent?: boolean;
  /** Whether a promotion can greet. Else it has just been closed. */
  promotion?: boolean;
}

/**
 * A platform and a browser for roads. Each road opens its own pages and makes its own player, so no road
 * sees what another one did.
 */
export class Road {
  private site?: Site;
  private readonly errors: string[] = [];

  /** Pushes, the bet builder and pages that open a tab of this site need the whole browser. */
  constructor({ inWholeBrowser = false } = {}) {
    const browserPath = inWholeBrowser ? undefined : HEADLESS_SHELL();
    beforeEach(async () => {
      const site = sites.get(browserPath) ?? openSite(browserPath);
      sites.set(browserPath, site);
      this.site = await site;
      passKickOff(this.world);
    });
    afterEach(async ({ task }) => {
      const { devices } = this.opened;
      const errors = this.errors.splice(0);
      const hasFailed = task.result?.state === 'fail' || errors.length > 0;
      if (hasFailed) await this.takePictures(task);
      await devices.putBack(!hasFailed);
      await this.control('behave');
      expect(errors).toEqual([]);
    });
  }

  get origin(): string {
    return this.opened.platform.origin;
  }

  /** Everything that the platform held in memory is gone, accounts and sessions included. */
  async restart(): Promise<void> {
    const port = Number(new URL(this.origin).port);
    await this.opened.platform.stop();
    this.opened.platform = await startPlatform({ port, control: true });
    passKickOff(this.world);
  }

  /** What the platform itself knows, to compare with. */
  get world(): World {
    return this.opened.platform.world;
  }

  /** Opens an address of the client on a device that holds nothing, but for the cookies. */
  async open(path: string, { consent = true, promotion, device, ...wish }: Visit = {}): Promise<Page> {
    const accepted: Record<string, string> = consent
      ? { consent: JSON.stringify({ consent, expiration: '2999-01-01' }) }
      : {};
    const context = await this.opened.devices.take(this.origin, {
      ...wish,
      device: { ...accepted, ...(!promotion && promotionClosed()), ...device },
    });
    const page = await context.newPage();
    stepBackBeforeLeaving(page);
    page.on('pageerror', (error) => this.errors.push(error.message));
    await page.goto(path);
    return page;
  }

  /** The browser itself, for what needs more than a page of it. */
  get chromium(): Browser {
    return this.opened.browser;
  }

  /** A new player; `address` signs in. */
  player(details: NewPlayer = {}): Promise<{ address: string; username: string }> {
    return this.control('player', details);
  }

  control<Name extends CommandName>(name: Name, ...given: Given<Name>): ReturnType<typeof steer<Name>> {
    return steer(this.origin, name, ...given);
  }

  /** Of every page as the road has left it. */
  private async takePictures({ name }: TestContext['task']): Promise<void> {
    mkdirSync(PICTURES, { recursive: true });
    const file = `${PICTURES}/${name.replace(/\W+/g, '-').slice(0, 80)}`;
    for (const [index, page] of this.opened.devices.pages().entries()) {
      const path = `${file}-${index + 1}.png`;
      const taken = page.screenshot({ path, timeout: 5000 }).then(
        () => path,
        () => 'no picture',
      );
      console.error(`"${name}" failed on ${page.url()}: ${await taken}`);
    }
  }

  private get opened(): Site {
    if (!this.site) throw new Error('Only a test can ask for this: the road has not been opened yet');
    return this.site;
  }
}
