/*
 * Checks over HTTP that commands change what clients hear, that behave takes the changes back, and
 * that an unknown field is refused. Both tests share one platform. The first takes the same
 * snapshot before, during and after steering and compares the answers by place.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { CommandName, steer } from './control';
import { Platform, startPlatform } from './server';

let platform: Platform;

// Port 0 lets the system pick a free port, and platform.origin then tells where to ask.
beforeAll(async () => {
  platform = await startPlatform({ port: 0, control: true });
});

afterAll(async () => {
  await platform.stop();
});

/** What a client hears of everything that tests can steer. */
async function answers(): Promise<unknown[]> {
  const paths = [
    '/zorb/parametersData.json',
    '/zorb/iParameters.json',
    '/zorb/isAllowedAccess.json',
    '/zorb/getLogo.json',
    '/restapi/offer/en/top/mob',
    '/restapi/offer/en/last_minute/mob?offset=5',
  ];
  const read = async (path: string) => {
    const reply = await fetch(platform.origin + path);
    return [reply.status, await reply.text()];
  };
  const { manualBetDisabled } = platform.world.feed.status;
  // Promise.all keeps the order of the paths, so an answer has the same place in each snapshot.
  return [...(await Promise.all(paths.map(read))), manualBetDisabled];
}

it('takes back whatever a test has steered', async () => {
  const { origin, world } = platform;
  const usual = await answers();
  await steer(origin, 'parameters', { BET_AUTHORIZATION_TIMEOUT: 1, B_USE_AUTOMATIC_PREPAYMENT: false });
  // A second change to the same parameter, so that taking back has two steps to undo.
  await steer(origin, 'parameters', { BET_AUTHORIZATION_TIMEOUT: null });
  await steer(origin, 'configure', { company: 'Other' });
  await steer(origin, 'restrict', { country: 'Nordmark' });
  await steer(origin, 'showLogo');
  await steer(origin, 'top', { count: 3 });
  await steer(origin, 'running', { count: 80 });
  await steer(origin, 'feed', { manualBetDisabled: true });
  await steer(origin, 'nextPayIn', { answer: 'trader' });
  await steer(origin, 'nextCashOut', { answer: 'refuse' });
  const steered = await answers();
  // Collects the answers that stayed the same; an empty list means that all seven changed.
  expect(steered.filter((answer, place) => JSON.stringify(answer) === JSON.stringify(usual[place]))).toEqual(
    [],
  );
  // Without a path this matches every path, so it has to wait until the comparison is done.
  await steer(origin, 'interfere', { status: 503 });
  expect(await answers()).toContainEqual([503, expect.any(String)]);

  await steer(origin, 'behave');
  expect(await answers()).toEqual(usual);
  // These plans don't show in the answers and are checked apart.
  expect([world.tickets.payIns.plans, world.tickets.cashOuts.plans]).toEqual([[], []]);
});

it('names the field that a command does not know', async () => {
  // The cast lets the misspelt field past the compiler, so that the platform's own check has to
  // refuse it.
  const untyped = steer as (origin: string, name: CommandName, details: object) => Promise<unknown>;
  await expect(untyped(platform.origin, 'interfere', { pth: '/zorb', status: 503 })).rejects.toThrow(
    'interfere has no field pth; its fields: path, status, delay, done',
  );
});
