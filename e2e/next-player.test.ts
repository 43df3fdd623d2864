/*
 * Checks what stays on a device when one player follows another, or when somebody leaves a form
 * and returns. Each test keeps to one page object and moves through it mostly by clicks, because a
 * fresh page would hide what the app still holds in memory. Players come from road.player, whose
 * address signs them in when it is opened. The second one signs in by the form, and the tests then
 * look for anything of the first.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { fillInLogin, loginDialogOpens } from './login-dialog';
import { Road } from './road';

const road = new Road();

/**
 * Returns once the login is gone from view, so that the next step does not act on a page that is
 * still behind it.
 */
async function signIn(page: Page, username: string): Promise<void> {
  await fillInLogin(page, username);
  await page.locator('wz-login').waitFor({ state: 'hidden' });
}

it.each(['phone', 'desktop'] as const)(
  'gives two players on the same open page of a %s a payment code each',
  async (on) => {
    const [first, second] = [await road.player(), await road.player()];
    // Takes just the query of the player's address, which signs them in on the voucher page
    // instead of the one that the address leads to.
    const page = await road.open('/a-voucher' + new URL(first.address).search, { on });
    const code = page.locator('wz-a-voucher output');
    const home = page.locator('app-home');
    // Both players are made without a name of their own, so the desktop's button reads the same
    // for either of them.
    const openProfile = () =>
      on === 'phone'
        ? home.getByRole('link', { name: 'Profile' }).click()
        : page.getByRole('button', { name: 'Ana Test' }).click();
    const firstCode = await code.innerText();

    // The page that a visit starts with lies below the home page.
    await page
      .getByRole('link', { name: on === 'phone' ? 'A-voucher' : 'Home' })
      .first()
      .click();
    await home.waitFor();
    await openProfile();
    await page.getByRole('button', { name: 'Sign out' }).click();
    if (on === 'phone') await home.getByRole('link', { name: 'Sign in' }).first().click();
    else {
      await page.getByRole('button', { name: 'Sign in' }).click();
      await loginDialogOpens(page);
    }
    await signIn(page, second.username);

    if (on === 'phone') {
      await openProfile();
      await page.getByRole('button', { name: 'Deposit and withdraw' }).click();
    } else await page.getByRole('button', { name: 'Deposit', exact: true }).click();
    await page.getByRole('link', { name: 'A-voucher' }).click();
    await code.waitFor();
    // The app has not been loaded anew since the first code was read, so a code kept in memory
    // from the first player would show up here.
    expect(await code.innerText()).not.toBe(firstCode);
  },
);

it('leaves the account to who has signed in since, after a step back from another site', async () => {
  const [first, second] = [await road.player(), await road.player({ firstname: 'Vida', lastname: 'Moren' })];
  const page = await road.open(first.address);
  const home = page.locator('app-home');
  const openProfile = () => home.getByRole('link', { name: 'Profile' }).click();
  const goElsewhere = () => page.goto(`${road.origin.replace('localhost', '127.0.0.1')}/assets/logo.svg`);
  await home.waitFor();
  await goElsewhere();
  // The first answer to this page renews the session, and the browser could keep it.
  await road.control('renewSessions', { username: first.username });
  await page.goto('/home');
  await openProfile();
  // The request that ends the session is disturbed, and the player has to get to the sign-in link
  // all the same.
  await road.control('interfere', { path: '/zorb/logout.html', status: 0 });
  await page.getByRole('button', { name: 'Sign out' }).click();
  await home.getByRole('link', { name: 'Sign in' }).first().click();
  await signIn(page, second.username);
  await home.waitFor();

  await goElsewhere();
  // The step back may bring a page or an answer that the browser has kept from the first player.
  // The profile must name the second, who is called Vida Moren for this purpose.
  await page.goBack();
  await openProfile();
  await page.getByRole('heading', { name: 'Vida Moren' }).waitFor();
});

it('keeps a typed password under an alert only, and the form of an account until it is made', async () => {
  const page = await road.open('/registration');
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  // The order matters: form below holds the values in the same order, and typed reads them back in
  // it.
  const fields = ['First name', 'Last name', 'E-mail', 'E-mail again', 'Password', 'Password again'];
  const typed = () => Promise.all(fields.map((name) => field(name).inputValue()));
  // The time makes the address new on each run, so that no earlier account has it.
  const email = `ida.${Date.now()}@example.com`;
  const form = ['Ida', 'Berg', email, email, 'meadow42', 'meadow42'];
  for (const [place, name] of fields.entries()) await field(name).fill(form[place] ?? '');
  const goHome = () => page.getByRole('link', { name: 'Home' }).first().click();
  const register = () => page.locator('app-home').getByRole('link', { name: 'Register' }).click();

  await goHome();
  await register();
  // A look at the home page costs nothing of what was typed, passwords included.
  expect(await typed()).toEqual(form);
  for (const box of await page.getByRole('checkbox').all()) await box.check();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await register();
  // Once the account is made, the form has to be empty for whoever comes next, and the ticks are
  // gone too.
  expect(await typed()).toEqual(fields.map(() => ''));
  expect(await page.getByRole('checkbox', { checked: true }).count()).toBe(0);

  await goHome();
  await page.locator('app-home').getByRole('link', { name: 'Sign in' }).first().click();
  await field('E-mail').fill(email);
  // One digit off the password of the new account, so the login is refused. After the alert it is
  // still in its field to be corrected.
  await field('Password').fill('meadow43');
  await field('Password').press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  expect(await field('Password').inputValue()).toBe('meadow43');
  await page.getByRole('button', { name: 'Forgotten password' }).click();
  await page.locator('wz-reset-password-page').getByRole('button', { name: 'Back' }).click();
  // While the reset page is still attached, its own E-mail field can match too, and reading the
  // value would fail on two elements.
  await page.locator('wz-reset-password-page').waitFor({ state: 'detached' });
  // Going on to another page drops the password but keeps the address.
  expect([await field('E-mail').inputValue(), await field('Password').inputValue()]).toEqual([email, '']);
});
