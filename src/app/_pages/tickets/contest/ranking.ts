import { amountText } from '../../../core/texts/amount-text';
import { Contest, ContestRankListMap, RankListItem } from './contest';

type NumberField = 'contestRound' | 'rank';

/** The later round first, and in each the best. A contest that shows less than it has keeps the first received. */
export function winnersOf({ code, maxWinningCount }: Contest, winners: ContestRankListMap): RankListItem[] {
  const received = winners[code]?.rankListItems ?? [];
  const by = (field: NumberField) => (a: RankListItem, b: RankListItem) => a[field] - b[field];
  const [round, rank] = [by('contestRound'), by('rank')];
  return received.slice(0, maxWinningCount ?? undefined).sort((a, b) => round(b, a) || rank(a, b));
}

/** Already in order. */
export const rankedOf = ({ code, maxRankCount }: Contest, ranks: ContestRankListMap): RankListItem[] =>
  (ranks[code]?.rankListItems ?? []).slice(0, maxRankCount ?? undefined);

/** "Mira S." of "Port Halden": who played a ticket, as far as others may know. */
export function playerOf(
  { firstname, lastname, ticketAddress }: RankListItem,
  inTitleCase: boolean,
): { name: string; address: string } {
  const write = inTitleCase ? titleCase : (text: string) => text;
  const initial = lastname?.trim().charAt(0).toUpperCase();
  return {
    name: [write(firstname ?? ''), initial && `${initial}.`].filter(Boolean).join(' '),
    address: write(ticketAddress ?? ''),
  };
}

const FORMAT = { decimals: 2, decimalSeparator: '.', groupSeparator: ',', groupSize: 3 };

/** Not always money, so it is written the same everywhere. */
export const rankValueOf = ({ rankValue1 }: RankListItem): string => amountText(rankValue1 ?? 0, FORMAT);

const titleCase = (text: string): string =>
  text.toLowerCase().replace(/(^|\s)\S/g, (letter) => letter.toUpperCase());
