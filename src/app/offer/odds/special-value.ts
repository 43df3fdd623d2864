import { PlacedGroup } from '../catalogue/bet-pages';
import { BetMapEntry, EsMatch, MatchBetMap } from '../es-match';
import { getSpecValueFromSpecKey } from './name-template';

/** What the choice among the special values of a market needs to know of it. */
export type ChoosingGroup = Pick<PlacedGroup, 'tipTypes' | 'algType'>;
type TipTypes = Pick<PlacedGroup, 'tipTypes'>;

type Entry = BetMapEntry | null | undefined;

const hasOdd = (entry: Entry): entry is BetMapEntry => (entry?.ov ?? 0) > 0;
const isOpen = (entry: Entry): boolean => hasOdd(entry) && entry.s === 'U';

/** A row has room for one special value of a market: the one that the bet page's rule chooses. */
export function getPMSpecValue(betMap: MatchBetMap | null | undefined, group: ChoosingGroup): string | null {
  if (!betMap) return null;
  return group.algType === 'MIN'
    ? calculatePMMINspecValue(betMap, group)
    : calculatePMAVGspecValue(betMap, group);
}

/** The special value of flat odds, of which a market has one at most. */
export function flatSpecialValue({ params }: EsMatch, { handicapParam }: PlacedGroup): string | null {
  const value = handicapParam && params?.[handicapParam];
  return value === null || value === undefined || value === '' ? null : String(value);
}

/** The lowest special value at which any tip type is open. */
export function calculatePMMINspecValue(betMap: MatchBetMap, { tipTypes }: TipTypes): string | null {
  const [first] = tipTypes;
  if (first === undefined) return null;
  const candidates = Object.keys(betMap[first] ?? {}).filter((key) =>
    tipTypes.some((tipType) => isOpen(betMap[tipType]?.[key])),
  );
  const numberOf = (key: string) => Number(getSpecValueFromSpecKey(key) ?? 0);
  return candidates.length === 0
    ? null
    : candidates.reduce((lowest, key) => (numberOf(lowest) > numberOf(key) ? key : lowest));
}

/** The special value at which the odds of the first two tip types are closest. */
export function calculatePMAVGspecValue(betMap: MatchBetMap, { tipTypes }: TipTypes): string | null {
  const [first, second = first] = tipTypes;
  if (first === undefined || second === undefined) return null;
  const one = betMap[first];
  const other = betMap[second];
  if (!one || !other) {
    const keys = Object.keys(one ?? other ?? {});
    return keys.length === 1 ? (keys[0] ?? null) : null;
  }

  let smallest = 1000;
  let chosen: string | null = null;
  for (const [key, entry] of Object.entries(one)) {
    const opposite = other[key];
    if (!entry || !isOpen(entry) || !hasOdd(opposite)) continue;
    const difference = Math.abs(entry.ov - opposite.ov);
    if (difference < smallest) {
      smallest = difference;
      chosen = key;
    }
  }
  return chosen;
}

/** In the order of their numbers, "total=7.5" before "total=10.5"; what isn't a number in that of its text. */
export function compareSpecialValues(one: string, other: string): number {
  const others = other.split(/[=,]/);
  for (const [place, part] of one.split(/[=,]/).entries()) {
    const opposite = others[place] ?? '';
    if (part === opposite) continue;
    return Number(part) - Number(opposite) || (part < opposite ? -1 : 1);
  }
  return one.length - other.length;
}
