import { UserInfo } from '../session/user-info';

type Headers = Record<string, string>;

/** Where the platform's broker publishes. */
export type Topic = readonly [exchange: string, routingKey: string];

export interface Subscription {
  id: string;
  topic: Topic;
}

export const destinationOf = ([exchange, routingKey]: Topic): string => `/exchange/${exchange}/${routingKey}`;

/** What every connection listens to from its start, in order. */
export function topicsOf(user: UserInfo | null): Topic[] {
  const topics: Topic[] = [
    ['ZORB_ALL', '#'],
    ['ZORB_CO_PARAMETER_ROOT', '#'],
    ['ZORB_CO_PARAMETER_GROUP', user?.group ?? ''],
    ['ZORB_CO_PARAMETER_LOCATION', user?.location ?? ''],
  ];
  if (user?.terminal) topics.push(['ZORB_CO_PARAMETER_TERMINAL', user.terminal]);
  if (user) topics.push(['ZORB_CO_PARAMETER_IUSER', user.uuid], ['ZORB_LIVE_USER', user.uuid]);
  return topics;
}

/** What every subscription of one connection says about the user; they share one queue. */
export const subscriptionHeaders = (user: UserInfo | null, language: string): Headers => ({
  lang: language,
  userUuid: user?.uuid ?? '',
  terminal: user?.terminal ?? '',
  location: user?.location ?? '',
  group: user?.group ?? '',
  version: 'v3',
  'x-queue-name': `stomp-wss-${user?.uuid ?? generateRandomString(10)}-${generateRandomString(5)}`,
});

/** Up to `length` digits and small letters. */
const generateRandomString = (length: number): string =>
  Math.random()
    .toString(36)
    .slice(2, 2 + length);
