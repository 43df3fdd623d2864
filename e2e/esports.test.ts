/*
 * Drives the partner's esports offer inside its frame, and checks that the page around it keeps
 * up. The place in the offer is kept in the page's address, so a reload or a shared address opens
 * it again. What the page measures is read from its data layer, and after signing out no frame may
 * still carry a token.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const frame = (page: Page) => page.frameLocator('wz-oddin-iframe iframe');
/**
 * Reads the second path segment: '/oddin/abc' splits into '', 'oddin' and 'abc'. Percent signs are
 * undone first, because base64 can hold characters that an address escapes, and only then is it
 * decoded and parsed.
 */
const placeOf = (page: Page): unknown =>
  JSON.parse(atob(decodeURIComponent(new URL(page.url()).pathname.split('/')[2] ?? '')));

/** Lists, and the place of a match in its own. */
const measured = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    interface Measured {
      event?: string;
      ecommerce: { item_list_id: string; items: { index: number; affiliation: string }[] };
    }
    const events = (window as { dataLayer?: Measured[] }).dataLayer ?? [];
    // Entries without `ecommerce` are passed over, and the first item decides whether an entry
    // belongs here. A choice of the item with index 1 in the list 'upcoming' becomes 'upcoming:
    // 1', other events give just the list.
    return events
      .filter(
        ({ ecommerce }) =>
          (ecommerce as Measured['ecommerce'] | undefined)?.items[0]?.affiliation === 'E sport',
      )
      .map(({ event, ecommerce: { item_list_id, items } }) =>
        event === 'select_item' ? `${item_list_id}: ${String(items[0]?.index)}` : item_list_id,
      );
  });

it.each(['phone', 'desktop'] as const)(
  'keeps the place in the partner’s offer in the address, on the %s',
  async (on) => {
    const { address } = await road.player();
    const page = await road.open(`/home${new URL(address).search}`, { on });
    if (on === 'phone') await page.getByRole('button', { name: 'Menu' }).click();
    await page
      .locator(on === 'phone' ? 'wz-side-menu' : 'wz-nav-top')
      .getByText('Esports', { exact: true })
      .click();
    await frame(page).getByText('You can bet in EUR.').waitFor();
    await frame(page).getByRole('button', { name: 'Upcoming' }).click();
    // The list of the running matches stays until this one is there.
    const next = road.world.offer.ahead().find(({ sport }) => sport === 'E');
    // Put together as the partner labels its buttons. Without such a match only the dash would be
    // left.
    const name = `${next?.home.name ?? ''} – ${next?.away.name ?? ''}`;
    await frame(page).getByRole('button', { name }).first().click();
    const shown = frame(page).getByRole('heading', { name });
    await shown.waitFor();
    await expect.poll(() => placeOf(page)).toMatchObject({ route: '/match', type: 'upcoming' });
    // The whole list is compared, so a list measured twice would fail as well.
    await expect.poll(() => measured(page)).toEqual(['live', 'upcoming', 'upcoming: 1']);

    // The frame starts afresh, and only the address can tell it which match to show.
    await page.reload();
    await shown.waitFor();
    // The page before is still the one that led here.
    if (on === 'phone') await page.getByRole('button', { name: 'Back' }).click();
    else await page.goBack();
    // One step back is enough: moving about in the offer has changed the address without adding
    // steps to the history.
    await page.waitForURL('**/home');
    await page.goForward();
    await shown.waitFor();
  },
);

it('opens the place of its address, and leaves the partner nothing of a session that has ended', async () => {
  const { address } = await road.player({ firstname: 'Vida' });
  // The partner's script fails first, so the place in the address has to outlast the failure and
  // the second try.
  await road.control('interfere', { path: '/api/esports/bifrost.js', status: 500 });
  const results = '/oddin/eyJyb3V0ZSI6Ii90aW1lbGluZSIsInR5cGUiOiJyZXN1bHRzIn0=';
  const page = await road.open(results + new URL(address).search, { on: 'desktop' });
  await page.getByRole('heading', { name: 'This did not load' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await frame(page).getByText('You can bet in EUR.').waitFor();
  const chosen = frame(page).locator('[aria-current]');
  // Nothing has been pressed inside the frame yet, so this choice can only come from the address.
  expect(await chosen.textContent()).toBe('Results');
  await frame(page).getByRole('button', { name: 'Upcoming' }).click();

  await page.getByRole('button', { name: 'Vida' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('button', { name: 'Sign in' }).waitFor();
  // Looks through the whole document, so a frame on a page kept in the background counts too.
  await expect.poll(() => page.locator('iframe[src*="token="]').count()).toBe(0);
});
