import { computed, Signal } from '@angular/core';

/**
 * Whether a list of matches stands empty. Not while it is on its way, or its filters would jump at each choice.
 */
export const noneFound = (status: () => string, matches: () => readonly unknown[]): Signal<boolean> =>
  computed(() => status() !== 'loading' && matches().length === 0);
