import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

const differ = (group: AbstractControl, a: string, b: string): boolean =>
  group.get(a)?.value !== group.get(b)?.value;

const ADULT = 18;

export const FormMatchValidators = {
  emailMatchValidator:
    (a: string, b: string): ValidatorFn =>
    (group) =>
      differ(group, a, b) ? { noEmailMatch: true } : null,

  passwordMatchValidator:
    (a: string, b: string): ValidatorFn =>
    (group) =>
      differ(group, a, b) ? { noPasswordMatch: true } : null,

  /** Whoever turns 18 today may play. */
  dateOfBirthValidator(control: AbstractControl<string | Date | null>): ValidationErrors | null {
    const birth = control.value ? new Date(control.value) : null;
    return birth && yearsSince(birth, new Date()) >= ADULT ? null : { noDateOfBirthMatch: true };
  },
};

function yearsSince(day: Date, today: Date): number {
  const isStillToCome =
    today.getMonth() < day.getMonth() ||
    (today.getMonth() === day.getMonth() && today.getDate() < day.getDate());
  return today.getFullYear() - day.getFullYear() - (isStillToCome ? 1 : 0);
}
