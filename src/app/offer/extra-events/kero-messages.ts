import { gameIdOf, KeroEvent, KeroEventsMap, KeroMatch } from './kero-records';

/** What the widget is told. Fields without a value are left out. */
export interface KeroConfig {
  partner_name?: string;
  token?: string;
  user?: string;
  lang?: string;
  currency?: string;
  game_id?: string;
  game_time?: number;
  team_home?: string;
  /** The partner's own name for it. */
  away_home?: string;
}

type Given<T> = { [Name in keyof T]: T[Name] | null };

/** The partner knows these currencies by other codes. */
const CURRENCIES: Partial<Record<string, string>> = { DIN: 'RSD', KM: 'BAM' };

export function keroConfig(player: Given<KeroConfig>, match?: KeroMatch): KeroConfig {
  const currency = player.currency?.toUpperCase() ?? '';
  return withoutGaps<KeroConfig>({
    ...player,
    currency: CURRENCIES[currency] ?? currency,
    game_id: gameIdOf(match?.externalId),
    game_time: match?.kickOffTime,
    team_home: match?.home,
    away_home: match?.away,
  });
}

export const withoutGaps = <T extends object>(fields: Given<T>): T =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== undefined && value !== null && value !== ''),
  ) as T;

/** The banner's news, of which nothing is certain but the names. Null when there is none. */
export function readEvents(detail: unknown): KeroEventsMap | null {
  if (!isRecord(detail)) return null;
  return Object.fromEntries(
    Object.entries(detail).map(([sport, events]) => [
      sport,
      Array.isArray(events) ? events.flatMap(readEvent) : [],
    ]),
  );
}

/** Its markets come as a list, or only their number. */
function readEvent(event: unknown): KeroEvent[] {
  if (!isRecord(event)) return [];
  const { game_id, markets } = event;
  if (typeof game_id !== 'string' && typeof game_id !== 'number') return [];
  const count = Array.isArray(markets) ? markets.length : Number(markets);
  return [{ game_id: String(game_id), markets: count || 0 }];
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
