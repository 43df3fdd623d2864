import { inject, Injectable } from '@angular/core';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import type { CasinoGame, GameOrigin } from '../casino-game';
import { GameplayService } from '../launch/gameplay.service';

/** Leads from the popup of a game to the game. */
@Injectable({ providedIn: 'root' })
export class GameStart {
  private readonly gameplay = inject(GameplayService);
  private readonly overlays = inject(Overlays);

  /** The second tap of two falls on what the popup has covered, such as another game. */
  isUnderWay = false;

  readonly start = oneAtATime(async (game: CasinoGame, demo: boolean, origin?: GameOrigin): Promise<void> => {
    this.isUnderWay = true;
    try {
      await this.overlays.dismissModal();
      await this.gameplay.openGame(game, demo, origin);
    } finally {
      this.isUnderWay = false;
    }
  });
}
