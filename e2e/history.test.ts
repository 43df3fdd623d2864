/*
 * Checks the lists of played tickets and of account movements: finding a bet, cashing it out,
 * filtering, turning pages and opening a row to see its ticket. Some tests place a bet of their
 * own with a slip stored on the device, others sign in as the demo player, whose past fills
 * several pages. Bookings and results are also made directly on the server, to see whether a list
 * that is already open or was left catches up.
 */
import type { Page, Request } from 'playwright-core';
import { expect, it } from 'vitest';
import { casinoGames } from '../platform/games/casino-games';
import { virtualGames } from '../platform/games/virtual';
import { signInAddress } from '../platform/people/accounts';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

const TICKETS = '/user-played-tickets';
const TRANSACTIONS = '/user-transactions';

/**
 * Takes only direct children of the list, so buttons inside an opened ticket are not counted as
 * tickets.
 */
const tickets = (page: Page) => page.locator('wz-played-tickets-accordion-list > button');
const movements = (page: Page) => page.locator('wz-transaction-accordion-list > .row');
/**
 * By default a name also matches as part of a longer one, so the whole name is asked for.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function placeBet(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Place bet' }).click();
  await page
    .locator('wz-ticket-alert')
    .getByText(/is placed/)
    .waitFor();
  // The message has to be put away, as it would cover what the test presses next.
  await press(page, 'OK');
}

/** The demo player, who has a past. */
async function openPast(path: string): Promise<Page> {
  // The demo player comes first among the accounts; players made for single tests have no past to
  // leaf through.
  const [mira] = road.world.accounts.players;
  if (!mira) throw new Error('There is no demo player');
  const page = await road.open(signInAddress(road.origin, road.world.accounts.signIn(mira)));
  await page.getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('button', { name: path === TICKETS ? 'Played tickets' : 'Transactions' }).click();
  // Just after midnight, there is nothing of today.
  if (path === TICKETS) await press(page, '30 days');
  await (path === TICKETS ? tickets(page) : movements(page)).first().waitFor();
  return page;
}

it('leaves the way to cash out a long ticket free of the button that opens the next one', async () => {
  const { address } = await road.player({ balance: 100 });
  const page = await road.open(address, { device: storedSlip(road.world, { ahead: 7 }) });
  await page.locator('wz-nav-bottom .count').click();
  await page.getByRole('button', { name: 'Place bet' }).click();
  // Brings the seven matches back into the slip, which is what makes the floating button appear
  // over the list.
  await press(page, 'Copy to slip');
  await page.locator('wz-ticket-match').nth(6).waitFor();
  await page.goto(TICKETS);
  await tickets(page).click();
  const cashOut = page.getByRole('button', { name: 'Cash out', exact: true });
  await cashOut.waitFor();
  await page.mouse.move(200, 500);
  // Scrolls on with every try and then compares the two places. Heights grow downwards, so with a
  // cash-out button from 640 to 684 and the floating one starting at 700, nothing is covered.
  const places = async () => {
    await page.mouse.wheel(0, 500);
    const button = await page.getByRole('button', { name: 'Ticket (7)' }).boundingBox();
    const end = await cashOut.boundingBox();
    // A missing button gives a text instead of false, so a failed poll says which of the two it
    // was.
    return button && end ? button.y >= end.y + end.height : 'no button';
  };
  await expect.poll(places).toBe(true);
});

it.each(['phone', 'desktop'] as const)('finds a bet again on the %s, and cashes it out there', async (on) => {
  const { address, username } = await road.player({ balance: 100 });
  // The figures further down follow from here: 100 less the stake of 20 is 80, and 19.00 from
  // cashing out makes 99.00.
  const page = await road.open(address, { on, device: storedSlip(road.world, { ahead: 2, stake: 20 }) });
  if (on === 'phone') {
    await page.locator('wz-nav-bottom .count').click();
    await placeBet(page);
    await page.getByRole('link', { name: 'Profile' }).click();
    await press(page, 'Played tickets');
  } else {
    // The button carries the name without the digits at its end, so these are cut off before
    // looking for it.
    await page.getByRole('button', { name: username.replace(/\d+$/, '') }).click();
    await page.getByRole('dialog', { name: 'Profile' }).getByRole('button', { name: 'Profile' }).click();
    // On the desktop the slip stands beside the list, so the bet is placed while the empty list is
    // open, and the ticket has to turn up there without a reload.
    await page.getByText('No tickets', { exact: true }).waitFor();
    await placeBet(page);
  }

  await tickets(page).getByText('Open', { exact: true }).waitFor();
  await tickets(page).click();
  await press(page, 'Cash out');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.getByText('was cashed out for 19.00 EUR').first().waitFor();
  await press(page, 'OK');
  await tickets(page).getByText('Cashed out').waitFor();
  await tickets(page).getByText('19.00 EUR').waitFor();
  await page.locator('wz-played-ticket .cashout-info').waitFor();

  if (on === 'phone') await press(page, 'Back');
  await page.locator('wz-balances').getByText('99.00').waitFor();
  await press(page, 'Transactions');
  // The second amount begins with a real minus sign, not a hyphen; with a hyphen the row would not
  // be found. Both movements belong to the same ticket, and a count of one shows that opening the
  // second row closes the first.
  for (const amount of ['+19.00 EUR', '−20.00 EUR']) {
    const row = movements(page).filter({ hasText: amount });
    await row.click();
    await page.locator(`.row[aria-expanded=true]`, { hasText: amount }).waitFor();
    await page.locator('wz-played-ticket').getByText('Cashed out').waitFor();
    expect(await page.locator('wz-played-ticket').count()).toBe(1);
  }

  // With letters twice as large the label must still be more than twice as wide as it is high,
  // which it would not be if squeezed into a narrow column. A missing box fails the check through
  // Infinity.
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  const label = await movements(page).first().locator('.label').boundingBox();
  expect(label?.width).toBeGreaterThan(2 * (label?.height ?? Infinity));
});

it('opens a ticket where the player sees it, whatever closes above it', async () => {
  const page = await openPast(TICKETS);
  const topOf = async (place: number) => (await tickets(page).nth(place).boundingBox())?.y ?? 0;
  // Waits for both the ticket and the mark on its row, so that places are measured after the row
  // has opened.
  const open = async (place: number): Promise<void> => {
    await tickets(page).nth(place).click();
    await page.locator('wz-played-ticket').getByText('Stake').first().waitFor();
    await expect.poll(() => tickets(page).nth(place).getAttribute('aria-expanded')).toBe('true');
  };
  await open(3);
  const before = await topOf(1);
  // Row 1 lies above the open row 3, so what closes is below it, and it must not move at all.
  await open(1);
  expect(await topOf(1)).toBe(before);
  // Now the open row 1 lies above row 2. Its closing takes the height of a whole ticket out of the
  // page, which could pull the new row up under the head.
  await open(2);
  const head = await page.locator('header.phone-head').last().boundingBox();
  // The row has to begin at or below the lower edge of the head. Without a head the sum is
  // Infinity, and the check fails instead of passing by chance.
  expect(await topOf(2)).toBeGreaterThanOrEqual((head?.y ?? 0) + (head?.height ?? Infinity));
});

it('shows what was paid in since the player was here, and leaves the open row open', async () => {
  const [mira] = road.world.accounts.players;
  if (!mira) throw new Error('There is no demo player');
  const { search } = new URL(signInAddress(road.origin, road.world.accounts.signIn(mira)));
  const page = await road.open(TRANSACTIONS + search);
  await movements(page).filter({ hasText: 'Win' }).first().click();
  const ticket = page.locator('wz-played-ticket').getByText('Stake').first();
  await ticket.waitFor();
  const open = page.locator('.row[aria-expanded=true]');
  // Kept as text, to prove later that the very same row is open although a new one has been put
  // above it.
  const row = await open.innerText();

  await page.getByRole('link', { name: 'Transactions' }).click();
  await page.locator('app-home').waitFor();
  // Booked straight on the server while the list is out of view, so the client can learn of it
  // only by asking on the return.
  road.world.accounts.book(mira, 'balance', 7.77, { payment: 'T' });
  let asked = 0;
  // Counts from just before going back; each matching address adds one, and the return may cost a
  // single request.
  page.on('request', (request) => (asked += Number(request.url().includes('/profile/transaction'))));
  await page.goBack();
  await movements(page).first().getByText('+7.77 EUR').waitFor();
  await ticket.waitFor();
  expect([await open.innerText(), asked]).toEqual([row, 1]);
});

it('shows how a ticket has ended while the line was down', async () => {
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(address, { device: storedSlip(road.world, { ahead: 2 }) });
  await page.locator('wz-nav-bottom .count').click();
  await placeBet(page);
  await page.getByRole('link', { name: 'Profile' }).click();
  await press(page, 'Played tickets');
  await tickets(page).click();
  await page.getByRole('button', { name: 'Cash out' }).waitFor();

  const { accounts, tickets: played } = road.world;
  const match = played.of(accounts.named(username))[0]?.slip.systems[0]?.matches[0];
  // The line is cut before the match ends, so the result cannot arrive over the old connection and
  // has to be caught up on afterwards.
  await road.control('dropSocket');
  // Ends one of the two matches, and a single wrong pick already loses the ticket.
  await road.control('endMatch', { matchCode: match?.fixture.matchCode ?? 0, home: 0, away: 3 });
  await tickets(page).getByText('Lost').waitFor();
  await page.getByRole('button', { name: 'Cash out' }).waitFor({ state: 'detached' });
});

it.each(['true', 'false'])(
  'leads through a long list of tickets (a history: %s)',
  async (useTicketHistory) => {
    await road.control('configure', { useTicketHistory });
    const page = await openPast(TICKETS);
    // The text of the first row stands for the page: it must change on the next page and be the
    // same again on the way back.
    const first = await tickets(page).first().textContent();
    await press(page, 'Next page');
    await expect.poll(() => tickets(page).first().textContent()).not.toBe(first);
    await press(page, 'Previous page');
    await expect.poll(() => tickets(page).first().textContent()).toBe(first);

    await press(page, 'Won');
    // An empty list would pass this as well, so the line after it asks for at least one ticket.
    await expect.poll(() => tickets(page).getByText('Lost').count()).toBe(0);
    await tickets(page).first().waitFor();
    // Choosing a month is offered only where the history is switched on.
    expect(await page.getByRole('button', { name: 'Month' }).count()).toBe(
      useTicketHistory === 'true' ? 1 : 0,
    );
  },
);

it('never shows a list under another filter than its own, and offers another try', async () => {
  const page = await openPast(TICKETS);
  const path = '**/profile/ticketsHistory.json*';
  // The filter travels in the body of the request, not in its address; a request without a body
  // counts as no match.
  const asksFor = (view: string) => (request: Request) => request.postData()?.includes(view) ?? false;
  // The question before may still be on its way: only the one for lost tickets is refused, and others get no answer.
  await page.route(path, async (route) => {
    if (asksFor('LOST')(route.request())) await route.fulfill({ status: 500 });
  });
  // Makes sure that the first question has left before the filter changes; otherwise there might
  // be no older request to get mixed up with.
  const late = page.waitForRequest(asksFor('WINNING'));
  await press(page, 'Won');
  await late;
  await press(page, 'Lost');
  await page.getByText('This did not load').waitFor();
  // The tickets of the former filter must be gone, not left standing beside the error.
  expect(await tickets(page).count()).toBe(0);
  await page.unroute(path);
  await press(page, 'Try again');
  await tickets(page).first().waitFor();
  // Both counts are equal only if every ticket shown is a lost one.
  expect(await tickets(page).count()).toBe(await tickets(page).getByText('Lost').count());
});

it.each(['true', 'false'])(
  'leads through a long list of movements (a history: %s)',
  async (useTransactionHistory) => {
    await road.control('configure', { useTransactionHistory });
    const page = await openPast(TRANSACTIONS);
    await press(page, '30 days');
    const first = await movements(page).first().textContent();
    await press(page, 'Next page');
    await expect.poll(() => movements(page).first().textContent()).not.toBe(first);
    await press(page, 'Previous page');
    await expect.poll(() => movements(page).first().textContent()).toBe(first);
    await press(page, 'Free bet');
    await movements(page).getByText(/BON/).waitFor();
    // The rest needs the choice of a month, which belongs to the history, so the other case ends
    // here.
    if (useTransactionHistory === 'false') return;

    await press(page, 'Main account');
    await press(page, 'Month');
    // Takes the second month on offer and keeps its name, which the filter has to show once the
    // dialog is done.
    const month = page.locator('wz-month-filter-modal .card button').nth(1);
    const name = (await month.textContent())?.trim() ?? '';
    await month.click();
    await page.locator('wz-history-filter').getByText(name).waitFor();
    await movements(page).getByText('Casino').first().waitFor();
  },
);

it('shows the record of a betting shop as a code to scan, in the edition that has them', async () => {
  // The edition and its parameter are set before the page is opened, so the client starts with
  // both.
  await road.control('setProperties', { instanceCode: 'derev' });
  await road.control('parameters', { RAS_QR_CODE_URL: 'https://shops.example/' });
  const { address } = await road.player({ balance: 100 });
  const page = await road.open(address);
  await page.getByRole('link', { name: 'Profile' }).click();
  await press(page, 'Transactions');
  await movements(page).filter({ hasText: '+100.00 EUR' }).click();
  await page.getByRole('img', { name: 'Your receipt at the betting shop' }).waitFor();
});

it('opens the ticket that each outside provider keeps of a game', async () => {
  const { address, username } = await road.player({ balance: 100 });
  const { accounts } = road.world;
  // Signs in a second time for a token, with which the games are played by plain requests and no
  // game page has to open.
  const { token } = accounts.signIn(accounts.named(username));
  // The order counts: games are played from top to bottom, while the list shows the newest first.
  const shown = {
    NS7: 'Ticket code',
    ALEA: 'red, blue',
    DEZAV: '3, 14, 27',
    LEAP: '12:30',
    BET_RADAR: 'Virtual football euro cup',
    EXEFEED: 'SNAIL DERBY',
  };
  for (const provider of Object.keys(shown)) {
    // The first game of the provider will do, as the ticket's form is what is looked at and not
    // the game.
    const game = [...casinoGames(0), ...virtualGames].find((game) => game.provider === provider);
    const body = JSON.stringify({ session: token, gid: game?.gid, stake: 1 });
    const headers = { 'content-type': 'application/json' };
    expect((await fetch(`${road.origin}/play/spin`, { method: 'POST', headers, body })).status).toBe(200);
  }
  const page = await road.open(address);
  await page.getByRole('link', { name: 'Profile' }).click();
  await page.locator('wz-balances').getByRole('button', { name: 'Balance' }).click();
  const bets = movements(page).filter({ hasText: 'BET' });
  await bets.first().waitFor();
  // Reversed to match the list: EXEFEED, played last, is at place 0, and NS7, played first, at
  // place 5.
  for (const [place, text] of Object.values(shown).reverse().entries()) {
    await bets.nth(place).click();
    await page.locator('wz-provider-ticket').getByText(text).first().waitFor();
  }
});
