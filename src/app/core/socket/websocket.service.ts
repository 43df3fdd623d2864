import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Client, StompSubscription } from '@stomp/stompjs';
import {
  catchError,
  combineLatest,
  concat,
  defer,
  filter,
  finalize,
  firstValueFrom,
  from,
  fromEvent,
  map,
  merge,
  Observable,
  of,
  ReplaySubject,
  retry,
  startWith,
  Subject,
  switchMap,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { AppConfig } from '../config/app-config';
import { UtilsService } from '../device/utils.service';
import { MessageFrame } from '../http/message-util.service';
import { AuthStateService } from '../session/auth-state.service';
import { UserInfo } from '../session/user-info';
import { UserService } from '../session/user.service';
import { BackOff } from './back-off';
import { ReloadAppService } from './reload-app.service';
import { SOCKET_TABLE, SocketTable } from './socket-table';
import { stompConnection } from './stomp-connection';
import { destinationOf, Subscription, subscriptionHeaders, Topic, topicsOf } from './subscriptions';

const HEARTBEAT = 20_000;

/** A connection that takes longer is given up: a line that died in between may never say so. */
const LONGEST_ATTEMPT = 30_000;

/** Milliseconds in which the record of a new session has to come, and after which a lost answer is asked for again. */
const LONGEST_ANSWER = 10_000;

/** An open connection, and what its subscriptions say about the user. */
interface Connection {
  client: Client;
  headers: Record<string, string>;
  /** How many topics it listens to so far: their ids count them. */
  topics: number;
}

/**
 * The client's one connection to the platform's message broker. It comes back by itself whatever happens to
 * the line. What features want of it, and who takes which frames, stands in the `SocketTable`.
 */
@Injectable({ providedIn: 'root' })
export class WebsocketService {
  private readonly authState = inject(AuthStateService);
  private readonly reloadApp = inject(ReloadAppService);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  private readonly utils = inject(UtilsService);

  private readonly reloads = new ReplaySubject<string | null>(1);
  private readonly feedFrames = new ReplaySubject<MessageFrame>(1);
  private readonly notificationFrames = new ReplaySubject<MessageFrame>(1);

  private readonly address = `${AppConfig.icParams.zorb2wssAppUrl ?? ''}/ws3/stomp`;
  private readonly heartbeats = {
    heartbeatIncoming: Number(AppConfig.icParams.wssIncomingHeartbeat ?? HEARTBEAT),
    heartbeatOutgoing: Number(AppConfig.icParams.wssOutgoingHeartbeat ?? HEARTBEAT),
  };

  private readonly loadingTable: Promise<SocketTable>;
  /** There from the first attempt on. */
  private table?: SocketTable;

  private readonly requests = new Subject<boolean>();
  private readonly backOff = new BackOff();
  /** A dead line can stay silent for a minute, of which the browser often knows at once. */
  private readonly lineChanges = merge(fromEvent(window, 'offline'), fromEvent(window, 'online')).pipe(
    tap(() => {
      this.backOff.reset();
    }),
  );
  private connection: Connection | null = null;
  private resultsWanted = false;
  private resultHandles: StompSubscription[] = [];

  constructor() {
    const errors = inject(ErrorHandler);
    const injector = inject(Injector);
    this.loadingTable = inject(SOCKET_TABLE)().then((type) => injector.get(type));
    this.loadingTable.catch((error: unknown) => {
      errors.handleError(error);
    });
    // One stream holds the attempt, the connection and the wait for the next: there is never a second of any.
    this.requests
      .pipe(
        switchMap((isFirst) =>
          this.lineChanges.pipe(
            map(() => false),
            startWith(isFirst),
          ),
        ),
        switchMap((isFirst) => this.stayConnected(isFirst)),
      )
      .subscribe();
  }

  /** A command of the platform to load something again; null after a break, when anything may have changed. */
  getReloadSubject(): Observable<string | null> {
    return this.reloads.asObservable();
  }

  /** The "FEED_STATUS_CHANGE" frames; the last one at once. */
  getOdFeedMessageReceived(): Observable<MessageFrame> {
    return this.feedFrames.asObservable();
  }

  /** The "IUSER_NOTIFICATIONS" frames; the last one at once. */
  getNotificationMessageReceived(): Observable<MessageFrame> {
    return this.notificationFrames.asObservable();
  }

  /**
   * Opens the connection for the user and the language of now, in place of any other. `isFirst` says that the
   * client's data is loaded anyway.
   */
  initializeWebSocketConnection(isFirst: boolean): void {
    this.requests.next(isFirst);
  }

  /** The results page is open: from now on, over every break of the line, its frames are wanted too. */
  subscribeOnRMQResultsTopics(): void {
    this.resultsWanted = true;
    this.subscribeOnRMQResultsTopicsIfReady();
  }

  unsubscribeOnRMQResultsTopics(): void {
    this.resultsWanted = false;
    for (const handle of this.resultHandles.splice(0)) handle.unsubscribe();
  }

  private stayConnected(isFirst: boolean): Observable<unknown> {
    let attempts = 0;
    return defer(() => this.connect(isFirst && attempts++ === 0)).pipe(
      retry({ delay: () => timer(this.backOff.next()) }),
    );
  }

  private connect(isFirst: boolean): Observable<unknown> {
    return from(this.loadingTable).pipe(
      switchMap((table) => {
        this.table = table;
        const connections = this.user().pipe(switchMap((user) => this.open(user, isFirst)));
        const topics = table.topics().pipe(retry({ delay: LONGEST_ANSWER }));
        // Odds don't wait for what features want to hear beside them.
        return combineLatest([connections, topics]);
      }),
      tap(([connection, topics]) => {
        this.subscribeOnTopics(connection, topics);
      }),
    );
  }

  private open(user: UserInfo | null, isFirst: boolean): Observable<Connection> {
    const options = { address: this.address, headers: this.connectHeaders(user), ...this.heartbeats };
    return stompConnection(options).pipe(
      timeout({ first: LONGEST_ATTEMPT }),
      map((client) => this.onConnect(client, user, isFirst)),
      finalize(() => {
        this.connection = null;
        this.resultHandles = [];
        this.table?.disconnected();
      }),
    );
  }

  /** Odds don't wait for a record that can't be loaded: until it comes, the connection is that of a visitor. */
  private user(): Observable<UserInfo | null> {
    const user = defer(() => this.signedInUser());
    const later = timer(LONGEST_ANSWER).pipe(
      switchMap(() => user),
      retry(),
      filter((found) => found !== null),
    );
    return user.pipe(catchError(() => concat(of(null), later)));
  }

  /** A new session may not have its record yet. */
  private async signedInUser(): Promise<UserInfo | null> {
    const stored = await this.users.getIUserInfo();
    if (!this.authState.isAuthenticated()) return null;
    if (stored) return stored;
    const user = await firstValueFrom(this.users.pollIUserInfo().pipe(timeout(LONGEST_ANSWER)));
    if (!user || !this.authState.isAuthenticated()) return null; // Perhaps signed out meanwhile.
    this.users.saveIUserInfo(user);
    return user;
  }

  private connectHeaders(user: UserInfo | null): Record<string, string> {
    const token = this.authState.getToken();
    const { key, value } = this.utils.getClientVersion();
    return {
      username: user?.username ?? 'anonymous',
      ...(token === null ? {} : { 'auth-token': token }),
      [key]: value,
      info: `Platform: ${this.utils.getClientPlatform()} (${key}: ${value})`,
      instanceCode: AppConfig.properties.instanceCode ?? '',
    };
  }

  private onConnect(client: Client, user: UserInfo | null, isFirst: boolean): Connection {
    this.backOff.reset();
    const language = this.translate.getCurrentLang() ?? '';
    const headers = { ...subscriptionHeaders(user, language), ...this.connectHeaders(user) };
    const connection = { client, headers, topics: 0 };
    this.connection = connection;
    this.subscribeOnTopics(connection, topicsOf(user));
    if (this.resultsWanted) this.subscribeOnRMQResultsTopicsIfReady();

    // Only now: what changes between an answer and the subscriptions would never be heard of.
    this.table?.connected();
    if (!isFirst) this.reloads.next(null);
    return connection;
  }

  private subscribeOnTopics(connection: Connection, topics: readonly Topic[]): void {
    for (const topic of topics) {
      const id = `sub-${connection.topics++}`;
      this.subscribeOnExchange(connection, { id, topic }, (frame) => {
        this.handleMessage(frame);
      });
    }
  }

  private subscribeOnRMQResultsTopicsIfReady(): void {
    const { connection } = this;
    if (!connection || this.resultHandles.length > 0) return;
    const wanted = this.table?.results(connection.headers.lang ?? '') ?? [];
    this.resultHandles = wanted.map((subscription) =>
      this.subscribeOnExchange(connection, subscription, (frame) => {
        this.handOver(frame);
      }),
    );
  }

  private subscribeOnExchange(
    { client, headers }: Connection,
    { id, topic }: Subscription,
    handle: (frame: MessageFrame) => void,
  ): StompSubscription {
    // What was already read from the line still arrives after the client was closed.
    const ifOpen = (frame: MessageFrame) => {
      if (client.active) handle(frame);
    };
    const allHeaders: Record<string, string> = { ...headers, id };
    return client.subscribe(destinationOf(topic), ifOpen, allHeaders);
  }

  private handleMessage(frame: MessageFrame): void {
    const { userUuid, 'auth-token': token } = this.connection?.headers ?? {};
    // The session that the subscriptions were made for has ended: what arrives is for nobody here.
    if (userUuid && token !== this.authState.getToken()) {
      this.initializeWebSocketConnection(false);
      return;
    }
    const command = frame.headers.COMMAND;
    switch (command) {
      case 'RELOAD_BET_DATA':
      case 'RELOAD_IMAGES':
      case 'RELOAD_PROVIDERS':
      case 'RELOAD_IPARAMS':
        this.reloads.next(command);
        break;
      case 'RELOAD_APP':
        this.reloadApp.reloadApp();
        break;
      case 'FEED_STATUS_CHANGE':
        this.feedFrames.next(frame);
        break;
      case 'IUSER_NOTIFICATIONS':
        this.notificationFrames.next(frame);
    }
    this.handOver(frame);
  }

  private handOver(frame: MessageFrame): void {
    this.table?.takers[frame.headers.COMMAND ?? '']?.(frame);
  }
}
