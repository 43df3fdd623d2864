/*
 * Opens the client by a link that carries three bets, and checks that the two on offer reach the
 * slip while the third is reported as gone.
 */
import { expect, it } from 'vitest';
import { footballAhead } from '../platform/offer/football-ahead';
import { Road } from './road';

const road = new Road();
const HOME_WINS = 101;

/** A link with home wins of football matches ahead, and one match that nobody offers. */
function link(): string {
  // Each bet reads id=bet-odd: a match with id 7 and odd 1.85 becomes `7=101-1.85`.
  const bets = footballAhead(road.world)
    .slice(0, 2)
    .map(({ id, matchCode }) => `${id}=${HOME_WINS}-${road.world.offer.odd(matchCode, HOME_WINS) ?? 0}`);
  return `/?${[...bets, `999999999=${HOME_WINS}-2`].join('&')}`;
}

it.each(['phone', 'desktop'] as const)('shows the slip that a link brings on the %s', async (on) => {
  const page = await road.open(link(), { on });
  await page.getByText('No longer offered: 1 of 3 bets').waitFor();
  const bets = page.locator('wz-ticket-match');
  await expect.poll(() => bets.count()).toBe(2);
  // A bet that came by link can be removed like any other, and the remaining one can still be
  // placed.
  await bets.last().getByRole('button', { name: 'Remove' }).click();
  await expect.poll(() => bets.count()).toBe(1);
  await page.getByRole('button', { name: 'Place bet' }).waitFor();
});
