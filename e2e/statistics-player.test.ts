import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** A running match with a stream at the provider of the player. */
async function streamedMatch() {
  await road.control('running', { count: 30 });
  const match = Object.values(road.world.live.init().liveHeaders ?? {}).find(({ spi }) => spi);
  if (!match) throw new Error('No match has a stream with statistics');
  return match;
}

it("runs the operator's player on the page for the phone, whatever script its link names", async () => {
  const { spi, h = '' } = await streamedMatch();
  const path = '/zorb/stream/statsPerform/getAccessToken.json';
  const reply = await fetch(`${road.origin}${path}?fixtureId=${String(spi)}&referer=${road.origin}`);
  const { data } = (await reply.json()) as { data: Record<string, string> };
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
