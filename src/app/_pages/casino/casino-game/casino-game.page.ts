import { Location } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import type { CasinoGame, CasinoGameRouteState } from '../../../casino/casino-game';
import { CasinoGameWrapperComponent } from '../../../casino/frames/casino-game-wrapper.component';
import { CasinoJackpotComponent } from '../../../casino/jackpots/casino-jackpot.component';
import { showsJackpots } from '../../../casino/jackpots/shows-jackpots';
import { LobbyService } from '../../../casino/lobby/lobby.service';
import { closeFullscreen } from '../../../core/device/full-screen';
import { UtilsService } from '../../../core/device/utils.service';
import { keptResource } from '../../../core/http/kept-resource';
import { WayBack } from '../../../core/navigation/way-back';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { SlimBarComponent } from '../../../core/ui/slim-bar.component';
import { pageShown } from '../../../core/view/while-shown';
import { lobbyOf } from './lobby-of';

/** A game of an outside provider, below a slim bar with the way back to its room. */
@Component({
  selector: 'wz-casino-game-page',
  imports: [
    CasinoGameWrapperComponent,
    CasinoJackpotComponent,
    IonContent,
    LoadStateComponent,
    SlimBarComponent,
  ],
  templateUrl: './casino-game.page.html',
  styleUrl: './casino-game.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoGamePage {
  /** Of the address. The platform knows the game by this number. */
  readonly gameId = input.required<string>();
  readonly demo = input<string>();
  readonly usedInJackpot = input<string>();
  readonly selectedLimitId = input<string>();

  private readonly lobbies = inject(LobbyService);
  private readonly utils = inject(UtilsService);
  private readonly wayBack = inject(WayBack);
  private readonly isShown = toSignal(pageShown(), { requireSync: true });
  /** What came along from where the game was chosen. */
  private readonly state = (inject(Location).getState() ?? {}) as CasinoGameRouteState;

  protected readonly reply = keptResource({
    params: () => (this.state.casinoGame ? undefined : Number.parseInt(this.gameId(), 10)),
    stream: (gid) => this.lobbies.getGameByGid(gid),
  });
  protected readonly game = computed((): CasinoGame | null => {
    const game = this.state.casinoGame ?? (this.reply.hasValue() ? this.reply.value() : null);
    return game ? { ...game, selectedLimitId: this.selectedLimitId() ?? null } : null;
  });

  /** An address can say so too, before the game is known. */
  protected readonly showJackpot = computed(() => {
    const isSaid = !this.state.casinoGame && this.usedInJackpot() === 'true';
    return showsJackpots() && (isSaid || !!this.game()?.usedInJackpot);
  });

  constructor() {
    // Other effects of a page don't run behind another one.
    afterRenderEffect((onCleanup) => {
      if (!this.isShown()) return;
      void this.turnScreen('free');
      onCleanup(() => {
        void this.turnScreen('portrait');
        void closeFullscreen();
      });
    });
  }

  protected back(): void {
    void this.wayBack.go(lobbyOf(this.state));
  }

  /** Only games may lie on their side in the phone app. */
  private async turnScreen(to: 'free' | 'portrait'): Promise<void> {
    if (!this.utils.isApplication()) return;
    const { ScreenOrientation } = await import('@capacitor/screen-orientation');
    await (to === 'free' ? ScreenOrientation.unlock() : ScreenOrientation.lock({ orientation: 'portrait' }));
  }
}
