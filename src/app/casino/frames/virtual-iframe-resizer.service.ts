import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { skip, Subscription } from 'rxjs';
import { BalanceService } from '../../account/balance.service';
import { AppConfig } from '../../core/config/app-config';
import { loadScript } from '../../core/outside/load-script';
import type { CasinoGameRouteState } from '../casino-game';
import { GameBridge, originOf } from './game-bridge';

/** What the outside library hands on of a game's messages. */
interface GameMessage {
  message?: { type?: string } | null;
}

/** Of that library: without the frame, it would take hold of every frame on the page. */
type Resize = (options: object, frame: HTMLIFrameElement) => unknown;

/** Milliseconds until a game that has loaded listens. */
const UNTIL_READY = 50;

/** Games of "NS7" are sized by an outside library, which comes with the first of them and carries their messages. */
@Injectable({ providedIn: 'root' })
export class VirtualIframeResizerService implements GameBridge {
  private readonly balances = inject(BalanceService);
  private readonly location = inject(Location);
  /** Also what the platform answers after a break of the line, in which it may have pushed something. */
  private readonly account = toObservable(this.balances.account);

  iFrameResizer(gameUrl: string, frame: HTMLIFrameElement, tellsBalance = false): Subscription {
    const bridge = new Subscription();
    const gameOrigin = originOf(gameUrl);
    const tell = (type: string, content: object): void => {
      if (!bridge.closed) frame.contentWindow?.postMessage({ type, content }, gameOrigin);
    };
    const tellBalance = (account: { balance: number } | null): void => {
      if (account) tell('balanceChanged', { balance: account.balance });
    };
    const messageCallback = ({ message }: GameMessage): void => {
      if (message?.type !== 'contentLoaded') return;
      if (tellsBalance) {
        setTimeout(() => {
          tellBalance(this.balances.account());
        }, UNTIL_READY);
      }
      const { ns7externalCode: id } = (this.location.getState() ?? {}) as CasinoGameRouteState;
      if (id) tell('ticketRebet', { ticket: { id } });
    };

    if (tellsBalance) {
      bridge.add(this.account.pipe(skip(1)).subscribe(tellBalance));
    }
    // Without the library, the game runs all the same.
    void loadScript(AppConfig.properties.luckySixIFrameResizerUrl).then((isLoaded) => {
      const { iFrameResize } = window as { iFrameResize?: Resize };
      if (!isLoaded || bridge.closed) return;
      const options = {
        checkOrigin: [gameOrigin],
        heightCalculationMethod: 'lowestElement',
        messageCallback,
      };
      iFrameResize?.(options, frame);
    });
    return bridge;
  }
}
