/*
 * Reprices a slip one tip at a time, each step working on the slip that the step before returned.
 * A live tip's odd can be looked up in the map of live bets.
 */
import { isPlayable } from '../../live/odds/live-helper.service';
import { DEFAULT_SPEC_VALUE, LiveBetMap } from '../../live/store/live-records';
import { withOdd } from './edits';
import { getMatchesAsArray, Ticket, TicketMatch, TicketTip, tipKeyOf } from './ticket';

/** The slip at the odds of this moment; 0 for what nobody can bet on. */
export const withOddsNow = (ticket: Ticket, oddOf: (match: TicketMatch, tip: TicketTip) => number): Ticket =>
  getMatchesAsArray(ticket)
    .flatMap((match) => match.tipTypes.map((tip) => ({ match, tip })))
    .reduce((left, { match, tip }) => withOdd(left, match.code, tipKeyOf(tip), oddOf(match, tip)), ticket);

export function liveOddOf(tip: TicketTip, betMap: LiveBetMap = new Map()): number {
  for (const lines of betMap.values()) {
    const odd = lines.get(tip.specialValue || DEFAULT_SPEC_VALUE);
    // Several bets can share a special value, so the pick code must match too. The first match
    // decides, even when it isn't playable.
    if (odd?.betPickCode === tipKeyOf(tip)) return isPlayable(odd) ? odd.value : 0;
  }
  return 0;
}
