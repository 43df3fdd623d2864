/*
 * Drives a browser through the virtual games, from menu, address, banner and lobby into a game and
 * back. The tests work on two sides: on the page through Playwright locators, and on the platform
 * through road.world and road.control; then they wait until one side shows what the other did. A
 * game runs in an iframe, so its text is read through inGame, while headings, menus and buttons
 * belong to the page around it. One Road serves the tests here, and those that need money ask it
 * for a player of their own.
 */
import { randomUUID } from 'node:crypto';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { footballAhead } from '../platform/offer/football-ahead';
import { Road } from './road';

const road = new Road();

const HOME_WINS = 101;

const inGame = (page: Page) => page.frameLocator('wz-virtual-game-page iframe');
/**
 * Ionic keeps pages that were left in the document and marks them hidden. Without the filter a
 * link of the same name on a covered page could match too, and a click on two matches fails.
 */
const link = (page: Page, name: string) =>
  page.locator('.ion-page:not(.ion-page-hidden)').getByRole('link', { name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/**
 * Runs inside the browser, so it can use nothing from this module. It drops entries without a
 * gameId and joins three fields of the others, as in "virtual_games_logged_in,initiated,Hen
 * Marathon". Before anything is reported the list is empty.
 */
const reported = (page: Page) =>
  page.evaluate(() =>
    ((window as { dataLayer?: Record<string, string>[] }).dataLayer ?? [])
      .filter(({ gameId }) => gameId)
      .map(({ eventCategory, eventAction, eventValue }) => [eventCategory, eventAction, eventValue].join()),
  );
/**
 * Reads the texts at once, without waiting for a match, which is why the tests poll it.
 */
const marked = (page: Page) => page.locator('wz-left-menu-virtual [aria-current]').allTextContents();

/** Pays in a ticket for 10 EUR; the answer ends its match, with a win. */
async function bet(username: string): Promise<() => Promise<unknown>> {
  const { accounts, offer, tickets } = road.world;
  // Takes the sixth match of the list; a shorter list gives code 0.
  const matchCode = footballAhead(road.world)[5]?.matchCode ?? 0;
  const tip = { code: HOME_WINS, odd: offer.odd(matchCode, HOME_WINS), live: false };
  const systems = [{ hits: [1], matches: [{ code: matchCode, tipTypes: [tip] }] }];
  // The answer is planned before the ticket is handed in, so that it is there when the pay-in asks
  // for it.
  tickets.payIns.plans.push({ answer: 'accept' });
  const posted = JSON.stringify({ payin: 10, systems, uuid: randomUUID() });
  tickets.payIns.take({ player: accounts.named(username), posted });
  // 100 less the stake of 10: this holds only for a player who began with 100.
  await expect.poll(() => accounts.named(username).balance).toBe(90);
  // Handed back rather than called, so that the test can win at the moment when the game is
  // already open.
  return () => road.control('endMatch', { matchCode, home: 1, away: 0 });
}

it('leads from the menu through groups to a game, which shows the money as it moves, and back', async () => {
  const { address, username } = await road.player({ balance: 100 });
  const win = await bet(username);
  const page = await road.open(address);
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.locator('wz-side-menu').getByRole('button', { name: 'Virtual games' }).click();
  await heading(page, 'Virtual games').waitFor();
  // count() does not wait, so this says something only after the heading above has appeared.
  expect(await page.getByText('Paper Regatta').count()).toBe(0);
  await link(page, '(24/7) Draws').click();
  await heading(page, '(24/7) Draws').waitFor();
  await link(page, 'Lantern Draw').click();

  // The game must show the old sum first. Otherwise it might load after the win, and the test
  // would not see the money move in a running game.
  await inGame(page).getByText('Balance: 90.00 EUR').waitFor();
  await win();
  const { balance } = road.world.accounts.named(username);
  // From 90, more than 100 means that the win paid back more than the stake of 10.
  expect(balance).toBeGreaterThan(100);
  await inGame(page)
    .getByText(`Balance: ${balance.toFixed(2)} EUR`)
    .waitFor();
  // Set before the click, since it decides the spin to come. The 19 expected below fit a stake of
  // 1 that is taken and paid back 20 times.
  await road.control('nextSpin', { times: 20 });
  await inGame(page).getByRole('button', { name: 'Spin' }).click();
  await inGame(page)
    .getByText(`Balance: ${(balance + 19).toFixed(2)} EUR`)
    .waitFor();

  // The way in, in reverse order: first the group, then the page of the groups.
  for (const before of ['(24/7) Draws', 'Virtual games']) {
    await page.getByRole('button', { name: 'Back' }).last().click();
    await heading(page, before).waitFor();
  }
});

it('lets a running game be while the client loads its data anew, over a broken line too', async () => {
  const { address, username } = await road.player({ balance: 100 });
  // Only the query of the sign-in address is kept, because it carries the tokens; the path leads
  // straight to the game.
  const page = await road.open(`/virtual-game/ns7/HenMarathon${new URL(address).search}`);
  const stake = inGame(page).getByLabel('Stake');
  // Serves as a mark: a frame that was loaded anew would lose this choice.
  await stake.selectOption('10');
  // Listens for the reply before it starts the reload, as a quick reply would otherwise be missed,
  // and then waits until its body has arrived.
  const reload = async (start: () => Promise<unknown>) => {
    const reply = page.waitForResponse(/getVirtualGames/);
    await start();
    await (await reply).finished();
  };
  await reload(() => road.control('push', { command: 'LIVE_RESET' }));
  await road.control('dropSocket');
  // Booked after the socket was dropped, so 100 + 1 must reach the game over a broken line.
  await road.control('book', { username, amount: 1 });
  // It learns of the money again, and is still the same game.
  await inGame(page).getByText('Balance: 101.00 EUR').waitFor();
  expect(await stake.inputValue()).toBe('10');

  const start = 'virtual_games_logged_in,initiated,Hen Marathon';
  // One start and no second one: the reload did not open the game again.
  await expect.poll(() => reported(page)).toEqual([start]);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect.poll(() => reported(page)).toEqual([start, start.replace('initiated', 'exit')]);
  // It could be heard, and go on playing for money.
  await page.locator('wz-virtual-game-page iframe').waitFor({ state: 'detached' });
});

it("marks the group of the page in the desktop's menu, and gives a game the place of what stands beside", async () => {
  const page = await road.open('/', { on: 'desktop' });
  await page.locator('wz-scroll-toolbar').getByText('Virtual games', { exact: true }).click();
  await expect.poll(() => marked(page)).toEqual(['Virtual games']);
  await page.locator('aside.right').waitFor();
  await page.locator('wz-left-menu-virtual').getByText('Virtual sports').click();
  await expect.poll(() => marked(page)).toEqual(['Virtual sports']);
  await link(page, 'Harbour Cup').click();
  await inGame(page).getByText('Play money').waitFor();
  // The game's text was awaited first, so the column has had its chance to go; count() itself
  // looks only once.
  expect(await page.locator('aside.right').count()).toBe(0);
  await page.goBack();
  await page.locator('aside.right').waitFor();
  // The first step back left the game for Virtual sports, this one leads on to Virtual games.
  await page.goBack();
  await expect.poll(() => marked(page)).toEqual(['Virtual games']);

  await page.frameLocator('#rocketman-iframe iframe').getByText('Rocketman').click();
  await page.waitForURL('**/virtual-game/DEZAV/Rocketman');
  await inGame(page).getByText('Play money').waitFor();

  // With the focus there, no slide moves on by itself.
  const dots = page.locator('aside.left').getByRole('slider');
  await dots.focus();
  // Slides out of sight are inert, so this matches nothing until the wanted one is on show.
  const banner = page.locator('aside.left .slide:not([inert])').getByRole('button', { name: 'Hen Marathon' });
  const place = () => dots.getAttribute('aria-valuenow');
  // Goes one slide at a time and waits for the position to change before it looks again. Without
  // that wait a second key could be pressed during the move and skip the banner.
  while ((await banner.count()) === 0) {
    const before = await place();
    await dots.press('ArrowRight');
    await expect.poll(place).not.toBe(before);
  }
  await banner.click();
  await inGame(page).getByText('Hen Marathon').waitFor();
});

it('opens a game from an address, and asks a visitor to sign in where it has no demo', async () => {
  const page = await road.open('/home?virtualRedirect=true&provider=BET_RADAR&gameId=vfec');
  // The provider comes in capitals in the query and in small letters in the path.
  await page.waitForURL('**/virtual-game/bet_radar/vfec');
  await inGame(page).getByText('Harbour Cup').waitFor();
  await page.goto('/virtual-game/ns7/LanternDraw');
  await heading(page, 'Sign in to play').waitFor();
  await page.goto('/virtual-game/ns7/gone');
  await heading(page, 'This game is not here').waitFor();
});

it('plays the games of the virtual lobby, one of them built by a script, and comes back to their room', async () => {
  const { address } = await road.player({ balance: 100 });
  const page = await road.open(`/lobby/virtual/VIRTUAL${new URL(address).search}`);
  await page.getByRole('button', { name: 'Draws', exact: true }).click();
  await page.getByRole('button', { name: 'Six of Forty' }).click();
  // This game stands in a container of its own and not in wz-virtual-game-page, so inGame would
  // not find it.
  await page.frameLocator('#magicwin_container iframe').getByText('Balance: 100.00 EUR').waitFor();
  await page.getByRole('button', { name: 'Back' }).last().click();
  const room = page.getByRole('button', { name: 'Draws', exact: true });
  // The room is still pressed, so coming back did not reset the lobby to another one.
  await expect.poll(() => room.getAttribute('aria-pressed')).toBe('true');
});
