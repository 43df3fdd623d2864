/*
 * Starts the platform as one HTTP server on the local machine and ties it to a world of its own.
 * Routes of all areas pass through answer, which sets the time, lets tests interfere, finds the
 * session, runs the handler and shapes its result. What matches no route falls to the built
 * client, if there is one. Compression and body parsers are set up before the routes, and the
 * partners' addresses only after listening, when the port is known.
 */
import { existsSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import compress from '@fastify/compress';
import serveStatic from '@fastify/static';
import fastify, { FastifyInstance, FastifyReply, FastifyRequest, HTTPMethods } from 'fastify';
import type { IcParams } from '../src/app/core/config/app-config';
import * as areas from './areas';
import { addControl, interfere } from './control';
import { dezavParameters } from './games/play/launch-parameters';
import { partnerOrigin, partnersOn } from './outside/partners';
import { Area, Document, Handler, PLATFORM, Refusal, Routes } from './routing';
import { answerFor } from './sparse-answer';
import { World } from './world';

const all = Object.values<Area>(areas);

/** Each area has parameters of its own, and tests have the last word. */
const parameterRoutes: Routes = {
  // Later entries replace earlier ones of the same name, so the order of the three sources
  // matters.
  [`GET ${PLATFORM}/iParameters.json`]: (call): IcParams => ({
    ...Object.fromEntries(all.flatMap(({ parameters }) => Object.entries(parameters?.(call) ?? {}))),
    allowedMessageOrigins: partnerOrigin(call),
    ...call.world.configuration.ownParameters,
  }),
};

/**
 * Found from the place of this module, not from the directory in which the program was started.
 */
const CLIENT = fileURLToPath(new URL('../dist', import.meta.url));

export interface PlatformOptions {
  /** 0 takes any free port. */
  port: number;
  /** Lets tests steer the platform. */
  control?: boolean;
}

export interface Platform {
  origin: string;
  world: World;
  stop(): Promise<void>;
}

export async function startPlatform({ port, control = false }: PlatformOptions): Promise<Platform> {
  const world = new World();
  // Closing would otherwise wait for connections that browsers keep open. Bodies may have up to 16
  // MiB.
  const server = fastify({ forceCloseConnections: true, bodyLimit: 16 * 1024 * 1024 });
  // The plugin hooks into routes as they are added, so it has to be awaited before the first of
  // them.
  await server.register(compress);
  acceptForms(server);
  for (const { routes = {} } of [...all, { routes: parameterRoutes }]) addRoutes(server, world, routes);
  if (control) addControl(server, world);
  await addClient(server);
  world.broker.attach(server.server);
  // The clock's work and the broker's connections end first, so that nothing is published while
  // the server closes.
  const stop = async (): Promise<void> => {
    world.stop();
    world.broker.cut();
    await server.close();
  };
  try {
    await server.listen({ port, host: '127.0.0.1' });
  } catch (error) {
    // A port in use, for instance, must not leave the world running behind a failed start; the
    // caller still gets the error.
    await stop();
    throw error;
  }

  // With port 0 the system chooses, and the real number can be read only now.
  const address = server.server.address() as AddressInfo;
  for (const [name, value] of Object.entries(dezavParameters(partnersOn(address.port))))
    world.configuration.setParameter(name, value);
  return { origin: `http://localhost:${String(address.port)}`, world, stop };
}

function addRoutes(server: FastifyInstance, world: World, routes: Routes): void {
  for (const [route, handler] of Object.entries(routes)) {
    // 'GET /zorb/iParameters.json' splits at its blank into the method and the address.
    const [method, url = ''] = route.split(' ');
    server.route({
      method: method as HTTPMethods,
      url,
      handler: (request, reply) => answer(world, handler, request, reply),
    });
  }
}

async function answer(
  world: World,
  handler: Handler,
  request: FastifyRequest,
  reply: FastifyReply,
): Promise<unknown> {
  // Asked twice for each request, before the handler and after it. Status 0 breaks the line;
  // another status is sent as the answer. True means that the reply is dealt with and nothing more
  // may be sent.
  const refuses = (done: boolean): Promise<boolean> =>
    interfere(world, request.url, done, (status) => {
      if (status === 0) lose(reply, done);
      else void reply.code(status).send({ message: 'Refused by a test' });
    });
  // Taken from the world's clock, so the client sees the time to which a test has jumped.
  void reply.header('date', new Date(world.clock.now()).toUTCString());
  if (await refuses(false)) return reply;

  const token = request.headers['x-auth-token'];
  const session = world.accounts.sessionOf(typeof token === 'string' ? token : undefined);
  // Tells the client that its token is no longer good; the request goes on as a visitor's.
  if (token && !session) void reply.header('auth', 'false');
  // The session has been replaced, so the new tokens travel along with whatever answer follows.
  if (session?.successor) {
    const { token, rtkn } = session.successor;
    void reply.headers({ auth: 'true', 'auth-token': token, rtkn });
  }
  try {
    const result = await handler({
      world,
      player: session?.player ?? null,
      query: request.query as Record<string, string>,
      params: request.params as Record<string, string>,
      body: request.body,
      request,
      reply,
    });
    // By now the handler has done its work: a test can lose the answer to a request that did take
    // effect.
    if (await refuses(true)) return await reply;
    if (result instanceof Document) return await reply.type(result.type).send(result.body);
    return await reply.type('application/json').send(answerFor(session?.player, result));
  } catch (error) {
    // Only a Refusal has a status meant for the client; other errors go on to Fastify's own
    // handling.
    if (!(error instanceof Refusal)) throw error;
    return reply.code(error.status).send({ message: error.message, ...error.details });
  }
}

/**
 * Breaks the line. An answer loses its body only: a browser sends a request again by itself when a used line ends
 * before any answer, and the platform would do it each time.
 */
function lose(reply: FastifyReply, hasBegun: boolean): void {
  // Fastify must let go of the reply, or it would try to send one itself.
  const { raw } = reply.hijack();
  if (!hasBegun) return void raw.destroy();
  // Promises one byte and never sends it, so the client sees an answer that began and broke off.
  raw.writeHead(200, { 'content-type': 'application/json', 'content-length': 1 }).flushHeaders();
  raw.socket?.destroySoon();
}

/** The older endpoints take form-encoded bodies; some take plain text. */
function acceptForms(server: FastifyInstance): void {
  const form = 'application/x-www-form-urlencoded';
  // Of a field that occurs twice, the last value stays.
  server.addContentTypeParser(form, { parseAs: 'string' }, (_request, body, done) => {
    done(null, Object.fromEntries(new URLSearchParams(String(body))));
  });
  // Some posts say everything in their address, and call the body that they leave out JSON.
  const parse = server.getDefaultJsonParser('error', 'error');
  server.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    // An empty text is not valid JSON and would be rejected; handlers get null as the body
    // instead.
    if (body === '') done(null, null);
    else void parse(request, String(body), done);
  });
  server.addContentTypeParser('text/plain', { parseAs: 'string' }, (_request, body, done) => {
    done(null, body);
  });
}

/** The built client. Every address that is not a file is a page of it. */
async function addClient(server: FastifyInstance): Promise<void> {
  if (!existsSync(CLIENT)) return; // `npm run dev` serves the client itself.
  await server.register(serveStatic, {
    root: CLIENT,
    cacheControl: false,
    preCompressed: true,
    setHeaders: (reply, path) => {
      // A name such as 'main-AB12CD34.js' changes with its content and can be kept for a year.
      // Other files, index.html among them, must be checked again each time, or a new build would
      // go unnoticed.
      const hashed = /-[\w-]{8}\.(js|css)(\.br)?$/.test(path);
      reply.setHeader('Cache-Control', hashed ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
  server.setNotFoundHandler((request, reply) => {
    // Only a browser that opens a page asks for HTML. A missing script or an unknown data address
    // gets a 404, not the page.
    const isPage = request.method === 'GET' && request.headers.accept?.includes('text/html');
    return isPage ? reply.sendFile('index.html') : reply.code(404).send({ message: 'Not found' });
  });
}
