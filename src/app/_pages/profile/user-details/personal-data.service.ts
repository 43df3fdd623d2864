import { inject, Injectable } from '@angular/core';
import { catchError, of, switchMap, throwError } from 'rxjs';
import { submitForm } from '../../../core/forms/submit-form';
import { isRefused } from '../../../core/http/submit-once';
import { ZorbResponse } from '../../../core/http/zorb-response';
import { UserForm } from '../../../core/session/user-info';
import { UserService } from '../../../core/session/user.service';
import { texts } from '../../../core/texts/texts';

/** Saves what players have changed of their own data. */
@Injectable({ providedIn: 'root' })
export class PersonalDataService {
  private readonly text = texts();
  private readonly users = inject(UserService);

  /**
   * `change` gets the record as it is now: the page may show one of yesterday, and the platform forgets what it isn't
   * sent.
   */
  readonly save = submitForm({
    ask: (change: (record: UserForm) => UserForm) =>
      this.users.getUserDetailsForm().pipe(
        catchError((error: unknown) => (isRefused(error) ? throwError(() => error) : of(null))),
        switchMap((record) => (record ? this.users.saveUserForm(change(record)) : of(this.notSaved()))),
      ),
    header: 'profile_details.dialog_header',
    unanswered: 'profile_details.unanswered',
    button: 'Ok',
  });

  private notSaved(): ZorbResponse {
    return { zorbResponseStatus: 'ERROR', message: this.text('message.not_saved') };
  }
}
