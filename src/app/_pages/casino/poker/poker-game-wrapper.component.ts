/*
 * Shows the poker client in a frame to a signed-in user, and a notice with a way to the login page
 * to others. The client's address is requested only while the component is shown and the user is
 * signed in. Beside that, a timer asks for the session id once an hour while the page is shown;
 * the answer isn't used, as the request itself is the point.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, interval, switchMap } from 'rxjs';
import { PokerClient } from '../../../casino/poker/poker-client.service';
import { RoutePath } from '../../../core/navigation/route-path';
import { FrameSpinnerComponent } from '../../../core/outside/frame-spinner.component';
import { IframeComponent } from '../../../core/outside/iframe.component';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { UserService } from '../../../core/session/user.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { NoticeComponent } from '../../../core/ui/notice.component';
import { drawnWhileShown, pageShown } from '../../../core/view/while-shown';

/** Milliseconds. The platform ends a session that nobody uses, and the client doesn't ask it for anything. */
const HOUR = 3_600_000;

/** The poker firm's client. It plays for money, so it ends behind another page, and with the player's session. */
@Component({
  selector: 'wz-poker-game-wrapper',
  imports: [FrameSpinnerComponent, IframeComponent, LoadStateComponent, NoticeComponent, TranslatePipe],
  template: `
    @if (isPlayer()) {
      <wz-load-state [reply]="address">
        <ng-template #loading><wz-frame-spinner /></ng-template>
        <wz-iframe
          hideCloseButton
          allow="autoplay; fullscreen"
          [url]="address.hasValue() ? address.value() : null"
          [title]="'poker.client' | translate"
        />
      </wz-load-state>
    } @else {
      <wz-notice
        heading="casino.sign_in_heading"
        text="poker.sign_in_text"
        button="global.sign_in"
        (action)="signIn()"
      />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PokerGameWrapperComponent {
  private readonly authState = inject(AuthStateService);
  private readonly client = inject(PokerClient);
  private readonly nav = inject(NavController);
  private readonly isShown = drawnWhileShown();
  protected readonly isPlayer = computed(() => this.authState.isAuthenticated());

  protected readonly address = rxResource({
    // Turns false into undefined, which is what keeps a resource idle: with false as its parameter
    // it would still load. When either condition ends, the resource drops its value, and the
    // frame's address goes with it. When both hold again, a new address is requested.
    params: () => (this.isShown() && this.isPlayer()) || undefined,
    stream: () => this.client.address(),
  });

  constructor() {
    const users = inject(UserService);
    // The first request comes a full hour after the page is shown, since interval doesn't emit at
    // the start. Hiding the page ends the timer, and showing it starts a new hour: 50 minutes, a
    // break and 50 more make no request. The catch sits inside the inner switchMap, so a failed
    // request ends just itself; further out, it would end the timer for good.
    pageShown()
      .pipe(
        takeUntilDestroyed(),
        switchMap((isShown) => (isShown ? interval(HOUR) : EMPTY)),
        switchMap(() => users.getSessonId().pipe(catchError(() => EMPTY))),
      )
      .subscribe();
  }

  protected signIn(): void {
    // Goes forward in Ionic's stack, so the login page comes on top of this one and the way back
    // leads here.
    void this.nav.navigateForward(RoutePath.LOGIN);
  }
}
