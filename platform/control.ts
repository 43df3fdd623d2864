import type { FastifyInstance } from 'fastify';
import * as areas from './areas';
import { Command, complaint } from './command';
import type { Area } from './routing';
import type { World } from './world';

/** All members of a union at once. */
type Joined<Type> = (Type extends unknown ? (taker: Type) => void : never) extends (
  taker: infer Whole,
) => void
  ? Whole
  : never;

/** Those of all areas, each with its own details and its own answer. */
type Commands = Joined<Extract<(typeof areas)[keyof typeof areas], { commands: object }>['commands']>;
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

/** How tests steer the platform: POST /__control/{command} with JSON details. */
export function addControl(server: FastifyInstance, world: World): void {
  const known = new Map<string, unknown>(
    Object.values<Area>(areas).flatMap(({ commands = {} }) => Object.entries(commands)),
  );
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
  const found = world.steering.interferences.findLast(
    (interference) => path.startsWith(interference.path ?? '/') && (interference.done ?? false) === done,
  );
  if (found?.delay) await new Promise((resolve) => setTimeout(resolve, found.delay));
  if (found?.status === undefined) return false;
  end(found.status);
  return true;
}
