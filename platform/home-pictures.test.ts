/*
 * Checks that the home page swaps a promoted match once it has kicked off, and sends a single
 * message about it.
 */
import { expect, it } from 'vitest';
import { World } from './world';

it('replaces a promoted match that has kicked off, and tells the clients', () => {
  const world = new World();
  world.stop();
  const told: string[] = [];
  world.broker.publish = (_exchange, _key, command) => void told.push(command);
  const matches = () =>
    world.images.home.entries('M', 'en').flatMap(({ iImage }) => Number(iImage.matchId ?? []) || []);

  // Reading the entries refreshes them too. The first choice of matches has none before it, so
  // nobody is told.
  const [first = 0, second = 0] = matches();
  expect(matches()).toEqual([first, second]);
  expect(told).toEqual([]);
  const kickOff = world.offer.fixture({ id: first })?.kickOff ?? 0;
  world.clock.jump(kickOff - world.clock.now() + 1);
  world.images.home.refresh();
  expect(told).toEqual(['RELOAD_IMAGES']);
  expect(matches()).toHaveLength(2);
  expect(matches()).not.toContain(first);
});
