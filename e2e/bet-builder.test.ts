/*
 * Puts bets together in the builder's frame and checks what becomes of them, both with a ticket of
 * the builder's own and with the panel of the page. A test prepares a calm match and a player,
 * chooses two selections and sets how the platform answers before it pays in. The message in the
 * page shows that the answer has arrived, and the player's tickets in the platform's world show
 * what was really placed.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Plan } from '../platform/tickets/pay-in';
import { Road } from './road';

const road = new Road({ inWholeBrowser: true });

const builder = (page: Page) => page.frameLocator('wz-bet-builder iframe');
const told = (page: Page, text: string | RegExp) => page.locator('wz-ticket-alert').getByText(text);

/**
 * Reduces the tickets to what the tests compare, in the order in which the platform lists them, so
 * a bet placed twice shows as an extra row.
 */
const betsOf = (username: string) =>
  road.world.tickets
    .of(road.world.accounts.named(username))
    .map(({ betBuilder, state, slip }) => [betBuilder, state, slip.stake]);

/** The football match that has just started and goes on longest before a goal closes its markets. */
async function calmMatch(): Promise<number> {
  await road.control('running', { count: 0 });
  await road.control('running', { count: 30 });
  const { offer, live } = road.world;
  // When the first goal falls, or Infinity if there is none or the match has no fixture, which
  // puts such a match first.
  const firstGoal = (matchCode: number) => {
    const fixture = offer.fixture({ matchCode });
    const goal = fixture && offer.course(fixture).happenings.find(({ what }) => what === 'score');
    return goal?.at ?? Infinity;
  };
  const football = Object.values(live.init().liveHeaders ?? {}).filter(({ s }) => s === 'S');
  // The latest first goal comes first: with goals at 300 and 900 the difference is 600, which
  // moves the 900 ahead. Two matches without a goal give NaN, which sort takes as equal.
  const [calmest] = football.map(({ mc }) => mc).sort((one, other) => firstGoal(other) - firstGoal(one));
  if (!calmest) throw new Error('No football match is running');
  return calmest;
}

/** Opens the builder of a match, and puts a bet of two selections together. */
async function build(on: 'phone' | 'desktop'): Promise<{ page: Page; username: string }> {
  const match = await calmMatch();
  const { address, username } = await road.player({ balance: 500 });
  // The query of the player's address is carried over to the page of the match, so that it opens
  // for this player.
  const page = await road.open(`/live-match/${match}${new URL(address).search}`, { on });
  await page.locator('wz-bet-builder').getByRole('button', { name: 'Bet builder' }).click();
  await choose(page);
  return { page, username };
}

async function choose(page: Page): Promise<void> {
  for (const market of ['Match result', 'Both teams score']) {
    const selection = builder(page).getByRole('group', { name: market }).getByRole('button').first();
    await selection.click();
    // The second market is tapped only after the first selection is shown as chosen. This also
    // fails if a selection was still on from before, since the tap would then turn it off.
    await selection.and(builder(page).locator('[aria-pressed=true]')).waitFor();
  }
}

it('places the bets of a builder with a ticket of its own, one at a time, or says why not', async () => {
  const { page, username } = await build('phone');
  const stake = builder(page).getByRole('spinbutton', { name: 'Stake' });
  // Sets the plan before the stake is sent. Without one, nothing is prepared, as for the 0.5 that
  // the builder turns down itself.
  const place = async (amount: string, plan?: Plan) => {
    if (plan) await road.control('nextPayIn', plan);
    await stake.fill(amount);
    await stake.press('Enter');
  };
  await place('0.5');
  await builder(page).getByText('Not possible now').waitFor();
  await place('20', { answer: 'refuse', message: 'Not this one' });
  await told(page, 'Not this one').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  // Neither the stake turned down in the builder nor the bet refused by the platform may leave a
  // ticket.
  expect(betsOf(username)).toEqual([]);

  await road.control('nextPayIn', { answer: 'accept' });
  await builder(page)
    .locator('form')
    .evaluate((form: HTMLFormElement) => {
      // Two submits within one task, closer together than two clicks could be. The field still
      // holds the 20, and only one ticket may come of it.
      form.requestSubmit();
      form.requestSubmit();
    });
  await told(page, /is placed/).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  expect(betsOf(username)).toEqual([[true, 'open', 20]]);

  // The selections have to be made anew, as the builder is empty again after a bet.
  await choose(page);
  await place('30', { answer: 'trader' });
  await page.getByText('Please wait').waitFor();
  await road.control('decide', { verdict: 'accept' });
  await told(page, /is placed/).waitFor();
  expect(betsOf(username)).toEqual([
    [true, 'open', 20],
    [true, 'open', 30],
  ]);
});

it('shows the bet of a builder without one, and pays it in', async () => {
  // Set before build opens the page, which then shows the bet in its own panel.
  await road.control('configure', { exeBetBuilderWithTicket: 'false' });
  const { page, username } = await build('desktop');
  const panel = page.locator('wz-exe-betbuilder-ticket');
  await panel.getByText('Both teams score').waitFor();
  await panel.getByRole('textbox', { name: 'Stake' }).fill('10');
  await road.control('nextPayIn', { answer: 'accept' });
  // Two quick clicks that may place one bet only, as the last check shows.
  await panel.getByRole('button', { name: 'Place bet' }).dblclick();
  await told(page, /is placed/).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await panel.getByText('Nothing chosen yet.').waitFor();
  // The builder must have drawn its markets before the pressed buttons are counted, since an empty
  // frame would give 0 as well.
  await builder(page).locator('fieldset').first().waitFor();
  expect(await builder(page).locator('[aria-pressed=true]').count()).toBe(0);
  expect(betsOf(username)).toEqual([[true, 'open', 10]]);
});
