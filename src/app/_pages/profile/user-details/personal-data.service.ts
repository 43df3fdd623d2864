/*
 * Submits a change of the player's record through UserDetailsService and supplies the texts of the
 * dialog; callers pass a function that turns the record into the changed one, not finished data.
 */
import { inject, Injectable } from '@angular/core';
import { UserDetailsService } from '../../../account/user-details.service';
import { submitForm } from '../../../core/forms/submit-form';
import { UserForm } from '../../../core/session/user-info';

/** Saves what players have changed of their own data. */
@Injectable({ providedIn: 'root' })
export class PersonalDataService {
  private readonly details = inject(UserDetailsService);

  readonly save = submitForm({
    ask: (change: (record: UserForm) => UserForm) => this.details.changeRecord(change),
    header: 'profile_details.dialog_header',
    unanswered: 'profile_details.unanswered',
    button: 'Ok',
  });
}
