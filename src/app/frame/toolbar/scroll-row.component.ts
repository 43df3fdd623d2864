import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import chevronBack from 'icons/chevron-back-outline.svg';
import chevronForward from 'icons/chevron-forward-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';

/**
 * Entries side by side. Where they need more room than there is, arrows lead a mouse to the rest; the keyboard
 * gets there by itself.
 */
@Component({
  selector: 'wz-scroll-row',
  imports: [IconComponent],
  template: `
    <div #track class="track" (scroll)="measure()">
      <div #entries class="entries"><ng-content /></div>
    </div>
    @if (hasMore().before) {
      <button type="button" class="before" tabindex="-1" aria-hidden="true" (click)="moveBy(-1)">
        <wz-icon [svg]="icons.back" />
      </button>
    }
    @if (hasMore().after) {
      <button type="button" class="after" tabindex="-1" aria-hidden="true" (click)="moveBy(1)">
        <wz-icon [svg]="icons.forward" />
      </button>
    }
  `,
  styleUrl: './scroll-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScrollRowComponent {
  protected readonly icons = { back: chevronBack, forward: chevronForward };
  protected readonly hasMore = signal(
    { before: false, after: false },
    { equal: (one, other) => one.before === other.before && one.after === other.after },
  );
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly entries = viewChild.required<ElementRef<HTMLElement>>('entries');

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const resized = new ResizeObserver(() => {
        this.measure();
      });
      resized.observe(this.track().nativeElement);
      resized.observe(this.entries().nativeElement);
      destroyed.onDestroy(() => {
        resized.disconnect();
      });
    });
  }

  protected measure(): void {
    const { scrollLeft, scrollWidth, clientWidth } = this.track().nativeElement;
    // Browsers round these, so a pixel more is nothing more.
    this.hasMore.set({ before: scrollLeft > 1, after: scrollLeft + clientWidth < scrollWidth - 1 });
  }

  /** Most of what is in view makes room, so that the eye finds an entry that it has seen. */
  protected moveBy(direction: 1 | -1): void {
    const track = this.track().nativeElement;
    track.scrollBy({ left: direction * track.clientWidth * 0.7 });
  }
}
