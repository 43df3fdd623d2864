/*
 * Follows pushes from the platform to a browser and to the phone app, and back from a tapped push
 * to the page that it is about. bet puts a ticket straight into the platform, and allowPushes
 * turns pushes on in a browser as a player would. For the phone, openApp plays the native side,
 * notes what the app asks of it and hands pushes to the app. The tests then compare the page with
 * the platform's record of pushes sent and settings kept by token. The later tests cover the
 * settings page and what it says when pushes can't be had.
 */
import { randomUUID } from 'node:crypto';
import { devices, type Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { PushNotification } from '../src/app/notifications/push/push-device';
import type { Fixture } from '../platform/offer/fixtures';
import { footballAhead } from '../platform/offer/football-ahead';
import type { Player } from '../platform/people/accounts';
import { Road } from './road';

const HOME_WINS = 101;

const road = new Road({ inWholeBrowser: true });

/** A player with a ticket on the match at this place. */
async function bet(
  place: number,
): Promise<{ address: string; match: Fixture; player: Player; uuid: string }> {
  const { address, username } = await road.player({ balance: 100 });
  const { accounts, offer, tickets } = road.world;
  // The tests ask for different places, so a match that one of them ends is not on the ticket of
  // another.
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
  // Goes to the platform without any page, with 20 staked on one match. The uuid is chosen here,
  // so that a test can name the ticket in a push.
  tickets.payIns.take({ player, posted: JSON.stringify({ payin: 20, systems, uuid }) });
  return { address, match, player, uuid };
}

/**
 * Pushes are told apart by token: one belongs to this browser if its token is among those that it
 * was sent to.
 */
const pushedTo = (token: string | null) =>
  road.world.pushes.sent.filter(({ tokens }) => tokens.includes(token ?? ''));

/**
 * Reads the storage of the site that is open, so it has to be called before the page goes to
 * about:blank.
 */
const tokenOf = (page: Page): Promise<string | null> =>
  page.evaluate(() => localStorage.getItem('push-token'));

const push = (page: Page, name = 'Notifications') => page.getByRole('switch', { name, exact: true });

/** On the settings page. The browser's own question can't be answered here, so the answer stands before the tap. */
async function allowPushes(page: Page): Promise<void> {
  // The order matters: the settings must have loaded, which the switch for bets shows, and the
  // permission must be granted before the tap that asks for it.
  await page.goto('/user-settings');
  await push(page, 'Bets').waitFor();
  // The push library is not there before the player turns pushes on. A mere visit to the settings
  // must not load it.
  expect(await page.evaluate(() => 'firebase' in window)).toBe(false);
  await page.context().grantPermissions(['notifications']);
  await push(page).click();
  // Turning on the main switch also turns on the one for bets, which shows that the whole step has
  // succeeded.
  await expect.poll(() => push(page, 'Bets').isChecked()).toBe(true);
}

it('shows the result of a match on a ticket once, after the player has left', async () => {
  const { address, match } = await bet(12);
  // The pushes arrive in a service worker, so the browser must let the app register one.
  const page = await road.open(address, { serviceWorkers: 'allow' });
  const context = page.context();
  await allowPushes(page);

  await page.goto('/home');
  await page.getByRole('button', { name: 'Notifications (1)' }).click();
  await page.getByRole('button', { name: 'is placed' }).click();
  const result = page.getByRole('switch', { name: `the result of ${match.home.name}` });
  await result.click();
  await expect.poll(() => result.isChecked()).toBe(true);
  // Taken now, because the page leaves the site before the push is looked for.
  const token = await tokenOf(page);

  const devtools = await context.newCDPSession(page);
  const registered = new Promise<string>((resolve) => {
    // Listening starts before ServiceWorker.enable, which makes the browser report its
    // registrations; a later listener could miss them. The ending of the scope picks out the
    // worker for pushes.
    devtools.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
      const found = registrations.find(({ scopeURL }) => scopeURL.endsWith('/pushes/'));
      if (found) resolve(found.registrationId);
    });
  });
  await devtools.send('ServiceWorker.enable');
  const registrationId = await registered;
  // With no page of the app open, the push can't be shown inside one, and the worker has to show
  // it alone.
  await Promise.all(context.pages().map((open) => open.goto('about:blank')));

  await road.control('endMatch', { matchCode: match.matchCode, home: 2, away: 1 });
  const results = pushedTo(token).filter(({ data }) => data.notificationType === 'MATCH_RESULTS');
  // One push for one result, even though the player follows both the ticket and the match.
  expect(results).toHaveLength(1);
  for (const { to, notification, data } of results) {
    // Built from what the platform sent and handed to the worker through the browser's developer
    // tools, in place of a delivery by a push service.
    const message = JSON.stringify({ from: `/topics/${to}`, notification, data });
    await devtools.send('ServiceWorker.deliverPushMessage', {
      origin: road.origin,
      registrationId,
      data: message,
    });
  }
  // Registrations can be read only from a page of the same site. A picture will do, and it doesn't
  // start the app.
  await page.goto('/assets/logo.svg');
  // Collects the notifications of all workers of the site as pairs of title and body, so that a
  // second one from anywhere would fail the comparison. It is polled, as the worker shows them in
  // its own time.
  const shown = () =>
    page.evaluate(async () => {
      const all = await navigator.serviceWorker.getRegistrations();
      const notifications = await Promise.all(all.map((registration) => registration.getNotifications()));
      return notifications.flat().map(({ title, body }) => [title, body]);
    });
  await expect.poll(shown).toEqual([[`${match.home.name} – ${match.away.name}`, '2:1']]);
});

const ANDROID = devices['Pixel 7'].userAgent;

/** A page of the phone app, with what a test puts there. */
interface AppWindow {
  pluginAsked: (method: string, topic?: string) => Promise<void>;
  pushListeners: Partial<Record<string, (event: object) => void>>;
}

/** The phone app, with the push service's plugin: tells what the plugin is asked, and lets pushes come. */
async function openApp(address: string) {
  // Opens empty, because the function and the script below must be in place before the app loads.
  // The token on the device differs from the 'phone-token' that the plugin gives, as if it had
  // been renewed in the meantime.
  const page = await road.open('about:blank', {
    userAgent: ANDROID,
    device: { 'push-token': 'renewed-since' },
  });
  const asked: string[] = [];
  // Keeps the space even without a topic, which is why a test looks for 'requestPermissions ' with
  // a space at its end.
  await page.exposeFunction('pluginAsked', (method: string, topic = '') => asked.push(`${method} ${topic}`));
  // Runs before the scripts of the page at each load, so the app finds the native side from its
  // first line. The function is carried over into the page and can't use variables of the test.
  await page.addInitScript(() => {
    const app = window as unknown as AppWindow;
    const answers: Partial<Record<string, object>> = {
      checkPermissions: { receive: 'prompt' },
      getToken: { token: 'phone-token' },
    };
    const names = ['requestPermissions', 'subscribeToTopic', 'unsubscribeFromTopic', ...Object.keys(answers)];
    // Capacitor sends methods marked 'promise' through nativePromise and the others through
    // nativeCallback. addListener has no mark, since it calls back again and again instead of
    // answering once.
    const methods = [{ name: 'addListener' }, ...names.map((name) => ({ name, rtype: 'promise' }))];
    const nativePromise = async (_: string, method: string, options?: { topic?: string }) => {
      await app.pluginAsked(method, options?.topic);
      // Methods without an entry in answers, such as subscribeToTopic, get an empty object and so
      // succeed.
      return answers[method] ?? {};
    };
    const nativeCallback = (_: string, __: string, event: { eventName: string }, listener: () => void) => {
      // Holds one listener for an event; a later one takes the place of the earlier.
      app.pushListeners[event.eventName] = listener;
      return event.eventName;
    };
    Object.assign(window, {
      pushListeners: {},
      Capacitor: {
        isNativePlatform: () => true,
        isPluginAvailable: () => false,
        PluginHeaders: [{ name: 'FirebaseMessaging', methods }],
        nativePromise,
        nativeCallback,
      },
    });
  });
  await page.goto(address);
  // Waits until the app listens for the event, since a push before that would be lost, and then
  // calls the listener inside the page. It can therefore be used right after the app has been
  // loaded again.
  const push = async (event: 'tapped' | 'arrives', data: PushNotification, texts = {}): Promise<void> => {
    const name = event === 'tapped' ? 'notificationActionPerformed' : 'notificationReceived';
    const listeners = await page.waitForFunction((of) => {
      const { pushListeners } = window as unknown as AppWindow;
      return pushListeners[of] && pushListeners;
    }, name);
    await listeners.evaluate((all, [of, notification]) => all?.[of]?.({ notification }), [
      name,
      { ...texts, data },
    ] as const);
  };
  return { page, asked, push };
}

it('leads from a push on the phone to what it is about', async () => {
  const { address, match, player, uuid } = await bet(13);
  const { uuid: userUuid, username } = player.info;
  const { pushes } = road.world;
  const settings = { bettingDisabled: true, depositsDisabled: false, resultsDisabled: false };
  // The settings are kept under the old token. Further down they are expected under 'phone-token',
  // so the app has to take them along when the token changes.
  pushes.assign('renewed-since', player, settings);
  const { page, asked, push } = await openApp(address);
  const ticket = page.locator('wz-ticket-notification', { hasText: match.home.name });
  const topic = `user_${userUuid}`;

  await push('tapped', { notificationType: 'PAYOUT', ticketUuid: uuid, userUuid });
  await ticket.waitFor();
  await expect.poll(() => pushes.settingsOf('phone-token')).toEqual(settings);
  expect(asked).toContain('requestPermissions ');
  expect(asked).toContain(`subscribeToTopic ${topic}`);
  await page.getByRole('button', { name: 'Close' }).last().click();
  await ticket.waitFor({ state: 'detached' });

  // Meant for another player, so it must open nothing. The count of tickets further down confirms
  // this, once later pushes have had their effect.
  await push('tapped', { notificationType: 'BET', ticketUuid: uuid, userUuid: 'somebody-else' });
  // The match of the ticket is not being played, so its push leads to the results. The running one
  // below leads to its live page.
  await push('tapped', { notificationType: 'MATCH_RESULTS', matchCode: String(match.matchCode) });
  await page.waitForURL('**/results');
  // Having started is not enough: the match must still have a live odd, or there might be no live
  // page to lead to.
  const running = road.world.offer
    .started()
    .find(({ matchCode }) => road.world.live.odd(matchCode, HOME_WINS));
  const result: PushNotification = {
    notificationType: 'MATCH_RESULTS',
    matchCode: String(running?.matchCode),
  };
  // A push that arrives while the app is open is shown inside the app and moves the player nowhere
  // until they tap 'More'.
  await push('arrives', result, { title: 'How it stands', body: '2:1' });
  await page.getByRole('status').getByText('How it stands').waitFor();
  await page.getByRole('button', { name: 'More' }).click();
  await page.waitForURL(`**/live-match/${String(running?.matchCode)}`);
  expect(await ticket.count()).toBe(0);

  // The platform ends the session while the app is closed.
  await page.goto('about:blank');
  await road.control('endSessions', { username });
  await page.goto(`${road.origin}/home`);
  // At the next start the app finds the session gone and leaves the player's topic, so that the
  // phone gets no more of their pushes.
  await expect.poll(() => asked).toContain(`unsubscribeFromTopic ${topic}`);
  // Tapped while nobody is signed in. The app asks for the sign-in first and must remember the
  // ticket over it, as the ticket is expected right after.
  await push('tapped', { notificationType: 'BET', ticketUuid: uuid, userUuid });
  await page.getByPlaceholder('E-mail').fill(username);
  await page.getByPlaceholder('Password').fill(player.password);
  await page.getByPlaceholder('Password').press('Enter');
  await ticket.waitFor();
});

it('pushes nothing of a player to a browser that they have left', async () => {
  const { address, player, uuid } = await bet(14);
  const page = await road.open(address, { serviceWorkers: 'allow' });
  await allowPushes(page);
  const token = await tokenOf(page);
  // Each call sends a new payout push and tells whether it went to this browser, 1 for yes and 0
  // for no. Polling it therefore sends a push per try.
  const payouts = (): number => {
    road.world.pushes.ticket(player, 'PAYOUT', uuid, { title: 'Ticket', body: 'won' });
    return Number(road.world.pushes.sent.at(-1)?.tokens.includes(token ?? ''));
  };
  expect(payouts()).toBe(1);

  await page.goto('about:blank');
  // The session ends while no page of the app is open. The browser is still known to the platform,
  // and the next start has to take it off.
  await road.control('endSessions', { username: player.info.username });
  await page.goto('/home');
  await expect.poll(payouts).toBe(0);
});

it('keeps every setting as soon as it is moved, and takes back what could not be saved', async () => {
  const { address } = await road.player();
  const page = await road.open(address, { serviceWorkers: 'allow' });
  await allowPushes(page);
  for (const name of ['Bets', 'By telephone', 'By e-mail', 'Off/On']) await push(page, name).click();

  // The state of the switches in the order of the page, so the list below depends on that order
  // and needs changing when a switch is added or moved.
  const states = () =>
    page
      .getByRole('switch')
      .evaluateAll((all) => all.map((one) => one.getAttribute('aria-checked') === 'true'));
  const moved = [true, false, true, true, false, false, false, false, true, false];
  await expect.poll(states).toEqual(moved);
  // Also when the push service renews the token.
  await page.evaluate(() => {
    // Has the push service give out another token at the next start. The first reload takes it up,
    // and the second shows that the settings have come along to it.
    localStorage.setItem('token-of-the-played-push-service', 'renewed');
  });
  await page.reload();
  await expect.poll(() => tokenOf(page)).toBe('renewed');
  await page.reload();
  await expect.poll(states).toEqual(moved);

  // The switch moves with the tap, but the platform does not save. It must go back, so that the
  // page shows what is really kept.
  await road.control('interfere', { path: '/zorb/profile/updateFastTrackConsents.json', status: 500 });
  await push(page, 'By telephone').click();
  await page.getByText('This was not saved').waitFor();
  await expect.poll(states).toEqual(moved);

  // Settings that could not be read must not look like switches that are off, so the page says so
  // and offers another try.
  await road.control('interfere', { path: '/zorb/profile/getFasttrackConsents.html', status: 500 });
  await page.reload();
  await page.getByText('This did not load').waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect.poll(states).toEqual(moved);
});

it('says why no push can come', async () => {
  const { address } = await road.player();
  const page = await road.open(address, { serviceWorkers: 'allow' });
  const told = page.getByRole('alertdialog', { name: 'Notifications' });
  const tell = async (reason: string): Promise<void> => {
    await page.goto('/user-settings');
    await push(page).click();
    await told.getByText(reason).waitFor();
    await told.getByRole('button', { name: 'Ok' }).click();
    // A refused tap must not leave the switch on, as no push would come.
    await expect.poll(() => push(page).isChecked()).toBe(false);
  };
  await page.addInitScript(() => {
    const refused = { permission: 'denied' };
    // Stands in for a browser in which the player has refused notifications.
    Object.assign(window, { Notification: refused });
  });
  await tell('blocked');
  await page.addInitScript(() => {
    // Scripts added to a page add up, so the permission is still refused here. The page must name
    // the missing support first, because allowing notifications would not help.
    Reflect.deleteProperty(window, 'PushManager');
  });
  await tell("can't show notifications");
});

it('says so when the push service gives no answer', async () => {
  const { address } = await road.player();
  const page = await road.open(address, { serviceWorkers: 'allow' });
  await page.goto('/user-settings');
  await push(page, 'Bets').waitFor();
  await page.context().grantPermissions(['notifications']);
  // Broken after the page has loaded. The library is fetched at the tap, so the failure shows
  // there and not when the settings open.
  await road.control('interfere', { path: '/api/pushes/library.js', status: 500 });
  await push(page).click();
  await page.getByRole('alertdialog').getByText('did not answer').waitFor();
  await page.getByRole('button', { name: 'Ok' }).click();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect.poll(() => push(page, 'Bets').isChecked()).toBe(true);

  // Text of double size moves no switch out of view.
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  const row = await push(page, 'Bets').boundingBox();
  // The right edge is x + width and must lie inside the window. Without a box x counts as
  // infinite, so a switch that is not there fails the test too.
  expect((row?.x ?? Infinity) + (row?.width ?? 0)).toBeLessThan(page.viewportSize()?.width ?? 0);
});
