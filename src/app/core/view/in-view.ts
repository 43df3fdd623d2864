import { DestroyRef, ElementRef, inject, Signal, signal, WritableSignal } from '@angular/core';

interface Watch {
  observer: IntersectionObserver;
  watched: WeakMap<Element, WritableSignal<boolean>>;
}

const watches = new Map<string, Watch>();

/**
 * Whether the component is in view, or nearly. Not while its page is behind another one either. Call it where
 * a component is created; long lists need not follow what nobody sees. `margin` reaches beyond the edge of what
 * is scrolled, so that a part is up to date when it comes into view: "100%" is one more screen.
 */
export function inView(margin = '200px'): Signal<boolean> {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const known = watches.get(margin)?.watched.get(host);
  if (known) return known.asReadonly();
  // Where nothing can tell, everything counts as seen.
  if (typeof IntersectionObserver === 'undefined') return signal(true).asReadonly();

  const isInView = signal(false);
  const { observer, watched } = watchWithin(margin);
  watched.set(host, isInView);
  observer.observe(host);
  inject(DestroyRef).onDestroy(() => {
    observer.unobserve(host);
  });
  return isInView.asReadonly();
}

function watchWithin(margin: string): Watch {
  const known = watches.get(margin);
  if (known) return known;
  const watched: Watch['watched'] = new WeakMap();
  const tell = (entries: IntersectionObserverEntry[]): void => {
    for (const { target, isIntersecting } of entries) watched.get(target)?.set(isIntersecting);
  };
  const margins = { rootMargin: margin, scrollMargin: margin };
  const watch = { watched, observer: new IntersectionObserver(tell, margins) };
  watches.set(margin, watch);
  return watch;
}
