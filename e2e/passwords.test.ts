/*
 * Takes passwords through their whole life: expired and reset by mail, set for an account from a
 * shop, and changed in the profile. The helpers fill in a form and send it, and read waits for an
 * alert and closes it, which has to happen before the next step can reach the page. Mails and
 * accounts are looked up in road.world, so a test sees what was really stored and not only what
 * the page says. Several steps build on the password that the step before has left.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

async function signIn(page: Page, name: string, password: string): Promise<void> {
  await page.getByRole('textbox', { name: 'E-mail' }).fill(name);
  await page.getByRole('textbox', { name: 'Password', exact: true }).fill(password);
  await page.getByRole('button', { name: 'Sign in' }).click();
}

/**
 * Without a third argument both fields get the same text. A test gives one to make them differ.
 */
async function setPassword(page: Page, first: string, again = first): Promise<void> {
  await page.getByRole('textbox', { name: 'New password', exact: true }).fill(first);
  await page.getByRole('textbox', { name: 'New password again' }).fill(again);
  await page.getByRole('button', { name: 'Save' }).click();
}

/**
 * Closes the alert by its one button, whatever that is called. With two buttons the click would
 * fail.
 */
async function read(page: Page, words: string): Promise<void> {
  await page.getByRole('alertdialog').getByText(words).waitFor();
  await page.getByRole('alertdialog').getByRole('button').click();
}

it('leads from an expired password over a mail to a new one, and back to the bets', async () => {
  const { username } = await road.player({ firstname: 'Eli', lastname: 'Late', refusal: { status: 6 } });
  const page = await road.open('/login');
  await signIn(page, username, username);
  await page.getByRole('button', { name: 'Set a new password' }).click();
  const email = page.locator('wz-reset-password-page').getByRole('textbox', { name: 'E-mail' });
  await email.fill(`${username}@example.com`);
  await page.getByRole('button', { name: 'OK' }).click();
  await read(page, 'we have sent a mail');
  await page.waitForURL('**/login');

  const link = road.world.mails.to(`${username}@example.com`)?.links[0] ?? '';
  await page.goto(link);
  // The pattern ends with the path, so the query of the link has to be gone from the address by
  // now. The reload then shows that the page still knows what the link was for.
  await page.waitForURL('**/recovery-password');
  await page.reload();
  await setPassword(page, 'harbour7', 'harbour8');
  await page.getByText('The two new passwords differ.').waitFor();
  // Five characters, where eight are needed. The 'harbour7' further down has exactly eight.
  await setPassword(page, 'short');
  await read(page, 'A password needs 8 characters');
  // Starts to listen before the form is sent, and is awaited after it. The other way round the
  // request could be over already.
  const sent = page.waitForRequest('**/resetPassword.html*');
  await setPassword(page, 'harbour7');
  expect((await sent).headers().accept).toBe('*');
  await read(page, 'Your new password is set.');
  await signIn(page, username, 'harbour7');
  await page.waitForURL('**/home');

  // The link has done its work once, so a second password by the same link is refused.
  await page.goto(link);
  await setPassword(page, 'harbour9');
  await read(page, 'This link is not valid any more.');
});

it('opens an account from a betting shop only once the platform has named it', async () => {
  // The link comes from the road, as there is no mail in this case.
  const { link } = await road.control('openAccountInShop');
  await road.control('interfere', { path: '/zorb/user/setActivationPassword.json', status: 500 });
  // Somebody else was signed in on this device, and their session has ended.
  const page = await road.open(link, {
    device: { '__zorb-mobile/_ionickv/session': '{"token":"ended","utkn":"u"}' },
  });
  await page.getByRole('button', { name: 'Try again' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  // The address has been cleared of the link's query before a password is set, so it does not stay
  // in view or in the history.
  expect(new URL(page.url()).search).toBe('');
  await setPassword(page, 'harbour7');
  await read(page, 'Your account is open.');

  await page.goto(link);
  await read(page, 'This link does not belong to an account');
  // Opened without a link's query on a new page, so nothing from the account above can fill the
  // gap.
  const torn = await road.open('/set-password');
  await torn.getByText('This link is incomplete').waitFor();
});

it('changes a password once for each tap, and keeps what was typed until it is set', async () => {
  const { address, username } = await road.player({ password: 'meadow42' });
  const page = await road.open(address);
  await page.locator('app-home').getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Change password' }).click();
  const current = page.getByRole('textbox', { name: 'Current password' });
  await current.fill('wrong');
  await setPassword(page, 'harbour7');
  await read(page, 'This is not your current password.');

  await current.fill('meadow42');
  let sent = 0;
  page.on('request', (request) => (sent += Number(request.url().includes('/changePasswordForm'))));
  // The change is carried out and yet answered with an error, so the player cannot know whether it
  // worked. From here on the password is 'harbour7'.
  await road.control('interfere', { path: '/zorb/profile/changePasswordForm', done: true, status: 500 });
  // The second click of the pair must not send the form again, which the count of requests shows.
  await page.getByRole('button', { name: 'Save' }).dblclick();
  await read(page, 'We got no answer');
  expect(sent).toBe(1);
  await road.control('behave');
  // Nothing is typed before this click: the fields still hold the earlier entries. 'meadow42' is
  // now refused because the unanswered change did take place.
  await page.getByRole('button', { name: 'Save' }).click();
  await read(page, 'This is not your current password.');
  await current.fill('harbour7');
  await setPassword(page, 'harbour8');
  await read(page, 'Your password has been changed.');
  // The fields are emptied only after a success, and a little after the alert, hence the poll.
  await expect.poll(() => current.inputValue()).toBe('');
  expect(road.world.accounts.named(username).password).toBe('harbour8');

  await page.getByRole('button', { name: 'Back' }).click();
  await page.waitForURL('**/user-profile');
});

it('says that nothing was changed when the session has ended meanwhile', async () => {
  const { address } = await road.player({ password: 'meadow42' });
  const page = await road.open(address);
  await page.locator('app-home').getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Change password' }).click();
  await page.getByRole('textbox', { name: 'Current password' }).fill('meadow42');
  // For this request only: the answer to another one would end the session first, and nobody be left to read this one.
  await page.route('**/changePasswordForm.html*', (route) =>
    route.continue({ headers: { ...route.request().headers(), 'x-auth-token': 'ended' } }),
  );
  await setPassword(page, 'harbour7');
  await read(page, 'You have been signed out, so nothing was changed.');
  // With the session over, the player is led away from the profile to the home page.
  await page.waitForURL('**/home');
});
