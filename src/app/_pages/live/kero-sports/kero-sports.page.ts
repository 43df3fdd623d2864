import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePath } from '../../../core/navigation/route-path';
import { oneAtATime } from '../../../core/overlays/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { texts } from '../../../core/texts/texts';
import { BasePage } from '../../../frame/base-page.component';
import { KeroSportsComponent } from './kero-sports.component';

/** The partner's extra events, of one running match or of all. Only for signed-in users. */
@Component({
  selector: 'wz-kero-sports-page',
  imports: [BasePage, KeroSportsComponent],
  template: `
    <wz-base-page showBack hideSearch bottomBar>
      @if (authState.isAuthenticated()) {
        <wz-kero-sports [matchCode]="externalId()" />
      }
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeroSportsPage {
  /** Of the route. Whatever its name says, it is the code of a match. */
  readonly externalId = input<string>();

  protected readonly authState = inject(AuthStateService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();

  protected ionViewDidEnter(): void {
    if (!this.authState.isAuthenticated()) void this.askToSignIn();
  }

  private readonly askToSignIn = oneAtATime(async () => {
    const alert = await this.overlays.alert({
      message: this.text('global.message.haveToLogin'),
      cssClass: 'custom-modal',
      buttons: [{ text: 'OK', role: 'cancel' }],
    });
    await alert.onDidDismiss();
    // In the place of this page, or the way back from there would only ask again.
    await this.nav.navigateForward(RoutePath.LOGIN, { replaceUrl: true });
  });
}
