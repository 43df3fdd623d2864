import { Injectable } from '@angular/core';
import { filter, fromEvent, map, Observable } from 'rxjs';
import { AppConfig } from '../config/app-config';

export interface IframeMessage {
  origin: string;
  /** As the frame posted it. */
  message: unknown;
}

/** Passes on what embedded frames post to the page, from the configured origins only. */
@Injectable({ providedIn: 'root' })
export class IframeMessageService {
  /** With the window that sent each: `wz-iframe` picks out those of its own frame. */
  readonly events = fromEvent<MessageEvent<unknown>>(window, 'message').pipe(
    filter(({ origin }) => isAllowed(origin)),
  );

  getIFrameObservable(): Observable<IframeMessage> {
    return this.events.pipe(map(({ origin, data }) => ({ origin, message: data })));
  }
}

function isAllowed(origin: string): boolean {
  const { allowedMessageOrigins } = AppConfig.icParams;
  return !!allowedMessageOrigins && allowedMessageOrigins.split('@').includes(origin);
}
