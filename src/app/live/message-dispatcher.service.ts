import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, map, Observable, of, Subject, switchMap, timer } from 'rxjs';
import { isCompressed, MessageFrame, MessageUtilService } from '../core/http/message-util.service';
import { LiveMessageProcessorService } from './store/live-message-processor.service';
import type { WireBet, WireHeader, WireResult } from './store/wire-records';

export interface ResultMessage {
  data: unknown;
  type: 'OFFICIAL_RESULT' | 'ES_RESULT';
}

/** A break that is over sooner needs no mention: the next attempt often succeeds. */
const LONGEST_SILENT_BREAK = 5000;
/** Milliseconds. On a slow line, the first connection comes late, and nothing is lost before it. */
const LONGEST_START = 30_000;

/** Hands the frames of the live offer to the store, and those of the results to whoever listens. */
@Injectable({ providedIn: 'root' })
export class MessageDispatcherService {
  private readonly messages = inject(MessageUtilService);
  private readonly store = inject(LiveMessageProcessorService);
  private readonly results = new Subject<ResultMessage>();
  private readonly connected = new BehaviorSubject(false);
  private readonly websocketError = new BehaviorSubject<string | null>(null);

  constructor() {
    const lostAfter = (wait: number) => timer(wait).pipe(map(() => 'global.connection_lost'));
    this.connected
      .pipe(
        distinctUntilChanged(),
        switchMap((isConnected, changes) =>
          isConnected ? of(null) : lostAfter(changes === 0 ? LONGEST_START : LONGEST_SILENT_BREAK),
        ),
      )
      .subscribe(this.websocketError);
  }

  /** A text key once there has been no connection for a while, and null when there is one again. */
  getWebsocketErrorSubject(): Observable<string | null> {
    return this.websocketError.asObservable();
  }

  /** The one who holds the connection says how it is. */
  setConnected(isConnected: boolean): void {
    this.connected.next(isConnected);
  }

  /** Whether there is a connection. Frames that were pushed without one are lost. */
  getConnectedAsObservable(): Observable<boolean> {
    return this.connected.pipe(distinctUntilChanged());
  }

  getResultSubject(): Observable<ResultMessage> {
    return this.results.asObservable();
  }

  sendLiveMessage(frame: MessageFrame): void {
    const message = frame.body && this.decode(frame);
    if (!message) return;
    const command = frame.headers.COMMAND;
    switch (command) {
      case 'LIVE_INIT':
      case 'LIVE_INIT_PART':
        // A whole offer takes the place of the one that is held, so it has to be one.
        if (typeof message === 'object' && !Array.isArray(message))
          this.store.handleInitMessage(message, command === 'LIVE_INIT_PART');
        break;
      case 'LIVE_HEADERS':
        this.store.handleHeadersMessage(message as WireHeader[]);
        break;
      case 'LIVE_BETS':
        this.store.handleBetsMessage(message as WireBet[]);
        break;
      case 'LIVE_RESULTS':
        this.store.handleResultsMessage(message as WireResult[]);
        break;
      case 'LIVE_RESET':
        this.store.handleResetMessage();
        break;
      case 'OFFICIAL_RESULT':
      case 'ES_RESULT':
        this.results.next({ data: message, type: command });
    }
  }

  /** Some frames are not what their header says, so a failure gets a second reading. */
  private decode(frame: MessageFrame): unknown {
    const compressed = isCompressed(frame);
    return (
      this.messages.decodeMessage(frame.body, compressed) ||
      this.messages.decodeMessage(frame.body, !compressed)
    );
  }
}
