import { Directive, effect, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { DomController } from '@ionic/angular/dom-controller';
import { IonContent } from '@ionic/angular/ion-content';
import { filter, fromEvent, merge } from 'rxjs';
import { ScrollHideConfig, scrollHideOffset } from './scroll-hide';

/** Moves a page's header or bottom bar out of the way while the user scrolls down. */
@Directive({ selector: '[scrollHide]' })
export class ScrollHideDirective {
  readonly scrollHide = input<ScrollHideConfig>();
  /** The scrollable content of the page; its `scrollEvents` must be on. */
  readonly scrollContent = input<IonContent | HTMLIonContentElement>();
  /** True while the header should be hidden, and a floating button shown in its place. */
  readonly showFab = output<boolean>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dom = inject(DomController);
  /** Kept between scrolls: a slow device may go the whole way in one step. */
  private position = 0;
  private height = 0;
  private isFabShown = false;

  constructor() {
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.move(0);
        this.updateFab(false);
      });

    effect((onCleanup) => {
      const content = this.scrollContent();
      const config = this.scrollHide();
      if (!content || !config) return;
      const element = content instanceof IonContent ? elementOf(content) : content;
      const steps = merge(fromEvent(element, 'ionScroll'), fromEvent(element, 'ionScrollEnd'));
      const scroll = steps.subscribe(() => void this.follow(element, config));
      onCleanup(() => {
        scroll.unsubscribe();
      });
    });
  }

  private async follow(content: HTMLIonContentElement, config: ScrollHideConfig): Promise<void> {
    const { scrollTop, scrollHeight } = await content.getScrollElement();
    const maxValue = config.maxValue ?? (this.height ||= this.host.offsetHeight);
    const previous = this.position;
    this.position = Math.max(0, scrollTop);
    const step = { position: this.position, previous, windowHeight: window.innerHeight, scrollHeight };
    const offset = scrollHideOffset(step, maxValue);
    if (offset === null) return;
    this.dom.write(() => {
      this.move(offset);
      if (config.type === 'HEADER') this.updateFab(offset === maxValue);
    });
  }

  private move(offset: number): void {
    const config = this.scrollHide();
    if (config?.type === 'FOOTER') {
      this.host.style.setProperty(config.cssProperty, `translate3d(0, ${offset}px, 0)`);
    }
  }

  /** Only changes: each event redraws the page. */
  private updateFab(shown: boolean): void {
    if (shown === this.isFabShown) return;
    this.isFabShown = shown;
    this.showFab.emit(shown);
  }
}

/** The component's own outputs stay silent: the events come from its element. */
const elementOf = (content: IonContent): HTMLIonContentElement =>
  (content as unknown as { el: HTMLIonContentElement }).el;
