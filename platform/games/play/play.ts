/*
 * Serves the games: it hands out addresses to open them at, shows the page and settles the spins.
 * An address made by addressOf comes back to the route under /play, where openedBy reads it and
 * gamePage draws the page, whose script then posts to /play/spin. The session travels in the
 * address and in the body of the spin, not in a header. Tests steer spins and tables through the
 * lists in Play.
 */
import type { VivoLiveTable } from '../../../src/app/casino/casino-game';
import { command } from '../../command';
import { languageOf } from '../../language';
import { partnerOrigin } from '../../outside/partners';
import { Call, Document, forPlayer, Handler, PLATFORM, Refusal, Routes } from '../../routing';
import type { World } from '../../world';
import { JACKPOT_STAKE } from '../jackpots';
import { gamePage } from './game-page';
import { GAMES } from './launch-parameters';
import { openedBy } from './provider-addresses';
import { spin } from './slot';
import { liveTables } from './tables';

/** What goes on in the games. */
export class Play {
  /** Set by tests: what the next spins pay for each unit of the stake, one by one. */
  readonly plannedSpins: { times: number }[] = [];
  /** Set by tests: live tables that are closed now. */
  readonly closedTables: string[] = [];

  openTables(): VivoLiveTable[] {
    return liveTables.filter(({ tableId }) => !this.closedTables.includes(tableId));
  }
}

export const commands = {
  /** What the next spin of a game pays for each unit of the stake: 0, 1 or 20. */
  nextSpin: command({ times: true }, ({ steering, play }, { times }: { times: 0 | 1 | 20 }) => {
    // Spins take their entries from the front of this list; once it is empty, spin gets no planned
    // result.
    steering.add(play.plannedSpins, { times });
  }),

  closeTable: command({ tableId: true }, ({ steering, play }, { tableId }: { tableId: string }) => {
    steering.add(play.closedTables, tableId);
  }),
};

/** The session that a request carries, as games take it. */
const sessionIn = ({ request }: Call): string => {
  const token = request.headers['x-auth-token'];
  return typeof token === 'string' ? token : '';
};

/** Some providers' games are opened at an address that only the platform knows. */
const addressOf =
  (provider: string, read: (call: Call) => { gameId?: string; demo?: string; lobby?: string }): Handler =>
  (call) => {
    const { gameId = '', demo = 'false', lobby = '' } = read(call);
    // Without a player an address is given for demo games only, and demo has to be the text
    // "true".
    if (demo !== 'true' && !call.player) throw new Refusal(401, 'Not signed in');
    const values = { game: gameId, demo, lobby, language: languageOf(call.query.locale) };
    // Spreading undefined adds nothing, so an address for fun carries no session. The names game,
    // demo, lobby and session are the ones that the reading called own looks up.
    const session = demo === 'true' ? undefined : { session: sessionIn(call) };
    const query = new URLSearchParams({ ...values, ...session });
    const address = `${partnerOrigin(call)}${GAMES}/${provider}?${query.toString()}`;
    return { string: address, response: address };
  };

type Form = Partial<Record<string, string>>;

const opened: Handler = (call) => {
  const { world, params, query } = call;
  return new Document('text/html; charset=utf-8', gamePage(call, openedBy(world, params['*'] ?? '', query)));
};

function play(world: World, body: unknown): object {
  const { session, gid, stake } = body as { session?: string; gid: number; stake: number };
  // Written this way round to refuse a missing stake or NaN too, which "stake <= 0" would let
  // through.
  if (!(stake > 0)) throw new Refusal(400, 'No stake');
  // Spins for fun use up an entry as well, and so does a spin that a check below refuses.
  const planned = world.play.plannedSpins.shift()?.times;
  // For fun there is no player, so nothing is booked and gid is not looked at.
  if (!session) return spin(stake, planned);

  const player = world.accounts.sessionOf(session)?.player;
  const game = world.casino.all.find((game) => game.gid === gid);
  if (!player || !game) throw new Refusal(401, 'No such player');
  // The script of the page tells its messages apart by status: 409 for the balance, 403 for a
  // limit, and one message for the rest.
  if (player.balance < stake) throw new Refusal(409, 'Not enough money');
  if (world.limits.againstStake(player, stake, 'en')) throw new Refusal(403, 'Above a limit of the player');
  const { provider, gameId: application, gameName: applicationName } = game;
  const { reels, win: paid } = spin(stake, planned);
  const at = world.clock.now();
  // Written before the bookings, because both of them carry its id.
  const externalTicketId = world.providerTickets.write({ player, game, stake, win: paid, at });
  const played = { provider, application, applicationName, externalTicketId };
  world.accounts.book(player, 'balance', -stake, { game: played });
  if (paid > 0) world.accounts.book(player, 'balance', paid, { game: played });
  // winBronze books the jackpot itself, so it is added for the answer and the winnings but not
  // booked here. With a stake of 10, 200 paid and a jackpot of 120.50, win is 320.50 while the
  // booking above is 200.
  const win = paid + (game.usedInJackpot && stake === JACKPOT_STAKE ? world.jackpots.winBronze(player) : 0);
  if (win > 0) world.winnings.add(player, game, win);
  return { reels, win, balance: player.balance };
}

export const routes: Routes = {
  [`GET ${PLATFORM}/getSessionId.json`]: forPlayer((call) => ({ string: sessionIn(call) })),

  [`POST ${PLATFORM}/casino/tangenteGame.json`]: addressOf('TANGENTE', ({ body }) => body as Form),
  [`POST ${PLATFORM}/casino/beefeeGameUrl.json`]: addressOf('BEEFEE', ({ body }) => body as Form),
  [`GET ${PLATFORM}/gameart/gameUrl.json`]: addressOf('GAMEART', ({ query }) => query),
  [`POST ${PLATFORM}/casino/pragmatic/launchUrl.json`]: addressOf('PRAG', ({ body }) => {
    const { gameId, isDemo, lobbyUrl = '' } = body as Form;
    // Decoded here because URLSearchParams encodes it again in addressOf. The default matters:
    // decodeURIComponent turns undefined into the text "undefined".
    return { gameId, demo: isDemo, lobby: decodeURIComponent(lobbyUrl) };
  }),

  // gameName may hold several names divided by ";". Without it no table is listed.
  [`GET ${PLATFORM}/vivo/tables.json`]: ({ world, query }) => ({
    activeTables: world.play
      .openTables()
      .filter(({ gameName }) => query.gameName?.split(';').includes(gameName)),
  }),

  [`GET ${GAMES}/*`]: opened,
  [`POST ${GAMES}/spin`]: ({ world, body }) => play(world, body),
};
