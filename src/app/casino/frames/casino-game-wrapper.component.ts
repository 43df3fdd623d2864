import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, ignoreElements, map, merge, Observable } from 'rxjs';
import { RoutePath } from '../../core/navigation/route-path';
import { IframeComponent } from '../../core/outside/iframe.component';
import { webAddress } from '../../core/outside/web-address';
import { AuthStateService } from '../../core/session/auth-state.service';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { NoticeComponent } from '../../core/ui/notice.component';
import { drawnWhileShown } from '../../core/view/while-shown';
import type { CasinoGame, OpenGameDisplay } from '../casino-game';
import { GameplayService } from '../launch/gameplay.service';
import { DezavIframeResizerService } from './dezav-iframe-resizer.service';
import type { GameBridge } from './game-bridge';
import { GameLoadingComponent } from './game-loading.component';
import { LiwWidgetComponent } from './liw-widget.component';
import { VirtualIframeResizerService } from './virtual-iframe-resizer.service';

/**
 * Starts a game and shows it. It ends behind another page, where it could be heard and could go on playing for
 * money, and with the player's session; then it starts anew.
 */
@Component({
  selector: 'wz-casino-game-wrapper',
  imports: [GameLoadingComponent, IframeComponent, LiwWidgetComponent, LoadStateComponent, NoticeComponent],
  templateUrl: './casino-game-wrapper.component.html',
  styles: `
    :host {
      position: relative;
      display: block;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoGameWrapperComponent {
  readonly game = input.required<CasinoGame>();
  readonly demo = input(false);
  /** Whether the game is told the player's balance, where its provider listens for it. */
  readonly tellsBalance = input(false, { transform: booleanAttribute });
  /** There is no address for the game, or it has led its frame back to the client. */
  readonly left = output();

  private readonly authState = inject(AuthStateService);
  private readonly gameplay = inject(GameplayService);
  private readonly nav = inject(NavController);
  private readonly bridges: Partial<Record<string, GameBridge>> = {
    NS7: inject(VirtualIframeResizerService),
    DEZAV: inject(DezavIframeResizerService),
  };
  private readonly isShown = drawnWhileShown();
  private readonly iframe = viewChild(IframeComponent);

  protected readonly needsSignIn = computed(
    () => !this.authState.isAuthenticated() && !this.game().demoAvailable,
  );
  /** Visitors have nothing to stake. */
  protected readonly isForFun = computed(() => this.demo() || !this.authState.isAuthenticated());
  private readonly attempt = signal(0);
  private readonly wish = computed(() => {
    if (!this.isShown() || this.needsSignIn()) return undefined;
    return { game: this.game(), demo: this.isForFun(), attempt: this.attempt() };
  });
  protected readonly launch = rxResource({
    params: () => this.wish(),
    stream: ({ params: { game, demo } }) => this.start(game, demo),
  });
  private readonly display = computed(() => (this.launch.hasValue() ? this.launch.value() : null));
  /** Has no address, but a script of the provider's. */
  protected readonly isLiw = computed(() => this.display()?.provider === 'LIW' && !!this.display()?.url);
  protected readonly url = computed(() => (this.isLiw() ? null : webAddress(this.display()?.url)));
  protected readonly hasLoaded = linkedSignal({ source: this.url, computation: () => false });

  constructor() {
    effect(() => {
      if (this.display() && !this.isLiw() && this.url() === null) this.left.emit();
    });
    effect((onCleanup) => {
      const frame = this.iframe()?.frame();
      const bridge = this.bridges[this.display()?.provider ?? ''];
      if (!frame || !bridge) return;
      const attached = bridge.iFrameResizer(frame.src, frame, this.tellsBalance());
      onCleanup(() => {
        attached.unsubscribe();
      });
    });
  }

  /** In a new frame, also where the game has the same address again. */
  protected startAnew(): void {
    this.attempt.update((attempt) => attempt + 1);
  }

  protected signIn(): void {
    void this.nav.navigateForward(RoutePath.LOGIN);
  }

  /** A game ends by showing a page of the client's own in its frame. */
  protected redirectToLobby({ contentWindow }: HTMLIFrameElement): void {
    this.hasLoaded.set(true);
    try {
      if (contentWindow?.location.host === location.host) this.left.emit();
    } catch {
      // The browser tells nothing of other sites' pages: the game goes on.
    }
  }

  /** Listens before it asks, because only those who listen learn of a game. */
  private start(game: CasinoGame, demo: boolean): Observable<OpenGameDisplay> {
    const failure = defer(() => this.gameplay.loginAndStartProvider(demo, game)).pipe(
      map((end) => {
        if (end === 'failed') throw new Error('The game could not start');
      }),
      ignoreElements(),
    );
    return merge(this.gameplay.getOpenGameDisplayObservable(), failure);
  }
}
