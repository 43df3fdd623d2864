import { DestroyRef, ElementRef, inject, Injectable } from '@angular/core';
import { debounceTime, finalize, map, Observable, Subject } from 'rxjs';
import type { MatchListPosition } from './match-list';
import { MeasuredMatch, UserSteps } from './user-steps';

export interface MeasuredRow extends MatchListPosition {
  match: MeasuredMatch;
}

/** Milliseconds for which the rows in view have to stay the same, so that nobody counts those that pass by. */
const LONG_ENOUGH = 1000;

/** Rounding can take a sliver off a row that is wholly in view. */
const WHOLE = 0.99;

/**
 * Call it where a row of a list is created: then it is told when the user sees the row's match, and when its link is
 * tapped. One observer and one listener serve all rows, however many there are.
 */
export function measureRow(row: () => MeasuredRow): void {
  const rows = inject(MeasuredRows);
  const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
  rows.add(nativeElement, row);
  inject(DestroyRef).onDestroy(() => {
    rows.remove(nativeElement);
  });
}

@Injectable({ providedIn: 'root' })
export class MeasuredRows {
  private readonly steps = inject(UserSteps);
  private readonly rows = new Map<Element, () => MeasuredRow>();
  private readonly inView = new Set<Element>();
  private observer?: IntersectionObserver;

  constructor() {
    // On its way down: the row may be gone when the tap has been handled.
    document.addEventListener('click', this.onClick, { capture: true });
  }

  add(element: Element, row: () => MeasuredRow): void {
    this.rows.set(element, row);
    this.observer?.observe(element);
  }

  remove(element: Element): void {
    this.rows.delete(element);
    this.inView.delete(element);
    this.observer?.unobserve(element);
  }

  /** Every row that is wholly in view, each time that others have come to rest there. For one who listens. */
  seen(): Observable<MeasuredRow[]> {
    const arrivals = new Subject<void>();
    this.observer = new IntersectionObserver(
      (entries) => {
        const arrived = entries.filter(({ intersectionRatio }) => intersectionRatio >= WHOLE);
        for (const { target } of entries) this.inView.delete(target);
        for (const { target } of arrived) if (this.rows.has(target)) this.inView.add(target);
        if (arrived.length > 0) arrivals.next();
      },
      { threshold: WHOLE },
    );
    for (const element of this.rows.keys()) this.observer.observe(element);
    return arrivals.pipe(
      debounceTime(LONG_ENOUGH),
      map(() =>
        [...this.inView]
          .flatMap((element) => this.rows.get(element)?.() ?? [])
          .sort((one, other) => one.matchIndexFromList - other.matchIndexFromList),
      ),
      finalize(() => this.observer?.disconnect()),
    );
  }

  private readonly onClick = ({ target }: Event): void => {
    let element = target instanceof Element ? target.closest('a[href]') : null;
    while (element && !this.rows.has(element)) element = element.parentElement;
    const row = element && this.rows.get(element);
    if (row) this.steps.tell({ kind: 'match opened', ...row() });
  };
}
