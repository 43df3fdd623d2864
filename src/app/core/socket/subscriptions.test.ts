/*
 * Checks what a connection subscribes to, how its queue is named and how long a lost one waits.
 * The topics go through `topicsOf` and `destinationOf` together, so their order counts too.
 */
import { UserInfo } from '../session/user-info';
import { BackOff } from './back-off';
import { destinationOf, subscriptionHeaders, topicsOf } from './subscriptions';

/**
 * A null `terminal` adds no topic of its own.
 */
const player = { uuid: 'u-1', group: 'web', location: 'net', terminal: null } as UserInfo;

it.each([
  [
    'a visitor',
    null,
    ['ZORB_ALL/#', 'ZORB_CO_PARAMETER_ROOT/#', 'ZORB_CO_PARAMETER_GROUP/', 'ZORB_CO_PARAMETER_LOCATION/'],
  ],
  [
    'a player without a terminal',
    player,
    [
      'ZORB_ALL/#',
      'ZORB_CO_PARAMETER_ROOT/#',
      'ZORB_CO_PARAMETER_GROUP/web',
      'ZORB_CO_PARAMETER_LOCATION/net',
      'ZORB_CO_PARAMETER_IUSER/u-1',
      'ZORB_LIVE_USER/u-1',
    ],
  ],
])('subscribes %s', (_who, user, expected) => {
  expect(topicsOf(user).map(destinationOf)).toEqual(expected.map((topic) => `/exchange/${topic}`));
});

it('names a queue of its own for each connection', () => {
  const queue = (user: UserInfo | null) => subscriptionHeaders(user, 'en')['x-queue-name'];
  expect(queue(player)).toMatch(/^stomp-wss-u-1-[0-9a-z]{1,5}$/);
  expect(queue(null)).toMatch(/^stomp-wss-[0-9a-z]{1,10}-[0-9a-z]{1,5}$/);
  // Only the random ending differs between two calls for one player.
  expect(queue(player)).not.toBe(queue(player));
});

it('waits longer after every failure in a row', () => {
  const backOff = new BackOff();
  const waits = () => Array.from({ length: 7 }, () => backOff.next() / 1000);
  // Each wait is the sum of the two before it, from 1 and 1; 13 is past the limit of 12, so it
  // repeats.
  expect(waits()).toEqual([2, 3, 5, 8, 13, 13, 13]);
  backOff.reset();
  expect(backOff.next()).toBe(2000);
});
