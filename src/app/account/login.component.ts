import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import lockClosedOutline from 'icons/lock-closed-outline.svg';
import mailOutline from 'icons/mail-outline.svg';
import { Overlays } from '../core/overlays/overlays.service';
import { IconComponent } from '../core/view/icon.component';
import { RouteTable } from '../frame/route-table.service';
import { Credentials, LoginService } from './login.service';

/** Name and password. What comes of them, `LoginService` tells. */
@Component({
  selector: 'wz-login',
  imports: [FormsModule, IconComponent, IonButton, IonCheckbox, IonInput, TranslatePipe],
  templateUrl: './login.component.html',
  styleUrl: './login.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginComponent {
  private readonly loginService = inject(LoginService);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);

  protected readonly routes = inject(RouteTable);
  protected readonly icons = { mail: mailOutline, lock: lockClosedOutline };
  protected readonly resetPasswordPage = '/reset-password';
  protected readonly registrationPage = '/registration';
  protected readonly credentials: Credentials = { username: '', password: '', rememberMe: true };

  protected login(form: NgForm): void {
    form.form.markAllAsTouched();
    if (form.valid) this.loginService.authenticate(this.credentials);
  }

  protected async goTo(page: string): Promise<void> {
    await this.overlays.dismissModal();
    await this.nav.navigateForward(page);
  }
}
