/*
 * Plays casino games in a real browser against the world that Road keeps, for money and for fun,
 * and follows the ways into a game and back out of it. Games are looked up by name in that world,
 * so an address carries whatever provider and id it holds at the time. Money is checked twice, as
 * the balance shown inside the game's frame and as the account in the world. A failure set with
 * 'interfere' is lifted with 'behave' before the page is asked to try again.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { fillInLogin, loginDialogOpens } from './login-dialog';
import { Road } from './road';

const road = new Road();

const pageOf = (page: Page) => page.locator('wz-casino-game-page');
const inGame = (page: Page) => page.frameLocator('wz-casino-game-page iframe');
const room = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Builds the address from the provider and id that the world has for the name. A name it doesn't
 * have gives /casino-game/undefined/undefined instead of an error. What comes in `more` is
 * appended as it stands, so it can be further path segments or a query string.
 */
const addressOf = (name: string, more = '') => {
  const game = road.world.casino.games.find(({ gameName }) => gameName === name);
  return `/casino-game/${String(game?.provider)}/${String(game?.gid)}${more}`;
};

/** For a player with 100 EUR: one is staked, and twenty are won. */
async function win(page: Page, username: string): Promise<void> {
  // Has to come before the click, because it decides the spin that follows: 100 − 1 + 20 = 119.
  await road.control('nextSpin', { times: 20 });
  await inGame(page).getByText('Balance: 100.00 EUR').waitFor();
  await inGame(page).getByRole('button', { name: 'Spin' }).click();
  await inGame(page).getByText('Balance: 119.00 EUR').waitFor();
  // The frame shows only a text, so this makes sure that the account itself has changed.
  expect(road.world.accounts.named(username).balance).toBe(119);
}

it.each(['phone', 'desktop'] as const)(
  'plays a game for money and comes back to its room, on the %s',
  async (on) => {
    // One balance serves all three visits to the game. Only the first one spins, so the later ones
    // start from 119.
    const { address, username } = await road.player({ balance: 100 });
    const page = await road.open(`/casino-lobby/classic/SLOTS${new URL(address).search}`, { on });
    await room(page, 'New games').click();
    const tile = page.locator('wz-casino-game').filter({ hasText: 'Copper Beetle' });
    // The game's page has to be gone from the document, not just covered, and the lobby still has
    // to have the room pressed that was chosen at the beginning.
    const isBack = async () => {
      await tile.waitFor();
      await pageOf(page).waitFor({ state: 'detached' });
      expect(await room(page, 'New games').getAttribute('aria-pressed')).toBe('true');
    };
    const play = async () => {
      // A touch screen has no hover, so there the tile is pressed first. Either way the last Play
      // button in the document is the one meant.
      if (on === 'phone') await tile.getByRole('button').click();
      else await tile.hover();
      await page.getByRole('button', { name: 'Play', exact: true }).last().click();
      await pageOf(page).getByRole('heading', { name: 'Copper Beetle' }).waitFor();
    };

    await play();
    await win(page, username);
    await pageOf(page).getByRole('button', { name: 'Back' }).click();
    await isBack();

    // The game can lead back by itself, and leaves no step behind.
    await play();
    await inGame(page).getByText('Balance: 119.00 EUR').waitFor();
    await inGame(page).getByRole('link', { name: 'Back to the lobby' }).click();
    await isBack();

    await play();
    // A reload drops what the client held in memory, so the way back has to work without it.
    await page.reload();
    await pageOf(page).getByRole('button', { name: 'Back' }).click();
    await isBack();
  },
);

it('lets a visitor try a game at an address for money, and asks to sign in for the rest', async () => {
  // Opened without a player's query string, so this is a visitor. One game starts with play money,
  // the other asks for a sign-in first.
  const page = await road.open(addressOf('Ember Fox'));
  await inGame(page).getByText('Play money').waitFor();
  await page.goto(addressOf('Dice Bruno'));
  await page.getByRole('heading', { name: 'Sign in to play' }).waitFor();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.waitForURL('**/login');
});

it('stakes no money in a game for fun, also when the visitor signs in and steps back', async () => {
  const { username } = await road.player({ balance: 100 });
  // The player exists already, but the address isn't the player's, so the page starts signed out.
  const page = await road.open(addressOf('Dice Abbey', '/true/false'), { on: 'desktop' });
  await inGame(page).getByText('Play money').waitFor();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await loginDialogOpens(page);
  await fillInLogin(page, username);
  await page.waitForURL('**/home');
  // Now there is a session with 100 EUR behind it, and the game must still come up with play
  // money.
  await page.goBack();
  await inGame(page).getByText('Play money').waitFor();
});

it('says when a game is not there or can not start, and tries again', async () => {
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(`/casino-game/PRAG/7${new URL(address).search}`);
  await page.getByRole('heading', { name: 'This game is not here' }).waitFor();

  await road.control('interfere', { path: '/zorb/gameart/gameUrl.json', status: 500 });
  // Carries no query string: the session from the first address goes on, and `win` needs it.
  await page.goto(addressOf('Night Tram'));
  await page.getByRole('heading', { name: 'The game did not start' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  // Expects the full 100 EUR, so the failed start must not have cost anything.
  await win(page, username);
});

it('gives games their height, and ends one that the player turns away from', async () => {
  const { address } = await road.player();
  const page = await road.open(addressOf('Anchor Lane', new URL(address).search), { on: 'desktop' });
  const frame = page.locator('wz-casino-game-page iframe');
  // One game gets its height as an attribute and the next one as a style, so each is checked in
  // its own way. Both are polled, since the height may come after the frame.
  await expect.poll(() => frame.getAttribute('height')).toMatch(/^\d+$/);
  await page.goto(addressOf('Dice Abbey'));
  await expect.poll(() => frame.getAttribute('style')).toMatch(/height: \d+px/);

  await page.getByRole('link', { name: 'Live', exact: true }).click();
  await page.waitForURL('**/live-offer');
  await frame.waitFor({ state: 'detached' });
  await page.goBack();
  await inGame(page).getByRole('button', { name: 'Spin' }).waitFor();
});
