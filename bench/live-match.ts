import type { Browser, Page } from 'playwright-core';
import { leftBefore } from '../e2e/devices';
import type { WireBet, WireHeader } from '../src/app/live/store/wire-records';
import { startPlatform } from '../platform/server';
import { messageOf } from '../platform/socket/messages';
import type { World } from '../platform/world';
import { observeOdds, takeFigures } from './drawn-odds';

const VISITS = 5;
const GOALS = 5;
const HOUR = 3_600_000;

export interface LiveMatchFigures {
  markets: number;
  /** Milliseconds of the longest task of each visit, from the tap on the row until all markets stand. */
  openings: number[];
  /** The same for each goal: as it shuts every odd, and as all come back with another value. */
  shuts: number[];
  changes: number[];
  /** How many odds the page redraws when one has changed. */
  redrawnForOne: number;
}

/** A football match with all its markets on a phone, the CPU throttled 4 times. */
export async function measureLiveMatch(browser: Browser): Promise<LiveMatchFigures> {
  const platform = await startPlatform({ port: 0 });
  const { origin, world } = platform;
  // All have just begun, so that no market has been decided.
  world.live.run(0);
  world.live.run(30);
  const match = new SteeredMatch(world);
  const address = `/live-match/${match.code}`;
  // From here on only what is sent here changes.
  world.clock.stop();

  const figures = { markets: 0, openings: [], shuts: [], changes: [], redrawnForOne: 0 } as LiveMatchFigures;
  for (let visit = 0; visit < VISITS; visit++) {
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      serviceWorkers: 'block',
      storageState: leftBefore(origin),
    });
    const page = await context.newPage();
    await page.goto(`${origin}/live-offer`);
    await page.locator(`wz-live-offer a[href="${address}"]`).waitFor();
    await page.waitForTimeout(2000); // What the start has put off.
    await page.evaluate(observeOdds);
    const devtools = await context.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

    const longest = async (): Promise<number> => {
      await page.waitForTimeout(1000);
      return Math.max(0, ...(await page.evaluate(takeFigures)).longTasks);
    };
    // A locator would bring its own script into the page, and be measured too.
    await page.evaluate((address) => {
      document.querySelector<HTMLElement>(`wz-live-offer a[href="${address}"]`)?.click();
    }, address);
    figures.markets = await scrollToEnd(page);
    figures.openings.push(await longest());
    if (visit > 0) {
      await context.close();
      continue;
    }
    for (let goal = 0; goal < GOALS; goal++) {
      match.stop();
      figures.shuts.push(await longest());
      match.goOn();
      figures.changes.push(await longest());
    }
    await page.mouse.wheel(0, -100_000);
    await page.waitForTimeout(3500); // Until no odd says any more where it went.
    await page.evaluate(takeFigures);
    match.changeOne();
    await page.waitForTimeout(1000);
    figures.redrawnForOne = (await page.evaluate(takeFigures)).buttons;
    await context.close();
  }
  await platform.stop();
  return figures;
}

async function scrollToEnd(page: Page): Promise<number> {
  const shown = () => page.evaluate(() => document.getElementsByTagName('wz-market-card').length);
  const hasMore = () =>
    page.evaluate(() => document.querySelector('wz-live-bets-special wz-list-end') !== null);
  await page.mouse.move(200, 400);
  let [before, now] = [-1, 0];
  while (now === 0 || now > before || (await hasMore())) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(200);
    [before, now] = [now, await shown()];
  }
  return now;
}

/** The running football match with the most markets. */
class SteeredMatch {
  private readonly header: WireHeader;
  private readonly bets: WireBet[];
  /** Later than what a client holds: it drops what is older. */
  private time: number;

  constructor(private readonly world: World) {
    const { liveHeaders, liveBets } = world.live.init();
    const betsOf = ({ mc }: WireHeader): WireBet[] =>
      Object.values(liveBets ?? {}).filter((bet) => bet.mc === mc);
    const [header] = Object.values(liveHeaders ?? {})
      .filter(({ s }) => s === 'S')
      .sort((one, other) => betsOf(other).length - betsOf(one).length);
    if (!header) throw new Error('No football match is running');
    this.header = header;
    this.bets = betsOf(header);
    this.time = world.clock.now() + HOUR;
  }

  get code(): number {
    return this.header.mc;
  }

  stop(): void {
    this.send('LIVE_HEADERS', [{ ...this.header, ls: 'STOPPED' }]);
    this.send(
      'LIVE_BETS',
      this.bets.map((bet) => ({ ...bet, d: true })),
    );
  }

  /** Every odd comes back with another value. */
  goOn(): void {
    for (const bet of this.bets) for (const odd of Object.values(bet.om)) odd.ov += 0.01;
    this.send('LIVE_HEADERS', [this.header]);
    this.send('LIVE_BETS', this.bets);
  }

  /** The first odd of the first market. */
  changeOne(): void {
    const first = this.bets.slice(0, 1);
    for (const { om } of first) {
      const [odd] = Object.values(om);
      if (odd) odd.ov += 0.01;
    }
    this.send('LIVE_BETS', first);
  }

  private send(command: string, records: object[]): void {
    const lct = ++this.time;
    const fresh = records.map((record) => ({ ...record, lct }));
    this.world.broker.send('/exchange/ZORB_ALL/#', messageOf(command, fresh));
  }
}
