import { computed, linkedSignal, Signal } from '@angular/core';
import { inPortions } from './in-portions';

const STEP = 20;
/** Entries that a slow phone draws without a stutter. */
const PORTION = 2;

interface Growth {
  /** How many entries the list starts with. */
  first?: number;
  /** How many of them stand as soon as the page does. The others follow, a few per frame. */
  atOnce?: number;
  /** How many join at a time. */
  step?: number;
  /** What the list is of: with another value it starts again. */
  choice?: () => unknown;
  /** A list that starts again after more entries than this is made anew. None is without it. */
  mostKept?: number;
}

/** Shows a long list from its start, and more of it as the user scrolls. Call it where a component is created. */
export function growingList<T extends { id: unknown }>(
  list: Signal<T[]>,
  { first = STEP, atOnce = PORTION, step = STEP, choice = () => null, mostKept = Infinity }: Growth = {},
) {
  const length = linkedSignal({ source: choice, computation: () => first });
  const wanted = computed(() => list().slice(0, length()));
  const making = linkedSignal<{ choice: unknown; length: number }, number>({
    source: () => ({ choice: choice(), length: length() }),
    computation: (now, previous) => {
      if (!previous) return 0;
      const { source, value } = previous;
      return now.choice !== source.choice && source.length > mostKept ? value + 1 : value;
    },
  });
  const shown = inPortions(wanted, PORTION, { first: atOnce, making });
  return {
    shown,
    /** Another number says that no entry which stands is to be kept. */
    making: making.asReadonly(),
    /** Whether entries are still joining the page. */
    isJoining: computed(() => shown().length < wanted().length),
    /** Not while entries are still joining the page: until they stand, its end is not where it seems to be. */
    hasMore: computed(() => shown().length === wanted().length && wanted().length < list().length),
    grow: (): void => {
      length.update((held) => held + step);
    },
    /** Back to the first entries, for a list that has become another one. */
    reset: (): void => {
      length.set(first);
    },
  };
}
