/*
 * Checks what the page tells analytics and other vendors while a player browses, bets and
 * deposits. The tests steer the platform through road.control, act in the page, then read either
 * the page's dataLayer or the platform's record of what vendors were given. Expected absences are
 * checked after waiting for something that comes later, or else they would pass too early. The
 * tests share one Road, so what one of them configures can reach those after it.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

interface Item {
  item_id: string;
  index: number;
  item_category5?: string;
}

interface Measured {
  event?: string;
  eventAction?: string;
  ecommerce?: { items: Item[]; item_list_name?: string; transaction_id?: string; value: number };
}

/** Everything that the tag manager reads, its own start left out. */
const measured = (page: Page): Promise<Measured[]> =>
  page.evaluate(() => {
    const events = (window as { dataLayer?: Measured[] }).dataLayer ?? [];
    return events.filter(({ event }) => event && event !== 'gtm.js');
  });
const names = async (page: Page) => (await measured(page)).map(({ event }) => event);

it('measures one bet from the list where its match was seen', async () => {
  const { address, username } = await road.player({ balance: 100 });
  const page = await road.open(address);
  await page.getByRole('link', { name: 'Profile' }).waitFor();
  await page.goto('/top-offer');
  // The list must be measured before the tap leaves it, as its items are what the later steps are
  // compared with.
  await expect.poll(() => names(page)).toEqual(['view_item_list']);

  await page.locator('wz-es-match-top a').nth(1).click();
  const odd = page.locator('wz-market-card wz-odd button').first();
  await odd.click();
  // Waiting for the pressed state after a tap keeps the taps apart: on, off and on again must give
  // add, remove and add.
  await odd.and(page.locator('[aria-pressed=true]')).waitFor();
  await odd.click();
  await odd.and(page.locator('[aria-pressed=false]')).waitFor();
  await odd.click();
  await page.locator('wz-nav-bottom .count').click();
  // The plan has to be set before the button is pressed, as it decides how the next pay-in is
  // answered. With a trader the ticket stays pending until decide is called.
  await road.control('nextPayIn', { answer: 'trader' });
  await page.getByRole('button', { name: 'Place bet' }).click();
  await page.getByText('Please wait').waitFor();
  const ticket = road.world.tickets.of(road.world.accounts.named(username))[0];
  const before = [
    'view_item_list',
    'select_item',
    'view_item',
    'add_to_cart',
    'remove_from_cart',
    'add_to_cart',
  ];
  // A ticket that still waits for the trader must not count as a purchase. That event may come
  // only after the verdict.
  expect(await names(page)).toEqual(before);
  await road.control('decide', { verdict: 'accept', uuid: ticket?.uuid });
  await expect.poll(() => names(page)).toEqual([...before, 'purchase']);

  // The first event holds the whole list, the six after it a single item each. The match was
  // tapped with nth(1), so it is the second item and its index is 1.
  const [seen, ...steps] = (await measured(page)).map(({ ecommerce }) => ecommerce);
  const match = { item_id: seen?.items[1]?.item_id, index: 1, item_category5: 'Top offer meč' };
  // The steps between may carry another number as index, but the purchase below must have the 1 of
  // the list again.
  for (const step of steps)
    expect(step?.items).toMatchObject([{ ...match, index: expect.any(Number) as number }]);
  expect(steps.at(-1)).toMatchObject({
    transaction_id: ticket?.uuid,
    value: ticket?.slip.stake,
    items: [match],
  });

  await page.getByRole('button', { name: 'Copy to slip' }).click();
  await road.control('nextPayIn', { answer: 'trader' });
  await page.getByRole('button', { name: 'Place bet' }).click();
  await page.getByText('Please wait').waitFor();
  // The player has two tickets by now, and the last one is the copy.
  const { uuid } = road.world.tickets.of(road.world.accounts.named(username)).at(-1) ?? {};
  await road.control('decide', { verdict: 'refuse', uuid });
  await page.locator('wz-ticket-alert').getByText('was not accepted').waitFor();
  // The copy adds to the cart once more, but its refusal adds no second purchase.
  expect(await names(page)).toEqual([...before, 'purchase', 'add_to_cart']);
});

it('gives nobody but the CRM the session, and a name as it is', async () => {
  // Holds both kinds of quotes and a closing script tag. Put into a page or script as it is, it
  // could end the string or the element and set hasRun, which is looked for at the end.
  const firstname = `Ann "'</script><script>window.hasRun = 1</script>`;
  const { address, username } = await road.player({ firstname });
  const page = await road.open(address);
  // Asks the platform anew at each call, as vendors may be told more at any time. Each entry
  // becomes one line, the vendor first.
  const given = async () =>
    (await road.control('givenToVendors')).map(({ vendor, what }) => `${vendor} ${what}`);
  await expect.poll(async () => (await given()).some((one) => one.startsWith('crm {'))).toBe(true);
  await page.locator('wz-live-match').first().waitFor(); // The line that brings notifications, too.
  await road.control('deposit', { username, amount: 20 });
  await expect
    .poll(async () => (await given()).some((one) => one.startsWith('twitter ["deposit"')))
    .toBe(true);

  // The values of the stored session, which are searched for in what left the page. With no
  // session stored the list would be empty and nothing would count as a secret, hence the check
  // that there is more than one.
  const secrets = await page.evaluate(() => {
    const session = localStorage.getItem('__zorb-mobile/_ionickv/session') ?? '{}';
    return Object.values(JSON.parse(session) as Record<string, string | null>).filter(
      (value) => value !== null,
    );
  });
  expect(secrets.length).toBeGreaterThan(1);
  const isSecret = (text: string) => secrets.some((secret) => text.includes(secret));
  // Exactly one entry may hold a secret, and it must be the one for the CRM. A second entry, even
  // to the CRM, fails too.
  expect((await given()).filter(isSecret).map((one) => one.split(' ')[0])).toEqual(['crm']);
  expect(
    isSecret(JSON.stringify(await page.evaluate(() => (window as { dataLayer?: unknown[] }).dataLayer))),
  ).toBe(false);
  expect((await given()).join()).toContain(JSON.stringify(username));
  expect(await page.evaluate(() => 'hasRun' in window)).toBe(false);

  await page.getByRole('button', { name: 'Messages' }).click();
  await page.getByText('CRM inbox').waitFor();
  const logo = page.locator('dialog img');
  // The width stays 0 until the picture has really loaded, so an element with a broken address
  // does not pass.
  await expect.poll(() => logo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
});

it('lets advertisers remind of a match that was chosen in the offer, and of none that is opened by its code', async () => {
  // The same match is opened twice, first by its code and then by its id. Only the second way may
  // attach the tag.
  const match = road.world.offer.ahead().find(({ sport }) => sport === 'S');
  const tag = (page: Page) => page.locator('#srt_script_match');
  const page = await road.open(`/match-special/${match?.matchCode}/true`);
  // The last of the tags, which then hear what was told before.
  await page.locator('script[src*=uwt]').waitFor({ state: 'attached' });
  await expect.poll(() => names(page)).toEqual(['view_item']);
  expect(await tag(page).count()).toBe(0);
  await page.goto(`/match-special/${match?.id}`);
  await tag(page).waitFor({ state: 'attached' });
});

it('loads nothing without configuration, and waits for no vendor', async () => {
  // The delay is far longer than the steps below should need, so events that waited for the tags
  // would not show up in time.
  await road.control('interfere', { path: '/api/tags', delay: 30_000 });
  const { address, username } = await road.player();
  const page = await road.open(address);
  await page.locator('wz-live-match').first().waitFor();
  await expect.poll(() => names(page)).toEqual(['view_item_list']);
  await page.getByRole('button', { name: 'Messages' }).click();
  await road.control('deposit', { username, amount: 20 });
  await expect.poll(() => names(page)).toEqual(['view_item_list', 'G_Event']);

  // Takes effect for the page opened next. That page also opens a match, which would be measured
  // otherwise, and must end without even an empty dataLayer.
  await road.control('setProperties', { ga4TagManager: '', googleTagsId: null });
  const other = await road.open('/top-offer');
  // The last of the tags, so all others have had their turn.
  await other.locator('script[src*=uwt]').waitFor({ state: 'attached' });
  await other.locator('wz-es-match-top a').first().click();
  await other.locator('wz-market-card').first().waitFor();
  expect(await other.evaluate(() => 'dataLayer' in window)).toBe(false);
});
