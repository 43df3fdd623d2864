import { Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { EMPTY, Observable, switchMap, timer } from 'rxjs';

/** Loads the pages whose route asks for it ahead of their first use, after the page in view has loaded. */
@Injectable({ providedIn: 'root' })
export class DelayedPreloadingStrategy implements PreloadingStrategy {
  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    const { preload, delay } = (route.data ?? {}) as { preload?: boolean; delay?: number };
    if (!preload) return EMPTY;
    return delay ? timer(delay).pipe(switchMap(load)) : load();
  }
}
