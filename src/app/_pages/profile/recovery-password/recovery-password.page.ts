/*
 * Sets a new password for a player who comes with a user name and a key from a link. Both are kept
 * from the address when the page is created and are joined with the form's values on saving. The
 * service's callback then leads to the login.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { newPasswordControls, samePasswords } from '../../../account/new-password';
import { NewPasswordComponent } from '../../../account/new-password.component';
import { ResetPasswordService } from '../../../account/reset-password.service';
import { FormComponent } from '../../../core/forms/form.component';
import { keptFromAddress } from '../../../core/navigation/kept-from-address';
import { RoutePath } from '../../../core/navigation/route-path';
import { FormPage } from '../../../frame/form-page.component';

/** Where the link of a mail leads to, for a new password in place of the forgotten one. */
@Component({
  selector: 'wz-recovery-password-page',
  imports: [FormComponent, FormPage, NewPasswordComponent],
  template: `
    <wz-form-page title="reset_password.dialog_header">
      <wz-form
        button="global.save"
        [group]="passwordForm"
        [isSending]="resetPasswordService.recover.isRunning()"
        (send)="saveForm()"
      >
        <wz-new-password [controls]="passwordForm.controls" />
      </wz-form>
    </wz-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecoveryPasswordPage {
  private readonly nav = inject(NavController);
  private readonly link = keptFromAddress();
  protected readonly resetPasswordService = inject(ResetPasswordService);
  /**
   * The group carries the check, since it has to compare two controls.
   */
  protected readonly passwordForm = new FormGroup(newPasswordControls(), samePasswords);

  protected saveForm(): void {
    // A link may lack either part; it is then sent as an empty text, and the decision is left to
    // the service.
    const { userName = '', passwordKey = '' } = this.link;
    const record = { userName, passwordKey, ...this.passwordForm.getRawValue() };
    void this.resetPasswordService.recover(record, () => {
      // Login becomes the new root of the navigation, so the way back doesn't lead to this form.
      void this.nav.navigateRoot(RoutePath.LOGIN);
    });
  }
}
