import { AfterViewInit, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { filter, fromEvent, Subject, throttleTime } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ViewTypeService } from './view-type.service';
import { whileShown } from './while-shown';

const EDGE = 5;

/** On the desktop, passes the mouse wheel from a content area that is at its end to the page around it. */
@Directive({ selector: 'ion-content[wzNestedIonContentScroll]' })
export class NestedScrollDirective implements AfterViewInit {
  /** Class of the scrollable element around the content area. */
  readonly parentClass = input<string>();
  readonly isDisabled = input(false);

  private readonly host = inject<ElementRef<HTMLIonContentElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly viewType = inject(ViewTypeService);
  private readonly deltas = new Subject<number>();
  /** A page behind another one has no height, and would take itself for one at its end. */
  private readonly wheel = whileShown(fromEvent<WheelEvent>(document, 'wheel', { passive: true }));

  ngAfterViewInit(): void {
    if (!this.viewType.isViewTypeDesktop()) return;

    const parentClass = this.parentClass();
    const outer = parentClass ? this.host.closest(`.${parentClass}`) : null;
    if (!outer) {
      // Thrown, it would keep the page away: a window that grows shows it in the phone's frame for a moment.
      console.error(
        '[NestedScrollDirective]: You need to specify the scrollable parent, using its unique class',
      );
      return;
    }
    this.wheel.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((event) => {
      this.onScroll(event);
    });
    this.deltas
      .pipe(
        filter(() => !this.isDisabled()),
        throttleTime(150),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((delta) => void this.passOn(delta, outer));
  }

  onScroll(event: WheelEvent): void {
    this.deltas.next(event.deltaY);
  }

  private async passOn(delta: number, outer: Element): Promise<void> {
    const inner = await this.host.getScrollElement();
    const bottomRoom = inner.scrollHeight - inner.clientHeight - inner.scrollTop;
    // On the way up, what stands below the content gives way first: the bars above it come back at once.
    const isAtTop = inner.scrollTop <= EDGE || outer.scrollTop > 0;
    if ((delta > 0 && Math.abs(bottomRoom) <= EDGE) || (delta < 0 && isAtTop)) {
      outer.scrollBy({ top: 2 * delta, behavior: 'smooth' });
    }
  }
}
