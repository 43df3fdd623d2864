/*
 * Follows a player's session through the client: signing in by page or dialog, the balance and
 * notifications that change while a page is open, and the end by signing out or by the platform.
 * Players are made through `road.player`, and `road.control` then moves their money, sends them
 * news or ends their sessions behind the page's back. The surname Moren serves as a trace: once a
 * session is over, it must be gone from the page and, on the phone, from the storage too.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { fillInLogin, loginDialogOpens } from './login-dialog';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

/**
 * Takes the whole storage as one text, so a name is found under whatever key it lies.
 */
const stored = (page: Page) => page.evaluate(() => JSON.stringify(localStorage));

it('signs in on the phone, shows whose money it is, and leaves nothing behind after signing out', async () => {
  // In an encoded form, + means a blank, & and = separate fields, and % starts an escape. The
  // login succeeds only if all four are encoded on the way.
  const password = 'a+b&c=d%e';
  const { username } = await road.player({ firstname: 'Vida', lastname: 'Moren', balance: 1234.5, password });
  const page = await road.open('/user-profile');
  await page.getByRole('link', { name: 'Sign in' }).first().click();

  // Pressed before anything is typed, so the page has to ask for the password.
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByText('Enter your password.').waitFor();
  await fillInLogin(page, username, 'wrong');
  await page.getByRole('alertdialog').getByText('You could not be signed in.').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();

  // Counting starts after the refused attempt, so the 1 expected below stands for the successful
  // login alone. Each request adds 1 if its address fits and 0 if not.
  let logins = 0;
  page.on('request', (request) => (logins += Number(request.url().includes('/loginProcess'))));
  await fillInLogin(page, username, password);
  await page.waitForURL('**/home');
  // 'hidden' is also met by a page that stays in the document but out of view.
  await page.locator('wz-login-page').waitFor({ state: 'hidden' });
  await page.getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('heading', { name: 'Vida Moren' }).waitFor();
  await page.getByText('1,234.50 EUR').waitFor();
  expect(logins).toBe(1);
  // Shows that the name is stored while signed in. Otherwise its absence after signing out would
  // prove nothing.
  expect(await stored(page)).toContain('Moren');

  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('link', { name: 'Sign in' }).first().waitFor();
  expect(new URL(page.url()).pathname).toBe('/home');
  expect(await page.getByText('Moren').count()).toBe(0);
  await expect.poll(() => stored(page)).not.toContain('Moren');

  // The way back must not reveal the profile of the player who has left.
  await page.goBack();
  await page.locator('app-home').waitFor();
  expect(await page.locator('wz-user-profile-page').count()).toBe(0);
});

it('signs in over the page on the desktop, where the name opens the balances', async () => {
  const { username } = await road.player({ firstname: 'Vida', lastname: 'Moren', balance: 80 });
  const page = await road.open('/login', { on: 'desktop' });
  const dialog = page.getByRole('dialog', { name: 'Sign in' });
  await dialog.waitFor();
  // The address stays /login for as long as the dialog is open. Closing it with Escape leads to
  // /home.
  await expect.poll(() => new URL(page.url()).pathname).toBe('/login');
  await page.keyboard.press('Escape');
  await dialog.waitFor({ state: 'detached' });
  expect(new URL(page.url()).pathname).toBe('/home');

  // Both clicks together must come to one dialog that can be filled in.
  await page.getByRole('button', { name: 'Sign in' }).dblclick();
  await loginDialogOpens(page);
  // Neither the player nor the login is given a password here, so the defaults of the two helpers
  // have to agree.
  await fillInLogin(page, username);
  await page.getByRole('button', { name: 'Vida Moren' }).click();
  await page.getByRole('dialog', { name: 'Profile' }).getByText('80.00 EUR').waitFor();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('button', { name: 'Sign in' }).waitFor();
  expect(await page.getByText('Moren').count()).toBe(0);
});

it('asks a visitor of the desktop to sign in each time that a bet needs it, and never by itself', async () => {
  const device = storedSlip(road.world, { ahead: 1 });
  const page = await road.open('/top-offer', { on: 'desktop', device });
  const dialog = page.getByRole('dialog', { name: 'Sign in' });
  // One round asks for the login and declines it. It ends only when the dialog has left the
  // document, so the next round cannot mistake the old dialog for a new one.
  const round = async () => {
    await page.getByRole('button', { name: 'Place bet' }).click();
    await loginDialogOpens(page);
    await page.keyboard.press('Escape');
    await dialog.waitFor({ state: 'detached' });
  };
  // Ionic sends `didPresent` when an overlay has opened. The count is kept on the body, which
  // outlasts changes of route and layout but not a new load of the page.
  await page.evaluate(() => {
    document.addEventListener('didPresent', () => {
      document.body.dataset.asked = `${Number(document.body.dataset.asked ?? 0) + 1}`;
    });
  });
  await round();
  await round();
  await page.locator('app-home a[href*="match-special"]').first().click();
  await page.locator('wz-match-page-head').getByRole('button', { name: 'Back' }).click();
  await page.locator('app-home').waitFor();
  await round();
  // The narrow window swaps the desktop layout for the mobile one, and the wide one swaps it back.
  // The rebuilt page must not ask for a login by itself.
  await page.setViewportSize({ width: 500, height: 900 });
  await page.locator('wz-mobile-app-layout app-home').waitFor();
  await page.setViewportSize({ width: 1720, height: 1000 });
  await page.locator('wz-desktop-app-layout app-home').waitFor();
  await round();
  // Four rounds make 4. A higher number would mean that a dialog had opened unasked.
  expect(await page.locator('body').getAttribute('data-asked')).toBe('4');
});

it('moves the balance with the money, and counts on the bell what the user has not read', async () => {
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(address);
  // The login stays in view until the start page has taken its place.
  await page.locator('app-home').getByRole('link', { name: 'Profile' }).click();
  await page.getByText('100.00 EUR').waitFor();
  // Booked while the profile is open: 100 + 23.5 has to appear as 123.50 without a reload.
  await road.control('book', { username, amount: 23.5 });
  await page.getByText('123.50 EUR').waitFor();

  await page.getByRole('button', { name: 'Back' }).click();
  await road.control('notify', {
    username,
    notificationType: 'TRANSFER_RECEIVED',
    title: 'Transfer',
    body: 'Ten.',
  });
  await page.getByRole('button', { name: 'Notifications (1)' }).click();
  await page.getByRole('listitem').getByText('Ten.').waitFor();
  // This one arrives while the list is open, so it must appear on top and count as read.
  await road.control('notify', {
    username,
    notificationType: 'TRANSFER_RECEIVED',
    title: 'Transfer',
    body: 'Twenty.',
  });
  await page.getByRole('listitem').first().getByText('Twenty.').waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  // `exact` matters here: 'Notifications' would otherwise also match a bell that still says
  // 'Notifications (1)'.
  await page.getByRole('button', { name: 'Notifications', exact: true }).waitFor();
});

it('shows nothing more of a player whose session has ended, in no tab', async () => {
  const { address, username } = await road.player({ firstname: 'Vida', lastname: 'Moren' });
  const news = {
    notificationType: 'BET',
    title: 'Ticket',
    body: 'Placed.',
    data: { ticketUuid: 'none' },
  } as const;
  await road.control('notify', { username, ...news });
  const page = await road.open(address, { on: 'desktop' });
  await page.getByRole('button', { name: 'Notifications (1)' }).click();
  await page.getByText('Placed.').waitFor();
  // A tab of the same context shares cookies and storage, so the player is signed in there without
  // a login.
  const other = await page.context().newPage();
  await other.goto('/top-offer');
  await other.getByRole('button', { name: 'Vida Moren' }).waitFor();

  await road.control('endSessions', { username });
  // Whichever tab asks the platform first notices it.
  await Promise.race([
    page.getByText('Placed.').click(),
    page.getByText('Placed.').waitFor({ state: 'detached' }),
  ]);
  await page.getByText('Placed.').waitFor({ state: 'detached' });
  for (const tab of [page, other]) {
    await tab.getByRole('button', { name: 'Sign in' }).waitFor();
    expect(await tab.getByText('Moren').count()).toBe(0);
  }
});
