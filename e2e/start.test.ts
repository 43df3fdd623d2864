/*
 * Checks how the client starts: in which shell, with which session and language, and what it shows
 * when the platform, its own script or the line fails. Faults and stored values are set up before
 * the load that has to meet them. Some tests open a static file first, which gives them the origin
 * and lets them attach routes and listeners before the client's first request. The session is read
 * straight from local storage, so a test sees what would survive a reload.
 */
import { expect, it } from 'vitest';
import { START_LIMIT, startWeight } from '../bench/start-weight';
import { Road } from './road';

const road = new Road();

it('swaps the shells at the configured width and stays at its address', async () => {
  const page = await road.open('/');
  await page.locator('wz-mobile-app-layout').getByRole('img', { name: 'Vexlor' }).waitFor();
  expect(new URL(page.url()).pathname).toBe('/home');

  // The two widths mark the boundary: 1201 gets the desktop shell and 1200 still the mobile one.
  await page.setViewportSize({ width: 1201, height: 844 });
  await page.locator('wz-desktop-app-layout').getByRole('img', { name: 'Vexlor' }).waitFor();
  // The other shell has to be removed and not merely hidden.
  expect(await page.locator('wz-mobile-app-layout').count()).toBe(0);

  await page.setViewportSize({ width: 1200, height: 844 });
  await page.locator('wz-mobile-app-layout app-home').waitFor();
  expect(new URL(page.url()).pathname).toBe('/home');
});

it('takes a session from the address and keeps it over a reload, until the platform renews and ends it', async () => {
  const { address, username } = await road.player();
  const page = await road.open('/results');
  // Resolves with the first request that carries a session token.
  const userAsked = () => page.waitForRequest((request) => request.headers()['x-auth-token'] !== undefined);

  const historyLength = await page.evaluate(() => history.length);
  await page.goto(address);
  await page.locator('app-home').waitFor();
  expect(page.url()).toBe(`${road.origin}/home`);
  // Only the navigation itself may add an entry. Taking the token out of the address has to
  // replace that entry, or going back would lead to the token again.
  expect(await page.evaluate(() => history.length)).toBe(historyLength + 1);

  // userAsked is called before the reload, so the first request of the new page can't be missed.
  const [request] = await Promise.all([userAsked(), page.reload()]);
  expect(request.headers()['x-auth-token']).toBe(new URL(address).searchParams.get('token'));

  const token = () =>
    page.evaluate(() => {
      // Without an entry the token is undefined. The end of the test expects null, so the entry
      // has to stay with its token cleared.
      const stored = localStorage.getItem('__zorb-mobile/_ionickv/session') ?? '{}';
      return (JSON.parse(stored) as { token?: string | null }).token;
    });
  const first = await token();
  await road.control('renewSessions', { username });
  await page.goto('/results');
  // The renewed token has to replace the stored one while the player stays signed in at the same
  // address.
  await expect.poll(token).not.toBe(first);
  await page.getByRole('link', { name: 'Profile' }).waitFor();
  await page.locator('wz-results-match-top').first().waitFor();
  expect(new URL(page.url()).pathname).toBe('/results');

  await road.control('endSessions', { username });
  await page.reload();
  await expect.poll(token).toBe(null);
  await page.getByRole('link', { name: 'Sign in' }).first().waitFor();
});

it('tells in the stored language that the platform cannot be reached, and starts once it can', async () => {
  const page = await road.open('/');
  await page.locator('app-home').waitFor();
  // Stored while the platform still answers. The messages below must come in this language
  // although the platform is of no help then.
  await page.evaluate(() => {
    localStorage.setItem('lang', 'sr');
  });

  // Status 0 stands for no answer, which the client blames on the connection, and 503 for an
  // answer that is an error.
  for (const [status, message] of [
    [0, 'Proverite internet konekciju'],
    [503, 'Greška pri učitavanju aplikacije'],
  ] as const) {
    await road.control('interfere', { status });
    await page.reload();
    await page.getByRole('alertdialog').getByText(message).waitFor();
    // The page behind it has no texts to show.
    await page.locator('app-home').waitFor({ state: 'attached' });
    expect(await page.locator('app-home').isVisible()).toBe(false);
    // The dialog of the last round stays open, so the button after the loop is pressed when the
    // platform answers again.
    await road.control('behave');
  }
  await page.getByRole('button', { name: 'Pokušajte ponovo' }).click();
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  await page.locator('app-home').waitFor();
});

it('shows visitors from a restricted country why there is no offer', async () => {
  await road.control('restrict', { country: 'Nordmark' });
  const page = await road.open('/');
  await page.getByText('Vexlor is not available in Nordmark.').waitFor();
  await expect.poll(() => page.url()).toBe(`${road.origin}/home`);
  // Neither shell nor menu may be built, as there is nothing to offer in them.
  expect(await page.locator('wz-mobile-app-layout, ion-menu').count()).toBe(0);

  // With an address to redirect to, the client shows that page in a frame instead of its own text.
  await road.control('restrict', { country: 'Nordmark', redirectUrl: '/assets/logo.svg' });
  await page.reload();
  await page.locator('iframe[src$="logo.svg"]').waitFor();

  // Once nothing is restricted, the address of the blocked page has to lead home.
  await road.control('behave');
  await page.goto('/blocked-access');
  await page.locator('app-home').waitFor();
});

it('asks for the first data before the client is there, and never again', async () => {
  const { address } = await road.player();
  // The query parameters of the sign-in address, written as the client stores a session.
  const session = JSON.stringify(Object.fromEntries(new URL(address).searchParams));
  const device = { lang: 'sr', '__zorb-mobile/_ionickv/session': session };
  // First a visitor with nothing stored, then a player on the desktop with a language and a
  // session, since both change what is asked.
  for (const visit of [{}, { on: 'desktop', device }] as const) {
    // The manifest is opened in place of the client, so the listener is there before /home sends
    // its first request.
    const page = await road.open('/manifest.webmanifest', { ...visit, isFirstVisit: true });
    const asked: { early: boolean; what: string }[] = [];
    page.on('request', (request) => {
      // The early requests are made with fetch and those of Angular's client with XMLHttpRequest,
      // so the resource type tells them apart.
      const early = request.resourceType() === 'fetch';
      // The token is part of the key: the same address asked for with another token counts as a
      // different request.
      const what = `${request.url()} ${request.headers()['x-auth-token'] ?? ''}`;
      if (early || request.resourceType() === 'xhr') asked.push({ early, what });
    });
    await page.goto('/home');
    await page.locator('wz-odd').first().waitFor();
    const byClient = asked.filter(({ early }) => !early).map(({ what }) => what);
    const before = asked.filter(({ early }) => early).map(({ what }) => what);
    expect(before).toHaveLength(9);
    // An early answer has to be used by the client, so none of the early requests may appear a
    // second time.
    expect(byClient.filter((what) => before.includes(what))).toEqual([]);
  }
});

it('moves nothing while the first page fills', async () => {
  // Holds the offer back for half a second, so the page is drawn without it and would shift if no
  // room were kept.
  await road.control('interfere', { path: '/restapi/offer/en/bp', delay: 500 });
  const page = await road.open('/', { isFirstVisit: true });
  await page.locator('wz-es-match-top wz-odd').first().waitFor();
  await page.locator('wz-home-banner wz-odd').first().waitFor();
  await page.locator('wz-live-odd').first().waitFor();
  const moves = await page.evaluate(() => {
    const observer = new PerformanceObserver(() => undefined);
    // With buffered set, shifts from before the observer existed are included, and takeRecords
    // hands them over without waiting for a callback.
    observer.observe({ type: 'layout-shift', buffered: true });
    return observer.takeRecords().map((move) => move.toJSON() as unknown);
  });
  expect(moves).toEqual([]);
});

it('says that the client did not load, and loads it on the next try', async () => {
  const page = await road.open('/assets/logo.svg', { device: { lang: 'sr' } });
  const script = '**/main-*.js';
  // The client's script never runs, so the notice and its language can't depend on it.
  await page.route(script, (route) => route.abort());
  await page.goto('/home');
  const notice = page.getByRole('alertdialog', { name: 'Greška pri učitavanju aplikacije' });
  await notice.waitFor();
  // The route is lifted before the button is pressed, or the next try would fail as well.
  await page.unroute(script);
  await notice.getByRole('button', { name: 'Pokušajte ponovo' }).click();
  await page.locator('app-home').waitFor();

  // Another's script that fails is no concern of the client's.
  await page.evaluate(async () => {
    const script = Object.assign(document.createElement('script'), { type: 'module', src: '/tags/gone.js' });
    // Awaited, so the check for a dialog comes after the script has failed and not before.
    const failed = new Promise((resolve) => (script.onerror = resolve));
    document.head.append(script);
    await failed;
  });
  expect(await page.getByRole('alertdialog').count()).toBe(0);
});

it('starts light', async () => {
  expect(await startWeight(road.chromium, road.origin)).toBeLessThan(START_LIMIT);
});

it('is installable, and opens without a line after the first visit', async () => {
  const page = await road.open('/assets/logo.svg', { serviceWorkers: 'allow' });
  await page.clock.install();
  // Set up before the page loads and awaited before the line is cut: the slip's part has to be on
  // the device by then.
  const slip = page.waitForEvent('requestfinished', (request) => request.url().includes('/ticket-menu'));
  await page.goto(road.origin.replace('localhost', 'vexlor.localhost')); // A site, which is what can be installed.
  await page.clock.fastForward(3000); // The worker waits for the first page.
  await page.evaluate(() => navigator.serviceWorker.ready);
  // Takes the last address in the first asset group as the sign that the worker has stored it.
  // caches.match gives undefined as long as it has not.
  const cached = () =>
    page.evaluate(async () => {
      const ahead = (await (await fetch('/ngsw.json')).json()) as { assetGroups: [{ urls: string[] }] };
      return (await caches.match(ahead.assetGroups[0].urls.at(-1) ?? '')) !== undefined;
    });
  await expect.poll(cached, { timeout: 25_000 }).toBe(true);

  await slip;
  await page.context().setOffline(true);
  // The slip opens from what is stored. A language that was not loaded before can't be fetched,
  // and the client has to say so.
  await page.getByRole('button', { name: 'Ticket' }).click();
  await page.getByRole('button', { name: 'Place bet' }).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Srpski' }).click();
  await page.getByText('The language could not be loaded.').waitFor();

  // Now the page itself comes from the worker, while its data can't be had, so the dialog takes
  // the place of the browser's error page.
  await page.reload();
  await page.getByRole('alertdialog').getByText('Check your internet connection').waitFor();
  // The wider viewport swaps the shell, and the message has to outlast that.
  await page.setViewportSize({ width: 1720, height: 1000 });
  await page.locator('wz-desktop-app-layout').waitFor({ state: 'attached' });
  await page.getByRole('alertdialog').getByText('Check your internet connection').waitFor();
});
