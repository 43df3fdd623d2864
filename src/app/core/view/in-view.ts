import { DestroyRef, ElementRef, inject, Signal, signal, WritableSignal } from '@angular/core';

const watched = new WeakMap<Element, WritableSignal<boolean>>();

/** Beyond the edge of what is scrolled, so that a part is up to date when it comes into view. */
const MARGINS = { rootMargin: '200px', scrollMargin: '200px' };

let observer: IntersectionObserver | undefined;

/**
 * Whether the component is in view, or nearly. Not while its page is behind another one either. Call it where
 * a component is created; long lists need not follow what nobody sees.
 */
export function inView(): Signal<boolean> {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const known = watched.get(host);
  if (known) return known.asReadonly();
  // Where nothing can tell, everything counts as seen.
  if (typeof IntersectionObserver === 'undefined') return signal(true).asReadonly();

  const isInView = signal(false);
  watched.set(host, isInView);
  const all = (observer ??= new IntersectionObserver((entries) => {
    for (const { target, isIntersecting } of entries) watched.get(target)?.set(isIntersecting);
  }, MARGINS));
  all.observe(host);
  inject(DestroyRef).onDestroy(() => {
    all.unobserve(host);
  });
  return isInView.asReadonly();
}
