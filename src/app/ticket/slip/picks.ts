import { getMatchesAsArray, Ticket } from './ticket';

type SpecialValue = string | null | undefined;

/** What an odd button asks for: one pick of a match at one line. Live odds have pick codes of their own. */
export const pickKey = (
  kind: 'tip' | 'live',
  matchCode: number,
  code: number | null | undefined,
  specialValue: SpecialValue,
): string => [kind, matchCode, code, specialValue || 'NULL'].join('|');

/** Every pick on the slip, as a set that stays equal while only odds change. */
export const picksOf = (ticket: Ticket): ReadonlySet<string> =>
  new Set(
    getMatchesAsArray(ticket).flatMap(({ code: matchCode, tipTypes }) =>
      tipTypes.flatMap(({ code, liveBetPickCode, handicapParam }) => [
        pickKey('tip', matchCode, code, handicapParam),
        pickKey('live', matchCode, liveBetPickCode, handicapParam),
      ]),
    ),
  );

export const areSamePicks = (one: ReadonlySet<string>, other: ReadonlySet<string>): boolean =>
  one.size === other.size && [...one].every((pick) => other.has(pick));

/** The picks once an odd before the match has been tapped: another line of the same pick gives way to it. */
export function afterTap(picks: ReadonlySet<string>, pick: string): ReadonlySet<string> {
  const anyLine = [...pick.split('|', 3), ''].join('|');
  const others = [...picks].filter((other) => !other.startsWith(anyLine));
  return new Set(picks.has(pick) ? others : [...others, pick]);
}
