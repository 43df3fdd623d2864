/*
 * Sends a player's new password to the platform together with the current one. Callers can use
 * `change`, which wraps the request in submitForm with the text keys for its dialog, or
 * `saveChangePasswordForm`, which returns the bare reply.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { submitForm } from '../core/forms/submit-form';
import { PlatformApi } from '../core/http/platform-api';
import { ZorbResponse } from '../core/http/zorb-response';
import { NewPassword } from './new-password';

export interface PasswordChange extends NewPassword {
  /** The current one. */
  password: string;
}

/** Gives a signed-in player another password. */
@Injectable({ providedIn: 'root' })
export class ChangePasswordService {
  private readonly api = inject(PlatformApi);

  /**
   * Only keys are given here, not texts, so nothing is translated when the service is created.
   */
  readonly change = submitForm({
    ask: (form: PasswordChange) => this.saveChangePasswordForm(form),
    header: 'password_update.dialog_header',
    unanswered: 'password_update.unanswered',
  });

  /**
   * The form goes out whole, with the fields of NewPassword beside `password`.
   */
  saveChangePasswordForm(form: PasswordChange): Observable<ZorbResponse> {
    return this.api.put('/profile/changePasswordForm.html', form);
  }
}
