import type { Page } from 'playwright-core';

/** The desktop's login takes the cursor once it is open. What is typed before that is lost. */
export const loginDialogOpens = (page: Page): Promise<void> =>
  page.getByRole('textbox', { name: 'E-mail' }).and(page.locator(':focus')).waitFor();
