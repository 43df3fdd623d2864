import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { LoginComponent } from '../../../account/login.component';
import { BasePage } from '../../../frame/base-page.component';

/** The login of the phone view; wide windows show it as a dialog. */
@Component({
  selector: 'wz-login-page',
  imports: [BasePage, IonCard, LoginComponent],
  template: `
    <wz-base-page title="Login" showBack bottomBar>
      <ion-card><wz-login /></ion-card>
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPage {}
