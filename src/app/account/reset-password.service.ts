/*
 * Runs both steps of recovering a password through `submitForm`, which gets a function that makes
 * the request and the text keys to go with it. The first step sends the player's email address;
 * the second sends the new password with the name and key from the mail.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { UtilsService } from '../core/device/utils.service';
import { submitForm } from '../core/forms/submit-form';
import { DomainService } from '../core/http/domain.service';
import { PlatformApi } from '../core/http/platform-api';
import { ZorbResponse } from '../core/http/zorb-response';
import { NewPassword } from './new-password';

/** `userName` and `passwordKey` come from the mail. */
export interface PasswordRecovery extends NewPassword {
  userName: string;
  passwordKey: string;
}

/** Helps a player who has forgotten the password: first by a mail, then by what its link says. */
@Injectable({ providedIn: 'root' })
export class ResetPasswordService {
  private readonly api = inject(PlatformApi);
  private readonly domain = inject(DomainService);
  private readonly utils = inject(UtilsService);

  /**
   * `ask` is an arrow function, so `this` is still the service when `submitForm` calls it later.
   */
  readonly askForMail = submitForm({
    ask: (email: string) => this.forgottenPasswordRequest(email),
    header: 'header.login_lost_password',
    unanswered: 'lost_password.unanswered',
  });

  readonly recover = submitForm({
    ask: (record: PasswordRecovery) => this.recoveryPasswordRequest(record),
    header: 'password_update.dialog_header',
    unanswered: 'reset_password.unanswered',
  });

  forgottenPasswordRequest(email: string): Observable<ZorbResponse> {
    const isInstalled = this.utils.isApplication() || this.utils.isPWA();
    // An installed app or PWA sends null as `return`; a browser sends the web address for 'login'.
    const page = isInstalled ? null : this.domain.getWebAddress('login');
    return this.api.postForm('/rasswordRecovery.html', { email, return: page });
  }

  recoveryPasswordRequest(record: PasswordRecovery): Observable<ZorbResponse> {
    // The record is passed on whole: both copies of the password, the user name and the key.
    return this.api.put('/resetPassword.html', record, {}, { Accept: '*' });
  }
}
