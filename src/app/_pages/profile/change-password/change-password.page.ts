import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ChangePasswordService } from '../../../account/change-password.service';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormMatchValidators } from '../../../core/forms/form-match-validators';
import { FormComponent } from '../../../core/forms/form.component';
import { FormPage } from '../../../frame/form-page.component';

const password = () => new FormControl('', { nonNullable: true, validators: Validators.required });

/** Where a player gives the account another password. */
@Component({
  selector: 'wz-change-password-page',
  imports: [FieldComponent, FormComponent, FormPage],
  template: `
    <wz-form-page heading="router.profile.changePassword">
      <wz-form
        button="global.save"
        [group]="passwordForm"
        [isSending]="changePasswordService.change.isRunning()"
        (send)="saveForm()"
      >
        <wz-field
          name="password"
          type="password"
          autocomplete="current-password"
          label="profile.change_pass.current_pass"
          [control]="passwordForm.controls.password"
          [reasons]="{ required: 'login.password_missing' }"
        />
        <wz-field
          name="newPassword"
          type="password"
          autocomplete="new-password"
          label="reset_password.enter_new_pass"
          [control]="passwordForm.controls.newPassword"
          [reasons]="{ required: 'reset_password.new_missing' }"
        />
        <wz-field
          name="reNewPassword"
          type="password"
          autocomplete="new-password"
          label="reset_password.confirm_new"
          [control]="passwordForm.controls.reNewPassword"
          [reasons]="{ required: 'reset_password.again_missing', noPasswordMatch: 'reset_password.differ' }"
        />
      </wz-form>
    </wz-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordPage {
  protected readonly changePasswordService = inject(ChangePasswordService);
  protected readonly passwordForm = new FormGroup(
    { password: password(), newPassword: password(), reNewPassword: password() },
    FormMatchValidators.passwordMatchValidator('newPassword', 'reNewPassword'),
  );

  protected saveForm(): void {
    void this.changePasswordService.change(this.passwordForm.getRawValue(), () => {
      this.passwordForm.reset();
    });
  }
}
