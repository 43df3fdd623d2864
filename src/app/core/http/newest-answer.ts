import { Observable, startWith, switchMap, take } from 'rxjs';

/** Asks again when the platform pushes a change meanwhile: the answer could be older than that. */
export const newestAnswer = <T>(request: Observable<T>, pushes: Observable<unknown>): Observable<T> =>
  pushes.pipe(
    startWith(null),
    switchMap(() => request),
    take(1),
  );
