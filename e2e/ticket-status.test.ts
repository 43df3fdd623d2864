/*
 * Looks up tickets by code and PIN, or by a scan, on a page that works for any ticket. `play` pays
 * a ticket straight into the road's world without a browser and returns it with the name of the
 * home team, and `lookUp` fills in the form. The tests then look for that name in the result, so
 * each plays on a different place in the offer to keep its tickets apart.
 */
import { randomUUID } from 'node:crypto';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { footballAhead } from '../platform/offer/football-ahead';
import type { Ticket } from '../platform/tickets/ticket';
import { Road } from './road';

const HOME_WINS = 101;

const road = new Road();

/** An open ticket on the match at this place. */
async function play(place: number): Promise<{ ticket: Ticket; home: string; address: string }> {
  const { address, username } = await road.player({ balance: 100 });
  const { accounts, offer, tickets } = road.world;
  // `place` counts from zero in the list of coming football matches; a place beyond its end
  // throws.
  const match = footballAhead(road.world)[place];
  if (!match) throw new Error('There is no such match');
  const bet = { code: HOME_WINS, odd: offer.odd(match.matchCode, HOME_WINS), live: false };
  // The smallest ticket there is: one system with one match and one tip, of which one has to hit.
  // The odds come from the offer itself.
  const systems = [{ hits: [1], matches: [{ code: match.matchCode, tipTypes: [bet] }] }];
  const uuid = randomUUID();
  // The `uuid` made here is what the ticket is found by after the pay-in.
  const posted = JSON.stringify({ payin: 20, systems, uuid });
  tickets.payIns.take({ player: accounts.named(username), posted });
  const ticket = tickets.find(uuid);
  if (!ticket) throw new Error('The ticket was not taken');
  return { ticket, home: match.home.name, address };
}

async function lookUp(page: Page, { code, pin }: Pick<Ticket, 'code' | 'pin'>): Promise<void> {
  await page.getByPlaceholder('Ticket', { exact: true }).fill(code);
  await page.getByPlaceholder('PIN').fill(pin);
  // Enter sends the form, so no button is needed. `fill` replaces what an earlier look-up left in
  // the fields.
  await page.getByPlaceholder('PIN').press('Enter');
}

const shown = (page: Page) => page.locator('wz-ticket-status wz-played-match');

it.each(['phone', 'desktop'] as const)(
  'finds a ticket on the %s by what is printed on it, for everybody and without a cash-out',
  async (on) => {
    const { ticket, home, address } = await play(8);
    const page = await road.open(address, { on });
    await page.goto('/ticket-status');
    const search = page.getByRole('button', { name: 'Search', exact: true }).last();
    await page.getByText('Look up any ticket').waitFor();

    // One digit short, for example `234` instead of `1234`, which must keep the search disabled.
    await lookUp(page, { ...ticket, pin: ticket.pin.slice(1) });
    expect(await search.isDisabled()).toBe(true);
    // Complete but surely wrong: a ticket with `0000` is tried with `0001`, and any other with
    // `0000`.
    await lookUp(page, { ...ticket, pin: ticket.pin === '0000' ? '0001' : '0000' });
    const alert = page.getByRole('alertdialog', { name: 'Ticket not found' });
    await alert.getByText('No ticket has this code and PIN').waitFor();
    await alert.getByRole('button', { name: 'Ok' }).click();
    await alert.waitFor({ state: 'detached' });

    await lookUp(page, ticket);
    await shown(page).getByText(home).waitFor();
    await page.getByRole('button', { name: 'Copy to slip' }).waitFor();
    expect(await page.getByRole('button', { name: 'Cash out' }).count()).toBe(0);
  },
);

it('never shows one ticket under the code of another', async () => {
  const [first, second] = [await play(9), await play(10)];
  const page = await road.open('/ticket-status');
  await lookUp(page, first.ticket);
  await shown(page).getByText(first.home).waitFor();

  // Only the path with the second PIN is disturbed. The first ticket is on the page by then and
  // has to go, or it would stand under the second one's code.
  await road.control('interfere', { path: `/zorb/ticketsStatus/${second.ticket.pin}`, status: 0 });
  await lookUp(page, second.ticket);
  await page.getByText('This did not load').waitFor();
  expect(await shown(page).count()).toBe(0);
  // Changing the code also removes the old failure, whose button would otherwise try something
  // other than what the fields say.
  await page.getByPlaceholder('Ticket', { exact: true }).fill(first.ticket.code);
  await page.getByRole('button', { name: 'Try again' }).waitFor({ state: 'detached' });
  await lookUp(page, second.ticket);
  await page.getByText('This did not load').waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await shown(page).getByText(second.home).waitFor();

  // The answer to the first look-up would come after that to the second.
  await road.control('interfere', { path: `/zorb/ticketsStatus/${first.ticket.pin}`, delay: 3000 });
  // Listens before the look-up starts. The second look-up must call off the first request while
  // its answer is held back for three seconds, and the second ticket must still be there
  // afterwards.
  const dropped = page.waitForEvent('requestfailed', (request) => request.url().includes(first.ticket.code));
  await lookUp(page, first.ticket);
  await shown(page).waitFor({ state: 'detached' });
  await lookUp(page, second.ticket);
  await dropped;
  await shown(page).getByText(second.home).waitFor();
});

it('reads the code on a ticket with the camera of the phone', async () => {
  const { ticket, home } = await play(11);
  const page = await road.open('about:blank');
  // The function is sent to the page as text and can't reach `ticket`, so the scanned address is
  // handed over as its argument.
  await page.addInitScript((ScanResult) => {
    // Capacitor reads the listed methods and passes a call with the `promise` type on to
    // `nativePromise`, which answers here in place of the phone.
    const methods = [{ name: 'scanBarcode', rtype: 'promise' }];
    Object.assign(window, {
      Capacitor: {
        isNativePlatform: () => true,
        isPluginAvailable: () => false,
        PluginHeaders: [{ name: 'CapacitorBarcodeScanner', methods }],
        // As strict as an iPhone's.
        nativePromise: (_plugin: string, _method: string, options: object) =>
          ['cameraDirection', 'hint', 'scanButton', 'scanInstructions', 'scanOrientation'].every(
            (name) => name in options,
          )
            ? Promise.resolve({ ScanResult })
            : Promise.reject(new Error('Scanning parameters are invalid.')),
      },
    });
  }, `https://tickets.example/${ticket.uuid}`);
  // Nothing is typed in: the scanned address ends with the ticket's `uuid`, and that has to be
  // enough to find it.
  await page.goto(`${road.origin}/ticket-status`);
  await page.getByRole('button', { name: 'Scan the ticket' }).click();
  await shown(page).getByText(home).waitFor();
});
