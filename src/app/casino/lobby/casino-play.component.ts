/*
 * Offers one casino game for play with real money or for fun, inside a frame that gets the game,
 * its name and its picture. The button put into the frame starts real play, and the frame's
 * playForFun event starts the demo. Both pass through login to the shared GameStart, which
 * dismisses the modal before it opens the game.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { GameOrigin } from '../casino-game';
import { GameStart } from './game-start.service';
import type { LobbyCasinoGame } from './lobby-records';
import { PlayFrameComponent } from './play-frame.component';

/** What can be done with a game, where no pointer shows it on the tile. */
@Component({
  selector: 'wz-casino-play',
  imports: [IonButton, PlayFrameComponent, TranslatePipe],
  template: `
    <wz-play-frame
      [game]="game().casinoGame"
      [name]="name()"
      [picture]="backgroundImageUrl()"
      [info]="gameOfTheWeekInfo()"
      [infoLink]="gameOfTheWeekInfoLink()"
      (playForFun)="login(true)"
    >
      <ion-button expand="block" (click)="login(false)">{{ 'casino.playForReal' | translate }}</ion-button>
    </wz-play-frame>
  `,
  styles: `
    ion-button {
      margin: 0;
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoPlayComponent {
  readonly game = input.required<Pick<LobbyCasinoGame, 'casinoGame'>>();
  readonly backgroundImageUrl = input<string | null>();
  /** The three are the operator's, for a game that is promoted. */
  readonly gameOfTheWeekLabel = input<string | null>();
  readonly gameOfTheWeekInfo = input<string | null>();
  readonly gameOfTheWeekInfoLink = input<string | null>();
  readonly origin = input<GameOrigin>();

  private readonly games = inject(GameStart);

  /**
   * A missing or empty part is dropped before the join, so a game without a label shows its bare
   * name and no stray dash. The label "Hot" and the name "Dice" give "Hot – Dice".
   */
  protected readonly name = computed(() =>
    [this.gameOfTheWeekLabel(), this.game().casinoGame.gameName].filter(Boolean).join(' – '),
  );

  protected login(demo: boolean): void {
    void this.games.start(this.game().casinoGame, demo, this.origin());
  }
}
