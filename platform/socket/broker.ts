import type { Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { createServer } from 'sockjs';
import { command } from '../command';
import type { World } from '../world';
import { Connection } from './connection';
import { Message, messageOf } from './messages';

interface Push {
  command: string;
  exchange?: string;
  routingKey?: string;
  value?: unknown;
}

export const ENDPOINT = '/ws3/stomp';

const HEARTBEAT = 20_000;

/** Brings messages to whoever listens to an exchange. */
export class Broker {
  readonly connections = new Set<Connection>();
  private readonly lines = new Set<Duplex>();

  constructor(private readonly world: World) {
    world.clock.every(HEARTBEAT, () => {
      for (const connection of this.connections) connection.beat();
    });
  }

  attach(server: Server): void {
    const endpoint = createServer({ prefix: ENDPOINT, log: () => undefined });
    endpoint.on('connection', (socket) => {
      const connection = new Connection(this.world, socket);
      this.connections.add(connection);
      socket.on('close', () => {
        connection.end();
        this.connections.delete(connection);
      });
    });
    endpoint.installHandlers(server); // It takes the place of the listeners that are there.
    server.on('upgrade', (_request, line: Duplex) => {
      this.lines.add(line);
      line.on('close', () => this.lines.delete(line));
    });
  }

  publish(exchange: string, routingKey: string, command: string, value: unknown): void {
    const destination = `/exchange/${exchange}/${routingKey}`;
    // Most players aren't there, and a message takes long to compress.
    const isHeard = [...this.connections].some((connection) => connection.listensTo(destination));
    if (isHeard) this.send(destination, messageOf(command, value));
  }

  send(destination: string, message: Message): void {
    for (const connection of this.connections) connection.deliver(destination, message);
  }

  /** Cuts every line, as a network does: in the middle of a message and without a word. */
  cut(): void {
    for (const connection of this.connections) connection.sendHalf(messageOf('LIVE_RESET', {}));
    this.connections.clear();
    for (const line of this.lines) (line as Duplex & { destroySoon(): void }).destroySoon();
  }
}

export const commands = {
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
};
