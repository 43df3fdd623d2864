import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, map, Observable, timeout } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { RoutePath } from '../../core/navigation/route-path';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 10_000;

/** The way to the poker firm's client: on a page here, or in the device's browser where the operator wants that. */
@Injectable({ providedIn: 'root' })
export class PokerClient {
  private readonly authState = inject(AuthStateService);
  private readonly browser = inject(InAppBrowserService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly users = inject(UserService);

  opensOutside(): boolean {
    return AppConfig.icParams.openQuillonInExternal === 'true';
  }

  /** For one player and one visit. Fails when there is none. */
  address(): Observable<string> {
    return this.users.getSessonId().pipe(
      timeout(LONGEST_ANSWER),
      map((session) => {
        const client = AppConfig.icParams['quillon.download'];
        if (!client || !session?.string) throw new Error('The poker client cannot be opened');
        return `${client}?tokenID=${encodeURIComponent(session.string)}`;
      }),
    );
  }

  /** Only for players: a visitor is led to sign in. */
  readonly open = oneAtATime(async () => {
    if (!this.authState.isAuthenticated()) await this.nav.navigateForward(RoutePath.LOGIN);
    else if (this.opensOutside()) await this.openOutside();
    else await this.nav.navigateForward('/poker-game');
  });

  private async openOutside(): Promise<void> {
    const address = await firstValueFrom(this.address()).catch(() => null);
    if (address !== null) {
      this.browser.openExternalLinkInDefaultBrowser(address);
      return;
    }
    await this.overlays.alert({
      header: 'Poker',
      message: this.text('poker.client_failed'),
      buttons: [
        { text: this.text('global.close'), role: 'cancel' },
        { text: this.text('global.try_again'), handler: () => void this.open() },
      ],
    });
  }
}
