/*
 * Exercises what surrounds the pages: the menu, the keyboard's path, the language, the chat and
 * the logo. The tests share one road and change its settings or break single requests before the
 * step that depends on them. Focus is checked by matching an element and the focused one at once,
 * and states that change without a page load are polled.
 */
import { expect, it } from 'vitest';
import { escape } from './escape';
import { Road } from './road';
import { storedSlip } from './slip-on-device';
import { steppedBackTo } from './steps-back';

const road = new Road();

it('opens every page of the menu, and marks the one in view', async () => {
  const page = await road.open('/');
  await page.getByRole('button', { name: 'Menu' }).click();
  const menu = page.getByRole('navigation', { name: 'Menu' });
  await expect
    .poll(() => menu.getByRole('button', { name: 'Home' }).getAttribute('aria-current'))
    .toBe('page');
  // Reading an attribute fails when the locator matches several elements, so this also holds the
  // menu to a single link.
  await expect.poll(() => menu.getByRole('link').getAttribute('href')).toBe('tel:0800 555 0140');

  await menu.getByRole('button', { name: 'Betting rules' }).click();
  await page.frameLocator('iframe').getByRole('heading', { name: 'Betting rules' }).waitFor();
  await page.getByRole('button', { name: 'Close' }).click();

  await menu.getByRole('button', { name: 'Home' }).click();
  // The visibility is answered at once, without waiting for the menu to slide away, hence the
  // poll.
  await expect.poll(() => menu.isVisible()).toBe(false);
});

it('gives the keyboard back to the button that opened the menu', async () => {
  const page = await road.open('/');
  const menu = page.getByRole('navigation', { name: 'Menu' });
  // Opened by key rather than by mouse, since it is the focus on this button that has to come
  // back.
  await page.getByRole('button', { name: 'Menu' }).press('Enter');
  await escape(menu);
  await menu.waitFor({ state: 'hidden' });
  await page.locator('#pages').getByRole('button', { name: 'Menu' }).and(page.locator(':focus')).waitFor();
});

it('leads the keyboard past the lists, and back when a message has closed', async () => {
  const { address } = await road.player({ balance: 100 });
  // The slip is already on the device when the page opens, so the button to place the bet is there
  // without picking an odd.
  const page = await road.open(address, { on: 'desktop', device: storedSlip(road.world, { ahead: 1 }) });
  const bet = page.getByRole('button', { name: 'Place bet' });
  await bet.waitFor();
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  // The first stop of the keyboard is a shortcut into the main content, the second one into the
  // slip; Enter follows the shortcut and Tab goes to the first thing behind it.
  await press('Tab', 'Enter', 'Tab');
  await page.locator('main :focus').waitFor();
  // Loading anew puts the keyboard back at the beginning, so the stops can be counted from one
  // again.
  await page.reload();
  await bet.waitFor();
  await press('Tab', 'Tab', 'Enter', 'Tab');
  const slip = page.getByRole('complementary', { name: 'Ticket' });
  const clear = slip.getByRole('button', { name: 'Empty the ticket' });
  await clear.and(page.locator(':focus')).waitFor();

  await press('Enter');
  await page.getByRole('alertdialog').waitFor();
  await press('Escape');
  await clear.and(page.locator(':focus')).waitFor();

  // The button has gone when the answer comes.
  await bet.press('Enter');
  await page.getByRole('button', { name: 'OK' }).press('Enter');
  await slip.and(page.locator(':focus')).waitFor();
});

it('changes the language at once, and keeps it', async () => {
  const page = await road.open('/');
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect.poll(() => page.title()).toBe('Vexlor - sports betting and casino');

  // Pressed near the corner of the row and not in its middle, so the row itself has to open the
  // choice.
  await page.locator('wz-language-row').click({ position: { x: 20, y: 20 } });
  await page.getByRole('radio', { name: 'Srpski' }).click();
  await page.getByRole('navigation', { name: 'Meni' }).getByRole('button', { name: 'Početna' }).waitFor();
  await expect.poll(() => page.title()).toBe('Vexlor - klađenje i kazino');
  expect(await page.evaluate(() => document.documentElement.lang)).toBe('sr');

  await steppedBackTo(page, 1);
  // The wait for the request comes first in the list, so it is listening before the reload sends
  // anything. The language in the query shows that the server is asked in the new one as well.
  const [request] = await Promise.all([page.waitForRequest(/getEnabledProviders/), page.reload()]);
  expect(new URL(request.url()).searchParams.get('locale')).toBe('sr');
  await page.getByRole('button', { name: 'Meni' }).waitFor();
});

// The pattern of the first row matches no address, so only the texts fail there. The second row
// also blocks the script that shows short messages, and the page must then fall back to another
// way of telling.
it.each([
  ['', /^$/, 'The language could not be loaded.'],
  [', nor what tells of it', /toast-controller.*\.js/, 'A part of this page did not load.'],
])('stays in its language when the other one cannot be loaded%s', async (_, missing, told) => {
  const page = await road.open('/');
  await page.route(missing, (route) => route.abort());
  await page.getByRole('button', { name: 'Menu' }).click();
  await road.control('interfere', { path: '/texts', status: 0 });
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Srpski' }).click();
  await page.getByText(told).waitFor();
  await page.getByRole('navigation', { name: 'Menu' }).waitFor();
  // The choice may be stored only after its texts have come; otherwise the next start would ask
  // for a language that the page never showed.
  expect(await page.evaluate(() => localStorage.getItem('lang'))).toBe('en');

  await road.control('behave');
  // Finding the field by its text also checks that it has gone back to the language still in use.
  await page.locator('ion-select', { hasText: 'English' }).click();
  await page.getByRole('radio', { name: 'Srpski' }).click();
  await page.getByRole('navigation', { name: 'Meni' }).waitFor();
});

it('says that the menu did not load, and shows it once the line is back', async () => {
  const page = await road.open('/');
  // The menu's script is fetched when the menu is first wanted, so the block has to stand before
  // the press.
  await page.route(/side-menu.*\.js/, (route) => route.abort());
  await page.getByRole('button', { name: 'Menu' }).click();
  const again = page.getByRole('button', { name: 'Try again' });
  await again.waitFor();
  await page.unroute(/side-menu.*\.js/);
  await again.click();
  // The error has to be gone before the menu is opened again, or its leftovers could cover the
  // button.
  await again.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Betting rules' }).waitFor();
});

it('opens the chat from the menu and from the desktop bar, and tells it who asks', async () => {
  await road.control('configure', {
    'sprinklr.enabled': 'true',
    'sprinklr.appId': 'vexlor',
    'sprinklr.host': road.origin,
  });
  const chat = '#chat-commands';
  const visitor = await road.open('/');
  await visitor.getByRole('button', { name: 'Menu' }).click();
  // The commands given to the chat are read as text from an element of the page. It need not be
  // visible, so being attached is enough.
  await visitor.locator(chat, { hasText: '["False"]' }).waitFor({ state: 'attached' });
  await visitor.getByRole('button', { name: 'Live chat' }).click();
  await visitor.locator(chat, { hasText: '["open"]' }).waitFor({ state: 'attached' });

  const { address } = await road.player({ firstname: 'Vera' });
  const player = await road.open(address, { on: 'desktop' });
  await player.locator(chat, { hasText: '"firstName":"Vera"' }).waitFor({ state: 'attached' });
  await player.getByRole('button', { name: 'Live chat' }).click();
  await player.locator(chat, { hasText: '["open"]' }).waitFor({ state: 'attached' });
});

it("shows the operator's logo in the place of ours, once there is one", async () => {
  const logo = { on: 'desktop' } as const;
  // The first page is opened before the operator has a logo, the second after, because the order
  // of these calls is what makes the two differ.
  const ours = await road.open('/', logo);
  await ours.locator('.logo-img path').first().waitFor();

  await road.control('showLogo');
  const theirs = await road.open('/', logo);
  const picture = theirs.locator('.logo-img').first();
  await expect
    .poll(() => picture.evaluate((element) => getComputedStyle(element).backgroundImage))
    .toMatch('getLogo');
  // Counts as not visible both when the drawing is hidden and when it is not there at all.
  expect(await picture.locator('path').first().isVisible()).toBe(false);
});
