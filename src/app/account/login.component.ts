/*
 * Collects a name and a password and hands them to `LoginService`, which sends them, shows the
 * alert for a refusal and leads on after a success. The same form serves as a page and inside the
 * dialog of `openLoginModal`, which fills the inputs through `componentProps`. The ways to other
 * pages close the dialog first and navigate afterwards.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import lockClosedOutline from 'icons/lock-closed-outline.svg';
import mailOutline from 'icons/mail-outline.svg';
import scanOutline from 'icons/scan-outline.svg';
import { UtilsService } from '../core/device/utils.service';
import { FieldComponent } from '../core/forms/field.component';
import { FormComponent } from '../core/forms/form.component';
import { Overlays } from '../core/overlays/overlays.service';
import { IconComponent } from '../core/ui/icon.component';
import { whenPageLeft } from '../core/view/while-shown';
import { RoutePath } from '../core/navigation/route-path';
import { RouteTable } from '../core/navigation/route-table.service';
import { IncodeService } from './identity/incode.service';
import { LoginService, PushedTicket, VuvorRedirect } from './login.service';

/** Name and password. What comes of them, `LoginService` tells. */
@Component({
  selector: 'wz-login',
  imports: [
    FieldComponent,
    FormComponent,
    IconComponent,
    IonButton,
    IonCheckbox,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './login.component.html',
  styleUrl: './login.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginComponent {
  /** A dialog brings its own title and way out. */
  readonly inDialog = input(false);

  /**
   * Goes along with each attempt. A `gameId` leads straight to that game; `redirectParams` leads
   * home first and opens the partner's casino from there.
   */
  readonly vuvorRedirect = input<VuvorRedirect | null>(null);
  /**
   * Opens after the login only if its `userUuid` equals the uuid of the record just loaded. A held
   * QR link or a `gameId` takes precedence, and then the ticket isn't opened.
   */
  readonly pushedTicket = input<PushedTicket | null>(null);

  private readonly incode = inject(IncodeService);
  private readonly loginService = inject(LoginService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly utils = inject(UtilsService);

  /**
   * The service's own signal, not a copy: page and dialog show the same state, and it falls back
   * to false after a failure too.
   */
  protected readonly isSigningIn = this.loginService.isSigningIn;
  protected readonly routes = inject(RouteTable);
  protected readonly icons = {
    close: closeOutline,
    mail: mailOutline,
    lock: lockClosedOutline,
    scan: scanOutline,
  };
  protected readonly resetPasswordPage = '/reset-password';
  protected readonly faceLoginPage = RoutePath.INCODE_LOGIN;
  /** It takes a phone's camera. */
  protected readonly hasFaceLogin = computed(
    () => this.utils.isMobileDevice() && this.incode.isIncodeEnabled() && this.incode.isIncodeLoginEnabled(),
  );
  protected readonly registrationPage = '/registration';
  /**
   * With `nonNullable`, `reset()` returns a control to its first value, so a cleared password is
   * '' and not null, and `getRawValue()` fits `Credentials`.
   */
  protected readonly form = new FormGroup({
    username: new FormControl('', { nonNullable: true, validators: Validators.required }),
    password: new FormControl('', { nonNullable: true, validators: Validators.required }),
    rememberMe: new FormControl(true, { nonNullable: true }),
  });

  constructor() {
    // The page may stay alive behind others.
    whenPageLeft(() => {
      // Only the password goes; the name and the tick stay for whoever comes back.
      this.form.controls.password.reset();
    });
  }

  protected login(): void {
    this.loginService.authenticate(this.form.getRawValue(), this.vuvorRedirect(), this.pushedTicket());
  }

  protected close(): void {
    void this.overlays.dismissModal();
  }

  protected async goTo(page: string): Promise<void> {
    await this.overlays.dismissModal();
    // Whoever has signed in by face goes back past both pages.
    const replaceUrl = page === this.faceLoginPage && !this.inDialog();
    // True only on the way from the login page to the face login, whose entry then takes the place
    // of this one in the history. From the dialog it is false, so the page below stays reachable.
    await this.nav.navigateForward(page, { replaceUrl });
  }
}
