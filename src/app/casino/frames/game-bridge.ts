import type { Subscription } from 'rxjs';

/** Speaks with the games of a provider. */
export interface GameBridge {
  /** `frame` is in the page, and shows `gameUrl`. The answer ends with the frame. */
  iFrameResizer(gameUrl: string, frame: HTMLIFrameElement): Subscription;
}

export const originOf = (gameUrl: string): string => new URL(gameUrl, document.baseURI).origin;
