/*
 * Leads a signed-in player through the proof of identity, and on to the end of the registration
 * once the proof is there. Each time the page is shown, the record asks for the user anew, for at
 * most LONGEST_ANSWER. Apart from that, an effect watches the signed-in user's info and leaves the
 * page when status and registration allow it. Visitors can only be sent to the login, and the
 * proof itself is run by the onboarding service.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import { CountryPickerComponent } from '../../../account/identity/country-picker.component';
import { IncodeOnboarding } from '../../../account/identity/incode-onboarding.service';
import { AppConfig } from '../../../core/config/app-config';
import { keptResource } from '../../../core/http/kept-resource';
import { notEmpty } from '../../../core/http/not-empty';
import { RoutePath } from '../../../core/navigation/route-path';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { SignedInUser } from '../../../core/session/signed-in-user';
import { UserService } from '../../../core/session/user.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { NoticeComponent } from '../../../core/ui/notice.component';
import { pageShown } from '../../../core/view/while-shown';
import { FormPage } from '../../../frame/form-page.component';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 15_000;

/** Where a phone leads on to the proof of identity, and where the provider leads back to. */
@Component({
  selector: 'wz-incode-verification-page',
  imports: [
    CountryPickerComponent,
    FormPage,
    IonButton,
    IonSpinner,
    LoadStateComponent,
    NoticeComponent,
    TranslatePipe,
  ],
  templateUrl: './incode-verification.page.html',
  styles: `
    p {
      margin: 0 0 var(--vx-space-3);
    }

    ion-button {
      min-height: 52px;
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncodeVerificationPage {
  private readonly authState = inject(AuthStateService);
  private readonly nav = inject(NavController);
  private readonly users = inject(UserService);
  protected readonly onboarding = inject(IncodeOnboarding);
  protected readonly info = inject(SignedInUser).info;
  protected readonly companyName = AppConfig.icParams.company ?? '';

  /**
   * Decides when the record is asked for and when the effect may navigate. It is also handed to
   * the onboarding as a signal, not as a value, so that it can be read again later.
   */
  private readonly isShown = toSignal(pageShown(), { requireSync: true });
  protected readonly isVisitor = computed(() => !this.authState.isAuthenticated());
  /** Asked for whenever the page is entered: the player may have proved it while the client was away. */
  protected readonly record = keptResource({
    // Gives true or undefined, but not false: to Angular's resources only undefined means that
    // there is nothing to ask for. Leaving the page makes it undefined, so coming back is a change
    // that asks again.
    params: () => (this.isShown() && this.authState.isAuthenticated()) || undefined,
    stream: () => from(this.users.renewIUserInfo(LONGEST_ANSWER)).pipe(notEmpty()),
  });
  /**
   * Number makes 2 and "2" the same. Without info it is NaN, which equals no status, so nothing
   * happens before the info is there.
   */
  protected readonly status = computed(() => Number(this.info()?.identificationStatus));

  constructor() {
    // All three conditions are signals, so it doesn't matter which is met last. A hidden page must
    // not navigate, or it would pull the player away from another one. With replaceUrl the way
    // back skips this page, which would only lead forward again.
    effect(() => {
      if (!this.isShown() || this.status() !== 2 || !this.info()?.registrationStatus) return;
      void this.nav.navigateForward(RoutePath.FINISH_REGISTRATION, { replaceUrl: true });
    });
  }

  protected start(country: string | null): void {
    void this.onboarding.start(country, this.isShown);
  }

  /**
   * Unlike the step to the registration, this keeps the page in the history, so that the player
   * can come back to it after the login.
   */
  protected signIn(): void {
    void this.nav.navigateForward(RoutePath.LOGIN);
  }
}
