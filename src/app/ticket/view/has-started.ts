import { computed, effect, Signal, signal } from '@angular/core';

/** A browser lets longer timers end at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

/** Turns true at the kick-off, given in milliseconds since 1970. */
export function hasStarted(kickOffTime: Signal<number | null | undefined>): Signal<boolean> {
  const now = signal(Date.now());
  const isOver = computed(() => (kickOffTime() ?? Infinity) <= now());
  effect((onCleanup) => {
    const kickOff = kickOffTime() ?? Infinity;
    if (isOver() || kickOff === Infinity) return;
    now(); // A timer that ended too early is followed by another one.
    const timer = setTimeout(
      () => {
        now.set(Date.now());
      },
      Math.min(kickOff - Date.now(), LONGEST_TIMER),
    );
    onCleanup(() => {
      clearTimeout(timer);
    });
  });
  return isOver;
}
