import { inject, linkedSignal, Signal } from '@angular/core';
import { firstValueFrom, Observable, retry, timeout } from 'rxjs';
import { keptResource } from '../../../core/http/kept-resource';
import { Overlays } from '../../../core/overlays/overlays.service';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { texts } from '../../../core/texts/texts';
import type { Load } from '../../../core/ui/load-state.component';

interface Settings<T> {
  /** False while there is nothing to load. */
  isOpen?: () => boolean;
  load: () => Observable<T>;
  save: (next: T, before: T) => Observable<unknown>;
}

export interface SavedSettings<T> {
  reply: Load;
  /** As the player has set them. */
  value: Signal<T | undefined>;
  /** Shows them at once and saves them. What the platform hasn't taken goes back, and the player is told. */
  change: (change: Partial<T>) => Promise<void>;
}

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 30_000;
/** Milliseconds after which a line that has just broken is often back. */
const NEXT_TRY = 2000;

/** Settings of the player's that the platform keeps. */
export function savedSettings<T extends object>({
  isOpen = () => true,
  load,
  save,
}: Settings<T>): SavedSettings<T> {
  const authState = inject(AuthStateService);
  const overlays = inject(Overlays);
  const text = texts();
  const reply = keptResource({
    params: () => (authState.isAuthenticated() && isOpen() ? 'player' : undefined),
    stream: load,
  });
  const loaded = (): T | undefined => (reply.hasValue() ? reply.value() : undefined);
  const value = linkedSignal(loaded);
  const saved = linkedSignal(loaded);
  let saving: Promise<void> = Promise.resolve();

  const loadAnew = (): Promise<T> =>
    firstValueFrom(load().pipe(retry({ count: 2, delay: NEXT_TRY }), timeout(LONGEST_ANSWER)));

  /** Whatever was moved meanwhile goes with it, or has gone with the one before. */
  const saveLatest = async (): Promise<void> => {
    const [next, before] = [value(), saved()];
    if (!next || !before || isSame(next, before)) return;
    const token = authState.getToken();
    try {
      await firstValueFrom(save(next, before).pipe(timeout(LONGEST_ANSWER)));
      saved.set(next);
    } catch (error) {
      console.warn('Settings were not saved', error);
      const isSamePlayer = token === authState.getToken();
      const held = await loadAnew().catch(() => saved() ?? before);
      saved.set(held);
      // Only the answer was lost. What was moved meanwhile is saved next.
      if (isSame(next, held)) return;
      const isAsWanted = isSame(value() ?? next, held);
      value.set(held);
      if (isSamePlayer && !isAsWanted)
        void overlays.toast({ message: text('message.not_saved'), color: 'danger' });
    }
  };
  const change = (part: Partial<T>): Promise<void> => {
    value.update((held) => held && { ...held, ...part });
    saving = saving.then(saveLatest);
    return saving;
  };
  return { reply, value: value.asReadonly(), change };
}

/** The platform may leave out what is off. */
const isSame = <T extends object>(one: T, other: T): boolean =>
  (Object.keys(one) as (keyof T)[]).every((name) => !one[name] === !other[name]);
