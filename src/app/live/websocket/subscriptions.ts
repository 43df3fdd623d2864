import { UserInfo } from '../../core/session/user-info';

type Headers = Record<string, string>;

export interface Subscription {
  id: string;
  destination: string;
}

const exchange = (name: string, routingKey: string): string => `/exchange/${name}/${routingKey}`;

/** What every connection listens to, in order. */
export function liveSubscriptions(
  user: UserInfo | null,
  jackpots: readonly (number | string)[],
): Subscription[] {
  const destinations = [
    exchange('ZORB_ALL', '#'),
    exchange('ZORB_CO_PARAMETER_ROOT', '#'),
    exchange('ZORB_CO_PARAMETER_GROUP', user?.group ?? ''),
    exchange('ZORB_CO_PARAMETER_LOCATION', user?.location ?? ''),
  ];
  if (user?.terminal) destinations.push(exchange('ZORB_CO_PARAMETER_TERMINAL', user.terminal));
  if (user) {
    destinations.push(exchange('ZORB_CO_PARAMETER_IUSER', user.uuid), exchange('ZORB_LIVE_USER', user.uuid));
  }
  destinations.push(...jackpots.map((jackpot) => exchange('ZORB_JACKPOT', String(jackpot))));
  return destinations.map((destination, index) => ({ id: `sub-${index}`, destination }));
}

/** What the results page listens to as well. */
export const resultSubscriptions = (language: string): Subscription[] => [
  { id: 'sub-official', destination: exchange('ZORB_OFFICIAL_RESULTS', `?.${language}`) },
  { id: 'sub-es', destination: exchange('ZORB_ES_RESULTS', '?') },
];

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
