import { escaped } from '../alerts/markup';
import { getMatchesAsArray, getMatchFromTicket, Ticket, TicketMatchMessage } from '../slip/ticket';

export interface PayinResponse {
  /** "ACCEPTED" and "AUTHORIZATION_REQUIRED", in any case of letters; all else is a refusal. */
  payInResponse?: string | null;
  /** For the user; may hold markup. */
  message?: string | null;
  messageCode?: number | null;
  messageParams?: readonly string[] | null;
  /** By match code. */
  transactionErrorMessages?: Partial<Record<string, readonly (TicketMatchMessage | null)[] | null>> | null;
  expressTicket?: boolean;
  ticket?: { code: string; uuid: string } | null;
}

/** The user can mend this one with a deposit. */
export const TOO_POOR = 10355;

/** An odd has changed; the slip can take the new one. */
const ODD_CHANGED = 1003;

/** These name a match by its code. */
const OF_MATCH = [10332, 10336, 10337, 10493];

/** Where the parameters of a message stand. */
const PARAMETER = { matchCode: 1, odd: 3, betPickCode: 4 };

export const outcomeOf = ({ payInResponse }: PayinResponse): 'placed' | 'deciding' | 'refused' => {
  const outcome = payInResponse?.toUpperCase();
  if (outcome === 'ACCEPTED') return 'placed';
  return outcome === 'AUTHORIZATION_REQUIRED' ? 'deciding' : 'refused';
};

export interface OddChange {
  matchCode: number;
  betPickCode: number;
  odd: number;
}

/** The new odd that a message offers, if it offers one. */
export function oddChangeOf({ messageCode, messageParams }: TicketMatchMessage): OddChange | null {
  const numberAt = (place: number): number => Number(messageParams?.[place] || NaN);
  const change = {
    matchCode: numberAt(PARAMETER.matchCode),
    betPickCode: numberAt(PARAMETER.betPickCode),
    odd: numberAt(PARAMETER.odd),
  };
  return messageCode === ODD_CHANGED && Object.values(change).every(Number.isFinite) ? change : null;
}

/** The platform's reason, with the teams in the place of a match code. */
export function refusalText({ message, messageCode, messageParams }: PayinResponse, ticket: Ticket): string {
  const code = messageParams?.[PARAMETER.matchCode];
  const match = code && OF_MATCH.includes(messageCode ?? 0) ? getMatchFromTicket(ticket, Number(code)) : null;
  const text = message ?? '';
  return match && code
    ? text.replace(code, () => escaped(`${match.home ?? ''} - ${match.away ?? ''}`))
    : text;
}

/** What the platform says of the matches of the slip; null when it says nothing of any of them. */
export function messagesPerMatch(
  { transactionErrorMessages }: PayinResponse,
  ticket: Ticket,
): Map<number, readonly TicketMatchMessage[]> | null {
  const messages = getMatchesAsArray(ticket).flatMap(({ code }) => {
    const ofMatch = withText(transactionErrorMessages?.[code]);
    return ofMatch.length > 0 ? [[code, ofMatch] as const] : [];
  });
  return messages.length > 0 ? new Map(messages) : null;
}

/** All messages about matches in one text, by match code. */
export const joinedMessages = ({ transactionErrorMessages }: PayinResponse): string =>
  Object.entries(transactionErrorMessages ?? {})
    .sort(([one], [other]) => Number(one) - Number(other))
    .flatMap(([, messages]) => withText(messages))
    .map(({ message }) => `<div>${message}</div>`)
    .join('');

const withText = (messages: readonly (TicketMatchMessage | null)[] | null = []): TicketMatchMessage[] =>
  (messages ?? []).flatMap((one) => (one?.message ? [one] : []));
