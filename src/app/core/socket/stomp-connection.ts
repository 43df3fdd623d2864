import { Client, StompConfig, TickerStrategy } from '@stomp/stompjs';
import { Observable } from 'rxjs';
import SockJS from 'sockjs-client';

/** Milliseconds to open a web socket in. Left to itself, SockJS gives up on a phone's line within the second. */
const SLOWEST_LINE = 10_000;

export interface StompOptions {
  address: string;
  headers: Record<string, string>;
  /** Milliseconds between two heart-beats. */
  heartbeatIncoming: number;
  heartbeatOutgoing: number;
}

/** Emits the client once it is connected, fails when the line is lost, and closes it when nobody listens. */
export const stompConnection = ({ address, headers, ...heartbeats }: StompOptions): Observable<Client> =>
  new Observable((subscriber) => {
    const config: Partial<StompConfig> = {
      ...heartbeats,
      // The browser slows down the timers of a page in the background, but not those of a worker.
      heartbeatStrategy: TickerStrategy.Worker,
      connectHeaders: headers,
      reconnectDelay: 0,
      webSocketFactory: () => new SockJS(address, null, { transports: 'websocket', timeout: SLOWEST_LINE }),
      onConnect: () => {
        subscriber.next(client);
      },
      onStompError: (frame) => {
        subscriber.error(new Error(frame.headers.message));
      },
      onWebSocketClose: () => {
        subscriber.error(new Error('The line was lost'));
      },
    };
    const client = new Client(config);
    client.activate();
    return () => void client.deactivate({ force: true });
  });
