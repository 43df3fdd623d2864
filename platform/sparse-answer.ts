import type { Player } from './people/accounts';

const isEmpty = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.keys(value).length === 0);

/**
 * What a player is sent. Some installations leave out what is false, 0 or empty, and one player gets everything that
 * way.
 */
export const answerFor = (player: Player | null | undefined, value: unknown): string =>
  JSON.stringify(value ?? null, player?.isSparse ? withoutEmpty : undefined);

function withoutEmpty(this: unknown, name: string, value: unknown): unknown {
  const isField = name !== '' && !Array.isArray(this);
  return isField && isEmpty(value) ? undefined : value;
}
