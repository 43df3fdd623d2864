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
  private readonly messages = fromEvent<MessageEvent<unknown>>(window, 'message').pipe(
    filter(({ origin }) => isAllowed(origin)),
    map(({ origin, data }): IframeMessage => ({ origin, message: data })),
  );

  getIFrameObservable(): Observable<IframeMessage> {
    return this.messages;
  }
}

function isAllowed(origin: string): boolean {
  const { allowedMessageOrigins } = AppConfig.icParams;
  return !!allowedMessageOrigins && allowedMessageOrigins.split('@').includes(origin);
}
