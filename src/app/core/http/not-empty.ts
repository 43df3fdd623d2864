import { filter, Observable, throwIfEmpty } from 'rxjs';

/** An empty answer has failed for whoever needs what should be in it. */
export const notEmpty =
  <T>() =>
  (answer: Observable<T | null>): Observable<T> =>
    answer.pipe(
      filter((value) => value !== null),
      throwIfEmpty(),
    );
