import { formatDate } from '@angular/common';
import { ITicket, TicketStatusMatch } from '../../played-tickets/played-ticket';

/** Book, round and match code, and the type of score when the player only hears of that; joined by ",". */
export type MatchToken = string;

/** What is pushed to this device, by the day of the match. */
export type ResultMatchMap = ReadonlyMap<string, ReadonlySet<MatchToken>>;

export interface ResultTopic {
  /** "yyyy-MM-dd", as the device has it. */
  day: string;
  token: MatchToken;
}

const FULL_TIME = 'FT';

export const getDayString = (time: number): string => formatDate(time, 'yyyy-MM-dd', 'en-US');

const dayOf = ({ kickOffTime }: TicketStatusMatch): string => getDayString(kickOffTime ?? 0);

const createMatchToken = (
  { bookCode, round }: ITicket,
  { code }: TicketStatusMatch,
  scoreType?: string,
): MatchToken => [bookCode, round, code, ...(scoreType ? [scoreType] : [])].join(',');

/** The name under which the push service knows it. */
export function createTopicName(token: MatchToken): string {
  const parts = token.split(',');
  return [parts.length > 3 ? 'result_sc' : 'result', ...parts].join('_');
}

/** What the player's tips on the match go by. */
const getMatchScoreTypes = ({ ticketStatusTipType }: TicketStatusMatch): string[] => [
  ...new Set(ticketStatusTipType.flatMap(({ scoreTypes }) => scoreTypes?.split(',') ?? []).filter(Boolean)),
];

/** Whether its result is still to come. */
export const hasResultAhead = ({ status, matchResults }: TicketStatusMatch): boolean =>
  !status || matchResults.status === 'LIVE';

export const matchesIn = (ticket: ITicket): TicketStatusMatch[] =>
  ticket.ticketStatusSystem.flatMap(({ ticketStatusMatch }) => ticketStatusMatch);

const topicOf = (ticket: ITicket, match: TicketStatusMatch, scoreType?: string): ResultTopic => ({
  day: dayOf(match),
  token: createMatchToken(ticket, match, scoreType),
});

const scoresOf = (ticket: ITicket, match: TicketStatusMatch): ResultTopic[] =>
  getMatchScoreTypes(match).map((type) => topicOf(ticket, match, type));

/** All that can be pushed of a match. In football, another ticket may have asked for the score at full time. */
export const topicsOf = (ticket: ITicket, match: TicketStatusMatch): ResultTopic[] => [
  topicOf(ticket, match),
  ...(match.sport === 'S' ? [topicOf(ticket, match, FULL_TIME)] : []),
  ...scoresOf(ticket, match),
];

const isHeld = (held: ResultMatchMap, { day, token }: ResultTopic): boolean => !!held.get(day)?.has(token);

/** What is to be pushed of a match. In football, the score at full time is the result: one push is enough. */
export function wantedTopics(held: ResultMatchMap, ticket: ITicket, match: TicketStatusMatch): ResultTopic[] {
  const scores = scoresOf(ticket, match);
  const hasResult =
    match.sport === 'S' && isHeld(withTopics(held, scores), topicOf(ticket, match, FULL_TIME));
  return hasResult ? scores : [topicOf(ticket, match), ...scores];
}

export const isMatchSubscribed = (held: ResultMatchMap, ticket: ITicket, match: TicketStatusMatch): boolean =>
  topicsOf(ticket, match).some((topic) => isHeld(held, topic));

export function withTopics(held: ResultMatchMap, topics: readonly ResultTopic[]): ResultMatchMap {
  const next = new Map(held);
  for (const { day, token } of topics) next.set(day, new Set(next.get(day)).add(token));
  return next;
}

export function withoutTopics(held: ResultMatchMap, topics: readonly ResultTopic[]): ResultMatchMap {
  const isGone = (day: string, token: MatchToken): boolean =>
    topics.some((topic) => topic.day === day && topic.token === token);
  const days = [...held].map(
    ([day, tokens]) => [day, new Set([...tokens].filter((token) => !isGone(day, token)))] as const,
  );
  return new Map(days.filter(([, tokens]) => tokens.size > 0));
}

/** What belongs to the days before this one. */
export const topicsBefore = (held: ResultMatchMap, firstDay: string): ResultTopic[] =>
  [...held].flatMap(([day, tokens]) => (day < firstDay ? [...tokens].map((token) => ({ day, token })) : []));

/** As the device keeps it: "#2031-02-03;1,7,3105;1,7,3106,FT". */
export const convertMapToToken = (held: ResultMatchMap): string =>
  [...held].map(([day, tokens]) => `#${[day, ...tokens].join(';')}`).join('');

/** What is damaged counts as nothing. */
export function convertTokenToMap(stored: unknown): ResultMatchMap {
  const days = typeof stored === 'string' ? stored.split('#').slice(1) : [];
  return withTopics(
    new Map(),
    days.flatMap((text) => {
      const [day = '', ...tokens] = text.split(';');
      return tokens.filter(Boolean).map((token) => ({ day, token }));
    }),
  );
}
