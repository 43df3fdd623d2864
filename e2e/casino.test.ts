import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** Of the page in front: those before it stay open behind it. */
const front = (page: Page) => page.locator('wz-casino-home-page:not(.ion-page-hidden)');
/** The one that leaves is still in view when the next one comes. */
const onlyOne = (page: Page) => expect.poll(() => front(page).count()).toBe(1);
const tab = (page: Page, name: string) =>
  front(page).locator('wz-casino-tabs').getByText(name, { exact: true });
const roomOnStart = (page: Page, name: string) =>
  front(page).locator('wz-casino-home-room').filter({ hasText: name });
const chosenRoom = (page: Page) => front(page).locator('wz-lobby-navigation [aria-pressed=true]');
const tile = (page: Page, name: string) =>
  front(page).locator('wz-casino-game').filter({ hasText: name }).first();

/** On a phone by the game's popup, else by its tile. */
async function play(page: Page, name: string, on: 'phone' | 'desktop'): Promise<void> {
  if (on === 'phone') await tile(page, name).tap();
  else await tile(page, name).hover();
  const place = on === 'phone' ? page.locator('ion-modal') : tile(page, name);
  await place.getByRole('button', { name: 'Play', exact: true }).click();
}

it.each(['phone', 'desktop'] as const)(
  'leads from the start page through a room to a game, and back to the same room, on the %s',
  async (on) => {
    const page = await road.open((await road.player({ balance: 100 })).address, { on });
    const menu = page.locator(on === 'phone' ? 'wz-nav-bottom' : 'wz-scroll-toolbar');
    await menu.getByRole('link', { name: 'Casino', exact: true }).click();
    await roomOnStart(page, 'New games').getByRole('link', { name: 'Show all' }).click();
    await expect.poll(() => chosenRoom(page).textContent()).toContain('New games');

    await play(page, 'Pepper Moon', on);
    await page.waitForURL('**/casino-game/VEX_CASINO/*');
    await page.locator('wz-casino-game-page').getByRole('button', { name: 'Back' }).click();
    await expect.poll(() => chosenRoom(page).textContent()).toContain('New games');
    await tile(page, 'Pepper Moon').waitFor();
  },
);

it('keeps a favourite for wherever the player signs in next', async () => {
  const { address } = await road.player();
  const page = await road.open(address, { on: 'desktop' });
  await page.goto('/casino-lobby');
  await tile(page, 'Lemon Yard').hover();
  const saved = page.waitForResponse(
    (response) => response.url().includes('favoriteCasinoGames') && response.request().method() === 'POST',
  );
  await tile(page, 'Lemon Yard').getByRole('button', { name: 'Favourite game' }).click();
  await saved;

  const phone = await road.open(address);
  await phone.goto('/casino-lobby/classic/SLOTS');
  await front(phone).getByRole('button', { name: 'My games' }).tap();
  await expect
    .poll(() => front(phone).locator('wz-casino-game').allTextContents())
    .toEqual([expect.stringContaining('Lemon Yard')]);
});

it('says when it has not loaded, and then does', async () => {
  await road.control('interfere', { path: '/zorb/getCasinoHomeRooms', status: 500 });
  await road.control('interfere', { path: '/zorb/getLobbiesInfo.json', status: 500 });
  await road.control('interfere', { path: '/zorb/profile/maxWinnings.json', status: 500 });
  const page = await road.open('/casino-lobby');
  await front(page).getByText('This did not load').waitFor();
  await tab(page, 'Winners').tap();
  await onlyOne(page);
  await front(page).getByText('This did not load').waitFor();
  await road.control('behave');
  await front(page).getByRole('button', { name: 'The lobbies did not load' }).tap();
  await tab(page, 'Slots').waitFor();
  await front(page).getByRole('button', { name: 'Try again', exact: true }).tap();
  await front(page).getByText('Cherry Ledger').waitFor();
  await tab(page, 'Home').tap();
  await onlyOne(page);
  await front(page).getByRole('button', { name: 'Try again', exact: true }).tap();
  await roomOnStart(page, 'Top games').getByText('Ember Fox').waitFor();
});

it('searches from the start page in the lobby of the slots', async () => {
  const page = await road.open('/casino-lobby');
  await front(page).getByRole('link', { name: 'Search games' }).tap();
  await page.waitForURL('**/casino-lobby/classic/SLOTS');
  await page.locator('wz-lobby-navigation input:focus').fill('moth');
  await expect
    .poll(() => front(page).locator('wz-lobby-search wz-casino-game').allTextContents())
    .toEqual([expect.stringContaining('Moth Parade')]);
});

it("opens games from the operator's menu and pictures: a visitor tries them out, or signs in", async () => {
  const page = await road.open('/', { on: 'desktop' });
  const entry = page.locator('wz-scroll-toolbar').getByText('Ember Fox');
  await road.control('interfere', { path: '/zorb/casino2/getCasinoGameById.json', status: 500 });
  await entry.click();
  await page.getByText('Ember Fox isn’t available right now.').waitFor();
  await road.control('behave');
  await entry.click();
  await page.waitForURL('**/casino-game/KALAMBA/1001/true/*');
  await expect
    .poll(() => page.locator('wz-scroll-toolbar [aria-current=page]').allTextContents())
    .toEqual([expect.stringContaining('Ember Fox')]);

  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/');
  await page.locator('wz-home-banner .dot').last().click();
  await page.locator('wz-home-banner .slide:not([inert])').getByRole('button', { name: 'Promo' }).click();
  await page.waitForURL('**/log*in*');
});
