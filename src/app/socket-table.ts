/*
 * This class ties the web socket to the features without either knowing the other. Incoming frames
 * go through `takers`, which hands each kind to one service, while `topics` and `results` tell the
 * socket what to subscribe to. The two connection methods keep the live part informed and fetch
 * again what may have changed without a connection.
 */
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { BalanceService } from './account/balance.service';
import { JackpotService } from './casino/jackpots/jackpot.service';
import { ParametersService } from './core/config/parameters.service';
import { MessageFrame } from './core/http/message-util.service';
import { SocketTable } from './core/socket/socket-table';
import { Subscription, Topic } from './core/socket/subscriptions';
import { MessageDispatcherService } from './live/message-dispatcher.service';
import { NotificationService } from './notifications/notification.service';

/** What each feature takes from the web socket, and wants of it. */
@Injectable({ providedIn: 'root' })
export class FeaturesOnSocket implements SocketTable {
  private readonly balances = inject(BalanceService);
  private readonly jackpots = inject(JackpotService);
  private readonly live = inject(MessageDispatcherService);
  private readonly notifications = inject(NotificationService);
  private readonly parameters = inject(ParametersService);

  /**
   * An arrow function in a field, so that `this` still holds when the table calls it. It must
   * stand above `takers`, whose initializer reads it while the object is built.
   */
  private readonly toLive = (frame: MessageFrame): void => {
    this.live.sendLiveMessage(frame);
  };

  readonly takers: SocketTable['takers'] = {
    IUSER_NOTIFICATIONS: (frame) => {
      this.notifications.sendNotificationMessage(frame);
    },
    NOTIFICATION_HISTORY: (frame) => {
      this.notifications.sendNotificationHistoryMessage(frame);
    },
    // The parameters need just the content of the frame, whereas the other takers pass the whole
    // frame on.
    CO_PARAMETERS: ({ body }) => {
      this.parameters.updateParameter(body);
    },
    JACKPOT: (frame) => {
      this.jackpots.updateJackpot(frame);
    },
    LIVE_INIT: this.toLive,
    LIVE_INIT_PART: this.toLive,
    LIVE_HEADERS: this.toLive,
    LIVE_BETS: this.toLive,
    LIVE_RESULTS: this.toLive,
    LIVE_RESET: this.toLive,
    OFFICIAL_RESULT: this.toLive,
    ES_RESULT: this.toLive,
  };

  /**
   * The jackpots have to be loaded first, as their ids name the topics: an id of 7 gives
   * `['ZORB_JACKPOT', '7']`.
   */
  topics(): Observable<Topic[]> {
    return this.jackpots
      .loadForConnection()
      .pipe(map((ids) => ids.map((id) => ['ZORB_JACKPOT', String(id)] as const)));
  }

  /**
   * The official results depend on the language, so `en` asks for `?.en`; the other topic is the
   * same for all languages.
   */
  results(language: string): Subscription[] {
    return [
      { id: 'sub-official', topic: ['ZORB_OFFICIAL_RESULTS', `?.${language}`] },
      { id: 'sub-es', topic: ['ZORB_ES_RESULTS', '?'] },
    ];
  }

  connected(): void {
    this.live.setConnected(true);
    // History and balance are asked for over again here, on top of whatever frames arrive later.
    // Nothing waits for the history.
    void this.notifications.getNotificationHistory();
    this.balances.refresh();
  }

  disconnected(): void {
    this.live.setConnected(false);
  }
}
