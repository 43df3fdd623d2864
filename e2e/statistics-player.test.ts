/*
 * Checks in a real browser that a live match shows its statistics stream in the player of the
 * provider, both in an ordinary browser and inside the frame used when the page takes itself for a
 * phone app. Each test gets a match with an `spi` from `streamedMatch` and then looks for that
 * match's `h` as text inside the player, which proves that the right stream has come. The tests
 * share one road, so the failure that one of them sets up is taken back with `behave` before the
 * player is awaited again.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** A running match with a stream at the provider of the player. */
async function streamedMatch() {
  await road.control('running', { count: 30 });
  // Read only once the running matches are there. A missing match throws here, which names the
  // reason instead of leaving a test to time out later.
  const match = Object.values(road.world.live.init().liveHeaders ?? {}).find(({ spi }) => spi);
  if (!match) throw new Error('No match has a stream with statistics');
  return match;
}

const players = {
  browser: (page: Page) => page.locator('#statsPerformStreamContainer'),
  'phone app': (page: Page) => page.frameLocator('wz-stats-perform-player iframe').locator('#app'),
};

it.each(['browser', 'phone app'] as const)(
  "shows a match in its provider's player in the %s, until another page is in front",
  async (shell) => {
    const { mc, h = '' } = await streamedMatch();
    const { address } = await road.player({ balance: 10 });
    const page = await road.open('about:blank');
    if (shell === 'phone app') {
      // An init script runs in each frame and only from the next navigation on. It is therefore
      // added on the blank page, and the comparison with `window.top` keeps the phone's object out
      // of the player's own iframe.
      await page.addInitScript(() => {
        const phone = { isNativePlatform: () => true, isPluginAvailable: () => false };
        if (window === window.top) Object.assign(window, { Capacitor: phone });
      });
    }
    await page.goto(address);
    await page.locator('app-home').waitFor();
    await page.goto(`${road.origin}/live-match/${mc}`);
    const player = players[shell](page).getByText(h);
    await player.waitFor();
    await page.getByRole('link', { name: 'Profile' }).click();
    await player.waitFor({ state: 'detached' });
    await page.goBack();
    await player.waitFor();
  },
);

it('tells who has pressed for a stream when its player does not come', async () => {
  const { mc, h = '' } = await streamedMatch();
  const { address } = await road.player({ balance: 10 });
  await road.control('interfere', { path: '/api/stats-perform/player.js', status: 503 });
  const page = await road.open(address);
  await page.locator('app-home').waitFor();
  // Listening starts together with the navigation, so a request sent early in the load is not
  // missed.
  await Promise.all([
    page.waitForRequest('**/api/stats-perform/player.js'),
    page.goto(`${road.origin}/live-match/${mc}`),
  ]);
  const button = page.getByRole('button', { name: 'Video', pressed: false });
  const alert = page.getByRole('alertdialog', { name: 'Live stream' });
  await button.waitFor();
  expect(await alert.count()).toBe(0);
  await button.click();
  await alert.getByText('There is no stream of this match right now').waitFor();
  await alert.getByRole('button', { name: 'OK' }).click();

  await road.control('behave');
  await button.click();
  await players.browser(page).getByText(h).waitFor();
});

it("runs the operator's player on the page for the phone, whatever script its link names", async () => {
  const { spi, h = '' } = await streamedMatch();
  const path = '/zorb/stream/statsPerform/getAccessToken.json';
  const reply = await fetch(`${road.origin}${path}?fixtureId=${String(spi)}&referer=${road.origin}`);
  const { data } = (await reply.json()) as { data: Record<string, string> };
  // Standing after the spread, `scriptUrl` replaces one that the reply may hold. If the page
  // followed it, `/evil.js` would join `scripts` and the last check would fail.
  const settings = { ...data, fixtureId: String(spi), scriptUrl: `${road.origin}/evil.js`, lang: 'en' };

  const page = await road.open('about:blank');
  const scripts: string[] = [];
  page.on('request', (request) => {
    if (request.resourceType() === 'script') scripts.push(new URL(request.url()).pathname);
  });
  const query = new URLSearchParams(settings).toString();
  await page.goto(`${road.origin}/assets/external/stats-perform-native?${query}`);
  await page.locator('#app').getByText(h).waitFor();
  expect(scripts).toEqual(['/api/stats-perform/player.js']);
});
