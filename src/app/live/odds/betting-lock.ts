import { computed, inject, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import type { LiveMatchHeader } from '../store/live-records';
import { OdFeedService } from './od-feed.service';

/** Whether nobody can bet on the match, stopped or with its feed disabled. Call it where a component is created. */
export function bettingLock(header: Signal<LiveMatchHeader | undefined>): Signal<boolean> {
  const feeds = inject(OdFeedService);
  const feed = computed(() => header()?.feed);
  const isFeedDisabled = toSignal(
    toObservable(feed).pipe(switchMap((code) => feeds.odFeedDisabledForCode(code))),
    { initialValue: false },
  );
  return computed(() => header()?.liveStatus === 'STOPPED' || isFeedDisabled());
}
