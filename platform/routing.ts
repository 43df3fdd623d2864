import type { FastifyReply, FastifyRequest } from 'fastify';
import type { IcParams } from '../src/app/core/config/app-config';
import type { Command } from './command';
import type { Player } from './people/accounts';
import type { World } from './world';

/** Where each kind of address stands under the page's own host. */
export const PLATFORM = '/zorb';
export const REST_API = '/restapi';

export interface Call {
  world: World;
  /** Whose session the request carries; null for a visitor. */
  player: Player | null;
  query: Partial<Record<string, string>>;
  params: Record<string, string>;
  body: unknown;
  request: FastifyRequest;
  reply: FastifyReply;
}

export type Handler = (call: Call) => unknown;

/** The routes of an area, such as { 'GET /zorb/parametersData.json': ... }. */
export type Routes = Record<`${'GET' | 'POST' | 'PUT' | 'DELETE' | 'OPTIONS'} /${string}`, Handler>;

/** What a file adds to the platform. `areas.ts` lists them. */
export interface Area {
  routes?: Routes;
  /** Client parameters. */
  parameters?: (call: Call) => IcParams;
  /** How tests steer it. */
  commands?: Record<string, Command<never, unknown>>;
  /** What `npm start` tells about it. */
  byHand?: (world: World, origin: string) => string;
}

/** An answer that is not JSON, such as a picture. */
export class Document {
  constructor(
    readonly type: string,
    readonly body: string | Buffer,
  ) {}
}

export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    /** More fields of the answer. */
    readonly details: object = {},
  ) {
    super(message);
  }
}

/** A route that answers only the player whose session the request carries. */
export const forPlayer =
  (handler: (call: Call & { player: Player }) => unknown): Handler =>
  (call) => {
    const { player } = call;
    if (!player) throw new Refusal(401, 'Not signed in');
    return handler({ ...call, player });
  };
