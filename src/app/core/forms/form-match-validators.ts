import { AbstractControl, ValidatorFn } from '@angular/forms';

const differ = (group: AbstractControl, a: string, b: string): boolean =>
  group.get(a)?.value !== group.get(b)?.value;

const ADULT = 18;
/** Browsers take "05/15/90" for the year 90. */
const CREDIBLE_YEAR = /^(19|[2-9]\d)\d\d-/;

export const FormMatchValidators = {
  emailMatchValidator:
    (a: string, b: string): ValidatorFn =>
    (group) =>
      differ(group, a, b) ? { noEmailMatch: true } : null,

  passwordMatchValidator:
    (a: string, b: string): ValidatorFn =>
    (group) =>
      differ(group, a, b) ? { noPasswordMatch: true } : null,

  /**
   * Whoever turns 18 today may play. The control holds a day, as "2008-06-15": as a moment it would be another day
   * in some time zones.
   */
  dateOfBirthValidator:
    (today: () => Date): ValidatorFn =>
    ({ value }: AbstractControl<string | null>) => {
      if (value && !CREDIBLE_YEAR.test(value)) return { noYearOfBirth: true };
      return value && value <= latestBirthOfAdults(today()) ? null : { noDateOfBirthMatch: true };
    },
};

function latestBirthOfAdults(today: Date): string {
  const [year, month, day] = [today.getFullYear() - ADULT, today.getMonth() + 1, today.getDate()];
  return [year, month, day].map((part) => String(part).padStart(2, '0')).join('-');
}
