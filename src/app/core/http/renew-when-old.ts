import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime } from 'rxjs';
import { comesBack } from '../view/while-shown';

/** Milliseconds. Until then, nothing moves under the eye of who only looked elsewhere. */
const OLD = 3_600_000;

/**
 * Asks again for an old answer when the user comes back to it: a page can stay open for days. Call it where a component
 * is created. `answeredAt` is the device's time, and undefined without an answer.
 */
export function renewWhenOld(answeredAt: () => number | undefined, renew: () => void): void {
  comesBack()
    // After the pages that ask again whenever they are met.
    .pipe(debounceTime(0), takeUntilDestroyed())
    .subscribe(() => {
      if (Date.now() - (answeredAt() ?? Infinity) > OLD) renew();
    });
}
