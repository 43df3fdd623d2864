import { EsMatch } from '../es-match';

/** Whether the match code, or a word of the league's or a team's name, begins with the text. */
export function isMatchContainsQuery(
  match: Partial<Pick<EsMatch, 'matchCode' | 'leagueName' | 'home' | 'away'>>,
  query: string,
): boolean {
  const text = query.toLowerCase();
  if (Number(text) && String(match.matchCode).startsWith(text)) return true;
  return [match.leagueName, match.home, match.away].some((name) => {
    const lower = name?.toLowerCase() ?? '';
    return [lower, ...lower.replace('.', ' ').split(' ')].some((part) => part.startsWith(text));
  });
}
