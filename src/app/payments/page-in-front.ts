import { Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom } from 'rxjs';
import { pageShown } from '../core/view/while-shown';

interface PageInFront {
  isShown: Signal<boolean>;
  /** True once the player looks at the page, false when it has gone for good. */
  comesToFront: () => Promise<boolean>;
}

/** For what may only happen while the player looks at the page. Call it where the page is created. */
export function pageInFront(): PageInFront {
  const isShown = toSignal(pageShown(), { initialValue: true });
  const shown = toObservable(isShown).pipe(filter(Boolean));
  return { isShown, comesToFront: () => firstValueFrom(shown, { defaultValue: false }) };
}
