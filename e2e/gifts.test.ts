/*
 * Takes gifts from their arrival to their use: by promo code, by a choice among bonuses, by a link
 * to a match or league, and by pictures that announce them. A fresh player is opened with a record
 * of the activation requests that the browser sends, and gifts are then placed on the server
 * through the road's controls. What the page shows is compared with the account and the gifts held
 * in the world.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { PROMO_CODE } from '../platform/people/demo-gifts';
import { Road } from './road';

const road = new Road();

const gifts = (page: Page) => page.locator('wz-gifts-modal');
const card = (page: Page, name: string) => page.locator('wz-gift-card', { hasText: name });
const picture = (page: Page) => page.locator('wz-promo-image');

/**
 * Waits until the message has gone as well, so that the next call cannot take the old one for its
 * own.
 */
async function readAlert(page: Page, text: string | RegExp): Promise<void> {
  await page.getByRole('alertdialog').getByText(text).waitFor();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.getByRole('alertdialog').waitFor({ state: 'hidden' });
}

const openGifts = async (page: Page) => {
  await page
    .getByRole('button', { name: /^Gifts/ })
    .first()
    .click();
  await gifts(page).waitFor();
};

/** A player before an empty list. */
async function start(on: 'phone' | 'desktop', path = on === 'phone' ? '/user-profile' : '/home') {
  // Each start makes a new player with 200 on the account, so the balances in the tests can be
  // worked out from there.
  const { address, username } = await road.player({ balance: 200 });
  const page = await road.open(path + new URL(address).search, { on });
  const activations: string[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    // Either way of using a gift is recorded, with an empty entry if no bonus was named, so a
    // doubled request shows up as a second entry.
    if (/\/gift\/(activate|use)\.html$/.test(pathname)) activations.push(searchParams.get('bonusId') ?? '');
  });
  return { page, username, activations, player: road.world.accounts.named(username) };
}

it.each(['phone', 'desktop'] as const)(
  'gets a gift by a promo code, activates one of its bonuses, and pays a ticket with it, on the %s',
  async (on) => {
    const { page, activations, player } = await start(on);
    await openGifts(page);
    await gifts(page).getByText('No gifts right now').waitFor();
    const code = gifts(page).getByRole('textbox', { name: 'Promo code' });
    await code.fill('NOTHING');
    await gifts(page).getByRole('button', { name: 'Send' }).click();
    await gifts(page).getByText('There is no gift for this code.').waitFor();
    await code.fill(PROMO_CODE);
    // Pressed twice on purpose: the code must bring a single gift. A second card of that name
    // would make the strict locators below fail.
    await gifts(page).getByRole('button', { name: 'Send' }).dblclick();

    const gift = card(page, 'Match of the week');
    const activate = gift.getByRole('button', { name: 'Activate' });
    await activate.waitFor();
    // With several bonuses in the gift there is nothing to activate until one is chosen.
    expect(await activate.isDisabled()).toBe(true);
    await gift.getByRole('radio', { name: '5 EUR for' }).check();
    // A choice leads nowhere yet, and the picture of the gift waits.
    expect([await gifts(page).isVisible(), await picture(page).count()]).toEqual([true, 0]);
    await activate.dblclick();
    await page.waitForURL('**/match-special/*/true');
    // One entry despite the double press, and it names the bonus that was picked.
    expect(activations).toEqual(['1']);
    await page.locator('wz-gift-badge .active:visible', { hasText: '1' }).first().waitFor();

    await page.locator('wz-market-card wz-odd button').first().click();
    if (on === 'phone') await page.locator('wz-nav-bottom .count').click();
    await page.getByRole('button', { name: 'Use gift ticket' }).click();
    await page.getByRole('button', { name: 'Place bet' }).click();
    await page
      .locator('wz-ticket-alert')
      .getByText(/is placed/)
      .waitFor();
    // The ticket was paid by the gift: the balance is still the 200 of the start, and the only
    // gift is used up.
    expect([player.balance, road.world.gifts.of(player).map(({ status }) => status)]).toEqual([
      200,
      ['USED'],
    ]);
  },
);

it('books the bonus that it has shown, and follows what is refused or stays without an answer', async () => {
  const { page, username, player } = await start('phone');
  const bonuses = [
    { id: 1, title: 'For rich', bonusAmount: 5, minDeposit: 1000 },
    { id: 2, title: 'Ten percent', bonusPercent: 10, minDeposit: 10 },
  ];
  const gift = { username, giftType: 'LD', status: 'GRANTED', name: 'Weekend', bonuses } as const;
  // The percentage is counted from this deposit: 10 percent of 33.35 is 3.335, shown and booked as
  // 3.34. The balance goes from 200 to 233.35 and, with the bonus, to 236.69.
  await road.control('deposit', { username, amount: 33.35 });
  // The time to activate has run out a second ago, yet the card still lets the player try, so the
  // refusal comes from the server.
  await road.control('gift', { ...gift, activateBefore: road.world.clock.now() - 1000, giftCode: 'late' });
  await openGifts(page);

  const weekend = card(page, 'Weekend');
  await weekend.getByText('33.35 EUR').waitFor();
  await weekend.getByRole('radio', { name: 'For rich' }).check();
  const activate = weekend.getByRole('button', { name: 'Activate' });
  expect(await activate.isDisabled()).toBe(true);
  await weekend.getByRole('radio', { name: /Ten percent.*3\.34 EUR/ }).check();
  await activate.click();
  await readAlert(page, 'This gift has expired.');
  expect([player.balance, await gifts(page).isVisible()]).toEqual([233.35, true]);

  // Lifts the deadline in the server's own record, so the card that is already open can be used
  // again without a new gift.
  Object.assign(road.world.gifts.of(player)[0] ?? {}, { activateBefore: undefined });
  // The server does its work but the answer is lost. The page therefore cannot claim failure; it
  // has to ask again and show the gift as activated.
  await road.control('interfere', { path: '/zorb/profile/gift/activate.html', status: 0, done: true });
  await activate.click();
  await readAlert(page, 'It may have worked all the same');
  await weekend.getByText('Activated').waitFor();
  expect(player.balance).toBe(236.69);
});

it('leads from a gift to its league, to its running match, and says when the match is gone', async () => {
  const { page, username } = await start('phone');
  const top = road.world.offer.top()[0];
  // Not every running match will do: the one chosen must have this odd in the live offer.
  const running = road.world.offer.started().find(({ matchCode }) => road.world.live.odd(matchCode, 101));
  if (!top || !running) throw new Error('There are no matches');
  const { league, sport } = top;
  await road.control('gift', { username, name: 'League', leagueId: league.id, leagueSport: sport });
  await road.control('gift', { username, name: 'Live', matchCode: running.matchCode });
  // Uses a match code outside the offer, so that following the gift ends in a message and on the
  // home page.
  await road.control('gift', { username, name: 'Gone', matchCode: 999_999 });
  // Starts from the profile each time, as following a gift leads away from it, and waits until the
  // dialog has closed before the address is checked.
  const follow = async (name: string) => {
    await page.goto('/user-profile');
    await openGifts(page);
    await card(page, name).getByRole('button', { name }).click();
    await gifts(page).waitFor({ state: 'detached' });
  };

  await follow('League');
  await page.waitForURL(`**/leagues/${sport}`);
  await page.locator(`#league_${league.id} wz-es-match-top`).first().waitFor();
  await follow('Live');
  await page.waitForURL(`**/live-match/${running.matchCode}`);
  await follow('Gone');
  await readAlert(page, 'find this match');
  await page.waitForURL('**/home');
});

it('uses free spins once the identity is verified, and shows them to nobody else', async () => {
  await road.control('configure', {
    disableGiftActivationUntilUserIsVerified: 'true',
    disablePromoGifts: 'x',
  });
  const { page, username, player } = await start('desktop');
  const bonuses = [{ id: 1, title: 'Spins', freeSpins: 20, fsCampaignId: 'X' }];
  // Puts a changed copy in place of the player's details. With 0 the gift asks for verification
  // first, with 1 further down it can be activated.
  player.info = { ...player.info, documentStatus: 0 };
  await road.control('gift', { username, giftType: 'FS', name: 'Twenty spins', bonuses });
  await openGifts(page);
  const spins = card(page, 'Twenty spins');
  await spins.getByText('First we have to verify your identity.').waitFor();
  expect(await gifts(page).getByRole('textbox').count()).toBe(0);

  player.info = { ...player.info, documentStatus: 1 };
  // The dialog is closed and opened again so that it takes in the new state of the player.
  await gifts(page).getByRole('button', { name: 'Close' }).click();
  await openGifts(page);
  await spins.getByRole('button', { name: 'Activate' }).dblclick();
  await readAlert(page, 'Your gift is activated.');
  await spins.getByText('Activated').waitFor();

  // Nobody is there, or the page would take a step back of its own while the next one opens.
  await page.goto('about:blank');
  // Ends the first player's session on the server before another one signs in with the same
  // browser, where anything left behind would show.
  await road.control('endSessions', { username });
  const next = await road.player();
  await page.goto(`/home${new URL(next.address).search}`);
  // The exact name matters: the helper above accepts any name that begins this way, while a button
  // with something added to the word would betray the former player's gifts.
  await page.getByRole('button', { name: 'Gifts', exact: true }).waitFor();
});

it('announces gifts by their pictures, once, one after the other, and only where the player is not busy', async () => {
  const { page, username } = await start('phone', '/top-offer');
  const picked = { username, targetUrl: '/results' };
  // The codes hold # and ;, signs that cut an address or a cookie short when written unescaped, so
  // remembering which pictures were seen has to cope with them. The pictures end in 301 and 302.
  for (const [index, giftCode] of ['ONE#1', 'TWO;2'].entries())
    await road.control('gift', {
      ...picked,
      giftCode,
      promoUrl: `/zorb/img/vexlor/icimage_30${index + 1}.svg`,
    });
  const shown = (index: number) => page.locator(`wz-promo-image img[src$="icimage_30${index}.svg"]`);
  await page.locator('wz-es-match-top').first().waitFor();
  // The matches are on the screen by now, so the page had its chance to show a picture and did
  // not.
  expect(await picture(page).count()).toBe(0);

  await page.getByRole('link', { name: 'Home' }).first().click();
  await shown(1).waitFor();
  expect(await picture(page).count()).toBe(1);
  // Going back puts the first picture away, and only then may the second appear.
  await page.goBack();
  await shown(2).waitFor();
  await picture(page).getByRole('button', { name: 'See the promotion' }).click();
  await page.waitForURL('**/results');
  await page.goto('/home');
  // The badge tells that the gifts have been loaded, so the count of 0 after it means that seen
  // pictures stay away, not that they are still to come.
  await page.getByRole('link', { name: 'Profile' }).locator('wz-gift-badge span').waitFor();
  expect(await picture(page).count()).toBe(0);
});
