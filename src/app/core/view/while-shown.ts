import { afterNextRender, ChangeDetectorRef, ElementRef, inject, Signal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  combineLatest,
  distinctUntilChanged,
  fromEvent,
  map,
  merge,
  NEVER,
  Observable,
  ReplaySubject,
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
  const pages = new ReplaySubject<HTMLElement[]>(1);
  afterNextRender(() => {
    pages.next(pagesAround(host));
  });
  return pages.pipe(
    switchMap((around) => combineLatest(around.map(isShown))),
    map((shown) => shown.every(Boolean)),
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

/** Pages stand in layouts, which are pages of the shell's own stack: each can be hidden by itself. */
function pagesAround(element: HTMLElement): HTMLElement[] {
  const pages: HTMLElement[] = [];
  for (let page = element.closest<HTMLElement>('.ion-page'); page;) {
    pages.push(page);
    page = page.parentElement?.closest<HTMLElement>('.ion-page') ?? null;
  }
  return pages;
}

const isShown = (page: HTMLElement): Observable<boolean> =>
  merge(
    fromEvent(page, 'ionViewWillEnter').pipe(map(() => true)),
    fromEvent(page, 'ionViewWillLeave').pipe(map(() => false)),
  ).pipe(startWith(true));
