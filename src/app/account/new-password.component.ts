/*
 * Draws the two password inputs and binds each to a control that the parent hands in, so the
 * values and their validity stay with the parent's form. Only the second field has words for
 * `noPasswordMatch`, so a mismatch is told there. With `display: contents` the host makes no box,
 * and both fields take part directly in the parent's layout.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { FieldComponent } from '../core/forms/field.component';
import { NewPassword } from './new-password';

/** Two fields of a form: a new password, and the same again. */
@Component({
  selector: 'wz-new-password',
  imports: [FieldComponent],
  template: `
    <wz-field
      name="newPassword"
      type="password"
      autocomplete="new-password"
      label="reset_password.enter_new_pass"
      [control]="controls().newPassword"
      [reasons]="{ required: 'reset_password.new_missing' }"
    />
    <wz-field
      name="reNewPassword"
      type="password"
      autocomplete="new-password"
      label="reset_password.confirm_new"
      [control]="controls().reNewPassword"
      [reasons]="{ required: 'reset_password.again_missing', noPasswordMatch: 'reset_password.differ' }"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewPasswordComponent {
  /**
   * The template reads both keys by name, so they must stay those of `NewPassword`.
   */
  readonly controls = input.required<Record<keyof NewPassword, FormControl<string>>>();
}
