/*
 * Plays the payments that hang on a code or a link: a transfer between players, a deposit
 * confirmed by phone, a code paid at a betting shop and a link that carries money. Where the
 * player is signed in from the start, the query of the player's address goes onto the path to be
 * tested. Tests then act on the page and read the balance from the same world behind it, so what a
 * page says is checked against what the platform holds. Failures are staged with
 * road.control('interfere') and must be lifted before a retry can succeed. The world is shared by
 * the tests, so counts of tags are compared with one read earlier.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road({ inWholeBrowser: true });

/**
 * Waits for the expected text before reading, and for the alert to be hidden before returning, so
 * that a following call cannot take the old alert for the new one. It returns the whole text, from
 * which callers cut a code.
 */
async function readAlert(page: Page, text: string | RegExp): Promise<string> {
  const alert = page.getByRole('alertdialog');
  await alert.getByText(text).waitFor();
  const told = await alert.innerText();
  await alert.getByRole('button', { name: 'OK' }).click();
  await alert.waitFor({ state: 'hidden' });
  return told;
}

/**
 * Only the query of the player's address is kept, so path must not bring a query of its own. The
 * account is handed over as it stands in the world, not as a snapshot: its balance read later
 * shows what has happened since.
 */
async function openFor(path: string, balance: number, on: 'phone' | 'desktop' = 'phone', isSparse = false) {
  const { address, username } = await road.player({ balance, isSparse });
  const page = await road.open(path + new URL(address).search, { on });
  return { page, player: road.world.accounts.named(username) };
}

it('moves money from one player to another by a code, once', async () => {
  const sender = await openFor('/user-transfer', 50);
  const receiver = await openFor('/user-transfer', 0, 'desktop');

  await sender.page.getByRole('textbox', { name: 'Amount' }).fill('10');
  await sender.page.getByRole('button', { name: 'Make a code' }).dblclick();
  const told = await readAlert(sender.page, /Your code is \d+\. .* It is good for 3 minutes/);
  // Takes the first six digits in a row; the 3 of "3 minutes" is too short to match.
  const code = /\d{6}/.exec(told)?.[0] ?? '';
  await sender.page.getByRole('status').filter({ hasText: code }).getByText('10.00 EUR').waitFor();
  // Making a code takes nothing yet. The 10 leaves the sender only when the code is used, which
  // gives 40 at the end.
  expect(sender.player.balance).toBe(50);

  const activate = async () => {
    await receiver.page.getByRole('textbox', { name: 'Code from your friend' }).fill(code);
    await receiver.page.getByRole('checkbox').click();
    // The press must wait until the captcha's box is really checked, not just clicked.
    await receiver.page.locator('wz-captcha-field input:checked').waitFor();
    await receiver.page.getByRole('button', { name: 'Activate' }).dblclick();
  };
  await activate();
  await readAlert(receiver.page, 'You have received 10.00 EUR');
  // The same code again must fail and move nothing; a second transfer would leave 30 and 20.
  await activate();
  await readAlert(receiver.page, 'This code is wrong, or it has expired.');
  expect([sender.player.balance, receiver.player.balance]).toEqual([40, 10]);
});

it('takes a double tap on "OK" for one, and not for the button below as well', async () => {
  const { page } = await openFor('/user-transfer', 50);
  const below = page.getByRole('button', { name: 'Make a code' });
  // The handle keeps the array alive in the page, so the listener goes on filling it and
  // jsonValue() reads it at the end.
  const presses = await page.evaluateHandle(() => {
    const pressed: (string | null)[] = [];
    document.addEventListener('click', ({ target }) => pressed.push((target as Element).textContent.trim()));
    return pressed;
  });
  await page.getByRole('textbox', { name: 'Amount' }).fill('10');
  const to = await below.boundingBox();
  await below.click();
  const ok = page.getByRole('alertdialog').getByRole('button', { name: 'OK' });
  const from = await ok.boundingBox();
  if (!from || !to) throw new Error('There is no button');
  // Shifts the alert so that the top of OK lies at the height of the button below. With OK at 400
  // and the button at 600 it moves by 200px, and a tap that falls through hits "Make a code".
  await page.addStyleTag({ content: `.alert-wrapper { translate: 0 ${to.y - from.y}px }` });
  const [x, y] = [from.x + from.width / 2, to.y + from.height / 2];
  await page.touchscreen.tap(x, y);
  await page.touchscreen.tap(x, y);
  // A deliberate click afterwards must still work, so the guard against the second tap may not
  // leave the button dead.
  await below.click();
  // Clicks on elements without text are dropped. A second tap that got through would add a fourth
  // entry.
  expect((await presses.jsonValue()).filter(Boolean)).toEqual(['Make a code', 'OK', 'Make a code']);
});

it('confirms a deposit from a phone by the code that it was sent, within five minutes', async () => {
  const { page, player } = await openFor('/mpay-deposit', 0, 'phone', true);
  const ask = async () => {
    await page.getByRole('button', { name: '20', exact: true }).click();
    await page.getByRole('textbox', { name: 'Phone number' }).fill('0641230042');
    await page.getByRole('button', { name: 'Deposit' }).dblclick();
  };
  const isAsked = () => readAlert(page, 'We have sent a code to 0641230042');
  // The quotes in the search make it match the whole value "failed", not a longer word that
  // contains it.
  const failed = () => road.world.tags.given.filter(({ what }) => what.includes('"failed"')).length;
  const before = failed();
  // The first request never arrives.
  await road.control('interfere', { path: '/zorb/mpay/deposit/create.json', status: 0 });
  await ask();
  await page.getByText('We got no answer.').waitFor();
  // Without this the retry would lose its request as well.
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await isAsked();
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await confirm.click();
  const dialog = page.locator('wz-mpay-code');
  // Matches only a focused input, so it also proves that the dialog puts the focus into its field
  // by itself.
  await dialog.locator('input:focus').fill('1111');
  await page.keyboard.press('Enter');
  await readAlert(page, 'This code is wrong.');
  // The dialog has to survive the wrong code, since it is not opened again. The right code equals
  // the last four digits of 0641230042.
  await dialog.getByRole('textbox', { name: 'Code' }).fill('0042');
  await page.keyboard.press('Enter');
  await page.getByText('Received').waitFor();
  expect([player.balance, await confirm.count()]).toEqual([20, 0]);

  // This second deposit is left unconfirmed, to let it run out.
  await ask();
  await isAsked();
  await confirm.waitFor();
  // One failure is counted by now, and the deposit that expires below makes it two. Both are
  // polled, as a tag may come later than what the page shows.
  await expect.poll(failed).toBe(before + 1);
  // Five minutes are 5 × 60 × 1000 = 300000 ms, so this lands one millisecond past the end.
  road.world.clock.jump(300_001);
  await page.getByRole('button', { name: 'Reload' }).click();
  await confirm.waitFor({ state: 'detached' });
  await expect.poll(failed).toBe(before + 2);
});

it('pays in by a code that the betting shop takes the money for', async () => {
  const { page, player } = await openFor('/qr-deposit', 0);
  await page.getByText('This code deposits 10.00 EUR').waitFor();
  await page.getByRole('textbox', { name: 'Deposit' }).fill('35');
  // Typing 35 must not change what the code on show is worth; only a new code takes the amount
  // over.
  await page.getByText('This code deposits 10.00 EUR').waitFor();
  await road.control('interfere', { path: '/zorb/qrdeposit', status: 503 });
  await page.getByRole('button', { name: 'New code' }).click();
  await page.getByText('This did not load').waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'New code' }).click();
  // The typed 35 has to outlast the failed request, as it is not filled in again.
  await page.getByText('This code deposits 35.00 EUR').waitFor();

  // The page is told of the money over the socket, which starts late.
  const heard = `/exchange/ZORB_LIVE_USER/${player.info.uuid}`;
  const { connections } = road.world.broker;
  // Paying before anyone listens could lose the message, so the shop waits for the subscription to
  // this player's address.
  await expect
    .poll(() => [...connections].some((line) => line.listensTo(heard)), { timeout: 12_000 })
    .toBe(true);
  const shop = await road.open('/api/betting-shop');
  await shop
    .getByText(/: 35\.00 EUR/)
    .getByRole('button', { name: 'Take the money' })
    .click();
  await shop.getByText('35.00 EUR is paid in.').waitFor();
  await page.locator('wz-payment-page').getByText('35.00 EUR is on your account.').waitFor();
  await page.locator('wz-qr-code').waitFor({ state: 'detached' });
  await page.getByText('35.00 EUR', { exact: true }).first().waitFor();
  expect(player.balance).toBe(35);
});

it.each(['phone', 'desktop'] as const)(
  'takes the money of a link once a visitor has signed in on the %s, and never shows its token',
  async (on) => {
    const { username } = await road.player({ balance: 0 });
    const player = road.world.accounts.named(username);
    const token = road.world.moneyLinks.create(20);
    const link = `/qrdeposit/${token}/20`;
    const page = await road.open(link, { on });
    const addresses: string[] = [];
    // Attached once the link has loaded, so the list holds only where the page goes from then on,
    // and the token may not turn up there again.
    page.on('framenavigated', (frame) => addresses.push(frame.url()));

    const login = page.locator('wz-login');
    await login.getByRole('textbox').first().fill(username);
    await login.getByRole('textbox', { name: 'Password' }).fill(player.password);
    await login.getByRole('button', { name: 'Sign in' }).click();
    await page.getByText('Do you want to pay 20 EUR into your account?').waitFor();
    // Escape must not dismiss the question: "Yes" is still pressed below.
    await page.keyboard.press('Escape');
    const reported = () => road.world.tags.given.filter(({ what }) => what.includes('"successful"')).length;
    const before = reported();
    expect(new URL(page.url()).pathname).toBe('/home');
    // The money is taken here although the page gets no answer. The retry must therefore end in
    // success, not in "taken already", and count as one successful deposit.
    await road.control('interfere', { path: '/zorb/qrdeposit', status: 0, done: true });
    await page.getByRole('button', { name: 'Yes' }).click();
    await page.getByText('We got no answer.').waitFor();
    await road.control('behave');
    await page.getByRole('button', { name: 'Try again' }).click();
    await readAlert(page, '20.00 EUR is on your account.');
    await expect.poll(reported).toBe(before + 1);
    expect(addresses.filter((address) => address.includes(token))).toEqual([]);

    // Now the player is signed in, so the question comes without a login. The link is spent, and
    // the balance stays at 20 instead of 40.
    await page.goto(link);
    await page.getByRole('button', { name: 'Yes' }).click();
    await readAlert(page, 'The money of this link has been taken already.');
    expect(player.balance).toBe(20);
  },
);

it('copies and shares a code in the phone app, and names the player to the page of a bank', async () => {
  const { address, username } = await road.player({ balance: 20 });
  const userAgent = 'Mozilla/5.0 (Linux; Android 14; Pixel) Mobile';
  // Starts on a blank page, because the exposed function and the init script have to be in place
  // before the app's own scripts first run.
  const page = await road.open('about:blank', { userAgent });
  const asked: unknown[] = [];
  await page.exposeFunction('pluginAsked', (...call: unknown[]) => asked.push(call));
  await page.addInitScript(() => {
    const { pluginAsked } = window as unknown as { pluginAsked: (...call: unknown[]) => Promise<void> };
    const plugin = (name: string, method: string) => ({
      name,
      methods: [{ name: method, rtype: 'promise' }],
    });
    // Capacitor looks up a plugin's methods in these headers and sends those of type 'promise' to
    // nativePromise as plugin, method and options. That is the shape the calls are compared with
    // below.
    const PluginHeaders = [plugin('Clipboard', 'write'), plugin('Share', 'share')];
    const isNativePlatform = () => true;
    const isPluginAvailable = () => false;
    Object.assign(window, {
      Capacitor: { isNativePlatform, isPluginAvailable, PluginHeaders, nativePromise: pluginAsked },
    });
  });
  await page.goto(`${road.origin}/user-transfer${new URL(address).search}`);
  await page.getByRole('textbox', { name: 'Amount' }).fill('10');
  await page.getByRole('button', { name: 'Make a code' }).click();
  const code = /\d{6}/.exec(await readAlert(page, 'Your code is'))?.[0];
  await page.getByRole('button', { name: 'Copy' }).click();
  await page.getByText('The code is copied').waitFor();
  await page.getByRole('button', { name: 'Share' }).click();
  await expect
    .poll(() => asked)
    .toEqual([
      ['Clipboard', 'write', { string: code }],
      ['Share', 'share', { title: '', text: code }],
    ]);

  // No query this time: the session from the first page has to carry over.
  await page.goto(`${road.origin}/ips-scan`);
  await page.getByRole('button', { name: '50', exact: true }).click();
  await page.getByRole('checkbox').check();
  // Waits for the new tab from before the click, or a quick one could be missed.
  const opened = page.context().waitForEvent('page');
  await page.locator('wz-form').getByRole('button', { name: 'Deposit' }).click();
  const firm = await opened;
  await firm.getByRole('button', { name: 'Pay' }).click();
  await firm.getByText('50.00 EUR is paid.').waitFor();
  // 20 + 50 = 70. The code for 10 was never used, so it has taken nothing.
  expect(road.world.accounts.named(username).balance).toBe(70);
});
