import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { submitForm } from '../core/forms/submit-form';
import { PlatformApi } from '../core/http/platform-api';
import { ZorbResponse } from '../core/http/zorb-response';
import { Overlays } from '../core/overlays/overlays.service';
import { texts } from '../core/texts/texts';
import { NewPassword } from './new-password';

/** Opens an account that has been made in a betting shop and has no password yet. */
@Injectable({ providedIn: 'root' })
export class SetPasswordService {
  private readonly api = inject(PlatformApi);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();

  readonly activate = submitForm({
    ask: ({ iUsername, newPassword, reNewPassword }: NewPassword & { iUsername: string }) =>
      this.activateAccountAndSetPassword(iUsername, newPassword, reNewPassword),
    header: 'save_password',
    unanswered: 'reset_password.unanswered',
    button: 'Ok',
  });

  /** `message` is the name of the account, or says why there is none. */
  getUsernameForActivation(iu: string): Observable<ZorbResponse> {
    return this.api.get('/user/setActivationPassword.json', { iu });
  }

  /** Of an account that can't be named. */
  tellWhyNot({ message }: ZorbResponse): void {
    const words = message || this.text('reset_password.no_account');
    void this.overlays.tellOutcome(this.text('save_password'), words, [{ text: 'Ok' }]);
  }

  activateAccountAndSetPassword(
    iUsername: string,
    password: string,
    retypePassword: string,
  ): Observable<ZorbResponse> {
    return this.api.postForm('/user/setActivationPassword.html', { iUsername, password, retypePassword });
  }
}
