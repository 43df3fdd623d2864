import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { GameOrigin } from '../casino-game';
import { VirtualLobbyGameComponent } from '../virtual/virtual-lobby-game.component';
import { GameTileComponent } from './game-tile.component';
import type { LobbyCasinoGame } from './lobby-records';
import { isLiveGame } from './lobby-rules';

export interface ListedGame {
  id: string;
  game: LobbyCasinoGame;
}

/** A few rows of a grid of games. Far from what is seen, they are empty and only keep their room. */
@Component({
  selector: 'wz-game-block',
  imports: [GameTileComponent, VirtualLobbyGameComponent],
  template: `
    @for (entry of isFar() ? [] : games(); track entry.id) {
      @let game = entry.game;
      @if ($index >= drawn()) {
        <div class="waiting" [class.with-limits]="game.casinoGame.limits"></div>
      } @else if (origin().lobbyImplementation === 'virtual') {
        <wz-virtual-game [game]="game.casinoGame" [origin]="origin()" />
      } @else if (isLiveGame(game.casinoGame)) {
        <wz-live-casino-game [game]="game" [origin]="origin()" />
      } @else {
        <wz-casino-game [game]="game" [origin]="origin()" />
      }
    }
  `,
  styleUrl: './game-block.component.css',
  host: { '[style.aspect-ratio]': 'isFar() ? shape() : null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameBlockComponent {
  readonly games = input.required<ListedGame[]>();
  readonly isNear = input(true);
  /** How many of them are tiles by now; the others wait for theirs. */
  readonly drawn = input(0);
  /** Its width by its height, once it has been drawn. */
  readonly shape = input<number>();
  readonly origin = input.required<GameOrigin>();

  protected readonly isLiveGame = isLiveGame;
  protected readonly isFar = computed(() => !this.isNear() && this.shape() !== undefined);
}
