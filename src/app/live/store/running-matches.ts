import { computed, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filter, map, merge } from 'rxjs';
import { whileShown } from '../../core/view/while-shown';
import { LiveMessageProcessorService } from './live-message-processor.service';
import { LiveChangeAction, LiveMatchHeader } from './live-records';

/**
 * The running matches in display order, read anew when one joins or leaves them. Call it where a component is
 * created: it rests while its page is behind another one.
 */
export function runningMatches(): Signal<LiveMatchHeader[]> {
  const store = inject(LiveMessageProcessorService);
  const changes = merge(
    store.getInitMessageProceededObservable(),
    store.getHeaderChangedObservable().pipe(filter(({ action }) => action !== LiveChangeAction.CHANGED)),
  );
  // One message can change many matches, and they are only put in order when somebody looks.
  const last = toSignal(whileShown(changes.pipe(map(() => ({})))));
  return computed(() => {
    last();
    return store.getLiveHeadersRunning();
  });
}
