/*
 * Drives the form that moves money between a player's online account and poker account, and checks
 * what the page says against what the platform holds. openTransfer brings a player with 1000.00
 * EUR to the open form and returns the means to type, send and look. After an attempt, readAlert
 * closes the answer, held() gives the two balances and moves gives the requests sent so far.
 * Balances alone would miss a request that was sent and refused, so several tests compare both.
 * The last two tests are about getting to the form at all, and about an operator without poker.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const form = (page: Page) => page.locator('wz-poker-transfer');
const told = (page: Page, text: string | RegExp) => page.getByRole('alertdialog').getByText(text);

/**
 * Waits until the dialog is hidden, so that the next call can't read the old answer and the next
 * tap doesn't land on a dialog that is still closing.
 */
async function readAlert(page: Page, text: string | RegExp): Promise<void> {
  await told(page, text).waitFor();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.getByRole('alertdialog').waitFor({ state: 'hidden' });
}

/** A player before the form that moves money. */
async function openTransfer(on: 'phone' | 'desktop') {
  const { address, username } = await road.player({ balance: 1000 });
  const page = await road.open(`/poker${new URL(address).search}`, { on });
  await page.getByRole('button', { name: 'Transfer' }).click();
  await form(page).waitFor();
  // held() reads the balance from this object at the time of the call, so it shows changes made
  // after the form was opened.
  const player = road.world.accounts.named(username);
  const moves: string[] = [];
  // Noted when a request leaves, whatever the answer: /moveToPoker.json?amount=20 becomes 'ToPoker
  // 20'. Listening starts once the form is open, so the list holds nothing from before.
  page.on('request', (request) => {
    const move = /\/move(\w+)\.json\?amount=([^&]*)/.exec(request.url());
    if (move) moves.push(`${move[1] ?? ''} ${move[2] ?? ''}`);
  });
  return {
    page,
    moves,
    /** What the platform holds for the player: the online account, and the wallet. */
    held: () => [player.balance, road.world.poker.balanceOf(player)],
    type: (amount: string) => form(page).getByRole('textbox', { name: 'Amount' }).fill(amount),
    // Gives the button, not a tap on it, so that a test can click it, double-click it or measure
    // where it stands.
    send: () => form(page).getByRole('button', { name: 'Transfer' }),
  };
}

it.each(['phone', 'desktop'] as const)(
  'moves money to the tables and back, once for every tap, on the %s',
  async (on) => {
    const { page, moves, held, type, send } = await openTransfer(on);
    await form(page).getByRole('button', { name: 'Higher amount' }).click();
    // Two taps in a row, yet one request and 20 moved: 1000 - 20 = 980.
    await send().dblclick();
    await readAlert(page, '20.00 EUR is now in your poker account.');
    expect([held(), moves]).toEqual([[980, 20], ['ToPoker 20']]);

    // A tap into the field marks what it holds, so that typing takes its place.
    await form(page).getByRole('textbox', { name: 'Amount' }).click();
    // Over the limit of 500, but the request still goes out: 'ToPoker 600' is in the list below.
    // The 0 after it is stopped in the form and leaves no entry.
    await page.keyboard.type('600');
    await send().click();
    await readAlert(page, 'At most 500.00 EUR');
    await type('0');
    await send().click();
    await form(page).getByText('Enter an amount above 0.').waitFor();

    await form(page).getByRole('button', { name: 'Move it the other way' }).click();
    // The field writes its 0 out as it is left, and would do so into what is typed faster than any hand.
    await form(page).getByText('From your poker account back').waitFor();
    // One cent more than the 20.00 in the poker account. No 'FromPoker 20.01' is expected below,
    // so the form has to refuse it without asking.
    await type('20.01');
    await send().click();
    await readAlert(page, 'There is not enough money in that account.');
    // Leaves 980 + 7.5 = 987.5 and 20 - 7.5 = 12.5, the amount that the poker client shows further
    // down.
    await type('7.50');
    await send().click();
    await readAlert(page, '7.50 EUR is back in your online account.');
    expect([held(), moves]).toEqual([
      [987.5, 12.5],
      ['ToPoker 20', 'ToPoker 600', 'FromPoker 7.5'],
    ]);

    await form(page).getByRole('button', { name: 'Close' }).click();
    await page.getByRole('button', { name: 'Play now' }).click();
    const client = page.frameLocator('wz-poker-game-wrapper iframe');
    await client.getByText('12.50 EUR').waitFor();
    await client.getByRole('button', { name: 'Play a hand' }).click();
    // A hand wins or loses 1.00, so 12.50 becomes 13.50 or 11.50. The pattern leaves out 12.50
    // itself, and so waits until the hand has counted.
    await client.getByText(/1[13]\.50 EUR/).waitFor();
    if (on === 'phone') await page.getByRole('button', { name: 'Back' }).click();
    else await page.getByRole('link', { name: 'Top matches' }).click();
    // A table that plays for money is not left open behind another page.
    await expect.poll(() => page.locator('wz-poker-game-wrapper iframe').count()).toBe(0);
  },
);

it('moves money once for many quick taps, and for a held key', async () => {
  const { page, moves, held, type, send } = await openTransfer('phone');
  await type('20');
  // The taps go to a fixed place on the screen. A click through the locator would wait until
  // nothing covers the button, and no tap would then fall on the dialog.
  const box = await send().boundingBox();
  if (!box) throw new Error('There is no button');
  for (let tap = 0; tap < 6; tap++) {
    await page.mouse.click(box.x + 20, box.y + 20);
    // The first two taps come before the answer, the other four while the dialog stands. Those
    // must neither send again nor close it, as readAlert still has to find it.
    if (tap === 1) await told(page, '20.00 EUR is now').waitFor();
  }
  await readAlert(page, '20.00 EUR is now in your poker account.');
  expect([held(), moves]).toEqual([[980, 20], ['ToPoker 20']]);

  await form(page).getByRole('textbox', { name: 'Amount' }).focus();
  await page.keyboard.down('Enter');
  await told(page, '20.00 EUR is now').waitFor();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).focus();
  // Pressing a key that is already down counts as a repeat. With the focus on OK, repeats of the
  // Enter that sent the form must not close the answer before it is read.
  for (let repeat = 0; repeat < 5; repeat++) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await readAlert(page, '20.00 EUR is now in your poker account.');
  expect([held(), moves.length]).toEqual([[960, 40], 2]);
});

it('does not take a lost reply for a refusal', async () => {
  const { page, moves, held, type, send } = await openTransfer('phone');
  await type('500');
  // The platform carries the move out, but its reply doesn't reach the page. The page can't know
  // the outcome, so it must not say that nothing happened.
  await road.control('interfere', { path: '/zorb/moveToPoker.json', status: 0, done: true });
  await send().click();
  await readAlert(page, 'The money may have moved all the same.');
  expect(held()).toEqual([500, 500]);
  await road.control('behave');

  // One cent more than what is left. Refused without a request, so the form must have learnt the
  // new balance although the reply was lost.
  await type('500.01');
  await send().click();
  await readAlert(page, 'There is not enough money in that account.');
  expect([held(), moves]).toEqual([[500, 500], ['ToPoker 500']]);

  // Here the balance can't be read, and the page may say plainly that nothing was moved.
  await road.control('interfere', { path: '/zorb/pokerBalance.json', status: 500 });
  await type('1');
  await send().click();
  await readAlert(page, 'nothing was moved');
  expect(held()).toEqual([500, 500]);
});

it('leads a new player to the tables first, and a visitor to sign in', async () => {
  const visitor = await road.open('/poker');
  await visitor.getByRole('button', { name: 'Evening Five' }).click();
  await visitor.getByText('5.00 EUR + 0.50 EUR').waitFor();
  await visitor.locator('ion-modal').getByRole('button', { name: 'Play now' }).click();
  await visitor.waitForURL('**/login');

  const { address } = await road.player();
  const page = await road.open(`/poker${new URL(address).search}`, { on: 'desktop' });
  await page.getByRole('button', { name: 'Transfer' }).click();
  await readAlert(page, 'Your poker account opens with your first visit');
  await page.frameLocator('wz-poker-game-wrapper iframe').getByText('0.00 EUR').first().waitFor();
  // The visit to the tables has opened the poker account, so the same button now leads to the form
  // instead of the alert.
  await page.goBack();
  await page.getByRole('button', { name: 'Transfer' }).click();
  await form(page).waitFor();
});

it('stays at home where the operator has no poker', async () => {
  await road.control('configure', { enableQuillon: 'false' });
  const page = await road.open('/poker-game');
  await page.waitForURL('**/home');
});
