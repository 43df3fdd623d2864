/*
 * Checks that vouchers of five kinds pay in exactly once, and that a refusal can bring a pause.
 * One test goes through the table of kinds: a refused code, a lost reply, then the same voucher
 * sent again. The other moves the browser's clock over the pause. Both fill the forms by the names
 * of their fields and close each alert before they go on.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** What is typed for each kind, by the names of its fields. Codes begin with 0, as some do. */
const CODE14 = '01234567890123';
/**
 * The code must be the first field, since the test takes the first key for it. Where an amount is
 * typed, worth repeats it (35); the others bring 20.
 */
const kinds: [path: string, fields: Record<string, string>, worth: number][] = [
  ['/activate-i-pay-voucher', { 'Code of the voucher': '00123', PIN: '0427', Amount: '35' }, 35],
  ['/activate-kliker-voucher', { 'Code of the voucher': CODE14 }, 20],
  ['/activate-xbon-voucher', { 'Code of the voucher': CODE14 }, 20],
  ['/activate-voucher', { 'Code of the voucher': '00456', PIN: '0427' }, 20],
  ['/a-bon', { 'Code of the A-bon': '0078901' }, 20],
];

const button = (page: Page) => page.locator('wz-form').getByRole('button', { name: /Activate|Pay in/ });

async function fill(page: Page, fields: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(fields)) await page.getByRole('textbox', { name }).fill(text);
  await agree(page);
}

/** To the terms, or to being a person. */
async function agree(page: Page): Promise<void> {
  // Some forms have neither field, and then there is nothing to tick.
  if ((await page.locator('wz-checkbox-field, wz-captcha-field').count()) === 0) return;
  const box = page.locator('wz-form input[type=checkbox]');
  // A click on a ticked box would clear it, so it is looked at first.
  if (!(await box.isChecked())) await box.click();
  await page.locator('wz-form input:checked').waitFor();
}

async function readAlert(page: Page, text: string): Promise<void> {
  const alert = page.getByRole('alertdialog');
  await alert.getByText(text).waitFor();
  await alert.getByRole('button', { name: 'OK' }).click();
  await alert.waitFor({ state: 'hidden' });
}

it('lets nobody who was refused try at once again, where the operator wants a pause', async () => {
  await road.control('configure', { klikerClientTimeout: '60000' });
  const { address } = await road.player();
  const page = await road.open('/activate-kliker-voucher' + new URL(address).search);
  await fill(page, { 'Code of the voucher': '12345678901230' });
  // The clock must be in the test's hands before the refusal starts the pause of 60000 ms;
  // fastForward then passes it without waiting.
  await page.clock.install();
  await button(page).click();
  await readAlert(page, 'This voucher is not valid.');
  expect(await button(page).count()).toBe(0);
  await page.clock.fastForward(60_000);
  await button(page).waitFor();
});

it.each(kinds)('pays in by %s once, however often it is sent', async (path, fields, worth) => {
  const { address, username } = await road.player({ balance: 10 });
  const page = await road.open(path + new URL(address).search);
  const player = road.world.accounts.named(username);
  const code = Object.keys(fields)[0] ?? '';

  // Refused: what was typed stays.
  const refused = fields[code]?.replace(/.$/, '0') ?? '';
  await fill(page, { ...fields, [code]: refused });
  await button(page).click();
  await readAlert(page, 'This voucher is not valid.');
  expect(await page.getByRole('textbox', { name: code }).inputValue()).toBe(refused);

  // The reply is lost: sent again unchanged, the voucher tells what came of it.
  await fill(page, fields);
  // Done, but with status 0: the platform carries out the request and the page hears nothing of
  // it.
  await road.control('interfere', { path: '/zorb', status: 0, done: true });
  await button(page).dblclick();
  await readAlert(page, 'The money may have moved all the same');
  await road.control('behave');
  // Ticks the box again if sending has cleared it.
  await agree(page);
  await button(page).dblclick();
  await readAlert(page, `${worth}.00 EUR is on your account.`);
  expect(await page.getByRole('textbox', { name: code }).inputValue()).toBe('');
  // After two double clicks the voucher counts once: 10 + 35 gives 45 for the first kind.
  expect(player.balance).toBe(10 + worth);
});
