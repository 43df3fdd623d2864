import type { FastifyInstance } from 'fastify';
import { NewPlayer, signInAddress } from './accounts';
import type { World } from './world';

interface Interference {
  /** Start of the paths it concerns; every answer of the platform when absent. */
  path?: string;
  /** The status to answer with; 0 cuts the connection without an answer. */
  status?: number;
  /** Milliseconds to wait before the answer. */
  delay?: number;
}

type Command = (world: World, details: unknown, origin: string) => unknown;

/** How tests steer the platform: POST /__control/{command} with JSON details. */
const commands: Partial<Record<string, Command>> = {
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

  jump: (world, details) => {
    world.clock.jump((details as { milliseconds: number }).milliseconds);
    world.live.refresh();
  },

  /** How many matches the top offer has; null for as many as usual. */
  top: (world, details) => {
    world.offer.topMatches = (details as { count: number | null }).count;
  },
};

export type Interferences = Interference[];

export function addControl(server: FastifyInstance, world: World): void {
  server.post<{ Params: { command: string } }>('/__control/:command', async (request, reply) => {
    const command = commands[request.params.command];
    if (!command) return reply.code(404).send({ message: 'No such command' });
    const origin = `${request.protocol}://${request.host}`;
    return (await command(world, request.body ?? {}, origin)) ?? {};
  });
}

/** Holds back or refuses an answer as tests have asked for. True when there will be no other answer. */
export async function interfere(world: World, path: string, end: (status: number) => void): Promise<boolean> {
  const found = world.interferences.find((interference) => path.startsWith(interference.path ?? '/'));
  if (found?.delay) await new Promise((resolve) => setTimeout(resolve, found.delay));
  if (found?.status === undefined) return false;
  end(found.status);
  return true;
}
