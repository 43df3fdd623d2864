import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import lockClosedOutline from 'icons/lock-closed-outline.svg';
import mailOutline from 'icons/mail-outline.svg';
import { Overlays } from '../core/overlays/overlays.service';
import { IconComponent } from '../core/ui/icon.component';
import { RouteTable } from '../core/navigation/route-table.service';
import { LoginService } from './login.service';

/** Name and password. What comes of them, `LoginService` tells. */
@Component({
  selector: 'wz-login',
  imports: [IconComponent, IonButton, IonCheckbox, IonInput, IonSpinner, TranslatePipe],
  templateUrl: './login.component.html',
  styleUrl: './login.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginComponent {
  /** A dialog brings its own title and way out. */
  readonly inDialog = input(false);

  private readonly loginService = inject(LoginService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);

  protected readonly isSigningIn = this.loginService.isSigningIn;
  protected readonly routes = inject(RouteTable);
  protected readonly icons = { close: closeOutline, mail: mailOutline, lock: lockClosedOutline };
  protected readonly resetPasswordPage = '/reset-password';
  protected readonly registrationPage = '/registration';
  /** The fields that were empty when the user tried. */
  protected readonly missing = signal<readonly string[]>([]);

  /** Reads the fields only now, so that it gets what the browser has filled in by itself too. */
  protected login(event: Event): void {
    event.preventDefault();
    const fields = new FormData(event.target as HTMLFormElement);
    const { username = '', password = '', rememberMe } = Object.fromEntries(fields) as Record<string, string>;
    this.missing.set(Object.entries({ username, password }).flatMap(([name, text]) => (text ? [] : name)));
    if (this.missing().length > 0) return;
    this.loginService.authenticate({ username, password, rememberMe: Boolean(rememberMe) });
  }

  protected close(): void {
    void this.overlays.dismissModal();
  }

  protected async goTo(page: string): Promise<void> {
    await this.overlays.dismissModal();
    await this.nav.navigateForward(page);
  }
}
