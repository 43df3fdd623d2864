/*
 * Decides whether a played ticket is offered for another round, and turns its matches into matches
 * of a new slip. Both exported functions get `now` from the caller and share one test of the
 * kick-off. The check reads a single system, while the copy goes through all of them, merges
 * matches by code and builds new objects, so the played ticket stays unchanged.
 */
import { ParameterHelper } from '../../core/config/parameter-helper';
import { ITicket, TicketStatusMatch, TicketStatusTipType } from '../../played-tickets/played-ticket';
import { TicketMatch, TicketTip } from './ticket';

/**
 * A kick-off exactly at `now` has not started yet, and neither has a match without a numeric time.
 */
const hasStarted = ({ kickOffTime }: TicketStatusMatch, now: number): boolean =>
  typeof kickOffTime === 'number' && kickOffTime < now;

/** Whether it makes sense to offer the ticket for another round. */
export function checkTicketForCopy(played: ITicket, now: number): boolean {
  if (played.ticketType === 'VBET') return false;
  // The first system that has matches speaks for the whole ticket.
  const matches = played.ticketStatusSystem.find(
    ({ ticketStatusMatch }) => ticketStatusMatch.length > 0,
  )?.ticketStatusMatch;
  if (!matches) return true;
  const [first] = matches;
  const isOver = first?.status === 2 && first.ticketStatusTipType[0]?.live === true;
  // One match still to come is enough: with kick-offs at 100 and 300 and `now` at 200, the ticket
  // is offered.
  return !played.betBuilder && !isOver && matches.some((match) => !hasStarted(match, now));
}

/** The matches of a played ticket that can be played again. A match in two systems is one. */
export function matchesToCopy({ round, ticketStatusSystem }: ITicket, now: number): TicketMatch[] {
  const matches = new Map<number, TicketMatch>();
  for (const played of ticketStatusSystem.flatMap(({ ticketStatusMatch }) => ticketStatusMatch)) {
    // `hasStarted` lets null through, so it needs its own check here.
    if (played.kickOffTime === null || hasStarted(played, now)) continue;
    // Starts from the tips already copied for this code. Tip 1 in one system and tips 1 and 2 in
    // another give one match with 1 and 2; for a repeated tip the later copy counts.
    const tips = new Map(matches.get(played.code)?.tipTypes.map((tip) => [tip.code, tip]));
    for (const tip of played.ticketStatusTipType) tips.set(tip.code, copiedTip(tip));
    if (tips.size > 0) matches.set(played.code, copiedMatch(played, round, [...tips.values()]));
  }
  return [...matches.values()];
}

const copiedMatch = (
  played: TicketStatusMatch,
  round: number | undefined,
  tipTypes: TicketTip[],
): TicketMatch => ({
  code: played.code,
  home: played.home,
  away: played.away,
  round,
  leagueName: played.leagueName,
  ticketPrintType: played.ticketPrintType,
  leagueRiskLevel: played.leagueRiskLevel,
  sport: played.sport,
  kickOffTime: played.kickOffTime,
  leagueId: played.leagueId,
  bonusDisabled: played.bonusDisabled === true,
  tipTypes,
  messages: [],
});

function copiedTip(played: TicketStatusTipType): TicketTip {
  const { caption, groupName } = played;
  const live = played.live === true;
  // Caption and group name of a live tip change places unless the parameter is exactly true; a
  // missing one swaps them too.
  const swapped = live && ParameterHelper.getParameterValue('USE_PREMATCH_TRANSLATIONS_FOR_LIVE') !== true;
  // A missing value, an empty one and the text "NULL" all become null here, but `handicapParam`
  // below gets the text back.
  const specialValue = played.special && played.special !== 'NULL' ? played.special : null;
  return {
    code: played.code,
    liveBetPickCode: live ? played.code : null,
    name: swapped ? groupName : caption,
    odd: played.odd,
    specialValue,
    tipTypeGroupId: null,
    tipTypeGroupName: swapped ? caption : groupName,
    specialBetValueType: played.specialBetValueType?.[0] ?? null,
    handicapParam: specialValue ?? 'NULL',
    handicapParamDisplay: specialValue,
    betPickCode: live ? played.liveTypeCode : played.tipTypeCode,
    betCode: played.liveBetCode,
    betPickGroupId: played.betPickGroupId,
    isLive: live,
    tipTypeCode: played.tipTypeCode,
  };
}
