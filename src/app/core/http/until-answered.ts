import { HttpErrorResponse } from '@angular/common/http';
import { MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

const FIRST_WAITS = [5000, 10_000, 20_000];
const EVERY = 30_000;

/** Refusals of the moment, which say nothing about the next request: a timeout, and too many requests. */
const PASSING = [408, 429];

const mayPass = (error: unknown): boolean =>
  error instanceof HttpErrorResponse &&
  (error.status < 400 || error.status >= 500 || PASSING.includes(error.status));

/** For what the client needs as long as it is open: asks again until the platform answers, or refuses. */
export const untilAnswered = <T>(): MonoTypeOperatorFunction<T> =>
  retry({
    delay: (error: unknown, failures) =>
      mayPass(error) ? timer(FIRST_WAITS[failures - 1] ?? EVERY) : throwError(() => error),
  });
