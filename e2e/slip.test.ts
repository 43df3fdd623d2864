/*
 * Drives the betting slip in a browser and checks both what the screen tells and which tickets the
 * platform holds afterwards. Many tests begin with payIn, which seeds a slip through storedSlip,
 * opens it and, if given an answer, places the bet. Between the steps road.control sets faults or
 * answers on the platform, and these have to be in place before the click that meets them. Ticket
 * counts matter as much as messages, because a bet that is sent again must not be paid in twice.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { NewPlayer } from '../platform/people/accounts';
import { moneyOf } from '../platform/tickets/money';
import type { Plan } from '../platform/tickets/pay-in';
import { playOf, Ticket } from '../platform/tickets/ticket';
import { fillInLogin, loginDialogOpens } from './login-dialog';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

type Slip = Parameters<typeof storedSlip>[1];

const slipTab = (page: Page) => page.locator('wz-nav-bottom .count');
const placeBet = (page: Page) => page.getByRole('button', { name: 'Place bet' });
const told = (page: Page, text: string | RegExp) => page.locator('wz-ticket-alert').getByText(text);

const ticketsOf = (username: string): readonly Ticket[] =>
  road.world.tickets.of(road.world.accounts.named(username));

/**
 * Computes the maximum win from the ticket that the platform stored, so it can be compared with
 * what the client promised.
 */
const winOf = ({ slip }: Ticket) => moneyOf(playOf(slip), road.world.configuration.parameter)?.maxWin;

/** Pays a slip in on the phone. */
async function payIn(
  answer: Plan | null,
  slip: Slip = { ahead: 2 },
  player: NewPlayer = {},
  size?: { width: number; height: number },
): Promise<{ page: Page; username: string }> {
  // The spread comes last, so a test can override the balance of 500.
  const { address, username } = await road.player({ balance: 500, ...player });
  const page = await road.open(address, { device: storedSlip(road.world, slip) });
  if (size) await page.setViewportSize(size);
  await slipTab(page).click();
  // With null the slip is only opened, and the test presses the button itself. Otherwise the plan
  // has to reach the platform before the click, or the pay-in would not meet it.
  if (answer) {
    await road.control('nextPayIn', answer);
    await placeBet(page).click();
  }
  return { page, username };
}

it.each(['phone', 'desktop'] as const)('pays in once on the %s, with a sign-in on the way', async (on) => {
  const { username } = await road.player({ firstname: 'Vida', lastname: 'Moren', balance: 100 });
  const page = await road.open('/top-offer', { on });
  for (const place of [0, 1, 2]) {
    const odd = page.locator('wz-es-match-top').nth(place).locator('wz-odd button').first();
    await odd.click();
    // Waits until the odd is shown as pressed before the next match is touched, so that no pick is
    // lost to a quick series of clicks.
    await odd.and(page.locator('[aria-pressed=true]')).waitFor();
  }
  if (on === 'phone') await slipTab(page).click();
  // The comma is a decimal sign here: the ticket below must have a stake of 12.5.
  await page.getByRole('textbox', { name: 'Stake' }).fill('12,5');
  // Read before the click, while the button still shows the payout. It is compared at the end with
  // the win computed from the stored ticket.
  const payout = /[\d.,]+ EUR/.exec((await placeBet(page).textContent()) ?? '')?.[0];
  // The player is not signed in yet, so this click leads to the login and not to a ticket.
  await placeBet(page).click();

  if (on === 'desktop') await loginDialogOpens(page);
  await fillInLogin(page, username);
  await page.locator('wz-login').waitFor({ state: 'detached' });
  if (on === 'phone') await slipTab(page).click();
  // A double click, of which only one may become a ticket. The empty list of others below proves
  // it.
  await placeBet(page).dblclick();
  await told(page, /is placed/).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();

  await page
    .getByRole(on === 'phone' ? 'link' : 'button', { name: on === 'phone' ? 'Profile' : 'Vida' })
    .click();
  // 100 less the stake of 12.50 leaves 87.50.
  await page.getByText('87.50 EUR').waitFor();
  const [ticket, ...others] = ticketsOf(username);
  expect(others).toEqual([]);
  expect(ticket?.slip).toMatchObject({ stake: 12.5, systems: [{ hits: [3] }] });
  expect(ticket && `${winOf(ticket)?.toFixed(2)} EUR`).toBe(payout);
});

it('shows what the platform refuses at its match, and takes the new odd', async () => {
  const { page, username } = await payIn(null, { ahead: 2, stake: 67 });
  await page.getByRole('switch', { name: 'Accept changes' }).click();
  await placeBet(page).click();
  // Takes the first decimal number out of the notice as the new odd. The stored ticket must carry
  // exactly this number.
  const [odd = ''] = /\d+\.\d+/.exec((await page.getByText(/The odd is now/).textContent()) ?? '') ?? [];
  await page.getByRole('button', { name: 'Apply' }).click();
  // Waits until the match itself shows the new odd, so the second click pays in the changed slip.
  await page.locator('wz-ticket-odd.up').getByText(odd).waitFor();
  await placeBet(page).click();
  await told(page, /is placed/).waitFor();
  expect(ticketsOf(username).map(({ slip }) => slip.systems[0]?.matches[0]?.bets[0]?.odd)).toEqual([
    Number(odd),
  ]);
});

it.each([
  [740, 304],
  [683, 322],
])('shows matches and the way to pay in on a phone on its side (%i by %i)', async (width, height) => {
  const { page } = await payIn(null, { ahead: 3 }, {}, { width, height });
  for (const part of [page.locator('wz-ticket-match').last(), placeBet(page)]) {
    await part.waitFor();
    // Runs in the page, so innerHeight is that of the viewport. At a height of 304 a part that
    // ends at 304 is whole, and one that ends at 305 is not. It is polled because the layout may
    // still be settling.
    const isWhole = () =>
      part.evaluate((element) => {
        const { top, bottom } = element.getBoundingClientRect();
        return top >= 0 && bottom <= innerHeight;
      });
    await expect.poll(isWhole).toBe(true);
  }
});

it('keeps the stake and the way to pay in within reach above the keyboard of a phone on its side', async () => {
  const { page } = await payIn(null, { ahead: 7 }, {}, { width: 740, height: 360 });
  const stake = page.getByRole('textbox', { name: 'Stake' });
  // The keyboard is imitated by a lower viewport: from 360 down to 150 for the stake and to 215
  // for the button.
  for (const [part, height] of [[stake, 150] as const, [placeBet(page), 215] as const]) {
    await page.setViewportSize({ width: 740, height });
    const isFree = () =>
      part.evaluate((element) => {
        const { x, width, top, bottom } = element.getBoundingClientRect();
        // Asks which element is topmost at the horizontal middle of the part. Outside the viewport
        // elementFromPoint gives null, and contains(null) is false, so a part that is covered and
        // one that is pushed out both fail.
        const isOnTop = (y: number) => element.contains(document.elementFromPoint(x + width / 2, y));
        // Tests 3 pixels inside the upper and the lower edge, so a part that is half covered fails
        // as well.
        return isOnTop(top + 3) && isOnTop(bottom - 3);
      });
    await expect.poll(isFree).toBe(true);
  }
});

it('tells that the line is down, and pays in once when it is back', async () => {
  const { page, username } = await payIn(null);
  // To the platform only: what the pay-in needs of the client may still be on its way.
  await road.control('interfere', { path: '/zorb', status: 0 });
  await placeBet(page).click();
  await told(page, 'can’t tell yet').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  // Ends the interference, so the same slip can be sent again.
  await road.control('behave');
  await placeBet(page).click();
  await told(page, /is placed/).waitFor();
  // The failed try and the repeated one together leave a single ticket.
  expect(ticketsOf(username)).toHaveLength(1);
});

it('pays a slip in once that two tabs have open', async () => {
  const { page, username } = await payIn(null);
  // A page of the same context shares the local storage, so the second tab opens with the same
  // slip.
  const other = await page.context().newPage();
  await other.goto('/');
  await slipTab(other).click();
  // dispatchEvent skips the checks that click makes first, which lets both pay-ins leave almost
  // together.
  await Promise.all([page, other].map((tab) => placeBet(tab).dispatchEvent('click')));
  // Both tabs have to empty their slip, also the one whose click made no ticket.
  await expect.poll(() => page.locator('wz-ticket-match').count()).toBe(0);
  await expect.poll(() => other.locator('wz-ticket-match').count()).toBe(0);
  expect(ticketsOf(username)).toHaveLength(1);
});

it.each([
  ['accept', 'Your bet is placed', 'open'],
  ['refuse', 'Your bet was not accepted', 'refused'],
] as const)('waits for the trader, who can %s', async (verdict, message, state) => {
  const { page, username } = await payIn({ answer: 'trader' });
  await page.getByText('Please wait').waitFor();
  // The ticket is already on the platform while the trader decides, so its uuid can be read there.
  await road.control('decide', { verdict, uuid: ticketsOf(username)[0]?.uuid });
  await told(page, message).waitFor();
  await page.getByText('Please wait').waitFor({ state: 'detached' });
  expect(ticketsOf(username).map((ticket) => ticket.state)).toEqual([state]);

  // The slip can be copied back after either verdict. Two matches are what payIn puts on a slip by
  // default.
  await page.getByRole('button', { name: 'Copy to slip' }).click();
  await placeBet(page).waitFor();
  expect(await page.locator('wz-ticket-match').count()).toBe(2);
});

it('tells what was decided while the line was down', async () => {
  // Set before the page is opened, so the client starts with this timeout.
  await road.control('parameters', { BET_AUTHORIZATION_TIMEOUT: 1 });
  const { page, username } = await payIn({ answer: 'trader' });
  await page.getByText('Please wait').waitFor();
  // Offline comes first, so the client can't connect again right after the socket is dropped.
  await page.context().setOffline(true);
  await road.control('dropSocket');
  await told(page, 'We have no confirmation').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  // Decided while the page is offline. The client can learn of it only after the line is back.
  await road.control('decide', { verdict: 'accept', uuid: ticketsOf(username)[0]?.uuid });
  await page.context().setOffline(false);
  await told(page, 'Your earlier bet is placed').waitFor();
});

it('asks what was decided during a short break of the line', async () => {
  const { page, username } = await payIn({ answer: 'trader' });
  // A function, so that the uuid is read at each call: the second half of the test decides about a
  // newer ticket than the first.
  const unheard = () => ({ uuid: ticketsOf(username).at(-1)?.uuid, unheard: true });
  await page.getByText('Please wait').waitFor();
  await road.control('decide', { verdict: 'change', stake: 5, ...unheard() });
  await page.getByRole('button', { name: 'Accept changes' }).waitFor();
  // The player's acceptance is carried out, but its answer is lost. The client still has to find
  // out that the bet is placed.
  await road.control('interfere', {
    path: '/zorb/profile/acceptOrRejectChangedRequestByUuid.html',
    status: 0,
    done: true,
  });
  await page.getByRole('button', { name: 'Accept changes' }).click();
  await told(page, 'Your bet is placed').waitFor();
  await page.getByRole('button', { name: 'Copy to slip' }).click();

  // A plan holds for the next pay-in, so the copied slip needs its own.
  await road.control('nextPayIn', { answer: 'trader' });
  await placeBet(page).click();
  await page.getByText('Please wait').waitFor();
  await road.control('decide', { verdict: 'refuse', ...unheard() });
  await told(page, 'Your bet was not accepted').waitFor();
});

it('takes a warning back once a toast has told that the bet is placed', async () => {
  const { page, username } = await payIn(null);
  // The first fault loses the answer to a pay-in that did reach the platform, and the second
  // blocks the question about that ticket. The client is left with a warning until the trader's
  // decision arrives another way.
  await road.control('interfere', { path: '/zorb/saveTicketForUser.json', status: 0, done: true });
  await road.control('interfere', { path: '/zorb/profile/getTicketByUuid', status: 0 });
  await road.control('nextPayIn', { answer: 'trader' });
  await placeBet(page).click();
  await told(page, 'can’t tell yet').waitFor();
  await road.control('decide', { verdict: 'accept', uuid: ticketsOf(username)[0]?.uuid });
  await page.locator('ion-toast').getByText('is placed').waitFor();
  // The warning has to go without a click, and the slip has to be emptied, or the player could
  // place the same bet again.
  await page.locator('wz-ticket-alert').waitFor({ state: 'detached' });
  await page.locator('wz-ticket-match').first().waitFor({ state: 'detached' });
});

it('tells in the slip’s bar that a bet waits for a script, and doesn’t send it later', async () => {
  const { address, username } = await road.player({ balance: 500 });
  const page = await road.open(address, { device: storedSlip(road.world, { ahead: 2 }) });
  await page.clock.install();
  // The Promise constructor runs its function at once, so letGo holds the real resolve before the
  // route is used. Until it is called, requests for the script stay open.
  let letGo = (): void => undefined;
  const held = new Promise<void>((resolve) => (letGo = resolve));
  await page.route(/ticket-auth-helper/, async (route) => {
    await held;
    await route.continue();
  });
  await slipTab(page).click();
  await placeBet(page).click();
  // After 6 seconds the bar tells of the wait. With the further 25 seconds below, 31 have passed
  // and the client has given up.
  await page.clock.runFor(6000);
  await page.getByText('Your bet waits for a part of the page').waitFor();
  await page.clock.runFor(25_000);
  await page.getByText('Your bet was not placed').waitFor();
  // The script now arrives after the bet was given up. Waiting for a quiet network gives a late
  // pay-in time to show itself before the empty list is checked.
  letGo();
  await placeBet(page).waitFor();
  await page.waitForLoadState('networkidle');
  expect(ticketsOf(username)).toEqual([]);
  await placeBet(page).click();
  await told(page, /is placed/).waitFor();
});

it('lets the player decide about a changed ticket, until time runs out', async () => {
  const { page, username } = await payIn({ answer: 'trader' }, { ahead: 2 }, { isSparse: true });
  // Waiting for the notice first makes sure that the ticket is on the platform. The last ticket is
  // taken because the helper is used again for a second bet.
  const change = async () => {
    await page.getByText('Please wait').waitFor();
    const uuid = ticketsOf(username).at(-1)?.uuid;
    await road.control('decide', { verdict: 'change', stake: 5, uuid });
    await page.getByRole('heading', { name: 'Your ticket has changed' }).waitFor();
  };
  await change();
  // A tablet that is turned gets the other shell, and the question stays.
  await page.setViewportSize({ width: 1300, height: 844 });
  await page.locator('wz-desktop-app-layout').waitFor({ state: 'attached' });
  await page.getByRole('button', { name: 'Accept changes' }).click();
  await told(page, /is placed/).waitFor();
  // The stake is the changed 5 and no longer the 10 that storedSlip sets by default.
  expect(ticketsOf(username).map(({ state, slip }) => [state, slip.stake])).toEqual([['open', 5]]);

  await page.clock.install();
  await page.getByRole('button', { name: 'Copy to slip' }).click();
  await road.control('nextPayIn', { answer: 'trader' });
  await placeBet(page).click();
  await change();
  // The question has to come back after a reload, although the page that asked it is gone.
  await page.reload();
  // The time runs from when the ticket is there.
  await page.getByRole('button', { name: 'Accept changes' }).waitFor();
  await page.clock.runFor(121_000);
  await told(page, 'We have no confirmation').waitFor();
});

it.each([
  ['phone', 6],
  ['desktop', 4],
] as const)('moves no button while variants are chosen on the %s', async (on, ahead) => {
  const page = await road.open('/top-offer', { on, device: storedSlip(road.world, { ahead }) });
  if (on === 'phone') await slipTab(page).click();
  await page.getByRole('button', { name: 'System' }).click();
  const variants = page.locator('wz-content-ticket ion-checkbox');
  // Counts from 0, so with 6 matches this waits for the sixth checkbox.
  await variants.nth(ahead - 1).waitFor();
  // The phone scrolls to them.
  await page.waitForFunction(() => {
    const [slip, bar] = ['wz-content-ticket', 'wz-navbar-bottom-ticket'].map((part) =>
      document.querySelector(part)?.getBoundingClientRect(),
    );
    // Allows one pixel for fractional positions. While either element is absent the result is
    // falsy, and the wait goes on.
    return slip && bar && slip.bottom < bar.top + 1;
  });
  // Collects the upper edges of the buttons and checkboxes in the totals and the bar, in document
  // order. Equal lists mean that none moved or came or went.
  const places = async () => {
    const buttons = page.locator('wz-content-ticket .totals, wz-navbar-bottom-ticket');
    return buttons
      .locator('button, ion-checkbox')
      .evaluateAll((all) => all.map((one) => one.getBoundingClientRect().top));
  };
  const before = await places();
  const leastWin = page.getByText('Min. win');
  const bonus = page.getByText(/^Bonus \(/);
  // The variant at index 1 brings the row of the least win, and the last one, index 5 on the phone
  // and 3 on the desktop, brings the bonus.
  for (const [variant, row] of [
    [1, leastWin],
    [ahead - 1, bonus],
  ] as const) {
    // The first click shows the row and the second hides it, so the next variant starts from the
    // same slip.
    for (const state of ['visible', 'hidden'] as const) {
      await variants.nth(variant).click();
      await row.waitFor({ state });
      expect(await places()).toEqual(before);
    }
  }
});

it.each([-2, 2])('bets before the match and live with a clock that is %i hours wrong', async (hours) => {
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(address, { device: storedSlip(road.world, { ahead: 2, live: 1 }) });
  // With -2 the page's clock is 7,200,000 milliseconds behind that of the test. The navigation
  // that follows makes the client start with the wrong time.
  await page.clock.setSystemTime(Date.now() + hours * 3_600_000);
  await page.goto('/live-offer');
  await page.locator('wz-live-match').first().waitFor();
  // The filter waits until the tab counts all three matches, two ahead and one live.
  await slipTab(page).filter({ hasText: '3' }).click();
  await placeBet(page).click();
  await told(page, /is placed/).waitFor();
  expect(ticketsOf(username)).toHaveLength(1);
});
