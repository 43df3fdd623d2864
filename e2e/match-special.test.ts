/*
 * Follows a player from a row in the offer to the page of that match, on the phone and on the
 * desktop. The first test walks through the markets, pins one, narrows them to a group and
 * measures the layout with long names and large text. The others delay or fail single answers
 * through road.control and check what the page shows meanwhile and how it recovers. Matches are
 * picked from road.world, so the tests do not depend on fixed codes.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const markets = (page: Page) => page.locator('wz-market-card');
const market = (page: Page, name: string) =>
  markets(page).filter({ has: page.getByRole('heading', { name, exact: true }) });
/**
 * The first card in the order of the page, which is how the tests see whether a pinned market has
 * moved up.
 */
const firstMarket = (page: Page) => markets(page).first().getByRole('heading').textContent();

const matchOf = (sport: string) => {
  // Throws when the sport has no match ahead, so that a test stops with a clear reason and not at
  // some later locator.
  const match = road.world.offer.ahead().find((fixture) => fixture.sport === sport);
  if (!match) throw new Error(`No match of ${sport} is ahead`);
  return match;
};

it.each(['phone', 'desktop'] as const)(
  'leads from a row to every market, and keeps a pinned one first, on the %s',
  async (on) => {
    const page = await road.open('/top-offer', { on });
    await page.getByRole('button', { name: 'Football', exact: true }).click();
    const row = page.locator('wz-es-match-top a').first();
    const home = (await row.locator('.team').first().textContent()) ?? '';
    await row.click();
    await page.getByRole('heading', { level: 1, name: home }).waitFor();
    expect((await firstMarket(page))?.trim()).toBe('Match result');

    const last = market(page, 'Most corners');
    await expect
      .poll(async () => {
        // Each poll scrolls to the last card there is so far. A list that grows while it is
        // scrolled therefore goes on growing until the wanted market is in it.
        await markets(page).last().scrollIntoViewIfNeeded();
        return last.count();
      })
      .toBe(1);
    await last.getByRole('button', { name: 'Favourite market' }).click();
    await expect.poll(async () => (await firstMarket(page))?.trim()).toBe('Most corners');
    // The pin has to outlast the page. After the reload the order is read once, without polling,
    // so the pinned market must be first as soon as there are cards.
    await page.reload();
    await markets(page).first().waitFor();
    expect((await firstMarket(page))?.trim()).toBe('Most corners');

    await page.getByRole('button', { name: 'Handicap', exact: true }).click();
    // One card is also what the evaluate on the heading below needs, as a locator that matches
    // several elements throws there.
    await expect.poll(() => markets(page).count()).toBe(1);
    await market(page, 'Handicap')
      .getByText(/^[+-]\d\.5$/)
      .first()
      .waitFor();

    // Neither a long name nor text of double size hides an odd or a team.
    const { width } = page.viewportSize() ?? { width: 0 };
    await markets(page)
      .getByRole('heading')
      .evaluate((name) => {
        name.append(' of both teams in the first half and after regular time');
      });
    // The root's font size scales what is set in rem, so 200 stands for a player who has doubled
    // the text.
    for (const textSize of [100, 200]) {
      await page.evaluate((size) => (document.documentElement.style.fontSize = `${size}%`), textSize);
      const odd = await markets(page).locator('wz-odd').last().boundingBox();
      // Without a box the left edge falls back to the full width, and the check fails: in a window
      // of 390, 390 + 0 is not less than 390.
      expect((odd?.x ?? width) + (odd?.width ?? 0)).toBeLessThan(width);
      const teams = page.getByRole('heading', { level: 1, name: home });
      // A difference above 0 would mean that the text is wider than its box and is cut off.
      expect(await teams.evaluate((text) => text.scrollWidth - text.clientWidth)).toBe(0);
    }

    await page.getByRole('button', { name: 'Back' }).click();
    await page.waitForURL('**/home');
  },
);

it('fills once the bet definitions arrive, and renames its markets with the language', async () => {
  // The definitions come a second after they are asked for, so the match can be there before them.
  // In that gap the page must not claim that there are no bets, which is checked once, right after
  // the heading shows.
  await road.control('interfere', { path: '/restapi/offer/en/ttg_lang', delay: 1000 });
  const { matchCode } = matchOf('B');
  const page = await road.open(`/match-special/${matchCode}/true`);
  await page.getByRole('heading', { level: 1 }).waitFor();
  expect(await page.getByRole('heading', { name: 'No bets' }).count()).toBe(0);
  await market(page, 'Quarter 1 winner').waitFor({ state: 'attached' });

  await page.getByRole('button', { name: 'Menu' }).click();
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Srpski' }).click();
  // Attached is enough here: the menu may still cover the market, and what counts is its new name.
  await market(page, 'Pobednik četvrtine 1').waitFor({ state: 'attached' });
  await page.getByRole('button', { name: 'Poeni' }).waitFor({ state: 'attached' });
});

it.each([
  ['the match', 'match/'],
  ['the bet definitions', 'ttg_lang'],
])('says that %s did not load, and loads on the next try', async (_, path) => {
  // The same test runs for either of the two answers that the page needs, as one without the other
  // shows no markets.
  await road.control('interfere', { path: `/restapi/offer/en/${path}`, status: 503 });
  const page = await road.open(`/match-special/${matchOf('T').id}`);
  await page.getByRole('heading', { name: 'The match did not load' }).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await market(page, 'Set 1 winner').waitFor();
});
