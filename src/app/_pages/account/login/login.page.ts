import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LoginComponent } from '../../../account/login.component';
import { FormPage } from '../../../frame/form-page.component';

/** The login of the phone view; wide windows show it as a dialog. */
@Component({
  selector: 'wz-login-page',
  imports: [FormPage, LoginComponent],
  template: `<wz-form-page title="Login"><wz-login /></wz-form-page>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPage {}
