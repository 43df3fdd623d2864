/** A game at the partner, with the number of its markets there. */
export interface KeroEvent {
  game_id: string;
  markets: number;
}

/** By the partner's sport code. */
export type KeroEventsMap = Partial<Record<string, KeroEvent[]>>;

/** What the partner needs to know of a running match. */
export interface KeroMatch {
  externalId?: string;
  kickOffTime?: number;
  home?: string;
  away?: string;
}

/** The partner's id of a match: what stands between the first and the second "_" of its outside id. */
export const gameIdOf = (externalId: string | undefined): string | undefined => externalId?.split('_')[1];

/** Sport codes of the partner by our own, from a text such as "S:soccer#T:tennis". */
export function readSportMap(text = ''): Map<string, string> {
  const pairs = text.split('#').map((pair) => pair.split(':').map((code) => code.trim()));
  return new Map(pairs.flatMap(([own, theirs]) => (own && theirs ? [[own, theirs]] : [])));
}
