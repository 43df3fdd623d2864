import { EsMatch } from '../es-match';

type Searched = Partial<Pick<EsMatch, 'matchCode' | 'leagueName' | 'home' | 'away'>>;

/** Whether the match code, or a word of the league's or a team's name, begins with the text. */
export function isMatchContainsQuery(match: Searched, query: string): boolean {
  const text = query.toLowerCase();
  if (Number(text) && String(match.matchCode).startsWith(text)) return true;
  return [match.leagueName, match.home, match.away].some((name) => {
    const lower = name?.toLowerCase() ?? '';
    return [lower, ...lower.replace('.', ' ').split(' ')].some((part) => part.startsWith(text));
  });
}

/** Whether the match code, or the league's or a team's name, has the text anywhere in it. */
export function isHeaderContainsQuery(match: Searched, query: string): boolean {
  const text = query.toLowerCase();
  if (Number(text) && String(match.matchCode).includes(text)) return true;
  return [match.leagueName, match.home, match.away].some((name) => name?.toLowerCase().includes(text));
}

/** What is left of a list once it holds only what begins with the text, and only favourites where their ids are given. */
export const narrowed = (
  matches: EsMatch[],
  query: string,
  favorites: ReadonlySet<number> | null,
): EsMatch[] =>
  matches.filter(
    (match) => (favorites?.has(match.id) ?? true) && (!query || isMatchContainsQuery(match, query)),
  );
