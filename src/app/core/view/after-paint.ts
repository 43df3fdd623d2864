import { Signal, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { audit } from 'rxjs';

/** Ends when what has just changed has been drawn. */
export const afterPaint = (): Promise<void> =>
  new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

/** For a large view of what changes elsewhere: it follows a frame later, so that neither holds up the other. */
export const drawnLater = <T>(value: Signal<T>): Signal<T> =>
  toSignal(toObservable(value).pipe(audit(afterPaint)), { initialValue: untracked(value) });
