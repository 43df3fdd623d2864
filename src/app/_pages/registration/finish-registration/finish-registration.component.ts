/*
 * Collects the data that completes a registration and hands it to the registration steps. The
 * constructor subscribes to the country and the personal number, then ngOnInit fills the form from
 * the given lookup, so those first values already run through the same rules as later typing. The
 * country decides how the personal number is checked and whether birth date and gender are read
 * from it. Data that a provider has verified is filled in and locked, and finishRegistration
 * merges everything with the form the platform sent.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CountryLookup, CountryLookups } from '../../../account/country-lookup.service';
import { BlinkingService } from '../../../account/identity/blinking.service';
import { IncodeService } from '../../../account/identity/incode.service';
import { AppConfig } from '../../../core/config/app-config';
import { CheckboxFieldComponent } from '../../../core/forms/checkbox-field.component';
import { FieldGroupComponent } from '../../../core/forms/field-group.component';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormMatchValidators } from '../../../core/forms/form-match-validators';
import { FormComponent } from '../../../core/forms/form.component';
import { SelectFieldComponent } from '../../../core/forms/select-field.component';
import type { Typing } from '../../../core/forms/typing';
import { PlatformTime } from '../../../core/platform-time';
import { SignedInUser } from '../../../core/session/signed-in-user';
import type { UserForm } from '../../../core/session/user-info';
import { texts } from '../../../core/texts/texts';
import { whenPageLeft } from '../../../core/view/while-shown';
import { DIGITS, LETTERS_AND_DIGITS, readPersonalNumber } from '../../../registration/personal-number';
import { QuestionAnswerComponent } from '../../../registration/question-answer.component';
import { RegistrationAsyncValidators } from '../../../registration/registration-async-validators';
import { RegistrationSteps } from '../../../registration/registration-steps.service';
import { City, RegistrationService } from '../../../registration/registration.service';
import { phoneNumberLike, PHONE_TYPING } from './phone-number';
import { VerifiedData, verifiedData } from './verified-data';

/** What the platform has said before the form can be shown. */
export interface Given {
  /**
   * Its form holds what the platform already knows of the user; it fills the fields at the start
   * and is the base of what is sent at the end.
   */
  lookup: CountryLookup;
  /** Null when no secret question is asked for. */
  questions: string[] | null;
  /**
   * Null unless the platform allows just one country, as cities are loaded for that one alone.
   */
  cities: City[] | null;
}

/**
 * Every field made here is required, so one that is not asked for has to be disabled, or the form
 * could never become valid.
 */
const typed = (...validators: ValidatorFn[]): FormControl<string> =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, ...validators] });

const DIGITS_ONLY = Validators.pattern(/^\d*$/);
const LETTERS_AND_DIGITS_ONLY = Validators.pattern(/^[a-zA-Z\d]*$/);

@Component({
  selector: 'wz-finish-registration',
  imports: [
    CheckboxFieldComponent,
    FieldComponent,
    FieldGroupComponent,
    FormComponent,
    QuestionAnswerComponent,
    SelectFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './finish-registration.component.html',
  styles: `
    .locked-note {
      margin: 0;
      font: var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FinishRegistrationComponent implements OnInit {
  readonly given = input.required<Given>();

  private readonly lookups = inject(CountryLookups);
  private readonly registration = inject(RegistrationService);
  private readonly text = texts();
  private readonly time = inject(PlatformTime);
  private readonly translate = inject(TranslateService);
  protected readonly steps = inject(RegistrationSteps);

  /**
   * Field initialisers run from top to bottom, and the phone example and the controls further down
   * depend on this value, so it has to stay above them.
   */
  private readonly isAtBlinking = inject(BlinkingService).isBlinkingEnabled();
  /** Players come here only once a provider has proved who they are. */
  private readonly isProved = this.isAtBlinking || inject(IncodeService).isIncodeEnabled();
  /**
   * True once at least one verified value has been locked.
   */
  protected readonly hasLocked = signal(false);

  /**
   * With Blinking the example is empty, so phoneNumberLike accepts a number with any first digits
   * as long as it has 10 or more.
   */
  private readonly phoneExample = this.isAtBlinking ? '' : (AppConfig.icParams.telephoneExample ?? '');
  protected readonly asksPolitician = AppConfig.icParams.showPolitician === 'true';
  protected readonly politicianPage = AppConfig.icParams['externalLinks.politicianForMobile'];

  /**
   * The names matter: showVerified looks controls up by the names verifiedData returns, and
   * finishRegistration sends most of them on under the same names. The date of birth is held as
   * one text, such as "1990-09-04". The date validator gets a function, so the platform's date can
   * be read when it checks.
   */
  protected readonly controls = {
    country: typed(),
    personalNumber: typed(),
    dateOfBirth: typed(FormMatchValidators.dateOfBirthValidator(() => this.time.date())),
    gender: typed(),
    city: typed(),
    zip: typed(DIGITS_ONLY),
    street: typed(),
    streetNumber: typed(Validators.pattern(/^[a-zA-Z\d ]*$/)),
    idNumber: typed(LETTERS_AND_DIGITS_ONLY),
    phoneNumber: typed(phoneNumberLike(this.phoneExample)),
    notPolitician: new FormControl(true, { nonNullable: true }),
    secretQuestion: typed(),
    secretAnswer: typed(),
    password: typed(),
  };
  protected readonly form = new FormGroup(this.controls);

  /** Whether the personal number has 13 digits, which tell the date of birth and the sex. */
  protected readonly isJMBGnum = signal(false);
  /**
   * Follows the country: digits alone for a 13-digit number, letters as well for others.
   */
  protected readonly personalNumberTyping = computed(() => (this.isJMBGnum() ? DIGITS : LETTERS_AND_DIGITS));
  private readonly user = inject(SignedInUser).info;
  /** The provider gives no number when another account has it. */
  protected readonly personalNumberMissing = computed(() =>
    this.isAtBlinking && Number(this.user()?.identificationStatus) === 2
      ? 'iuserserviceerror.personal_number_already_exists'
      : 'registration.personal_number_missing',
  );
  protected readonly phoneTyping = PHONE_TYPING;
  protected readonly countries = computed(() => this.lookups.choicesOf(this.given().lookup));
  /** A locked country reads as its name. */
  protected readonly countryName = computed<Typing<string>>(() => ({
    // Only the way from code to text is translated. A code that the lookup does not know is shown
    // as it is.
    clean: (typed) => typed,
    read: (text) => text,
    write: (code) => this.given().lookup.countries[code] ?? code,
  }));
  protected readonly cities = computed(() =>
    this.given().cities?.map(({ city }) => ({ value: city, text: city })),
  );
  protected readonly genders = ['M', 'F', 'O'].map((value) => ({ value, text: `global.gender.${value}` }));
  protected readonly phoneHint = computed(() => {
    // The value is not used; reading it makes the hint be worked out again when the language
    // changes.
    this.translate.currentLang();
    return this.phoneExample && `${this.text('registration.phone_number_format')} (${this.phoneExample})`;
  });

  constructor() {
    const { country, password, personalNumber } = this.controls;
    // The page may stay alive behind others.
    whenPageLeft(() => {
      password.reset();
    });
    // Subscribed before ngOnInit sets the first country, so that the preset also installs the
    // rules for the personal number.
    country.valueChanges.pipe(takeUntilDestroyed()).subscribe((code) => {
      this.takeCountry(code);
    });
    personalNumber.valueChanges.pipe(takeUntilDestroyed()).subscribe((number) => {
      if (this.isJMBGnum()) this.takeBirth(number);
    });
  }

  ngOnInit(): void {
    const { lookup, questions } = this.given();
    const { form, onlyCountry } = lookup;
    const { country, secretAnswer, secretQuestion } = this.controls;
    // The given input cannot be read in the constructor yet, which is why the form is filled here.
    country.setValue(this.lookups.presetOf(lookup));
    // Disabling would emit the value once more and run takeCountry a second time, so the event is
    // held back.
    if (onlyCountry) country.disable({ emitEvent: false });
    // Comes after the preset, so a verified country replaces it.
    if (this.isProved) this.showVerified(form);
    if (questions) secretQuestion.setValue(form.secretQuestion ?? '');
    else {
      // Disabled controls do not count towards the validity of the form, so these two required
      // fields cannot block it.
      secretQuestion.disable();
      secretAnswer.disable();
    }
  }

  protected finishRegistration(): void {
    // getRawValue also includes disabled controls; with the plain value, the locked country and
    // the verified data would be missing here.
    const { dateOfBirth, notPolitician, secretQuestion, secretAnswer, ...fields } = this.form.getRawValue();
    // "1990-09-04" becomes 1990, 9 and 4, since Number drops the leading zeros.
    const [birthYear, birthMonth, birthDay] = dateOfBirth.split('-').map(Number);
    // Later entries win, so what stands in the fields replaces the platform's values. Where no
    // question is asked, the spread of null adds nothing and the form's own secret question stays.
    // The checkbox says "not a politician", so it is turned round, and null is sent when it was
    // not asked.
    void this.steps.finish({
      ...this.given().lookup.form,
      ...fields,
      ...(this.given().questions && { secretQuestion, secretAnswer }),
      gender: fields.gender as UserForm['gender'],
      birthYear,
      birthMonth,
      birthDay,
      politician: this.asksPolitician ? !notPolitician : null,
    });
  }

  private showVerified(form: UserForm): void {
    // The gender is filled in but stays open to change, unlike the verified values below.
    if (form.gender) this.controls.gender.setValue(form.gender);
    const verified = Object.entries(verifiedData(form)) as [keyof VerifiedData, string][];
    for (const [name, value] of verified) {
      // Setting the value does emit, so a verified country still reaches takeCountry. Only the
      // disabling that follows is silent.
      this.controls[name].setValue(value);
      this.controls[name].disable({ emitEvent: false });
    }
    this.hasLocked.set(verified.length > 0);
  }

  private takeCountry(country: string): void {
    const { dateOfBirth, gender, personalNumber } = this.controls;
    const isJMBG = RegistrationAsyncValidators.isJMBG(country);
    // Set before the number is checked again below, because that emits the number and the
    // subscriber looks at this signal.
    this.isJMBGnum.set(isJMBG);
    const rules = isJMBG ? Validators.pattern(/^\d{13}$/) : LETTERS_AND_DIGITS_ONLY;
    // New validators do not run by themselves; the update or the reset below applies them.
    personalNumber.setValidators([Validators.required, rules]);
    // The provider has checked it already.
    if (!this.isProved)
      personalNumber.setAsyncValidators(
        RegistrationAsyncValidators.personalNumberFormatValidator(this.registration, country),
      );
    // A number already entered is kept and checked again, which for a 13-digit country also fills
    // in the birth data. Verified data must not be cleared here, as the country may be set after
    // it.
    if (isJMBG || this.isProved) personalNumber.updateValueAndValidity();
    else {
      // Elsewhere the number, date and gender of the former country are dropped, and the gender
      // starts again at "M".
      personalNumber.reset();
      dateOfBirth.reset();
      gender.reset('M');
    }
  }

  private takeBirth(number: string): void {
    // While the number cannot be read, for example half typed, the date and gender stay as they
    // were.
    const born = readPersonalNumber(number);
    if (!born) return;
    for (const name of ['dateOfBirth', 'gender'] as const) {
      this.controls[name].setValue(born[name]);
      // Whoever is too young reads it at once.
      this.controls[name].markAsTouched();
    }
  }
}
