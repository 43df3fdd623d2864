/*
 * Pays in through the pages of outside firms, which open in a tab of their own or in a frame, and
 * compares the result with the player's account on the server. Most tests start from a fresh
 * player signed in on the page in question, and then act on both the client and the firm's page.
 * Failures and delays are switched on through the road's controls and must be lifted before the
 * step that is to succeed.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road({ inWholeBrowser: true });

/**
 * Takes just the query of the sign-in address and puts it behind another path, so the player
 * arrives signed in at that page. The returned account is the server's own record, so its balance
 * can be read after a payment.
 */
async function openFor(path: string) {
  const { address, username } = await road.player();
  const page = await road.open(path + new URL(address).search);
  return { page, username, player: road.world.accounts.named(username) };
}

/** Presses a button that opens a firm's page in a tab. */
async function firmOf(page: Page, button: string): Promise<Page> {
  // The wait starts before the press and is awaited after it; a tab that opens at once would
  // otherwise be missed.
  const opened = page.context().waitForEvent('page');
  await page.getByRole('button', { name: button }).click();
  return opened;
}

it.each([
  ['/t-cash', 'Activate'],
  ['/tizi', 'Deposit'],
])('pays in from %s on a page that knows the player', async (path, button) => {
  const { page, player } = await openFor(path);
  const firm = await firmOf(page, button);
  await firm.getByRole('button', { name: 'Pay' }).click();
  await firm.getByText('20.00 EUR is paid.').waitFor();
  // The client's own page has to show the new amount too, without a reload.
  await page.getByText('20.00 EUR').first().waitFor();
  expect(player.balance).toBe(20);
});

it('says that Tizi can’t be opened, and tries again', async () => {
  const { page } = await openFor('/tizi');
  await road.control('interfere', { path: '/zorb/tizi', status: 500 });
  await page.getByRole('button', { name: 'Deposit' }).click();
  await page.getByRole('alertdialog').getByText('Tizi could not be opened.').waitFor();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await road.control('behave');
  await firmOf(page, 'Deposit');
});

it('opens no page of Tizi for who has left, and the next one at once', async () => {
  const { page } = await openFor('/tizi');
  // Counted before the first press, so that the sum at the end tells whether the abandoned deposit
  // opened a tab as well: that would make two more instead of one.
  const tabs = page.context().pages().length;
  await road.control('interfere', { path: '/zorb/tizi', delay: 1000 });
  // Listening begins before the press, while the delay of a second leaves time to go to another
  // page before the answer is there.
  const answered = page.waitForResponse(/tizi.request-url/);
  await page.getByRole('button', { name: 'Deposit' }).click();
  await page.getByRole('link', { name: 'Tizi' }).click();
  await page.locator('app-home').waitFor();
  // Only when the late answer has arrived can it be said that it opened nothing, and only then is
  // the delay lifted.
  await answered;
  await road.control('behave');
  await page.getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Deposit and withdraw' }).click();
  await page.getByRole('link', { name: 'Tizi' }).click();
  await firmOf(page, 'Deposit');
  expect(page.context().pages()).toHaveLength(tabs + 1);
});

it('lets who has finished the registration pay by T-cash, on the page that they come back to', async () => {
  const { address, username } = await road.player({ registration: 'FIRST_STEP' });
  const player = road.world.accounts.named(username);
  const page = await road.open('/t-cash' + new URL(address).search, { on: 'desktop' });
  const activate = page.getByRole('button', { name: 'Activate' });
  await activate.waitFor();
  expect(await activate.isEnabled()).toBe(false);

  // The last ways to pay stand so far down that the menu has to be scrolled.
  await page.getByRole('link', { name: 'A-voucher' }).click();
  await page.locator('wz-a-voucher').waitFor();
  // Finishes the registration on the server while the player is on another page, so the button can
  // only become enabled if the client notices it on the way back.
  player.info = { ...player.info, registrationStatus: null };
  await page.locator('wz-a-voucher').getByRole('link', { name: 'T-cash' }).click();
  await expect.poll(() => activate.isEnabled()).toBe(true);
  // The rectangle is made into plain data inside the page, since what evaluate returns is a copy
  // outside the browser. A top above 100 shows that the scrolling done to reach the last links was
  // not carried over to this page.
  const { top } = await activate.evaluate((button) => button.getBoundingClientRect().toJSON() as DOMRect);
  expect(top).toBeGreaterThan(100);
});

it('pays in by a bank’s app, and comes back from the page with its code', async () => {
  const { page, username, player } = await openFor('/ips-scan');
  await page.getByRole('button', { name: '50', exact: true }).click();
  await page.getByRole('checkbox').check();
  const firm = await firmOf(page, 'Deposit');
  // This firm's page is not told who pays, unlike those of the first test, so the name is typed
  // in.
  await firm.getByRole('textbox', { name: 'Your name at Vexlor' }).fill(username);
  await firm.getByRole('button', { name: 'Pay' }).click();
  // The tab of the firm itself returns to the client; the balance is read after that, when the
  // payment has been booked.
  await firm.waitForURL('**/ips-scan');
  expect(player.balance).toBe(50);
});

it('pays in from a bank account in a frame of the page', async () => {
  const { page, username, player } = await openFor('/payin-bank-account');
  const bank = page.frameLocator('wz-configured-page iframe');
  await bank.getByRole('textbox', { name: 'Your name at Vexlor' }).fill(username);
  await bank.getByRole('button', { name: 'Pay' }).click();
  await bank.getByText('20.00 EUR is paid.').waitFor();
  expect(player.balance).toBe(20);
});

it('shows the player’s own numbers, and says so only when one is copied', async () => {
  const { page } = await openFor('/a-voucher');
  const code = await page.locator('output').innerText();
  expect(code).toMatch(/^7\d{8}$/);
  // Reading the clipboard back from a script needs the permission, which is granted before the
  // copy.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByRole('button', { name: 'Copy' }).click();
  await page.getByText('The code is copied').waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(code);

  // No sign-in query is needed here, as the browser already holds the player's session.
  await page.goto('/generate-tan');
  const tan = page.locator('output');
  const generate = page.getByRole('button', { name: 'New TAN' });
  await generate.click();
  await expect.poll(() => tan.innerText()).toMatch(/^\d{6}$/);
  const first = await tan.innerText();
  // A refused TAN must leave the former one in place, and the next success must replace it, which
  // is why the first value is kept for both comparisons.
  await road.control('interfere', { path: '/zorb/profile/generateTan.json', status: 500 });
  await generate.click();
  await page.getByText('The new TAN did not come.').waitFor();
  expect(await tan.innerText()).toBe(first);
  await road.control('behave');
  await generate.click();
  await expect.poll(() => tan.innerText()).not.toBe(first);
});
