import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { loginDialogOpens } from './login-dialog';
import { Road } from './road';

const road = new Road();

async function signIn(page: Page, username: string): Promise<void> {
  await page.getByRole('textbox', { name: 'E-mail' }).fill(username);
  await page.getByRole('textbox', { name: 'Password' }).fill(username);
  await page.getByRole('textbox', { name: 'Password' }).press('Enter');
  await page.locator('wz-login').waitFor({ state: 'hidden' });
}

it.each(['phone', 'desktop'] as const)(
  'gives two players on the same open page of a %s a payment code each',
  async (on) => {
    const [first, second] = [await road.player(), await road.player()];
    const page = await road.open('/a-voucher' + new URL(first.address).search, { on });
    const code = page.locator('wz-a-voucher output');
    const home = page.locator('app-home');
    const openProfile = () =>
      on === 'phone'
        ? home.getByRole('link', { name: 'Profile' }).click()
        : page.getByRole('button', { name: 'Ana Test' }).click();
    const firstCode = await code.innerText();

    // The page that a visit starts with lies below the home page.
    await page.getByRole('link', { name: on === 'phone' ? 'A-voucher' : 'Home' }).first().click();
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
    expect(await code.innerText()).not.toBe(firstCode);
  },
);
