import { AbstractControl } from '@angular/forms';

/** A text key for each error that the validators of a control can give. It can use what the error holds. */
export type Reasons = Record<string, string>;

const REFUSED = 'refused';

/** Puts what the platform has against a value below its field, in the platform's own words. */
export function refuse(control: AbstractControl, message: string): void {
  control.setErrors({ [REFUSED]: message });
}

/** The platform is to judge again: it may have refused the value for the sake of another one. */
export function forgetRefusal(control: AbstractControl): void {
  if (control.hasError(REFUSED)) control.updateValueAndValidity();
}

export function reasonAgainst(
  { errors, touched }: AbstractControl,
  reasons: Reasons,
  nameOf: (value: number) => string = String,
): { text: string; details: object } | null {
  const [error] = Object.entries(errors ?? {}) as [string, unknown][];
  if (!error || !touched) return null;
  const [name, details] = error;
  if (name === REFUSED) return { text: String(details), details: {} };
  const named = Object.entries(Object(details) as object).map(([key, value]: [string, unknown]) => [
    key,
    typeof value === 'number' ? nameOf(value) : value,
  ]);
  return { text: reasons[name] ?? name, details: Object.fromEntries(named) as object };
}
