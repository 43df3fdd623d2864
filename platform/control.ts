import type { FastifyInstance } from 'fastify';
import type { IcParams, ServerProperties } from '../src/app/core/config/app-config';
import type { ParameterContent } from '../src/app/core/config/parameters';
import type { FeedStatus } from '../src/app/live/odds/feed-status';
import { Command, command, complaint } from './command';
import { jackpotCommands } from './games/jackpots';
import { playCommands } from './games/play/play';
import { arenaCommands } from './outside/arena';
import { tagCommands } from './outside/tags';
import { playerCommands } from './people/player-commands';
import { casinoCommands } from './games/casino';
import type { Interference } from './steering';
import { ticketCommands } from './tickets/ticket-commands';
import type { World } from './world';

interface Push {
  command: string;
  exchange?: string;
  routingKey?: string;
  value?: unknown;
}

/** How tests steer the platform: POST /__control/{command} with JSON details. */
const commands = {
  ...playerCommands,
  ...ticketCommands,
  ...arenaCommands,
  ...tagCommands,
  ...casinoCommands,
  ...jackpotCommands,
  ...playCommands,

  /** Cuts every connection of the web socket. */
  dropSocket: command({}, (world) => {
    world.broker.cut();
  }),

  /** Pushes any message to an exchange. */
  push: command(
    { command: true, exchange: true, routingKey: true, value: true },
    (world, { command, exchange = 'ZORB_ALL', routingKey = '#', value = {} }: Push) => {
      world.broker.publish(exchange, routingKey, command, value);
    },
  ),

  /** Changes parameters for everybody, such as { BET_AUTHORIZATION_TIMEOUT: 1 }; null takes one away. */
  parameters: command(null, (world, details: Record<string, ParameterContent>) => {
    for (const [name, value] of Object.entries(details)) {
      const usual = world.configuration.setParameter(name, value);
      tellParameter(world, name, value);
      world.steering.takeBackBy(() => {
        world.configuration.setParameter(name, usual);
        tellParameter(world, name, usual);
      });
    }
  }),

  /** Changes the status of the odds feed. */
  feed: command(
    {
      code: true,
      status: true,
      manualBetDisabled: true,
      disableBetOnDown: true,
      disableBetDelay: true,
      lastStatusChangeAt: true,
    },
    (world, details: Partial<FeedStatus>) => {
      const usual = world.feed.status;
      world.feed.change(details);
      world.steering.takeBackBy(() => {
        world.feed.change(usual);
      });
    },
  ),

  /** Refuses answers or holds them back. */
  interfere: command(
    { path: true, status: true, delay: true, done: true },
    ({ steering }, details: Interference) => {
      steering.add(steering.interferences, details);
    },
  ),

  /** Takes back whatever tests have changed, but for the clock. What has happened stays: players, money, results. */
  behave: command({}, (world) => {
    world.steering.behave();
  }),

  /** Refuses access from a country, and may show a page instead. */
  restrict: command(
    { country: true, redirectUrl: true },
    ({ steering, configuration }, { country, redirectUrl }: { country: string; redirectUrl?: string }) => {
      steering.set(configuration, 'restriction', redirectUrl ? [country, redirectUrl] : [country]);
    },
  ),

  /** Gives the operator a logo of its own. */
  showLogo: command({}, (world) => {
    world.steering.set(world.images, 'hasLogo', true);
  }),

  /** Changes client parameters. */
  configure: command(null, ({ steering, configuration }, details: IcParams) => {
    steering.set(configuration, 'ownParameters', { ...configuration.ownParameters, ...details });
  }),

  /** Changes server properties; null takes one away. */
  setProperties: command(null, ({ steering, configuration }, details: ServerProperties) => {
    steering.set(configuration, 'ownProperties', { ...configuration.ownProperties, ...details });
  }),

  jump: command({ milliseconds: true }, (world, { milliseconds }: { milliseconds: number }) => {
    world.clock.jump(milliseconds);
    world.live.refresh();
    world.results.refresh();
    world.tickets.refresh();
    world.images.home.refresh();
  }),

  /** How many matches the top offer has. */
  top: command({ count: true }, (world, { count }: { count: number }) => {
    world.steering.set(world.offer, 'topMatches', count);
  }),

  /** How many matches run at a time. */
  running: command({ count: true }, ({ steering, live }, { count }: { count: number }) => {
    live.run(count);
    steering.takeBackBy(() => {
      live.run(null);
    });
  }),
};

function tellParameter({ broker, configuration }: World, name: string, value: ParameterContent): void {
  const change = { key: configuration.keyOf(name), value: String(value) };
  const levels = { level: 'ROOT', previousLevel: 'ROOT' };
  broker.publish('ZORB_CO_PARAMETER_ROOT', '#', 'CO_PARAMETERS', { ...change, ...levels });
}

type Commands = typeof commands;
export type CommandName = keyof Commands;
type Details<Name extends CommandName> = Parameters<Commands[Name]['run']>[1];

/** The details may be left out when a command needs none. */
export type Given<Name extends CommandName> =
  Partial<Details<Name>> extends Details<Name> ? [details?: Details<Name>] : [details: Details<Name>];

/** Asks a platform that is steered by tests. */
export async function steer<Name extends CommandName>(
  origin: string,
  name: Name,
  ...[details = {}]: Given<Name>
): Promise<ReturnType<Commands[Name]['run']>> {
  const reply = await fetch(`${origin}/__control/${name}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(details),
  });
  if (!reply.ok) throw new Error(`The platform did not ${name}: ${await reply.text()}`);
  return (await reply.json()) as ReturnType<Commands[Name]['run']>;
}

export function addControl(server: FastifyInstance, world: World): void {
  const known = new Map<string, unknown>(Object.entries(commands));
  server.post<{ Params: { command: string } }>('/__control/:command', (request, reply) => {
    const name = request.params.command;
    const found = known.get(name) as Command<unknown, unknown> | undefined;
    if (!found) return reply.code(404).send({ message: `There is no command ${name}` });
    const details = request.body ?? {};
    const message = complaint(name, found.fields, details);
    if (message) return reply.code(400).send({ message });
    const origin = `${request.protocol}://${request.host}`;
    return reply.send(found.run(world, details, origin) ?? {});
  });
}

/** Holds back or refuses an answer as tests have asked for. True when there will be no other answer. */
export async function interfere(
  world: World,
  path: string,
  done: boolean,
  end: (status: number) => void,
): Promise<boolean> {
  const found = world.steering.interferences.find(
    (interference) => path.startsWith(interference.path ?? '/') && (interference.done ?? false) === done,
  );
  if (found?.delay) await new Promise((resolve) => setTimeout(resolve, found.delay));
  if (found?.status === undefined) return false;
  end(found.status);
  return true;
}
