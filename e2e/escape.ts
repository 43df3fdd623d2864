import type { Locator } from 'playwright-core';
import { expect } from 'vitest';

/** Closes a menu with the keyboard, once it is open: a key that comes before is lost. */
export async function escape(menu: Locator): Promise<void> {
  const isOpen = () => menu.evaluate((element) => (element as HTMLIonMenuElement).isOpen());
  await expect.poll(isOpen).toBe(true);
  await menu.press('Escape');
}
