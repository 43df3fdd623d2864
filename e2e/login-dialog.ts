import type { Page } from 'playwright-core';

/** The desktop's login takes the cursor once it is open. What is typed before that is lost. */
export const loginDialogOpens = (page: Page): Promise<void> =>
  page.getByRole('textbox', { name: 'E-mail' }).and(page.locator(':focus')).waitFor();

/** On the phone's page as in the desktop's dialog. The password of a new player is their name. */
export async function fillInLogin(page: Page, name: string, password = name): Promise<void> {
  await page.getByRole('textbox', { name: 'E-mail' }).fill(name);
  // The page before may have other passwords, and still be there.
  const field = page.getByRole('textbox', { name: 'Password', exact: true });
  await field.fill(password);
  await field.press('Enter');
}
