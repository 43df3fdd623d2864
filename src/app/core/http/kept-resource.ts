import { ResourceRef } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { catchError, Observable, of, tap, throwError } from 'rxjs';

interface Request<T, Choice> {
  /** What is asked for, as signals have it; nothing is while it is undefined. */
  params: () => Choice | undefined;
  stream: (choice: Choice) => Observable<T>;
}

/**
 * What a screen asks for again and again: when `reload` fails, what is held stays as if nothing had been
 * asked. Only the first answer to a choice can fail, and then there is nothing older to show. Make one in a
 * field; `<wz-load-state [reply]="…">` shows how it went.
 */
export function keptResource<T, Choice>({ params, stream }: Request<T, Choice>): ResourceRef<T | undefined> {
  let held: { choice: Choice; answer: T } | undefined;
  return rxResource({
    params,
    stream: ({ params: choice }) =>
      stream(choice).pipe(
        tap((answer) => (held = { choice: choice as Choice, answer })),
        catchError((error: unknown) => (held?.choice === choice ? of(held.answer) : throwError(() => error))),
      ),
  });
}
