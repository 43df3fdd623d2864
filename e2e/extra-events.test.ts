/*
 * Follows the ways into a match's extra events, for a visitor who has to sign in and for a player.
 * Both tests first make matches run and look for one with several extra bets, because the links
 * depend on such a match. The first test then works with its code in addresses, the second only
 * needs it to exist.
 */
import { expect, it } from 'vitest';
import type { KeroGame } from '../platform/outside/kero';
import { Road } from './road';

const road = new Road();

/** The code of a running match with several extra bets. */
async function matchWithExtraBets(): Promise<number> {
  await road.control('running', { count: 30 });
  const games = (await (await fetch(`${road.origin}/api/kero/games`)).json()) as KeroGame[];
  // The server's list of games knows a match by its id while the pages use its match code, so the
  // game found here is looked up again in the offer.
  const game = games.find(({ isLive, minutes }) => isLive && minutes.length > 1);
  const fixture = road.world.offer.fixture({ id: Number(game?.game_id) });
  if (!fixture) throw new Error('No running match has extra bets');
  return fixture.matchCode;
}

it('asks a visitor once to sign in, and shows a player the extra events of the match', async () => {
  const code = await matchWithExtraBets();
  const page = await road.open(`/live-match/${code}`);
  // The partner is asked last of all at the start, which a busy machine takes its time for.
  await page.getByRole('link', { name: /^\d extra bets/ }).click({ timeout: 20_000 });
  await page.getByText('Sign in to open this page.').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/login');
  // Going back must show the match without asking again. The count does not wait, so it is taken
  // after the address has settled.
  await page.goBack();
  await page.waitForURL(`**/live-match/${code}`);
  expect(await page.locator('ion-alert').count()).toBe(0);

  // The script is refused before the page that needs it opens; the refusal has to end before the
  // second try, or that would fail too.
  await road.control('interfere', { path: '/api/kero/widget.js', status: 500 });
  const { address } = await road.player();
  await page.goto(`/kero-sports/${code}${new URL(address).search}`);
  await page.getByRole('heading', { name: 'This did not load' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.locator('app-kero').getByText('Within 2 min').waitFor();
});

it('leads to the extra events from sports, bars and menus', async () => {
  await matchWithExtraBets();
  const page = await road.open((await road.player()).address);
  const shown = page.locator('app-kero').getByRole('heading', { name: 'Will there be a score?' });
  // Waiting until the heading is hidden keeps the next check from being met by the page just left.
  const back = async () => {
    await page.goBack();
    await shown.waitFor({ state: 'hidden' });
  };
  await page
    .locator('wz-live-sports')
    .getByRole('link', { name: 'Extra events Football' })
    .click({ timeout: 20_000 });
  await shown.waitFor();
  await back();
  await page.locator('wz-nav-bottom').getByRole('link', { name: 'Betting' }).click();
  await page.locator('wz-categories-list').getByRole('link', { name: 'Extra events' }).first().click();
  await shown.waitFor();
  await back();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.locator('wz-side-menu').getByRole('button', { name: 'Extra events' }).click();
  await shown.waitFor();
});
