/*
 * Binds one frame to the game inside it, in both directions. The origin of the game's address
 * decides whose messages count and who may receive the answers, and both listeners hang on the one
 * subscription that the caller gets and has to end.
 */
import { inject, Injectable } from '@angular/core';
import { fromEvent, Subscription } from 'rxjs';
import { IframeMessageService } from '../../core/outside/iframe-message.service';
import { GameBridge, originOf } from './game-bridge';

/** Games of "DEZAV" say how high they are, and hear when the window changes. */
@Injectable({ providedIn: 'root' })
export class DezavIframeResizerService implements GameBridge {
  private readonly messages = inject(IframeMessageService);

  iFrameResizer(gameUrl: string, frame: HTMLIFrameElement): Subscription {
    const gameOrigin = originOf(gameUrl);
    const bridge = this.messages.getIFrameObservable().subscribe(({ origin, message }) => {
      const { eventName, response } = (message ?? {}) as { eventName?: unknown; response?: unknown };
      // `Number` lets both 900 and "900" through, while a missing height, other text, zero and
      // negative values leave the frame as it is.
      if (origin === gameOrigin && eventName === 'game_to_iframe' && Number(response) > 0) {
        frame.height = String(response);
      }
    });
    const resizes = fromEvent(window, 'resize').subscribe(() => {
      frame.contentWindow?.postMessage({ eventName: 'iframe_to_game' }, gameOrigin);
    });
    bridge.add(resizes);
    return bridge;
  }
}
