import { ITicket, TicketStatusMatch, TicketStatusTipType } from './played-ticket';

type Tip = TicketStatusTipType;

/** What the trader would change about a ticket before it is taken. */
export interface TicketChanges {
  isOddChanged: (tip: Tip, matchCode: number) => boolean;
  isSpecialChanged: (tip: Tip, matchCode: number) => boolean;
  isPayInChanged: boolean;
  /** Text keys of the kinds of change. */
  messages: string[];
}

export const NO_CHANGES: TicketChanges = {
  isOddChanged: () => false,
  isSpecialChanged: () => false,
  isPayInChanged: false,
  messages: [],
};

const matchesOf = (ticket: ITicket): TicketStatusMatch[] =>
  ticket.ticketStatusSystem.flatMap(({ ticketStatusMatch }) => ticketStatusMatch);
const numberOfMatches = (ticket: ITicket): number =>
  matchesOf(ticket).filter(({ deleted }) => !deleted).length;
const keyOf = (tip: Tip, matchCode: number): string => `${tip.code}-${matchCode}`;
const specialOf = (tip: Tip | undefined): string | null => tip?.special ?? null;

export function changesBetween(paidIn: ITicket, changed: ITicket): TicketChanges {
  const tips = new Map(
    matchesOf(paidIn).flatMap(({ code, ticketStatusTipType }) =>
      ticketStatusTipType.map((tip) => [keyOf(tip, code), tip] as const),
    ),
  );
  // A tip that took another one's place has no counterpart, and so counts as changed.
  const isOddChanged = (tip: Tip, matchCode: number): boolean =>
    tips.get(keyOf(tip, matchCode))?.odd !== tip.odd;
  const isSpecialChanged = (tip: Tip, matchCode: number): boolean =>
    specialOf(tips.get(keyOf(tip, matchCode))) !== specialOf(tip);
  const isPayInChanged = (paidIn.payIn ?? 0) !== (changed.payIn ?? 0);
  const isAnyTip = (isChanged: (tip: Tip, matchCode: number) => boolean): boolean =>
    matchesOf(changed).some(({ code, ticketStatusTipType }) =>
      ticketStatusTipType.some((tip) => isChanged(tip, code)),
    );

  const kinds = [
    { label: 'ticket.authTicket.odd_change', isChanged: isAnyTip(isOddChanged) },
    { label: 'ticket.authTicket.special_change', isChanged: isAnyTip(isSpecialChanged) },
    { label: 'ticket.authTicket.payin_change', isChanged: isPayInChanged },
    {
      label: 'ticket.authTicket.match_size_change',
      isChanged: numberOfMatches(paidIn) !== numberOfMatches(changed),
    },
  ];
  const messages = kinds.filter(({ isChanged }) => isChanged).map(({ label }) => label);
  return { isOddChanged, isSpecialChanged, isPayInChanged, messages };
}
