/*
 * Binds the ticket paths to the world's services: paying in, looking a ticket up, answering the
 * trader, cashing out and paging through the past. The handlers turn form and query text into
 * typed values and find the ticket; `payIns`, `trader` and `cashOuts` do the work. Who asks
 * decides what a lookup by uuid shows: players get the full record of their own tickets, others
 * the public one once a ticket is placed.
 */
import type { ITicket, MissingTicket, PlayedTicketsReply } from '../../src/app/played-tickets/played-ticket';
import type { TicketStatusReply } from '../../src/app/_pages/tickets/ticket-status/ticket-status.service';
import type { Player } from '../people/accounts';
import { Language, languageOf } from '../language';
import { endOfRound } from '../offer/fixtures';
import { Call, forPlayer, PLATFORM, Refusal, Routes } from '../routing';
import { daysOfMonth } from './days';
import { say } from './messages';
import { publicRecordOf, recordOf, summaryOf } from './played-ticket';
import { isPlaced, Ticket } from './ticket';

const DAY = 24 * 3_600_000;
const PER_PAGE = 20;

type Form = Partial<Record<string, string>>;

const formOf = ({ body }: Call): Form => body ?? {};

const localeOf = ({ query }: Call): Language => languageOf(query.locale);

const MISSING: MissingTicket = { creationDate: null };

/** A ticket that has been taken in, of the player who asks for it. */
function ownTicket({ world }: Call, player: Player, uuid = ''): Ticket | null {
  // The `:uuid` part of a path catches the `.json` ending as well; a uuid without it stays as it
  // is.
  const ticket = world.tickets.find(uuid.replace(/\.json$/, ''));
  // A refused ticket counts as none, while one that is waiting or changed is still its player's to
  // see.
  return ticket?.player === player && ticket.state !== 'refused' ? ticket : null;
}

/** Once a ticket plays, everybody may see it who knows its uuid. */
function ticketFor(call: Call): ITicket | MissingTicket {
  const { world, player, params } = call;
  const uuid = params.uuid?.replace(/\.json$/, '') ?? '';
  const own = player && ownTicket(call, player, uuid);
  if (own) return recordOf(world, own, { language: localeOf(call) });
  const ticket = world.tickets.find(uuid) ?? world.tickets.all.find((one) => one.uuid === uuid);
  // A waiting ticket gives a signed-in stranger MISSING and a visitor the 401. Players who ask for
  // their own refused ticket end at MISSING too, since `ownTicket` passes it over.
  if (ticket && isPlaced(ticket)) return publicRecordOf(world, ticket, localeOf(call));
  // Its player may have lost the session, and must not read that there is no such ticket.
  if (ticket && !player) throw new Refusal(401, 'Not signed in');
  return MISSING;
}

function demanded(ticket: Ticket | null | undefined): Ticket {
  if (!ticket) throw new Refusal(404, 'No such ticket');
  return ticket;
}

/**
 * Ordinary slips arrive in `tjson` and those of a bet builder in `bbt`, so a missing `tjson` marks
 * the latter. Form values are text, and the text 'false' would count as true, hence the
 * comparisons with 'true'.
 */
const payIn = (call: Call, express: boolean): unknown => {
  const { tjson, bbt, c, freeBet } = formOf(call);
  return call.world.tickets.payIns.take({
    player: call.player,
    posted: tjson ?? bbt ?? '',
    betBuilder: tjson === undefined,
    takesChanges: c === 'true',
    freeBet: freeBet === 'true',
    express,
    language: localeOf(call),
  });
};

const answerOffer = (accepts: boolean): Routes[keyof Routes] =>
  forPlayer((call) =>
    call.world.tickets.cashOuts.answerOffer(call.player, formOf(call).uuid ?? '', accepts, localeOf(call)),
  );

/** One page of a player's tickets; `view` tells won, lost and open ones apart. */
function history(
  { world, player }: Call & { player: Player },
  [from, until]: [number, number],
  view: string,
  start: number,
): PlayedTicketsReply {
  // A view that isn't listed, such as 'ALL', gives undefined and lets every ticket through.
  const shown: Partial<Record<string, number>> = { OPEN: 0, LOST: 1, WINNING: 2 };
  const all = world.past
    .ticketsOf(player)
    .filter(({ state, createdAt }) => state !== 'refused' && createdAt >= from && createdAt < until)
    .toReversed();
  // No payout means open, a payout with a win of 0 lost, and one above 0 won, whatever `state`
  // says.
  const stateOf = ({ payout }: Ticket): number => (payout ? (payout.win > 0 ? 2 : 1) : 0);
  const found = all.filter((ticket) => shown[view] === undefined || stateOf(ticket) === shown[view]);
  // `start` is an offset and not an id. With 45 tickets found and a start of 20, the page shows
  // the 21st to the 40th, with a next page at '40' and a previous one at '0'.
  return {
    tickets: found.slice(start, start + PER_PAGE).map((ticket) => summaryOf(world, ticket)),
    hasNext: start + PER_PAGE < found.length,
    hasPrevious: start > 0,
    startIdPrevious: String(Math.max(0, start - PER_PAGE)),
    startIdNext: String(start + PER_PAGE),
  };
}

/** "today", "yesterday" or the last thirty days. */
function daysOf(now: number, day: unknown): [from: number, until: number] {
  const midnight = new Date(now).setHours(0, 0, 0, 0);
  if (day === 'today') return [midnight, Infinity];
  // `until` is exclusive, so a ticket made at midnight belongs to today alone.
  if (day === 'yesterday') return [midnight - DAY, midnight];
  return [midnight - 30 * DAY, Infinity];
}

export const routes: Routes = {
  [`POST ${PLATFORM}/saveTicketForUser.json`]: (call) => payIn(call, false),
  [`POST ${PLATFORM}/saveTicketAsyncBet.json`]: (call) => payIn(call, true),

  [`GET ${PLATFORM}/profile/getTicketByUuid/:uuid`]: (call) => ({ ITicket: ticketFor(call) }),

  [`GET ${PLATFORM}/ticketsStatus/:pin/:code`]: (call): TicketStatusReply => {
    const { code = '', pin = '' } = call.params;
    const ticket = call.world.tickets.findPrinted(code.replace(/\.json$/, ''), pin);
    const language = localeOf(call);
    return ticket
      ? { status: 'OK', msg: '', ticket: publicRecordOf(call.world, ticket, language) }
      : { status: 'ERROR', msg: say(language, 'notFound') };
  },

  [`GET ${PLATFORM}/profile/getTicketAuthByUuid/:uuid`]: forPlayer((call): { ITicketList: ITicket[] } => {
    const ticket = demanded(ownTicket(call, call.player, call.params.uuid));
    // Two records go out: the slip as paid in, then the one the trader would take. `paidIn` may be
    // unset, and `slip` then stands in for it; without a `change` the spread below adds nothing.
    const { slip, paidIn = slip, change } = ticket;
    const language = localeOf(call);
    return {
      ITicketList: [
        recordOf(call.world, ticket, { slip: paidIn, language }),
        recordOf(call.world, ticket, { ...change, language }),
      ],
    };
  }),

  [`POST ${PLATFORM}/profile/acceptOrRejectChangedRequestByUuid.html`]: forPlayer((call) => {
    const { uuid, accept } = formOf(call);
    return call.world.tickets.trader.answerChange(
      demanded(ownTicket(call, call.player, uuid)),
      accept === 'true',
    );
  }),

  [`POST ${PLATFORM}/profile/authoriseTicket.html`]: forPlayer((call) => {
    const { code, auth } = formOf(call);
    // The search covers this player's tickets alone, so someone else's code ends in the 404.
    const ticket = call.world.tickets.of(call.player).find((one) => one.code === code);
    return call.world.tickets.trader.answerChange(demanded(ticket), auth === 'true');
  }),

  [`GET ${PLATFORM}/ticket/getTranslatedXTicketByUuid.json`]: (call): ITicket | MissingTicket => {
    const ticket = call.world.tickets.find(call.query.uuid ?? '');
    // Needs no sign-in, as a counter ticket has no player; a ticket paid in another way reads as
    // missing.
    return ticket?.purse === 'counter' ? recordOf(call.world, ticket, { language: localeOf(call) }) : MISSING;
  },

  [`GET ${PLATFORM}/getCurrentRound.json`]: ({ world }) => ({ toDate: endOfRound(world.clock.now()) }),

  [`POST ${PLATFORM}/ticket/submitPrePayoutRequest.json`]: forPlayer((call) => {
    const { tuuid = '', requestUuid = '', cashoutValue, token = '' } = formOf(call);
    return call.world.tickets.cashOuts.request(call.player, {
      ticketUuid: tuuid,
      requestUuid,
      value: Number(cashoutValue),
      token,
      language: localeOf(call),
    });
  }),
  [`POST ${PLATFORM}/ticket/acceptPrepayment.json`]: answerOffer(true),
  [`POST ${PLATFORM}/ticket/rejectPrepayment.json`]: answerOffer(false),

  [`POST ${PLATFORM}/profile/ticketsHistory.json`]: forPlayer((call) => {
    const {
      day,
      month,
      ticketHistoryView = 'ALL',
      startId = 0,
    } = (call.body ?? {}) as {
      day?: string | null;
      /** The year and two digits of the month. */
      month?: number;
      ticketHistoryView?: string;
      startId?: string | number;
    };
    // A month wins over a day; with neither, the last thirty days are shown.
    const days = month ? daysOfMonth(month) : daysOf(call.world.clock.now(), day);
    return history(call, days, ticketHistoryView, Number(startId));
  }),

  [`POST ${PLATFORM}/profile/ticketsShort.html`]: forPlayer((call) => {
    const { today, yesterday, won, loss, active, page = '1' } = formOf(call);
    // Any non-empty text counts as set, and `won` goes before `loss` and `active`.
    const view = won ? 'WINNING' : loss ? 'LOST' : active ? 'OPEN' : 'ALL';
    const days = daysOf(call.world.clock.now(), today ?? yesterday);
    // Page 1 starts at 0 and page 3 at 40.
    return history(call, days, view, (Number(page) - 1) * PER_PAGE);
  }),
};
