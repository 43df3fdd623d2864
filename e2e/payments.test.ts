/*
 * Takes card payments from the deposit form to the firm's page and back, with Monri's page in a
 * frame and the other firms' pages in the tab itself. The small locator functions drive the form,
 * and openWay gives a signed-in player with 100 on the account. Each outcome that matters is
 * checked on two sides: what the page tells, and the balance or the orders in road.world. Lost
 * replies, errors, delays and leaps in time are staged through road.control. News of money can
 * also reach the page by a socket, so tests wait for the text before they compare numbers.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';
import { storedSlip } from './slip-on-device';
import { steppedBackTo } from './steps-back';

const road = new Road();

/**
 * These only describe where to look; Playwright searches anew at each use, so they still work
 * after the form has been left and drawn again.
 */
const form = (page: Page) => page.locator('wz-deposit-form');
/**
 * The top bar and the ticket alert have a "Deposit" button too, hence the search inside the form.
 */
const send = (page: Page) => form(page).getByRole('button', { name: 'Deposit' });
const amount = (page: Page) => form(page).getByRole('textbox', { name: 'Deposit' });
const terms = (page: Page) => form(page).getByRole('checkbox', { name: 'I accept' });
/**
 * Gives a locator and waits for nothing; a check needs waitFor() on it.
 */
const told = (page: Page, text: string | RegExp) => page.getByRole('alertdialog').getByText(text);
const receiptOf = (page: Page) => page.locator('wz-monri-confirmation-modal');
const listed = (page: Page) => page.locator('wz-last-payments li');

/**
 * Returns only once the alert is hidden, so that the next check cannot match the text of this one.
 */
async function closeAlert(page: Page): Promise<void> {
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.getByRole('alertdialog').waitFor({ state: 'hidden' });
}

/** A player on the page of one way to pay. */
async function openWay(path: string, on: 'phone' | 'desktop' = 'phone') {
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(path + new URL(address).search, { on });
  await form(page).waitFor();
  const player = road.world.accounts.named(username);
  return {
    page,
    // Both are functions, so that a test reads the state at the moment it asks. The orders come
    // newest first: a refused, then an open, then a paid one read as paid, open, refused.
    balance: () => player.balance,
    orders: (firm: string) => road.world.orders.of(player, firm).map(({ state }) => state),
  };
}

it.each(['phone', 'desktop'] as const)(
  'places a bet with money that a card has brought meanwhile, on the %s',
  async (on) => {
    const { address, username } = await road.player({ balance: 1 });
    const player = road.world.accounts.named(username);
    // The slip lies on the device before the page opens. Its stake of 5 is more than the balance
    // of 1, which brings up the alert with "Deposit".
    const page = await road.open(address, { on, device: storedSlip(road.world, { ahead: 2, stake: 5 }) });
    // On the phone the slip has to be opened from the bottom bar; on the desktop it is at hand.
    if (on === 'phone') await page.locator('wz-nav-bottom .count').click();
    await page.getByRole('button', { name: 'Place bet' }).click();
    await page.locator('wz-ticket-alert').getByRole('button', { name: 'Deposit' }).click();
    const cards = page.locator('wz-user-payments').getByRole('link', { name: 'Card' });
    await cards.click();

    await form(page).getByRole('button', { name: '20', exact: true }).click();
    await send(page).dblclick();
    const firm = page.frameLocator('wz-firm-page iframe');
    await firm.getByText('20.00 EUR').waitFor();
    // Exact, because other decisions on a firm's page begin with "Pay" as well.
    await firm.getByRole('button', { name: 'Pay', exact: true }).click();
    const receipt = receiptOf(page);
    await receipt.getByText('Approved').waitFor();
    // 1 + 20 = 21, and the double click has made a single order.
    expect([player.balance, road.world.orders.of(player, 'monri').length]).toEqual([21, 1]);
    await receipt.getByRole('button', { name: 'Close' }).click();
    await receipt.waitFor({ state: 'hidden' });

    if (on === 'phone') await page.getByRole('button', { name: 'Back' }).click();
    await road.control('parameters', { ZORB_ENABLE_CARD_PAYMENT: 'D' });
    // The click on this locator above needed exactly one match. Two now show that the open page
    // has taken up the changed parameter without a reload.
    await expect.poll(() => cards.count()).toBe(2);
    if (on === 'phone') {
      await page.getByRole('link', { name: 'Deposit and withdraw' }).click();
      await page.locator('wz-nav-bottom .count').click();
    }
    // The slip must have outlasted the payment. The bet then goes through, and 21 - 5 = 16 is
    // left.
    await page.getByRole('button', { name: 'Place bet' }).click();
    await page
      .locator('wz-ticket-alert')
      .getByText(/is placed/)
      .waitFor();
    expect(player.balance).toBe(16);
  },
);

it('tells at Monri of a refusal, lets a player go back, and still takes what is paid later', async () => {
  const { page, balance, orders } = await openWay('/monri-payment');
  const firm = page.frameLocator('wz-firm-page iframe');
  await send(page).click();
  await firm.getByRole('button', { name: 'Refuse' }).click();
  await told(page, 'The payment was refused').waitFor();
  await closeAlert(page);
  await listed(page).getByText('Refused').waitFor();

  await send(page).click();
  // Waits for the firm's button, so that the payment has begun before the player turns back. Its
  // order stays open.
  await firm.getByRole('button', { name: 'Pay', exact: true }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await listed(page).getByText('Under way').waitFor();

  await send(page).click();
  await firm.getByRole('button', { name: 'Pay, but tell' }).click();
  await firm.getByText('Thank you').waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  // Back at the form nothing has told of the money yet, so the page has to admit its doubt.
  await send(page).waitFor();
  const doubt = page.getByText('We don’t know yet what became of your payment.');
  await doubt.waitFor();
  // Two minutes on, the platform learns of the payment. The receipt must appear, and the doubt
  // vanish, without the player doing anything.
  await road.control('jump', { milliseconds: 120_000 });
  await receiptOf(page).getByText('Approved').waitFor();
  await doubt.waitFor({ state: 'detached' });
  // Of the three orders only the last is paid. The amount was left as the form gives it, so 100 +
  // 10 = 110.
  expect([balance(), orders('monri')]).toEqual([110, ['paid', 'open', 'refused']]);
});

it('tells at Monri of the money also without the list of payments, and shows no older receipt', async () => {
  const { page, balance } = await openWay('/monri-payment');
  // Built once and used for both payments, as it finds whichever frame is open at the time.
  const pay = page.frameLocator('wz-firm-page iframe').getByRole('button', { name: 'Pay', exact: true });
  await send(page).click();
  await pay.click();
  await receiptOf(page).getByRole('button', { name: 'Close' }).click();
  await receiptOf(page).waitFor({ state: 'hidden' });

  await amount(page).fill('20');
  await terms(page).check();
  // With the list failing there is no new receipt to show. The page must tell the amount in an
  // alert instead of bringing back the receipt for the first 10.
  await road.control('interfere', { path: '/zorb/bank/requests/all.json', status: 500 });
  await send(page).click();
  await pay.click();
  await told(page, 'Your deposit is on your account: 20.00 EUR.').waitFor();
  // 100 + 10 + 20 = 130.
  expect(balance()).toBe(130);
  await closeAlert(page);
  await steppedBackTo(page, 0);
  // The steps that Monri has made in its frame are none of the player's.
  await page.goBack();
  // The blank page is where the tab began, so a single step back has to leave the app.
  await page.waitForURL('about:blank');
});

it('says at Monri what the platform has against an order, and what the form has', async () => {
  const { page, orders } = await openWay('/monri-payment');
  // This amount passes the form and is turned down by the platform, while 4.99 is a cent below the
  // form's least of 5.00 and is stopped there. Neither may leave an order.
  await amount(page).fill('1000.01');
  await send(page).click();
  await told(page, 'You have set yourself a limit').waitFor();
  await closeAlert(page);
  await amount(page).fill('4.99');
  await send(page).click();
  await form(page).getByText('The least deposit is 5.00 EUR.').waitFor();
  expect(orders('monri')).toEqual([]);

  // An answer that comes behind another page opens nothing there, nor later.
  await amount(page).fill('5');
  // The second of delay gives time to leave the page before the answer arrives.
  await road.control('interfere', { path: '/zorb/bank/payin.json', delay: 1000 });
  const answer = page.waitForResponse(/bank\/payin/);
  await send(page).click();
  await page.getByRole('link', { name: 'Card', exact: true }).click();
  await page.waitForURL('**/home');
  await answer;
  await page.goBack();
  await send(page).waitFor();
  // The order exists, since the platform took the request, but its late answer must not have
  // opened the firm's page.
  expect([orders('monri'), await page.locator('wz-firm-page').count()]).toEqual([['open'], 0]);
});

it.each([
  ['/payment-card', 'hosted', '/zorb/checkTransaction.json'],
  ['/asoft-payment', 'asoft', '/zorb/checkAsoftRequest.json'],
])('tells who comes back to %s what became of the payment', async (path, firm, check) => {
  const { page, balance, orders } = await openWay(path);
  const pay = async (decision: string): Promise<void> => {
    await amount(page).fill('25');
    // Only this firm's form asks for the brand.
    if (firm === 'asoft') await form(page).getByLabel('Brand of your card').selectOption('Visa');
    await terms(page).check();
    await send(page).dblclick();
    // Looked for on the page itself, because here the firm's page takes over the tab. Exact keeps
    // "Pay" apart from "Pay, but tell a minute later".
    await page.getByRole('button', { name: decision, exact: true }).click();
  };
  const outcome = page.locator('wz-payment-outcome');
  await road.control('interfere', { path: check, status: 500 });
  let refused = 0;
  // Counts the checks that came back with an error, to show below that the page has asked twice by
  // itself.
  page.on('response', (response) => {
    if (response.status() === 500 && response.url().includes(check)) refused++;
  });
  await pay('Pay');
  // The page asks at once, and again when it hears that the money is here, over a socket that starts late.
  await expect.poll(() => refused, { timeout: 12_000 }).toBe(2);
  await outcome.getByText('We don’t know yet').waitFor();
  // Without a status the path answers normally again, so "Try again" can succeed.
  await road.control('interfere', { path: check });
  await outcome.getByRole('button', { name: 'Try again' }).click();
  await outcome.getByText('Your deposit is on your account: 25.00 EUR.').waitFor();
  expect([balance(), orders(firm)]).toEqual([125, ['paid']]);
  await outcome.getByRole('button', { name: 'Close' }).click();

  await pay('Refuse the card');
  await outcome.getByText('The payment was refused').waitFor();
  await outcome.getByRole('button', { name: 'Close' }).click();

  await pay('Pay, but tell a minute later');
  await outcome.getByText('still under way').waitFor();
  // The check fails again before the time jumps, so the good outcome cannot come from its answer
  // and has to reach the page another way.
  await road.control('interfere', { path: check, status: 500 });
  await road.control('jump', { milliseconds: 120_000 });
  await outcome.getByText('Your deposit is on your account').waitFor();
  await listed(page).first().getByText('Received').waitFor();
  // 125 + 25 = 150: the refusal in between has cost nothing.
  expect([balance(), orders(firm)]).toEqual([150, ['paid', 'refused', 'paid']]);

  // Not to the firm, where the payment is over.
  await page.goBack();
  await page.waitForURL('**/user-payments');
});

it('takes a DinaCard once when the reply is lost, says so, and keeps nothing of the card', async () => {
  const { page, balance, orders } = await openWay('/asoft-payment');
  const said: string[] = [];
  // Gathered from the start, so that the search for card data at the end covers the console too.
  page.on('console', (message) => said.push(message.text()));
  const field = (name: string) => form(page).getByRole('textbox', { name });
  const fillCard = async (number: string): Promise<void> => {
    await field('Card number').fill(number);
    await field('Name on the card').fill('Ana Test');
    await field('Month').fill('07');
    await field('Year').fill('29');
    await field('CVV2').fill('739');
  };
  await form(page).getByLabel('Brand of your card').selectOption('DinaCard');
  await terms(page).check();
  // A number of another brand has to be stopped by the form.
  await fillCard('4111111111111111');
  await send(page).click();
  await form(page).getByText('This is no DinaCard').waitFor();
  await form(page).getByText('Card number', { exact: true }).waitFor();

  await fillCard('9891000000000001');
  // The payment goes through, but its reply never reaches the page, so the page can only warn that
  // the card may have been charged.
  await road.control('interfere', { path: '/zorb/asoft/createMotoPayment.json', status: 0, done: true });
  await send(page).dblclick();
  await told(page, 'Your card may have been charged').waitFor();
  await closeAlert(page);
  await listed(page).getByText('Received').waitFor();
  await road.control('behave');
  // Pressing again must find the payment already made instead of charging twice: one order, and
  // 100 + 5 = 105.
  await send(page).click();
  await told(page, 'Your deposit is on your account').waitFor();
  await closeAlert(page);
  expect([balance(), orders('asoft')]).toEqual([105, ['paid']]);

  await page.getByRole('button', { name: 'How to pay by card' }).waitFor();
  const kept = await page.evaluate(() => [
    JSON.stringify(localStorage),
    JSON.stringify(sessionStorage),
    JSON.stringify(window.dataLayer ?? []),
  ]);
  // The number is sought with and without a space after its first four digits. 739 counts only
  // right before a quote, where a JSON string ends, so the same digits in the middle of a longer
  // number do not fail the test.
  for (const secret of [/9891 ?0000/, /739(?!\d)"/]) expect([...kept, ...said].join()).not.toMatch(secret);

  await page.getByRole('link', { name: 'Card', exact: true }).click();
  await page.waitForURL('**/home');
  expect(await page.locator('wz-card-fields').count()).toBe(0);
  await page.goBack();
  await field('Card number').waitFor();
  // Leaving the page removes the card fields, and coming back must show them empty.
  expect(await field('Card number').inputValue()).toBe('');
});

it.each([
  ['/payment-card', 'The payment page is opening', '/api/card-firm/hosted'],
  ['/asoft-payment', 'ASoft is opening', '/api/card-firm/asoft'],
])('says at %s who opens, and lets a player turn back meanwhile', async (path, text, firm) => {
  await road.control('parameters', { ZORB_ENABLE_CARD_PAYMENT: 'D', ZORB_ASOFT_IPG_ENABLE: 'D' });
  const { address } = await road.player({ balance: 100 });
  const page = await road.open('/user-payments' + new URL(address).search);
  const way = page.locator(`wz-user-payments a[href="${path}"]`);
  await way.click();
  await amount(page).fill('25');
  const brand = form(page).getByLabel('Brand of your card');
  if (path === '/asoft-payment') await brand.selectOption('Visa');
  await terms(page).check();
  // Holds the firm's page back for five seconds, time enough to see the notice and turn back.
  await road.control('interfere', { path: firm, delay: 5000 });
  const asked = page.waitForRequest((request) => request.url().includes(firm));
  // Playwright finds nothing on a page that is about to leave, so the page looks by itself.
  const seen = page.evaluate(
    () =>
      new Promise((resolve) => {
        new MutationObserver(() => {
          const opening = document.querySelector('wz-firm-opening h2');
          if (opening) resolve(opening.textContent);
        }).observe(document.body, { childList: true, subtree: true });
        // Clicks only after the observer is in place, so that even a heading shown briefly is
        // caught.
        document.querySelector<HTMLElement>('wz-deposit-form ion-button')?.click();
      }),
  );
  expect(await seen).toBe(text);
  // The request to the firm must have left before the step back, or there would be nothing to turn
  // back from.
  await asked;
  // It reports the firm's page, which no longer comes.
  await page.goBack().catch(() => undefined);
  // The way must open again after that, with a form that can be used.
  await way.click();
  await send(page).waitFor();
});

it.each(['phone', 'desktop'] as const)(
  'leads to the end of the registration before any money, from the top bar of the %s',
  async (on) => {
    const { address } = await road.player({ registration: 'FIRST_STEP' });
    const page = await road.open(address, { on });
    await page.getByRole('button', { name: 'Deposit', exact: true }).click();
    await page.waitForURL('**/finish-registration');
  },
);

it('gives a firm what the platform has signed, and nothing of the session', async () => {
  const { page } = await openWay('/payment-card');
  const posted = page.waitForRequest((request) => request.url().includes('/card-firm/hosted'));
  await amount(page).fill('12.5');
  await terms(page).check();
  await send(page).click();
  const request = await posted;
  const fields = [...new URLSearchParams(request.postData() ?? '').keys()];
  // Joined into one string, the names are compared in number and order as well, so an added field
  // fails the test.
  expect(fields.join(' ')).toBe(
    'clientid storetype hash trantype amount currency oid okUrl failUrl lang rnd ' +
      'instalment shopUrl DimCriteria1 hashAlgorithm',
  );
  // allHeaders() includes cookie headers, which headers() leaves out.
  const headers = Object.keys(await request.allHeaders());
  expect(headers.filter((name) => /token|rtkn|utkn|cstamp|cookie/.test(name))).toEqual([]);

  // It shows this only when every value is as it was signed. Back from there, the form works again.
  await page.getByRole('button', { name: 'Pay', exact: true }).waitFor();
  await page.goBack();
  // The terms have to be accepted anew after coming back, and the new amount must reach the firm
  // instead of the earlier 12.50.
  await terms(page).check();
  await amount(page).fill('30');
  await send(page).click();
  await page.getByText('30.00 EUR').waitFor();
});
