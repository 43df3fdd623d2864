/*
 * Compares each new list of columns with the one before and names the figures that differ, until
 * `MARK_TIME` has passed without a further change.
 */
import { effect, linkedSignal, Signal } from '@angular/core';
import type { ResultColumn } from './result-columns';

const MARK_TIME = 2000;

/**
 * The figures that have just changed, such as "CURRENT_SCORE/home". One that appears has not changed. Call it where
 * a component is created.
 */
export function changedFigures(columns: Signal<ResultColumn[]>): Signal<ReadonlySet<string>> {
  const changed = linkedSignal<ResultColumn[], ReadonlySet<string>>({
    source: columns,
    // Home going from 1 to 2 under FULLTIME gives "FULLTIME/home". An update that changes nothing
    // returns the same set, so the timer below runs on.
    computation: (now, last) => {
      const before = new Map(last?.source.map((column) => [column.name, column]));
      const found = now.flatMap((column) =>
        (['home', 'away'] as const)
          .filter((side) => {
            const held = before.get(column.name)?.[side];
            // Compared without conversion: 1 and "1" count as different.
            return held != null && column[side] != null && held !== column[side];
          })
          .map((side) => `${column.name}/${side}`),
      );
      return found.length > 0 ? new Set(found) : (last?.value ?? new Set());
    },
  });
  effect((onCleanup) => {
    // Clearing the set runs the effect again, which ends here.
    if (changed().size === 0) return;
    const end = setTimeout(() => {
      changed.set(new Set());
    }, MARK_TIME);
    onCleanup(() => {
      clearTimeout(end);
    });
  });
  return changed.asReadonly();
}
