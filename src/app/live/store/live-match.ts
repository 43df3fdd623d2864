import { computed, effect, inject, Signal, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { inView } from '../../core/view/in-view';
import { LiveMessageProcessorService } from './live-message-processor.service';
import { LiveBetMap, LiveMatchHeader, LiveResult } from './live-records';

/*
 * What the store knows of one match, read anew at each of its events while the component is in view, and once
 * when it comes into view. Call them where a component is created.
 */

export function liveHeader(matchCode: Signal<number>): Signal<LiveMatchHeader | undefined> {
  const store = inject(LiveMessageProcessorService);
  return followed(
    matchCode,
    (code) => store.getHeaderChangedObservable(code),
    (code) => copyOf(store.getLiveHeader(code)),
  );
}

export function liveResult(matchCode: Signal<number>): Signal<LiveResult | undefined> {
  const store = inject(LiveMessageProcessorService);
  return followed(
    matchCode,
    (code) => store.getResultChangedObservable(code),
    (code) => copyOf(store.getLiveResults(code)),
  );
}

/** The odds of one match at one moment. */
export interface LiveOddsNow {
  betMap: LiveBetMap | undefined;
  /** Whether they changed just now. What changed while nobody looked is no news. */
  isNews: boolean;
}

export function liveOdds(matchCode: Signal<number>): Signal<LiveOddsNow> {
  const store = inject(LiveMessageProcessorService);
  return followed(
    matchCode,
    (code) => store.getBetChangedObservable(code),
    (code, isNews) => ({ betMap: store.getLiveBetMap(code), isNews }),
  );
}

function followed<T>(
  matchCode: Signal<number>,
  eventsOf: (code: number) => Observable<unknown>,
  read: (code: number, isNews: boolean) => T,
): Signal<T> {
  const isInView = inView();
  const last = signal({ isNews: false });
  effect((onCleanup) => {
    if (!isInView()) return;
    let isNews = false;
    const following = eventsOf(matchCode()).subscribe(() => {
      last.set({ isNews });
      isNews = true;
    });
    onCleanup(() => {
      following.unsubscribe();
    });
  });
  return computed(() => read(matchCode(), last().isNews));
}

/** The store changes its own records in place. */
const copyOf = <T extends object>(record: T | undefined): T | undefined => record && { ...record };
