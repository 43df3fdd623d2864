import { computed, linkedSignal, Signal } from '@angular/core';
import { frameByFrame } from '../../core/view/in-portions';
import type { Section } from './sport-heads';

/** Rows that a slow phone takes away without a stutter. */
const PORTION = 20;

export interface DrawnSection<T> extends Section<T> {
  key: string;
  /** It belongs to a list that another one has followed, and must not be seen. */
  isLeaving: boolean;
}

/**
 * The sections of a list, and behind them what is left of the list before it. Hundreds of rows that go at once
 * would hold up the screen, so they go frame by frame. `making` says when the list is another one. Call it where
 * a component is created.
 */
export function withLeaving<T>(
  sections: Signal<Section<T>[]>,
  making: Signal<number>,
): Signal<DrawnSection<T>[]> {
  const current = computed(() => ({
    making: making(),
    sections: sections().map((section) => ({
      ...section,
      key: `${making()}/${section.id}`,
      isLeaving: false,
    })),
  }));
  const leaving = linkedSignal<ReturnType<typeof current>, DrawnSection<T>[]>({
    source: current,
    computation: (now, previous) => {
      if (!previous || previous.source.making === now.making) return previous?.value ?? [];
      const former = previous.source.sections.map((section) => ({ ...section, isLeaving: true }));
      return [...previous.value, ...former];
    },
  });
  frameByFrame(
    () => leaving().length > 0,
    () => {
      leaving.update((held) => withoutLast(held, PORTION));
    },
  );
  return computed(() => [...current().sections, ...leaving()]);
}

export function withoutLast<T extends { rows: unknown[] }>(sections: T[], count: number): T[] {
  const kept = [...sections];
  let left = count;
  while (left > 0) {
    const last = kept.pop();
    if (!last) break;
    left -= last.rows.length;
    if (left < 0) kept.push({ ...last, rows: last.rows.slice(0, -left) });
  }
  return kept;
}
