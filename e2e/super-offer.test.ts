/*
 * Takes a player from the menu to a super match and through a bet on one of its players to the
 * payout, then checks the same special bets on the ordinary match page and the messages for
 * requests that fail. `superMatch` reads the match from the road's world, so that the tests know
 * the names, the id and the code which the pages should show or use.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const subMatches = (page: Page) => page.locator('wz-super-submatch-top');

const superMatch = () => {
  // Asked anew at each call, so it gives the first super match of that moment.
  const [match] = road.world.offer.super();
  if (!match) throw new Error('No super match is ahead');
  return match;
};

it('leads from the menu to a super match, whose players are bet on', async () => {
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(address);
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('button', { name: 'Super offer' }).click();
  await page.locator('wz-super-match-top').first().click();

  const [player = ''] = superMatch().home.players;
  const odd = subMatches(page).filter({ hasText: player }).getByRole('button', { name: 'No' });
  await odd.click();
  // The same button has to be pressed before the slip is opened, or the bet might not be on it
  // yet.
  await odd.and(page.locator('[aria-pressed=true]')).waitFor();
  await page.locator('wz-nav-bottom .count').click();
  await page.getByRole('button', { name: 'Place bet' }).click();
  await page
    .locator('wz-ticket-alert')
    .getByText(/is placed/)
    .waitFor();

  await road.control('endMatch', { matchCode: superMatch().matchCode, home: 1, away: 0 });
  const [ticket] = road.world.tickets.of(road.world.accounts.named(username));
  // A ticket without a payout fails here as well, since `undefined` is not a number to compare.
  expect(ticket?.payout?.win).toBeGreaterThan(5);
});

it('offers what a super match is made of on its ordinary page too', async () => {
  const { id, home } = superMatch();
  const page = await road.open(`/match-special/${id}`, { on: 'desktop' });
  await page.getByRole('button', { name: 'Player specials' }).click();
  const line = page.locator('wz-players-filter').getByRole('button', { name: 'Main' });
  await line.click();
  await expect.poll(() => subMatches(page).count()).toBe(6);
  await subMatches(page).first().getByRole('heading', { name: home.players[0] }).waitFor();

  await page.getByRole('button', { name: 'Corner specials' }).click();
  // Choosing another group folds the line that was open.
  await line.and(page.locator('[aria-expanded=false]')).waitFor();
  await page.locator('wz-bet-lines').getByRole('button', { name: 'All' }).click();
  await page.locator('wz-market-card').getByRole('heading', { name: 'Match result' }).waitFor();
});

// The last two addresses are the same page with a different request failing, and each has its own
// heading. An address that ends with a slash gets the id of the super match inside the test.
it.each([
  ['/super-offer', 'super/mob', 'The matches did not load', 'wz-super-match-top'],
  ['/super-match-special/', 'match/', 'The match did not load', 'wz-super-submatch-top'],
  ['/super-match-special/', 'super/match/', 'The special bets did not load', 'wz-super-submatch-top'],
])('says on %s that %s did not load, and loads on the next try', async (address, path, heading, row) => {
  await road.control('interfere', { path: `/restapi/offer/en/${path}`, status: 503 });
  const page = await road.open(address.endsWith('/') ? `${address}${superMatch().id}` : address);
  await page.getByRole('heading', { name: heading }).waitFor();
  // Taken back before the button is pressed, as the second try would otherwise meet the 503 too.
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.locator(row).first().waitFor();
});
