/*
 * Lets a player replace the current password with a new one. One form group holds the current
 * password and the controls of the new one, which a child component displays. Saving passes all
 * values to the service, whose running state drives the button. The form is emptied in the
 * service's callback and whenever the page is left.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { ChangePasswordService } from '../../../account/change-password.service';
import { newPasswordControls, passwordControl, samePasswords } from '../../../account/new-password';
import { NewPasswordComponent } from '../../../account/new-password.component';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormComponent } from '../../../core/forms/form.component';
import { whenPageLeft } from '../../../core/view/while-shown';
import { FormPage } from '../../../frame/form-page.component';

/** Where a signed-in player sets another password. */
@Component({
  selector: 'wz-change-password-page',
  imports: [FieldComponent, FormComponent, FormPage, NewPasswordComponent],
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
        <wz-new-password [controls]="passwordForm.controls" />
      </wz-form>
    </wz-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordPage {
  protected readonly changePasswordService = inject(ChangePasswordService);
  /**
   * The validator sits on the group, because comparing two fields needs both of them, which no
   * single control can see.
   */
  protected readonly passwordForm = new FormGroup(
    { password: passwordControl(), ...newPasswordControls() },
    samePasswords,
  );

  constructor() {
    // The page may stay alive behind others.
    whenPageLeft(() => {
      this.passwordForm.reset();
    });
  }

  protected saveForm(): void {
    // The reset is left to the callback, so sending by itself doesn't empty the fields.
    void this.changePasswordService.change(this.passwordForm.getRawValue(), () => {
      this.passwordForm.reset();
    });
  }
}
