/*
 * Follows one ticket from its pay-in to its rank, as a visitor sees it, and then the contest pages
 * when parts of them fail. The ticket is made directly in the world that Road keeps, without a
 * browser, and the match is ended there too. The page learns of that by a reload.
 */
import { randomUUID } from 'node:crypto';
import { expect, it } from 'vitest';
import { footballAhead } from '../platform/offer/football-ahead';
import { Road } from './road';

const HOME_WINS = 101;

const road = new Road();

it('ranks a ticket once it has won, and shows it to a visitor, who finds the way back to the same place', async () => {
  const { username } = await road.player({ firstname: 'Orla', balance: 4000 });
  const { accounts, offer, tickets } = road.world;
  // A match still ahead, so the ticket stays open until the test ends the match itself.
  const match = footballAhead(road.world)[12];
  if (!match) throw new Error('There is no such match');
  const { matchCode } = match;
  // The odd is read from the offer, so the ticket asks for what the offer has at this moment.
  const bet = { code: HOME_WINS, odd: offer.odd(matchCode, HOME_WINS), live: false };
  const systems = [{ hits: [1], matches: [{ code: matchCode, tipTypes: [bet] }] }];
  const uuid = randomUUID();
  // The answer has to be planned before the ticket is handed in on the next lines.
  tickets.payIns.plans.push({ answer: 'accept' });
  const posted = JSON.stringify({ payin: 4000, systems, uuid });
  tickets.payIns.take({ player: accounts.named(username), posted });

  // While it is open, its player could copy it, share it and cash it out.
  const page = await road.open(`/contest-ticket-details/${uuid}`);
  const ticket = page.locator('wz-contest-ticket-details');
  await ticket.getByText(match.home.name).waitFor();
  expect(await ticket.locator('ion-button').count()).toBe(0);

  await page.goto('/home');
  await page.getByRole('link', { name: 'Tickets of the day' }).click();
  const ranks = page.locator('wz-contest-rank-list').last();
  // Once the round is shown, the list is there, and the count of zero after it isn't just a page
  // still loading.
  await ranks.getByText(/Round \d+:/).waitFor();
  expect(await ranks.getByText('Orla').count()).toBe(0);
  // 1:0 makes the home side win, which is what the ticket bets on.
  await road.control('endMatch', { matchCode, home: 1, away: 0 });
  await page.reload();
  const row = ranks.getByRole('link', { name: 'Orla' });
  await row.scrollIntoViewIfNeeded();
  // Measured in the viewport after scrolling, so an equal box at the end means that the list came
  // back at the same scroll position.
  const place = await row.boundingBox();
  expect(place?.y).toBeGreaterThan(100);
  await row.click();
  await ticket.getByText('1:0 (1:0)').waitFor();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await ticket.waitFor({ state: 'detached' });
  expect(await row.boundingBox()).toEqual(place);
});

it('says which part of the contests has not come, and when a ticket is not there', async () => {
  // Only the winners fail here, and the rank list has to show all the same.
  await road.control('interfere', { path: '/zorb/getContestWinnersMap', status: 500 });
  const page = await road.open('/contest');
  await page.locator('wz-contest-rank-list').first().waitFor();
  const again = page.getByRole('button', { name: 'Try again' }).first();
  await again.waitFor();
  await road.control('behave');
  await again.click();
  await page.getByRole('heading', { name: 'Winners' }).first().waitFor();

  // Now everything fails together, and a single press has to bring back both the rank list and the
  // winners.
  for (const path of ['/zorb/getContestList', '/zorb/getContestWinnersMap', '/zorb/getCurrentRankListMap'])
    await road.control('interfere', { path, status: 500 });
  await page.reload();
  await again.waitFor();
  await road.control('behave');
  await again.click();
  await page.locator('wz-contest-rank-list').first().waitFor();
  await page.getByRole('heading', { name: 'Winners' }).first().waitFor();

  await page.goto('/contest-ticket-details/nothing');
  await page.getByText('This ticket can’t be found').waitFor();
});
