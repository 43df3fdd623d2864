/*
 * Compares a ticket as it was paid in with the one the trader offers instead. The original's tips
 * go into a map by tip and match code, and the returned functions look up single tips in it, so a
 * view can ask about one tip at a time. The same functions, run over the whole changed ticket,
 * decide which text keys end up in the messages.
 */
import { ITicket, TicketStatusMatch, TicketStatusTipType } from './played-ticket';

type Tip = TicketStatusTipType;

/** What the trader would change about a ticket before it is taken. */
export interface TicketChanges {
  /** The tip as it was paid in; none where another one took its place. */
  paidIn: (tip: Tip, matchCode: number) => Tip | undefined;
  /**
   * Also true for a tip with an odd that has no counterpart in the original.
   */
  isOddChanged: (tip: Tip, matchCode: number) => boolean;
  /**
   * A missing line and a null one are equal, so a replacing tip without a line doesn't count here.
   */
  isSpecialChanged: (tip: Tip, matchCode: number) => boolean;
  isPayInChanged: boolean;
  /** Text keys of the kinds of change. */
  messages: string[];
}

/**
 * Stands in where there is nothing to compare. Here `paidIn` finds nothing and still no odd counts
 * as changed, unlike in the result of `changesBetween`.
 */
export const NO_CHANGES: TicketChanges = {
  paidIn: () => undefined,
  isOddChanged: () => false,
  isSpecialChanged: () => false,
  isPayInChanged: false,
  messages: [],
};

const matchesOf = (ticket: ITicket): TicketStatusMatch[] =>
  ticket.ticketStatusSystem.flatMap(({ ticketStatusMatch }) => ticketStatusMatch);
/**
 * A match taken out stays in the list with its `deleted` mark, so the plain length would not show
 * the difference.
 */
const numberOfMatches = (ticket: ITicket): number =>
  matchesOf(ticket).filter(({ deleted }) => !deleted).length;
/**
 * The match code is part of the key because the same pick can occur in several matches: 101-1 and
 * 101-2 are different tips.
 */
const keyOf = (tip: Tip, matchCode: number): string => `${tip.code}-${matchCode}`;
const specialOf = (tip: Tip | undefined): string | null => tip?.special ?? null;

export function changesBetween(original: ITicket, changed: ITicket): TicketChanges {
  const tips = new Map(
    matchesOf(original).flatMap(({ code, ticketStatusTipType }) =>
      ticketStatusTipType.map((tip) => [keyOf(tip, code), tip] as const),
    ),
  );
  const paidIn = (tip: Tip, matchCode: number): Tip | undefined => tips.get(keyOf(tip, matchCode));
  // A tip that took another one's place has no counterpart, and so counts as changed.
  const isOddChanged = (tip: Tip, matchCode: number): boolean => paidIn(tip, matchCode)?.odd !== tip.odd;
  const isSpecialChanged = (tip: Tip, matchCode: number): boolean =>
    specialOf(paidIn(tip, matchCode)) !== specialOf(tip);
  // A missing stake counts as 0, so missing against 0 is no change.
  const isPayInChanged = (original.payIn ?? 0) !== (changed.payIn ?? 0);
  // Walks the tips of the changed ticket, so a tip that exists only in the original is not noticed
  // here. A match that is gone shows in the number of matches instead.
  const isAnyTip = (isChanged: (tip: Tip, matchCode: number) => boolean): boolean =>
    matchesOf(changed).some(({ code, ticketStatusTipType }) =>
      ticketStatusTipType.some((tip) => isChanged(tip, code)),
    );

  // The order here is the order of the messages, whichever change was found.
  const kinds = [
    { label: 'ticket.authTicket.odd_change', isChanged: isAnyTip(isOddChanged) },
    { label: 'ticket.authTicket.special_change', isChanged: isAnyTip(isSpecialChanged) },
    { label: 'ticket.authTicket.payin_change', isChanged: isPayInChanged },
    {
      label: 'ticket.authTicket.match_size_change',
      isChanged: numberOfMatches(original) !== numberOfMatches(changed),
    },
  ];
  const messages = kinds.filter(({ isChanged }) => isChanged).map(({ label }) => label);
  return { paidIn, isOddChanged, isSpecialChanged, isPayInChanged, messages };
}
