/*
 * Builds the two required password controls and the validator that compares them. The validator
 * gets the controls' names as plain strings, so renaming a key means changing these too.
 */
import { FormControl, Validators } from '@angular/forms';
import { FormMatchValidators } from '../core/forms/form-match-validators';

export interface NewPassword {
  newPassword: string;
  reNewPassword: string;
}

/**
 * A factory, so that no two fields share a control. `nonNullable` makes a reset go back to the
 * empty string instead of null.
 */
export const passwordControl = (): FormControl<string> =>
  new FormControl('', { nonNullable: true, validators: Validators.required });

/** The controls of `wz-new-password`, and what their group says of them. */
export const newPasswordControls = () => ({
  newPassword: passwordControl(),
  reNewPassword: passwordControl(),
});
export const samePasswords = FormMatchValidators.passwordMatchValidator('newPassword', 'reNewPassword');
