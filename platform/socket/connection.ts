/*
 * Speaks STOMP with one client over a SockJS socket. Incoming chunks pass through the parser to
 * `receive`, which fills the session and the subscription map. Whatever goes out as a whole
 * message looks up its destination in that map. The broker calls `deliver` and `beat` from
 * outside, and `end` once the socket has closed, so code in here only closes the socket and leaves
 * the cleaning up to that event.
 */
import { FrameImpl, Parser, StompHeaders } from '@stomp/stompjs';
import type { Connection as Socket } from 'sockjs';
import { Session } from '../people/accounts';
import { Language, languageOf } from '../language';
import { inLanguage } from '../live/records';
import type { World } from '../world';
import { Message, messageOf } from './messages';

/** Exchanges that only the user of their routing key may listen to. */
const OWN = ['ZORB_LIVE_USER', 'ZORB_CO_PARAMETER_IUSER'];

/** Heart-beats that a client may miss in a row. */
const PATIENCE = 3;

/** One client on the web socket. */
export class Connection {
  /**
   * Empty until CONNECT has been handled, which also tells the parser callback how to read
   * headers.
   */
  username = '';
  /** Destination by id. */
  readonly subscriptions = new Map<string, string>();
  private session: Session | null = null;
  private stopLive: (() => void) | null = null;
  private silentBeats = 0;
  private messages = 0;

  constructor(
    private readonly world: World,
    private readonly socket: Socket,
  ) {
    const parser = new Parser(
      (raw) => {
        // STOMP does not escape the headers of CONNECT, which arrives while the username is still
        // empty; those of later frames are unescaped.
        this.receive(FrameImpl.fromRawFrame(raw, this.username !== ''));
      },
      () => undefined,
    );
    socket.on('data', (chunk) => {
      // Any data counts as a sign of life, not just heart-beats.
      this.silentBeats = 0;
      parser.parseChunk(chunk);
    });
  }

  /**
   * Compares whole strings: a `#` in a destination is no wildcard here.
   */
  listensTo(destination: string): boolean {
    return [...this.subscriptions.values()].includes(destination);
  }

  deliver(destination: string, message: Message): void {
    for (const [id, subscribed] of this.subscriptions) {
      if (subscribed === destination) this.send(id, message);
    }
  }

  beat(): void {
    // After the last data three beats are still written and the fourth closes the socket, so a
    // silent client lasts between 60 and 80 seconds at the broker's pace of 20.
    if (++this.silentBeats > PATIENCE) this.socket.close();
    else this.socket.write('\n');
  }

  end(): void {
    this.stopLive?.();
    this.subscriptions.clear();
  }

  sendHalf(message: Message): void {
    const [subscription = ''] = this.subscriptions.keys();
    const text = this.frame('MESSAGE', { ...message.headers, subscription }, message.body);
    // Half a frame lacks the closing NUL, so the client's parser is left waiting inside a message.
    this.socket.write(text.slice(0, text.length / 2));
  }

  private receive({ command, headers }: FrameImpl): void {
    switch (command) {
      case 'CONNECT':
        this.username = headers.username ?? 'anonymous';
        this.session = this.world.accounts.sessionOf(headers['auth-token']);
        this.socket.write(this.frame('CONNECTED', { version: '1.2', 'heart-beat': '20000,20000' }));
        break;
      case 'SUBSCRIBE':
        this.subscribe(headers);
        break;
      case 'UNSUBSCRIBE':
        this.subscriptions.delete(headers.id ?? '');
        break;
      case 'DISCONNECT':
        this.socket.close();
    }
  }

  private subscribe({ id = '', destination = '', lang }: StompHeaders): void {
    // "/exchange/ZORB_ALL/#" splits into "", "exchange", "ZORB_ALL" and "#"; the first two are
    // dropped.
    const [exchange = '', routingKey] = destination.split('/').slice(2);
    const isOwn = routingKey === this.session?.player.info.uuid;
    if (this.subscriptions.has(id) || (OWN.includes(exchange) && !isOwn)) {
      this.socket.write(this.frame('ERROR', { message: `${destination} is not open to ${id}` }));
      this.socket.close();
      return;
    }
    // Must come before anything is sent to this id, because `send` reads the destination from the
    // map.
    this.subscriptions.set(id, destination);
    if (exchange === 'ZORB_ALL') this.followLive(id, languageOf(lang));
    if (exchange === 'ZORB_LIVE_USER' && this.session) {
      const history = this.world.notifications.of(this.session.player);
      if (history.length > 0) this.send(id, messageOf('NOTIFICATION_HISTORY', history));
    }
  }

  private followLive(id: string, language: Language): void {
    const { live } = this.world;
    this.send(id, messageOf('SUCCESS_SUBSCRIBE', {}));
    this.send(id, messageOf('LIVE_INIT', live.init(language)));
    // Updates follow the initial state and keep the language chosen at subscribing. Headers go
    // first, then bets, then results; a kind without records is left out.
    this.stopLive = live.listen(({ headers, bets, results }) => {
      const inOrder = {
        LIVE_HEADERS: headers.map((header) => inLanguage(header, language)),
        LIVE_BETS: bets,
        LIVE_RESULTS: results,
      };
      for (const [command, records] of Object.entries(inOrder)) {
        if (records.length > 0) this.send(id, messageOf(command, records));
      }
    });
  }

  private send(subscription: string, { headers, body }: Message): void {
    const destination = this.subscriptions.get(subscription) ?? '';
    const id = String(++this.messages);
    this.socket.write(
      this.frame('MESSAGE', { ...headers, subscription, destination, 'message-id': id, ack: id }, body),
    );
  }

  private frame(command: string, headers: Record<string, string>, body = ''): string {
    const escapeHeaderValues = command !== 'CONNECTED';
    // CONNECTED is the one frame sent without escaping, as STOMP demands. A text body makes
    // `marshall` return a string.
    return FrameImpl.marshall({ command, headers, body, escapeHeaderValues }) as string;
  }
}
