import type { FastifyInstance } from 'fastify';
import type { ParameterContent } from '../src/app/core/config/parameters';
import type { FeedStatus } from '../src/app/live/odds/feed-status';
import { NewPlayer, signInAddress } from './people/accounts';
import type { News } from './people/notifications';
import { ticketCommands } from './tickets/ticket-commands';
import type { World } from './world';

interface Interference {
  /** Start of the paths it concerns; every answer of the platform when absent. */
  path?: string;
  /** The status to answer with; 0 cuts the connection without an answer. */
  status?: number;
  /** Milliseconds to wait before the answer. */
  delay?: number;
  /** The platform does what it is asked, and only then loses or holds back its answer. */
  done?: boolean;
}

type Command = (world: World, details: unknown, origin: string) => unknown;

/** How tests steer the platform: POST /__control/{command} with JSON details. */
const commands: Partial<Record<string, Command>> = {
  ...ticketCommands,

  /** A new player; answers with the address that signs in. */
  player: (world, details, origin) => {
    const player = world.accounts.register(details as NewPlayer);
    const { username } = player.info;
    return { address: signInAddress(origin, world.accounts.signIn(player)), username };
  },

  /** Ends every session of a player, as the operator's staff can. */
  endSessions: (world, details) => {
    world.accounts.endSessions((details as { username: string }).username);
  },

  /** Gives every session of a player new values. */
  renewSessions: (world, details) => {
    world.accounts.renewSessions((details as { username: string }).username);
  },

  /** Books money to a player's account. */
  book: (world, details) => {
    const { username, amount } = details as { username: string; amount: number };
    world.accounts.book(world.accounts.named(username), 'balance', amount);
  },

  /** Tells a player something. */
  notify: (world, details) => {
    const { username, ...news } = details as News & { username: string };
    world.notifications.notify(world.accounts.named(username), news);
  },

  /** Cuts every connection of the web socket. */
  dropSocket: (world) => {
    world.broker.cut();
  },

  /** Pushes any message to an exchange. */
  push: (world, details) => {
    const { exchange, routingKey, command, value } = details as Record<string, string>;
    world.broker.publish(exchange ?? 'ZORB_ALL', routingKey ?? '#', command ?? '', value ?? {});
  },

  /** Changes parameters for everybody, such as { BET_AUTHORIZATION_TIMEOUT: 1 }; null takes one away. */
  parameters: (world, details) => {
    for (const [name, value] of Object.entries(details as Record<string, ParameterContent>)) {
      world.configuration.setParameter(name, value);
      const change = { key: world.configuration.keyOf(name), value: String(value) };
      const levels = { level: 'ROOT', previousLevel: 'ROOT' };
      world.broker.publish('ZORB_CO_PARAMETER_ROOT', '#', 'CO_PARAMETERS', { ...change, ...levels });
    }
  },

  /** Changes the status of the odds feed. */
  feed: (world, details) => {
    world.feed.change(details as Partial<FeedStatus>);
  },

  interfere: (world, details) => {
    world.interferences.push(details as Interference);
  },

  behave: (world) => {
    world.interferences.length = 0;
  },

  restrict: (world, details) => {
    world.configuration.restriction = details as [string?, string?] | null;
  },

  /** Gives the operator a logo of its own. */
  showLogo: (world) => {
    world.images.hasLogo = true;
  },

  configure: (world, details) => {
    Object.assign(world.configuration.ownParameters, details);
  },

  jump: (world, details) => {
    world.clock.jump((details as { milliseconds: number }).milliseconds);
    world.live.refresh();
    world.tickets.refresh();
  },

  /** How many matches the top offer has; null for as many as usual. */
  top: (world, details) => {
    world.offer.topMatches = (details as { count: number | null }).count;
  },

  /** How many matches run at a time; null for as many as usual. */
  running: (world, details) => {
    world.live.run((details as { count: number | null }).count);
  },
};

export type Interferences = Interference[];

export function addControl(server: FastifyInstance, world: World): void {
  server.post<{ Params: { command: string } }>('/__control/:command', async (request, reply) => {
    const command = commands[request.params.command];
    if (!command) return reply.code(404).send({ message: 'No such command' });
    const origin = `${request.protocol}://${request.host}`;
    const details = request.body === undefined ? {} : request.body;
    return (await command(world, details, origin)) ?? {};
  });
}

/** Holds back or refuses an answer as tests have asked for. True when there will be no other answer. */
export async function interfere(
  world: World,
  path: string,
  done: boolean,
  end: (status: number) => void,
): Promise<boolean> {
  const found = world.interferences.find(
    (interference) => path.startsWith(interference.path ?? '/') && (interference.done ?? false) === done,
  );
  if (found?.delay) await new Promise((resolve) => setTimeout(resolve, found.delay));
  if (found?.status === undefined) return false;
  end(found.status);
  return true;
}
