import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const inGame = (page: Page) => page.frameLocator('wz-casino-game-page iframe');
const barOf = (page: Page) => page.locator('wz-casino-game-page header');
const gameNamed = (name: string) => {
  const game = road.world.casino.games.find(({ gameName }) => gameName === name);
  if (!game) throw new Error(`There is no game ${name}`);
  return game;
};

it.each(['phone', 'desktop'] as const)('plays a game for money from its address, on the %s', async (on) => {
  const { gid, provider } = gameNamed('Ember Fox');
  const { address, username } = await road.player({ balance: 100 });
  const player = road.world.accounts.named(username);
  const page = await road.open(address, { on });
  await page.goto(`/casino-game/${provider}/${gid}`);
  await barOf(page).getByRole('heading', { name: 'Ember Fox' }).waitFor();
  await inGame(page).getByText('100.00 EUR').waitFor();
  await inGame(page).getByRole('button', { name: 'Spin' }).click();
  await inGame(page).getByText(/You won|No win/).waitFor();
  expect(player.balance).not.toBe(100);
  await inGame(page).getByText(`${player.balance.toFixed(2)} EUR`).first().waitFor();
});
