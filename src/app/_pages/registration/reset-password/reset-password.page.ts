/*
 * Takes an address and has `ResetPasswordService` send a mail to it. The form shows that service's
 * running state while the request is under way. What follows is given to the service as a
 * callback, which leads to the login page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { ResetPasswordService } from '../../../account/reset-password.service';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormComponent } from '../../../core/forms/form.component';
import { RoutePath } from '../../../core/navigation/route-path';
import { FormPage } from '../../../frame/form-page.component';

/** Where somebody who has forgotten the password asks for a mail that helps. */
@Component({
  selector: 'wz-reset-password-page',
  imports: [FieldComponent, FormComponent, FormPage, TranslatePipe],
  template: `
    <wz-form-page title="header.login_lost_password">
      <p>{{ 'lost_password.text' | translate }}</p>
      <wz-form
        button="OK"
        [group]="form"
        [isSending]="resetPasswordService.askForMail.isRunning()"
        (send)="saveForm()"
      >
        <wz-field
          name="email"
          inputmode="email"
          autocomplete="email"
          label="profile_info.email"
          [control]="form.controls.email"
          [reasons]="{ required: 'lost_password.email_missing' }"
        />
      </wz-form>
    </wz-form-page>
  `,
  styles: `
    p {
      margin: 0 0 var(--vx-space-3);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResetPasswordPage {
  private readonly nav = inject(NavController);
  protected readonly resetPasswordService = inject(ResetPasswordService);
  /**
   * Only an empty field is refused. There is no pattern as in the registration form, so the shape
   * of the address is not judged here.
   */
  protected readonly form = new FormGroup({
    email: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected saveForm(): void {
    void this.resetPasswordService.askForMail(this.form.getRawValue().email.trim(), () => {
      void this.nav.navigateRoot(RoutePath.LOGIN);
    });
  }
}
