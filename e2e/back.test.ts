/*
 * Checks that going back closes the top layer first and that closed layers leave no extra step in
 * the history. The layers are the menu, the slip, a question on top of it and the cover during a
 * pay-in. The tests open and close them in different ways, then go back or forward and compare the
 * address and what is in view. Where timing matters, they hold a navigation back or tap in the
 * middle of one.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { escape } from './escape';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

// A page that goes may still be in view for a moment.
const slipTab = (page: Page) => page.locator('wz-nav-bottom .count').filter({ visible: true }).last();
const menu = (page: Page) => page.getByRole('navigation', { name: 'Menu' });
const slip = (page: Page) => page.getByRole('navigation', { name: 'Ticket' });
const question = (page: Page) => page.getByRole('alertdialog', { name: 'Empty the ticket' });
const pathOf = (page: Page) => new URL(page.url()).pathname;

/** The way back of the browser, and the button of a phone, which the shell tells the page about. */
const waysBack = {
  browser: (page: Page) => page.goBack(),
  // Nothing moves in the history by itself here: the page has to answer the event.
  phone: (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton'))),
};

it.each(['browser', 'phone'] as const)('closes what lies on top with the way back of the %s', async (way) => {
  // Starts on an empty page, so that the script below is in place before the app loads and looks
  // for its shell.
  const page = await road.open('about:blank', { device: storedSlip(road.world, { ahead: 2 }) });
  if (way === 'phone') {
    await page.addInitScript(() => {
      const yes = () => true;
      Object.assign(window, { Capacitor: { isNativePlatform: yes, isPluginAvailable: () => false } });
    });
  }
  const back = () => waysBack[way](page);
  await page.goto(`${road.origin}/top-offer`);
  const row = page.locator('wz-es-match-top').nth(12);
  await row.scrollIntoViewIfNeeded();
  // The place of the row in the window. If it is the same at the end, closing the layers has not
  // scrolled the page below.
  const place = await row.boundingBox();

  await page.locator('[menu-id=ticketMenu]').evaluate((menu: HTMLIonMenuElement) => menu.open());
  await slip(page).getByRole('button', { name: 'Empty the ticket' }).click();
  await question(page).waitFor();
  // Two layers are open, so two steps are needed: the first takes the question and leaves the
  // slip, the second takes the slip and leaves the address.
  await back();
  await question(page).waitFor({ state: 'detached' });
  expect(await slip(page).isVisible()).toBe(true);
  await back();
  await slip(page).waitFor({ state: 'hidden' });
  expect(pathOf(page)).toBe('/top-offer');
  expect(await row.boundingBox()).toEqual(place);
});

it('leaves no step behind for what was closed by hand, or by a choice from it', async () => {
  const page = await road.open('/home', { device: storedSlip(road.world, { ahead: 1 }) });
  await page.getByRole('button', { name: 'Menu' }).click();
  await menu(page).getByRole('button', { name: 'Top matches' }).click();
  await page.waitForURL('**/top-offer');
  await slipTab(page).click();
  await escape(slip(page));
  await slip(page).waitFor({ state: 'hidden' });

  // A single step must reach the page before. An entry left by the menu or the slip would use it
  // up and stay on the top offer.
  await page.goBack();
  await page.waitForURL('**/home');
  await page.goForward();
  await page.waitForURL('**/top-offer');
  // A reload closes what was open.
  await slipTab(page).click();
  await slip(page).waitFor();
  // The slip is open when the page reloads, so its entry is still in the history. One step back
  // must lead to the home page all the same.
  await page.reload();
  await slipTab(page).waitFor();
  await page.goBack();
  await page.waitForURL('**/home');
});

it('goes back with the arrow of the top bar as with the browser', async () => {
  const page = await road.open('/home');
  const arrows = page.getByRole('button', { name: 'Back' }).filter({ visible: true });
  // Waits until the leagues are in view and only one arrow is left, as a click on a locator that
  // matches two elements fails.
  const leaveLeagues = async (): Promise<void> => {
    await page.waitForURL('**/leagues/S');
    const heading = page.locator('wz-leagues').getByRole('heading', { name: 'Football', level: 1 });
    await heading.last().waitFor();
    // The page before has an arrow too, until it has gone from view.
    await expect.poll(() => arrows.count()).toBe(1);
    await arrows.click();
  };
  await page.getByRole('link', { name: 'Betting', exact: true }).click();
  await page.getByRole('link', { name: /^Football/ }).click();
  await leaveLeagues();
  await page.waitForURL('**/categories');
  // Going back keeps the entries ahead, so the length stays at 4. An arrow that opened the
  // categories as a new page would make it 5, and there would be nothing to go forward to.
  expect(await page.evaluate(() => history.length)).toBe(4);
  await page.goForward();
  await leaveLeagues();
  await page.waitForURL('**/categories');
  await page.goBack();
  await page.waitForURL('**/home');

  // The first page of a visit has none before it.
  await page.goto('about:blank');
  // Loaded straight after an empty page, the leagues are the first page of the app here. The arrow
  // then leads to the home page, not to the empty one.
  await page.goto('/leagues/S');
  await leaveLeagues();
  await page.waitForURL('**/home');
});

it('goes where a tap leads while the step of a closed layer is taken back', async () => {
  const page = await road.open('/home', { device: storedSlip(road.world, { ahead: 1 }) });
  const tapWhileSlipCloses = async (target: Locator): Promise<void> => {
    await slipTab(page).click();
    await slip(page).waitFor();
    await target.evaluate((element: HTMLElement) => {
      const { navigation } = window as unknown as { navigation: { traverseTo: (key: string) => unknown } };
      // Bound, because a method of the browser fails when it is called without its own object.
      const traverseTo = navigation.traverseTo.bind(navigation);
      // Stands in for a single call. It puts the real method back, starts the step, and taps the
      // element before that step can have ended. The result goes back to the caller, which may
      // wait for it.
      navigation.traverseTo = (key) => {
        navigation.traverseTo = traverseTo;
        const ends = traverseTo(key);
        element.click();
        return ends;
      };
    });
    // Closing the slip is what sets off the call replaced above.
    await escape(slip(page));
  };
  await tapWhileSlipCloses(page.locator('wz-nav-bottom a').first());
  await page.getByRole('button', { name: 'Football' }).first().waitFor();
  await page.waitForURL('**/categories');
  await page.goBack();
  await page.waitForURL('**/home');

  await page.goForward();
  await page.waitForURL('**/categories');
  // While the slip is open, the page below may be hidden from the accessibility tree, where a
  // search by role would miss the arrow. The filter then keeps the one in view.
  await tapWhileSlipCloses(
    page.getByRole('button', { name: 'Back', includeHidden: true }).filter({ visible: true }),
  );
  await page.waitForURL('**/home');
});

it('keeps the cover of a ticket that the trader looks at, and the page below', async () => {
  const { address } = await road.player({ balance: 100 });
  const page = await road.open(address, { device: storedSlip(road.world, { ahead: 1 }) });
  await slipTab(page).click();
  await road.control('nextPayIn', { answer: 'trader' });
  await page.getByRole('button', { name: 'Place bet' }).click();
  const cover = page.locator('ion-loading');
  await cover.waitFor();
  // The slip has closed below it, and its entry is gone.
  await page.waitForFunction(() => (history.state as { place: { layer: number } }).place.layer === 1);
  const shown = pathOf(page);
  // One step back, and one that undoes it.
  await page.evaluate(async () => {
    // Listens for one popstate. Two in a row are needed: the first is the step back, the second
    // comes when the page undoes it. A step in the history ends later, so listening after the call
    // of back is early enough.
    const landed = (): Promise<unknown> =>
      new Promise((resolve) => {
        addEventListener('popstate', resolve, { once: true });
      });
    history.back();
    await landed();
    await landed();
  });
  expect([pathOf(page), await cover.isVisible()]).toEqual([shown, true]);
});

it('leaves for the page of a link that is tapped as soon as a menu has closed', async () => {
  const page = await road.open('/top-offer');
  const menu = page.locator('[menu-id=ticketMenu]');
  await menu.evaluate((slip: HTMLIonMenuElement) => slip.open());
  // Holds the new page back for a second, so whatever the closed menu still does to the history
  // happens while the navigation is pending and could cancel it.
  await page.route('**/results', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await route.continue();
  });
  await menu.evaluate((slip: HTMLIonMenuElement) => slip.close());
  await page.evaluate(() => {
    location.href = '/results';
  });
  await page.locator('wz-results').first().waitFor();
});
