/*
 * Follows one live match with a stream through the app, first as a visitor who is told of the bet
 * that is needed, then as a player with a balance. `plays` asks the video element itself whether
 * pictures are running, and the test polls it, since a stream takes a while to start. Leaving the
 * match and coming back shows that the stream stops and starts with the page.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const video = (page: Page) => page.locator('wz-tablet-video video');

/** Whether pictures come, from the library. */
const plays = (page: Page) =>
  video(page).evaluate(
    ({ src, videoWidth, paused }: HTMLVideoElement) => src.startsWith('blob:') && videoWidth > 0 && !paused,
  );

it('refuses a visitor, and plays the stream to a player for as long as the match is in front', async () => {
  await road.control('running', { count: 30 });
  const match = Object.values(road.world.live.init().liveHeaders ?? {}).find(({ ss }) => ss === 'IMG');
  const address = `/live-match/${String(match?.mc)}`;
  const page = await road.open(address);
  await page.getByRole('button', { name: 'Video' }).click();
  await page.getByText('a bet of at least 1 EUR').waitFor();

  // A browser that can't play such a stream by itself.
  await page.addInitScript(() => {
    // Added after the visitor's part, this takes hold with the next `goto`, before the app's own
    // scripts run.
    HTMLMediaElement.prototype.canPlayType = () => '';
  });
  const player = await road.player({ balance: 10 });
  await page.goto(player.address);
  await page.getByRole('navigation').getByRole('link', { name: 'Live' }).click();
  await page.locator(`a[href="${address}"]`).first().click();
  await expect.poll(() => plays(page)).toBe(true);

  // On a phone, nothing else may push the odds out of view.
  const tracker = page.getByRole('button', { name: 'Tracker' });
  expect(await tracker.getAttribute('aria-pressed')).toBe('false');
  // Without this click, the last check of the tracker would merely see the state from the start.
  await tracker.click();
  await page.getByRole('navigation').getByRole('link', { name: 'Betting' }).click();
  // Reading the attribute needs the element, so the video is still in the document here and has
  // only lost its source. Pressing Video at the end removes the element itself.
  await expect.poll(() => video(page).getAttribute('src')).toBeNull();
  await page.goBack();
  await expect.poll(() => plays(page)).toBe(true);
  expect(await tracker.getAttribute('aria-pressed')).toBe('false');
  await page.getByRole('button', { name: 'Video' }).click();
  await video(page).waitFor({ state: 'detached' });
});
