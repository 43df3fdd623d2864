/*
 * Follows withdrawals to a bank account, a betting shop, a partner's place and a phone, and ends
 * with the map of shops. The tests with money begin with open, which makes a player and gives both
 * the page and what the platform holds. They act on the page, close the alert that answers, and
 * compare the pair of balance and reserved money. A request moves money from the first to the
 * second, a cancellation moves it back, and a payout empties the second. Failures come from
 * road.control, so lost answers can be told from refused ones.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { NewPlayer } from '../platform/people/accounts';
import { Road } from './road';

const road = new Road();

const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const request = (page: Page) => button(page, 'Request withdrawal');
const cancel = (page: Page) => button(page, 'Cancel the withdrawal');

/**
 * Waits until the alert is gone, because an open one would lie over the buttons used next.
 */
async function readAlert(page: Page, text: string | RegExp): Promise<void> {
  const alert = page.getByRole('alertdialog');
  await alert.getByText(text).waitFor();
  await alert.getByRole('button', { name: 'OK' }).click();
  await alert.waitFor({ state: 'hidden' });
}

/** A player on a page, and what the platform holds for that one. */
async function open(path: string, details: NewPlayer = {}, on: 'phone' | 'desktop' = 'phone') {
  // The details come last, so a test can put another balance in place of 100.
  const { address, username } = await road.player({ balance: 100, ...details });
  const page = await road.open(path + new URL(address).search, { on });
  const { accounts, withdrawals } = road.world;
  const player = accounts.named(username);
  // held and open are functions, so each call reads the state of that moment; held gives balance
  // first, then reserved.
  return { page, player, held: () => [player.balance, player.reserved], open: () => withdrawals.of(player) };
}

/** Whoever pays out does it on a page of their own. */
async function payOut(page: Page, code?: string): Promise<void> {
  // A page in the same browser context, so the player's page stays open and has to learn of the
  // payout by itself.
  const counter = await page.context().newPage();
  await counter.goto('/api/betting-shop');
  // Without a code the field stays as the shop's page shows it.
  if (code) await counter.getByRole('textbox', { name: 'Code' }).last().fill(code);
  await counter.getByRole('button', { name: 'Pay out' }).last().click();
  await counter.getByText('The money is paid out.').waitFor();
  await counter.close();
}

it.each(['phone', 'desktop'] as const)(
  'keeps a new bank account and sends money there with one tap, on the %s',
  async (on) => {
    const { page, player, held } = await open('/payout-bank-account', {}, on);
    // Sent empty on purpose, to see the form ask for the account.
    await request(page).click();
    await page.getByText('Enter your bank account.').waitFor();
    const warning = page.getByText('Once it is sent, only our support can change it.');
    await field(page, 'Amount').fill('60');
    await field(page, 'Bank account').fill('KS27 2100 0418 4502');
    await warning.waitFor();
    await field(page, /password/).fill('wrong');
    await request(page).click();
    await readAlert(page, 'This is not your password.');
    // A wrong password moves no money and, as the undefined shows, does not store the new account
    // either.
    expect([held(), player.form.bankAccount]).toEqual([[100, 0], undefined]);

    await field(page, /password/).fill(player.password);
    // The double click must make one withdrawal: 60 of 100 are reserved, and 40 stay.
    await request(page).dblclick();
    await readAlert(page, 'We will send 60.00 EUR to your bank account.');
    await page.getByText('40.00 EUR').first().waitFor();
    expect([held(), player.form.bankAccount]).toEqual([[40, 60], 'KS27 2100 0418 4502']);

    await cancel(page).click();
    await readAlert(page, 'Your withdrawal of 60.00 EUR is cancelled.');
    expect(held()).toEqual([100, 0]);
    // The form is back with the account already kept, so the second request below needs only an
    // amount, neither account nor password.
    await warning.waitFor();
    await field(page, 'Amount').fill('25.50');
    await request(page).click();
    await readAlert(page, 'We will send 25.50 EUR');
    await payOut(page);
    await request(page).waitFor();
    // 100 - 25.50 = 74.50. The reserved money has left and does not return to the balance.
    expect(held()).toEqual([74.5, 0]);
  },
);

it('shows the code for the shop until it is paid out, and on every page what is open', async () => {
  const { page, held } = await open('/payout-betting-shop');
  // Either a shop or the request for the location may appear, depending on what the browser
  // allows; first() keeps the wait valid if both do.
  await page.getByText('Vexlor Quay Street').or(page.getByText('Allow this site')).first().waitFor();
  await field(page, 'Amount').fill('60');
  await request(page).click();
  await readAlert(page, '60.00 EUR waits for you');
  // Known only from the page, and typed at the counter later.
  const code = await page.locator('wz-active-withdrawal strong').innerText();

  // Status 500 without done: here the cancellation fails, so the code must stay on the page and
  // still be good for the payout.
  await road.control('interfere', { path: '/zorb/profile/withdrawalCancel.json', status: 500 });
  await cancel(page).click();
  await readAlert(page, 'No answer came');
  await page.getByText(code).waitFor();
  await road.control('behave');

  const other = await page.context().newPage();
  // Opened without tokens in its address: the session comes from the shared context. The cancel
  // button shows that a shop withdrawal is also seen on the page for bank accounts.
  await other.goto('/payout-bank-account');
  await cancel(other).waitFor();
  await payOut(page, code);
  await request(page).waitFor();
  // Neither page is reloaded; both must offer a new request once the money is paid out.
  await request(other).waitFor();
  expect(held()).toEqual([40, 0]);
});

it('takes a request once whose answer is lost, and shows it', async () => {
  const form = { bankAccount: 'KS27 2100 0418 4502' };
  const { page, held } = await open('/payout-bank-account', { form });
  // The request is carried out but its answer is lost, unlike a plain failure, after which no
  // money would be reserved.
  await road.control('interfere', { path: '/zorb/profile/withdrawalRequest.html', status: 0, done: true });
  await field(page, 'Amount').fill('60');
  await request(page).click();
  await readAlert(page, 'it may have gone through');
  // The page finds the open withdrawal though it never got the answer, and so offers to cancel it
  // rather than to ask again.
  await cancel(page).waitFor();
  expect(held()).toEqual([40, 60]);
});

it('finds a place of the partner that can pay out, and cancels there from another page', async () => {
  const { page, held, open: active } = await open('/dazizeravu-withdrawal', { balance: 1000 });
  // Three amounts, three outcomes: 5 is below the least of 10, 450 is more than a place can pay
  // although the balance of 1000 covers it, and 300 brings up the list of places.
  await field(page, 'Amount').fill('5');
  await button(page, 'OK').click();
  await page.getByText('The least you can withdraw is 10.00 EUR.').waitFor();
  await field(page, 'Amount').fill('450');
  await button(page, 'OK').click();
  await page.getByText('No place can pay out so much.').waitFor();
  await field(page, 'Amount').fill('300');
  await button(page, 'OK').click();
  const places = page.locator('wz-ackrila-locations-modal');
  await places.getByRole('button', { name: 'Station Post' }).click();
  await places.getByRole('button', { name: 'OK' }).click();
  await request(page).click();
  await readAlert(page, 'Your request has been sent.');
  await page.getByText('Where: Station Post, 2 Station Square, Port Halden').waitFor();
  // 1000 splits into 700 and 300, and the withdrawal holds the id of the chosen place.
  expect([held(), active()?.location?.id]).toEqual([[700, 300], 12]);

  await page.goto('/payout-bank-account');
  await cancel(page).click();
  await readAlert(page, 'The withdrawal is cancelled.');
  await request(page).waitFor();
  expect(held()).toEqual([1000, 0]);
});

it('says why no money leaves, and keeps what was typed', async () => {
  const form = { bankAccount: 'KS27 2100 0418 4502', secretQuestion: 'First pet?', secretAnswer: 'Biscuit' };
  const { page, player, held } = await open('/payout-bank-account', { form });
  // One cent more than the balance of 100.
  await field(page, 'Amount').fill('100.01');
  await field(page, /First pet/).fill('Biscuit');
  await request(page).click();
  await readAlert(page, 'You can withdraw 100.00 EUR at most.');
  await field(page, 'Amount').fill('10');
  await field(page, /First pet/).fill('Rex');
  await request(page).click();
  await readAlert(page, 'This isn’t the answer');
  // The wrong answer Rex was only compared; it did not replace the stored one.
  expect(player.form.secretAnswer).toBe('Biscuit');

  // Changed on the platform while the page is open, so the refusal comes with the answer to the
  // next request.
  player.info = { ...player.info, documentStatus: 0 };
  await request(page).click();
  const refusal = page.locator('wz-payment-error-modal');
  await refusal.getByText('Your account isn’t verified yet').waitFor();
  await refusal.getByRole('button', { name: 'OK' }).click();
  // The 10 typed above is still there, written out as 10.00.
  await expect.poll(() => field(page, 'Amount').inputValue()).toBe('10.00');
  expect(held()).toEqual([100, 0]);
});

it('sends money to a phone number once, also when it is asked again after a lost answer', async () => {
  const { page, held, open: active } = await open('/mpay-withdrawal');
  await field(page, 'Amount').fill('20');
  await field(page, 'Phone number').fill('0641 234');
  // A number with a space is stopped by the form, before anything is sent.
  await request(page).click();
  await page.getByText('Enter the number as digits').waitFor();
  await field(page, 'Phone number').fill('0641234567');
  await road.control('interfere', { path: '/zorb/mpay/withdrawal', status: 0, done: true });
  await request(page).dblclick();
  await readAlert(page, 'it may have gone through');
  await road.control('behave');
  // The same request again, unchanged. It is answered with success, yet 20 are reserved and not
  // 40, so the platform takes it for the first one.
  await request(page).click();
  await readAlert(page, 'We will send 20.00 EUR to your phone number.');
  expect([held(), active()?.to]).toEqual([[80, 20], 'to the phone 0641234567']);
});

it('leaves nothing that was typed to the next player', async () => {
  const { page } = await open('/mpay-withdrawal');
  await field(page, 'Phone number').fill('0641234567');
  const next = await page.context().newPage();
  // Signs in another player in a second tab; the first tab shares the session and must empty its
  // field.
  await next.goto((await road.player()).address);
  await expect.poll(() => field(page, 'Phone number').inputValue()).toBe('');
});

it('shows the shops around the player, or says why not', async () => {
  const geolocation = { latitude: 44.8, longitude: 20.4 };
  const page = await road.open('/location-map', { geolocation, permissions: ['geolocation'] });
  await page.getByRole('listitem').filter({ hasText: 'Vexlor Station' }).waitFor();
  await page.getByTitle('Vexlor Quay Street').click();
  await page.locator('.info-map-window').waitFor();
  // Looked at once the list and the map are there, so a shop that is missing now was left out, not
  // late.
  expect(await page.getByText('Harbour Kiosk').count()).toBe(0);
  const reported = async () => JSON.stringify(await road.control('givenToVendors'));
  // Asks the platform what the page handed to outside services, here name and address of the
  // chosen shop.
  await expect.poll(reported).toContain('Vexlor Quay Street 4 Quay Street');

  const unseen = await road.open('/location-map', { permissions: [] });
  await unseen.getByText('Allow this site to see your location').waitFor();

  // Set before a new page opens, since a page that has the map script already would not ask for it
  // again.
  await road.control('interfere', { path: '/maps/api/js', status: 500 });
  const missing = await road.open('/location-map', { on: 'desktop' });
  await missing.getByText('The map can’t be loaded now.').waitFor();
});
