/*
 * These tests follow the page of one live match: its markets, the odds on them, and what happens
 * when play stops or the match is not there. `youngMatch` restarts the world's live matches and
 * picks the football match with the least time played, and a test then opens it from a row or by
 * its address. After that the world is moved on with `road.control`, by a jump in time or a change
 * in the feed, and the page has to follow without a reload.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const markets = (page: Page) => page.locator('wz-live-match-special wz-market-card');
const names = async (page: Page) =>
  (await markets(page).getByRole('heading').allTextContents()).map((name) => name.trim());
const odds = (page: Page) => page.locator('wz-live-match-special wz-live-odd button');
/**
 * An odd counts as open when its text starts with a digit. A locked one keeps its button but loses
 * the number, so comparing `open` with `odds` tells locked markets from missing ones.
 */
const open = (page: Page) => odds(page).filter({ hasText: /^\s*\d/ });

/** Football with most of its time to go, so that its markets stay open during a road. */
async function youngMatch(): Promise<number> {
  // Going down to none first ends the matches already under way, so the thirty that follow are
  // new.
  await road.control('running', { count: 0 });
  await road.control('running', { count: 30 });
  const { liveHeaders, liveResults } = road.world.live.init();
  // A match without a result or a minute counts as minute 99, which puts it behind those whose
  // minute is known.
  const minuteOf = (matchCode: number) =>
    Object.values(liveResults ?? {}).find((result) => result?.mc === matchCode)?.cm ?? 99;
  // Returning an empty array drops a header from the flattened list, so this filters by sport and
  // takes the code in one pass. Minutes 12, 3 and 99 sort to 3, 12, 99, and the first is taken.
  const [youngest] = Object.values(liveHeaders ?? {})
    .flatMap((header) => (header.s === 'S' ? header.mc : []))
    .sort((one, other) => minuteOf(one) - minuteOf(other));
  if (!youngest) throw new Error('No football match is running');
  return youngest;
}

it('leads from a row to every market of the match, keeps a pinned one first, and bets on its odds', async () => {
  const code = await youngMatch();
  const page = await road.open('/live-offer');
  await page.locator(`wz-live-offer a[href="/live-match/${code}"]`).click();
  await markets(page).nth(5).waitFor();
  await page.locator('wz-live-results-special table').waitFor();

  // The third market is pinned, so finding it first afterwards, and again after the reload, can't
  // be its usual place.
  const pinned = (await names(page))[2] ?? '';
  await markets(page).nth(2).getByRole('button', { name: 'Favourite market' }).click();
  await expect.poll(async () => (await names(page))[0]).toBe(pinned);
  await page.reload();
  await markets(page).nth(5).waitFor();
  expect((await names(page))[0]).toBe(pinned);

  await page.getByRole('button', { name: 'Handicap', exact: true }).click();
  await expect.poll(() => names(page)).toEqual(['Handicap']);
  await page.getByRole('button', { name: 'All', exact: true }).click();

  await open(page).first().click();
  await page.locator('wz-live-match-special .odd[aria-pressed=true]').first().waitFor();
  expect(await page.locator('wz-nav-bottom .count').textContent()).toContain('1');

  await road.control('feed', { manualBetDisabled: true });
  await expect.poll(() => open(page).count()).toBe(0);
  // The odds have to stay on the page while they are closed. A count of no open odds alone would
  // also fit an empty page.
  expect(await odds(page).count()).toBeGreaterThan(5);
  await road.control('feed', { manualBetDisabled: false });
  await expect.poll(() => open(page).count()).toBeGreaterThan(5);
});

it('keeps the markets, locked, while play has stopped, and puts those of the second half first in it', async () => {
  const code = await youngMatch();
  const page = await road.open(`/live-match/${code}`);
  await markets(page).nth(5).waitFor();
  // A match at minute 2 stands 52 minutes after its start now, in the break. The 13 minutes added
  // below make it 65, when the second half is on and its markets move to the front.
  await road.control('jump', { milliseconds: 50 * 60_000 });
  await expect.poll(() => open(page).count()).toBe(0);
  expect(await odds(page).count()).toBeGreaterThan(5);
  await road.control('jump', { milliseconds: 13 * 60_000 });
  await expect.poll(async () => (await names(page))[0]).toBe('Second half result');
});

it('leads on the desktop from a match to whatever is chosen in the menu beside it', async () => {
  const address = `/live-match/${await youngMatch()}`;
  const page = await road.open(address, { on: 'desktop' });
  await markets(page).nth(5).waitFor();
  await page.locator('wz-live-offer-tree').getByRole('button', { name: 'All sports' }).click();
  await page.waitForURL('**/live-offer');
  await page.locator(`wz-live-offer a[href="${address}"]`).click();
  await markets(page).nth(5).waitFor();
  const search = page.locator('wz-left-menu-live').getByRole('searchbox');
  // Typed key by key, since the page changes to the list of results meanwhile. The field must keep
  // its text and lose no letter on the way.
  await search.pressSequentially('no such team', { delay: 30 });
  await page.getByRole('heading', { name: 'No matches' }).waitFor();
  expect(await search.inputValue()).toBe('no such team');
});

it('says that a match is not live, and leads to those that are', async () => {
  const page = await road.open('/live-match/nothing');
  await page.getByRole('heading', { name: 'The match is not live' }).waitFor();
  await page.getByRole('button', { name: 'Show live matches' }).click();
  await page.locator('wz-live-offer wz-live-match').first().waitFor();
});
