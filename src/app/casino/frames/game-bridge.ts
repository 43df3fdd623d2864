import type { Subscription } from 'rxjs';

/** Speaks with the games of a provider. */
export interface GameBridge {
  /**
   * `frame` is in the page, and shows `gameUrl`. The answer ends with the frame. `tellsBalance` is for games that
   * show the player's money by themselves.
   */
  iFrameResizer(gameUrl: string, frame: HTMLIFrameElement, tellsBalance?: boolean): Subscription;
}

export const originOf = (gameUrl: string): string => new URL(gameUrl, document.baseURI).origin;
