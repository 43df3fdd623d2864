import { afterNextRender, inject, Injectable, Injector } from '@angular/core';

const PARTS = 'main, aside, ion-menu, [role=dialog]';

/** Moves the keyboard to a part of the page: from there it goes on to what the part holds. */
export function focusPart(part: HTMLElement): void {
  part.tabIndex = -1;
  part.focus({ preventScroll: true });
  // Left as it is, a click on anything in the part would count for the part.
  const leave = (): void => {
    part.removeAttribute('tabindex');
  };
  part.addEventListener('blur', leave, { once: true });
}

/** For a button that goes with what it asks for: the keyboard stays where the answer will stand. */
export function keepFocusNear(button: HTMLElement, places: string): void {
  const place = button.closest<HTMLElement>(places);
  if (place) focusPart(place);
}

/** Gives the keyboard back to where it was before a layer or a message took it. */
@Injectable({ providedIn: 'root' })
export class FocusTrail {
  private readonly injector = inject(Injector);
  /** From the element that had the keyboard last up to the page: that element may go meanwhile. */
  private trail: HTMLElement[] = [];
  private readonly before = new WeakMap<HTMLElement, HTMLElement[]>();

  constructor() {
    document.addEventListener('focusin', (event) => {
      this.trail = event.composedPath().filter((target) => target instanceof HTMLElement);
    });
  }

  opened(layer: HTMLElement): void {
    if (!this.leadsTo(layer, this.trail)) this.before.set(layer, this.trail);
  }

  closed(layer: HTMLElement): void {
    // A toast mostly goes by itself, without the keyboard ever having been there.
    if (layer.tagName === 'ION-TOAST' && !this.trail.includes(layer)) return;
    const giveBack = (): void => {
      const { activeElement, body } = document;
      if (activeElement === body || layer.contains(activeElement)) this.goBack(layer);
    };
    // The page below can take it only once it is no longer inert.
    afterNextRender({ read: giveBack }, { injector: this.injector });
  }

  /** Also through layers that have closed since: two that lead to each other would never lead back to the page. */
  private leadsTo(layer: HTMLElement, trail: HTMLElement[]): boolean {
    return trail.some((element) => element === layer || this.leadsTo(layer, this.before.get(element) ?? []));
  }

  private goBack(layer: HTMLElement): void {
    for (const element of this.before.get(layer) ?? []) {
      if (takesFocus(element)) return;
      // The layer from which this one was opened has closed too.
      if (this.before.has(element)) {
        this.goBack(element);
        return;
      }
    }
  }
}

function takesFocus(element: HTMLElement): boolean {
  // On a phone, a text field would bring up the keyboard again.
  if (element.matches('input, textarea') && !matchMedia('(hover: hover)').matches) return false;
  if (element.matches(PARTS)) focusPart(element);
  else element.focus({ preventScroll: true });
  return element.matches(':focus');
}
