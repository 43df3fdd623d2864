/*
 * Shows one virtual game as a button with its picture and starts it on a tap. Whether the player
 * is signed in decides two things here: `canPlay` enables the button, and `login` chooses between
 * money and demo.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { PictureDirective } from '../../core/images/picture.directive';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { CasinoGame, GameOrigin } from '../casino-game';
import { GameplayService } from '../launch/gameplay.service';
import { pictureInView } from '../lobby/game-pictures';

/** A virtual game by its picture. A tap starts it: for money, or for visitors its demo. */
@Component({
  selector: 'wz-virtual-game',
  imports: [PictureDirective],
  template: `
    <button
      type="button"
      class="picture"
      [attr.aria-label]="name()"
      [disabled]="!canPlay()"
      (click)="login()"
    >
      @if (picture(); as address) {
        <img wzPicture alt="" [src]="address" />
      }
    </button>
    <div class="name" aria-hidden="true">
      <span>{{ name() }}</span>
    </div>
  `,
  styleUrl: '../lobby/game-tile.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualLobbyGameComponent {
  readonly game = input.required<CasinoGame>();
  readonly origin = input.required<GameOrigin>();

  private readonly authState = inject(AuthStateService);
  private readonly gameplay = inject(GameplayService);

  protected readonly name = computed(() => this.game().gameName ?? '');
  /**
   * A visitor needs a game with `demoAvailable`; where that is missing, the button is disabled.
   */
  protected readonly canPlay = computed(
    () => this.authState.isAuthenticated() || !!this.game().demoAvailable,
  );
  /**
   * Gets the input itself, not its value: a required input can't be read yet while the fields are
   * being set up.
   */
  protected readonly picture = pictureInView(this.game);

  protected login(): void {
    // The second argument asks for the demo: false for a signed-in player, true for a visitor.
    void this.gameplay.openGame(this.game(), !this.authState.isAuthenticated(), this.origin());
  }
}
