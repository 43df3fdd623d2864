import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { LoginComponent } from '../../../account/login.component';
import { FormPage } from '../../../frame/form-page.component';

/** The login of the phone view; wide windows show it as a dialog. */
@Component({
  selector: 'wz-login-page',
  imports: [FormPage, LoginComponent],
  template: `<wz-form-page><wz-login [vuvorRedirect]="vuvorRedirect()" /></wz-form-page>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPage {
  /** Both stand in the addresses by which the partner's casino asks for a login. */
  readonly redirectTo = input<string>();
  readonly redirectParams = input<string>();

  protected readonly vuvorRedirect = computed(() => {
    const redirectParams = this.redirectParams();
    return this.redirectTo() && redirectParams ? { redirectParams } : null;
  });
}
