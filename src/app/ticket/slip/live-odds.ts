import { DEFAULT_SPEC_VALUE, LiveBetMap, LiveTipUpdate } from '../../live/store/live-records';
import { withOdd } from './edits';
import { getMatchesAsArray, getMatchFromTicket, getTip, Ticket, TicketTip, tipKeyOf } from './ticket';

/** The slip after one change of a live odd. */
export function updateNewLiveTipOnTicket(ticket: Ticket, update: LiveTipUpdate): Ticket {
  const { matchCode, betPickCode, oddValue, specialValue } = update;
  const tip = getTip(getMatchFromTicket(ticket, matchCode), betPickCode);
  const isOtherLine = specialValue && specialValue !== tip?.specialValue;
  return tip?.isLive && !isOtherLine ? withOdd(ticket, matchCode, betPickCode, oddValue) : ticket;
}

/** The slip with all its live odds as the live store has them; a pick that is gone is locked. */
export const withLiveOdds = (
  ticket: Ticket,
  betMapOf: (matchCode: number) => LiveBetMap | undefined,
): Ticket =>
  getMatchesAsArray(ticket)
    .flatMap(({ code, tipTypes }) => tipTypes.filter(({ isLive }) => isLive).map((tip) => ({ code, tip })))
    .reduce((left, { code, tip }) => withOdd(left, code, tipKeyOf(tip), oddOf(tip, betMapOf(code))), ticket);

function oddOf(tip: TicketTip, betMap: LiveBetMap = new Map()): number {
  for (const lines of betMap.values()) {
    const odd = lines.get(tip.specialValue || DEFAULT_SPEC_VALUE);
    if (odd?.betPickCode === tipKeyOf(tip)) return odd.value;
  }
  return 0;
}
