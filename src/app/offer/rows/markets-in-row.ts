import {
  afterNextRender,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  Injectable,
  signal,
} from '@angular/core';
import { divideRow, MARKET_GAP, MarketRoom, MOST_MARKETS } from './market-room';

/** The room for markets in the layout in view. Where none has measured it, it is that of a wide window. */
@Injectable({ providedIn: 'root' })
class MeasuredRoom {
  readonly value = signal<MarketRoom>(
    { markets: MOST_MARKETS, odd: 80 },
    { equal: (one, other) => one.markets === other.markets && one.odd === other.odd },
  );
}

/** Stands on the column of a desktop layout that lists matches, and fits their odds into it. */
@Directive({ selector: '[wzMarketRoom]', host: { '[style.--vx-odd-cell]': "room().odd + 'px'" } })
export class MarketRoomDirective {
  protected readonly room = inject(MeasuredRoom).value;

  constructor() {
    const column = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const measure = (): void => {
      const textSize = parseFloat(getComputedStyle(document.documentElement).fontSize);
      this.room.set(divideRow(column.clientWidth, textSize));
    };
    // The observer can be a frame late, and the first rows would jump.
    afterNextRender({ read: measure });
    // Larger text changes the columns beside this one, and so is noticed too.
    const observer = new ResizeObserver(measure);
    observer.observe(column);
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
    });
  }
}

/**
 * How many markets a desktop row shows, and the heading above it names. A part of a page that shows
 * fewer than would fit provides its own, and limits it.
 */
@Injectable({ providedIn: 'root' })
export class MarketsInRow {
  private readonly most = signal<() => number>(() => MOST_MARKETS);
  private readonly room = inject(MeasuredRoom).value;
  readonly count = computed(() => Math.min(this.room().markets, this.most()()));
  /** Fewer markets than would fit share the width of all: so wide is each. Else null. */
  readonly sharedWidth = computed(() => {
    const { markets, odd } = this.room();
    if (this.count() === markets) return null;
    return `${(markets * (3 * odd + MARKET_GAP)) / this.count() - MARKET_GAP}px`;
  });

  limit(most: () => number): void {
    this.most.set(most);
  }
}
