import { afterNextRender, DestroyRef, ElementRef, inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { FocusTrail } from './focus';
import { holdBackSecondTap } from './second-tap';

/** Ends when it is known whether the layer has closed. */
type Close = () => unknown;

interface BackButtonEvent extends Event {
  detail: { register(priority: number, handler: () => void): void };
}

/** Above what the UI kit itself does about that button. */
const BACK_BUTTON_PRIORITY = 200;

/**
 * What lies over the page and takes it from the user until it is closed. Menus, modals, alerts, popovers and
 * waiting covers join by themselves; a layer of our own calls `joinLayers`.
 */
@Injectable({ providedIn: 'root' })
export class Layers {
  private readonly layers = new Map<HTMLElement, Close>();
  private readonly changes = new Subject<void>();
  /** Emits when a layer has opened or closed. */
  readonly changed = this.changes.asObservable();

  constructor() {
    holdBackSecondTap();
    const focus = inject(FocusTrail);
    const on = (event: string, handle: (layer: HTMLElement) => void): void => {
      document.addEventListener(event, ({ target }) => {
        handle(target as HTMLElement);
      });
    };
    on('ionWillOpen', (menu) => {
      focus.opened(menu);
      this.add(menu, () => (menu as HTMLIonMenuElement).close());
    });
    on('willPresent', (element) => {
      focus.opened(element);
      // A line that goes by itself is in nobody's way.
      if (element.tagName === 'ION-TOAST') return;
      const overlay = element as HTMLIonModalElement;
      // What a tap beside it doesn't close waits for its own end, or for the user's answer.
      this.add(overlay, () => overlay.backdropDismiss && overlay.dismiss(undefined, 'backdrop'));
    });
    for (const closed of ['ionDidClose', 'didDismiss']) {
      on(closed, (layer) => {
        focus.closed(layer);
        this.remove(layer);
      });
    }
    document.addEventListener('ionBackButton', (event) => {
      if (this.count === 0) return;
      (event as BackButtonEvent).detail.register(BACK_BUTTON_PRIORITY, () => void this.closeTop());
    });
  }

  get count(): number {
    return this.open().length;
  }

  add(layer: HTMLElement, close: Close): void {
    this.layers.delete(layer);
    this.layers.set(layer, close);
    this.changes.next();
  }

  remove(layer: HTMLElement): void {
    if (this.layers.delete(layer)) this.changes.next();
  }

  async closeTop(): Promise<void> {
    await this.open().at(-1)?.[1]();
  }

  closeAll(): void {
    for (const [, close] of this.open().reverse()) void close();
  }

  /** The lowest first. Menus lie below the rest, whatever opened last. */
  private open(): [HTMLElement, Close][] {
    // A layer that went with its shell has told nobody.
    const open = [...this.layers].filter(([layer]) => layer.isConnected);
    const isMenu = ([layer]: [HTMLElement, Close]): boolean => layer.tagName === 'ION-MENU';
    return [...open.filter(isMenu), ...open.filter((layer) => !isMenu(layer))];
  }
}

/** For a layer of our own. Call it where its component is created. */
export function joinLayers(close: () => void): void {
  const layers = inject(Layers);
  const layer = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const leave = (): void => {
    layers.remove(layer);
  };
  afterNextRender(() => {
    layers.add(layer, () => {
      leave();
      close();
    });
  });
  inject(DestroyRef).onDestroy(leave);
}
