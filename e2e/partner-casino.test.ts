/*
 * Covers the ways into a casino: the partner's, which opens in a tab of its own or takes the place
 * of the page, and the older one inside the app. The road is configured first, then a page is
 * opened, and the texts in the casino tell who it takes the player for and what it was asked to
 * open. The last test compares the page with the player's record in road.world.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/**
 * Listens for the new tab before it runs the click. If the click were awaited first, the tab could
 * open before anybody listened, and the wait would time out.
 */
const tabFrom = async (page: Page, open: () => Promise<unknown>): Promise<Page> => {
  const [tab] = await Promise.all([page.waitForEvent('popup'), open()]);
  return tab;
};

it("leads from the bar and the menu to the partner's casino", async () => {
  await road.control('configure', { provider3: 'VUVOR' });
  const { address } = await road.player({ firstname: 'Nela' });
  const page = await road.open(address);
  // Limited to the bar in view, as a bar on a page behind would make the clicks ambiguous.
  const bar = page.locator('wz-nav-bottom:visible');
  const slots = await tabFrom(page, () => bar.getByRole('button', { name: 'Casino' }).click());
  await slots.getByText('You are signed in as Nela.').waitFor();
  await slots.close();

  await bar.getByRole('button', { name: 'Menu' }).click();
  const bonus = await tabFrom(page, () => page.getByRole('button', { name: 'Buy bonus' }).click());
  await bonus.getByText('buy-bonus').waitFor();
});

it("goes on to the partner's casino after a login that it has asked for", async () => {
  const { username } = await road.player({ firstname: 'Nela' });
  // Encoded as one value, although it looks like two parameters. The casino has to get it whole,
  // as text: the player stays Nela, and the part after & must not become a session of its own.
  const told = encodeURIComponent('game-7&sessionId=of-somebody-else');
  const page = await road.open(`/login?redirectTo=casino&redirectParams=${told}`);
  await page.getByLabel('E-mail').fill(username);
  await page.getByLabel('Password').fill(username);
  const casino = await tabFrom(page, () => page.getByRole('button', { name: 'Sign in' }).last().click());
  await casino.getByText('You are signed in as Nela.').waitFor();
  await casino.getByText('game-7&sessionId=of-somebody-else').waitFor();
  // The page that asked for the login goes on to the home page, while the casino has its own tab.
  await page.waitForURL('**/home');
});

it("gives way to the partner's casino where an address asks for it, and is there again on the way back", async () => {
  const page = await road.open('/home?casinoRedirect=true&action=game-7');
  await page.getByText('You are looking around as a visitor.').waitFor();
  await page.getByText('game-7').waitFor();
  // Here the casino has replaced the app in the same tab, so one step back has to lead to the home
  // page, and not to the address that would send the player off again.
  await page.goBack();
  await page.waitForURL('**/home');
  await page.locator('wz-nav-bottom').waitFor();
});

it('plays in the older casino, whose favourites are those of the lobbies', async () => {
  await road.control('configure', { enable_casino_lobby: 'true' });
  // Fails the list of games alone, so that the page opens and offers another try.
  await road.control('interfere', { path: '/zorb/casino2/getGames.json', status: 500 });
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(address);
  await page.goto('/casino');
  await page.getByText('This did not load').waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();

  const game = page.locator('wz-casino-game', { hasText: 'Ember Fox' });
  await game.getByRole('button', { name: 'Favourite game' }).click();
  await page.getByRole('button', { name: 'My games' }).click();
  await expect.poll(() => page.locator('wz-casino-game').count()).toBe(1);
  const player = road.world.accounts.named(username);
  // The mark has to reach the player's account and not just the page, so it is read from the
  // world, and polled because it is saved after the click.
  await expect.poll(() => road.world.casino.favouritesOf(player)).toEqual({ ember_fox: 'KALAMBA' });

  await road.control('nextSpin', { times: 20 });
  await game.getByRole('button', { name: 'Ember Fox' }).click();
  await game.getByRole('button', { name: 'Play', exact: true }).click();
  await page.getByRole('button', { name: 'Spin' }).click();
  await page.getByText('You won 20.00 EUR').waitFor();
  // 100 less a stake of 1 plus the win of 20 makes 119.
  expect(player.balance).toBe(119);
});
