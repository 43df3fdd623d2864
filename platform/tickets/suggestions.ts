/*
 * Answers the request for ticket templates with one unplayed ticket for each idea. The football
 * matches ahead are sorted by the odd of the idea's tip, and the first few make up a ticket that
 * has to win on all of them. `recordOf` gives it the shape of a played one; this code stores none
 * of them.
 */
import type { TicketSuggestion } from '../../src/app/ticket/suggestions/ticket-suggestions.service';
import { Language, languageOf } from '../language';
import type { Fixture } from '../offer/fixtures';
import { footballAhead } from '../offer/football-ahead';
import { PLATFORM, Routes } from '../routing';
import type { World } from '../world';
import { recordOf } from './played-ticket';
import type { Ticket } from './ticket';

const AMONG = 12;

interface Idea {
  type: string;
  tipType: number;
  matches: number;
  /** 1 for the lowest odds, -1 for the highest. */
  order: 1 | -1;
}

/**
 * With an order of -1, odds of 2, 5 and 7 sort as 7, 5, 2, and SURPRISE takes 7 and 5.
 */
const ideas: Idea[] = [
  { type: 'FAVOURITES', tipType: 101, matches: 3, order: 1 },
  { type: 'GOALS', tipType: 401, matches: 4, order: 1 },
  { type: 'SURPRISE', tipType: 103, matches: 2, order: -1 },
];

/** A ready-made ticket on what is offered now. Nobody has played it. */
function suggestionOf(
  world: World,
  { type, tipType, matches, order }: Idea,
  language: Language,
): TicketSuggestion {
  // An odd of 0 stands for a tip that isn't offered, and `filter` drops those matches. The cut to
  // AMONG comes first, so fewer than `matches` may be left.
  const oddOf = ({ matchCode }: Fixture): number => world.offer.odd(matchCode, tipType) ?? 0;
  const chosen = footballAhead(world)
    .slice(0, AMONG)
    .filter(oddOf)
    .sort((one, other) => order * (oddOf(one) - oddOf(other)))
    .slice(0, matches)
    .map((fixture) => ({ fixture, bets: [{ tipType, value: 'NULL', odd: oddOf(fixture), live: false }] }));
  const ticket: Ticket = {
    uuid: '',
    code: '',
    pin: '',
    player: null,
    purse: 'counter',
    language,
    createdAt: world.clock.now(),
    betBuilder: false,
    token: '',
    giftUuid: null,
    slip: { stake: 1, systems: [{ hits: [chosen.length], matches: chosen }] },
    state: 'open',
  };
  const record = recordOf(world, ticket);
  return { type, ticket: { ...record, maxTotalOdd: Number(record.maxTotalOdd?.toFixed(2)) } };
}

export const routes: Routes = {
  [`GET ${PLATFORM}/getTicketTemplates.json`]: ({ world, query }): TicketSuggestion[] =>
    ideas.map((idea) => suggestionOf(world, idea, languageOf(query.locale))),
};
