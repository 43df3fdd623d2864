/*
 * These tests run jackpot wins through a simulated world, `road`, and check what players' pages
 * show of them. A control call makes the world act, a page shows the effect, and the world's own
 * accounts, tickets and connections supply the values to compare with. The order matters
 * throughout: a page has to be open, and in one case already listening, before the win it should
 * hear of. One `Road` serves the four tests. The last two look at what a win must leave alone: an
 * open decision and a half-typed form.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { JACKPOT_STAKE } from '../platform/games/jackpots';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

const box = (page: Page) => page.locator('wz-jackpot-win-modal');
/**
 * The `:is` list covers two places where the ticker can stand, the slim bar or an aside, so one
 * locator serves both layouts.
 */
const ticker = (page: Page) => page.locator(':is(wz-slim-bar, aside) wz-casino-jackpot');

it.each(['phone', 'desktop'] as const)(
  'tells the winner of a jackpot in a box and everybody else in a line, and goes on to the next run, on the %s',
  async (on) => {
    const { gid, provider } = road.world.casino.games.find(({ usedInJackpot }) => usedInJackpot) ?? {};
    const { address, username } = await road.player({ balance: 100 });
    // This is the world's own account object, so its balance can be read after the spin without
    // asking the page.
    const player = road.world.accounts.named(username);
    const other = await road.open('/casino-lobby', { on: 'desktop' });
    await ticker(other).getByText('Up to 250 EUR').waitFor();
    const page = await road.open(address, { on });
    await page.goto(`/casino-game/${String(provider)}/${String(gid)}`);
    await ticker(page).getByText('Gold').waitFor();

    const game = page.frameLocator('wz-casino-game-page iframe');
    await game.getByRole('combobox').selectOption(String(JACKPOT_STAKE));
    // This has to be set before the click, because it decides the outcome of the spin that the
    // click starts.
    await road.control('nextSpin', { times: 0 });
    await game.getByRole('button', { name: 'Spin' }).click();
    await box(page).getByText('Jackpot: Bronze').waitFor();
    // The spin itself pays nothing, so the balance is 100 less the stake plus the jackpot. With a
    // stake of 2 and a balance of 148.30 afterwards, the win is 148.30 - 100 + 2 = 50.30.
    const won = (player.balance - 100 + JACKPOT_STAKE).toFixed(2);
    await box(page).getByText(`${won} EUR`).waitFor();
    await other.getByText('BRONZE jackpot was won').waitFor();
    const bronze = ticker(other).locator('wz-jackpot-figures > div').filter({ hasText: 'Bronze' });
    await bronze.getByText('Won', { exact: true }).waitFor();
    expect(await bronze.textContent()).toContain(won);
    await ticker(page).getByText('You won').waitFor();

    await box(page).waitFor({ state: 'detached' });
    // The next run shows as a figure that starts again from 50 and has "Up to" in place of "Won".
    // The swap comes some time after the win, hence the poll.
    await expect.poll(() => bronze.textContent()).toMatch(/^\s*50\.\d\d EUR.*Up to/);
    // Asked last, when the winner's box has come and gone, so a box sent to the other player by
    // mistake would have had time to appear.
    expect(await box(other).count()).toBe(0);
  },
);

it('opens the tickets that have won the scheduled jackpot, and says when one does not load', async () => {
  const page = await road.open('/');
  await page.locator('wz-jackpot-slider').getByRole('button', { name: 'Winners' }).tap();
  const winners = page.locator('wz-jackpot-winners-modal li button');
  await winners
    .first()
    .getByText(/^\d{9}/)
    .waitFor();
  // The failure is set up after the list has loaded and before the tap, so it hits the ticket
  // alone and not the list of winners.
  await road.control('interfere', { path: '/zorb/profile/getTicketByUuid', status: 500 });
  await winners.first().tap();
  const failed = page.locator('ion-toast').filter({ hasText: 'This ticket did not open' });
  await failed.waitFor();
  await road.control('behave');
  await failed.getByRole('button', { name: 'Try again' }).tap();
  await page.locator('wz-ticket-notification').getByText('Won').waitFor();
});

it('closes no ticket that waits for a decision with the news of a win', async () => {
  const { address, username } = await road.player({ balance: 500 });
  const page = await road.open(address, { device: storedSlip(road.world, { ahead: 2 }) });
  await page.locator('wz-nav-bottom .count').click();
  await road.control('nextPayIn', { answer: 'trader' });
  await page.getByRole('button', { name: 'Place bet' }).click();
  await page.getByText('Please wait').waitFor();
  const uuid = road.world.tickets.of(road.world.accounts.named(username))[0]?.uuid;
  await road.control('decide', { verdict: 'change', stake: 5, uuid });
  const accept = page.getByRole('button', { name: 'Accept changes' });
  await accept.waitFor();

  // The box comes up over a ticket that still waits for the player's answer. A second win while it
  // is open must not stack another box, so the count has to stay at one.
  await road.control('winJackpot', { username });
  await box(page).waitFor();
  await road.control('winJackpot', { username });
  await expect.poll(() => box(page).count()).toBe(1);
  await box(page).waitFor({ state: 'detached' });
  // The button was found before either win. That it can still be clicked, and that the bet then
  // goes through, shows that the decision outlived the box.
  await accept.click();
  await page
    .locator('wz-ticket-alert')
    .getByText(/is placed/)
    .waitFor();
});

it('leaves a transfer that is half typed', async () => {
  const { address, username } = await road.player({ balance: 500 });
  const page = await road.open(`/poker${new URL(address).search}`, { on: 'desktop' });
  await page.getByRole('button', { name: 'Transfer' }).click();
  const amount = page.locator('wz-poker-transfer').getByRole('textbox', { name: 'Amount' });
  await amount.fill('7');
  // Only who listens by then learns of it. The line is open a moment before that.
  const listens = () =>
    [...road.world.broker.connections].some(
      (connection) => connection.username === username && connection.listensTo('/exchange/ZORB_JACKPOT/13'),
    );
  // A win sent before the subscription exists would never reach this page, and the wait for the
  // box would time out.
  await expect.poll(listens).toBe(true);
  await road.control('winJackpot', { username });
  await box(page).waitFor();
  await box(page).waitFor({ state: 'detached' });
  // The focus has to be back in the amount field once the box has gone, so that the player can
  // type on.
  await page.locator('wz-poker-transfer input:focus').waitFor();
  expect(await amount.inputValue()).toBe('7.00');
});
