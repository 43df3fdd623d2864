import { inject, Injectable } from '@angular/core';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { InputsOf, Overlays } from '../../core/overlays/overlays.service';
import type { CasinoGame } from '../casino-game';
import type { CasinoPlayComponent } from './casino-play.component';
import { GameStart } from './game-start.service';
import { isLiveGame } from './lobby-rules';

/** What both popups take. */
export type PlayInputs = InputsOf<CasinoPlayComponent> & { game: { casinoGame: CasinoGame } };

const casinoPlay = () => import('./casino-play.component').then((m) => m.CasinoPlayComponent);
const livePlay = () => import('./live-casino-play.component').then((m) => m.LiveCasinoPlayComponent);

/** Opens the popup for a game's kind, which is loaded with the first tap. */
@Injectable({ providedIn: 'root' })
export class PlayPopups {
  private readonly overlays = inject(Overlays);
  private readonly start = inject(GameStart);

  /** `limits` says that a live table comes without its limits: then they are asked for. */
  readonly open = oneAtATime(async (inputs: PlayInputs, limits?: boolean): Promise<void> => {
    if (this.start.isUnderWay) return;
    const { casinoGame } = inputs.game;
    const name = casinoGame.gameName ?? '';
    if (isLiveGame(casinoGame)) {
      const cssClass = casinoGame.demoAvailable ? 'live-casino-game-popup' : 'live-casino-no-demo-game-popup';
      await this.overlays.modal(livePlay, { name, cssClass, componentProps: { ...inputs, limits } });
    } else {
      await this.overlays.modal(casinoPlay, {
        name,
        cssClass: 'casino-game-popup',
        componentProps: { ...inputs },
      });
    }
  });
}
