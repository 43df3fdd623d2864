import { computed, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { merge, NEVER, switchMap } from 'rxjs';
import { errorOf, reasonAgainst, Reasons } from './reason';

/** What a field shows of its control. A control is no signal: it is read again after each event of it or its group. */
export function fieldState<T>(
  control: Signal<FormControl<T>>,
  reasons: Signal<Reasons>,
  nameOf?: () => ((value: number) => string) | undefined,
) {
  const events = toObservable(control).pipe(
    switchMap(({ events: own, parent }) => merge(own, parent?.events ?? NEVER)),
  );
  const event = toSignal(events);
  const latest = <R>(read: (control: FormControl<T>) => R): Signal<R> =>
    computed(() => {
      event();
      return read(control());
    });

  return {
    value: latest(({ value }) => value),
    isDisabled: latest(({ disabled }) => disabled),
    /** Why the value can't be taken, once the user may know. */
    reason: latest((held) => reasonAgainst(held, reasons(), nameOf?.())),
    /** Somebody has looked at the value, and has nothing against it. */
    isGood: latest((held) => {
      const isJudged = held.validator !== null || held.asyncValidator !== null;
      return isJudged && held.valid && !!held.value && !errorOf(held, reasons());
    }),
  };
}

let latestId = 0;

/** For the element that says what is wrong, so that the field can name it to those who hear the page. */
export const newReasonId = (): string => `field-reason-${++latestId}`;
