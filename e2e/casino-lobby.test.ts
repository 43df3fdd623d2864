/*
 * Walks through the casino's lobby: rooms that grow as they are scrolled, the links that lead in
 * from the start page, and a live table that is played at a chosen limit. The tests find their
 * place by what is pressed, focused or selected on the page.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** Tiles, and the room of those that are not drawn yet. */
const places = (page: Page) => page.locator('wz-game-block > *');

it('shows a room in steps, and the next one from its start', async () => {
  const page = await road.open('/casino-lobby/classic/SLOTS');
  await page.getByRole('button', { name: 'All games', exact: true }).click();
  // A room grows by 21 places at a time, so one scroll to its end makes 42.
  await expect.poll(() => places(page).count()).toBe(21);
  await page
    .locator('wz-game-block')
    .last()
    .evaluate((block) => {
      block.scrollIntoView({ block: 'end' });
    });
  await expect.poll(() => places(page).count()).toBe(42);
  await page.getByRole('button', { name: 'New games', exact: true }).click();
  // Another room starts over at 21 and doesn't take on the 42 of the one before.
  await expect.poll(() => places(page).count()).toBe(21);
  await page.reload();
  await page.locator('.selectedGameType', { hasText: 'New games' }).waitFor();
});

it('leads from the start page to a room, or to the search, of a lobby where something was searched', async () => {
  const page = await road.open('/casino-lobby/classic/SLOTS');
  const lobby = page.locator('wz-lobby-navigation');
  const found = page.locator('wz-lobby-search');
  await lobby.getByRole('button', { name: 'Search' }).click();
  await lobby.getByRole('searchbox').fill('moth');
  await found.waitFor();
  // Goes through the start page each time, so the lobby is entered anew by the link of that name.
  const fromStart = async (name: string) => {
    await page.getByRole('link', { name: 'Home', exact: true }).last().click();
    await page.getByRole('link', { name }).first().click();
    await lobby.waitFor();
  };
  await fromStart('Search games');
  // The search link has to put the focus into the field and find the earlier search still open.
  // The link to a room, further down, has to close it.
  await lobby.locator('input:focus').waitFor();
  await found.waitFor();
  await fromStart('Show all: New games');
  await lobby.locator('.selectedGameType', { hasText: 'New games' }).waitFor();
  await found.waitFor({ state: 'detached' });
});

it('plays a live table at the chosen limit, and says when tables are missing', async () => {
  const { address } = await road.player();
  // Set before the page opens, so that the very first load lacks these tables.
  await road.control('interfere', { path: '/zorb/vivo/tables.json', status: 500 });
  const page = await road.open(`/casino-lobby/live/LIVE${new URL(address).search}`);
  await page.getByText('Some live tables can’t be shown right now.').waitFor();
  const table = page.locator('wz-live-casino-game').filter({ hasText: 'Roulette Ines' });
  // Counts once without waiting, which only means something because the message above has already
  // come.
  expect(await table.count()).toBe(0);
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await table.getByRole('button').click();
  const popup = page.locator('wz-live-casino-play');
  await popup.getByRole('button', { name: 'Play', exact: true }).click();
  await popup.getByRole('button', { name: 'Limit High' }).click();
  await page.waitForURL(/\/casino-game\/VIVO_GAMES\/\d+\/false\/false\/\w+/);
});
