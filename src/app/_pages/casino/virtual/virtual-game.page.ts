/*
 * Looks up the game that the address names in the list of virtual games and plays it, or shows the
 * load state while there is none. Provider and id form a key, and a game once found is held as
 * long as that key stays the same. An effect follows the game and whether the page is shown, and
 * tells the analytics when play begins and ends.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { CasinoGame } from '../../../casino/casino-game';
import { CasinoGameWrapperComponent } from '../../../casino/frames/casino-game-wrapper.component';
import { virtualGameAt } from '../../../casino/virtual/virtual-game';
import { VirtualGamesService } from '../../../casino/virtual/virtual-games.service';
import { getVirtualGameKey, VirtualGames } from '../../../casino/virtual/virtual-menu';
import { UserStep, UserSteps } from '../../../core/analytics/user-steps';
import { WayBack } from '../../../core/navigation/way-back';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { pageShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';

/**
 * What the game is derived from. The key decides whether an earlier result may stay, and the games
 * are undefined until the list arrives.
 */
interface Wanted {
  key: string;
  games: VirtualGames | undefined;
}

/** A virtual game, which its address names. */
@Component({
  selector: 'wz-virtual-game-page',
  imports: [BasePage, CasinoGameWrapperComponent, LoadStateComponent],
  template: `
    <wz-base-page showBack hideSearch hideSlipButton>
      @if (game(); as game) {
        <wz-casino-game-wrapper tellsBalance [game]="game" (left)="wayBack.go()" />
      } @else {
        <wz-load-state
          [reply]="virtual.gamesLoad"
          [isEmpty]="true"
          emptyHeading="casino.no_game"
          emptyText="casino.no_game_text"
        >
          <ng-template #loading />
        </wz-load-state>
      }
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualGamePage {
  readonly provider = input.required<string>();
  readonly gameId = input.required<string>();

  protected readonly virtual = inject(VirtualGamesService);
  protected readonly wayBack = inject(WayBack);
  private readonly games = toSignal(this.virtual.getVirtualGames());

  /** Once found, it stays: a new list of games may not start one again that is being played. */
  protected readonly game = linkedSignal<Wanted, CasinoGame | null>({
    source: () => ({ key: getVirtualGameKey(this.provider(), this.gameId()), games: this.games() }),
    computation: ({ key, games }, previous) => {
      // Only a found game is kept. A null result is looked up again with the next list, and a new
      // key always leads to a new search.
      if (previous?.value && previous.source.key === key) return previous.value;
      return games ? virtualGameAt(games, this.provider(), this.gameId()) : null;
    },
  });

  constructor() {
    const authState = inject(AuthStateService);
    // With requireSync the signal has a boolean from the start, and toSignal throws if the stream
    // doesn't emit at once.
    const isShown = toSignal(pageShown(), { requireSync: true });
    const steps = inject(UserSteps);
    // Other effects of a page don't run behind another one.
    afterRenderEffect((onCleanup) => {
      const game = this.game();
      if (!game || !isShown()) return;
      const tell = (kind: Extract<UserStep, { isSignedIn: boolean }>['kind']): void => {
        // Untracked, or signing in during play would run the effect again and report the game as
        // left and opened. The state is read at each report, so the two reports of one game may
        // differ.
        steps.tell({ kind, game, isSignedIn: untracked(() => authState.isAuthenticated()) });
      };
      tell('virtual game opened');
      // Runs before the effect's next run and when the page is destroyed. It reports the game of
      // its own run, even if the address already names another.
      onCleanup(() => {
        tell('virtual game left');
      });
    });
  }
}
