import { inject, Injectable, signal } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { DeviceKey } from '../../core/device/stored-keys';
import { PlatformTime } from '../../core/platform-time';
import { UserService } from '../../core/session/user.service';
import { StoredMarks } from '../../offer/favorites/stored-marks';
import { isTicket, ITicket, MissingTicket, TicketStatusMatch } from '../../played-tickets/played-ticket';
import { SettingsService } from '../../profile/settings.service';
import { PaidInSlips } from '../../ticket/pay-in/paid-in-slips.service';
import { PushService } from './push.service';
import {
  convertMapToToken,
  convertTokenToMap,
  createTopicName,
  getDayString,
  hasResultAhead,
  isMatchSubscribed,
  matchesIn,
  ResultTopic,
  topicsBefore,
  topicsOf,
  wantedTopics,
  withoutTopics,
  withTopics,
} from './result-topics';

/** Milliseconds after midnight in which the day before still counts: its last matches are running then. */
const GRACE = 3 * 3_600_000;

/** Lets the results of matches on played tickets be pushed to this device, and remembers which. */
@Injectable({ providedIn: 'root' })
export class ResultsNotificationService {
  private readonly pushes = inject(PushService);
  private readonly paidIn = inject(PaidInSlips);
  private readonly settings = inject(SettingsService);
  private readonly time = inject(PlatformTime);
  private readonly users = inject(UserService);
  private readonly matches = new StoredMarks(DeviceKey.resultMatches, convertTokenToMap, convertMapToToken);

  private readonly underWay = signal(0);
  /** Whether the push service still has to confirm something: switches wait for it. */
  isBusy = (): boolean => this.underWay() > 0;

  isResultsNotificationEnabled(): boolean {
    return AppConfig.icParams.zorb2ResultsNotificationEnabled === 'true';
  }

  /** Due once: gives up the matches of earlier days, and subscribes those of each ticket that is placed from now on. */
  async initMatchMap(): Promise<void> {
    this.paidIn.outcomes.pipe(filter(({ placed }) => placed)).subscribe(({ uuid }) => {
      this.subscribeTicketForResNotifications(uuid).catch((error: unknown) => {
        console.warn('The results of a new ticket will not be pushed', error);
      });
    });
    if (!this.isResultsNotificationEnabled()) return;
    await this.matches.ready;
    await this.unsubscribe(
      topicsBefore(this.matches.value, getDayString(this.time.date().getTime() - GRACE)),
    );
  }

  /** Unless the player has switched results off. */
  async subscribeTicketForResNotifications(uuid: string): Promise<void> {
    const token = this.isResultsNotificationEnabled() ? await this.pushes.getToken() : null;
    if (token === null) return;
    const [reply, settings] = await Promise.all([
      firstValueFrom(this.users.getTicketByUuid<ITicket | MissingTicket>(uuid)),
      firstValueFrom(this.settings.getNotificationSettings(token)),
    ]);
    const ticket = reply.ITicket;
    if (isTicket(ticket) && settings && !settings.resultsDisabled)
      await this.subscribeMatchesForNotification(ticket, matchesIn(ticket));
  }

  /** False unless the result of each match that still has one ahead will come. */
  async subscribeMatchesForNotification(ticket: ITicket, matches: TicketStatusMatch[]): Promise<boolean> {
    if (!this.isResultsNotificationEnabled()) return false;
    await this.matches.ready;
    const ahead = matches.filter(hasResultAhead);
    const topics = ahead.flatMap((match) => wantedTopics(this.matches.value, ticket, match));
    const confirmed = await this.ask(topics, (names) => this.pushes.subscribeTopics(names));
    this.matches.change((held) => withTopics(held, confirmed));
    return ahead.every((match) => this.isMatchSubscribedForNotifications(ticket, match));
  }

  /** False when the result of one of them may still come. */
  async unsubscribeMatchesForNotification(ticket: ITicket, matches: TicketStatusMatch[]): Promise<boolean> {
    await this.matches.ready;
    await this.unsubscribe(matches.flatMap((match) => topicsOf(ticket, match)));
    return !matches.some((match) => this.isMatchSubscribedForNotifications(ticket, match));
  }

  /** By its result, or by what the player's tips on it go by. */
  isMatchSubscribedForNotifications(ticket: ITicket, match: TicketStatusMatch): boolean {
    return isMatchSubscribed(this.matches.value, ticket, match);
  }

  private async unsubscribe(topics: ResultTopic[]): Promise<void> {
    const confirmed = await this.ask(topics, (names) => this.pushes.unsubscribeTopics(names));
    this.matches.change((held) => withoutTopics(held, confirmed));
  }

  /** Answers with what the push service has confirmed: only that counts. */
  private async ask(
    topics: ResultTopic[],
    send: (names: string[]) => Promise<readonly string[]>,
  ): Promise<ResultTopic[]> {
    if (topics.length === 0) return [];
    this.underWay.update((count) => count + 1);
    try {
      const confirmed = new Set(await send([...new Set(topics.map(({ token }) => createTopicName(token)))]));
      return topics.filter(({ token }) => confirmed.has(createTopicName(token)));
    } finally {
      this.underWay.update((count) => count - 1);
    }
  }
}
