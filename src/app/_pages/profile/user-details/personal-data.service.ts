import { inject, Injectable } from '@angular/core';
import { submitForm } from '../../../core/forms/submit-form';
import { UserForm } from '../../../core/session/user-info';
import { UserService } from '../../../core/session/user.service';

/** Saves what players have changed of their own data. */
@Injectable({ providedIn: 'root' })
export class PersonalDataService {
  private readonly users = inject(UserService);

  readonly save = submitForm({
    ask: (form: UserForm) => this.users.saveUserForm(form),
    header: 'profile_details.dialog_header',
    unanswered: 'profile_details.unanswered',
    button: 'Ok',
  });
}
