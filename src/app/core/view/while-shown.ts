import { ChangeDetectorRef, ElementRef, inject, Signal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  combineLatest,
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  merge,
  NEVER,
  Observable,
  scan,
  skip,
  startWith,
  switchMap,
} from 'rxjs';

/**
 * Pauses a live stream while its page stays alive behind another one. Call it where a page, or a part of
 * a page, is created: `toSignal(whileShown(stream))`.
 */
export const whileShown = <T>(stream: Observable<T>): Observable<T> =>
  pageShown().pipe(switchMap((shown) => (shown ? stream : NEVER)));

/** Whether the page around a component is the one in front. Call it where the component is created. */
export function pageShown(): Observable<boolean> {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const moves = ['ionViewWillEnter', 'ionViewWillLeave'].map((name) =>
    fromEvent(document, name, { capture: true }),
  );
  return merge(...moves).pipe(
    // Pages stand in layouts, which are pages too. What fills a slot may join them long after it was created.
    filter(({ target }) => target instanceof Node && target.contains(host)),
    scan((behind, { target, type }) => {
      const others = behind.filter((page) => page !== target);
      return type === 'ionViewWillLeave' ? [...others, target] : others;
    }, new Array<EventTarget | null>()),
    map((behind) => behind.length === 0),
    startWith(true),
    distinctUntilChanged(),
  );
}

/**
 * The same for a template that must take something away behind another page, such as a game that is played for
 * money: Angular draws no page anew there, so the component is drawn once more when its page leaves.
 */
export function drawnWhileShown(): Signal<boolean> {
  const changes = inject(ChangeDetectorRef);
  const isShown = signal(true);
  pageShown()
    .pipe(takeUntilDestroyed())
    .subscribe((shown) => {
      isShown.set(shown);
      if (!shown) changes.detectChanges();
    });
  return isShown.asReadonly();
}

/** For what may have changed while the page stayed alive behind another one: it is asked for, or set right, again. */
export function whenPageMetAgain(renew: () => void): void {
  pageShown().pipe(skip(1), filter(Boolean), takeUntilDestroyed()).subscribe(renew);
}

/**
 * Emits whenever the user comes back to the page, from another page or another tab, and when the line returns while
 * they look at it. Call it where a component is created.
 */
export function comesBack(): Observable<unknown> {
  const isTabShown = fromEvent(document, 'visibilitychange').pipe(
    startWith(null),
    map(() => document.visibilityState === 'visible'),
  );
  return combineLatest([pageShown(), isTabShown]).pipe(
    map((isShown) => isShown.every(Boolean)),
    distinctUntilChanged(),
    switchMap((isInView) => (isInView ? fromEvent(window, 'online').pipe(startWith(null)) : NEVER)),
    skip(1),
  );
}

/** For what must not wait behind another page, such as a typed password. */
export function whenPageLeft(forget: () => void): void {
  pageShown()
    .pipe(
      filter((isShown) => !isShown),
      takeUntilDestroyed(),
    )
    .subscribe(forget);
}
