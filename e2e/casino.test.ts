/*
 * Follows a player through the casino's start page, its slots and its winners, on a phone and on a
 * desktop. Since several casino pages can be in the document at once, nearly everything is looked
 * up through `onTab`, which picks the one in view by its current tab. Locators are resolved anew
 * at each use, so one made early still finds the right page after the player has moved on.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/**
 * The casino's page on one tab. Pages before it stay open behind it, and the one that leaves is still in view
 * when the next one comes: its tab tells them apart.
 */
const onTab = (page: Page, tab: string) =>
  page
    .locator('wz-casino-home-page:not(.ion-page-hidden)')
    .filter({ has: page.locator('wz-casino-tabs [aria-current=page]', { hasText: tab }) });
const roomOnStart = (page: Page, name: string) =>
  onTab(page, 'Home').locator('wz-casino-home-room').filter({ hasText: name });
const slots = (page: Page) => onTab(page, 'Slots');
/**
 * Reading its text fails if more than one room is pressed, so it also checks that a single one is
 * chosen.
 */
const chosenRoom = (page: Page) => slots(page).locator('wz-lobby-navigation [aria-pressed=true]');
/**
 * Takes the first match, because an action on a locator with several matches would fail.
 */
const tile = (tab: Locator, name: string) => tab.locator('wz-casino-game').filter({ hasText: name }).first();

/** On a phone by the game's popup, else by its tile. */
async function play(page: Page, name: string, on: 'phone' | 'desktop'): Promise<void> {
  const game = tile(slots(page), name);
  if (on === 'phone') await game.tap();
  else await game.hover();
  // The popup lies outside the tile, so on a phone the Play button has to be looked for there.
  const place = on === 'phone' ? page.locator('ion-modal') : game;
  await place.getByRole('button', { name: 'Play', exact: true }).click();
}

it.each(['phone', 'desktop'] as const)(
  'leads from the start page through a room to a game, and back to the same room, on the %s',
  async (on) => {
    const page = await road.open((await road.player({ balance: 100 })).address, { on });
    const menu = page.locator(on === 'phone' ? 'wz-nav-bottom' : 'wz-scroll-toolbar');
    await menu.getByRole('link', { name: 'Casino', exact: true }).click();
    await roomOnStart(page, 'New games').getByRole('link', { name: 'Show all' }).click();
    // Polled, because the page can be there before the chosen room has changed.
    await expect.poll(() => chosenRoom(page).textContent()).toContain('New games');

    await play(page, 'Pepper Moon', on);
    await page.waitForURL('**/casino-game/VEX_CASINO/*');
    await page.locator('wz-casino-game-page').getByRole('button', { name: 'Back' }).click();
    // Back has to lead to the room that was left, not to the one that the lobby opens with.
    await expect.poll(() => chosenRoom(page).textContent()).toContain('New games');
    await tile(slots(page), 'Pepper Moon').waitFor();
  },
);

it('keeps a favourite for wherever the player signs in next', async () => {
  const { address } = await road.player();
  const page = await road.open(address, { on: 'desktop' });
  await page.goto('/casino-lobby');
  const game = tile(onTab(page, 'Home'), 'Lemon Yard');
  await game.hover();
  // Starts to listen before the click, or a quick answer would be missed. The method is checked so
  // that a mere reading of the favourites doesn't count.
  const saved = page.waitForResponse(
    (response) => response.url().includes('favoriteCasinoGames') && response.request().method() === 'POST',
  );
  await game.getByRole('button', { name: 'Favourite game' }).click();
  // The phone may only ask once the favourite is stored, or it could get the list without it.
  await saved;

  const phone = await road.open(address);
  await phone.goto('/casino-lobby/classic/SLOTS');
  await slots(phone).getByRole('button', { name: 'My games' }).tap();
  // The list has to hold exactly this one game, so a second favourite would fail the test too.
  await expect
    .poll(() => slots(phone).locator('wz-casino-game').allTextContents())
    .toEqual([expect.stringContaining('Lemon Yard')]);
});

it('says when it has not loaded, and then does', async () => {
  // Three separate requests fail: the rooms of the start page, the lobbies and the winners. Each
  // has its own button for another try, and one that succeeds must not be needed for the others to
  // be shown as failed.
  await road.control('interfere', { path: '/zorb/getCasinoHomeRooms', status: 500 });
  await road.control('interfere', { path: '/zorb/getLobbiesInfo.json', status: 500 });
  await road.control('interfere', { path: '/zorb/profile/maxWinnings.json', status: 500 });
  const page = await road.open('/casino-lobby');
  const home = onTab(page, 'Home');
  const winners = onTab(page, 'Winners');
  await home.getByText('This did not load').waitFor();
  await home.getByRole('link', { name: 'Winners' }).tap();
  await winners.getByText('This did not load').waitFor();
  await road.control('behave');
  await winners.getByRole('button', { name: 'The lobbies did not load' }).tap();
  await winners.getByRole('link', { name: 'Slots' }).waitFor();
  await winners.getByRole('button', { name: 'Try again', exact: true }).tap();
  await winners.getByText('Cherry Ledger').waitFor();
  await winners.locator('wz-casino-tabs').getByRole('link', { name: 'Home' }).tap();
  // The start page stayed behind the winners with its failure, and has to recover when the player
  // returns to it.
  await home.getByRole('button', { name: 'Try again', exact: true }).tap();
  await roomOnStart(page, 'Top games').getByText('Ember Fox').waitFor();
});

it('searches from the start page in the lobby of the slots', async () => {
  const page = await road.open('/casino-lobby');
  await onTab(page, 'Home').getByRole('link', { name: 'Search games' }).tap();
  await page.waitForURL('**/casino-lobby/classic/SLOTS');
  // Matches only while the field has the focus, so each use below also checks that the focus has
  // stayed.
  const name = page.locator('wz-lobby-navigation input:focus');
  // A live table, which the start page shows too.
  await name.fill('saya');
  await slots(page).getByText('Nothing found in Slots', { exact: true }).waitFor();
  // Doubles the text size, after which the field must still fit: a left edge at 60 and a width of
  // 300 end at 360, within a phone's 390. A missing box counts as Infinity and a missing viewport
  // as 0, so neither can pass by accident.
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  const field = await name.boundingBox();
  expect((field?.x ?? Infinity) + (field?.width ?? 0)).toBeLessThanOrEqual(page.viewportSize()?.width ?? 0);
  await name.fill('moth');
  await expect
    .poll(() => slots(page).locator('wz-lobby-search wz-casino-game').allTextContents())
    .toEqual([expect.stringContaining('Moth Parade')]);
});

it("opens games from the operator's menu and pictures: a visitor tries them out, or signs in", async () => {
  const page = await road.open('/', { on: 'desktop' });
  const entry = page.locator('wz-scroll-toolbar').getByText('Ember Fox');
  // Only the lookup of the game fails, so the menu entry is there and can be pressed again
  // afterwards.
  await road.control('interfere', { path: '/zorb/casino2/getCasinoGameById.json', status: 500 });
  await entry.click();
  await page.getByText('Ember Fox isn’t available right now.').waitFor();
  await road.control('behave');
  await entry.click();
  await page.waitForURL('**/casino-game/KALAMBA/1001/true/*');
  await expect
    .poll(() => page.locator('wz-scroll-toolbar [aria-current=page]').allTextContents())
    .toEqual([expect.stringContaining('Ember Fox')]);

  // Set before the page loads, so that the banner starts with it.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/');
  await page.locator('wz-home-banner .dot').last().click();
  // Slides out of view are inert, so this presses the button of the one that the last dot has
  // brought up.
  await page.locator('wz-home-banner .slide:not([inert])').getByRole('button', { name: 'Promo' }).click();
  await page.waitForURL('**/log*in*');
});
