import { AsyncValidatorFn, ValidationErrors } from '@angular/forms';
import { catchError, Observable, of, switchMap, timer } from 'rxjs';
import type { ZorbResponse } from '../http/zorb-response';

/** Milliseconds without another key, until the platform is asked. */
const PAUSE = 500;

/**
 * Lets the platform judge a value while the user types. What it has against it stands below the field, in its own words.
 * Without an answer the value counts as good: the platform judges again when the form is sent.
 */
export function checkedByPlatform(
  ask: (value: string) => Observable<ValidationErrors | null>,
): AsyncValidatorFn {
  return ({ value }) =>
    timer(PAUSE).pipe(
      switchMap(() => ask(value as string)),
      catchError(() => of(null)),
    );
}

/** The error of that name, when the platform refuses. Without words of its own, the reason of the field is shown. */
export const refusalAs =
  (error: string) =>
  ({ zorbResponseStatus, message }: ZorbResponse): ValidationErrors | null =>
    zorbResponseStatus === 'ERROR' ? { [error]: message || true } : null;
