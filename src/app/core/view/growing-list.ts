import { computed, Signal, signal } from '@angular/core';
import { inPortions } from './in-portions';

const STEP = 20;
/** Entries that a slow phone draws without a stutter. */
const PORTION = 2;

/** Shows a long list from its start, and more of it as the user scrolls. Call it where a component is created. */
export function growingList<T extends { id: unknown }>(list: Signal<T[]>, first = STEP) {
  const length = signal(first);
  const wanted = computed(() => list().slice(0, length()));
  const shown = inPortions(wanted, PORTION);
  return {
    shown,
    hasMore: computed(() => wanted().length < list().length),
    /** Does nothing while the last entries are still joining the page. */
    grow: (): void => {
      if (shown().length === wanted().length) length.update((held) => held + STEP);
    },
    /** Back to the first entries, for a list that has become another one. */
    reset: (): void => {
      length.set(first);
    },
  };
}
