/*
 * Walks through the profile pages as a player: personal data behind a password, the column with
 * slip and free bets on a wide screen, and the ways that lead elsewhere. The first test breaks
 * single requests and compares the form that the platform holds with what the page tells. The
 * second follows a bet from the stored slip to the bonuses that it frees. The last two check where
 * a player ends up when the window grows or the registration is unfinished. confirm and choose
 * carry the steps that the first test repeats.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

/**
 * Fills in the password anew at each call, so it doesn't matter whether the page kept it after the
 * last attempt. It expects a dialog; where the page refuses without one, the test presses Confirm
 * itself.
 */
async function confirm(page: Page, password: string, answer: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Your password, to confirm' }).fill(password);
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('alertdialog').getByText(answer).waitFor();
  await page.getByRole('button', { name: 'Ok' }).click();
}

/**
 * The button is found by the start of its name, whatever follows. The modal must be gone before
 * the next step, or it would still cover the page.
 */
async function choose(page: Page, question: string): Promise<void> {
  await page.getByRole('button', { name: /^Question/ }).click();
  await page.getByRole('button', { name: question, exact: true }).click();
  await page.locator('wz-secret-questions-modal').waitFor({ state: 'detached' });
}

it('takes a bank account once, and changes the secret question only with the right password', async () => {
  const { address, username } = await road.player({ password: 'meadow42' });
  // Looks the form up again at each call, because the test compares its state before and after a
  // save.
  const known = () => road.world.accounts.named(username).form;
  const page = await road.open(address);
  await page.locator('app-home').getByRole('link', { name: 'Profile' }).click();
  // Data that did not load must not be open to saving: with no Confirm button, an empty form can't
  // replace what the platform holds.
  await road.control('interfere', { path: '/zorb/profile/iUserForm', status: 500 });
  await page.getByRole('button', { name: 'Personal data' }).click();
  await page.getByRole('button', { name: 'Try again' }).waitFor();
  expect(await page.getByRole('button', { name: 'Confirm' }).count()).toBe(0);
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();

  const bankAccount = page.getByRole('textbox', { name: 'Bank account' });
  await bankAccount.fill('KS27 2100 0418');
  const before = known();
  await confirm(page, 'wrong', 'This is not your password.');
  expect(known()).toEqual(before);
  // A wrong password costs the player nothing that they have typed.
  expect(await bankAccount.inputValue()).toBe('KS27 2100 0418');

  // The platform saves, but the page gets an error. Confirming again sends a bank account that is
  // already stored, and this must end as a success. After that the number stands as plain text, no
  // longer in a field.
  await road.control('interfere', { path: '/zorb/profile/saveIUserForm', done: true, status: 500 });
  await confirm(page, 'meadow42', 'We got no answer');
  await road.control('behave');
  await confirm(page, 'meadow42', 'Your data has been saved.');
  await bankAccount.waitFor({ state: 'detached' });
  await page.getByRole('definition').getByText('KS27 2100 0418').waitFor();

  // Support has changed it since the page was opened.
  road.world.accounts.named(username).form = { ...known(), bankAccount: 'KS27 3300 0522' };
  await choose(page, 'What was your first school?');
  // Not through confirm, because a missing answer is told on the page and brings no dialog.
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByText('Enter your answer.').waitFor();
  await page.getByRole('textbox', { name: 'Answer' }).fill('Oak Lane');
  // Breaks the reading of the form, not its saving, and still nothing may be saved. The page has
  // to read the data afresh first; otherwise it would put its older bank account over the one that
  // support has entered.
  await road.control('interfere', { path: '/zorb/profile/iUserForm', status: 500 });
  await confirm(page, 'meadow42', 'This was not saved.');
  await road.control('behave');
  await confirm(page, 'meadow42', 'Your data has been saved.');
  expect(known()).toMatchObject({ secretAnswer: 'Oak Lane', bankAccount: 'KS27 3300 0522' });
  await page.getByRole('definition').getByText('KS27 3300 0522').waitFor();
  await choose(page, 'No secret question');
  await confirm(page, 'meadow42', 'Your data has been saved.');
  // Taking the question away leaves the other fields as they were, the number from support among
  // them.
  expect(known()).toMatchObject({ secretQuestion: null, bankAccount: 'KS27 3300 0522', city: 'Novi Sad' });
});

it('keeps slip and free bets in view beside the pages of a player, and starts each of them anew', async () => {
  const { address } = await road.player({
    firstname: 'Vida',
    balance: 100,
    freeBets: 35,
    bonuses: [
      { bonusAmount: 20, requiredTurnover: 100, diff: 40, minNumOfMatches: 2 },
      { bonusAmount: 5, requiredTurnover: 20, diff: 10 },
    ],
  });
  const viewport = { width: 1280, height: 800 };
  // Starts with a slip already on the device, one match ahead and a stake of 10, so that a single
  // tap places the bet later.
  const page = await road.open(address, {
    on: 'desktop',
    viewport,
    device: storedSlip(road.world, { ahead: 1, stake: 10 }),
  });
  await page.locator('app-home').waitFor();
  await page.goto('/change-password');
  const menu = page.getByRole('navigation', { name: 'Profile' });
  await menu.locator('[aria-current=page]', { hasText: 'Change password' }).waitFor();
  await page.getByRole('textbox', { name: 'Current password' }).fill('secret');
  await page.getByText('To free 20.00 EUR, bet another 40.00 EUR.').waitFor();

  // Moved here so that the check after the change of page means something: off again shows that
  // the page did not keep its state.
  await page.getByRole('switch', { name: 'Accept changes' }).click();
  await menu.getByRole('button', { name: 'Personal data' }).click();
  await menu.locator('[aria-current=page]', { hasText: 'Personal data' }).waitFor();
  expect(await page.getByRole('switch', { name: 'Accept changes' }).isChecked()).toBe(false);
  await menu.getByRole('button', { name: 'Change password' }).click();
  await page.getByRole('textbox', { name: 'Current password' }).fill('secret');
  // The exact name is needed, since 'Deposit' is also the beginning of 'Deposit and withdraw' in
  // the menu.
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await menu.locator('[aria-current=page]', { hasText: 'Deposit and withdraw' }).waitFor();
  await menu.getByRole('button', { name: 'Change password' }).click();
  await expect.poll(() => page.getByRole('textbox', { name: 'Current password' }).inputValue()).toBe('');

  const amounts = page.locator('wz-free-bet wz-money');
  const shown = () => amounts.allTextContents();
  // Of the 35 in free bets, 20 + 5 = 25 are still bound to bonuses, which leaves 10 free.
  expect(await shown()).toEqual(['10.00 EUR', '25.00 EUR']);
  // The stake of 10 covers the 10 that the second bonus still needs. Its 5 move over: 10 + 5 = 15
  // are free and 25 - 5 = 20 stay bound. The first bonus asks for two matches, so its 40 does not
  // shrink.
  await page.getByRole('button', { name: 'Place bet' }).click();
  await page
    .getByText(/is placed/)
    .first()
    .waitFor();
  // One match is too few for the first bonus, and enough for the second.
  await expect.poll(shown).toEqual(['15.00 EUR', '20.00 EUR']);
  await page.getByText('To free 20.00 EUR, bet another 40.00 EUR.').waitFor();
});

it('leads home from the page that only phones have when the window grows', async () => {
  const { address } = await road.player();
  const page = await road.open(address);
  await page.getByRole('link', { name: 'Profile' }).click();
  await page.waitForURL('**/user-profile');
  // The page was opened at the size of a phone. At this width there is no such page, so the player
  // must not be left on it.
  await page.setViewportSize({ width: 1720, height: 1000 });
  await page.waitForURL('**/home');
  await page.locator('aside.left').getByText('Football').first().waitFor();
});

it('leads to the end of the registration before any money', async () => {
  const { address } = await road.player({ registration: 'FIRST_STEP' });
  const page = await road.open(address);
  await page.locator('app-home').getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Finish registration' }).waitFor();
  // Leads to the rest of the registration and not to the deposit page.
  await page.getByRole('button', { name: 'Deposit and withdraw' }).click();
  await page.waitForURL('**/finish-registration');
});
