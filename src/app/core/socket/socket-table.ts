import { InjectionToken, Type } from '@angular/core';
import { Observable } from 'rxjs';
import { MessageFrame } from '../http/message-util.service';
import { Subscription, Topic } from './subscriptions';

/** What features want of the connection. Their table stands beside the root component, which may know them. */
export interface SocketTable {
  /** Who takes which frames, by their `COMMAND`. A kind that nobody takes is dropped. */
  readonly takers: Partial<Record<string, (frame: MessageFrame) => void>>;
  /** What to listen to beside the user's own: asked for each connection, which doesn't wait for the answer. */
  topics(): Observable<readonly Topic[]>;
  /** What to listen to while the results page is open. */
  results(language: string): readonly Subscription[];
  /** Called whenever a connection listens: what is asked for now misses no push. */
  connected(): void;
  /** Called whenever a connection has ended, and after each attempt that failed. */
  disconnected(): void;
}

/** Loads the table and all that takes frames, before the first connection is made: no frame ever waits. */
export const SOCKET_TABLE = new InjectionToken<() => Promise<Type<SocketTable>>>('socket-table');
