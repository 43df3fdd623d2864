/*
 * Groups matches by sport with their counts, and picks one sport's matches in display order. Both
 * sorts have tie-breakers, so the order doesn't hang on how the matches arrived.
 */
import { EsMatch } from '../es-match';

/** One sport on the favourites page. */
export interface FavoriteSportEntry {
  sport: string;
  /** Undefined for a sport that the sport list does not know; it comes last. */
  order: number | undefined;
  /** Number of matches. */
  results: number;
  open: 'minus';
}

const compareTexts = (one: string, other: string): number => Number(one > other) - Number(one < other);

export function sportsOf(
  matches: EsMatch[],
  orderOf: (sport: string) => number | undefined,
): FavoriteSportEntry[] {
  const counts = new Map<string, number>();
  for (const { sport } of matches) counts.set(sport, (counts.get(sport) ?? 0) + 1);
  return [...counts]
    .map(([sport, results]) => ({ sport, order: orderOf(sport), results, open: 'minus' as const }))
    .sort((one, other) => {
      // Two unknown sports are both Infinity, and their difference would be NaN; the equality
      // check comes first and orders them by code.
      const [first, second] = [one.order ?? Infinity, other.order ?? Infinity];
      return first === second ? compareTexts(one.sport, other.sport) : first - second;
    });
}

/**
 * The filter makes a new array, so sorting leaves the caller's list as it was.
 */
export const matchesOfSport = (matches: EsMatch[], sport: string): EsMatch[] =>
  matches
    .filter((match) => match.sport === sport)
    .sort(
      (one, other) =>
        one.kickOffTime - other.kickOffTime ||
        compareTexts(one.leagueToken, other.leagueToken) ||
        one.matchCode - other.matchCode,
    );
