/*
 * Follows a ticket after it has been placed: opened from the bell, decided by a result, cashed out
 * or shared. openTicket places the bet directly with the platform instead of through the slip,
 * then opens it on the page by its notification. The tests share one world, so those on coming
 * football matches each take their own slice of the list. How matches end and how cash-outs are
 * answered is set through road.control before the page is asked to show it.
 */
import { randomUUID } from 'node:crypto';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Fixture } from '../platform/offer/fixtures';
import { footballAhead } from '../platform/offer/football-ahead';
import { Road } from './road';

const HOME_WINS = 101;

const road = new Road();

/**
 * Gives the first running match of sport 'S' whose home win has live odds, or undefined if there
 * is none. It is asked within the test, as odds can be null for a match that has started.
 */
const matchLive = (): Fixture | undefined =>
  road.world.offer
    .started()
    .find(({ sport, matchCode }) => sport === 'S' && road.world.live.odd(matchCode, HOME_WINS) !== null);

/** A player with one ticket on home wins, who has opened it from the bell. */
async function openTicket(matches: Fixture[], { live = false, stake = 20 } = {}): Promise<Page> {
  const { address, username } = await road.player({ balance: 100 });
  const { accounts, offer, tickets } = road.world;
  const played = matches.map(({ matchCode: code }) => {
    // The odds are read from the side that matches the live flag, just before they are sent with
    // the bet.
    const odd = live ? road.world.live.odd(code, HOME_WINS) : offer.odd(code, HOME_WINS);
    return { code, tipTypes: [{ code: HOME_WINS, odd, specialValue: null, live }] };
  });
  // One system that needs every match to hit: two matches give hits of [2], so a single miss loses
  // the ticket.
  const systems = [{ hits: [matches.length], matches: played }];
  const reply = tickets.payIns.take({
    player: accounts.named(username),
    posted: JSON.stringify({ payin: stake, systems, uuid: randomUUID() }),
  });
  // Stops here if the bet was refused; otherwise the test would fail later, on a missing
  // notification.
  expect(reply.payInResponse).toBe('ACCEPTED');

  const page = await road.open(address);
  // Nothing opens twice.
  await page.getByRole('button', { name: 'Notifications (1)' }).dblclick();
  await page.getByRole('button', { name: 'is placed' }).dblclick();
  return page;
}

/**
 * An outcome may be told in either of two places, so both are searched.
 */
const said = (page: Page) => page.getByRole('alertdialog').or(page.locator('.ticket-alert'));

/**
 * Asks and agrees, but does not wait for the answer; the caller has to look for the outcome.
 */
async function cashOut(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Cash out' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
}

it('leads from the bell to the ticket, with the score as it runs', async () => {
  const match = matchLive();
  if (!match) throw new Error('No match runs');
  const page = await openTicket([match], { live: true });
  const shown = page.locator('wz-played-match', { hasText: match.home.name });
  await shown.getByText('Live', { exact: true }).waitFor();
  await shown.locator('wz-live-phase').waitFor();
  await shown.getByText(/^\d+:\d+/).waitFor();
});

it('shows a ticket again as it ended, and puts what can still be played on the slip', async () => {
  // The cast only satisfies the compiler. With fewer than two matches ahead, second would be
  // undefined.
  const [first, second] = footballAhead(road.world).slice(0, 2) as [Fixture, Fixture];
  const page = await openTicket([first, second]);
  await page.getByText('Open', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Close' }).last().click();
  // 0:3 defeats the tip on the home side, and as both matches had to hit, the whole ticket is
  // lost.
  await road.control('endMatch', { matchCode: first.matchCode, home: 0, away: 3 });

  // The list of notifications is still open behind the closed ticket, so the bell is not pressed
  // again.
  await page.getByRole('button', { name: 'is placed' }).click();
  await page.getByText(/^0:3/).waitFor();
  await page.getByText('Lost', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Copy to slip' }).click();
  await page.locator('ion-modal').first().waitFor({ state: 'detached' });
  const slip = () => page.evaluate(() => JSON.stringify(localStorage));
  // Polled, as the slip may reach the storage a little after the window has closed.
  await expect.poll(slip).toContain(second.home.name);
  // Sought as a home field, so that the bare name elsewhere in the storage does not fail the test.
  expect(await slip()).not.toContain(`"home":"${first.home.name}"`);
});

it('pays a ticket early, once the player has agreed', async () => {
  const page = await openTicket(footballAhead(road.world).slice(2, 4));
  await page.getByRole('button', { name: 'Cash out' }).click();
  await page.getByRole('alertdialog').getByText('Cash out: 19.00 EUR').waitFor();
  // Closing the question must leave the ticket as it was, since the same cash-out is asked for
  // again below.
  await page.getByRole('button', { name: 'Close' }).last().click();
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });

  await cashOut(page);
  await said(page).getByText('was cashed out for 19.00 EUR').waitFor();
  await said(page).getByRole('button', { name: 'OK' }).click();
  await page.locator('.cashout-info').waitFor();
  await page.getByText('Cashed out', { exact: true }).waitFor();
  expect(await page.getByRole('button', { name: 'Cash out' }).count()).toBe(0);
});

it('tells when the trader refuses, and lets the player take what is offered instead', async () => {
  const page = await openTicket(footballAhead(road.world).slice(4, 6));
  await road.control('nextCashOut', { answer: 'PREPAYMENT_DENIED', after: 100 });
  await cashOut(page);
  await said(page).getByText('Your cash-out is not confirmed').waitFor();
  await said(page).getByRole('button', { name: 'OK' }).click();

  // The trader offers 11 instead of the asked amount, so nothing may be paid before the player
  // accepts. The refusal above must have left the ticket open for this second try.
  await road.control('nextCashOut', { answer: 'PREPAYMENT_CONFIRM_REQUIRED', amount: 11, after: 100 });
  await cashOut(page);
  const offer = page.locator('wz-ticket-prepayment');
  await offer.getByText('11.00 EUR').waitFor();
  await offer.locator('wz-played-match').first().waitFor();
  expect(await offer.getByRole('button', { name: /Copy|Cash/ }).count()).toBe(0);
  await offer.getByRole('button', { name: 'Accept' }).click();
  await said(page).getByText('was cashed out for 11.00 EUR').waitFor();
});

it('shares the public page of a ticket, which says how it stands', async () => {
  const page = await openTicket(footballAhead(road.world).slice(6, 8));
  // The wait for the popup starts together with the click, so a window that opens at once is not
  // missed.
  const [shared] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('button', { name: 'Share on Twitter' }).click(),
  ]);
  // The page that opens repeats the address it was given, and the group takes what follows the
  // colon.
  const address = /Shared on Twitter: (.*)/.exec((await shared.locator('body').textContent()) ?? '')?.[1];
  await shared.goto(address ?? '');
  await shared.getByText(/^Ticket .*: open$/).waitFor();
});
