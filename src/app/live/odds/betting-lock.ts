import { computed, inject, Signal } from '@angular/core';
import type { LiveMatchHeader } from '../store/live-records';
import { OdFeedService } from './od-feed.service';

/** Whether nobody can bet on the match, stopped or with its feed disabled. Call it where a component is created. */
export function bettingLock(header: Signal<LiveMatchHeader | undefined>): Signal<boolean> {
  const feeds = inject(OdFeedService);
  return computed(() => header()?.liveStatus === 'STOPPED' || feeds.odFeedDisabledForCode(header()?.feed));
}
