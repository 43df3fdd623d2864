/*
 * Keeps a ticket for what is played with certain outside providers and shows it again in the shape
 * of that provider's own record. `write` stores a ticket under a new id, and `recordOf` gives its
 * record only to the player who holds it and only for the providers that a route names. Most
 * routes know the player by session. The one for "NS7" is called from another site, so it wants
 * the key that `getLuckySixKey.json` hands out, and a uuid.
 */
import { randomBytes } from 'node:crypto';
import type { IcParams } from '../../../src/app/core/config/app-config';
import { partnerOrigin } from '../../outside/partners';
import type { Player } from '../../people/accounts';
import { Call, forPlayer, PLATFORM, Refusal, Routes } from '../../routing';
import type { Game } from '../casino-games';

/** The service where "NS7" itself tells of its tickets. */
const NS7_TICKETS = '/outside/ns7-tickets';

/**
 * `at` is in milliseconds. `win` is 0 for a lost ticket, and the records derive the status from
 * that alone.
 */
interface ProviderTicket {
  id: string;
  player: Player;
  game: Game;
  stake: number;
  win: number;
  at: number;
}

const pad = (value: number): string => String(value).padStart(2, '0');

/** "2026-09-21 18:12:05" */
function written(at: number, between = ' '): string {
  // These parts are in the time zone of the process, so the same `at` reads differently on a
  // machine set to another zone.
  const time = new Date(at);
  const day = [time.getFullYear(), pad(time.getMonth() + 1), pad(time.getDate())].join('-');
  return day + between + [time.getHours(), time.getMinutes(), time.getSeconds()].map(pad).join(':');
}

/** What each provider's record of a ticket looks like. */
const records: Partial<Record<string, (ticket: ProviderTicket) => unknown>> = {
  // Amounts are text with two decimals here: a stake of 5 becomes "5.00". A lost ticket has no
  // `payoutAmount` at all, since spreading `false` adds nothing.
  NS7: ({ id, game, stake, win, at }) => [
    {
      product: game.gameName,
      status: win > 0 ? 'WON' : 'LOST',
      barcode: id,
      paymentDate: written(at),
      payment: stake.toFixed(2),
      ...(win > 0 && { payoutAmount: win.toFixed(2) }),
      bets: [{ type: 'Six numbers', value: '4, 11, 19, 27, 33, 40' }],
    },
  ],
  ALEA: ({ id }) => [
    { Event: id.slice(-4), GameID: 0, Type: 'First ball', Value: '17', ValueDescription: 'Number 17' },
    { Event: id.slice(-4), GameID: 1, Type: 'Colours', Value: '1,3' },
    { Event: id.slice(-4), GameID: 2, Type: 'Sum', Value: '2' },
  ],
  // One row for each bet, both repeating the fields of the ticket. The stake is split evenly, so 5
  // gives two items of 2.5.
  DEZAV: ({ id, stake, at }) => {
    const ticket = { TicketID: id, TicketLocalTime: written(at, 'T'), TicketAmount: stake };
    const draw = { ...ticket, ItemGameID: 88, ItemAmount: stake / 2 };
    return [
      { ...draw, tempID_Today: 12, Numbers: '3|14||27|', OddType: 1, Odd: 9 },
      { ...draw, tempID_Today: 13, Numbers: '12', OddType: 2, Odd: 4.9 },
    ];
  },
  LEAP: () => ({ bets: [{ gameDescription: '12:30:H:1:X@2.50' }, { gameDescription: '7@1.85' }] }),
  // Only `vhk` has a code of its own; others are put in capitals, so `vti` becomes "VTI".
  BET_RADAR: ({ game }) => ({ productType: { vhk: 'VHC' }[game.gameId] ?? game.gameId.toUpperCase() }),
  EXEFEED: ({ id, game, stake, win, at }) => ({
    ticketTranslation: {
      ticketInfo: {
        application: game.gameName,
        status: win > 0 ? 'Won' : 'Lost',
        ticket_id: id,
        ticket_code: `EX-${id.slice(-6)}`,
        created: written(at),
        amount: stake,
        max_payout: stake * 20,
        payout: win,
        ccy: 'EUR',
      },
      bets: [
        {
          round: 4711,
          selections: [
            { market_code: 'Winner', band: 'Race 3', selection_code: '2', odd: 3.4, amount: stake },
          ],
        },
      ],
    },
  }),
};

/** The tickets that outside providers keep of what is played with them. */
export class ProviderTickets {
  private readonly tickets = new Map<string, ProviderTicket>();
  /** What the service of "NS7" wants to see. */
  readonly key = randomBytes(18).toString('base64');

  /** The id of the new ticket; providers that keep none give none. */
  write(ticket: Omit<ProviderTicket, 'id'>): string | undefined {
    if (!records[ticket.game.provider]) return undefined;
    // Ids count up from 40000000 by the size of the map. They stay unique only while no ticket is
    // removed: after a removal the next id would repeat one in use.
    const id = String(40_000_000 + this.tickets.size);
    this.tickets.set(id, { ...ticket, id });
    return id;
  }

  recordOf(id: string | undefined, player: Player, providers: string[]): unknown {
    const ticket = this.tickets.get(id ?? '');
    // An unknown id, another player's ticket and a provider of another route all get the same
    // answer. Players are compared as objects, so the caller must pass the one from the accounts.
    if (ticket?.player !== player || !providers.includes(ticket.game.provider))
      throw new Refusal(404, 'No such ticket');
    return records[ticket.game.provider]?.(ticket);
  }
}

const ticketOf = (...providers: string[]) =>
  forPlayer(({ world, player, query }) =>
    world.providerTickets.recordOf(query.ticketId ?? query.ticketID, player, providers),
  );

/** Another site: it knows players by their uuid, and never a session of the platform. */
function nsoftTicket({ world, params, query, request, reply }: Call): unknown {
  // Stands before the checks, because a refusal below would skip it.
  void reply.header('access-control-allow-origin', '*');
  if (request.headers['x-auth-token'])
    throw new Refusal(400, 'The session is none of this service’s business');
  if (request.headers.authorization !== `Basic ${world.providerTickets.key}`)
    throw new Refusal(401, 'No key');
  const player = world.accounts.players.find(({ info }) => info.uuid === query.playerId);
  // The ticket's number comes both in the path and in the query, and the two must agree.
  if (!player || params.id !== query.ticketNo) throw new Refusal(404, 'No such ticket');
  return world.providerTickets.recordOf(params.id, player, ['NS7']);
}

export const parameters = (call: Call): IcParams => ({
  luckySixTicketDetailsUrl: `${partnerOrigin(call)}${NS7_TICKETS}/`,
});

export const routes: Routes = {
  [`GET ${PLATFORM}/profile/ticketDetailsById.json`]: ticketOf('ALEA', 'DEZAV', 'LEAP'),
  [`GET ${PLATFORM}/profile/ticketDetailsBetRadarById.json`]: ticketOf('BET_RADAR'),
  [`GET ${PLATFORM}/getExefeedTicketTranslation.json`]: ticketOf('EXEFEED'),
  [`GET ${PLATFORM}/profile/getLuckySixKey.json`]: forPlayer(({ world }) => ({
    string: world.providerTickets.key,
  })),
  [`GET ${NS7_TICKETS}/:id`]: nsoftTicket,
  // Browsers ask this first, because the `authorization` header makes the request across origins a
  // special one. Without these headers they would not send the GET.
  [`OPTIONS ${NS7_TICKETS}/:id`]: ({ reply }) => {
    void reply.headers({
      'access-control-allow-origin': '*',
      'access-control-allow-headers': 'authorization, content-type',
    });
  },
};
