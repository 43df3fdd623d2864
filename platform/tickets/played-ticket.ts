/*
 * Turns a ticket into the records that the client shows: a full one for its player, a public one,
 * and a short one for the history. The latter two start from the full record, so money and state
 * are worked out in one place. From there the path goes down through systems and matches to single
 * bets, with results and scores asked of the world at the time of the call. Nothing is kept here,
 * so the same ticket can give another record a moment later.
 */
import type {
  ITicket,
  MatchResults,
  PlayedTicketSummary,
  TicketStatusMatch,
  TicketStatusSystem,
} from '../../src/app/played-tickets/played-ticket';
import type { Language } from '../language';
import type { Pair } from '../offer/course';
import { isBonusDisabled, riskLevelOf } from '../offer/es-matches';
import type { Fixture } from '../offer/fixtures';
import { standingAt } from '../offer/standing';
import type { World } from '../world';
import { namesOf } from './bet-names';
import { moneyOf } from './money';
import { BetMatch, BetSystem, isLive, matchesOf, outcomeOf, playOf, Slip, Ticket } from './ticket';

/**
 * These belong to pTicketStatusSort, where 0 is an open ticket. The field status counts the other
 * way round: 1 for won and 2 for lost.
 */
const LOST = 1;
const WON = 2;
/** Won, and still to be collected at the counter. */
const TO_COLLECT = 4;

/** A match that has no result. What has happened to it takes the place of the score. */
const CALLED_OFF = 3;

/** A ticket as its player sees it. `slip` and `until` show what it was paid in as, or what it could become. */
export function recordOf(
  world: World,
  ticket: Ticket,
  {
    slip = ticket.slip,
    until,
    language = ticket.language,
  }: { slip?: Slip; until?: number; language?: Language } = {},
): ITicket {
  const { configuration, tickets } = world;
  // Infinity lifts the operator's limit on combinations, so a ticket that exists can still be
  // shown if that limit is lower by now. Null then only means that there is no combination at all.
  const money = moneyOf(playOf(slip), configuration.parameter, Infinity);
  if (!money) throw new Error(`Ticket ${ticket.code} has no combinations`);
  const { payout, state } = ticket;
  // The payout alone decides whether a ticket is open, not the results of its matches.
  const open = !payout;
  const win = payout?.win ?? 0;
  // The match that starts first gives the ticket its round; of two at the same time the earlier
  // one on the slip stays.
  const first = matchesOf(slip).reduce((one, other) =>
    other.fixture.kickOff < one.fixture.kickOff ? other : one,
  );
  // While the ticket is open this is the tax if everything wins, afterwards the tax really taken.
  const tax = open ? money.tax : payout.tax;
  return {
    uuid: ticket.uuid,
    code: ticket.code,
    round: first.fixture.round,
    bookCode: '1',
    ticketType: isLive(slip) ? 'JBET' : 'ZORB',
    status: open ? 0 : win > 0 ? 1 : 2,
    ticketStatus: open ? 0 : 1,
    pTicketStatusSort: open ? 0 : win === 0 ? LOST : ticket.purse === 'counter' ? TO_COLLECT : WON,
    freeBet: ticket.purse === 'freeBets',
    betBuilder: ticket.betBuilder,
    creationDate: ticket.createdAt,
    payIn: slip.stake,
    numOfCombinations: money.combinations,
    maxTotalOdd: money.maxOdd,
    minTotalOdd: money.minOdd,
    bonus: payout?.bonus ?? 0,
    minTotalBonus: money.bonus,
    maxTotalBonus: money.bonus,
    bonusToFreebet: configuration.parameter('BET_BONUS_TO_FREEBET') === true ? 1 : 0,
    win,
    winTax: payout?.tax ?? 0,
    possibleWin: open ? money.maxWin : 0,
    minTotalWin: money.minWin,
    maxTotalWin: money.maxWin,
    maxTotalWinTax: tax,
    payoutTax: payout?.tax ?? 0,
    proposedCashout: tickets.cashOuts.valueOf(ticket),
    prepaymentAllowed: tickets.cashOuts.isAllowed(ticket),
    prepayment: state === 'cashed out',
    prepaymentToken: ticket.token,
    ...(until === undefined ? {} : { authorizationChangeValidDueDate: until }),
    ticketStatusSystem: slip.systems.map((system) => systemRecord(world, system, language)),
  };
}

/** A ticket as everybody may see it. Only its player can cash it out. */
export function publicRecordOf(world: World, ticket: Ticket, language: Language): ITicket {
  const record = {
    ...recordOf(world, ticket, { language }),
    prepaymentAllowed: false,
    proposedCashout: null,
  };
  // The token goes with the cash-out, which is for the player alone. recordOf builds a new object
  // each time, so the ticket keeps its own.
  delete record.prepaymentToken;
  return record;
}

/** What the history lists of a ticket. */
export function summaryOf(world: World, ticket: Ticket): PlayedTicketSummary {
  // A win of 900 with a tax of 80 is listed as 820. A lost ticket lists maxTotalWin, because
  // possibleWin of the full record is 0 once a ticket is closed.
  const { uuid, code, creationDate, payIn, win, winTax, maxTotalWin, ...rest } = recordOf(world, ticket);
  const { ticketStatus, pTicketStatusSort, freeBet, betBuilder, ticketType, prepayment } = rest;
  return {
    uuid,
    code,
    creationDate,
    payIn,
    win,
    // Of a won ticket what it has paid, of any other what it can win, or could have.
    possibleWin: win ? win - (winTax ?? 0) : maxTotalWin,
    ticketStatus,
    pTicketStatusSort,
    freeBet,
    betBuilder,
    ticketType,
    prepayment,
  };
}

function systemRecord(world: World, { hits, matches }: BetSystem, language: Language): TicketStatusSystem {
  // Removed matches stay in the list, marked as deleted, but don't count in the caption: two of
  // four matches with one removed reads "2/3".
  const count = matches.filter(({ removed }) => !removed).length;
  return {
    caption: `${hits.join(', ')}/${count}`,
    ticketStatusMatch: matches.map((match) => matchRecord(world, match, language)),
  };
}

function matchRecord(
  world: World,
  { fixture, bets, removed }: BetMatch,
  language: Language,
): TicketStatusMatch {
  const { matchCode, home, away, league, sport, kickOff } = fixture;
  const ended = world.offer.hasEnded(fixture);
  // One live bet is enough to leave out the risk level of the league.
  const live = bets.some((bet) => bet.live);
  return {
    code: matchCode,
    status: ended ? (fixture.calledOff ? CALLED_OFF : 2) : 0,
    home: home.name,
    away: away.name,
    leagueName: league.name,
    sport,
    kickOffTime: kickOff,
    ticketPrintType: 0,
    ...(removed ? { deleted: true } : {}),
    ...(ended ? { results: resultText(world, fixture) } : {}),
    matchResults: matchResults(world, fixture, ended),
    ...(live ? {} : { leagueRiskLevel: riskLevelOf(fixture) }),
    leagueId: league.id,
    bonusDisabled: isBonusDisabled(fixture),
    ticketStatusTipType: bets.flatMap((bet) =>
      [bet, ...(bet.also ?? [])].map((pick) => {
        // A bet with further picks in also becomes one row for each pick. The pick's own fields
        // win for the code and the names, while the odd stays that of the whole bet, so the rows
        // of one bet mustn't be multiplied with each other.
        const played = { ...bet, ...pick };
        // Asked for the whole bet, so all its rows show the same status; null means not decided
        // yet and becomes 0.
        const outcome = outcomeOf(world, fixture, bet);
        return {
          code: played.tipType,
          tipTypeCode: played.tipType,
          live: bet.live,
          ...namesOf(fixture, played, language),
          odd: bet.odd,
          status: outcome === null ? 0 : { won: 1, void: 2, lost: -1 }[outcome],
          ...(sport === 'S' ? { scoreTypes: 'FT' } : {}),
        };
      }),
    ),
  };
}

const written = ([home, away]: Pair): string => `${home}:${away}`;

/** "2:1 (1:0)" with the first half, "2:0 (6:4, 6:3)" with the sets. */
function resultText({ offer }: World, { matchCode }: Fixture): string {
  const result = offer.result(matchCode);
  if (!result) return '';
  const { score, periods } = result;
  // Two periods that add up to the score are halves, and the second follows from the first: 2:1
  // from 1:0 and 1:1 is written "2:1 (1:0)". Sets of 6:4 and 6:3 add up to 19 and not to the 2 of
  // a 2:0, so both are written.
  const parts =
    periods.length === 2 && score[0] + score[1] === total(periods) ? periods.slice(0, 1) : periods;
  return `${written(score)} (${parts.map(written).join(', ')})`;
}

/**
 * Adds both sides together: 1:0 and 1:1 make 3.
 */
const total = (periods: Pair[]): number => periods.reduce((sum, [home, away]) => sum + home + away, 0);

function matchResults({ offer, clock }: World, fixture: Fixture, ended: boolean): MatchResults {
  // A match still ahead has only this status, without phase or score.
  if (offer.isAhead(fixture)) return { status: 'NOT_STARTED' };
  const { phase, scores, sets } = standingAt(fixture, offer.course(fixture), clock.now() - fixture.kickOff);
  // Sets count where the sport has them; otherwise the periods are added up, so 1:0 and 1:1 show
  // as 2:1.
  const [home, away] = sets ?? scores.reduce<Pair>(([h, a], part) => [h + part[0], a + part[1]], [0, 0]);
  // Stands in as 0:0 as long as no period has a score.
  const half = scores[0] ?? [0, 0];
  // For a match that was called off the reason itself, in capitals, is the status.
  return {
    status: ended ? (fixture.calledOff?.toUpperCase() ?? 'FINISHED') : 'LIVE',
    phase,
    currentScore: { h: home, a: away },
    ...(fixture.sport === 'S' ? { halfTime: { h: half[0], a: half[1] } } : {}),
  };
}
