/*
 * Walks through the lists of matches: by time, by league, the next ones and the favourites. The
 * helpers read the rows of the page in view, and expectAll polls their kick-off times until they
 * fit a pattern. Tests that need a failure switch it on with road.control, check the message, and
 * lift it with behave before they try again. The last test moves the clock of the road past a
 * kick-off.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** Not those of pages behind the one in view. */
const rows = (page: Page) =>
  page.locator('ion-router-outlet:not(:has(ion-router-outlet)) > :not(.ion-page-hidden) wz-es-match-top');
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * The row is looked up at the moment of the click, so the same number can mean another match once
 * the list has changed.
 */
const favorite = (page: Page, row: number) =>
  rows(page).nth(row).getByRole('button', { name: 'Favourite match' });

/** When the matches in view kick off, such as "24.12 23:15". */
const times = (page: Page) => rows(page).locator('time').allTextContents();
/**
 * An empty list would satisfy every, so at least one time has to be there.
 */
const expectAll = (page: Page, text: RegExp) =>
  expect
    .poll(async () => {
      const all = await times(page);
      return all.length > 0 && all.every((time) => text.test(time));
    })
    .toBe(true);

it('leads to the matches of a day, and narrows them by hour, sport, text and favourites', async () => {
  const page = await road.open('/');
  await button(page, 'Menu').click();
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('button', { name: 'By time' }).click();
  await button(page, 'Tomorrow').click();
  const [first, last] = [page.getByRole('slider').first(), page.getByRole('slider').last()];
  // Presses one arrow key for each hour between the knob's value and the wanted one: from 15 to 18
  // it is three times ArrowRight. The position is counted here and not read again, which holds as
  // long as one press moves the knob by one hour.
  const moveTo = async (knob: typeof first, hour: number) => {
    await knob.focus();
    for (let at = Number(await knob.getAttribute('aria-valuenow')); at !== hour; at += Math.sign(hour - at)) {
      await page.keyboard.press(at < hour ? 'ArrowRight' : 'ArrowLeft');
    }
  };
  await moveTo(first, 18);
  await moveTo(last, 19);
  // Fits "24.12 18:00" as well as "24.12 19:55": the hour of the right knob belongs to the range.
  await expectAll(page, / 1[89]:/);

  await button(page, 'Football').click();
  // The second row is used next, so the list has to be filled first.
  await expect.poll(() => rows(page).locator('.team').count()).toBeGreaterThan(4);
  await favorite(page, 1).click();
  const team = (await rows(page).nth(1).locator('.team').first().textContent()) ?? '';
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill(team);
  await button(page, 'Favourites').click();
  // Text and favourites apply together with the sport and the hours, which leaves the one match
  // marked above.
  await expect.poll(() => rows(page).count()).toBe(1);
  await rows(page).getByText(team).waitFor();

  await page.getByRole('searchbox').fill('no such team');
  // Has to drop the text, which fits no team, and the hours as well: the rows now start with
  // kick-offs from 00 to 09, which 18 to 19 had left out.
  await button(page, 'Show all').click();
  await expectAll(page, / 0\d:/);
});

it('never shows the matches of one day under another, and asks again after a failure', async () => {
  const page = await road.open('/timeline');
  await button(page, 'Tomorrow').click();
  await rows(page).first().waitFor();
  await road.control('interfere', { path: '/restapi/offer/en/time', status: 503 });
  const nextDay = page.locator('wz-time-filter button').last();
  await nextDay.click();
  await page.getByRole('heading', { name: 'The matches did not load' }).waitFor();
  // The rows of the day before must be gone, not left standing under the newly chosen day.
  expect(await rows(page).count()).toBe(0);
  await road.control('behave');
  await button(page, 'Try again').click();
  // The button's text begins with the date, such as "25.12", and each time in the list has to
  // begin with the same five characters.
  const date = (await nextDay.textContent())?.trim().slice(0, 5) ?? '';
  await expectAll(page, new RegExp(`^${date}`));
});

it('opens every list of the desktop menu, and the favourites sport by sport', async () => {
  const page = await road.open('/', { on: 'desktop' });
  const open = (name: string) => page.locator('wz-left-menu-prematch').getByRole('link', { name }).click();
  await open('Bonus tips');
  await page.getByText('Picked by our bookmakers').waitFor();
  const [one, two] = ['Football', 'Tennis'];
  // Tennis is marked before football, while the favourites are expected with football first. Their
  // order is thus not that of marking.
  for (const sport of [two, one]) {
    await button(page, sport).click();
    // Without this wait the star of a row from the sport before could be clicked.
    await button(page, sport).and(page.locator('[aria-pressed=true]')).waitFor();
    await favorite(page, 0).click();
  }

  await open('Derbies of the week');
  await page.locator('wz-leagues-accordion').first().getByRole('button', { expanded: false }).click();
  await page.locator('wz-leagues-accordion').getByText('Match result').waitFor();

  await road.control('interfere', { path: '/restapi/offer/en/favorite', status: 503 });
  await page.goto('/favorites');
  await page.getByRole('heading', { name: 'The matches did not load' }).waitFor();
  await road.control('behave');
  await button(page, 'Try again').click();
  const heads = page.locator('wz-favorites wz-betpickgroup-filter-desktop .sport');
  await expect.poll(() => heads.allTextContents()).toEqual([one, two]);
  await favorite(page, 0).click();
  await expect.poll(() => heads.allTextContents()).toEqual([two]);
  // Row 0 is now the tennis match, since the football one has left the list with its sport.
  await favorite(page, 0).click();
  await page.getByRole('heading', { name: 'No favourite matches' }).waitFor();
});

it('chooses among the next matches by sport', async () => {
  const page = await road.open('/last-minute-offer');
  await rows(page).first().waitFor();
  await button(page, 'Football').click();
  await page.getByRole('button', { name: 'Total goals' }).click();
  await rows(page).first().getByRole('button', { name: /Under/ }).waitFor();
});

it('locks what kicks off while the list is open, and leaves it out when the player comes back', async () => {
  const page = await road.open('/last-minute-offer');
  const odds = rows(page).first().locator('wz-odd');
  await odds.first().click();
  // The bet has to be on the slip before the clock jumps, as the end of the test is about a slip
  // with a started match.
  const slip = page.locator('wz-last-minute-offer wz-nav-bottom .count');
  await slip.waitFor();
  const [first = ''] = await times(page);

  const kickOff = road.world.offer.lastMinute()[0]?.kickOff ?? 0;
  // Lands one second after the kick-off: for a match 90 seconds ahead the jump is 91000
  // milliseconds.
  await road.control('jump', { milliseconds: kickOff - road.world.clock.now() + 1000 });
  await expect
    .poll(async () => new Set(await odds.locator('.value').allTextContents()))
    .toEqual(new Set('-'));

  await rows(page).first().locator('a.match').click();
  await page.locator('wz-match-special').waitFor();
  await page.goBack();
  // The started match stays in the open list with locked odds, and is left out only after the
  // player has been elsewhere and comes back.
  await expect.poll(async () => (await times(page)).includes(first)).toBe(false);
  await slip.click();
  await expect.poll(() => page.getByRole('button', { name: 'Place bet' }).isDisabled()).toBe(true);
});
