/*
 * Loads a player's record together with the countries and the secret questions, and derives from
 * that one reply the rows to read, the questions on offer and the form. A save hands
 * PersonalDataService a function that lays the changes over the record. Once the save calls back,
 * the merged record replaces the loaded one, from which rows and form are computed again.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import lockClosedOutline from 'icons/lock-closed-outline.svg';
import { forkJoin, tap } from 'rxjs';
import { LoginService } from '../../../account/login.service';
import { UserDetailsService } from '../../../account/user-details.service';
import { AppConfig } from '../../../core/config/app-config';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { FieldGroupComponent } from '../../../core/forms/field-group.component';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormComponent } from '../../../core/forms/form.component';
import { keptResource } from '../../../core/http/kept-resource';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { UserForm } from '../../../core/session/user-info';
import { UserService } from '../../../core/session/user.service';
import { texts } from '../../../core/texts/texts';
import { IconComponent } from '../../../core/ui/icon.component';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { whenPageLeft } from '../../../core/view/while-shown';
import { FormPage } from '../../../frame/form-page.component';
import { QuestionAnswerComponent } from '../../../registration/question-answer.component';
import { RegistrationService } from '../../../registration/registration.service';
import { DetailsForm } from './details-form';
import { PersonalDataService } from './personal-data.service';
import { rowsOf } from './details-rows';

/** What the operator knows of a player, who can add a bank account and choose another secret question. */
@Component({
  selector: 'wz-user-details-page',
  imports: [
    FieldComponent,
    FieldGroupComponent,
    FormComponent,
    FormPage,
    IconComponent,
    LoadStateComponent,
    QuestionAnswerComponent,
    TranslatePipe,
  ],
  templateUrl: './user-details.page.html',
  styleUrl: './user-details.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserDetailsPage {
  private readonly authState = inject(AuthStateService);
  private readonly countries = inject(UserDetailsService);
  private readonly language = inject(TranslateService).currentLang;
  private readonly loginService = inject(LoginService);
  private readonly registration = inject(RegistrationService);
  private readonly text = texts();
  private readonly users = inject(UserService);
  protected readonly personalData = inject(PersonalDataService);

  protected readonly lock = lockClosedOutline;
  /** "false" leaves nothing to change. */
  protected readonly isChangeable = computed(() => AppConfig.icParams.showBankAccount !== 'false');
  /**
   * Compared strictly, so the string 'true' would not count.
   */
  protected readonly enableSecretQuestion =
    ParameterHelper.getParameterValue('ENABLE_SECRET_QUESTION_FOR_REGISTRATION') === true;

  protected readonly details = keptResource({
    // The stream makes no use of the language. It is part of the params so that another language
    // makes for another request, as the lists hold texts to be shown.
    params: () => (this.authState.isAuthenticated() ? { language: this.language() } : undefined),
    stream: () =>
      forkJoin({
        countries: this.countries.getListOfCountries(),
        questions: this.registration.getSecretQuestions(),
        record: this.users.getUserDetailsForm().pipe(
          tap((record) => {
            // Stands in the branch of the record, so signing out doesn't wait for countries and
            // questions, as the result of forkJoin would.
            if (!record) this.loginService.logout();
          }),
        ),
      }),
  });
  private readonly given = computed(() => (this.details.hasValue() ? this.details.value() : undefined));
  private readonly record = computed(() => this.given()?.record);
  private readonly noQuestion = computed(() => {
    // Read for the dependency alone: a change of language then has the text looked up again.
    this.language();
    return this.text('user.disable_secret_question');
  });

  protected readonly rows = computed(() => {
    const record = this.record();
    return record ? rowsOf(record, this.given()?.countries ?? {}) : [];
  });
  /**
   * The last entry is the very string that DetailsForm gets. The form knows the choice by
   * comparing texts, so the two must come from the same place.
   */
  protected readonly secretQuestions = computed(() => [
    ...(this.given()?.questions ?? []),
    this.noQuestion(),
  ]);
  protected readonly hasBankAccount = computed(() => !!this.record()?.bankAccount);
  /** Made anew for each record, so that nothing typed outlives a save. */
  protected readonly form = computed(() => (this.record() ? new DetailsForm(this.noQuestion()) : null));

  constructor() {
    // The page may stay alive behind others.
    whenPageLeft(() => {
      // Clears the password alone; a bank account or a question typed before is still there when
      // the player comes back.
      this.form()?.controls.password.reset();
    });
  }

  protected applyChanges(form: DetailsForm): void {
    // A bank account typed alone gives { bankAccount: 'KS27' }, and the other fields of the record
    // stay as they are.
    const changes = form.changes();
    const { password } = form.group.getRawValue();
    // Filled by `change` and read by the callback of the save, so `change` has to run first;
    // otherwise an empty record would be kept.
    let saved: UserForm = {};
    const change = (record: UserForm): UserForm => {
      // The password is added only to the copy that is returned. `saved` is what the page goes on
      // showing, and it doesn't take on the typed password.
      saved = { ...record, ...changes };
      return { ...saved, password };
    };
    void this.personalData.save(change, () => {
      this.keep(saved);
    });
  }

  /** Not asked for again: without an answer, the page would offer the fields of before. */
  private keep(record: UserForm): void {
    // Builds a new object, as signals notice a change by identity. The new record also makes
    // `form` compute a fresh DetailsForm, with an empty password.
    this.details.update((given) => given && { ...given, record });
  }
}
