import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChildren,
} from '@angular/core';
import { inPortions } from '../../core/view/in-portions';
import { ListEndComponent } from '../../offer/rows/list-end.component';
import type { GameOrigin } from '../casino-game';
import { GameBlockComponent } from './game-block.component';
import type { LobbyCasinoGame } from './lobby-records';
import { gameKey } from './lobby-rules';

/** Full rows on every screen. */
const STEP = 21;

/** Tiles that a slow phone or an old laptop draws in one frame without a stutter. */
const PORTION = 1;

/**
 * Any number of games, 21 more whenever the user comes to the end. Only those around what is seen are drawn, so that
 * the thousandth is as quick as the first, and another room too.
 */
@Component({
  selector: 'wz-game-grid',
  imports: [GameBlockComponent, ListEndComponent],
  template: `
    @for (block of blocks(); track $index) {
      <wz-game-block
        [games]="block"
        [isNear]="isNear($index)"
        [drawn]="drawn().get($index) ?? 0"
        [shape]="shapes.get($index)"
        [origin]="origin()"
      />
    }
    @if (hasMore()) {
      <!-- A new one for each step, as the window may have room for more. -->
      @for (step of [blocks().length]; track step) {
        <wz-list-end (reached)="grow()" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameGridComponent {
  readonly games = input.required<LobbyCasinoGame[]>();
  /** What the list is of: with another value it starts again. */
  readonly choice = input<string | null>(null);
  readonly origin = input.required<GameOrigin>();

  private readonly elements = viewChildren<GameBlockComponent, ElementRef<HTMLElement>>(GameBlockComponent, {
    read: ElementRef,
  });
  /** Places of the blocks in view; null where nothing can tell. */
  private readonly inView = signal<ReadonlySet<number> | null>(null);

  /** Of the blocks that have been in view, for when they are far. */
  protected readonly shapes = new Map<number, number>();

  private readonly steps = linkedSignal({ source: this.choice, computation: () => 1 });
  protected readonly blocks = computed(() =>
    Array.from({ length: Math.min(this.steps(), Math.ceil(this.games().length / STEP)) }, (_, step) =>
      this.games()
        .slice(step * STEP, (step + 1) * STEP)
        .map((game) => ({ id: gameKey(game.casinoGame), game })),
    ),
  );
  readonly hasMore = computed(() => this.blocks().length * STEP < this.games().length);

  /** The blocks to draw. Those that came near last wait for the others, or what stands would go again. */
  private readonly near = linkedSignal<number[], number[]>({
    source: () => this.blocks().flatMap((_, place) => (this.isNear(place) ? [place] : [])),
    computation: (near, previous) =>
      [...new Set([...(previous?.value ?? []), ...near])].filter((place) => near.includes(place)),
  });
  private readonly wanted = computed(() =>
    this.near().flatMap((place) => (this.blocks()[place] ?? []).map(({ id }) => ({ id, place }))),
  );
  private readonly tiles = inPortions(this.wanted, PORTION);
  /** How many tiles stand in each block: one count for all, as several blocks can come near at once. */
  protected readonly drawn = computed(() => {
    const drawn = new Map<number, number>();
    for (const { place } of this.tiles()) drawn.set(place, (drawn.get(place) ?? 0) + 1);
    return drawn;
  });

  constructor() {
    if (typeof IntersectionObserver === 'undefined') return;
    const places = new WeakMap<Element, number>();
    const observer = new IntersectionObserver((entries) => {
      const inView = new Set(this.inView());
      for (const { target, isIntersecting, boundingClientRect } of entries) {
        const place = places.get(target) ?? 0;
        const { width, height } = boundingClientRect;
        if (height > 0) this.shapes.set(place, width / height);
        if (isIntersecting) inView.add(place);
        else inView.delete(place);
      }
      this.inView.set(inView);
    });
    afterRenderEffect(() => {
      this.elements().forEach(({ nativeElement }, place) => {
        places.set(nativeElement, place);
        observer.observe(nativeElement);
      });
    });
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
    });
  }

  /** With its neighbours, which come into view next. */
  protected isNear(place: number): boolean {
    const inView = this.inView();
    return !inView || [place - 1, place, place + 1].some((near) => inView.has(near));
  }

  protected grow(): void {
    this.steps.update((steps) => steps + 1);
  }
}
