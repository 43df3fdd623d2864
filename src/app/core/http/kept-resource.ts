import { ResourceRef, WritableSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { catchError, Observable, of, tap, throwError } from 'rxjs';
import { renewWhenOld } from './renew-when-old';

interface Request<T, Choice> {
  /** What is asked for, as signals have it; nothing is while it is undefined. */
  params: () => Choice | undefined;
  stream: (choice: Choice) => Observable<T>;
  /** Is set to whether the last request has failed, and what is held is older. */
  isStale?: WritableSignal<boolean>;
  /** Whether an old answer is asked for again when the user comes back to it: a page can stay open for days. */
  renewsWhenOld?: boolean;
}

/**
 * What a screen asks for again and again: when `reload` fails, what is held stays as if nothing had been
 * asked. Only the first answer to a choice can fail, and then there is nothing older to show. Make one in a
 * field; `<wz-load-state [reply]="…">` shows how it went.
 */
export function keptResource<T, Choice>({
  params,
  stream,
  isStale,
  renewsWhenOld,
}: Request<T, Choice>): ResourceRef<T | undefined> {
  let held: { choice: Choice; answer: T; at: number } | undefined;
  const resource = rxResource({
    params: () => {
      const choice = params();
      if (choice === undefined) held = undefined; // It may have been told to a player who has left.
      return choice;
    },
    stream: ({ params: choice }) =>
      stream(choice).pipe(
        tap((answer) => {
          held = { choice: choice as Choice, answer, at: Date.now() };
          isStale?.set(false);
        }),
        catchError((error: unknown) => {
          if (held?.choice !== choice) return throwError(() => error);
          isStale?.set(true);
          return of(held.answer);
        }),
      ),
  });
  if (renewsWhenOld) {
    renewWhenOld(
      () => held?.at,
      () => resource.reload(),
    );
  }
  return resource;
}
