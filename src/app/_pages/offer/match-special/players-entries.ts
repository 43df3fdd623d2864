import { BetCatalogue } from '../../../offer/catalogue/bet-catalogue';
import { EsMatch } from '../../../offer/es-match';
import { LineChoice } from '../../../offer/markets/bet-lines.component';

/** Stands among the bet lines for the sub-matches of one sport. */
type PlayersCode = `players.${string}`;

/** Which bets of the match are shown: those of one bet line, or of sub-matches. */
export type LineCode = number | PlayersCode;

const codeOf = ({ sport }: EsMatch): PlayersCode => `players.${sport}`;

/** One entry for each sport of the sub-matches. */
export function playersEntries(
  subMatches: EsMatch[],
  names: BetCatalogue['customBetLineTranslationMap'],
): LineChoice<PlayersCode>[] {
  const bySport = new Map(
    subMatches.map((match) => [codeOf(match), { code: codeOf(match), name: names?.[match.sport] ?? 'Stat' }]),
  );
  return [...bySport.values()];
}

export const playersOf = (subMatches: EsMatch[], line: LineCode | null): EsMatch[] =>
  subMatches.filter((match) => codeOf(match) === line);
