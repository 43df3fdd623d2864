/*
 * Ranks the won tickets of a day and serves the lists as JSON, with a drawn picture for each
 * contest. An entry of `contests` brings its texts, its colour and a `valueOf`; `ranking` filters,
 * sorts and cuts the tickets of one day by it, and `ofEach` keys the resulting lists by contest
 * code. No ranking is stored: a request counts it afresh from `world.tickets` and the world's
 * clock. The running day is asked for with a `daysAgo` of 0, past ones from 1 up.
 */
import type {
  Contest,
  ContestRankList,
  ContestRankListMap,
  RankListItem,
} from '../../src/app/_pages/tickets/contest/contest';
import { Language, languageOf, Words, wordsIn } from '../language';
import { pageAddress } from '../outside/pages';
import { Document, PLATFORM, Refusal, Routes } from '../routing';
import { midnight } from '../tickets/days';
import { moneyOf } from '../tickets/money';
import { matchesOf, playOf, settledOdd, Ticket } from '../tickets/ticket';
import type { World } from '../world';

const DAY = 24 * 3_600_000;

/** The rounds of the contests are days, counted from here. */
const FIRST_ROUND = Date.UTC(2026, 0, 1);

/** How many of a past round have won a prize, and how many past rounds are told of. */
const PRIZES = 3;
const PAST_ROUNDS = 2;

interface Rules {
  name: Words;
  text: Words;
  /**
   * In degrees of `hsl()`; `draw` uses it twice, dark for the ground and lighter for the outline.
   */
  hue: number;
  /** What a won ticket is ranked by. */
  valueOf: (world: World, ticket: Ticket) => number;
}

const contests: Record<string, Rules> = {
  ODD: {
    name: ['Highest odd of the day', 'Najveća kvota dana'],
    text: ['The won ticket with the highest odd leads.', 'Vodi dobitni tiket sa najvećom kvotom.'],
    hue: 205,
    valueOf: (world, { slip }) => {
      // The odd is shared out over the combinations, so a ticket with a `maxOdd` of 12 in 3
      // combinations ranks at 4, behind a single one at 5.
      const money = moneyOf(playOf(slip, settledOdd(world)), world.configuration.parameter, Infinity);
      return money ? money.maxOdd / money.combinations : 0;
    },
  },
  WIN: {
    name: ['Highest win of the day', 'Najveći dobitak dana'],
    text: ['The ticket with the highest win leads.', 'Vodi tiket sa najvećim dobitkom.'],
    hue: 150,
    valueOf: (_, { payout }) => payout?.win ?? 0,
  },
};

/** The won tickets that were paid in on a day, best first; among equals the earlier one leads. */
function ranking(world: World, { valueOf }: Rules, daysAgo: number, count: number): ContestRankList {
  const now = world.clock.now();
  // The start belongs to the day and the end to the next one, so a ticket paid in at midnight
  // counts in one round only.
  const [start, end] = [midnight(now, -daysAgo), midnight(now, 1 - daysAgo)];
  // Rounding takes up a start that isn't a whole number of days after `FIRST_ROUND`: 47 hours are
  // 1.96 days, which become 2 and so round 3.
  const contestRound = 1 + Math.round((start - FIRST_ROUND) / DAY);
  // Tickets without a player drop out before the cut, so they take up no rank. Equal values still
  // get different ranks, since the rank is the place in the sorted list.
  const rankListItems = world.tickets.all
    .filter(({ state, payout, createdAt }) => {
      const hasWon = state === 'settled' && payout !== undefined && payout.win > 0;
      return hasWon && createdAt >= start && createdAt < end;
    })
    .flatMap((ticket) =>
      ticket.player ? { ticket, player: ticket.player, value: valueOf(world, ticket) } : [],
    )
    .sort((a, b) => b.value - a.value || a.ticket.createdAt - b.ticket.createdAt)
    .slice(0, count)
    .map(({ ticket, player, value }, place): RankListItem => ({
      rank: place + 1,
      contestRound,
      firstname: player.info.firstname,
      lastname: player.info.lastname,
      ticketAddress: player.info.location,
      rankValue1: value,
      payinTime: ticket.createdAt,
      ticketCode: ticket.code,
      ticketUuid: ticket.uuid,
      cnt: matchesOf(ticket.slip).length,
    }));
  return { contestRound: { contestRound, roundStartTime: start, roundEndTime: end }, rankListItems };
}

const ofEach = (listOf: (rules: Rules) => ContestRankList): ContestRankListMap =>
  Object.fromEntries(Object.entries(contests).map(([code, rules]) => [code, listOf(rules)]));

const PICTURES = `${PLATFORM}/contests`;

/** The name of a contest stands in its picture only. */
function draw({ name, text, hue }: Rules, language: Language): Document {
  return new Document(
    'image/svg+xml',
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 780 240" width="780" height="240"
      fill="#fff" font-family="sans-serif">
      <rect width="100%" height="100%" fill="hsl(${hue} 45% 22%)"/>
      <path d="M610 48h90v44a45 45 0 0 1-90 0zM610 62h-26a28 28 0 0 0 30 40M700 62h26a28 28 0 0 1-30 40M655 137v32M620 190h70"
        fill="none" stroke="hsl(${hue} 50% 55%)" stroke-width="8" stroke-linecap="round"/>
      <text x="32" y="118" font-size="40" font-weight="700">${wordsIn(language, name)}</text>
      <text x="32" y="160" font-size="24">${wordsIn(language, text)}</text>
    </svg>`,
  );
}

export const routes: Routes = {
  [`GET ${PLATFORM}/getContestList.json`]: ({ query }): Contest[] =>
    Object.keys(contests).map((code) => ({
      code,
      imageExternalUrl: `${PICTURES}/${code}/${languageOf(query.locale)}.svg`,
      templateExternalUrl: pageAddress('contests'),
      maxWinningCount: PRIZES * PAST_ROUNDS,
      maxRankCount: 10,
    })),

  // Yesterday's winners come first, then those of the day before. Ranks start at 1 again in each
  // round, so only the `contestRound` of an item tells the rounds apart.
  [`GET ${PLATFORM}/getContestWinnersMap.json`]: ({ world }): ContestRankListMap =>
    ofEach((rules) => ({
      rankListItems: Array.from({ length: PAST_ROUNDS }, (_, past) =>
        ranking(world, rules, past + 1, PRIZES),
      ).flatMap((round) => round.rankListItems ?? []),
    })),

  // A count that isn't a number, or is 0, becomes 10.
  [`GET ${PLATFORM}/getCurrentRankListMap/:count`]: ({ world, params }): ContestRankListMap =>
    ofEach((rules) => ranking(world, rules, 0, parseInt(params.count ?? '', 10) || 10)),

  // The language arrives with the `.svg` that `getContestList.json` puts at the end of the
  // address, so that is cut off first.
  [`GET ${PICTURES}/:code/:language`]: ({ params }) => {
    const rules = contests[params.code ?? ''];
    if (!rules) throw new Refusal(404, 'No such picture');
    return draw(rules, languageOf(params.language?.replace('.svg', '')));
  },
};
