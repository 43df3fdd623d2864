/*
 * Checks that the client's services return to the platform's state after breaks, restarts and
 * failed requests. The services are bundled once in memory, and start serves that bundle in place
 * of the client's main script. connected then moves the page's clock forward until the broker
 * lists a jackpot subscription. From there the tests compare the client object in the page with
 * road.world, where the broker and the simulated platform live.
 */
import { build } from 'esbuild';
import type { Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import { Road } from './road';
import type { client as Client } from './socket.page';

declare const client: typeof Client;

const road = new Road();
let services: string;

beforeAll(async () => {
  // Nothing is written to disk. The define maps the Node name global to the browser's globalThis,
  // and images are bundled as text.
  const bundle = await build({
    entryPoints: ['e2e/socket.page.ts'],
    bundle: true,
    write: false,
    format: 'esm',
    target: 'es2022',
    define: { global: 'globalThis' },
    loader: { '.svg': 'text' },
  });
  services = bundle.outputFiles[0]?.text ?? '';
});

/** Starts the client's services in place of the client. The test moves their clock. */
async function start(address = '/'): Promise<Page> {
  // A static file gives the page its origin, so the clock and the route are in place before the
  // client's own page loads.
  const page = await road.open('/assets/logo.svg');
  await page.clock.install();
  await page.route('**/main-*.js', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: services }),
  );
  await page.goto(address);
  await connected(page);
  return page;
}

/**
 * Keeps the third piece of a destination: '/x/ZORB_ALL' splits into '', 'x' and 'ZORB_ALL'. The
 * subscriptions stay in their order, and the tests compare that order too.
 */
const connections = () =>
  [...road.world.broker.connections].map(({ username, subscriptions }) => ({
    username,
    subscriptions: [...subscriptions.values()].map((destination) => destination.split('/')[2]),
  }));

/** Lets the waits between two attempts pass at once. */
async function connected(page: Page): Promise<void> {
  // On a new connection the jackpots are subscribed last, so their presence means that the rest is
  // there. Each try moves the page by a second; at 200 ms between tries, 20 seconds of waiting
  // cover about 100 seconds of page time.
  const isSubscribed = async () => {
    if (connections().some(({ subscriptions }) => subscriptions.includes('ZORB_JACKPOT'))) return true;
    await page.clock.fastForward(1000);
    return false;
  };
  await expect.poll(isSubscribed, { timeout: 20_000, interval: 200 }).toBe(true);
}

/**
 * Writes the platform's state in the same strings as client.live(). Match 7 with tip type 101, no
 * special value and odd 1.85 becomes "7/101/NULL: 1.85".
 */
function liveOnPlatform(): string[] {
  const { liveBets = {}, liveResults = {} } = road.world.live.init();
  return [
    ...Object.values(liveResults).map((result) => `${result?.mc ?? ''}: ${result?.lct ?? ''}`),
    ...Object.values(liveBets).flatMap(({ mc, sv, om }) =>
      Object.entries(om).map(([tipType, { ov }]) => `${mc}/${tipType}/${sv ?? 'NULL'}: ${ov}`),
    ),
  ];
}

const VISITOR = [
  'ZORB_ALL',
  'ZORB_CO_PARAMETER_ROOT',
  'ZORB_CO_PARAMETER_GROUP',
  'ZORB_CO_PARAMETER_LOCATION',
];
/**
 * The four jackpots differ only in a part of the destination that connections cuts off.
 */
const JACKPOTS = Array<string>(4).fill('ZORB_JACKPOT');

it("comes back from every break with the platform's own state, and signs out when the platform forgot the player", async () => {
  const { address, username } = await road.player({ balance: 100 });
  const page = await start(address);

  // Each round sends one notification just before the break, then books money and sends another
  // right after it. What the socket did not deliver has to be fetched.
  for (let round = 1; round <= 10; round++) {
    await road.control('notify', {
      username,
      notificationType: 'DIRECT',
      title: 'News',
      body: `News ${round}`,
    });
    await road.control('dropSocket');
    await road.control('book', { username, amount: 1 });
    await road.control('notify', {
      username,
      notificationType: 'BONUS',
      title: 'Bonus',
      body: `Bonus ${round}`,
    });
    await connected(page);
  }

  const ofPlayer = ['ZORB_CO_PARAMETER_IUSER', 'ZORB_LIVE_USER'];
  // Exactly one connection may be left after ten breaks, with no subscription doubled.
  await expect
    .poll(connections)
    .toEqual([{ username, subscriptions: [...VISITOR, ...ofPlayer, ...JACKPOTS] }]);
  await expect
    .poll(async () => {
      // Both sides are read anew on each try, since the offer may move, and sorted, since their
      // order may differ.
      const held = await page.evaluate(() => client.live());
      return held.sort().join() === liveOnPlatform().sort().join();
    })
    .toBe(true);
  // 100 at the start and ten bookings of 1.
  await expect.poll(() => page.evaluate(() => client.balance())).toBe(110);
  const told = road.world.notifications.of(road.world.accounts.named(username)).map(({ uuid }) => uuid);
  // Two notifications in each of ten rounds.
  expect(told).toHaveLength(20);
  await expect.poll(() => page.evaluate(() => client.history())).toEqual(told);
  const arrived = await page.evaluate(() => client.arrived());
  // A notification may reach the client by socket and by request, but it may be handled only once.
  expect(new Set(arrived).size).toBe(arrived.length);

  // The restarted platform no longer knows the session, so the client has to come back as a
  // visitor.
  await road.restart();
  await connected(page);
  await expect
    .poll(connections)
    .toEqual([{ username: 'anonymous', subscriptions: [...VISITOR, ...JACKPOTS] }]);
  expect(await page.evaluate(() => client.user())).toEqual({ isSignedIn: false, stored: null });
  expect(await page.evaluate(() => client.balance())).toBeNull();
});

it('connects without the record of the player, who is heard of once it comes, and without jackpots', async () => {
  const { address, username } = await road.player({ balance: 100 });
  // The player has a valid session, but the record fails to load, so the first connection is
  // anonymous.
  await road.control('interfere', { path: '/zorb/profile/iUserInfo.json', status: 500 });
  const page = await start(address);
  expect(connections()).toEqual([{ username: 'anonymous', subscriptions: [...VISITOR, ...JACKPOTS] }]);

  await road.control('behave');
  await page.route('**/getJackpotIds.json*', (route) => route.fulfill({ json: null }));
  // Moves the clock itself, because connected waits for a jackpot and the last connection of this
  // test has none.
  const connectedAs = async () => {
    await page.clock.fastForward(1000);
    return connections();
  };
  const ofPlayer = ['ZORB_CO_PARAMETER_IUSER', 'ZORB_LIVE_USER'];
  await expect
    .poll(connectedAs, { timeout: 20_000 })
    .toEqual([{ username, subscriptions: [...VISITOR, ...ofPlayer, ...JACKPOTS] }]);

  await road.control('dropSocket');
  await expect
    .poll(connectedAs, { timeout: 20_000 })
    .toEqual([{ username, subscriptions: [...VISITOR, ...ofPlayer] }]);
});

it('connects anew as soon as the browser knows of a break, and has the live offer before the jackpots', async () => {
  const page = await start();
  const jackpots = '**/getJackpotIds.json*';
  await page.route(jackpots, (route) => route.fulfill({ status: 500 }));
  // Kept as an object, so the check below looks for this very connection and not for an equal one.
  const [before] = road.world.broker.connections;
  await page.context().setOffline(true);
  await expect.poll(() => [...road.world.broker.connections]).not.toContain(before);
  await page.context().setOffline(false);
  // The clock is not moved here, so the new connection can't come from a skipped wait. The failing
  // jackpot request must not hold back the live offer.
  await expect.poll(connections).toEqual([{ username: 'anonymous', subscriptions: VISITOR }]);
  await expect.poll(() => page.evaluate(() => client.live().length)).toBeGreaterThan(0);

  await page.unroute(jackpots);
  await connected(page);
  expect(connections()).toEqual([{ username: 'anonymous', subscriptions: [...VISITOR, ...JACKPOTS] }]);
});

it('listens to results while their page is open, over a restart too, and follows what the platform says', async () => {
  const page = await start();
  const subscriptions = () => connections().flatMap((connection) => connection.subscriptions);
  const results = ['ZORB_OFFICIAL_RESULTS', 'ZORB_ES_RESULTS'];
  await page.evaluate(() => {
    client.openResults();
  });
  await expect.poll(subscriptions).toEqual([...VISITOR, ...JACKPOTS, ...results]);

  // The wait begins before the restart, or a quick request could pass unnoticed.
  const reloaded = page.waitForRequest((request) => request.url().includes('parametersData'));
  await road.restart();
  await connected(page);
  // After a restart the results come before the jackpots, as they are already wanted when the
  // connection is made.
  await expect.poll(subscriptions).toEqual([...VISITOR, ...results, ...JACKPOTS]);
  await reloaded;

  await road.control('dropSocket');
  // Left while the socket is down, so the next connection must not bring the results back.
  await page.evaluate(() => {
    client.leaveResults();
  });
  await connected(page);
  await expect.poll(subscriptions).toEqual([...VISITOR, ...JACKPOTS]);

  expect(await page.evaluate(() => client.isFeedDisabled())).toBe(false);
  await road.control('feed', { manualBetDisabled: true });
  await expect.poll(() => page.evaluate(() => client.isFeedDisabled())).toBe(true);
  // This change follows the drop at once, so the client must be right after reconnecting even if
  // no message told it.
  await road.control('dropSocket');
  await road.control('feed', { manualBetDisabled: false });
  await connected(page);
  await expect.poll(() => page.evaluate(() => client.isFeedDisabled())).toBe(false);

  await road.control('parameters', { B_VALUTA: 'RSD' });
  await expect.poll(() => page.evaluate(() => client.parameter('B_VALUTA'))).toBe('RSD');

  const images = page.waitForRequest((request) => request.url().includes('allImages'));
  await road.control('push', { command: 'RELOAD_IMAGES' });
  await images;
});
