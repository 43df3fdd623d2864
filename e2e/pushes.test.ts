import { randomUUID } from 'node:crypto';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Fixture } from '../platform/offer/fixtures';
import { footballAhead } from '../platform/offer/football-ahead';
import type { Player } from '../platform/people/accounts';
import { Road } from './road';

const HOME_WINS = 101;

const road = new Road();

/** A player with a ticket on the match at this place. */
async function bet(
  place: number,
): Promise<{ address: string; match: Fixture; player: Player; uuid: string }> {
  const { address, username } = await road.player({ balance: 100 });
  const { accounts, offer, tickets } = road.world;
  const match = footballAhead(road.world)[place];
  if (!match) throw new Error('There is no such match');
  const player = accounts.named(username);
  const uuid = randomUUID();
  const tip = {
    code: HOME_WINS,
    odd: offer.odd(match.matchCode, HOME_WINS),
    specialValue: null,
    live: false,
  };
  const systems = [{ hits: [1], matches: [{ code: match.matchCode, tipTypes: [tip] }] }];
  tickets.payIns.take({ player, posted: JSON.stringify({ payin: 20, systems, uuid }) });
  return { address, match, player, uuid };
}

const pushedTo = (token: string | null) =>
  road.world.pushes.sent.filter(({ tokens }) => tokens.includes(token ?? ''));

const tokenOf = (page: Page): Promise<string | null> =>
  page.evaluate(() => localStorage.getItem('push-token'));

const push = (page: Page, name = 'Notifications') => page.getByRole('switch', { name, exact: true });

it('shows the result of a match on a ticket once, after the player has left', async () => {
  const { address, match } = await bet(12);
  const page = await road.open(address, { serviceWorkers: 'allow' });
  const context = page.context();
  await page.goto('/user-settings');
  await push(page, 'Bets').waitFor();
  expect(await page.evaluate(() => 'firebase' in window)).toBe(false);
  await context.grantPermissions(['notifications']);
  await push(page).click();
  await expect.poll(() => push(page, 'Bets').isChecked()).toBe(true);

  await page.goto('/home');
  await page.getByRole('button', { name: 'Notifications (1)' }).click();
  await page.getByRole('button', { name: 'is placed' }).click();
  const result = page.getByRole('switch', { name: `the result of ${match.home.name}` });
  await result.click();
  await expect.poll(() => result.isChecked()).toBe(true);
  const token = await tokenOf(page);

  const devtools = await context.newCDPSession(page);
  const registered = new Promise<string>((resolve) => {
    devtools.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
      const found = registrations.find(({ scopeURL }) => scopeURL.endsWith('/pushes/'));
      if (found) resolve(found.registrationId);
    });
  });
  await devtools.send('ServiceWorker.enable');
  const registrationId = await registered;
  await Promise.all(context.pages().map((open) => open.goto('about:blank')));

  await road.control('endMatch', { matchCode: match.matchCode, home: 2, away: 1 });
  const results = pushedTo(token).filter(({ data }) => data.notificationType === 'MATCH_RESULTS');
  expect(results).toHaveLength(1);
  for (const { to, notification, data } of results) {
    const message = JSON.stringify({ from: `/topics/${to}`, notification, data });
    await devtools.send('ServiceWorker.deliverPushMessage', {
      origin: road.origin,
      registrationId,
      data: message,
    });
  }
  await page.goto('/assets/logo.svg');
  const shown = () =>
    page.evaluate(async () => {
      const all = await navigator.serviceWorker.getRegistrations();
      const notifications = await Promise.all(all.map((registration) => registration.getNotifications()));
      return notifications.flat().map(({ title, body }) => [title, body]);
    });
  await expect.poll(shown).toEqual([[`${match.home.name} – ${match.away.name}`, '2:1']]);
});
