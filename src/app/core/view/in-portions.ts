import { ApplicationRef, effect, inject, linkedSignal, Signal } from '@angular/core';

/**
 * What to draw of a long list: what stands already stays, and no more than one portion joins per frame, so
 * that nothing blocks the screen. `first` entries stand from the start. With another `making`, nothing stands.
 * Call it where a component is created.
 */
export function inPortions<T extends { id: unknown }>(
  list: Signal<T[]>,
  portion: number,
  { first = portion, making = () => null }: { first?: number; making?: () => unknown } = {},
): Signal<T[]> {
  const drawn = linkedSignal<{ next: T[]; making: unknown }, T[]>({
    source: () => ({ next: list(), making: making() }),
    computation: ({ next, making }, previous) => {
      if (!previous) return withPortion([], next, first);
      return withPortion(previous.source.making === making ? previous.value : [], next, portion);
    },
  });
  frameByFrame(
    () => drawn().length !== list().length,
    () => {
      drawn.update((rows) => withPortion(rows, list(), portion));
    },
  );
  return drawn.asReadonly();
}

/** Does a step per frame while there is something left to do. Call it where a component is created. */
export function frameByFrame(isLeft: () => boolean, step: () => void): void {
  const app = inject(ApplicationRef);
  effect((onCleanup) => {
    if (!isLeft()) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const frame = requestAnimationFrame(() => {
      // Rows are made between two frames: in one block with laying them out, they would hold up the screen.
      timer = setTimeout(() => {
        step();
        app.tick();
      });
    });
    onCleanup(() => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    });
  });
}

/** The start of the list, up to where more than one portion of it would be new. */
export function withPortion<T extends { id: unknown }>(drawn: T[], list: T[], portion: number): T[] {
  const standing = new Set(drawn.map(({ id }) => id));
  let joining = 0;
  const end = list.findIndex(({ id }) => !standing.has(id) && ++joining > portion);
  return end === -1 ? list : list.slice(0, end);
}
