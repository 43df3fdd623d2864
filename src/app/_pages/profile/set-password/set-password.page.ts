/*
 * Lets the holder of an activation link choose a password. The `iu` kept from the address is
 * exchanged for the account's user name, and sending the form activates the account with that name
 * and both typed passwords. Without an `iu` there is no lookup and no form, only a notice.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { tap } from 'rxjs';
import { NewPasswordComponent } from '../../../account/new-password.component';
import { SetPasswordService } from '../../../account/set-password.service';
import { FormComponent } from '../../../core/forms/form.component';
import { keptFromAddress } from '../../../core/navigation/kept-from-address';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { NoticeComponent } from '../../../core/ui/notice.component';
import { FormPage } from '../../../frame/form-page.component';

/** Where the link of a mail leads to whose account has no password yet. What is typed, the platform judges alone. */
@Component({
  selector: 'wz-set-password-page',
  imports: [FormComponent, FormPage, LoadStateComponent, NewPasswordComponent, NoticeComponent],
  template: `
    <wz-form-page heading="reset_password.dialog_header">
      @if (iUserUUID) {
        <wz-load-state [reply]="account">
          <wz-form
            button="global.save"
            [group]="passwordForm"
            [isSending]="setPasswordService.activate.isRunning()"
            (send)="saveForm()"
          >
            <wz-new-password [controls]="passwordForm.controls" />
          </wz-form>
        </wz-load-state>
      } @else {
        <wz-notice heading="reset_password.link_incomplete" text="reset_password.link_incomplete_text" />
      }
    </wz-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetPasswordPage {
  protected readonly setPasswordService = inject(SetPasswordService);
  protected readonly iUserUUID = keptFromAddress().iu;
  protected readonly account = rxResource({
    // An empty `iu` becomes undefined, which leaves the resource idle, so that no request goes out
    // for a link that is incomplete.
    params: () => this.iUserUUID || undefined,
    stream: ({ params: iu }) =>
      this.setPasswordService.getUsernameForActivation(iu).pipe(
        tap((reply) => {
          // A refusal comes as an ordinary reply and not as an error, so the resource alone would
          // not make it known.
          if (reply.zorbResponseStatus !== 'OK') this.setPasswordService.tellWhyNot(reply);
        }),
      ),
  });
  /**
   * Being nonNullable, both controls yield strings from getRawValue, and a reset takes them back
   * to ''.
   */
  protected readonly passwordForm = new FormGroup({
    newPassword: new FormControl('', { nonNullable: true }),
    reNewPassword: new FormControl('', { nonNullable: true }),
  });

  /** Nothing is sent until the platform has named the account: it is asked again then. */
  protected saveForm(): void {
    // As long as the account is being looked up there is no value, hence the empty object.
    const { zorbResponseStatus, message: iUsername } = this.account.value() ?? {};
    // The `message` of an OK reply is the user name: { zorbResponseStatus: 'OK', message: 'user1'
    // } sends iUsername 'user1' along with the two passwords.
    if (zorbResponseStatus === 'OK' && iUsername)
      void this.setPasswordService.activate({ iUsername, ...this.passwordForm.getRawValue() });
    else this.account.reload();
  }
}
