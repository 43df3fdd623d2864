import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Client, StompSubscription } from '@stomp/stompjs';
import {
  catchError,
  concat,
  defer,
  filter,
  finalize,
  firstValueFrom,
  Observable,
  of,
  ReplaySubject,
  retry,
  Subject,
  switchMap,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { BalanceService } from '../../account/balance.service';
import { JackpotService } from '../../casino/jackpot.service';
import { idsOf, JackpotConfig } from '../../casino/jackpot-status';
import { AppConfig } from '../../core/config/app-config';
import { ParametersService } from '../../core/config/parameters.service';
import { UtilsService } from '../../core/device/utils.service';
import { MessageFrame } from '../../core/http/message-util.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { NotificationService } from '../../notifications/notification.service';
import { MessageDispatcherService } from '../message-dispatcher.service';
import { BackOff } from './back-off';
import { ReloadAppService } from './reload-app.service';
import { stompConnection } from './stomp-connection';
import { liveSubscriptions, resultSubscriptions, Subscription, subscriptionHeaders } from './subscriptions';

const HEARTBEAT = 20_000;

/** A connection that takes longer is given up: a line that died in between may never say so. */
const LONGEST_ATTEMPT = 30_000;

/** Milliseconds in which the record of a new session has to come, and after which it is asked for again. */
const LONGEST_RECORD = 10_000;

/** An open connection, and what its subscriptions say about the user. */
interface Connection {
  client: Client;
  headers: Record<string, string>;
}

/**
 * The client's one connection to the platform's message broker. It comes back by itself whatever happens to
 * the line, and hands every frame to the service that owns its kind.
 */
@Injectable({ providedIn: 'root' })
export class WebsocketService {
  private readonly authState = inject(AuthStateService);
  private readonly balances = inject(BalanceService);
  private readonly dispatcher = inject(MessageDispatcherService);
  private readonly jackpots = inject(JackpotService);
  private readonly notifications = inject(NotificationService);
  private readonly parameters = inject(ParametersService);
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
  private readonly isEgtJackpotEnabled = AppConfig.icParams.enableEgtJackpot === 'true';

  private readonly requests = new Subject<boolean>();
  private readonly backOff = new BackOff();
  private connection: Connection | null = null;
  private resultsWanted = false;
  private resultHandles: StompSubscription[] = [];

  constructor() {
    // One stream holds the attempt, the connection and the wait for the next: there is never a second of any.
    this.requests.pipe(switchMap((isFirst) => this.stayConnected(isFirst))).subscribe();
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

  private stayConnected(isFirst: boolean): Observable<Client> {
    let attempts = 0;
    return defer(() => this.connect(isFirst && attempts++ === 0)).pipe(
      retry({ delay: () => timer(this.backOff.next()) }),
    );
  }

  private connect(isFirst: boolean): Observable<Client> {
    this.jackpots.loadJackpotData();
    return this.jackpots.getJackpotConfigIds().pipe(
      tap((configs) => {
        this.takeJackpotConfigs(configs);
      }),
      switchMap(() => this.user()),
      switchMap((user) => {
        const headers = this.connectHeaders(user);
        const options = { address: this.address, headers, ...this.heartbeats };
        return stompConnection(options).pipe(
          timeout({ first: LONGEST_ATTEMPT }),
          tap((client) => {
            this.onConnect(client, user, isFirst);
          }),
          finalize(() => {
            this.connection = null;
            this.resultHandles = [];
          }),
        );
      }),
    );
  }

  private takeJackpotConfigs(configs: JackpotConfig[]): void {
    this.jackpots.saveJackpotConfigs(configs);
    const ids = idsOf(configs);
    if (ids.length === 0) return;
    this.jackpots.getJackpotConfigsInfo(ids).subscribe({
      next: (infos) => {
        this.jackpots.saveJackpotConfigsInfo(infos);
      },
      error: () => undefined, // The jackpots are shown without their limits.
    });
  }

  /** Odds don't wait for a record that can't be loaded: until it comes, the connection is that of a visitor. */
  private user(): Observable<UserInfo | null> {
    const user = defer(() => this.signedInUser());
    const later = timer(LONGEST_RECORD).pipe(
      switchMap(() => user),
      retry(),
      filter((found) => found !== null),
    );
    return user.pipe(catchError(() => concat(of(null), later)));
  }

  /** The stored record may be older than the session: it goes when that has ended, and comes when that is new. */
  private async signedInUser(): Promise<UserInfo | null> {
    const stored = await this.users.getIUserInfo();
    if (!this.authState.isAuthenticated()) {
      if (stored) await this.users.clearIUserInfo();
      return null;
    }
    if (stored) return stored;
    const user = await firstValueFrom(this.users.pollIUserInfo().pipe(timeout(LONGEST_RECORD)));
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

  private onConnect(client: Client, user: UserInfo | null, isFirst: boolean): void {
    this.backOff.reset();
    const language = this.translate.getCurrentLang() ?? '';
    const headers = { ...subscriptionHeaders(user, language), ...this.connectHeaders(user) };
    this.connection = { client, headers };
    const jackpots = [
      ...idsOf(this.jackpots.getJackpotConfigs()),
      ...(this.isEgtJackpotEnabled ? ['EGT'] : []),
    ];
    for (const subscription of liveSubscriptions(user, jackpots)) {
      this.subscribeOnExchange(this.connection, subscription, (frame) => {
        this.handleMessage(frame);
      });
    }
    if (this.resultsWanted) this.subscribeOnRMQResultsTopicsIfReady();

    // Only now: what changes between an answer and the subscriptions would never be heard of.
    void this.notifications.getNotificationHistory();
    this.balances.refresh();
    if (!isFirst) this.reloads.next(null);
  }

  private subscribeOnRMQResultsTopicsIfReady(): void {
    const { connection } = this;
    if (!connection || this.resultHandles.length > 0) return;
    this.resultHandles = resultSubscriptions(connection.headers.lang ?? '').map((subscription) =>
      this.subscribeOnExchange(connection, subscription, (frame) => {
        this.dispatcher.sendLiveMessage(frame);
      }),
    );
  }

  private subscribeOnExchange(
    { client, headers }: Connection,
    subscription: Subscription,
    handle: (frame: MessageFrame) => void,
  ): StompSubscription {
    // What was already read from the line still arrives after the client was closed.
    const ifOpen = (frame: MessageFrame) => {
      if (client.active) handle(frame);
    };
    const allHeaders: Record<string, string> = { ...headers, id: subscription.id };
    return client.subscribe(subscription.destination, ifOpen, allHeaders);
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
      case 'IUSER_NOTIFICATIONS':
        this.notificationFrames.next(frame);
        this.notifications.sendNotificationMessage(frame);
        break;
      case 'CO_PARAMETERS':
        this.parameters.updateParameter(frame.body);
        break;
      case 'JACKPOT':
        this.jackpots.updateJackpot(frame);
        break;
      case 'NOTIFICATION_HISTORY':
        this.notifications.sendNotificationHistoryMessage(frame);
        break;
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
      case 'SUCCESS_SUBSCRIBE':
      case 'RELOAD_ALL_TRANSLATIONS':
      case 'EGT_JACKPOT':
        break;
      default:
        if (frame.body) this.dispatcher.sendLiveMessage(frame);
    }
  }
}
