import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  signal,
  TemplateRef,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import chevronBack from 'icons/chevron-back-outline.svg';
import chevronForward from 'icons/chevron-forward-outline.svg';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, fromEvent, interval, merge, startWith, switchMap } from 'rxjs';
import { ViewTypeService } from '../view/view-type.service';
import { IconComponent } from './icon.component';

/** Milliseconds that a slide stands before the next one comes by itself. */
const STAND = 5000;

interface SlideContext<Item> {
  $implicit: Item;
}

/** What `wz-slider` shows of each item: `<div *wzSlide="let match of matches()">`. */
@Directive({ selector: '[wzSlide]' })
export class SlideDirective<Item> {
  readonly wzSlideOf = input.required<readonly Item[]>();
  readonly template = inject<TemplateRef<SlideContext<Item>>>(TemplateRef);

  /** Only for the compiler, which learns from it what a template is given. */
  declare static ngTemplateContextGuard: <Item>(
    directive: SlideDirective<Item>,
    context: unknown,
  ) => context is SlideContext<Item>;
}

/**
 * Slides that each fill its width, and move on by themselves, the first after the last. The browser's own
 * scrolling moves them under the finger. So that it finds something beyond either end, a copy of the last
 * slide stands before the first, and one of the first after the last; once a copy has come to rest, the
 * slide itself takes its place.
 */
@Component({
  selector: 'wz-slider',
  imports: [IconComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './slider.component.html',
  styleUrl: './slider.component.css',
  host: {
    role: 'group',
    '[attr.aria-label]': 'label()',
    '(keydown.arrowLeft)': 'moveBy(-1, $event)',
    '(keydown.arrowRight)': 'moveBy(1, $event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SliderComponent {
  readonly label = input.required<string>();
  /** Whether slides come by themselves. */
  readonly autoplay = input(true);
  /** Only on the desktop. A narrow picture has no room for them. */
  readonly hasArrows = input(true);

  protected readonly slide = contentChild.required<SlideDirective<unknown>>(SlideDirective);
  private readonly items = computed(() => this.slide().wzSlideOf());
  protected readonly dots = computed(() => this.items().map((_, index) => index));
  protected readonly count = computed(() => this.items().length);
  private readonly chosen = signal(0);
  /** Fewer slides may have come since it was chosen. */
  protected readonly current = computed(() => Math.max(0, Math.min(this.chosen(), this.count() - 1)));

  /** The slides from left to right, between the two copies. */
  protected readonly places = computed(() => {
    const slides = this.items().map((item, index) => ({
      index,
      isCopy: false,
      context: { $implicit: item },
    }));
    const [first] = slides;
    const last = slides.at(-1);
    if (!first || !last || first === last) return slides;
    return [{ ...last, isCopy: true }, ...slides, { ...first, isCopy: true }];
  });

  protected readonly viewType = inject(ViewTypeService);
  protected readonly icons = { back: chevronBack, forward: chevronForward };
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly trackRef = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly dotStrip = viewChild<ElementRef<HTMLElement>>('dotStrip');

  constructor() {
    const destroyed = inject(DestroyRef);
    afterRenderEffect(() => {
      this.count();
      untracked(() => {
        this.place();
      });
    });
    afterNextRender(() => {
      const { track } = this;
      const scrolled = fromEvent(track, 'scroll', { passive: true });
      scrolled.pipe(takeUntilDestroyed(destroyed)).subscribe(() => {
        this.chosen.set(this.slideInView());
      });
      // Not every browser says when scrolling has ended.
      scrolled.pipe(debounceTime(100), takeUntilDestroyed(destroyed)).subscribe(() => {
        if (this.isAtRest()) this.place();
      });

      // Also when the page around it is shown again.
      const resized = new ResizeObserver(() => {
        this.place();
      });
      resized.observe(track);
      destroyed.onDestroy(() => {
        resized.disconnect();
      });

      merge(scrolled, fromEvent(this.host, 'pointerleave'), fromEvent(this.host, 'focusout'))
        .pipe(
          startWith(null),
          switchMap(() => interval(STAND)),
          takeUntilDestroyed(destroyed),
        )
        .subscribe(() => {
          if (this.isFree()) this.moveBy(1);
        });
    });
  }

  /** On to another slide; past either end it goes on at the other one. */
  protected moveBy(steps: number, event?: Event): void {
    event?.preventDefault();
    if (steps === 0 || this.count() < 2) return;
    this.chosen.set((this.current() + steps + this.count()) % this.count());
    this.place();
    this.comeFrom(steps * this.track.clientWidth);
    // The slide that goes can no longer be reached.
    if (this.track.contains(document.activeElement))
      this.dotStrip()?.nativeElement.focus({ preventScroll: true });
  }

  /** To the dot that is nearest to the tap: each alone would be too small for a finger. */
  protected moveToDot({ clientX }: MouseEvent): void {
    const distances = [...this.host.querySelectorAll('.dot')].map((dot) => {
      const { left, right } = dot.getBoundingClientRect();
      return Math.abs((left + right) / 2 - clientX);
    });
    this.moveBy(distances.indexOf(Math.min(...distances)) - this.current());
  }

  private get track(): HTMLElement {
    return this.trackRef().nativeElement;
  }

  /** Puts the current slide itself into view, not its copy. */
  private place(): void {
    const { track } = this;
    track.scrollLeft = (this.current() + this.copiesBefore()) * track.clientWidth;
  }

  /** Lets what is now in view move there from the given distance. */
  private comeFrom(distance: number): void {
    const style = getComputedStyle(this.track);
    const movement = {
      duration: parseFloat(style.getPropertyValue('--vx-fast')),
      easing: style.getPropertyValue('--vx-ease').trim(),
    };
    // What the slides hold, not they themselves: the browser would scroll after them.
    for (const content of this.track.querySelectorAll('.slide > *'))
      content.animate([{ transform: `translateX(${distance}px)` }, { transform: 'none' }], movement);
  }

  private copiesBefore(): number {
    return this.count() > 1 ? 1 : 0;
  }

  private slideInView(): number {
    const { scrollLeft, clientWidth } = this.track;
    if (clientWidth === 0) return this.current();
    const place = Math.round(scrollLeft / clientWidth) - this.copiesBefore();
    return (place + this.count()) % this.count();
  }

  private isAtRest(): boolean {
    const { scrollLeft, clientWidth } = this.track;
    const beside = scrollLeft % clientWidth;
    return Math.min(beside, clientWidth - beside) < 2;
  }

  /** Whether nobody reads it, uses it or wants it to stand still. */
  private isFree(): boolean {
    // After a tap, a phone takes what was tapped for hovered.
    const isPointedAt = matchMedia('(hover: hover)').matches && this.host.matches(':hover');
    return (
      this.autoplay() &&
      !isPointedAt &&
      !this.host.matches(':focus-within') &&
      !matchMedia('(prefers-reduced-motion: reduce)').matches &&
      this.track.clientWidth > 0 &&
      this.isAtRest()
    );
  }
}
