/*
 * These tests check the list of live matches against a world whose matches start, score, lock and
 * end while the page is open. `run` sets the number of matches, `road.control` moves time or
 * pushes messages, and the page has to catch up by itself. `homeWins` puts the odds on the page
 * beside those of the world, which shows whether the page is up to date. The last test also
 * replaces the browser's clock and cuts the socket, so there two clocks are moved separately: the
 * page's timers and the world's play.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const HOME_WINS = 101;

const rows = (page: Page) => page.locator('wz-live-offer wz-live-match');
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const textOf = async (element: Locator) => ((await element.textContent()) ?? '').trim();

/** Lets so many matches run, none of which ends during a road. */
async function run(count: number): Promise<void> {
  // Ends what an earlier test left running. Otherwise old matches would count towards the number
  // and might finish halfway through.
  await road.control('running', { count: 0 });
  await road.control('running', { count });
}

/** What the rows of football matches say of a home win, and what the platform pays for it. */
async function homeWins(page: Page): Promise<{ shown: string[]; paid: string[] }> {
  const headers = Object.values(road.world.live.init().liveHeaders ?? {}).filter(({ s }) => s === 'S');
  const shown: string[] = [];
  const paid: string[] = [];
  for (const { mc, h: team = '' } of headers) {
    const odd = road.world.live.odd(mc, HOME_WINS);
    const value = rows(page).filter({ hasText: team }).locator('.value').first();
    shown.push(`${team} ${await textOf(value)}`);
    // Three significant digits, as the row shows them: 2.1 becomes "2.10" and 12.5 stays "12.5". A
    // missing odd becomes "-". The team in front ties each value to its match when the lists are
    // compared.
    paid.push(`${team} ${odd?.toPrecision(3) ?? '-'}`);
  }
  return { shown, paid };
}

it('leads from the bottom bar to matches that come and go, and to a bet three taps away', async () => {
  await run(9);
  const { address } = await road.player({ balance: 100 });
  const page = await road.open(address);
  await page.locator('wz-nav-bottom').getByText('Live').click();
  await expect.poll(() => rows(page).count()).toBe(9);
  await road.control('running', { count: 12 });
  await expect.poll(() => rows(page).count()).toBe(12);
  await road.control('running', { count: 10 });
  await expect.poll(() => rows(page).count()).toBe(10);

  // What a goal has locked opens again.
  const locked = page.locator('wz-live-offer wz-live-match.locked .team');
  // Each look moves the match time on by ten seconds, so the poll itself brings the goal about. At
  // a look every 300 ms, 30 seconds allow for about 100 looks, or some 1000 seconds of play.
  const lockedLater = async () => {
    await road.control('jump', { milliseconds: 10_000 });
    return locked.allTextContents();
  };
  await expect.poll(lockedLater, { timeout: 30_000, interval: 300 }).not.toEqual([]);
  // The team is remembered so that the next poll waits for this very match to open, whatever else
  // gets locked meanwhile.
  const team = await textOf(locked.first());
  await expect.poll(lockedLater, { timeout: 30_000, interval: 300 }).not.toContain(team);

  // Keeps to rows with at least one value that starts with a digit, since a locked row has nothing
  // to click.
  const open = rows(page).filter({ has: page.locator('.value', { hasText: /^\d/ }) });
  for (const place of [0, 1, 2]) {
    const odd = open.nth(place).locator('wz-live-odd button', { hasText: /^\d/ }).first();
    await odd.click();
    await open.nth(place).locator('[aria-pressed=true].odd').waitFor();
  }
  await page.locator('wz-nav-bottom .count').click();
  await page.getByRole('textbox', { name: 'Stake' }).fill('5');
  await page.getByRole('button', { name: 'Place bet' }).click();
  await page
    .locator('wz-ticket-alert')
    .getByText(/is placed/)
    .waitFor();
});

it('keeps what was chosen while another page is open, while sports begin, and while the offer comes anew', async () => {
  await run(30);
  const page = await road.open('/live-offer');
  await button(page, 'Football').click();
  await button(page, 'Total goals').click();
  await rows(page).first().getByRole('button', { name: /Under/ }).waitFor();
  // The second row is marked and not the first, so that seeing this team on top later shows that
  // the filter works.
  await rows(page).nth(1).getByRole('button', { name: 'Favourite match' }).click();
  const team = await textOf(rows(page).nth(1).locator('.team').first());

  await page.locator('wz-nav-bottom').getByText('Betting').click();
  await page.locator('wz-live-offer').waitFor({ state: 'hidden' });
  await page.goBack();
  await rows(page).first().getByRole('button', { name: /Under/ }).waitFor();
  await button(page, 'Favourites').click();
  await expect.poll(() => rows(page).locator('.team').first().textContent()).toBe(team);
  expect(await rows(page).count()).toBe(1);

  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('searchbox').fill('no such team');
  await page.getByRole('heading', { name: 'No matches' }).waitFor();
  await road.control('running', { count: 40 });
  // Matches that join while nothing is found must not empty the search field.
  expect(await page.getByRole('searchbox').inputValue()).toBe('no such team');
  await button(page, 'Show all').click();
  // A thirteenth row can't come from the one favourite, so both the search and the favourites
  // filter have been lifted.
  await rows(page).nth(12).waitFor();
  expect(await button(page, 'Favourites').getAttribute('aria-pressed')).toBe('false');

  // The offer comes anew, and tennis with its second part.
  await button(page, 'Tennis').click();
  // An empty first message takes the odds away, but the chosen sport has to stay. The second
  // message brings the data back, and tennis must still be pressed then.
  await road.control('push', { command: 'LIVE_INIT', value: {} });
  await rows(page).first().getByText('-', { exact: true }).first().waitFor();
  await road.control('push', { command: 'LIVE_INIT_PART', value: road.world.live.init() });
  await rows(page)
    .locator('wz-live-odd button', { hasText: /^\s*\d/ })
    .first()
    .waitFor();
  expect(await button(page, 'Tennis').getAttribute('aria-pressed')).toBe('true');
});

it('says on the desktop that the line is lost, and then shows every row where it was with its new odds', async () => {
  await run(12);
  // A plain file of the same site is opened first, so that the socket route and the clock are in
  // place before the app starts. Set up later, they would miss its first connection and its first
  // timers.
  const page = await road.open('/manifest.webmanifest', { on: 'desktop' });
  let isCut = false;
  await page.routeWebSocket(/ws3/, (socket) => {
    // The flag is read for each new connection, so attempts to connect again are refused until it
    // is set back.
    if (isCut) void socket.close();
    else socket.connectToServer();
  });
  await page.clock.install();
  await page.goto('/live-offer');
  await expect.poll(() => rows(page).count()).toBe(12);
  await page.locator('wz-betpickgroup-filter-desktop').getByText('Match result').first().waitFor();
  const teams = () => rows(page).locator('.team').allTextContents();
  const before = await teams();

  isCut = true;
  await road.control('dropSocket');
  // Runs the page's clock forward past its timers without waiting six real seconds. The world's
  // clock does not move with it.
  await page.clock.fastForward(6000);
  await page.getByText('The connection was lost').waitFor();
  // A minute of play passes that the page can't hear of, so the odds it still shows may be out of
  // date when the line returns.
  await road.control('jump', { milliseconds: 60_000 });
  isCut = false;
  // The installed clock is pushed on by a second at each look, so that the timer for the next
  // attempt to connect comes due.
  const isBack = async () => {
    await page.clock.fastForward(1000);
    return page.getByText('The connection was lost').count();
  };
  await expect.poll(isBack, { timeout: 20_000 }).toBe(0);
  // The same teams in the same order, so no row has jumped although the whole offer was loaded
  // again.
  expect(await teams()).toEqual(before);
  const agree = async () => {
    const { shown, paid } = await homeWins(page);
    // The length check keeps two empty lists from passing as agreement.
    return shown.length > 0 && shown.join() === paid.join();
  };
  await expect.poll(agree).toBe(true);

  await rows(page).locator('wz-live-odd button', { hasText: /^\d/ }).first().click();
  const onSlip = async () => {
    const [shown, held] = [page.locator('wz-live-offer .active-odd .value'), page.locator('wz-ticket-odd')];
    // The odd marked in the list and the one held on the slip must read the same, since both
    // should follow the same updates.
    return (await textOf(shown)) === (await textOf(held));
  };
  await expect.poll(onSlip).toBe(true);
  // A goal can lock the match for a while.
  await road.control('jump', { milliseconds: 60_000 });
  // Looks first and moves time only when the two differ, so a match that has just opened is not
  // pushed into another lock.
  const onSlipLater = async () => {
    if (await onSlip()) return true;
    await road.control('jump', { milliseconds: 20_000 });
    return false;
  };
  await expect.poll(onSlipLater, { timeout: 20_000, interval: 1000 }).toBe(true);
  await expect.poll(agree).toBe(true);
});
