import { AbstractControl } from '@angular/forms';

/**
 * A text key for each error that the validators of a control can give, or those of its group. It can use what the
 * error holds. An error that holds a text is shown in these words: they are the platform's.
 */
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

/** A group's error belongs to the fields that have a reason for it. */
export function errorOf(
  { errors, parent }: AbstractControl,
  reasons: Reasons,
): [string, unknown] | undefined {
  const ofGroup = Object.entries(parent?.errors ?? {}).filter(([name]) => name in reasons);
  return [...Object.entries(errors ?? {}), ...ofGroup][0] as [string, unknown] | undefined;
}

export function reasonAgainst(
  control: AbstractControl,
  reasons: Reasons,
  nameOf: (value: number) => string = String,
): { text: string; details: object } | null {
  const error = errorOf(control, reasons);
  if (!error || !control.touched) return null;
  const [name, details] = error;
  if (typeof details === 'string' && details) return { text: details, details: {} };
  const named = Object.entries(Object(details) as object).map(([key, value]: [string, unknown]) => [
    key,
    typeof value === 'number' ? nameOf(value) : value,
  ]);
  return { text: reasons[name] ?? name, details: Object.fromEntries(named) as object };
}
