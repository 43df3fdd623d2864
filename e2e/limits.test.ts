/*
 * These tests set limits and self-exclusion on the page of limits, then try to bet, deposit or
 * sign in against them. `openLimits` makes a player, opens the page with a bet already on the
 * slip, and returns locators, a way to change a limit, and the list of values sent to the server.
 * What the player reads is checked on the page, what went out in `changes`, and what it cost in
 * the world's accounts and orders. The failure cases rest on `road.control`, which has to be set
 * before the step it should break.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { fillInLogin } from './login-dialog';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

const alert = (page: Page) => page.getByRole('alertdialog');

/**
 * Waits until the alert is gone, so that the next call can't read the text of the one just closed.
 */
async function readAlert(page: Page, text: string | RegExp): Promise<void> {
  await alert(page).getByText(text).waitFor();
  await alert(page).getByRole('button', { name: 'OK' }).click();
  await alert(page).waitFor({ state: 'hidden' });
}

/** A player on the page of limits. */
async function openLimits(on: 'phone' | 'desktop' = 'phone') {
  const { address, username } = await road.player({ balance: 500 });
  const page = await road.open(`/user-limits${new URL(address).search}`, {
    on,
    device: storedSlip(road.world, { ahead: 1 }),
  });
  const form = page.locator('wz-user-limits-modal');
  // Filled by the listener below for as long as the page lives. The caller gets this same array,
  // so it sees values that are added later.
  const changes: string[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('/changeLimit.json')) changes.push(searchParams.get('value') ?? '');
  });
  return {
    page,
    username,
    changes,
    form,
    row: (card: string, period: string) =>
      page.locator('section', { hasText: card }).getByRole('listitem').filter({ hasText: period }),
    change: async (limit: string, value: string) => {
      await page.getByRole('button', { name: `Change: ${limit}` }).click();
      await form.getByRole('textbox').fill(value);
      // The double click tries to send the same change twice. That the test below finds each value
      // once in `changes` shows that the second click sends nothing.
      await form.getByRole('button', { name: 'Save' }).dblclick();
    },
  };
}

it.each(['phone', 'desktop'] as const)(
  'sets, lowers and raises a limit, and keeps bets and deposits to it, on the %s',
  async (on) => {
    const { page, username, changes, form, row, change } = await openLimits(on);
    const day = row('How much you can pay in', 'Day');
    await day.getByText('Not set').waitFor();

    // 0.5 is below the least limit of 1, so the form stays open and no request goes out. The 50.75
    // typed next loses its fraction: "50" is sent and 50.00 EUR is shown.
    await change('Deposits, Day', '0.5');
    await form.getByText('The new limit must be 1 or more.').waitFor();
    await form.getByRole('textbox').fill('50.75');
    await form.getByRole('button', { name: 'Save' }).click();
    await readAlert(page, 'Your new limit of 50.00 EUR holds from now on.');
    await form.waitFor({ state: 'detached' });
    await day.getByText('50.00 EUR').waitFor();
    await change('Deposits, Day', '80');
    // Lowering a limit works at once, but raising it from 50 to 80 takes 24 hours. Until then the
    // row shows both, the 50.00 that holds and the 80.00 to come.
    await readAlert(page, 'Your new limit of 80.00 EUR will hold in 24 hours.');
    await day.getByText(/New limit 80.00 EUR from \d\d:\d\d \d\d.\d\d.\d{4}/).waitFor();
    await day.getByText('50.00 EUR', { exact: true }).waitFor();
    await change('Bets, Week', '4');
    await readAlert(page, 'holds from now on');
    expect(changes).toEqual(['50', '80', '4']);

    const player = road.world.accounts.named(username);
    // The phone has to go to a page with the bottom bar and open the slip from there, while on the
    // desktop the slip is within reach already.
    if (on === 'phone') {
      await page.goto('/home');
      await page.locator('wz-nav-bottom .count').click();
    }
    await page.getByRole('button', { name: 'Place bet' }).click();
    await page.getByText('You have set yourself a limit. You can stake 4.00 EUR now.').first().waitFor();
    // The refused bet must not have touched the balance.
    expect(player.balance).toBe(500);

    await page.goto('/monri-payment');
    const deposit = page.locator('wz-deposit-form');
    // One cent above the 50.00 that holds. The pending 80.00 must not count yet.
    await deposit.getByRole('textbox', { name: 'Deposit' }).fill('50.01');
    await deposit.getByRole('button', { name: 'Deposit' }).click();
    await alert(page).getByText('You can deposit 50.00 EUR now.').waitFor();
    await alert(page).getByRole('button', { name: 'Limits' }).click();
    await page.waitForURL('**/user-limits');
    // The deposit was stopped before any payment order came to be, not cancelled afterwards.
    expect(road.world.orders.of(player, 'monri')).toEqual([]);
  },
);

it('says when the limits did not come, or an answer is missing, and shows what holds then', async () => {
  // Set before the page opens, because the page asks for the limits as it loads.
  await road.control('interfere', { path: '/zorb/profile/limits.json', status: 500 });
  const { page, row, change } = await openLimits();
  await page.getByRole('button', { name: 'Try again' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();

  await row('How much you can lose', 'Month').waitFor();
  // The change is carried out but its answer is lost. The page can't know which of the two
  // happened, so it says that the limit may have changed, and the row then shows the 300.00 that
  // the server holds.
  await road.control('interfere', { path: '/zorb/profile/changeLimit.json', status: 0, done: true });
  // What tells of a dead line can't be loaded over it.
  await page.route(/alert-controller.*\.js/, (route) => route.abort());
  await change('Losses, Month', '300');
  await readAlert(page, 'Your limit may have changed all the same');
  await row('How much you can lose', 'Month').getByText('300.00 EUR').waitFor();

  // Who signs in next, in another tab, sees nothing of it, and can't answer what the former player was asked.
  await road.control('behave');
  // This question is left open on purpose, to see what becomes of it when somebody else signs in.
  await page.getByRole('button', { name: 'Exclude me' }).click();
  await alert(page).waitFor();
  const next = await road.player();
  // A tab of the same context shares cookies and storage with the first, so signing in here
  // changes the player there too.
  const tab = await page.context().newPage();
  await tab.goto(`/home${new URL(next.address).search}`);
  await alert(page).waitFor({ state: 'hidden' });
  await row('How much you can lose', 'Month').getByText('Not set').waitFor();
});

// The periods come from a setting, split at "#", each a number and a unit: "1_m" is offered as 1
// month and "0_d" as 0 days.
it('excludes a player for a month, who then cannot sign in', async () => {
  // The last of them is no period, and refused.
  await road.control('configure', { self_exclude_period_token: '1_m#3_m#0_d' });
  const { page, username } = await openLimits();
  const send = page.getByRole('button', { name: 'Exclude me' });
  await send.click();
  await alert(page).getByText('Exclude yourself for 1 month?').waitFor();
  await alert(page).getByRole('button', { name: 'Cancel' }).click();
  await alert(page).waitFor({ state: 'hidden' });

  // With the answer lost, the page can't rule out that the exclusion took effect, and has to say
  // so.
  await road.control('interfere', { path: '/zorb/setSelfExcluded.html', status: 0 });
  await send.click();
  await alert(page).getByRole('button', { name: 'Confirm' }).click();
  await readAlert(page, 'You may be excluded all the same.');
  await road.control('behave');
  await page.getByText('For 0 days').click();
  await send.click();
  await alert(page).getByRole('button', { name: 'Confirm' }).click();
  await readAlert(page, 'This period is not offered.');
  // Neither the lost answer nor the refusal may send the player away, who still has to choose a
  // period that works.
  expect(new URL(page.url()).pathname).toBe('/user-limits');

  await page.getByText('For 3 months').click();
  await send.click();
  await alert(page).getByText('Exclude yourself for 3 months?').waitFor();
  await alert(page).getByRole('button', { name: 'Confirm' }).dblclick();
  await page.waitForURL('**/home');
  await readAlert(page, 'You have excluded yourself from playing.');
  await page.getByRole('link', { name: 'Sign in' }).first().click();
  await fillInLogin(page, username);
  // 90 days in milliseconds, counted from the world's clock and not from that of the machine. Only
  // the year is compared, so a start in late November already expects the next year.
  const until = new Date(road.world.clock.now() + 90 * 86_400_000).getFullYear();
  await readAlert(page, String(until));
});
