/*
 * Builds the score texts for a match of a played ticket, from what came with the ticket or from a
 * live record. Both ways write the score as home:away and share `footballScore`, which lets the
 * phase decide whether the first half is added or nothing is shown at all. The player's score is
 * looked up separately, by score type. A missing score becomes an empty text for a match and null
 * for a player.
 */
import { LiveResult } from '../../live/store/live-records';
import { SideScores, TicketStatusMatch } from '../played-ticket';

/**
 * In these phases the football score stands alone; in the `LATER` ones the first half follows in
 * brackets, as in 2:1 (1:0).
 */
const FIRST_HALF = ['FIRST_HALF', 'PAUSE'];
const LATER = ['SECOND_HALF', 'HALF_TIME', 'EXTRATIME'];

const withPart = (score: string, part: string | null): string => (part ? `${score} (${part})` : score);
const written = (score: SideScores | undefined): string | null => (score ? `${score.h}:${score.a}` : null);

export const isRunning = ({ matchResults }: TicketStatusMatch): boolean => matchResults.status === 'LIVE';

/** Whether the ticket still follows the match live. */
export const isUndecided = ({ status }: TicketStatusMatch): boolean => ![2, 3, 4, 5].includes(status ?? 0);

/** The score that came with the ticket, or a text key that says what happened instead. */
export function ticketScore(match: TicketStatusMatch): string {
  const { status, sport, matchResults, results } = match;
  if (status === 2) return results ?? '';
  if ([3, 4, 5].includes(status ?? 0)) return `match_status.${matchResults.status}`;
  // Statuses 2 to 5 have been dealt with above. Of the rest, 1 and 7 show a score in any case,
  // while others, such as 0 or none, need a match that is live.
  if (status !== 1 && status !== 7 && !isRunning(match)) return '';
  const { phase = '', halfTime } = matchResults;
  const score = written(matchResults.currentScore);
  if (score === null) return '';
  return sport === 'S' ? footballScore(phase, score, written(halfTime)) : score;
}

/** The score of the live offer. */
export function liveScore(sport: string, { phase = '', homeStat, awayStat }: LiveResult): string {
  // Both sides must be there, or half a score would appear. The comparison is with undefined
  // because 0 is a real score: 0 and 0 give 0:0.
  const statistic = (name: string): string | null => {
    const [home, away] = [homeStat?.[name], awayStat?.[name]];
    return home === undefined || away === undefined ? null : `${home}:${away}`;
  };
  const score = statistic('CURRENT_SCORE');
  if (score === null) return '';
  if (sport === 'T' || sport === 'V') return withPart(score, statistic('CURRENT_PERIOD_SCORE'));
  return sport === 'S' ? footballScore(phase, score, statistic('FIRST_HALF')) : score;
}

/**
 * A phase in neither list, such as PENALTIES or END, gives an empty text even though a score is
 * known.
 */
function footballScore(phase: string, score: string, firstHalf: string | null): string {
  if (FIRST_HALF.includes(phase)) return score;
  return LATER.includes(phase) ? withPart(score, firstHalf) : '';
}

/**
 * Stands in when the caller passes no list or undefined.
 */
const R_SCORES = 'PL3,PLA,PLB,PLIP,PLP,PLR,PLS,PLPQ,PLRQ,PLIN';

/** What a player has scored, for a tip on him. `shownTypes` is the installation's own list of score types. */
export function playerScore(
  { matchResults }: TicketStatusMatch,
  scoreType: string | null | undefined,
  shownTypes = R_SCORES,
): string | null {
  // The type must equal one whole entry: 'PL3,PLA' is no match for the list 'PL3,PLA', and a blank
  // after a comma would count as part of the entry.
  if (!scoreType || !shownTypes.split(',').includes(scoreType)) return null;
  const scores = matchResults.rResult?.scoreList.filter((score) => score.scoreType === scoreType) ?? [];
  // The last entry of the type wins, so 4 followed by 5 gives "5". Zero gives null, as does a type
  // without entries.
  return scores.at(-1)?.ih ? String(scores.at(-1)?.ih) : null;
}
