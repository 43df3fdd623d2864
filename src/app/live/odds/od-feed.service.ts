import { inject, Injectable, Injector, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { MessageFrame, MessageUtilService } from '../../core/http/message-util.service';
import { newestAnswer } from '../../core/http/newest-answer';
import { PlatformApi } from '../../core/http/platform-api';
import { PlatformTime } from '../../core/platform-time';
import { disabledFrom, FeedStatus } from './feed-status';

type FeedMap = Partial<Record<string, FeedStatus>>;

/** Knows on which odds feeds betting is disabled. */
@Injectable({ providedIn: 'root' })
export class OdFeedService {
  private readonly api = inject(PlatformApi);
  private readonly injector = inject(Injector);
  private readonly messages = inject(MessageUtilService);
  private readonly time = inject(PlatformTime);
  private readonly pushes = new Subject<FeedStatus>();
  private readonly odFeed = signal<FeedMap>({});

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
        this.odFeed.set(feeds);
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
    this.odFeed.update((feeds) => ({ ...feeds, [status.code]: status }));
    this.pushes.next(status);
  }

  /** Whether betting is disabled. Who asks in a `computed` follows every change, and the end of the delay of a feed that is down. */
  odFeedDisabledForCode(code: string | undefined): boolean {
    return this.time.hasPassed(disabledFrom(this.odFeed()[code ?? '']));
  }
}
