import { inject, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, merge, switchMap } from 'rxjs';
import { whileShown } from '../../core/view/while-shown';
import { LiveMessageProcessorService } from './live-message-processor.service';
import { LiveMatchHeader, LiveResult } from './live-records';

export interface LiveMatch {
  header?: LiveMatchHeader;
  result?: LiveResult;
}

/**
 * Where one match stands, anew at each of its events. Call it where a component is created. The records are
 * copies, since the store changes its own in place.
 */
export function liveMatch(matchCode: Signal<number>): Signal<LiveMatch> {
  const store = inject(LiveMessageProcessorService);
  const read = (code: number): LiveMatch => {
    const [header, result] = [store.getLiveHeader(code), store.getLiveResults(code)];
    return { header: header && { ...header }, result: result && { ...result } };
  };
  const events = toObservable(matchCode).pipe(
    switchMap((code) =>
      merge(store.getHeaderChangedObservable(code), store.getResultChangedObservable(code)).pipe(
        map(() => read(code)),
      ),
    ),
  );
  return toSignal(whileShown(events), { initialValue: {} });
}
