import { inject, Injectable, Injector } from '@angular/core';
import { BehaviorSubject, concat, defer, Observable, of, Subject, switchMap, timer } from 'rxjs';
import { MessageFrame, MessageUtilService } from '../../core/http/message-util.service';
import { newestAnswer } from '../../core/http/newest-answer';
import { PlatformApi } from '../../core/http/platform-api';
import { disabledFrom, FeedStatus } from './feed-status';

type FeedMap = Partial<Record<string, FeedStatus>>;

/** Longer timers would fire at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

/** Knows on which odds feeds betting is disabled. */
@Injectable({ providedIn: 'root' })
export class OdFeedService {
  private readonly api = inject(PlatformApi);
  private readonly injector = inject(Injector);
  private readonly messages = inject(MessageUtilService);
  private readonly pushes = new Subject<FeedStatus>();
  private readonly odFeed$ = new BehaviorSubject<FeedMap>({});

  /** Follows what the web socket says about the feeds; due once. */
  async init(): Promise<void> {
    const { WebsocketService } = await import('../../core/socket/websocket.service');
    const socket = this.injector.get(WebsocketService);
    socket.getOdFeedMessageReceived().subscribe((frame) => {
      this.handleOdFeedMessage(frame);
    });
  }

  /** Loads the status of every feed anew; when that fails, those that are held stay. */
  reload(language: string): void {
    const request = this.api.rest.get<FeedMap>('/offer/:language/feed', { language });
    newestAnswer(request, this.pushes).subscribe({
      next: (feeds) => {
        this.odFeed$.next(feeds);
      },
      error: (error: unknown) => {
        console.error('The feed statuses could not be loaded', error);
      },
    });
  }

  /** Takes one "FEED_STATUS_CHANGE" frame. */
  handleOdFeedMessage(frame: MessageFrame): void {
    const message = this.messages.decodeFrame(frame) as { body?: string } | null;
    if (!message?.body) return;
    const status = this.messages.decodeMessage(message.body, false) as FeedStatus | null;
    if (!status) return;
    this.odFeed$.next({ ...this.odFeed$.value, [status.code]: status });
    this.pushes.next(status);
  }

  /** Whether betting is disabled: now, after every change of a feed, and once the delay of a feed that is down ends. */
  odFeedDisabledForCode(code: string | undefined): Observable<boolean> {
    return this.odFeed$.pipe(switchMap((feeds) => isDisabled(feeds[code ?? ''])));
  }
}

const isDisabled = (status: FeedStatus | undefined): Observable<boolean> =>
  defer(() => {
    const wait = disabledFrom(status) - Date.now();
    if (wait <= 0) return of(true);
    if (wait === Infinity) return of(false);
    const later = timer(Math.min(wait, LONGEST_TIMER)).pipe(switchMap(() => isDisabled(status)));
    return concat(of(false), later);
  });
